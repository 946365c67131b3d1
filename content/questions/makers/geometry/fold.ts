/*
 * Makes questions about folding and mirror symmetry: which figure is symmetrical, which line is
 * its axis, what a cut in folded paper opens into, and how to complete a mirror picture. Figures
 * are outlines around the origin, up to 10 units each way; symmetrical ones are stored as right
 * halves that wholeOf mirrors, so their axis is x = 0 until they are turned, scaled or fitted.
 * Square patterns are instead counted outwards from the axis. The forms with cards list the right
 * picture first, while completeMirror sets up a board with its own answer.
 */
import {C, g, type N, rc, sh, shade} from '../../../art/kit';
import {star} from '../../../art/parts';
import {readBoard} from '../../board';
import {card, inset} from '../../groups';
import type {Random} from '../../Random';
import type {Maker} from '../Maker';
import {byPictureCard} from '../shared/answering';
import {anyFormByHardness, type Form, grown} from '../shared/forms';
import {range, some} from '../shared/lists';
import {ground} from '../shared/pictures';
import {dashed, fitted, paints, paper, path, type Point, pointsOf, polar, squares, tint, turned} from './plane';

/** Right halves, from the top of the axis to its foot. No whole figure has a second axis. */
const halves = Object.values({
  tree: '0,-10 5,-3 2.5,-3 8,5 1.8,5 1.8,10 0,10',
  house: '0,-10 10,-1 7,-1 7,9 2,9 2,3 0,3',
  heart: '0,-5 1.5,-7.3 3.5,-8.5 6,-8.6 8.3,-7.4 9.7,-5 9.8,-2 8.5,1 5,5 0,9',
  shirt: '0,-6 2,-6.6 3,-8.5 6,-8 10,-3.5 7.5,-1 5.5,-3 5.5,9 0,9',
  crown: '0,-8 4,0 9.5,-5 7.5,7 0,7',
  rocket: '0,-10 2.6,-7 3.8,-3 3.8,3 7.5,7 7.5,10 3,7.5 0,7.5',
  butterfly: '0,-3 3,-7 7,-9 10,-7.5 9.5,-3 5,0.5 8,4 7,8 3.5,8 0,3.5',
  mushroom: '0,-9 4,-8.3 7.3,-6 9.4,-2.5 10,1 3,1 4,9 0,9',
  cup: '0,-9 7.5,-9 7,-4 5,0 1.3,2 1.3,6.5 5,7.5 5,9.5 0,9.5',
  arrow: '0,-10 8,-1 3,-1 3,10 0,10',
}).map(pointsOf);
/**
 * The mirrored points run backwards, so the outline goes down the right side and up the left
 * without crossing itself. Each half must start and end at x = 0; those two points then occur
 * twice, which leaves the shape unchanged.
 */
const wholeOf = (half: Point[]) => [...half, ...half.toReversed().map(([x, y]): Point => [-x, y])];

/**
 * None of these may have an axis in any direction. The slant comes close: a half turn maps it onto
 * itself, but its sides are 14 and about 13.4 long, and equal ones would make it a rhombus with
 * two axes.
 */
const lopsided = Object.values({
  flag: '-7,-10 9,-5 -5,1 -5,10 -7,10',
  boot: '-7,-10 1,-10 1,1 7,3 9,5.5 9,9 -7,9',
  lightning: '0,-10 6,-10 2,-3 7,-3 -4,10 -1,1 -6,1',
  boat: '-3,-10 8,1 -1.5,1 -1.5,3.5 10,3.5 6,9 -7,9 -10,3.5 -3,3.5',
  lorry: '-10,-6 3,-6 3,-3 7,-3 10,1 10,5 8,5 7,7.5 4,7.5 3,5 -3,5 -4,7.5 -7,7.5 -8,5 -10,5',
  chair: '-6,-10 -3,-10 -3,0 7,0 7,10 4,10 4,3 -3,3 -3,10 -6,10',
  slant: '-4,-6 10,-6 4,6 -10,6',
}).map(pointsOf);

const cutOut = (outline: Point[], colour: string): N => sh(`${path(outline)}Z`, colour, {s: colour, w: 3});
const cutOnCard = (outline: Point[], colour: string) => [cutOut(fitted(outline, inset(card, 13)), colour)];

const whichIsSymmetric: Form = (random, hard) => {
  const asksSymmetric = random.part() < 0.7;
  const symmetric = some(random, halves, 2).map(half => turned(wholeOf(half), hard > 0.6 ? random.pick([0, 90]) : 0));
  const others = some(random, lopsided, 2);
  const colours = random.shuffled(paints);
  // One figure of the kind asked for against two of the other kind, with the right one first in
  // both cases.
  const outlines = asksSymmetric ? [symmetric[0]!, ...others] : [others[0]!, ...symmetric];
  const pictures = outlines.map((outline, i) => cutOnCard(outline, colours[i]!));
  return {
    ask: asksSymmetric
      ? {zh: '哪个是轴对称图形？', en: 'Which shape has a line of symmetry?'}
      : {zh: '哪个不是轴对称图形？', en: 'Which shape has no line of symmetry?'},
    show: [],
    ...byPictureCard(random, pictures),
  };
};

const whichLine: Form = (random, hard) => {
  // With 0 listed twice, two of three easy figures stand upright.
  const turn = random.pick(hard < 0.4 ? [0, 0, 90] : [0, 45, 90, -45]);
  // Scaled by hand rather than fitted to the card, because the axis has to run through 50, 50,
  // where the fold lines cross. Centring the bounds of a figure turned by 45 degrees could push it
  // off that point.
  const outline = turned(wholeOf(random.pick(halves)), turn).map(([x, y]): Point => [50 + 3.2 * x, 50 + 3.2 * y]);
  const shape = cutOut(outline, tint(random.pick(paints), 0.2));
  // The axis of an unturned figure is at 90 degrees, so that line comes first as the right one.
  // Adding the figure's turn keeps all three lines in the same relation to it.
  const pictures = [90, 0, random.pick([45, 135])].map(line => [
    shape,
    dashed(polar([50, 50], 45, line + turn), polar([50, 50], -45, line + turn), C.ink),
  ]);
  return {
    ask: {zh: '沿哪条虚线对折，两边能完全重合？', en: 'Which fold makes the two halves match?'},
    show: [],
    ...byPictureCard(random, pictures),
  };
};

const unfolded: Form = random => {
  const shown = some(random, halves, 3);
  const colour = random.pick(paints);
  const side = random.pick([-1, 1]);
  const fold = 160 - 48 * side;
  // The paper stays in the middle whichever side the fold is on: with side 1 the fold is at 112
  // and the sheet runs to 208; with side -1 the fold is at 208 and the sheet starts at 112.
  const sheet = Math.min(fold, fold + 96 * side);
  // A half reaches at most 10 units from the axis, so at 7.4 it takes up 74 of the sheet's 96
  // units. Multiplying by side flips it away from the fold.
  const half = shown[0]!.map(([x, y]): Point => [fold + 7.4 * x * side, 100 + 7.4 * y]);
  const pictures = shown.map(each => cutOnCard(wholeOf(each), colour));
  return {
    ask: {zh: '对折后剪下来，展开是哪一个？', en: 'Cut it out of the folded paper. What do you get?'},
    show: [
      ground(random),
      rc(sheet + 4 * side, 17, 96, 172, 3, C.cloudEdge),
      rc(sheet, 13, 96, 172, 3, C.white, {s: C.cloudEdge, line: 1.5}),
      cutOut(half, colour),
      dashed([fold, 6], [fold, 194], C.ink),
    ],
    ...byPictureCard(random, pictures),
  };
};

/** Rows of squares that start at the axis; the first and last row differ, so upside down it is another figure. */
function rowLengths(random: Random, rows: number) {
  const [top, bottom] = some(random, [1, 2, 3], 2);
  return [top!, ...range(rows - 2).map(() => random.whole(1, 3)), bottom!];
}

const otherHalf: Form = (random, hard) => {
  const lengths = rowLengths(random, hard < 0.4 ? 3 : 4);
  const colour = random.pick(paints);
  const cellsOf = (rows: number[]) => rows.flatMap((length, y) => range(length).map((x): Point => [x, y]));
  const mirror = cellsOf(lengths);
  // Column 0 at the axis becomes column 2 of the left half. Lengths 1, 3, 2 fill column 2, then 0
  // to 2, then 1 and 2.
  const left = mirror.map(([x, y]): Point => [2 - x, y]);
  const top = 100 - 20 * lengths.length;
  // The wrong cards are the given half merely shifted across, and the mirror image upside down.
  // Both differ from the right one because the first and last rows have different lengths, so at
  // least one row is shorter than 3.
  const pictures = [mirror, left, cellsOf(lengths.toReversed())].map(cells => {
    const corner: Point = [20, 50 - 10 * lengths.length];
    return [
      paper(corner, 3, lengths.length, 20),
      ...squares(cells, corner, 20, colour),
      dashed([20, 4], [20, 96], C.ink),
    ];
  });
  return {
    ask: {zh: '轴对称图形的另一半是哪个？', en: 'Which half makes the picture symmetrical?'},
    show: [
      ground(random),
      paper([40, top], 6, lengths.length, 40),
      ...squares(left, [40, top], 40, colour),
      dashed([160, 6], [160, 194], C.ink, 2.5),
    ],
    ...byPictureCard(random, pictures),
  };
};

const tile = (colour: string, sign: N): N[] => [
  rc(6, 10, 88, 84, 16, shade(colour)),
  rc(6, 6, 88, 82, 16, colour),
  sign,
];
/**
 * Given tiles are drawn without being flipped, so a sign must look the same from left to right.
 */
const tiles = [
  {value: 'star', label: {zh: '星星', en: 'star'}, show: tile(C.violet, star(50, 47, 24, C.white))},
  {value: 'diamond', label: {zh: '菱形', en: 'diamond'}, show: tile(C.sky, sh('M50 21L74 47L50 73L26 47Z', C.white))},
];

const completeMirror: Form = (random, hard) => {
  const cell = 46;
  const rows = hard < 0.5 ? 3 : 4;
  const top = 100 - (cell * rows) / 2;
  const used = hard < 0.35 ? tiles.slice(0, 1) : tiles;
  const filled = some(random, range(3 * rows), grown(random, hard, 3, 6));
  // `away` counts columns from the axis, so one index describes a cell on both sides. Tiles take
  // turns by their place in `filled`: with two kinds and four filled cells, there are two of each.
  const cells = range(3 * rows).map(i => ({
    away: i % 3,
    row: Math.floor(i / 3),
    piece: filled.includes(i) ? used[filled.indexOf(i) % used.length] : undefined,
  }));
  const targets = cells.map(({away, row}) => ({
    x: 162 + away * cell,
    y: top + 2 + row * cell,
    w: cell - 4,
    h: cell - 4,
    label: {zh: `第${row + 1}行第${away + 1}格`, en: `Row ${row + 1}, square ${away + 1}`},
  }));
  // Nearest to the axis at 160, a given tile covers x 116 to 158 and its target 162 to 204, which
  // are mirror images. The scale of 0.42 brings a drawing of 100 units down to the 42 of a target.
  const given = cells.flatMap(({away, row, piece}) =>
    piece ? [g(0, 0, piece.show, {x0: 162 - (away + 1) * cell, y0: top + 2 + row * cell, sc: (cell - 4) / 100})] : [],
  );
  // A cell without a piece has an empty list, so leaving it blank is part of the answer.
  const solution = cells.map(({piece}) => (piece ? [piece.value] : []));
  return {
    ask: {zh: '在右边摆一摆，让两边对称', en: 'Fill the right side to make it symmetrical.'},
    show: [ground(random), paper([22, top], 6, rows, cell), ...given, dashed([160, 3], [160, 197], C.ink, 2.5)],
    by: 'place',
    board: {targets, supply: 'many'},
    options: used,
    answer: readBoard('many', solution),
  };
};

export const fold: Maker = random =>
  anyFormByHardness(random, [whichIsSymmetric, whichLine, unfolded, otherHalf, completeMirror, completeMirror]);
