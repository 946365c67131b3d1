import {once} from 'es-toolkit';
import {getIphoneHeaderHeightPercentForCocos} from '#/common/ScreenUtils';

const topMargin = once(getIphoneHeaderHeightPercentForCocos);

/** The settings of games until the user's own are known. */
export const DefaultGlobalConfig = {
  bgm: true,
  sound_effect: true,
  vibrate: true,
  language: 'en-US',
  /** Share of the screen's height that games leave free at the top. Measured at the first read, not at module load. */
  get top_margin() {
    return topMargin();
  },
};
