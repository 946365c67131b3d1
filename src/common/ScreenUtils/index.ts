export {isHdMode} from '../../../common/layout';
export {isTablet as isTabletDevice} from 'react-native-device-info';
export {TABBAR_HEIGHT} from '#/common/Constants';
export * from './hooks';
export * from './insets';
export * from './navigation';
export * from './scale';
export {
  askForSide,
  calcAppSize,
  getAppSize,
  isPad,
  isPortraitTablet,
  isSmallScreenPhone,
  styleUnits,
  syncAppExtData,
  watchAppSize,
  type Side,
  type Size,
} from './size';
