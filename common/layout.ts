import {AppDownloaderModule} from '../modules/AppDownloaderModule';
import {askPhone} from './askPhone';
import {IS_HD_MODE} from './constants';
import {measureLandscape, measurePortrait} from './measure';
import type {Business} from './packages';
import {platform} from './platform';
import {storage} from './storege';

/** Makers of learning tablets: an install from one of them starts in the landscape layout. */
const tabletChannels = new Set([
  '步步高',
  '读书郎',
  '优学派',
  '小霸王',
  '学习机',
  '科大讯飞',
  '希沃',
  '京东方',
  '懒人教育',
  '展览馆专用',
  '小度学习机',
  '好未来',
  '睿视科技',
]);

const storedChoice = () => storage.getString(IS_HD_MODE) === 'true';
let chosen: boolean | undefined;

/** Stays the same for the whole run, even if a parent has chosen the other layout for the next one. */
export const isHdMode = () => chosen ?? storedChoice();

/** Chooses portrait or HD for the whole run, and measures the window in that layout. */
export async function chooseLayout({checkHdMode, setHdMode, calcAppSize}: Business) {
  chosen = undefined;
  const isAndroid = platform.name === 'android';
  const channel = isAndroid ? await askPhone(() => AppDownloaderModule?.getDownloadChannel?.()) : '';
  checkHdMode(tabletChannels.has(channel ?? ''));
  console.log('app start isHdMode : ', isHdMode());

  if (isHdMode() && platform.name !== 'ios') calcAppSize(await measureLandscape(channel !== '好未来'));
  else if (!isHdMode() && isAndroid) calcAppSize(await measurePortrait(setHdMode));
  chosen = storedChoice();
}
