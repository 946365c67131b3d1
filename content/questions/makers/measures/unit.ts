import {C, el, ln, type N, rc, sh, shade, tx} from '../../../art/kit';
import {house, tree} from '../../../art/scenes';
import {readBoard} from '../../board';
import {thingAt} from '../../groups';
import type {Random} from '../../Random';
import {everyday} from '../../shapes';
import {things} from '../../things';
import type {ByLanguage} from '../../types';
import {captioned, ordered} from '../geometry/boards';
import {paints, paper, tint} from '../geometry/plane';
import {amount, CM, DM, M, squared} from '../geometry/units';
import {cup} from '../logic/features';
import {byKeys, byWordCard} from '../shared/answering';
import {type Form, grown, makerOf} from '../shared/forms';
import {range, some} from '../shared/lists';
import {ground} from '../shared/pictures';

const [CM2, DM2, M2] = [squared(CM), squared(DM), squared(M)];
const drawingOf = (name: string) => things.find(({one}) => one.en === name)!.draw;

const flagpole: N[] = [
  sh('M-6 -18H12L8 -12.5L12 -7H-6Z', C.red),
  ln('M-6 -19V17', C.mute, 1.6),
  rc(-13, 16, 14, 4, 1.5, C.line),
];
const stamp: N[] = [
  rc(-15, -18, 30, 36, 1, C.pink),
  ...range(6).flatMap(i => [-15, 15].map(x => el(x, 6 * i - 15, 2, 2, C.pink))),
  ...range(5).flatMap(i => [-18, 18].map(y => el(6 * i - 12, y, 2, 2, C.pink))),
  rc(-12, -15, 24, 30, 1, C.white),
  thingAt(drawingOf('butterfly'), 0, 0, 20),
];

/** A thing, what is measured of it, and about how much that is. */
const sized = (zh: string, en: string, number: number, unit: ByLanguage, draw: N[]) => ({
  name: {zh, en},
  number,
  unit,
  draw,
});
const heights = [
  sized('大树', 'tree', 8, M, [tree(0, 18, 0.42)]),
  sized('房子', 'house', 6, M, [rc(-14.3, -3, 28.6, 21.9, 3.2, '#e9c48f'), house(0, 16, 0.52)]),
  sized('房门', 'door', 2, M, everyday.door),
  sized('旗杆', 'flagpole', 12, M, flagpole),
  sized('杯子', 'cup', 10, CM, cup(C.sky)),
  sized('苹果', 'apple', 8, CM, drawingOf('apple')),
  sized('草莓', 'strawberry', 4, CM, drawingOf('strawberry')),
  sized('蘑菇', 'mushroom', 6, CM, drawingOf('mushroom')),
];
const areas = [
  sized('邮票', 'stamp', 6, CM2, stamp),
  sized('饼干', 'biscuit', 20, CM2, everyday.biscuit),
  sized('手机屏幕', 'phone screen', 90, CM2, everyday.phone),
  sized('相框', 'photo frame', 4, DM2, everyday.photo),
  sized('挂钟钟面', 'wall clock', 7, DM2, everyday.clock),
  sized('房门', 'door', 2, M2, everyday.door),
  sized('教室窗户', 'window', 3, M2, everyday.window),
];
type Sized = (typeof heights)[number];

const whichUnit =
  (all: Sized[], units: ByLanguage[], ask: (thing: Sized) => ByLanguage): Form =>
  random => {
    const thing = random.pick(all);
    return {
      ask: ask(thing),
      show: [
        ground(random),
        thingAt(thing.draw, 100, 100, 140),
        tx(thing.number, 232, 100, 36, C.ink, 'end'),
        rc(240, 76, 56, 48, 10, C.white),
        tx('?', 268, 100, 28, C.violet),
      ],
      ...byWordCard(random, [thing.unit, ...units.filter(unit => unit !== thing.unit)]),
    };
  };

const placeUnits =
  (all: Sized[], units: ByLanguage[], ask: ByLanguage): Form =>
  random => {
    const [one, ...rest] = random.shuffled(all);
    const other = rest.find(({unit}) => unit !== one!.unit)!;
    const shown = random.shuffled([one!, other, rest.find(each => each !== other)!]);
    const {show, targets} = captioned(
      random,
      3,
      ({x, w}, i) => [
        tx(shown[i]!.name, x + w / 2, 17, 14, C.body),
        thingAt(shown[i]!.draw, x + w / 2, 72, 76),
        tx(shown[i]!.number, x + w / 2, 132, 24),
      ],
      88,
    );
    const solution = shown.map(({unit}) => [unit.en]);
    return {
      ask,
      show,
      by: 'place',
      board: {targets, supply: 'many'},
      options: units.map(label => ({value: label.en, label})),
      answer: readBoard('many', solution),
    };
  };

const howMany = (given: ByLanguage, unit: ByLanguage): ByLanguage => ({
  zh: `${given.zh}是多少${unit.zh}？`,
  en: `How many ${unit.en} make ${given.en}?`,
});
function metresAnd(centimetres: number): ByLanguage {
  const [whole, rest] = [amount(Math.floor(centimetres / 100), M), amount(centimetres % 100, CM)];
  return centimetres % 100 ? {zh: whole.zh + rest.zh, en: `${whole.en} ${rest.en}`} : whole;
}

/** A metre stick, or the first centimetres of one, striped by tens. */
function stick(y: number, centimetres: number, colour: string): N[] {
  const width = 2 * centimetres;
  const stripes = range(Math.ceil(centimetres / 10)).map(i =>
    rc(28 + 20 * i, y - 10, Math.min(20, width - 20 * i), 17, 0, i % 2 ? tint(colour) : colour),
  );
  return [rc(28, y, width, 11, 2, shade(colour)), ...stripes];
}
/** One stick a row, each with its length beside it. */
function sticks(random: Random, rows: [centimetres: number, label: ByLanguage][]): N[] {
  const colour = random.pick(paints);
  const drawn = rows.flatMap(([centimetres, label], i) => {
    const y = 100 + 35 * (i - (rows.length - 1) / 2);
    return [...stick(y, centimetres, colour), tx(label, 38 + 2 * centimetres, y, 16, C.ink, 'start')];
  });
  return [ground(random), ...drawn];
}
const alike = (count: number, label: ByLanguage) => range(count).map((): [number, ByLanguage] => [100, label]);

const toCentimetres: Form = (random, hard) => {
  const rest = hard < 0.3 ? 0 : hard < 0.7 ? 10 * random.whole(1, 9) : random.whole(5, 95);
  // Hundreds with tens and ones come two levels later.
  const metres = rest ? 1 : random.whole(1, 4);
  const rows = alike(metres, amount(1, M));
  if (rest) rows.push([rest, amount(rest, CM)]);
  const answer = 100 * metres + rest;
  return {
    ask: howMany(metresAnd(answer), CM),
    show: sticks(random, rows),
    ...byKeys(random, answer, [10 * metres + rest, metres + rest], {unit: CM, step: 10}),
  };
};

const toMetres: Form = (random, hard) => {
  const metres = grown(random, hard, 1, 5);
  return {
    ask: howMany(amount(100 * metres, CM), M),
    show: sticks(random, alike(metres, amount(100, CM))),
    ...byKeys(random, metres, [10 * metres, 100 * metres], {unit: M}),
  };
};

const upToMetre: Form = (random, hard) => {
  const part = hard < 0.5 ? 10 * random.whole(1, 9) : random.whole(15, 85);
  return {
    ask: {zh: `${part}厘米再加多少厘米是1米？`, en: `${part} cm and how many more cm make 1 m?`},
    show: sticks(random, [...alike(1, amount(1, M)), [part, amount(part, CM)]]),
    ...byKeys(random, 100 - part, [110 - part], {unit: CM, step: 10}),
  };
};

const amountTile = (number: number, unit: ByLanguage) => ({
  label: amount(number, unit),
  show: [tx(number, 50, 36, 36), tx(unit, 50, 72, 21, C.body)],
});

/** Three amounts, one of them in the large unit; a hundred of the small unit make one. */
const orderAmounts =
  (pairs: [large: ByLanguage, small: ByLanguage][]): Form =>
  (random, hard) => {
    const [large, small] = random.pick(pairs);
    const count = grown(random, hard, 1, 5);
    const others = some(random, [-70, -40, -10, 20, 50, 100], 2).map(by => 100 * count + by);
    const pieces = [100 * count, ...others]
      .toSorted((a, b) => a - b)
      .map(size => (size === 100 * count ? amountTile(count, large) : amountTile(size, small)));
    const ends =
      large === M ? {zh: ['短', '长'], en: ['shortest', 'longest']} : {zh: ['小', '大'], en: ['smallest', 'largest']};
    const [first, last] = [0, 1].map(i => ({zh: `最${ends.zh[i]}`, en: ends.en[i]!}));
    return {
      ask: {zh: `从${ends.zh[0]}到${ends.zh[1]}排一排`, en: `Order them from ${ends.en[0]} to ${ends.en[1]}.`},
      ...ordered(random, pieces, first!, last!),
    };
  };

const changeSquareUnit: Form = (random, hard) => {
  const [large, small] = random.pick([
    [DM, CM],
    [M, DM],
  ] as const);
  const count = grown(random, hard, 1, hard < 0.6 ? 9 : 30);
  const colour = random.pick(paints);
  const [one, ten] = [amount(1, large), amount(10, small)];
  const show = [
    ground(random),
    paper([30, 38], 10, 10, 14.5),
    rc(30, 38, 145, 145, 1, 'none', {s: colour, line: 3}),
    rc(160.5, 154, 14.5, 14.5, 1, colour),
    tx({zh: `${one.zh}=${ten.zh}`, en: `${one.en} = ${ten.en}`}, 102, 21, 15),
    ln('M181 72H196M181 161H196', C.mute, 1.5),
    tx({zh: '大正方形', en: 'big square'}, 202, 60, 14, C.body, 'start'),
    tx(amount(1, squared(large)), 202, 81, 17, C.ink, 'start'),
    tx({zh: '小正方形', en: 'small square'}, 202, 149, 14, C.body, 'start'),
    tx(amount(1, squared(small)), 202, 170, 17, C.ink, 'start'),
  ];
  return random.part() < 0.55
    ? {
        ask: howMany(amount(count, squared(large)), squared(small)),
        show,
        ...byKeys(random, 100 * count, [10 * count, 1000 * count], {unit: squared(small)}),
      }
    : {
        ask: howMany(amount(100 * count, squared(small)), squared(large)),
        show,
        ...byKeys(random, count, [10 * count, 100 * count], {unit: squared(large)}),
      };
};

export const unit = makerOf({
  m: [
    toCentimetres,
    toCentimetres,
    toMetres,
    upToMetre,
    whichUnit(heights, [CM, M], ({name, number}) => ({
      zh: `${name.zh}高约${number}厘米还是${number}米？`,
      en: `Is a real ${name.en} about ${number} cm or ${number} m tall?`,
    })),
    placeUnits(heights, [CM, M], {
      zh: '它们有多高？放上合适的单位',
      en: 'How tall are the real things? Put in the units.',
    }),
    orderAmounts([[M, CM]]),
  ],
  sq: [
    changeSquareUnit,
    changeSquareUnit,
    changeSquareUnit,
    whichUnit(areas, [CM2, DM2, M2], ({name}) => ({
      zh: `${name.zh}的面积，用哪个单位合适？`,
      en: `Which unit fits the area of a real ${name.en}?`,
    })),
    placeUnits(areas, [CM2, DM2, M2], {
      zh: '它们的面积有多大？放上合适的单位',
      en: 'How big are the real things? Put in the units.',
    }),
    orderAmounts([
      [DM2, CM2],
      [M2, DM2],
    ]),
  ],
});
