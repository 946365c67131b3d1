import {getBundleId} from 'react-native-device-info';
import {platform} from './platform';

/** Any other bundle id is the English build. HarmonyOS has only the Chinese build. */
const chineseBundleIds = {android: 'com.quellan.trovane', ios: 'com.quellan.practice', harmony: undefined};

/** The Chinese and the English app are two builds; their language is fixed. */
export function isChineseBuild() {
  const chinese = chineseBundleIds[platform.name];
  return !chinese || getBundleId() === chinese;
}
