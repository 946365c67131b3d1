import Reanimated from 'react-native-reanimated';
import {Backdrop} from '#/component/Backdrop';

// The phone's own views, able to take animated styles and event handlers of the animation thread.
export {AnimatedPagerView} from '#/component/Pager';
export const AnimatedBlurView = Reanimated.createAnimatedComponent(Backdrop);
/** Vibrancy is an effect on top of a blur. Where the phone doesn't have it, the blur is enough. */
export const AnimatedVibrancyView = AnimatedBlurView;
