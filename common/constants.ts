// Constants that both packages use. The business package gets them from `src/common`.
import {settings} from './settings';

// ───── Device-wide keys of the store ─────

export const IS_HD_MODE = 'is_hd_mode';
/** "true" once the user has agreed to the privacy terms. */
export const PRIVACY_AGREE_KEY = 'has_agree_privacy_key';
/** `value` of the chosen entry of `CDN_OPTIONS`; "default" if none is stored. */
export const STORE_CDN_OPTION = 'store_cdn_option';

// ───── The app's names in texts, links and logs ─────

export const APP_NAME_ZH = 'Vellora';
export const APP_NAME_EN = 'ZavazEdev';
export const LOG_APP_NAME = 'Zubrix';

// ───── Files on the network ─────

/** In the order in which the settings page offers them; each address ends with "/". */
export const CDN_OPTIONS = [
  {value: 'default', name: '默认', url: settings.cdn.default},
  {value: 'ali', name: '阿里云', url: settings.cdn.ali},
  {value: 'douyin', name: '抖音', url: settings.cdn.douyin},
  {value: 'none', name: '无', url: settings.cdn.none},
] as const;

const documents = `${settings.cdn.default}static/docs/`;
export const PRIVACY_URL_CN = `${documents}privacy_cn.html`;
export const PRIVACY_URL_EN = `${documents}privacy_en.html`;
export const TEARMS_OF_SERVICE_URL_CN = `${documents}terms_cn.html`;
export const TEARMS_OF_SERVICE_URL_EN = `${documents}terms_en.html`;
