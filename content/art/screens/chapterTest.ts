// The test at the end of a practice chapter, and the report on it.
import {bunting} from '../bunting';
import {cast} from '../cast';
import {put} from '../items';
import {C, g, type N} from '../kit';
import {crown, crownOf} from '../medals';
import type {Picture} from '../render';
import {clock, ribbon, room, shelf, windowpane} from './finalTest';

/**
 * The set of tones that crownOf() takes in place of the crown's usual colours. It turns the same
 * shape into the grey crown.
 */
const grey = {light: C.white, rim: '#cfd7ea', face: '#b3bfdc', edge: '#a3b0d0', deep: C.mute};
/**
 * Both crowns go through here and so get the same box, place and scale. One can replace the other
 * on the page without a jump.
 */
const worn = (kids: N[]): Picture => ({w: 50, h: 44, kids: [put(25, 36, kids, 0.48)]});

/**
 * Later entries cover earlier ones, so the room has to come first. The bunting starts at -6 and
 * ends 6 beyond the width, at 381 or 1073, which puts its ends outside the picture.
 */
export const chapterTestPictures = {
  // The middle stays free for the animations.
  chapter_test: {
    w: 375,
    h: 812,
    kids: [
      ...room(375, 812, 352),
      ...bunting(-6, 62, 381, 62, 13, 20),
      put(46, 196, windowpane, 0.95),
      put(326, 226, shelf, 0.82),
      put(46, 116, clock, 0.82),
    ],
  },
  chapter_test_hd: {
    w: 1067,
    h: 667,
    kids: [
      ...room(1067, 667, 440),
      ...bunting(-6, 64, 1073, 64, 34, 24),
      put(104, 236, windowpane, 1.6),
      put(1006, 262, shelf, 1.1),
      put(520, 176, clock, 1.3),
    ],
  },
  king_light: worn(crown),
  king: worn(crownOf(grey, C.white)),
  test_report_mascot: {
    w: 86,
    h: 126,
    kids: [g(0, 0, [cast('rabbit', 'joy', 30, 138, 4)], {x0: 4, y0: 5, sc: 0.64})],
  },
  test_report_title_zh: ribbon('闯关成功', 240, 60),
  test_report_title_en: ribbon('Stage complete', 240, 60),
  test_report_retry_zh: ribbon('继续加油', 240, 60),
  test_report_retry_en: ribbon('Keep going', 240, 60),
} satisfies Record<string, Picture>;
