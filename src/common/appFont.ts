import {AppInfo} from '../../common/app_info';
import {FONTS_NAME} from './Constants';

/** The rounded font of the running build. */
export const appFont = () => (AppInfo.lang.includes('zh') ? FONTS_NAME.fzy4jw : FONTS_NAME.balloon);
