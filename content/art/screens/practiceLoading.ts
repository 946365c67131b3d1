// What covers a practice game while it gets ready.
import {head, scarf, tail, torso} from '../cast';
import {coats} from '../heads';
import {put} from '../items';
import {C, el, g, rc, sh, shade, type N} from '../kit';
import {letter} from '../letter';
import {cloud, spark} from '../parts';
import type {Picture} from '../render';
import {day} from '../scenes';
import {openBook} from './notices';

/**
 * Draws the cover of a game that is still loading: daytime skies for several screen shapes, a
 * rabbit reading on a cloud, the bubble for the percentage and the loading words. The parts are
 * separate pictures, so they can be laid over any of the skies. The book is the one drawn for the
 * notices.
 */
const sky = (w: number, h: number): Picture => ({w, h, kids: day(w, h, 0.78)});

/**
 * Listed after the book in the rabbit's scene, so that the paws hold its edges.
 */
const paw = (x: number, y: number): N[] => [
  el(x, y + 1.5, 9, 6.5, coats.rabbit.edge),
  el(x, y, 8.5, 6.5, coats.rabbit.fur),
];
/** On a cloud, with the book on its knees. */
const readingRabbit: N[] = [
  spark(24, 46, 8, C.white),
  spark(178, 30, 7, C.yellow),
  spark(170, 88, 5, C.white),
  put(99, 140, [cloud(0, 3, 2.2, C.mist), cloud(0, -2, 2.15, C.white)]),
  g(0, 0, [...tail('rabbit'), ...torso('rabbit'), scarf('rabbit'), head('rabbit', 'happy', 4)], {
    x0: 52,
    y0: 6,
    sc: 0.8,
  }),
  put(100, 132, openBook, 0.98),
  ...paw(58, 134),
  ...paw(142, 134),
];

/**
 * The same lettering twice: white with a stroke of 5, then dark on top. In the reverse order the
 * white would cover the dark words.
 */
const words = (text: string): Picture => {
  // The type assertion gives access to the shape's colours; it relies on letter returning a shape
  // and is not tested at run time.
  const line = letter(text, 60, 18, 18, C.white) as N & {t: 'sh'};
  return {
    w: 120,
    h: 24,
    kids: [
      {...line, s: C.white, w: 5},
      {...line, f: C.night},
    ],
  };
};

/**
 * The bubble's tail is drawn in both colours, each before its own body, so the darker edge runs on
 * around the tip.
 */
export const practiceLoadingPictures = {
  /** Square, because it fills a tablet in portrait and in landscape, which crop the rest. */
  practice_loading_bg_ipad: sky(1024, 1024),
  practice_loading_bg_ix: sky(375, 812),
  practice_loading_bg_ip: sky(375, 667),
  practice_loading_rabbit: {w: 200, h: 180, kids: readingRabbit},
  practice_loading_percent: {
    w: 38,
    h: 41,
    kids: [
      sh('M12 30H26L19 40Z', shade(C.sky), {s: shade(C.sky), w: 2}),
      rc(0.5, 1.5, 37, 32, 13, shade(C.sky)),
      sh('M13 29H25L19 37.5Z', C.sky, {s: C.sky, w: 2}),
      rc(0.5, 0, 37, 31, 13, C.sky),
      el(11, 5, 5, 1.6, C.white, {o: 0.4}),
    ],
  },
  practice_loading_text: words('加载中…'),
  practice_loading_text_en: words('Loading…'),
} satisfies Record<string, Picture>;
