import Reanimated from 'react-native-reanimated';
import {Backdrop} from '#/component/Backdrop';

// The phone's own views, able to take animated styles and event handlers of the animation thread.
export {AnimatedPagerView} from '#/component/Pager';
export const AnimatedBlurView = Reanimated.createAnimatedComponent(Backdrop);
/** Vibrancy shines through a blur; where the phone has none, the blur does. */
export const AnimatedVibrancyView = AnimatedBlurView;
