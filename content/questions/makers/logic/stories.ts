// Little stories of four pictures that can happen in one order only.
import {C, el, g, ln, type N, rc, sh, shade} from '../../../art/kit';
import {spaced, squareAt, thingAt, thingIn} from '../../groups';
import type {Random} from '../../Random';
import {balloon, eye, shine, thingNamed} from '../../things';
import type {ByLanguage, Option} from '../../types';
import {arrow, badge, paints, pale, query, slab, whiteSlab} from '../counting/props';
import type {Draft} from '../Maker';
import {byCard, byPlacing} from '../shared/answering';
import {anyForm} from '../shared/forms';
import {coinToss, range} from '../shared/lists';
import {ground} from '../shared/pictures';
import {numbered} from '../shared/words';

/** `draw` gives picture 0 to 3 in a box of 40 × 40 units around (0, 0); `steps` names the four. */
type Story = {title: ByLanguage; steps: ByLanguage; draw: (step: number, paint: string) => N[]};

const LEAF = '#35b877';
const plant: Story['draw'] = (step, paint) => [
  ...(step ? [ln(`M0 8V${[0, 0, -9, -9][step]}`, LEAF, 2)] : [el(0, 3.5, 2.2, 3, '#9a5b2c')]),
  ...(step ? [sh('M0 3Q2 -4 9 -3Q7 4 0 3ZM0 3Q-2 -4 -9 -3Q-7 4 0 3Z', C.green)] : []),
  ...(step === 2 ? [el(0, -11, 3, 4.2, C.pink), sh('M-3.5 -10Q0 -4 3.5 -10L0 -8.5Z', LEAF)] : []),
  ...(step === 3 ? [thingAt(thingNamed('flower').draw, 0, -11, 19)] : []),
  sh('M-8 9H8L6 19H-6Z', shade(paint)),
  rc(-10, 6, 20, 5, 2, paint),
];

const SHELL = '#f7dcb4';
const chick = (y: number): N[] => [
  el(0, y, 9.5, 9, C.yellow),
  ...eye(-3.6, y - 1.5, 1.4),
  ...eye(3.6, y - 1.5, 1.4),
  sh(`M-2.4 ${y + 1}H2.4L0 ${y + 4.5}Z`, C.red),
];
const egg = sh('M0 -16C9 -16 13 -3 13 4C13 21 -13 21 -13 4C-13 -3 -9 -16 0 -16Z', SHELL);
const hatching: N[][] = [
  [egg],
  [egg, ln('M-12 0L-6 4L-2 -2L3 4L7 -2L12 2M-2 -2L0 -8', '#9a5b2c', 1.4)],
  [...chick(-5), sh('M-13 1L-7 6L-3 1L3 6L7 1L13 4C13 21 -13 21 -13 1Z', SHELL)],
  [ln('M-4 14V19H-7M4 14V19H7', C.red, 1.6), el(0, 6, 15, 4.5, C.amber), el(0, 6, 11.5, 10.5, C.yellow), ...chick(-8)],
];

const FLESH = '#ffe39a';
const {draw: apple} = thingNamed('apple');
/** Stalk and leaf. */
const crown = apple.slice(4, 6);
const bitten = (outline: string): N[] => [
  g(0, 0, [sh(outline, FLESH)], {x0: 2.5}),
  sh(outline, C.red),
  ...crown,
  shine(-10, -1),
];
const LEFT_HALF = 'M0 -7C-8 -13 -18 -7 -17.5 4C-17 14 -8 20 0 16';
const core = [
  ...crown,
  sh('M-8 -5Q-1 4 -8 13H8Q1 4 8 -5Z', FLESH),
  sh('M-11 -4Q-7 -12 0 -8Q7 -12 11 -4ZM-11 12Q-7 20 0 17Q7 20 11 12Z', C.red),
  el(-1.5, 3, 1, 1.8, '#9a5b2c'),
  el(1.5, 5, 1, 1.8, '#9a5b2c'),
];
const eating: N[][] = [
  apple,
  bitten(`${LEFT_HALF}C5 18.5 10 17 13.5 13Q7 11 9.5 5.5Q6 -1 14 -4C11 -10 5 -10 0 -7Z`),
  bitten(`${LEFT_HALF}Q3 17.5 6 17Q-2 14 0 9Q-5 5 -1 1Q-2 -5 6 -9Q3 -9 0 -7Z`),
  core,
];

const candle: Story['draw'] = (step, paint) => {
  const top = -9 + 7 * step;
  return [
    rc(-4.5, top, 9, 16 - top, 2, paint),
    el(0, 15, 5 + 2.2 * step, 1.6, paint),
    rc(-14, 16, 28, 3.5, 1.7, C.line),
    sh(`M0 ${top - 11}Q7 ${top - 2} 0 ${top - 1}Q-7 ${top - 2} 0 ${top - 11}Z`, C.amber),
    el(0, top - 3.5, 1.4, 2, C.yellow),
  ];
};
const blocks: Story['draw'] = (step, paint) =>
  [
    rc(-15, 11, 30, 8, 1.5, paint),
    g(0, 0, [rc(-12, -1, 7, 11.5, 1.5, C.yellow), rc(5, -1, 7, 11.5, 1.5, C.yellow)]),
    rc(-13, -7.5, 26, 6, 1.5, C.green),
    sh('M-10 -9L0 -18L10 -9Z', C.violet, {s: C.violet, w: 1.5}),
  ].slice(0, step + 1);
const snowman: Story['draw'] = (step, paint) => [
  rc(-20, -20, 40, 40, 6, '#bfe6ff'),
  ...[
    el(0, 9.5, 10.5, 9, C.white),
    el(0, -4.5, 7.5, 7, C.white),
    g(0, 0, [...eye(-3, -6, 1.1), ...eye(3, -6, 1.1), sh('M-1 -4.5L7 -2.5L-1 -1.5Z', C.orange)]),
    g(0, 0, [rc(-5, -18, 10, 8, 1.5, paint), ln('M-8 -10.5H8M-6 2H6L7 8', paint, 2.8)]),
  ].slice(0, step + 1),
];
const juice: Story['draw'] = (step, paint) => {
  const top = [-9, 0, 9, 16][step]!;
  return [
    rc(-11, -12, 22, 31, 4, '#d5eeff'),
    ln('M-2 14L5 -17L12 -18', paint, 2.2),
    ...(step < 3 ? [rc(-9, top, 18, 17 - top, 2.5, C.orange)] : []),
  ];
};
const blowing: Story['draw'] = (step, paint) => {
  const size = [13, 21, 30, 40][step]!;
  return [thingAt(balloon(paint), 0, 20 - size / 2, size)];
};

const story = (zh: string, en: string, zhSteps: string, enSteps: string, draw: Story['draw']): Story => ({
  title: {zh, en},
  steps: {zh: zhSteps, en: enSteps},
  draw,
});
export const stories: readonly Story[] = [
  story('种花', 'A flower grows', '种子/小芽/花苞/花朵', 'seed/shoot/bud/flower', plant),
  story(
    '小鸡出壳',
    'A chick hatches',
    '鸡蛋/裂开的蛋/探出头/小鸡',
    'egg/cracked egg/head out/chick',
    i => hatching[i]!,
  ),
  story(
    '吃苹果',
    'Eating an apple',
    '整个苹果/咬了一口/吃了一半/苹果核',
    'whole/one bite/half eaten/core',
    i => eating[i]!,
  ),
  story('蜡烛在燃烧', 'A candle burns', '很长/较长/较短/很短', 'very tall/tall/short/very short', candle),
  story('搭积木', 'Building a tower', '一层/两层/三层/四层', 'one layer/two layers/three layers/four layers', blocks),
  story(
    '堆雪人',
    'Making a snowman',
    '一个雪球/两个雪球/有了脸/戴上帽子',
    'one ball/two balls/with a face/with a hat',
    snowman,
  ),
  story('喝果汁', 'Drinking juice', '满杯/大半杯/一点点/空杯', 'full/half full/nearly empty/empty', juice),
  story('吹气球', 'Blowing up a balloon', '很小/较小/较大/很大', 'tiny/small/big/very big', blowing),
];

function tell(random: Random) {
  const {title, steps, draw} = random.pick(stories);
  const paint = random.pick(paints);
  const letters = random.shuffled(['A', 'B', 'C', 'D']);
  const frames = range(4).map(step => draw(step, paint));
  const cards = frames.map((frame, step): Option => ({
    value: letters[step]!,
    label: {zh: steps.zh.split('/')[step]!, en: steps.en.split('/')[step]!},
    show: [thingAt(frame, 50, 50, 90)],
  }));
  const left = random.whole(0, 3);
  return {title, frames, cards, three: cards.filter((_, step) => step !== left)};
}

/** A strip of numbered, empty frames. */
function strip(random: Random, count: number) {
  const step = 308 / count;
  const places = spaced(count, step).map(x => squareAt(x, 116, step - 12));
  const paint = pale(random.pick(paints), 0.45);
  const show = [
    ground(random),
    ...slab({x: 5, y: 116 - step / 2, w: 310, h: step}, paint, 14),
    ...places.flatMap((place, i) => [...whiteSlab(place), ...badge(i + 1, place.x + place.w / 2, 40, 15, C.white)]),
    ...spaced(count - 1, step).map(x => arrow(x - 11, x + 11, 41)),
  ];
  return {places, show, mark: (i: number) => query(places[i]!.x + places[i]!.w / 2, 115, 21)};
}

function firstOrLast(random: Random): Draft {
  const {title, three} = tell(random);
  const first = coinToss(random);
  const {show, mark} = strip(random, 3);
  return {
    ask: {
      zh: `${title.zh}，${first ? '最先' : '最后'}是哪一幅？`,
      en: `${title.en}. What comes ${first ? 'first' : 'last'}?`,
    },
    show: [...show, ...mark(first ? 0 : 2)],
    ...byCard(random, first ? three : three.toReversed()),
    size: 0.4,
  };
}

function whatNext(random: Random): Draft {
  const {title, frames, cards} = tell(random);
  const {places, show, mark} = strip(random, 4);
  return {
    ask: {zh: `${title.zh}，接下来是哪一幅？`, en: `${title.en}. What comes next?`},
    show: [...show, thingIn(frames[0]!, places[0]!, 0.92), ...mark(1)],
    ...byCard(random, cards.slice(1)),
    size: 0.6,
  };
}

function putInOrder(random: Random): Draft {
  const {title, cards, three} = tell(random);
  const told = coinToss(random) ? cards : three;
  const {places, show} = strip(random, told.length);
  return {
    ask: {zh: `${title.zh}，按先后顺序排一排`, en: `${title.en}. Put the pictures in order.`},
    show,
    ...byPlacing(
      random.shuffled(told),
      places.map((place, i) => ({...place, label: numbered('空位', 'place', i)})),
      told.map(({value}) => [value]),
    ),
    size: told.length > 3 ? 0.8 : 0.2,
  };
}

export const inOrder = (random: Random): Draft =>
  anyForm(random, [
    [4, () => firstOrLast(random)],
    [2, () => whatNext(random)],
    [3, () => putInOrder(random)],
  ]);
