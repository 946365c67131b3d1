// The page before a course's final test: a classroom, upright and wide, before the test and after it.
import {bunting} from '../bunting';
import {cast, hand} from '../cast';
import {pencil, put, trophy} from '../items';
import {C, el, g, ln, mix, rc, sh, shade, type N} from '../kit';
import {letter, widthOf} from '../letter';
import {confetti} from '../medals';
import {glyph, star} from '../parts';
import type {Picture} from '../render';
import {SKY} from '../scenes';

export const WALL = '#bfe4ff';
export const FLOOR = '#f4c892';
export const WOOD = '#d98b62';
export const BOARD = '#2f8f6f';
export const CHALK = '#e9fff5';

/**
 * Drawn around the origin, 264 wide, so that `classroom` can place and scale it by its middle. The
 * frame's darker copy lies 4 lower and forms its edge. The two pieces of chalk end at y = 78,
 * where the tray begins.
 */
const board = (isDone: boolean): N[] => [
  rc(-132, -82, 264, 172, 16, shade(WOOD)),
  rc(-132, -86, 264, 170, 16, WOOD),
  rc(-120, -74, 240, 146, 8, BOARD),
  ...(isDone
    ? [g(0, 0, confetti(60, 1), {o: 0.9}), star(0, 4, 44, shade(C.yellow)), star(0, 0, 44, C.yellow)]
    : [
        letter('7 + 5 = ?', 0, -18, 44, CHALK),
        ln('M-62 14H-32V44H-62ZM-17 44L0 14L17 44Z', CHALK, 4, 0.75),
        el(47, 29, 15, 15, 'none', {s: CHALK, w: 4, o: 0.75}),
      ]),
  rc(-60, 78, 120, 9, 4.5, '#eab27a'),
  rc(-40, 72, 22, 6, 3, C.white),
  rc(-10, 72, 16, 6, 3, C.pink),
];

/**
 * The white bars come last, because they have to cross the sky, the sun and the hill.
 */
export const windowpane: N[] = [
  rc(-44, -52, 88, 108, 14, C.white),
  rc(-37, -45, 74, 94, 8, SKY),
  el(14, -20, 12, 12, C.yellow),
  sh('M-37 30Q-18 8 2 24Q20 36 37 20V49H-37Z', '#7ddc8b'),
  ln('M0 -45V49M-37 2H37', C.white, 6),
];
export const clock: N[] = [
  el(0, 2.5, 26, 26, shade(C.red)),
  el(0, 0, 26, 25.5, C.red),
  el(0, 0, 19, 19, C.white),
  ln('M0 0V-12M0 0L8 5', C.ink, 3.4),
];
/**
 * Tall and short books alternate, 31 and 26 high. The short ones start 5 lower, so all of them end
 * at 17, the top of the board.
 */
export const shelf: N[] = [
  rc(-46, 20, 92, 9, 4.5, shade(WOOD)),
  rc(-46, 17, 92, 9, 4.5, WOOD),
  ...[C.red, C.yellow, C.blue, C.green].map((colour, i) =>
    rc(-38 + i * 13, -14 + (i % 2) * 5, 11, 31 - (i % 2) * 5, 2, colour),
  ),
  put(30, 3, [glyph('gift', 0, 0, 30, C.violet)]),
];

/** Wall and floor, which meet at `floor`. */
export const room = (w: number, h: number, floor: number): N[] => [
  rc(0, 0, w, h, 0, WALL),
  ...Array.from({length: Math.ceil(w / 50)}, (_, i) => rc(i * 50, 0, 24, floor, 0, C.white, {o: 0.16})),
  rc(0, floor, w, h - floor, 0, FLOOR),
  rc(0, floor, w, 9, 0, shade(FLOOR, 0.1)),
  rc(0, floor - 12, w, 12, 0, C.white),
  ...Array.from({length: 4}, (_, i) => rc(0, floor + 52 + i * 58, w, 3, 0, mix(FLOOR, WOOD, 0.4))),
];

/** `x` and `y`: the middle of the blackboard, which stands above the heads of two friends. */
function classroom(w: number, h: number, isDone: boolean, {x, y, size}: {x: number; y: number; size: number}): Picture {
  // The floor follows from the blackboard, so moving the board moves the friends and their shadows
  // too: 318 + 150 = 468 upright, 300 + 180 = 480 in the wide room.
  const floor = y + 150 * size;
  // Used for the rabbit's right arm and for the pencil's place, so the two can't drift apart.
  // After the test there is no pencil and the arm goes higher.
  const waving = isDone ? 150 : 130;
  // Window, shelf and clock stand 330 from the board's middle, which would be outside a picture
  // 375 wide, hence the check of the width. The friends are scaled by 0.9, so their middles lie 54
  // from their origins: -158 + 54 = -104 and 50 + 54 = 104, exactly over the shadows. The shadows
  // are drawn before the friends so that the feet cover them.
  return {
    w,
    h,
    kids: [
      ...room(w, h, floor),
      ...(w > 600
        ? [put(x - 330, y - 10, windowpane, 1.7), put(x + 330, y + 26, shelf, 1.5), put(x + 330, y - 84, clock, 1.3)]
        : []),
      ...(isDone ? bunting(0, y - 130 * size, w, y - 130 * size, Math.round(w / 38), 14) : []),
      put(x, y, board(isDone), size),
      el(x - 104 * size, floor + 42 * size, 46 * size, 9 * size, shade(FLOOR, 0.22), {o: 0.5}),
      el(x + 104 * size, floor + 42 * size, 46 * size, 9 * size, shade(FLOOR, 0.22), {o: 0.5}),
      put(
        x - 158 * size,
        floor - 118 * size,
        [
          cast('rabbit', isDone ? 'joy' : 'happy', 30, waving, 4),
          ...(isDone ? [] : [put(120 - hand(waving).x + 3, hand(waving).y - 8, pencil, 0.95, 24)]),
        ],
        0.9 * size,
      ),
      put(
        x + 50 * size,
        floor - 118 * size,
        [
          cast('blue', isDone ? 'joy' : 'happy', isDone ? 140 : 30, 30, -4),
          ...(isDone ? [put(hand(140).x - 2, hand(140).y - 14, trophy, 0.95, -8)] : []),
        ],
        0.9 * size,
      ),
    ],
  };
}

/** A band with folded ends. */
export function ribbon(words: string, w: number, h: number): Picture {
  // Measures the words at the largest size, 0.44 of the height, and shrinks them in proportion if
  // they exceed 66% of the width. At 260 by 80 the limit is 35.2 with room for 171.6; words that
  // measured 200 would get about 30.2.
  const size = Math.min(h * 0.44, (h * 0.44 * (w * 0.66)) / widthOf(words, h * 0.44));
  // The left end, with a notch cut to 0.08 of the width. The right end is the same shape mirrored
  // at the middle. Both run under the band, so they have to be drawn before it.
  const end = (colour: string): N =>
    sh(`M${w * 0.03} ${h * 0.3}H${w * 0.2}V${h * 0.92}H${w * 0.03}L${w * 0.08} ${h * 0.61}Z`, colour, {
      s: colour,
      w: 4,
    });
  const deep = shade(C.red, 0.35);
  // The red face spans 0.05 to 0.75 of the height, so its middle is at 0.4. The baseline lies 0.36
  // of the letter size below that to centre the words by eye.
  return {
    w,
    h,
    kids: [
      g(0, 0, [end(deep)]),
      g(0, 0, [end(deep)], {flip: w / 2}),
      rc(w * 0.1, h * 0.1, w * 0.8, h * 0.72, h * 0.16, shade(C.red)),
      rc(w * 0.1, h * 0.05, w * 0.8, h * 0.7, h * 0.16, C.red),
      rc(w * 0.16, h * 0.1, w * 0.68, h * 0.04, h * 0.02, C.white, {o: 0.35}),
      letter(words, w / 2, h * 0.4 + size * 0.36, size, C.white),
    ],
  };
}

/**
 * The board's middle is half the picture's width here and in `wide`. A change of a picture's width
 * in the list below needs a new x.
 */
const upright = {x: 187.5, y: 318, size: 1};
const wide = {x: 512, y: 300, size: 1.2};

export const finalTestPictures = {
  final_test: classroom(375, 812, false, upright),
  final_test_done: classroom(375, 812, true, upright),
  final_test_pad: classroom(1024, 768, false, wide),
  final_test_done_pad: classroom(1024, 768, true, wide),
  final_test_title_zh: ribbon('结业测试', 260, 80),
  final_test_title_en: ribbon('Final test', 260, 80),
  final_test_title_pad_zh: ribbon('结业测试', 390, 120),
  final_test_title_pad_en: ribbon('Final test', 390, 120),
} satisfies Record<string, Picture>;
