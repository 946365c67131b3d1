import {StatusBar} from 'react-native';
import {getModel} from 'react-native-device-info';
import {initialWindowMetrics} from 'react-native-safe-area-context';
import {platform} from '../../../common/platform';
import {getAppSize} from './size';

const top = () => initialWindowMetrics?.insets?.top ?? 0;
/** iPhone X, XR, XS and the 12 family. */
const isNotchedModel = () => /^iPhone (X|12)/.test(getModel());

/** An ordinary status bar is 24 high at most. */
export const isNotchScreen = () => top() > 24;

export function getStatusBarHeight() {
  if (top() > 0) return top();
  if (isNotchedModel()) return 33;
  return platform.name === 'ios' ? 20 : (StatusBar.currentHeight ?? 0);
}

/** Extra height of a notch compared to an ordinary status bar. Callers add it to offsets from the top. */
export const getIphoneHeaderHeight = () => (isNotchScreen() ? 24 : 0);

/** Height that games keep free at the top. */
export function getIphoneHeaderHeightForCocos() {
  if (isNotchedModel() || (platform.name === 'ios' && top() > 0)) return 30;
  return top();
}

/** As a share of the screen's height, from 0 to 1. */
export const getIphoneHeaderHeightPercentForCocos = () => getIphoneHeaderHeightForCocos() / getAppSize().height;

export const getBottomSafeAreaHeight = () => initialWindowMetrics?.insets?.bottom ?? 0;
