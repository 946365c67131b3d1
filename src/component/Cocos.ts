import {requireNativeComponent, type ViewProps} from 'react-native';

export {CocosViewModule, updateCocosViewSize} from '../../modules/CocosViewModule';

/**
 * The view that the game engine renders into. The engine outlives the view; the one that was mounted last shows it.
 * `alpha`: 1 shown, 0 hidden. With `pointerEvents: 'none'` in its style, touches go through.
 */
export const CocosView = requireNativeComponent<ViewProps & {alpha: number}>('CocosView');
