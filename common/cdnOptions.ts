import {settings} from './settings';

/** Device-wide key of the chosen option's value; nothing stored counts as "default". */
export const STORE_CDN_OPTION = 'store_cdn_option';

/** In the order in which the settings page offers them; each address ends with "/". */
export const CDN_OPTIONS = [
  {value: 'default', name: '默认', url: settings.cdn.default},
  {value: 'ali', name: '阿里云', url: settings.cdn.ali},
  {value: 'douyin', name: '抖音', url: settings.cdn.douyin},
  {value: 'none', name: '无', url: settings.cdn.none},
] as const;
