// Big and small, many and few, long and short: three-year-olds compare, mostly before they can read.
import {C, el, g, ln, type N, rc, sh, shade} from '../../../art/kit';
import {card, groups, inset, spaced, squareAt, thingAt} from '../../groups';
import type {Random} from '../../Random';
import {eye, snacks, things} from '../../things';
import type {ByLanguage} from '../../types';
import type {Draft} from '../Maker';
import {byCard, byPictureCard, byPlacing} from '../shared/answering';
import {anyForm, ramp} from '../shared/forms';
import {coinToss, range} from '../shared/lists';
import {optionOf} from '../shared/options';
import {ground} from '../shared/pictures';
import {animals, someAnimals} from './animals';
import {dish, paints, pale, queryAbove, slab, WOOD} from './props';

/** What is compared, from the least to the most. */
type Rank = {sign: N[]; piece: N[]; name: ByLanguage};

/** Asks without words: the signs for the least and the most are side by side, and the wanted one is marked. */
function cue(random: Random, signs: N[][], wanted: number): N[] {
  // `wanted` is an index into `signs`, which run from the least to the most. The others are faded,
  // and the question mark ends at 56, just above the signs.
  const xs = spaced(signs.length, signs.length > 2 ? 100 : 140);
  return [
    ground(random),
    ...signs.map((sign, i) => g(0, 0, [thingAt(sign, xs[i]!, 122, 116)], i === wanted ? {} : {o: 0.3})),
    ...queryAbove(xs[wanted]!, 56),
  ];
}

/** A piece for each sign, to be put on the plate below it. */
function matchUp(random: Random, ranks: Rank[]) {
  // `order[i]` is the rank shown at place i, and `values[rank]` is the letter of its piece. With
  // order 2, 0, 1 and letters C, A, B for ranks 0, 1, 2, the plates from left to right want B, C,
  // A. Shuffling the letters also mixes the pieces, since these are sorted by letter. There are
  // letters for three ranks at most.
  const order = random.shuffled(range(ranks.length));
  const xs = spaced(ranks.length, ranks.length > 2 ? 102 : 140);
  const values = random.shuffled(['A', 'B', 'C'].slice(0, ranks.length));
  // Targets, signs and wanted values all follow `order`, so the three lists must keep the same
  // sequence. Each target lies 6 units inside its dish on every side.
  const targets = order.map((rank, i) => ({...squareAt(xs[i]!, 145, 82), label: ranks[rank]!.name}));
  return {
    show: [
      ground(random),
      ...order.flatMap((rank, i) => [thingAt(ranks[rank]!.sign, xs[i]!, 52, 88), ...dish(squareAt(xs[i]!, 145, 94))]),
    ],
    ...byPlacing(
      ranks
        .map(({piece}, rank) => ({value: values[rank]!, show: piece}))
        .toSorted((a, b) => a.value.localeCompare(b.value)),
      targets,
      order.map(rank => [values[rank]!]),
    ),
  };
}
/** Takes the names for the least, the middle and the most, and drops the middle one for two things. */
const forCount = <T>(count: number, three: T[]) => three.filter((_, i) => count > 2 || i !== 1);

/**
 * Puts the size difference inside the drawing. `cue` and `matchUp` place all their signs at one
 * size, so without this wrapper small and big would look alike.
 */
const scaled = (draw: N[], part: number): N[] => [thingAt(draw, 0, 0, 40 * part)];

function whichSize(random: Random): Draft {
  const thing = random.pick(things);
  // Each list runs from big to small, which the choice of the right card and the hardness below
  // both rely on.
  const sizes = random.pick([
    [88, 40],
    [84, 52],
    [90, 62, 36],
  ]);
  // Even for three sizes the cue shows just two discs, a small one at index 0 and a big one at
  // index 1.
  const asksBig = coinToss(random);
  const three = sizes.length > 2;
  const word = asksBig ? (three ? 'the biggest' : 'bigger') : three ? 'the smallest' : 'smaller';
  // A plain disc: a picture of some other thing would contradict the words.
  const disc = [el(0, 0, 17, 17, random.pick(paints))];
  // The right card comes first in the list given to `byPictureCard`, so the sizes are reversed
  // when the smallest is asked for. Hardness comes from the two largest sizes: 88 and 40 differ by
  // 48, the easy end, while 90 and 62 differ by 28, the hard end.
  return {
    ask: {
      zh: `哪${thing.many.zh}${three ? '最' : '更'}${asksBig ? '大' : '小'}？`,
      en: `Which ${thing.one.en} is ${word}?`,
    },
    text: '',
    show: cue(random, [scaled(disc, 0.42), disc], asksBig ? 1 : 0),
    ...byPictureCard(
      random,
      (asksBig ? sizes : sizes.toReversed()).map(size => [thingAt(thing.draw, 50, 50, size)]),
    ),
    size: ramp(sizes[0]! - sizes[1]!, 48, 28),
  };
}

function feedBySize(random: Random): Draft {
  const [animal, snack] = [random.pick(animals), random.pick(snacks)];
  const count = random.whole(2, 3);
  // One `part` scales both the animal and its snack, so a pair matches by size: pieces of about
  // 39, 63 and 92 units. With two ranks the middle goes, which leaves the plain contrast of small
  // and big.
  const ranks = forCount(count, [
    {part: 0.42, zh: '小', en: 'small'},
    {part: 0.68, zh: '中等', en: 'middle-sized'},
    {part: 1, zh: '大', en: 'big'},
  ]).map(({part, zh, en}) => ({
    sign: scaled(animal.draw, part),
    piece: [thingAt(snack.draw, 50, 50, 92 * part)],
    name: {zh: `个头${zh}的${animal.one.zh}`, en: `${en} ${animal.one.en}`},
  }));
  return {
    ask: {
      zh: `大${snack.one.zh}给大的，小${snack.one.zh}给小的`,
      en: `Give each ${animal.one.en} the right size ${snack.one.en}.`,
    },
    ...matchUp(random, ranks),
    size: count > 2 ? 0.9 : 0.3,
  };
}

export const bigAndSmall = (random: Random) =>
  anyForm(random, [
    [2, () => whichSize(random)],
    [1, () => feedBySize(random)],
  ]);

/** A bowl with a heap of beads in `layers` layers. "Few" is one bead, since two would match a card that has more. */
const bowl = (layers: number): N[] => [
  ...range(layers).flatMap(layer =>
    spaced(layers === 1 ? 1 : 6 - layer, 5.6, 0).map((x, i) =>
      el(x, 3 - 4.8 * layer, 3, 3, paints[(i + 2 * layer) % 6]!),
    ),
  ),
  g(0, 0, slab({x: -18, y: 5, w: 36, h: 9}, WOOD, 6)),
  rc(-19.5, 4.5, 39, 3.5, 1.7, shade(WOOD)),
];
/**
 * Index 0 means few and index 1 many, the same order as the faces of `twoGroups`. One bead stands
 * against 6 + 5 + 4 + 3 + 2 = 20.
 */
const bowls = [bowl(1), bowl(5)];

function twoGroups(random: Random, most: number) {
  const thing = random.pick(things);
  // `few` stops one short of `most`, so that `many` can always be larger and the groups are never
  // equal. This needs a `most` of at least 2. Hardness goes by the ratio: 1 and 5 give 0.2, the
  // easy end, and 4 and 5 give 0.8, the hard end, while 1 and 2 lie between at 0.5.
  const few = random.whole(1, most - 1);
  const many = random.whole(few + 1, most);
  // Groups that differ by one are the hard ones.
  return {thing, faces: groups(thing, [few, many], inset(card, 6), 'dice'), size: ramp(few / many, 0.2, 0.8)};
}

function whichGroup(random: Random, most: number): Draft {
  // `faces` holds few before many. It is reversed when more is asked for, to bring the right card
  // to the front.
  const {thing, faces, size} = twoGroups(random, most);
  const asksMore = coinToss(random);
  return {
    ask: {
      zh: `哪张卡片上的${thing.one.zh}${asksMore ? '多' : '少'}？`,
      en: `Which card has ${asksMore ? 'more' : 'fewer'} ${thing.many.en}?`,
    },
    text: '',
    show: cue(random, bowls, asksMore ? 1 : 0),
    ...byPictureCard(random, asksMore ? faces.toReversed() : faces),
    size,
  };
}

function sortGroups(random: Random, most: number): Draft {
  const {faces, size} = twoGroups(random, most);
  // In the order of `faces` and `bowls`, because the three are joined by index below.
  const names = [
    {zh: '少', en: 'fewer'},
    {zh: '多', en: 'more'},
  ];
  return {
    ask: {zh: '多的和多的放一起，少的和少的放一起', en: 'Put more with more, and fewer with fewer.'},
    ...matchUp(
      random,
      faces.map((piece, i) => ({piece, sign: bowls[i]!, name: names[i]!})),
    ),
    size,
  };
}

/**
 * `most` goes to both forms as the largest group that may appear, so it must be 2 or more.
 */
export const moreAndFewer = (random: Random, most: number) =>
  anyForm(random, [
    [2, () => whichGroup(random, most)],
    [1, () => sortGroups(random, most)],
  ]);

/** It lies from `x` to the right, its middle line on `y`. */
const scarf = (x: number, y: number, length: number, paint: string): N[] => [
  ln([-9, -3, 3, 9].map(down => `M${x + 2} ${y + down}H${x + length - 2}`).join(''), shade(paint), 3.5),
  ...slab({x: x + 10, y: y - 14, w: length - 20, h: 25}, paint, 6),
  ...[18, 27, length - 32, length - 23].map(at => rc(x + at, y - 14, 5, 25, 0, C.white, {o: 0.6})),
];
/** Around (0, 0); every ring makes it 15 units longer. */
const caterpillar = (rings: number, paint: string): N[] => {
  // The head takes the leftmost middle and the rings the rest. From the head's edge to the last
  // ring's, the length is 12 + 15 × `rings` + 10, so 1, 3 and 5 rings give 37, 67 and 97.
  const [head = 0, ...body] = spaced(rings + 1, 15, 0);
  return [
    ...body.flatMap((x, i) => [
      ln(`M${x} 24V33`, shade(paint), 3),
      el(x, 19, 10, 10, i % 2 ? paint : pale(paint, 0.3)),
    ]),
    ln(`M${head - 4} 4L${head - 7} -5M${head + 4} 4L${head + 7} -5`, shade(paint), 2),
    el(head, 13, 12, 12, paint),
    ...eye(head - 4.5, 11, 2),
    ...eye(head + 4.5, 11, 2),
    ln(`M${head - 3} 17Q${head} 20 ${head + 3} 17`, C.ink, 1.5),
  ];
};
/** On a card. */
const leaf = (length: number): N[] => {
  // The leaf is centred at 50 and reaches exactly `length` from tip to tip, so lengths compare
  // directly between cards.
  const [left, right] = [50 - length / 2, 50 + length / 2];
  return [
    sh(`M${left} 50C${left + 8} 31 ${right - 14} 31 ${right} 50C${right - 14} 69 ${left + 8} 69 ${left} 50Z`, C.green),
    ln(`M${left} 50H${right - 8}`, shade(C.green), 2.5),
  ];
};

/**
 * Two things are compared with "longer" or "shorter"; from three on the words become "the longest"
 * or "the shortest".
 */
export const lengthWord = (asksLong: boolean, count: number) => {
  if (asksLong) return {zh: count > 2 ? '最长' : '更长', en: count > 2 ? 'the longest' : 'longer'};
  return {zh: count > 2 ? '最短' : '更短', en: count > 2 ? 'the shortest' : 'shorter'};
};

export function whoseScarf(random: Random): Draft {
  const owners = someAnimals(random, random.whole(2, 3));
  const gap = random.pick([30, 50, 70]);
  const longest = random.whole(200, 224);
  const asksLong = coinToss(random);
  // Owner 0 always has the scarf that is asked for, as the right option goes first. From 210 with
  // a gap of 50, three scarves measure 210, 160, 110 when the longest is wanted, and 110, 160, 210
  // when the shortest is.
  const lengths = owners.map((_, i) => longest - gap * (asksLong ? i : owners.length - 1 - i));
  // Shuffled apart from the owners, or the right one would always be in the same row. All scarves
  // start at x = 80 beside the post, so their right ends alone show the lengths; the longest ends
  // at 304.
  const ys = random.shuffled(spaced(owners.length, owners.length > 2 ? 60 : 80, 100));
  const colours = random.shuffled(paints);
  const word = lengthWord(asksLong, owners.length);
  return {
    ask: {zh: `谁的围巾${word.zh}？`, en: `Whose scarf is ${word.en}?`},
    show: [
      ground(random),
      rc(76, 16, 3, 168, 1.5, C.line),
      ...owners.flatMap(({draw}, i) => [thingAt(draw, 40, ys[i]!, 54), ...scarf(80, ys[i]!, lengths[i]!, colours[i]!)]),
    ],
    ...byCard(random, owners.map(optionOf)),
    size: (ramp(gap, 70, 30) + owners.length - 2) / 2,
  };
}

export function feedByLength(random: Random): Draft {
  const count = random.whole(2, 3);
  const paint = random.pick(paints);
  // Leaves measure 34, 64 and 94, growing by the same 15 units a ring as the caterpillars. Here
  // every sign has the same scale, 0.43, because the number of rings already makes the difference.
  const ranks = forCount(count, [
    {rings: 1, zh: '短', en: 'short'},
    {rings: 3, zh: '中等', en: 'middle'},
    {rings: 5, zh: '长', en: 'long'},
  ]).map(({rings, zh, en}) => ({
    sign: scaled(caterpillar(rings, paint), 0.43),
    piece: leaf(19 + 15 * rings),
    name: {zh: `${zh}的毛毛虫`, en: `${en} caterpillar`},
  }));
  return {
    ask: {zh: '分叶子：长的给长的，短的给短的', en: 'Give each caterpillar the leaf that is just as long.'},
    ...matchUp(random, ranks),
    size: count > 2 ? 0.8 : 0.2,
  };
}
