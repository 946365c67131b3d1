/*
 * Draws the app's name in two languages and the opening frame of the launch film as a poster,
 * which takes its width and height from the film so that their proportions agree.
 */
import {APP_NAME_EN, APP_NAME_ZH} from '../../../src/common/Constants';
import {firstFrame} from '../../motion/firstFrame';
import {launchFilm} from '../../motion/launchFilm';
import type {Picture} from '../render';
import {title} from '../title';

/** Large enough for the HD layout. */
const name = (words: string): Picture => ({w: 416, h: 144, kids: title(words, 208, 106, {width: 372, most: 108})});

export const launchPagePictures = {
  launch_title_zh: name(APP_NAME_ZH),
  launch_title_en: name(APP_NAME_EN),
  launch_poster: {w: launchFilm.w, h: launchFilm.h, kids: firstFrame(launchFilm)},
} satisfies Record<string, Picture>;
