// The bubbles of the guided tours. Their words are laid over them; the tip points at the tab that a tour shows.
import {cast, head, type Mood, type Who} from '../cast';
import {put} from '../items';
import {C, el, rc, sh, type N} from '../kit';
import {spark, star} from '../parts';
import type {Picture} from '../render';

type Box = {x: number; y: number; w: number; h: number};
const EDGE = C.mist;

/** `tip`: where its point lies. */
function bubble({x, y, w, h}: Box, tip?: number): N[] {
  const shape = (colour: string, down: number): N[] => [
    ...(tip === undefined
      ? []
      : [sh(`M${tip - 10} ${y + h - 4 + down}H${tip + 10}L${tip} ${y + h + 9 + down}Z`, colour, {s: colour, w: 4})]),
    rc(x, y + down, w, h, 20, colour),
  ];
  return [...shape(EDGE, 4), ...shape(C.white, 0)];
}
/** Looks over the upper edge of a bubble, its chin on (x, y). */
const peeking = (who: Who, mood: Mood, x: number, y: number, size: number, tilt = 0) =>
  put(x - 60 * size, y - 92 * size, [head(who, mood, tilt)], size);
const standing = (who: Who, mood: Mood, x: number, y: number, size: number, left: number, right: number) =>
  put(x - 60 * size, y - 181 * size, [cast(who, mood, left, right)], size);

/** One of the first three tabs; the friend sits at the left of the words. */
const tabBubble = (who: Who, mood: Mood, tip: number): Picture => ({
  w: 230,
  h: 106,
  kids: [
    ...bubble({x: 2, y: 12, w: 226, h: 76}, tip),
    el(40, 51, 30, 30, C.mist, {o: 0.45}),
    peeking(who, mood, 40, 76, 0.56, -4),
    spark(214, 26, 5, C.yellow),
  ],
});

export const tourPictures = {
  tg_v7_1: tabBubble('rabbit', 'happy', 26),
  tg_v7_2: tabBubble('red', 'joy', 47),
  tg_v7_3: tabBubble('orange', 'happy', 56),
  tg_v7_new_1: {
    w: 270,
    h: 156,
    kids: [
      standing('red', 'joy', 222, 92, 0.46, 30, 150),
      standing('rabbit', 'joy', 176, 92, 0.46, 150, 40),
      ...bubble({x: 2, y: 54, w: 266, h: 84}, 52.5),
      star(24, 32, 7, C.yellow),
      spark(120, 30, 7, C.mist),
    ],
  },
  /** Shown over a tab near the left edge, which cuts off what lies outside of the bubble. */
  tg_v7_new_2: {
    w: 270,
    h: 190,
    kids: [
      standing('green', 'happy', 212, 104, 0.56, 30, 150),
      ...bubble({x: 32, y: 78, w: 236, h: 94}, 135),
      star(60, 52, 7, C.yellow),
    ],
  },
  tg_v7_new_3: {
    w: 314,
    h: 228,
    kids: [
      standing('blue', 'happy', 66, 130, 0.62, 30, 40),
      standing('rabbit', 'joy', 157, 134, 0.7, 150, 150),
      standing('orange', 'joy', 248, 130, 0.62, 40, 30),
      ...bubble({x: 2, y: 116, w: 310, h: 104}),
      star(18, 54, 7, C.yellow),
      spark(298, 46, 8, C.yellow),
    ],
  },
  /** Its middle is over the tab; on a phone, a part at the right lies beyond the screen's edge. */
  mall_tour_1: {
    w: 312,
    h: 187,
    kids: [
      standing('blue', 'happy', 52, 102, 0.52, 150, 30),
      standing('rabbit', 'joy', 110, 102, 0.52, 40, 150),
      ...bubble({x: 2, y: 72, w: 258, h: 96}, 156),
      star(190, 48, 8, C.yellow),
      spark(236, 58, 6, C.mist),
    ],
  },
} satisfies Record<string, Picture>;
