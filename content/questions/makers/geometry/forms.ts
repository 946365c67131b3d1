// The ways of asking and answering that the makers of geometry and measures share.
import {C, type N, rc, shade, tx} from '../../../art/kit';
import {star} from '../../../art/parts';
import {readBoard} from '../../board';
import {columns, mat, thingAt, wholePicture} from '../../groups';
import type {Random} from '../../Random';
import type {Box, ByLanguage, Option, Target} from '../../types';
import {pictureCards} from '../cards';
import type {Draft, Maker} from '../Maker';
import {arrow, tint} from './plane';

export type Asked = Omit<Draft, 'size' | 'text'>;
/** One way of asking. `hard` runs from 0 to 1. */
export type Form = (random: Random, hard: number) => Asked;

/** The hardness is drawn before the form and is the question's size, so every form comes at every hardness. */
export function oneOf(random: Random, forms: Form[]): Draft {
  const hard = random.part();
  return {...random.pick(forms)(random, hard), text: '', size: hard};
}
/** A maker from the forms of each of its arguments. A form that is listed twice comes twice as often. */
export const makerOf =
  (formsOf: Record<string, Form[]>): Maker =>
  (random, argument) => {
    const forms = formsOf[argument];
    if (!forms) throw new Error(`No questions for the argument "${argument}"`);
    return oneOf(random, forms);
  };

/** A whole number that tends to `least` in easy questions and to `most` in hard ones. */
export const grown = (random: Random, hard: number, least: number, most: number) =>
  least + Math.floor((most - least + 1) * (0.55 * hard + 0.45 * random.part()));
export const some = <T>(random: Random, list: readonly T[], count: number) => random.shuffled(list).slice(0, count);

export const ground = (random: Random) => mat(wholePicture, random.whole(0, 4));
export const inBoth = (words: string): ByLanguage => ({zh: words, en: words});
/** "a cube", "an angle". */
export const withArticle = (name: string) => `${/^[aeiou]/.test(name) ? 'an' : 'a'} ${name}`;
/** A drawing of 40 × 40 units as the picture of a card. */
export const onCard = (draw: N[]) => [thingAt(draw, 50, 50, 84)];

/** Two different wrong numbers: typical mistakes first, then neighbours. */
function wrongNumbers(random: Random, right: number[], mistakes: number[], step: number) {
  const near = random.shuffled([-2, -1, 1, 2, 3]).map(by => right[0]! + by * step);
  const all = new Set([...random.shuffled(mistakes), ...near]);
  return [...all].filter(value => Number.isInteger(value) && value > 0 && !right.includes(value)).slice(0, 2);
}

/** An answer for the keys, with cards for games that want them. */
export function typed(random: Random, answer: number, mistakes: number[], unit?: ByLanguage, step = 1) {
  const values = random.shuffled([answer, ...wrongNumbers(random, [answer], mistakes, step)]);
  return {
    by: 'keys' as const,
    answer: String(answer),
    options: values.map(value => ({value: String(value)})),
    ...(unit && {unit}),
  };
}

/** Cards with words; the first one given is right. */
export const named = (random: Random, names: ByLanguage[]) => ({
  by: 'choice' as const,
  answer: names[0]!.en,
  options: random.shuffled(names).map(label => ({value: label.en, label})),
});

/** Cards with pictures; the first one given is right. */
export const pictured = (random: Random, pictures: N[][]) => ({
  by: 'choice' as const,
  ...pictureCards(random, pictures),
});

/** Without a value, a piece is lettered by its place in the tray. */
export type Piece = Partial<Option>;
export const marker: Piece = {label: {zh: '星星', en: 'star'}, show: [star(50, 53, 40, C.amber)]};

/** A board on which each piece is used once. `solution` lists the pieces of each target. */
export function placed(random: Random, targets: Target[], solution: Piece[][], spare: Piece[] = []) {
  const tray = random.shuffled([...solution.flat(), ...spare]);
  const valueOf = (piece: Piece) => piece.value ?? 'ABCDEF'.charAt(tray.indexOf(piece));
  return {
    by: 'place' as const,
    board: {targets, supply: 'once' as const},
    options: tray.map(piece => ({...piece, value: valueOf(piece)})),
    answer: readBoard(
      'once',
      solution.map(pieces => pieces.map(valueOf)),
    ),
  };
}

/** One star, and several places of which one is right. */
export const marked = (random: Random, targets: Target[], right: number) =>
  placed(
    random,
    targets,
    targets.map((_, i) => (i === right ? [marker] : [])),
  );

export const around = ([x, y]: [number, number], side: number): Box => ({
  x: x - side / 2,
  y: y - side / 2,
  w: side,
  h: side,
});
export const nthPlace = (i: number): ByLanguage => ({zh: `第${i + 1}个位置`, en: `Place ${i + 1}`});
/** White ground under a target. */
export const slot = ({x, y, w, h}: Box): N => rc(x, y, w, h, 8, C.white);

/** Pictures side by side, each above a target. Returns the targets and what lies beneath them. */
export function captioned(random: Random, count: number, draw: (box: Box, i: number) => N[], width = 56) {
  const tone = random.whole(0, 4);
  const boxes = columns(wholePicture, count, 8);
  const targets = boxes.map(({x, w}, i) => ({x: x + (w - width) / 2, y: 150, w: width, h: 44, label: nthPlace(i)}));
  const show = boxes.flatMap((box, i) => [mat(box, tone + i), ...draw({...box, h: 148}, i), slot(targets[i]!)]);
  return {show, targets};
}

/** Each of the pictures gets the tile with its number; the numbers must differ. */
export function numbered(random: Random, numbers: number[], mistakes: number[], draw: (box: Box, i: number) => N[]) {
  const {show, targets} = captioned(random, numbers.length, draw);
  const tile = (number: number) => ({value: String(number)});
  const solution = numbers.map(number => [tile(number)]);
  return {show, ...placed(random, targets, solution, wrongNumbers(random, numbers, mistakes, 1).map(tile))};
}

/** Three pieces go into a row, in the order given; words name its two ends. */
export function ordered(random: Random, pieces: Piece[], first: ByLanguage, last: ByLanguage) {
  const targets = pieces.map((_, i) => ({x: 14 + 100 * i, y: 36, w: 92, h: 92, label: nthPlace(i)}));
  const ends = [tx(first, 60, 158, 16), arrow([208, 158], 0, 96), tx(last, 260, 158, 16)];
  const solution = pieces.map(piece => [piece]);
  return {show: [ground(random), ...targets.map(slot), ...ends], ...placed(random, targets, solution)};
}

/** `sign` is a drawing of 40 × 40 units that stands in for the label, for children who don't read yet. */
export type Bin = {label: ByLanguage; sign?: N[]; pieces: Piece[]};

/** One to three boxes. All have the same room, which so tells nothing about the answer. */
export function sorted(random: Random, bins: Bin[], spare: Piece[] = []) {
  const colours = some(random, [C.sky, C.green, C.amber, C.lilac], bins.length);
  const boxes = columns(bins.length > 1 ? wholePicture : {x: 50, y: 0, w: 220, h: 200}, bins.length, 8);
  const targets = boxes.map(({x, w}, i) => ({x: x + 7, y: 54, w: w - 14, h: 134, holds: 4, label: bins[i]!.label}));
  const show = boxes.flatMap(({x, w}, i) => {
    const {label, sign} = bins[i]!;
    return [
      rc(x, 6, w, 194, 16, shade(tint(colours[i]!), 0.14)),
      rc(x, 0, w, 195, 16, tint(colours[i]!)),
      sign ? thingAt(sign, x + w / 2, 27, 42) : tx(label, x + w / 2, 27, 18),
      slot(targets[i]!),
    ];
  });
  const solution = bins.map(({pieces}) => pieces);
  return {show, ...placed(random, targets, solution, spare)};
}
