import {C, el, g, ln, type N, rc, sh, shade, tx} from '../../../art/kit';
import {card, groups, inset, squareAt, thingAt} from '../../groups';
import type {Random} from '../../Random';
import {shine, thing, type Thing, thingNamed, things} from '../../things';
import type {ByLanguage, Option} from '../../types';
import {unlikeAnimals} from '../counting/animals';
import {crate, paints, pale, slab} from '../counting/props';
import type {Draft, Maker} from '../Maker';
import {byCard, byPlacingOne} from '../shared/answering';
import {anyForm} from '../shared/forms';
import {coinToss, range} from '../shared/lists';
import {optionOf} from '../shared/options';
import {ground} from '../shared/pictures';
import {cap, colours, drivingCar, painted, shapes, shirt, shorts, skirt, sock, toys} from './features';

const grapes: N[] = [
  ln('M0 -10Q0 -16 4 -18', '#9a5b2c', 2.4),
  sh('M0 -12Q-6 -21 -14 -16Q-8 -9 0 -12Z', C.green),
  ...[
    [-10, -5],
    [0, -6],
    [10, -5],
    [-5.5, 4],
    [5.5, 4],
    [0, 13],
  ].flatMap(([x = 0, y = 0]) => [
    el(x, y + 0.8, 6.2, 6.2, C.violet),
    el(x, y, 5.8, 5.6, C.lilac),
    shine(x - 2, y - 2, 1.3, 1.6),
  ]),
];
const bus: N[] = [
  ...slab({x: -19, y: -12, w: 38, h: 20}, C.yellow, 5),
  ...[-15.5, -6.5, 2.5].map(x => rc(x, -8.5, 7, 8, 1.5, C.white)),
  rc(11.5, -8.5, 5.5, 12, 1.5, C.white),
  ...[-10, 9].flatMap(x => [el(x, 11, 5, 5, C.ink), el(x, 11, 2, 2, C.line)]),
];
const boat: N[] = [
  ln('M0 -17V7', C.mute, 1.8),
  sh('M2.5 -17Q14 -8 15 3H2.5Z', C.red),
  sh('M-2.5 -12V3H-13Z', C.yellow),
  sh('M-18 6H18Q14 16 8 16H-8Q-14 16 -18 6Z', '#c98442'),
  ln('M-18 17Q-13 13 -9 17Q-4 13 0 17Q5 13 9 17Q14 13 18 17', C.sky, 2.4),
];
const plane: N[] = [
  sh('M-18 -11H-13L-7 -2H-16ZM-4 -13H0L7 -3H-1Z', shade(C.teal), {s: shade(C.teal), w: 2}),
  sh('M-18 -4H9Q19 -3 19 3Q19 6 12 6H-8Q-16 5 -18 -4Z', C.teal),
  sh('M-1 3H7L-2 15H-7Z', shade(C.teal), {s: shade(C.teal), w: 2}),
  ...[-8, -2, 4, 11].map(x => el(x, -0.5, 1.7, 1.7, C.white)),
];

/** Within a family no two have the same colour, so that no colour sets one of four apart. */
export const families: readonly (readonly Thing[])[] = [
  [...['apple', 'banana', 'pear'].map(thingNamed), thing('葡萄', 'grapes', '串', grapes, 'grapes')],
  [
    thingNamed('car'),
    thing('公交车', 'bus', '辆', bus, 'buses'),
    thing('帆船', 'boat', '条', boat),
    thing('飞机', 'plane', '架', plane),
  ],
  [
    thing('上衣', 'shirt', '件', shirt(C.red)),
    thing('短裤', 'shorts', '条', shorts(C.sky), 'shorts'),
    thing('裙子', 'skirt', '条', skirt(C.pink)),
    thing('袜子', 'sock', '只', sock(C.green)),
    thing('帽子', 'cap', '顶', cap(C.lilac)),
  ],
  unlikeAnimals,
];

/** Four cards, the odd one first. `hint` names the feature where a child might look at another. */
type Four = {cards: Option[]; hint?: ByLanguage; size: number};
const lettered = (random: Random, faces: N[][]): Option[] => {
  const letters = random.shuffled(['A', 'B', 'C', 'D']);
  return faces.map((show, i) => ({value: letters[i]!, show}));
};

function byFamily(random: Random): Four {
  const [strangers, family] = random.shuffled(families);
  return {
    cards: [random.pick(strangers!), ...random.shuffled(family!).slice(0, 3)].map(optionOf),
    hint: {zh: '哪个和其他的不是一类？', en: 'Which one does not belong?'},
    size: 0.6,
  };
}

/** All four are different things, and three share a colour. */
function byColour(random: Random): Four {
  const [odd, common] = random.shuffled(colours);
  const forms = random.shuffled(toys).slice(0, 4);
  return {
    cards: forms.map((form, i) => optionOf(painted(form, i ? common! : odd!))),
    hint: {zh: '哪个的颜色不一样？', en: 'Which one has a different colour?'},
    size: 0.1,
  };
}

/** All four have different colours, and three share a shape. */
function byShape(random: Random): Four {
  const [odd, common] = random.shuffled(random.pick([toys, shapes]));
  return {cards: random.shuffled(colours).map((tint, i) => optionOf(painted(i ? common! : odd!, tint))), size: 0.2};
}

function byNumber(random: Random, most: number): Four {
  const common = random.whole(most - 3, most - 1);
  const odd = common + random.pick([-1, 1]);
  const faces = random
    .shuffled(things)
    .slice(0, 4)
    .map((kind, i) => groups(kind, [odd, common], inset(card, 6))[i ? 1 : 0]!);
  return {
    cards: lettered(random, faces),
    hint: {zh: '哪张卡片上的数量不一样？', en: 'Which has a different number of things?'},
    size: 0.8,
  };
}

/** Four different things from the side, three of them heading the same way. */
function byHeading(random: Random): Four {
  const flipsOdd = coinToss(random);
  const kinds = random.shuffled([...['fish', 'duck'].map(name => thingNamed(name).draw), drivingCar, plane]);
  const faces = kinds.map((draw, i) => [
    g(0, 0, [thingAt(draw, 50, 50, 84)], (i === 0) === flipsOdd ? {flip: 50} : {}),
  ]);
  return {
    cards: lettered(random, faces),
    hint: {zh: '哪个的方向不一样？', en: 'Which one faces the other way?'},
    size: 0.7,
  };
}

const ODD = {zh: '哪个和其他的不一样？', en: 'Which is the odd one out?'};

const pickOut = (random: Random, {cards, hint = ODD, size}: Four): Draft => ({
  ask: hint,
  show: [],
  ...byCard(random, cards),
  size,
});

function putAside(random: Random, {cards, hint = ODD, size}: Four): Draft {
  const box = squareAt(238, 98, 104);
  const paint = random.pick(paints);
  const placing = byPlacingOne(cards[0]!, [{...box, label: {zh: '盒子', en: 'box'}}], 0);
  return {
    ask: {zh: `${hint.zh}放进盒子`, en: `${hint.en} Put it in the box.`},
    show: [
      ground(random),
      // A sign for "odd one out": four cards, one of which leaves. Shapes here would hint at an answer.
      ...range(4).map(i => rc(28 + 44 * (i % 2), 58 + 44 * Math.floor(i / 2), 38, 38, 9, i < 3 ? '#b9c0d8' : C.white)),
      tx('?', 91, 121, 26, C.mute),
      ln('M118 122Q146 124 168 104M156 102L169 103L168 116', C.mute, 3.5),
      ...crate(box, pale(paint, 0.2)),
    ],
    ...placing,
    options: random.shuffled(cards),
    size,
  };
}

/** Which of four does not belong? */
export const odd: Maker = (random, _argument, level) => {
  const numbers = () => byNumber(random, level > 2 ? 8 : 5);
  const kinds = [byFamily, byFamily, byFamily, byShape, byHeading, numbers, level > 2 ? numbers : byColour];
  const four = random.pick(level > 2 ? kinds : [...kinds, byColour, byShape])(random);
  return anyForm(random, [
    [2, () => pickOut(random, four)],
    [1, () => putAside(random, four)],
  ]);
};
