// Small drawings that the pictures of sums and charts share.
import {cast, head, type Who} from '../../../art/cast';
import {C, el, g, ln, mix, type N, rc, round, sh, shade, tx} from '../../../art/kit';
import {thingAt} from '../../groups';
import {things} from '../../things';
import type {Box, ByLanguage} from '../../types';
import {range} from '../shared/lists';

export const PAINTS = [C.sky, C.orange, C.green, C.pink, C.lilac] as const;
export const paintAt = (index: number) => PAINTS[index % PAINTS.length]!;
/** Light enough to carry dark text. */
export const pale = (paint: string, part = 0.55) => mix(paint, C.white, part);
export const sheet = ({x, y, w, h}: Box, radius = 12): N => rc(x, y, w, h, radius, C.white);

export type Words = string | number | ByLanguage;
/** The font's x looks like its times sign, so a lone x is drawn as two curls, the way it is written at school. */
export function lettering(words: Words, x: number, y: number, size: number): N {
  if (words !== 'x') return tx(words, x, y, size);
  return thingAt(
    [ln('M-13 -8C-7 -15 1 -10 0 0C-1 10 -8 14 -13 9M13 -9C8 -14 1 -10 0 0C-1 10 7 15 13 8', C.ink, 4.6)],
    x,
    y + 1,
    size,
  );
}

/** A raised tile with its middle at (x, y). */
export function tile(words: Words, x: number, y: number, w: number, h: number, paint: string, size = h * 0.55): N[] {
  const radius = Math.min(10, w / 4, h / 3);
  return [
    rc(x - w / 2, y - h / 2 + 3, w, h - 3, radius, paint),
    rc(x - w / 2, y - h / 2, w, h - 3, radius, pale(paint)),
    lettering(words, x, y - 1.5, size),
  ];
}

/** A curly bracket below (`way` 1) or above (-1) something, with its label. */
export function brace(left: number, right: number, y: number, words: Words, way: 1 | -1 = 1): N[] {
  const [middle, line, tip] = [(left + right) / 2, y + 7 * way, y + 14 * way];
  const half = (end: number, inward: number) =>
    `M${end} ${y}Q${end} ${line} ${end + inward} ${line}H${middle - inward}Q${middle} ${line} ${middle} ${tip}`;
  return [ln(half(left, 8) + half(right, -8), C.mute, 2.5), lettering(words, middle, y + 29 * way, 24)];
}

export function arrow(fromX: number, fromY: number, x: number, y: number, paint: string = C.violet): N {
  const turn = Math.atan2(y - fromY, x - fromX);
  const barb = (by: number) => `${round(x - 8 * Math.cos(turn + by))} ${round(y - 8 * Math.sin(turn + by))}`;
  return ln(`M${fromX} ${fromY}L${x} ${y}M${barb(0.6)}L${x} ${y}L${barb(-0.6)}`, paint, 3);
}

/** The point at `turn` (0 to 1, clockwise from the top) of a circle around (x, y). */
export const onCircle = (x: number, y: number, radius: number, turn: number) => ({
  x: round(x + radius * Math.sin(2 * Math.PI * turn)),
  y: round(y - radius * Math.cos(2 * Math.PI * turn)),
});

/** A slice of a disc. Paths have no arc command, so the rim is made of quadratic curves. */
export function slice(x: number, y: number, radius: number, from: number, to: number) {
  const curves = Math.ceil((to - from) * 12);
  const step = (to - from) / curves;
  const point = (reach: number, turn: number) => Object.values(onCircle(x, y, reach, turn)).join(' ');
  const rim = range(curves).map(
    i =>
      `Q${point(radius / Math.cos(Math.PI * step), from + (i + 0.5) * step)} ${point(radius, from + (i + 1) * step)}`,
  );
  return `M${x} ${y}L${point(radius, from)}${rim.join('')}Z`;
}

/** Square cells for `count` things, as large as the box allows, in rows of at most five. */
export function cellsIn(box: Box, count: number, largest = 64) {
  const sideFor = (across: number) => Math.min(largest, box.w / across, box.h / Math.ceil(count / across));
  const widths = range(Math.min(count, 5), 1).toReversed();
  const spare = (across: number) => (across === 5 ? 0 : across * Math.ceil(count / across) - count);
  const across = widths.toSorted((a, b) => sideFor(b) - sideFor(a) || spare(a) - spare(b))[0] ?? 1;
  const side = sideFor(across);
  const left = box.x + (box.w - side * across) / 2;
  const top = box.y + (box.h - side * Math.ceil(count / across)) / 2;
  return {
    side,
    at: (i: number) => ({x: left + side * ((i % across) + 0.5), y: top + side * (Math.floor(i / across) + 0.5)}),
  };
}

/** Drawings of 40 × 40 units, laid in rows in the middle of the box. */
export function heap(pieces: N[][], box: Box, largest?: number): N[] {
  const {side, at} = cellsIn(box, pieces.length, largest);
  return pieces.map((piece, i) => thingAt(piece, at(i).x, at(i).y, side * 0.88));
}

/** A second lot that is taken away is struck through the other way. */
export const crossed = (piece: N[], isSecondLot = false): N[] => [
  g(0, 0, piece, {o: 0.4}),
  isSecondLot ? ln('M-14 -14L14 14', C.violet, 3) : ln('M-14 14L14 -14', C.ink, 3),
];

/** A closed bag, 40 × 40 units. */
export const bag = (words: string, paint: string): N[] => [
  sh('M-6 -11L-10 -19Q0 -22 10 -19L6 -11Z', paint, {s: paint, w: 2}),
  sh('M-6 -12C-20 -3 -24 20 -9 20H9C24 20 20 -3 6 -12Z', paint),
  sh('M-6 -12C-20 -3 -23 17.5 -9 17.5H9C23 17.5 20 -3 6 -12Z', pale(paint, 0.45)),
  rc(-8, -13.5, 16, 3.6, 1.8, shade(paint, 0.4)),
  lettering(words, 0, 3, 20),
];

export type Friend = {name: ByLanguage; body: N; /** 40 × 40 units. */ face: N[]};
const friend = (who: Who, zh: string, en: string): Friend => ({
  name: {zh, en},
  body: cast(who, 'happy', 22, 130),
  face: [g(0, 0, [head(who)], {sc: 0.38, x0: -22.8, y0: -19})],
});
export const friends = [
  friend('rabbit', '小兔', 'Rabbit'),
  friend('red', '狐狸', 'Fox'),
  friend('blue', '猫头鹰', 'Owl'),
  friend('green', '青蛙', 'Frog'),
  friend('orange', '狮子', 'Lion'),
];
/**
 * What a friend can have in a story. Ducks and butterflies are counted with the friends' own measure word: "小兔比青蛙多几只"
 * would compare rabbits with frogs.
 */
export const belongings = things.filter(({measure}) => measure !== '只');
/** Stands with its feet at (x, foot). */
export const standing = ({body}: Friend, x: number, foot: number, height: number): N => {
  const scale = round(height / 187);
  return g(0, 0, [body], {sc: scale, x0: round(x - 60 * scale), y0: round(foot - 181 * scale)});
};

export const dot = (x: number, y: number, radius: number, paint: string) => el(x, y, radius, radius, paint);
