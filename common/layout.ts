import {AppDownloaderModule} from '../modules/AppDownloaderModule';
import {IS_HD_MODE} from './constants';
import {platform} from './platform';
import {storage} from './storege';

/** Makers of learning tablets: an install from one of them begins in the landscape layout. */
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

export const isHdMode = () => storage.getString(IS_HD_MODE) === 'true';

/** Decided at the first start and kept: later starts never change the layout by themselves. */
export async function chooseLayout() {
  if (storage.contains(IS_HD_MODE)) return;
  const channel = platform.name === 'android' ? await AppDownloaderModule?.getDownloadChannel?.() : '';
  storage.set(IS_HD_MODE, String(tabletChannels.has(channel ?? '')));
}
