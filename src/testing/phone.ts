import {IS_HD_MODE} from '../../common/constants';
import {storage} from '../../common/storege';
import {device} from '../../host/libraries/device';
import {GRADE_MAP} from '#/common/Constants';
import {calcAppSize} from '#/common/ScreenUtils';
import {applyBuildLanguage} from '#/managers/env/buildLanguage';

let chineseGrades: typeof GRADE_MAP | undefined;

/** Switches to the Chinese or the English build. Call it before `connectBackend`, whose API depends on the language. */
export function setLanguage(build: 'zh' | 'en') {
  // The English build overwrites this table.
  chineseGrades ??= [...GRADE_MAP];
  GRADE_MAP.splice(0, Infinity, ...chineseGrades);
  device.set({build});
  applyBuildLanguage();
}

/** In these windows a design unit is one point. */
const windows = {portrait: {width: 375, height: 667}, HD: {width: 1200, height: 768}};

export function setLayout(layout: keyof typeof windows) {
  storage.set(IS_HD_MODE, String(layout === 'HD'));
  calcAppSize(windows[layout]);
}
