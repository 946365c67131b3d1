import {StatusBar} from 'react-native';
import {getModel} from 'react-native-device-info';
import {initialWindowMetrics} from 'react-native-safe-area-context';
import {platform} from '../../../common/platform';
import {getAppSize} from './size';

const top = () => initialWindowMetrics?.insets?.top ?? 0;
/** X, XR, XS and the 12 family. */
const isNotchedModel = () => /^iPhone (X|12)/.test(getModel());

/** An ordinary status bar is 24 high at most. */
export const isNotchScreen = () => top() > 24;

export function getStatusBarHeight() {
  if (top() > 0) return top();
  if (isNotchedModel()) return 33;
  return platform.name === 'ios' ? 20 : (StatusBar.currentHeight ?? 0);
}

/** What a notch takes beyond an ordinary status bar; callers add it to offsets from the top. */
export const getIphoneHeaderHeight = () => (isNotchScreen() ? 24 : 0);

/** What games keep free at the top. */
export function getIphoneHeaderHeightForCocos() {
  if (isNotchedModel() || (platform.name === 'ios' && top() > 0)) return 30;
  return top();
}

/** From 0 to 1 of the screen's height. */
export const getIphoneHeaderHeightPercentForCocos = () => getIphoneHeaderHeightForCocos() / getAppSize().height;

export const getBottomSafeAreaHeight = () => initialWindowMetrics?.insets?.bottom ?? 0;
