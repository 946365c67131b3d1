import {C, el, g, ln, tx} from '../../../art/kit';
import {house} from '../../../art/scenes';
import {mat, spaced, squareAt, thingAt, wholePicture} from '../../groups';
import type {Random} from '../../Random';
import {snacks} from '../../things';
import {bodyAt, someAnimals} from '../counting/animals';
import {meadow, paints, pale, slab, whiteSlab, WOOD} from '../counting/props';
import type {Draft, Maker} from '../Maker';
import {byKeys, byPlacing} from '../shared/answering';
import {anyForm, ramp} from '../shared/forms';
import {coinToss} from '../shared/lists';
import {ground} from '../shared/pictures';
import {colours, cup, shirt, shorts, skirt} from './features';

/** Two rows to take one thing from each. */
function pairUp(random: Random, most: number): Draft {
  const upper = random.whole(2, most);
  // Not 2 and 3: the other forms have 6 ways often enough to guess it.
  const lower = random.pick([upper, most + 1]);
  const tints = () => random.shuffled(colours).map(({paint}) => paint);
  const dresses = coinToss(random);
  const rows = dresses
    ? [tints().map(shirt), tints().map(random.pick([shorts, skirt]))]
    : [tints().map(cup), random.shuffled(snacks.filter(({one}) => one.en !== 'mushroom')).map(({draw}) => draw)];
  const drawn = [upper, lower].flatMap((count, row) => [
    ...whiteSlab({x: 14, y: 12 + 92 * row, w: 292, h: 80}, 16),
    ...spaced(count, 70).map((x, i) => thingAt(rows[row]![i]!, x, 52 + 92 * row, 62)),
  ]);
  return {
    ask: dresses
      ? {zh: '一件上装配一件下装，有几种穿法？', en: 'Pick one from each row. How many different outfits?'}
      : {zh: '一杯饮料配一样食物，有几种搭配？', en: 'One drink and one snack. How many different choices?'},
    show: [ground(random), ...drawn],
    ...byKeys(random, upper * lower),
    size: ramp(upper * lower, 4, most * (most + 1)),
  };
}

function twoDigitNumbers(random: Random, most: number): Draft {
  const hasZero = random.part() < 0.4;
  // No 6 or 9: a card could be turned round.
  const digits = random.shuffled([1, 2, 3, 4, 5, 7, 8]).slice(0, most);
  const shown = hasZero ? random.shuffled([0, ...digits.slice(1)]) : digits;
  const tints = random.shuffled(paints);
  return {
    ask: {
      zh: '用这些卡片，一共能摆出几个不同的两位数？',
      en: 'How many different two-digit numbers can these cards make?',
    },
    show: [
      ground(random),
      ...spaced(most, 92).flatMap((x, i) => [
        ...slab({x: x - 38, y: 44, w: 76, h: 108}, pale(tints[i]!, 0.55), 14, tints[i]!),
        tx(shown[i]!, x, 97, 62),
      ]),
    ],
    ...byKeys(random, (hasZero ? most - 1 : most) * (most - 1)),
    size: hasZero ? 0.9 : 0.4,
  };
}

function meetings(random: Random, most: number): Draft {
  const shakesHands = random.part() < 0.65;
  const count = shakesHands ? random.whole(most, most + 1) : 3;
  const friends = someAnimals(random, count);
  return {
    ask: shakesHands
      ? {zh: '每两只动物握一次手，一共握几次？', en: 'Each pair shakes hands once. How many handshakes?'}
      : {zh: '它们站成一排拍照，有几种排法？', en: 'In how many orders can they stand in a row?'},
    show: [
      ...meadow(random, 148),
      ...spaced(count, 300 / count).flatMap((x, i) => [
        bodyAt(friends[i]!, x, 84, 70),
        thingAt(friends[i]!.draw, x, 84, 70),
      ]),
    ],
    ...byKeys(random, shakesHands ? (count * (count - 1)) / 2 : 6),
    size: count > 3 || !shakesHands ? 0.8 : 0.3,
  };
}

function routes(random: Random, most: number): Draft {
  const legs = [random.whole(2, most), random.whole(2, most)];
  const [walker] = someAnimals(random, 1);
  const roads = legs.flatMap((count, leg) => {
    const from = 38 + 122 * leg;
    return spaced(count, count > 2 ? 82 : 130, 104).map(y =>
      ln(`M${from} 104C${from + 20} ${y} ${from + 102} ${y} ${from + 122} 104`, WOOD, 9),
    );
  });
  return {
    ask: {
      zh: `${walker!.one.zh}经过池塘回家，有几种走法？`,
      en: `How many ways can the ${walker!.one.en} go home past the pond?`,
    },
    show: [
      mat(wholePicture, random.pick([0, 2, 4])),
      ...roads,
      thingAt(walker!.draw, 36, 100, 56),
      el(160, 104, 27, 22, C.sky),
      ln('M146 100Q151 96 156 100M160 110Q166 106 172 110', C.white, 2.5),
      house(282, 124, 0.85),
    ],
    ...byKeys(random, legs[0]! * legs[1]!),
    size: ramp(legs[0]! * legs[1]!, 2, most * most),
  };
}

/** For the lower half of an outfit, so that it never has the shirt's colour. */
const otherColours = [
  {zh: '紫', en: 'purple', paint: C.lilac},
  {zh: '粉', en: 'pink', paint: C.pink},
  {zh: '灰', en: 'grey', paint: C.mute},
];

/** A table of all outfits, some of which the child has to fill in. */
function completeTable(random: Random, most: number): Draft {
  const tops = random.shuffled(colours).slice(0, random.whole(2, most));
  const bottoms = random.shuffled(otherColours).slice(0, 2);
  const lower = random.pick([
    {zh: '短裤', en: 'shorts', draw: shorts},
    {zh: '裙子', en: 'skirt', draw: skirt},
  ]);
  const [xs, ys] = [spaced(tops.length, 78, 190), [84, 158]];
  const cells = bottoms.flatMap((bottom, row) =>
    tops.map((top, column) => {
      const outfit = [thingAt(lower.draw(bottom.paint), 50, 72, 50), thingAt(shirt(top.paint), 50, 31, 58)];
      const label = {zh: `${top.zh}上衣配${bottom.zh}${lower.zh}`, en: `${top.en} shirt, ${bottom.en} ${lower.en}`};
      return {box: squareAt(xs[column]!, ys[row]!, 68), piece: {value: `${top.en}-${bottom.en}`, label, show: outfit}};
    }),
  );
  const taken = random.shuffled(cells).slice(0, tops.length + 1);
  const gaps = cells.filter(cell => taken.includes(cell));
  return {
    ask: {zh: '把每一种搭配都放进表格', en: 'Complete the table of all the outfits.'},
    show: [
      ground(random),
      ...tops.map(({paint}, i) => thingAt(shirt(paint), xs[i]!, 26, 42)),
      ...bottoms.map(({paint}, i) => thingAt(lower.draw(paint), xs[0]! - 68, ys[i]!, 44)),
      ...cells.flatMap(cell => [
        ...whiteSlab(cell.box),
        ...(taken.includes(cell) ? [] : [g(0, 0, cell.piece.show, {x0: cell.box.x, y0: cell.box.y, sc: 0.68})]),
      ]),
    ],
    ...byPlacing(
      taken.map(({piece}) => piece),
      gaps.map(({box, piece}) => ({...box, label: piece.label})),
      gaps.map(({piece}) => [piece.value]),
    ),
    size: tops.length > 2 ? 0.7 : 0.3,
  };
}

/** How many ways are there, with about as many things as the argument says? */
export const ways: Maker = (random, argument) => {
  const most = Number(argument);
  return anyForm(random, [
    [4, () => pairUp(random, most)],
    [2, () => twoDigitNumbers(random, most)],
    [2, () => meetings(random, most)],
    [2, () => routes(random, most)],
    [4, () => completeTable(random, most)],
  ]);
};
