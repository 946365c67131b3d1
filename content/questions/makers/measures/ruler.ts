import {C, el, g, ln, type N, rc, sh, shade, tx} from '../../../art/kit';
import {mat, squareAt, wholePicture} from '../../groups';
import type {Random} from '../../Random';
import {slot} from '../geometry/boards';
import {dashed, paints, tint} from '../geometry/plane';
import {CM} from '../geometry/units';
import {pencil} from '../pencils';
import {byKeys, byPlacingOne, byPlacingPieces} from '../shared/answering';
import {anyFormByHardness, type Form, grown, makerOf} from '../shared/forms';
import {range, some} from '../shared/lists';
import {marker} from '../shared/options';
import {nthPlace} from '../shared/words';

const LENGTH = 12;
const CENTIMETRE = 23;
const TOP = 138;
const xOf = (mark: number) => 22 + mark * CENTIMETRE;

const ticks = (marks: number[], length: number) =>
  marks.map(mark => `M${xOf(mark)} ${TOP + 1}V${TOP + length}`).join('');
const theRuler: N[] = [
  rc(8, TOP + 4, 304, 50, 8, shade(C.yellow)),
  rc(8, TOP, 304, 50, 8, tint(C.yellow, 0.25)),
  ln(ticks(range(LENGTH, 0.5), 7), C.body, 1),
  ln(ticks(range(LENGTH + 1), 13), C.ink, 1.8),
  ...range(LENGTH + 1).map(mark => tx(mark, xOf(mark), TOP + 23, 14)),
  tx(CM, 16, TOP + 40, 12, C.body, 'start'),
];

/** The wood of a pencil's point would not show on the warm mats. */
const coolGround = (random: Random) => mat(wholePicture, random.pick([0, 2, 4]));

/** From mark to mark. */
type Span = {from: number; length: number};
type Draw = (x: number, y: number, width: number, colour: string) => N[];

const lyingPencil: Draw = (x, y, width, colour) => [g(0, 0, pencil(0, 0, width, colour), {rot: 90, x0: x, y0: y})];
const ribbon: Draw = (x, y, width, colour) => [
  rc(x, y - 9, width, 20, 1.5, shade(colour)),
  rc(x, y - 9, width, 17, 1.5, colour),
  ...range(Math.floor(width / 17)).map((i, _, {length}) => el(x + (width * (i + 0.5)) / length, y, 3, 3, C.white)),
];
const caterpillar: Draw = (x, y, width, colour) => {
  const rings = Math.round(width / 15);
  const head = x + width - 11;
  return [
    ...range(rings).map(i => el(x + 9 + ((width - 20) * i) / rings, y + 2, 9, 9, i % 2 ? tint(colour, 0.3) : colour)),
    ln(`M${head - 3} ${y - 10}L${head - 6} ${y - 17}M${head + 3} ${y - 10}L${head + 5} ${y - 17}`, C.ink, 1.4),
    el(head, y, 11, 11, shade(colour, 0.1)),
    ...[-3, 4].map(by => el(head + by, y - 2, 1.7, 2, C.ink)),
    ln(`M${head - 3} ${y + 4}Q${head + 0.5} ${y + 7} ${head + 4} ${y + 4}`, C.ink, 1.4),
  ];
};
const measurable = [
  {zh: '铅笔', en: 'pencil', draw: lyingPencil},
  {zh: '彩带', en: 'ribbon', draw: ribbon},
  {zh: '毛毛虫', en: 'caterpillar', draw: caterpillar},
];

/** Dashed lines lead from both ends down to the ruler. */
const guides = ({from, length}: Span, y: number) =>
  [from, from + length].map(mark => dashed([xOf(mark), y], [xOf(mark), TOP], C.mute, 1.3));

const startFor = (random: Random, hard: number, length: number) =>
  hard < 0.45 ? 0 : random.whole(1, Math.min(4, LENGTH - length));

const readLength: Form = (random, hard) => {
  const {zh, en, draw} = random.pick(measurable);
  const length = random.whole(3, 11);
  const from = startFor(random, hard, length);
  return {
    ask: {zh: `${zh}长几厘米？`, en: `How many centimetres long is the ${en}?`},
    show: [
      coolGround(random),
      ...guides({from, length}, 50),
      ...theRuler,
      g(0, 0, draw(0, 0, (length * CENTIMETRE) / 1.5, random.pick(paints)), {x0: xOf(from), y0: 88, sc: 1.5}),
    ],
    ...byKeys(random, length, [from + length, length + 1], {unit: CM}),
  };
};

const markLength: Form = (random, hard) => {
  const from = startFor(random, hard, 8);
  const firstOffer = from + random.whole(2, LENGTH - 4 - from);
  // Two centimetres apart, as a target is wider than one.
  const offers = [0, 2, 4].map(by => firstOffer + by);
  const right = random.whole(0, 2);
  const length = offers[right]! - from;
  const targets = offers.map((mark, i) => ({...squareAt(xOf(mark), 78, 40), label: nthPlace(i)}));
  const x = xOf(from);
  return {
    ask: {zh: `把星星放在离小旗${length}厘米的地方`, en: `Put the star ${length} cm from the flag.`},
    show: [
      coolGround(random),
      ...offers.map(mark => dashed([xOf(mark), 98], [xOf(mark), TOP], C.mute, 1.3)),
      ...theRuler,
      sh(`M${x} 24L${x + 30} 37L${x} 50Z`, C.red, {s: C.red, w: 2}),
      ln(`M${x} 21V${TOP}`, C.ink, 3),
      ...targets.map(slot),
    ],
    ...byPlacingOne(marker, targets, right),
  };
};

/** Pencils of different lengths, lettered from the top. Where they start at different marks, the points mislead. */
function pencilsOnRuler(random: Random, hard: number, ys: number[]) {
  const lengths = some(random, range(hard < 0.5 ? 5 : 3, grown(random, 1 - hard, 3, 5)), ys.length);
  const spans = lengths.map(length => ({from: hard < 0.25 ? 0 : random.whole(0, LENGTH - length), length}));
  const colours = random.shuffled(paints);
  const show = [
    coolGround(random),
    ...spans.flatMap((span, i) => guides(span, ys[i]!)),
    ...theRuler,
    ...spans.flatMap(({from, length}, i) => {
      const [x, y] = [xOf(from + length / 2), ys[i]!];
      return [
        ...lyingPencil(xOf(from), y, length * CENTIMETRE, colours[i]!),
        el(x, y, 11, 11, C.white, {s: colours[i]!, w: 2}),
        tx('ABC'.charAt(i), x, y, 15),
      ];
    }),
  ];
  const badges = lengths.map((_, i) => ({
    value: 'ABC'.charAt(i),
    show: [el(50, 50, 36, 36, C.white, {s: colours[i]!, w: 11}), tx('ABC'.charAt(i), 50, 50, 44)],
  }));
  const longFirst = lengths.toSorted((a, b) => b - a).map(length => badges[lengths.indexOf(length)]!);
  return {show, lengths, badges, longFirst};
}

const whichPencil: Form = (random, hard) => {
  const isThree = random.part() < 0.5;
  const {show, badges, longFirst} = pencilsOnRuler(random, hard, isThree ? [32, 70, 108] : [50, 98]);
  const asksLong = random.part() < 0.5;
  const [zh, two, three] = asksLong ? ['长', 'longer', 'the longest'] : ['短', 'shorter', 'the shortest'];
  return {
    ask: {zh: `哪支铅笔${isThree ? '最' : '更'}${zh}？`, en: `Which pencil is ${isThree ? three : two}?`},
    show,
    by: 'choice',
    answer: longFirst.at(asksLong ? 0 : -1)!.value,
    options: badges,
  };
};

const howMuchLonger: Form = (random, hard) => {
  const {show, lengths, longFirst} = pencilsOnRuler(random, hard, [50, 98]);
  const [long, short] = longFirst.map(({value}) => value);
  return {
    ask: {zh: `铅笔${long}比铅笔${short}长几厘米？`, en: `How much longer is pencil ${long} than pencil ${short}?`},
    show,
    ...byKeys(random, Math.abs(lengths[0]! - lengths[1]!), [], {unit: CM}),
  };
};

const orderPencils: Form = (random, hard) => {
  const {show, longFirst} = pencilsOnRuler(random, hard, [66, 93, 120]);
  const targets = range(3).map(i => ({...squareAt(114 + 46 * i, 27, 40), label: nthPlace(i)}));
  const solution = longFirst.map(badge => [badge]);
  return {
    ask: {zh: '把铅笔从长到短排一排', en: 'Order the pencils from longest to shortest.'},
    show: [
      ...show,
      ...targets.map(slot),
      tx({zh: '最长', en: 'longest'}, 86, 27, 15, C.ink, 'end'),
      tx({zh: '最短', en: 'shortest'}, 234, 27, 15, C.ink, 'start'),
    ],
    ...byPlacingPieces(random, targets, solution),
  };
};

export const ruler = makerOf({1: [readLength, readLength, markLength]});
export const whichIsLonger = (random: Random) =>
  anyFormByHardness(random, [whichPencil, whichPencil, howMuchLonger, orderPencils]);
