import {C, ln, type N, rc, round, shade, tx} from '../../../art/kit';
import type {Random} from '../../Random';
import type {Box, ByLanguage} from '../../types';
import {byKeys} from '../shared/answering';
import {type Form, grown, makerOf} from '../shared/forms';
import {range, some, total} from '../shared/lists';
import {ground} from '../shared/pictures';
import {inBoth} from '../shared/words';
import {withNumberTiles} from './boards';
import {areaOnGrid, roundOnGrid} from './gridFigures';
import {figure, fitted, paints, type Point, tint} from './plane';
import {amount, CM, M, squared} from './units';

/** Leaves room for the lengths around a figure. */
const stage: Box = {x: 66, y: 32, w: 188, h: 136};
const halfStage = ({x, w}: Box): Box => ({x: x + 52, y: 34, w: w - 62, h: 102});

/** Corners run clockwise; label i is outside the side that starts at corner i. */
function labelled(corners: Point[], labels: (ByLanguage | undefined)[], box: Box, colour: string, most?: number): N[] {
  const laid = fitted(corners, box, most);
  const words = laid.flatMap(([x, y], i) => {
    const [toX, toY] = laid[(i + 1) % laid.length]!;
    const length = Math.hypot(toX - x, toY - y);
    const [outX, outY] = [(toY - y) / length, (x - toX) / length];
    const beside = outX > 0 ? 'start' : 'end';
    const label = labels[i];
    const at: Point = [(x + toX) / 2 + 6 * outX, (y + toY) / 2 + 14 * outY];
    return label ? [tx(label, ...at, 16, C.ink, Math.abs(outX) < 0.3 ? 'middle' : beside)] : [];
  });
  return [figure(laid, colour), ...words];
}

const oblong = (w: number, h: number): Point[] => [
  [0, 0],
  [w, 0],
  [w, h],
  [0, h],
];
/** Labels the top and the left side. */
const drawOblong = (
  w: number,
  h: number,
  [top, left]: (ByLanguage | undefined)[],
  box: Box,
  colour: string,
  most?: number,
) => labelled(oblong(w, h), [top, undefined, undefined, left], box, colour, most);

function triangle(random: Random, base: number) {
  const leg = () => random.whole(Math.ceil(base * 0.65), base + 1);
  const [left, right] = [leg(), leg()];
  const x = (left ** 2 - right ** 2 + base ** 2) / (2 * base);
  const corners: Point[] = [
    [0, 0],
    [x, -Math.sqrt(left ** 2 - x ** 2)],
    [base, 0],
  ];
  return {corners, sides: [left, right, base]};
}
function trapezium(random: Random, base: number) {
  const top = random.whole(Math.ceil(base * 0.4), base - 2);
  const leg = random.whole(Math.ceil(base * 0.5), base - 1);
  const inward = (base - top) / 2;
  const y = -Math.sqrt(leg ** 2 - inward ** 2);
  const corners: Point[] = [
    [0, 0],
    [inward, y],
    [base - inward, y],
    [base, 0],
  ];
  return {corners, sides: [leg, top, leg, base]};
}

const addSides: Form = (random, hard) => {
  const {corners, sides} = random.pick([triangle, trapezium])(random, grown(random, hard, 4, 24));
  const unit = random.pick([CM, M]);
  const labels = sides.map(side => amount(side, unit));
  return {
    ask: {zh: '这个图形的周长是多少？', en: 'What is the perimeter of this shape?'},
    show: [ground(random), ...labelled(corners, labels, stage, random.pick(paints))],
    ...byKeys(random, total(sides), [total(sides.slice(1))], {unit}),
  };
};

/** What is asked of a rectangle: its perimeter or its area. */
type Measure = {
  name: ByLanguage;
  of: (w: number, h: number) => number;
  unit: (length: ByLanguage) => ByLanguage;
  longest: number;
};
const perimeter: Measure = {
  name: {zh: '周长', en: 'perimeter'},
  of: (w, h) => 2 * (w + h),
  unit: length => length,
  longest: 24,
};
const surface: Measure = {name: {zh: '面积', en: 'area'}, of: (w, h) => w * h, unit: squared, longest: 16};
const mixUps = (w: number, h: number) => [w + h, 2 * (w + h), w * h];

function sidesOf(random: Random, hard: number, longest: number): [w: number, h: number] {
  const w = grown(random, hard, 3, longest);
  return [w, random.whole(Math.max(2, Math.ceil(w / 3)), w - 1)];
}

const ofRectangle =
  ({name, of, unit, longest}: Measure): Form =>
  (random, hard) => {
    const [w, shorter] = sidesOf(random, hard, longest);
    const isSquare = random.part() < 0.2;
    const h = isSquare ? w : shorter;
    const length = random.pick([CM, M]);
    const labels = [amount(w, length), isSquare ? undefined : amount(h, length)];
    return {
      ask: {
        zh: `这个${isSquare ? '正方形' : '长方形'}的${name.zh}是多少？`,
        en: `What is the ${name.en} of this ${isSquare ? 'square' : 'rectangle'}?`,
      },
      show: [ground(random), ...drawOblong(w, h, labels, stage, random.pick(paints))],
      ...byKeys(random, of(w, h), mixUps(w, h), {unit: unit(length), step: 2}),
    };
  };

const missingSide =
  (measure: Measure): Form =>
  (random, hard) => {
    if (hard < 0.35) return ofRectangle(measure)(random, hard);
    const [w, h] = sidesOf(random, hard, measure === surface ? 9 : 16);
    const length = random.pick([CM, M]);
    const whole = measure.of(w, h);
    const {zh, en} = amount(whole, measure.unit(length));
    return {
      ask: {
        zh: `长方形的${measure.name.zh}是${zh}，宽是多少？`,
        en: `The ${measure.name.en} is ${en}. Find the rectangle’s missing side.`,
      },
      show: [ground(random), ...drawOblong(w, h, [amount(w, length), inBoth('?')], stage, random.pick(paints))],
      ...byKeys(random, h, [whole - w, whole - 2 * w], {unit: length}),
    };
  };

const labelRectangles =
  ({name, of, unit}: Measure): Form =>
  (random, hard) => {
    const [w, h] = sidesOf(random, hard, 8);
    const both = random.shuffled<[number, number]>([
      [w, h],
      [w + random.whole(1, 2), h + random.whole(0, 1)],
    ]);
    const colours = some(random, paints, 2);
    return {
      ask: {
        zh: `${name.zh}各是多少${unit(CM).zh}？放一放`,
        en: `Put the ${name.en} in ${unit(CM).en} under each rectangle.`,
      },
      ...withNumberTiles(
        random,
        both.map(sides => of(...sides)),
        mixUps(w, h),
        (box, i) =>
          drawOblong(
            ...both[i]!,
            both[i]!.map(side => amount(side, CM)),
            halfStage(box),
            colours[i]!,
            94 / Math.max(...both.flat()),
          ),
      ),
    };
  };

/** Equal tiles of w × h, joined to a rectangle. */
type Joined = {w: number; h: number; across: number; down: number};
const roundJoined = ({w, h, across, down}: Joined) => 2 * (w * across + h * down);

/** Brackets give the sides of the first tile. */
function drawJoined({w, h, across, down}: Joined, box: Box, colour: string, most = Infinity): N[] {
  const scale = Math.min(most, box.w / (w * across), box.h / (h * down));
  const [wide, high] = [round(w * scale), round(h * scale)];
  const [x, y] = [round(box.x + (box.w - wide * across) / 2), round(box.y + (box.h - high * down) / 2)];
  const tiles = range(across * down).map(i => {
    const [column, row] = [i % across, Math.floor(i / across)];
    const fill = tint(colour, (column + row) % 2 ? 0.65 : 0.35);
    return rc(x + column * wide, y + row * high, wide, high, 1, fill, {s: shade(colour), line: 2});
  });
  const top = [
    ln(`M${x} ${y - 4}V${y - 8}H${x + wide}V${y - 4}`, C.mute, 1.5),
    tx(amount(w, CM), x + wide / 2, y - 18, 14),
  ];
  const left = [
    ln(`M${x - 4} ${y}H${x - 8}V${y + high}H${x - 4}`, C.mute, 1.5),
    tx(amount(h, CM), x - 12, y + high / 2, 14, C.ink, 'end'),
  ];
  return [...tiles, ...top, ...(w === h ? [] : left)];
}

const joinTiles: Form = (random, hard) => {
  const h = grown(random, hard, 1, 7);
  const isSquare = random.part() < 0.6;
  const w = isSquare ? h : h + random.whole(1, h + 1);
  const layouts: Point[] = isSquare
    ? [
        [2, 1],
        [3, 1],
        [2, 2],
        [4, 1],
        [3, 2],
      ]
    : [
        [2, 1],
        [1, 2],
        [2, 2],
      ];
  const [across, down] = layouts[grown(random, hard, 0, layouts.length - 1)]!;
  const [joined, count] = [{w, h, across, down}, across * down];
  return {
    ask: {
      zh: `${count}个一样的${isSquare ? '正方形' : '长方形'}拼成这个图形，周长是多少？`,
      en: `${count} identical ${isSquare ? 'squares' : 'rectangles'} are joined. What is the perimeter?`,
    },
    show: [ground(random), ...drawJoined(joined, {x: 62, y: 42, w: 204, h: 136}, random.pick(paints))],
    ...byKeys(random, roundJoined(joined), [count * 2 * (w + h), roundJoined(joined) + h], {unit: CM, step: 2}),
  };
};

const labelJoined: Form = (random, hard) => {
  const side = grown(random, hard, 1, 8);
  // Their perimeters are 6, 8, 10 and 12 sides.
  const layouts: Point[][] = [
    [[2, 1]],
    [
      [3, 1],
      [2, 2],
    ],
    [
      [4, 1],
      [3, 2],
    ],
    [
      [4, 2],
      [3, 3],
    ],
  ];
  const both = some(random, layouts, 2).map(alike => {
    const [across, down] = random.pick(alike);
    return {w: side, h: side, across, down};
  });
  const colour = random.pick(paints);
  const apart = both.map(({across, down}) => 4 * side * across * down);
  return {
    ask: {zh: '正方形拼成的图形，周长各是几厘米？', en: 'These squares are joined. Find each perimeter in cm.'},
    ...withNumberTiles(random, both.map(roundJoined), apart, ({x, w}, i) =>
      drawJoined(both[i]!, {x: x + 10, y: 36, w: w - 20, h: 102}, colour, 33 / side),
    ),
  };
};

const ofRectangles = (measure: Measure) =>
  [ofRectangle, ofRectangle, missingSide, labelRectangles].map(form => form(measure));

export const area = makerOf({
  peri: [...roundOnGrid, addSides],
  rect: ofRectangles(perimeter),
  join: [joinTiles, joinTiles, labelJoined],
  grid: areaOnGrid,
  size: ofRectangles(surface),
});
