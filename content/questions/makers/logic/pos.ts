import {C, el, g, ln, type N, rc, sh, shade, tx} from '../../../art/kit';
import {packed, spaced, squareAt, thingAt, thingIn} from '../../groups';
import type {Random} from '../../Random';
import {snacks, type Thing, thingNamed} from '../../things';
import type {Box, ByLanguage} from '../../types';
import {someAnimals} from '../counting/animals';
import {arrow, crate, engine, meadow, paints, pale, slab, wagon, whiteSlab, WOOD} from '../counting/props';
import type {Draft, Maker} from '../Maker';
import {byCard, byPictureCard, byPlacingOne} from '../shared/answering';
import {anyForm} from '../shared/forms';
import {coinToss} from '../shared/lists';
import {optionOf} from '../shared/options';
import {ground} from '../shared/pictures';
import {drivingCar} from './features';
import {numberPairs} from './numberPairs';

/** One way along a row of places. `next` is said of a neighbour, `last` of the far end. */
type Direction = {zh: string; next: string; last: string};
/** Three places in a row. The first direction leads to the first place, the second to the last. */
type Scene = {
  nodes: N[];
  places: Box[];
  directions: [Direction, Direction];
  actors: Thing[];
  who: ByLanguage;
  size: number;
};

const WHO = {zh: '谁', en: 'Who'};

function tower(random: Random): Scene {
  const paint = random.pick(paints);
  const x = random.pick([130, 160, 190]);
  const places = spaced(3, 53, 113).map(y => ({x: x - 34, y: y - 24, w: 68, h: 48}));
  const tree = x > 160 ? 52 : 270;
  return {
    nodes: [
      ...meadow(random, 172),
      rc(tree - 5, 140, 10, 44, 4, shade(WOOD)),
      el(tree, 122, 28, 31, '#4ccf8b'),
      rc(x - 46, 30, 92, 165, 6, pale(paint, 0.5)),
      sh(`M${x - 56} 30L${x} 6L${x + 56} 30Z`, paint, {s: paint, w: 5}),
      ...places.map(place => rc(place.x, place.y, place.w, place.h, 8, C.white)),
    ],
    places,
    directions: [
      {zh: '上面', next: 'above', last: 'at the top'},
      {zh: '下面', next: 'below', last: 'at the bottom'},
    ],
    actors: someAnimals(random, 3),
    who: WHO,
    size: 0.25,
  };
}

function train(random: Random): Scene {
  const headsRight = coinToss(random);
  const at = (x: number) => (headsRight ? 320 - x : x);
  const places = spaced(3, 76, 200).map(x => squareAt(at(x), 118, 62));
  const colours = random.shuffled(paints);
  return {
    nodes: [
      ...meadow(random, 164),
      ...places.flatMap((place, i) => wagon(place, colours[i]!)),
      engine(at(47), 167, 1.6, headsRight),
      arrow(at(200), at(130), 48),
    ],
    places,
    directions: [
      {zh: '前面', next: 'in front of', last: 'at the front'},
      {zh: '后面', next: 'behind', last: 'at the back'},
    ],
    actors: someAnimals(random, 3),
    who: WHO,
    size: 0.6,
  };
}

const LEFT = {zh: '左边', next: 'to the left of', last: 'on the far left'};
const RIGHT = {zh: '右边', next: 'to the right of', last: 'on the far right'};
/** Things without a face, because the left of an animal that looks at the child is on the child's right. */
const faceless = ['apple', 'strawberry', 'pear', 'banana', 'carrot', 'balloon', 'flower'].map(thingNamed);
const SKIN = '#ffd0a8';
/** A left hand seen from its back, as a child sees their own. */
const hand: N[] = [ln('M-11 0V-13M-4 0V-19M3.5 0V-21M11 0V-18M10 9L22 -1', SKIN, 7), rc(-14.5, -6, 29, 28, 11, SKIN)];
const hands: N[] = [
  thingAt(hand, 42, 170, 44),
  thingAt([g(0, 0, hand, {flip: 0})], 278, 170, 44),
  tx({zh: '左', en: 'L'}, 42, 178, 18),
  tx({zh: '右', en: 'R'}, 278, 178, 18),
];

function shelf(random: Random): Scene {
  const helped = coinToss(random);
  const y = helped ? 68 : 90;
  const places = spaced(3, 96).map(x => squareAt(x, y, 80));
  return {
    nodes: [
      ground(random),
      ...places.flatMap(place => whiteSlab(place, 14)),
      ...slab({x: 12, y: y + 43, w: 296, h: 10}, WOOD, 5),
      ...(helped ? hands : []),
    ],
    places,
    directions: [LEFT, RIGHT],
    actors: random.shuffled(faceless).slice(0, 3),
    who: {zh: '什么', en: 'What'},
    size: helped ? 0.1 : 0.9,
  };
}

/** Who is next to the one in the middle, or at one end? */
function whoIsThere(random: Random, {nodes, places, directions, actors, who, size}: Scene): Draft {
  const end = random.whole(0, 1);
  const {zh, next, last} = directions[end]!;
  const middle = actors[1]!.one;
  return {
    ask:
      random.part() < 0.7
        ? {zh: `${who.zh}在${middle.zh}的${zh}？`, en: `${who.en} is ${next} the ${middle.en}?`}
        : {zh: `${who.zh}在最${zh}？`, en: `${who.en} is ${last}?`},
    show: [...nodes, ...actors.map(({draw}, i) => thingIn(draw, places[i]!, 0.92))],
    ...byCard(random, (end ? actors.toReversed() : actors).map(optionOf)),
    size,
  };
}

function putNextTo(random: Random, {nodes, places, directions, actors, size}: Scene): Draft {
  const end = random.whole(0, 1);
  const {zh, next} = directions[end]!;
  const [moved, middle] = [actors[0]!, actors[1]!];
  const targets = directions.map((direction, i) => ({
    ...places[2 * i]!,
    label: {zh: direction.zh, en: direction.last},
  }));
  return {
    ask: {
      zh: `把${moved.one.zh}放在${middle.one.zh}的${zh}`,
      en: `Put the ${moved.one.en} ${next} the ${middle.one.en}.`,
    },
    show: [...nodes, thingIn(middle.draw, places[1]!, 0.92)],
    ...byPlacingOne(optionOf(moved), targets, end),
    size,
  };
}

/** All of them are drawn heading right. */
const movers = [
  {thing: thingNamed('fish'), zh: '游', en: 'swimming'},
  {thing: thingNamed('duck'), zh: '游', en: 'swimming'},
  {thing: {...thingNamed('car'), draw: drivingCar}, zh: '开', en: 'driving'},
];

function whichHeads(random: Random): Draft {
  const {thing, zh, en} = random.pick(movers);
  const left = coinToss(random);
  const heading = (toLeft: boolean) => [g(0, 0, [thingAt(thing.draw, 50, 50, 84)], toLeft ? {flip: 50} : {})];
  return {
    ask: {
      zh: `哪${thing.many.zh}在向${left ? '左' : '右'}${zh}？`,
      en: `Which ${thing.one.en} is ${en} to the ${left ? 'left' : 'right'}?`,
    },
    text: '',
    show: [],
    ...byPictureCard(random, [heading(left), heading(!left)]),
    size: 0.5,
  };
}

const INSIDE = {zh: '里面', en: 'inside'};
const OUTSIDE = {zh: '外面', en: 'outside'};

/** A house for animals or an open box for fruit on one side of the picture, and free ground on the other. */
function enclosure(random: Random, forAnimals: boolean) {
  const onLeft = coinToss(random);
  const within = {x: onLeft ? 28 : 164, y: forAnimals ? 88 : 52, w: 128, h: forAnimals ? 84 : 96};
  const without = {x: onLeft ? 186 : 6, y: within.y + (forAnimals ? 24 : 0), w: 128, h: within.h};
  const [middle, paint] = [within.x + 64, random.pick(paints)];
  const house = [
    ...meadow(random, 140),
    rc(within.x - 10, 74, 148, 108, 8, pale(paint, 0.45)),
    rc(within.x, within.y, within.w, within.h, 8, C.white),
    ln(`M${middle + 40} 30V50`, shade(paint), 14),
    sh(`M${middle - 80} 76L${middle} 20L${middle + 80} 76Z`, paint, {s: paint, w: 7}),
  ];
  const flaps = [-1, 1].map(side => {
    const long = `M${middle - 66} ${100 + side * 54}l10 ${side * 28}h112l10 ${-side * 28}Z`;
    const short = `M${middle + side * 70} 52l${side * 16} 10v76l${-side * 16} 10Z`;
    return sh(long + short, pale(WOOD, 0.3), {s: shade(WOOD), w: 1.5});
  });
  return {
    nodes: forAnimals ? house : [ground(random), ...flaps, ...crate(within, WOOD)],
    within,
    without,
    name: forAnimals ? {zh: '房子', en: 'house'} : {zh: '盒子', en: 'box'},
    actors: forAnimals ? someAnimals(random, 4) : random.shuffled(snacks).slice(0, 4),
  };
}

/** Two are on either side, so that none stands out by being alone. Only one of the right two is on a card. */
function whoIsInside(random: Random): Draft {
  const {nodes, within, without, name, actors} = enclosure(random, coinToss(random));
  const inside = coinToss(random);
  const side = inside ? INSIDE : OUTSIDE;
  const stand = (two: Thing[], {x, y, w, h}: Box) =>
    random.shuffled(two).map(({draw}, i) => thingAt(draw, x + w / 2 + (i ? 31 : -31), y + h / 2, 58));
  return {
    ask: {zh: `哪一个在${name.zh}${side.zh}？`, en: `Which of these is ${side.en} the ${name.en}?`},
    show: [
      ...nodes,
      ...stand(actors.slice(0, 2), inside ? within : without),
      ...stand(actors.slice(2), inside ? without : within),
    ],
    ...byCard(random, actors.slice(1).map(optionOf)),
    size: 0.3,
  };
}

function howManyInside(random: Random): Draft {
  const {nodes, within, without, name, actors} = enclosure(random, coinToss(random));
  const {draw, many} = actors[0]!;
  const [wanted = 1, other = 2] = random.shuffled([1, 2, 3, 4, 5]);
  const inside = coinToss(random);
  const side = inside ? INSIDE : OUTSIDE;
  return {
    ask: {zh: `${name.zh}${side.zh}有几${many.zh}？`, en: `How many ${many.en} are ${side.en} the ${name.en}?`},
    show: [
      ...nodes,
      ...packed(draw, inside ? wanted : other, within, 40),
      ...packed(draw, inside ? other : wanted, without, 40),
    ],
    ...byCard(
      random,
      [wanted, other, wanted + other].map(number => ({value: String(number)})),
    ),
    size: 0.8,
  };
}

function putInside(random: Random): Draft {
  const {nodes, within, without, name, actors} = enclosure(random, coinToss(random));
  const moved = actors[0]!;
  const inside = coinToss(random);
  const side = inside ? INSIDE : OUTSIDE;
  const spot = ({x, y, w, h}: Box) => squareAt(x + w / 2, y + h / 2, 70);
  const targets = [
    {...spot(within), label: INSIDE},
    {...spot(without), label: OUTSIDE},
  ];
  return {
    ask: {zh: `把${moved.one.zh}放到${name.zh}${side.zh}`, en: `Put the ${moved.one.en} ${side.en} the ${name.en}.`},
    show: nodes,
    ...byPlacingOne(optionOf(moved), targets, inside ? 0 : 1),
    size: 0.45,
  };
}

/** Place words: "4" is up, down, front and back, "2" left and right, "in" inside and outside; "xy" is number pairs. */
export const pos: Maker = (random, argument) => {
  if (argument === 'xy') return numberPairs(random);
  if (argument === 'in') {
    return anyForm(random, [
      [4, () => whoIsInside(random)],
      [3, () => howManyInside(random)],
      [3, () => putInside(random)],
    ]);
  }
  const scene = (argument === '2' ? shelf : random.pick([tower, train]))(random);
  return anyForm(random, [
    [6, () => whoIsThere(random, scene)],
    [3, () => putNextTo(random, scene)],
    [argument === '2' ? 1 : 0, () => whichHeads(random)],
  ]);
};
