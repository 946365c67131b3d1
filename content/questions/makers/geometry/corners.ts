// Angles before degrees: what an angle is, right angles, wider and narrower.
import {C, el, ln, type N, sh, tx} from '../../../art/kit';
import {readBoard} from '../../board';
import {card, columns, inset, mat, squareAt, wholePicture} from '../../groups';
import type {Random} from '../../Random';
import type {Box} from '../../types';
import {byNumberCard, byPictureCard} from '../shared/answering';
import {type Form, grown} from '../shared/forms';
import {range, some} from '../shared/lists';
import {ground} from '../shared/pictures';
import {nthPlace} from '../shared/words';
import {ordered, slot, sorted} from './boards';
import {arc, dashed, figure, fitted, paints, paper, path, type Point, pointsOf, polar, tint} from './plane';
import {turned} from './plane';

export const cardInside = inset(card, 12);
const ORIGIN: Point = [0, 0];

type Look = {turn: number; colour: string; arm: number; mark?: 'arc' | 'square'};

/** Marks the inside of an angle that opens anticlockwise from `turn`. */
export function angleMark(vertex: Point, turn: number, degrees: number, reach: number, colour: string, square = false) {
  const side = reach * 0.75;
  const rim = square
    ? [polar(vertex, side, turn), polar(vertex, side * Math.SQRT2, turn + 45), polar(vertex, side, turn + 90)]
    : arc(vertex, reach, turn, turn + degrees);
  return sh(`${path([vertex, ...rim])}Z`, tint(colour, 0.6), {s: colour, w: 1.5});
}

const armsOf = (degrees: number, turn: number) => [
  polar(ORIGIN, 100, turn),
  ORIGIN,
  polar(ORIGIN, 100, turn + degrees),
];

/** An angle in the middle of the box; its arms are `arm` long unless the box is too small for that. */
export function drawAngle(degrees: number, box: Box, {turn, colour, arm, mark}: Look): N[] {
  const points = fitted(armsOf(degrees, turn), box, arm / 100);
  const vertex = points[1]!;
  const isLarge = box.w > 100;
  return [
    ...(mark ? [angleMark(vertex, turn, degrees, isLarge ? 26 : 15, colour, mark === 'square')] : []),
    ln(path(points), colour, isLarge ? 5 : 4),
    el(...vertex, isLarge ? 4 : 3, isLarge ? 4 : 3, C.ink),
  ];
}

/** Easy angles have a level arm. */
export const turnFor = (random: Random, hard: number) => (hard < 0.35 ? 0 : 15 * random.whole(0, 23));
export const angleCard = (random: Random, hard: number, degrees: number, colour: string, mark?: Look['mark']) =>
  drawAngle(degrees, cardInside, {turn: turnFor(random, hard), colour, arm: 64, mark});

/** A bent arm, a rounded tip, and arms that don't meet; each a list of strokes. */
const nearAngles: Point[][][] = [
  [[[100, 0], ...arc([48, -36], 60, 217, 80)]],
  [[[100, 0], ...arc([30, -24], 24, 270, 135), [62, -90]]],
  [pointsOf('26,0 110,0'), pointsOf('4,-24 60,-88')],
  [arc(ORIGIN, 50, 20, 200)],
];
function nearAngle(random: Random, hard: number, strokes: Point[][], colour: string): N[] {
  const points = fitted(turned(strokes.flat(), turnFor(random, hard)), cardInside, 0.66);
  return strokes.map(({length}) => ln(path(points.splice(0, length)), colour, 4));
}
/** Without a dot on the vertex, which would tell it from the near misses. */
const plainAngle = (random: Random, hard: number, colour: string) =>
  angleCard(random, hard, 10 * random.whole(3, 13), colour).slice(0, 1);

const whichIsAngle: Form = (random, hard) => {
  const [colour, ...colours] = random.shuffled(paints);
  const wrong = some(random, nearAngles, 2).map((strokes, i) => nearAngle(random, hard, strokes, colours[i]!));
  return {
    ask: {zh: '哪个是角？', en: 'Which one is an angle?'},
    show: [],
    ...byPictureCard(random, [plainAngle(random, hard, colour!), ...wrong]),
  };
};

const countAngles: Form = (random, hard) => {
  const count = grown(random, hard, 3, 6);
  const start = random.whole(0, 359);
  const corners = range(count).map((i): Point => {
    const [x, y] = polar(ORIGIN, 100, start + (360 * i) / count + random.whole(-8, 8));
    return [1.25 * x, y];
  });
  return {
    ask: {zh: '这个图形里有几个角？', en: 'How many angles are inside this shape?'},
    show: [ground(random), figure(fitted(corners, inset(wholePicture, 22)), random.pick(paints))],
    ...byNumberCard(random, count, {least: 2}),
  };
};

const nameParts: Form = random => {
  const degrees = 5 * random.whole(9, 14);
  const side = random.pick([-1, 1]);
  const at = (point: Point): Point => [160 + side * (point[0] - 160), point[1]];
  const vertex: Point = [110, 138];
  const ends = [polar(vertex, 180, 0), polar(vertex, 130, degrees)];
  const middle = polar(vertex, 90, degrees);
  const parts = random.shuffled([
    {value: 'vertex', on: vertex, box: [48, 152]},
    {value: 'arm', on: polar(vertex, 110, 0), box: [220, 174]},
    {value: 'arm', on: middle, box: [middle[0] - 70, middle[1] - 22]},
  ] satisfies {value: string; on: Point; box: Point}[]);
  const targets = parts.map(({box}, i) => {
    const {x, y, h} = squareAt(...at(box), 38);
    return {x: x - 16, y, w: 70, h, label: nthPlace(i)};
  });
  const solution = parts.map(({value}) => [value]);
  return {
    ask: {zh: '给角的各部分放上名称', en: 'Put the names on the parts of the angle.'},
    show: [
      ground(random),
      ...parts.map(({on, box}) => dashed(at(on), at(box))),
      ln(path([ends[0]!, vertex, ends[1]!].map(at)), random.pick(paints), 5),
      el(...at(vertex), 5, 5, C.ink),
      ...targets.map(slot),
    ],
    by: 'place',
    board: {targets, supply: 'many'},
    options: [
      {value: 'vertex', label: {zh: '顶点', en: 'vertex'}},
      {value: 'arm', label: {zh: '边', en: 'arm'}},
    ],
    answer: readBoard('many', solution),
  };
};

const collectAngles: Form = (random, hard) => {
  const pieces = some(random, paints, random.whole(2, 3)).map(colour => ({show: plainAngle(random, hard, colour)}));
  const spare = some(random, nearAngles, grown(random, hard, 2, 3)).map(strokes => ({
    show: nearAngle(random, hard, strokes, random.pick(paints)),
  }));
  return {
    ask: {zh: '把角都放进盒子里', en: 'Put all the angles in the box.'},
    ...sorted(random, [{label: {zh: '角', en: 'angles'}, pieces}], spare),
  };
};

/** Far enough from 90° to be told by eye. */
const notRight = (random: Random, hard: number, count: number) =>
  some(random, hard < 0.5 ? [35, 45, 55, 130, 140] : [50, 60, 65, 115, 120, 130], count);

const whichIsRight: Form = (random, hard) => {
  const colours = random.shuffled(paints);
  const pictures = [90, ...notRight(random, hard, 2)].map((degrees, i) =>
    angleCard(random, hard, degrees, colours[i]!),
  );
  return {ask: {zh: '哪个是直角？', en: 'Which one is a right angle?'}, show: [], ...byPictureCard(random, pictures)};
};

/** Convex, on a grid of 6 × 4, with the number of their right angles. Every right angle lies along the grid. */
const onGrid = Object.entries({
  '0,0 6,0 6,4 0,4': 4,
  '1,0 5,0 5,4 1,4': 4,
  '0,0 6,4 0,4': 1,
  '1,0 5,4 1,4': 1,
  '0,0 3,0 6,4 0,4': 2,
  '0,2 6,0 6,4 0,4': 2,
  '0,0 4,0 6,2 6,4 0,4': 3,
  '0,0 3,0 6,3 6,4 0,4': 3,
  '0,2 3,0 6,2 6,4 0,4': 2,
  '0,1 2,0 6,4 0,4': 1,
  '0,0 4,0 6,2 6,4 2,4 0,2': 2,
}).map(([corners, count]) => ({corners: pointsOf(corners), count}));

const countRight: Form = (random, hard) => {
  const {corners, count} = onGrid[grown(random, hard, 0, onGrid.length - 1)]!;
  const [flipX, flipY] = [random.pick([-1, 1]), random.pick([-1, 1])];
  const laid = corners.map(([x, y]): Point => [160 + 30 * flipX * (x - 3), 100 + 30 * flipY * (y - 2)]);
  return {
    ask: {zh: '这个图形里有几个直角？', en: 'How many right angles does this shape have?'},
    show: [ground(random), paper([10, 10], 10, 6, 30), figure(laid, random.pick(paints))],
    ...byNumberCard(random, count, {least: 0, most: 5}),
  };
};

const collectRight: Form = (random, hard) => {
  const piece = (degrees: number, colour: string) => ({show: angleCard(random, hard, degrees, colour)});
  const pieces = some(random, paints, random.pick([2, 2, 3])).map(colour => piece(90, colour));
  // Four pieces in all: more would be too small in the tray to judge by eye.
  const spare = notRight(random, hard, 4 - pieces.length).map(degrees => piece(degrees, random.pick(paints)));
  return {
    ask: {zh: '把直角都放进盒子里', en: 'Put all the right angles in the box.'},
    ...sorted(random, [{label: {zh: '直角', en: 'right angles'}, pieces}], spare),
  };
};

/** Three angles from narrow to wide. Their arms differ in length, which has nothing to do with their size. */
function threeAngles(random: Random, hard: number) {
  const gap = hard < 0.5 ? 45 : 30;
  const least = 5 * random.whole(5, (150 - 2 * gap) / 5);
  const [colours, arms] = [random.shuffled(paints), random.shuffled([42, 56, 72])];
  return range(3).map(i =>
    drawAngle(least + i * gap, cardInside, {
      turn: turnFor(random, hard - 0.3),
      colour: colours[i]!,
      arm: arms[i]!,
      mark: 'arc',
    }),
  );
}

const widest: Form = (random, hard) => {
  const angles = threeAngles(random, hard);
  const asksWide = random.part() < 0.5;
  return {
    ask: asksWide
      ? {zh: '哪个角最大？', en: 'Which angle is the largest?'}
      : {zh: '哪个角最小？', en: 'Which angle is the smallest?'},
    show: [],
    ...byPictureCard(random, asksWide ? angles.toReversed() : angles),
  };
};

const widerOfTwo: Form = (random, hard) => {
  const narrow = 5 * random.whole(6, 20);
  const isSame = random.part() < 0.25;
  const both = random.shuffled([narrow, isSame ? narrow : narrow + (hard < 0.5 ? 40 : 25)]);
  const [colours, arms] = [random.shuffled(paints), random.shuffled([64, 116])];
  const turn = turnFor(random, hard);
  const show = columns(wholePicture, 2, 8).flatMap((box, i) => [
    mat(box, narrow + i),
    ...drawAngle(both[i]!, inset({...box, h: 166}, 14), {turn, colour: colours[i]!, arm: arms[i]!, mark: 'arc'}),
    tx('AB'.charAt(i), box.x + box.w / 2, 178, 22),
  ]);
  return {
    ask: {zh: '哪个角大？', en: 'Which angle is larger?'},
    show,
    by: 'choice',
    answer: isSame ? 'same' : 'AB'.charAt(both.indexOf(Math.max(...both))),
    options: [{value: 'A'}, {value: 'B'}, {value: 'same', label: {zh: '一样大', en: 'the same'}}],
  };
};

const orderAngles: Form = (random, hard) => ({
  ask: {zh: '把角从小到大排一排', en: 'Order the angles from smallest to largest.'},
  ...ordered(
    random,
    threeAngles(random, hard).map(show => ({show})),
    {zh: '最小', en: 'smallest'},
    {zh: '最大', en: 'largest'},
  ),
});

export const firstAngles = {
  0: [whichIsAngle, whichIsAngle, countAngles, countAngles, nameParts, collectAngles],
  90: [whichIsRight, countRight, collectRight],
  cmp: [widest, widerOfTwo, orderAngles],
};
