import {NativeModules} from 'react-native';

/** Android only. */
type Spec = {
  /**
   * Chinese name of the store or device maker that this build was made for; "" if none. The app distinguishes these:
   * 步步高, 读书郎, 优学派, 小霸王, 学习机, 科大讯飞, 希沃, 京东方, 懒人教育, 展览馆专用, 小度学习机, 好未来, 睿视科技 (tablets), 小米应用商店, OPPO应用商店, VIVO应用商店, 应用宝付费…
   */
  getDownloadChannel(): Promise<string>;
};
export const AppDownloaderModule: Partial<Spec> | undefined = NativeModules.AppDownloaderModule;
