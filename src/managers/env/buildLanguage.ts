import {resetLang} from '../../../common/app_info';
import {isChineseBuild} from '../../../common/buildLanguage';
import {GRADE_MAP, GRADE_MAP_EN} from '#/common/Constants';
import {GLOBAL} from '#/common/Global';
import {Strings} from '#/resource/Strings';

/** Call before the first render. */
export function applyBuildLanguage() {
  const isChinese = isChineseBuild();
  GLOBAL.lang = isChinese ? 'zh-cn' : 'en-us';
  GLOBAL.shortLang = isChinese ? 'zh' : 'en';
  GLOBAL.isAtUK = false;
  GLOBAL.interfaceLanguage = Strings.getInterfaceLanguage();
  if (!isChinese) Object.assign(GRADE_MAP, GRADE_MAP_EN);
  resetLang(GLOBAL.lang);
  Strings.setLanguage(GLOBAL.lang);
}
