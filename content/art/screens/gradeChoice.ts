// The head of the page on which a grade is chosen: the friends before the blackboard of their classroom.
import {cast, type Mood, type Who} from '../cast';
import {ball, put} from '../items';
import {C, el, g, rc, sh, shade, type N} from '../kit';
import {letter, widthOf} from '../letter';
import type {Picture} from '../render';
import {BOARD, CHALK, clock, FLOOR, shelf, WALL, windowpane, WOOD} from './finalTest';

const HEIGHT = 216;
const PHONE = 375;
/** Wide enough for any tablet; narrower screens crop both sides. */
const TABLET = 1026;

const blackboard = (words: string): N[] => [
  rc(-84, -31, 168, 66, 9, shade(WOOD)),
  rc(-84, -33, 168, 65, 9, WOOD),
  rc(-77, -26, 154, 51, 5, BOARD),
  letter(words, 0, 8, Math.min(29, 132 / widthOf(words, 1)), CHALK),
];

const pupils: [Who, Mood, left: number, right: number][] = [
  ['green', 'happy', 150, 22],
  ['blue', 'happy', 22, 22],
  ['rabbit', 'joy', 150, 150],
  ['red', 'happy', 22, 22],
  ['orange', 'happy', 22, 150],
];
const SIZE = 0.47;

const pupil = ([who, mood, left, right]: (typeof pupils)[number], place: number): N =>
  g(0, 0, [el(60, 182, 42, 7, shade(FLOOR, 0.22), {o: 0.5}), cast(who, mood, left, right)], {
    x0: (place - 2) * 64 - 60 * SIZE,
    y0: (place % 2 ? 157 : 165) - 181 * SIZE,
    sc: SIZE,
  });

/** Drawn around x = 0; only wide screens show the sides. The room ends above the line of the page's text. */
const classroom = (words: string): N[] => [
  put(-262, 58, windowpane, 0.62),
  put(-384, 76, shelf, 0.8),
  put(262, 76, shelf, 0.8),
  put(384, 58, windowpane, 0.62),
  put(-300, 150, ball, 0.7),
  put(144, 58, windowpane, 0.52),
  put(-116, 54, clock, 0.62),
  put(0, 62, blackboard(words)),
  ...pupils.map(pupil),
];

const room = (words: string, w: number): N[] => [
  rc(0, 0, w, 132, 0, WALL),
  ...Array.from({length: Math.ceil(w / 50)}, (_, i) => rc(12 + i * 50, 0, 24, 128, 0, C.white, {o: 0.16})),
  sh(`M0 128H${w}Q${w} 176 ${w - 48} 176H48Q0 176 0 128Z`, FLOOR),
  rc(0, 123, w, 6, 0, C.white),
  put(w / 2, 0, classroom(words)),
];
const phone = (words: string): Picture => ({w: PHONE, h: HEIGHT, kids: room(words, PHONE)});
const tablet = (words: string): Picture => ({
  w: (TABLET * 4) / 3,
  h: (HEIGHT * 4) / 3,
  kids: [g(0, 0, room(words, TABLET), {sc: 4 / 3})],
});

export const gradeChoicePictures = {
  grade_bg: phone('选年级'),
  grade_bg_en: phone('Your grade'),
  grade_bg_ipad: tablet('选年级'),
  grade_bg_ipad_en: tablet('Your grade'),
} satisfies Record<string, Picture>;
