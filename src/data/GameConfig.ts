import {once} from 'es-toolkit';
import {getIphoneHeaderHeightPercentForCocos} from '#/common/ScreenUtils';

const topMargin = once(getIphoneHeaderHeightPercentForCocos);

/** What games start with until the person's own settings are known. */
export const DefaultGlobalConfig = {
  bgm: true,
  sound_effect: true,
  vibrate: true,
  language: 'en-US',
  /** Share of the screen's height that games leave free at the top. Measured at the first look: not while modules load. */
  get top_margin() {
    return topMargin();
  },
};
