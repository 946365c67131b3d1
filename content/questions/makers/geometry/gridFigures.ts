// Perimeter and area by counting on squared paper.
import {C, ln, type N, sh, shade, tx} from '../../../art/kit';
import {card} from '../../groups';
import type {Random} from '../../Random';
import type {Box} from '../../types';
import {byKeys, byPictureCard} from '../shared/answering';
import {type Form, grown} from '../shared/forms';
import {range, some} from '../shared/lists';
import {ground} from '../shared/pictures';
import {withNumberTiles} from './boards';
import {paints, paper, path, type Point, squares, tint} from './plane';
import {amount, CM, squared} from './units';

/** Columns of squares on one base line, so the figure is in one piece and has no hole. */
function columnsOf(random: Random, count: number, across: number, down: number) {
  // At least count / down columns, so that all squares fit, and at most count - 1, so that at
  // least one is left to stack. With 12 squares on a 5 by 4 field that is 3 to 5 columns. The
  // count must be 3 or more and no larger than across times down.
  const heights = range(random.whole(Math.max(2, Math.ceil(count / down)), Math.min(across, count - 1))).map(() => 1);
  for (let left = count - heights.length; left > 0; left--) {
    // Only columns below the limit can grow. One is left as long as squares remain, because the
    // columns together have room for the whole count.
    heights[random.pick(range(heights.length).filter(x => heights[x]! < down))]! += 1;
  }
  return heights;
}

/** The corners of the figure's rim in squares, y upwards from the base line. */
const rimOf = (heights: number[]): Point[] => [
  [0, 0],
  ...heights.flatMap((height, x): Point[] => [
    [x, height],
    [x + 1, height],
  ]),
  [heights.length, 0],
];
/**
 * Each column adds its top and bottom edge, and each step between neighbours adds its difference
 * in height. Height 0 stands before the first column and, through the extra 0, after the last.
 * Heights 1, 3, 2 give 6 for tops and bottoms plus 1 + 2 + 1 + 2, so 12.
 */
const perimeterOf = (heights: number[]) =>
  [...heights, 0].reduce((sum, height, x) => sum + Math.abs(height - (heights[x - 1] ?? 0)), 2 * heights.length);

/**
 * `across` and `down` count squares, `cell` is the side of one square in picture units.
 */
type Sheet = {across: number; down: number; cell: number};
const LARGE: Sheet = {across: 10, down: 6, cell: 27};
const HALF: Sheet = {across: 6, down: 5, cell: 24};
const SMALL: Sheet = {across: 4, down: 4, cell: 21};

/** `roofs` are the columns that end in half a square; `hasRim` draws the outline. */
type Look = {colour: string; roofs?: number[]; hasRim?: boolean};

function onPaper(heights: number[], box: Box, {across, down, cell}: Sheet, {colour, roofs = [], hasRim}: Look): N[] {
  const corner: Point = [box.x + (box.w - across * cell) / 2, box.y + (box.h - down * cell) / 2];
  const left = Math.floor((across - heights.length) / 2);
  const base = Math.ceil((down + Math.max(...heights.map((height, x) => height + Number(roofs.includes(x))))) / 2);
  const at = ([x, y]: Point): Point => [corner[0] + (left + x) * cell, corner[1] + (base - y) * cell];
  const cells = heights.flatMap((height, x) => range(height, 1).map((up): Point => [left + x, base - up]));
  // Each roof is a right-angled triangle on top of its column, half a square in area. Its peak
  // leans towards the middle of the figure.
  const halves = roofs.map(x => {
    const y = heights[x]!;
    const corners: Point[] = [
      [x, y],
      [x + 1, y],
      [x < heights.length / 2 ? x + 1 : x, y + 1],
    ];
    return sh(`${path(corners.map(at))}Z`, tint(colour, 0.35), {s: shade(colour), w: 1.5});
  });
  const rim = hasRim ? [ln(`${path(rimOf(heights).map(at))}Z`, C.night, 3)] : [];
  // The order is the order of painting: the rim comes last, or the squares would cover its inner
  // half.
  return [paper(corner, across, down, cell), ...squares(cells, corner, cell, colour), ...halves, ...rim];
}

/**
 * Ends at y 176, which leaves room for the note on the size of a square at y 186.
 */
const aboveNote: Box = {x: 0, y: 4, w: 320, h: 172};

const countRound: Form = (random, hard) => {
  // The number of squares is offered as a mistake, for those who count area instead of the way
  // round. It can't be the right answer: even 12 squares have a perimeter of at least 14.
  const count = grown(random, hard, 3, 12);
  const heights = columnsOf(random, count, 5, 4);
  const {zh, en} = amount(1, CM);
  return {
    ask: {zh: '绕这个图形一圈有多长？', en: 'How far is it all the way round this shape?'},
    show: [
      ground(random),
      ...onPaper(heights, aboveNote, LARGE, {colour: random.pick(paints), hasRim: true}),
      tx({zh: `小方格的边长是${zh}`, en: `Each square has sides of ${en}`}, 160, 186, 14),
    ],
    ...byKeys(random, perimeterOf(heights), [count], {unit: CM, step: 2}),
  };
};

const labelRounds: Form = (random, hard) => {
  // Their perimeter is 8 at most; that of six squares or more is at least 10.
  const small = random.pick([
    [1, 1],
    [2, 1],
    [1, 2],
    [2, 2],
    [1, 1, 1],
  ]);
  const figures = [
    hard < 0.5 ? small : columnsOf(random, 5, 3, 3),
    columnsOf(random, grown(random, hard, 6, 11), 4, 3),
  ];
  // Both tiles need different numbers. Heights 2, 2, 1 and 2, 2, 2 both have perimeter 10, for
  // instance, so the first gives way to the small figure.
  if (perimeterOf(figures[0]!) === perimeterOf(figures[1]!)) figures[0] = small;
  // Shuffled once, before the numbers and the pictures are taken from it, so that both keep the
  // same index.
  const laid = random.shuffled(figures);
  const colours = some(random, paints, 2);
  return {
    ask: {zh: '每格边长1厘米。周长各是几厘米？', en: 'Squares have 1 cm sides. Find each perimeter in cm.'},
    ...withNumberTiles(random, laid.map(perimeterOf), [], (box, i) =>
      onPaper(laid[i]!, box, HALF, {colour: colours[i]!, hasRim: true}),
    ),
  };
};

const countSquares: Form = (random, hard) => {
  const whole = grown(random, hard, 5, 18);
  const heights = columnsOf(random, whole, 6, 4);
  // Roofs come in pairs, so the area stays a whole number. With 10 squares and 2 pairs the answer
  // is 12; the mistakes are 10, without the halves, and 14, with each half taken as a whole.
  const pairs = hard < 0.45 ? 0 : random.whole(1, Math.min(2, Math.floor(heights.length / 2)));
  const roofs = some(random, range(heights.length), 2 * pairs);
  const {zh, en} = amount(1, squared(CM));
  return {
    ask: {zh: '涂色部分的面积是多少？', en: 'What is the area of the coloured shape?'},
    show: [
      ground(random),
      ...onPaper(heights, aboveNote, LARGE, {colour: random.pick(paints), roofs}),
      tx({zh: `每个小方格是${zh}`, en: `Each square is ${en}`}, 160, 186, 14),
    ],
    ...byKeys(random, whole + pairs, [whole, whole + 2 * pairs], {unit: squared(CM)}),
  };
};

const largestArea: Form = (random, hard) => {
  const counts = range(3, grown(random, hard, 4, 10));
  const asksLarge = random.part() < 0.5;
  const colours = random.shuffled(paints);
  // The right picture has to be first. Counts 4, 5, 6 are turned round to 6, 5, 4 when the largest
  // is asked for.
  const pictures = (asksLarge ? counts.toReversed() : counts).map((count, i) =>
    onPaper(columnsOf(random, count, 4, 4), card, SMALL, {colour: colours[i]!}),
  );
  return {
    ask: asksLarge
      ? {zh: '哪个图形的面积最大？', en: 'Which shape has the largest area?'}
      : {zh: '哪个图形的面积最小？', en: 'Which shape has the smallest area?'},
    show: [],
    ...byPictureCard(random, pictures),
  };
};

const labelAreas: Form = (random, hard) => {
  const counts = some(random, range(4, grown(random, hard, 4, 12)), 2);
  const colours = some(random, paints, 2);
  return {
    ask: {zh: '面积各是几个方格？把数放在下面', en: 'How many squares? Put the area under each shape.'},
    ...withNumberTiles(random, counts, [], (box, i) =>
      onPaper(columnsOf(random, counts[i]!, 5, 4), box, HALF, {colour: colours[i]!}),
    ),
  };
};

export const roundOnGrid = [countRound, labelRounds];
/**
 * `countSquares` stands here twice, so an even pick from the list takes it half of the time.
 */
export const areaOnGrid = [countSquares, countSquares, largestArea, labelAreas];
