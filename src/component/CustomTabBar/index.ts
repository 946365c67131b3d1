export {CustomTabBarButton} from './CustomTabBarButton';
export {CustomTabBarIcon} from './CustomTabBarIcon';
export {CustomTabBarLabel} from './CustomTabBarLabel';
export {CustomTabColors} from './CustomTabColors';
