import {C, ln, type N, rc, tx} from '../../../art/kit';
import {card, groups, inset, packed, squareAt, thingIn} from '../../groups';
import type {Random} from '../../Random';
import {counted, snacks, type Thing, things} from '../../things';
import type {Box} from '../../types';
import type {Draft, Maker} from '../Maker';
import {byFilling, byNumberCard, byPlacing, byPlacingPieces} from '../shared/answering';
import {anyForm, ramp} from '../shared/forms';
import {range} from '../shared/lists';
import {nearMisses, tiles} from '../shared/options';
import {ground} from '../shared/pictures';
import {numbered} from '../shared/words';
import {badge, dish, paints, pale, query, slab, whiteSlab} from './props';

type Bond = {whole: number; known: number; size: number};

const wholes: Record<string, number[]> = {5: [2, 3, 3, 4, 4, 4, 5, 5, 5, 5], 9: [6, 7, 8, 9], 10: [10]};

const plates: Box[] = [14, 170].map(x => ({x, y: 84, w: 136, h: 102}));
const branches = ln('M160 40L82 88M160 40L238 88', C.line, 5);
const total = (whole: number) => badge(whole, 160, 38, 27, pale(C.sky, 0.5));
/** The known part lies left or right. */
const sides = (random: Random) => {
  const [near, far] = random.shuffled(plates);
  return {near: near!, far: far!};
};
const served = (thing: Thing, count: number, plate: Box): N[] => [
  ...dish(plate),
  ...packed(thing.draw, count, inset(plate, 7), 40),
];
const numberOn = (count: number, {x, y, w}: Box) =>
  badge(count, x < 160 ? x + 16 : x + w - 16, y - 8, 16, pale(C.sky, 0.5));

function otherPart(random: Random, {whole, known, size}: Bond): Draft {
  const {near, far} = sides(random);
  const parts = near.x < far.x ? [known, '几'] : ['几', known];
  return {
    ask: {zh: `${whole}可以分成${parts.join('和')}？`, en: `${whole} splits into ${known} and how many?`},
    show: [
      ground(random),
      branches,
      ...total(whole),
      ...served(random.pick(snacks), known, near),
      ...numberOn(known, near),
      ...dish(far),
      ...query(far.x + far.w / 2, far.y + far.h / 2, 26),
    ],
    ...byNumberCard(random, whole - known),
    size,
  };
}

function joined(random: Random, {whole, known, size}: Bond): Draft {
  const thing = random.pick(snacks);
  const parts = [known, whole - known];
  return {
    ask: {zh: `${parts.join('和')}合起来是几？`, en: `What do ${parts.join(' and ')} make?`},
    show: [
      ground(random),
      branches,
      ...query(160, 38, 27),
      ...plates.flatMap((plate, i) => [...served(thing, parts[i]!, plate), ...numberOn(parts[i]!, plate)]),
    ],
    ...byNumberCard(random, whole, {most: 10}),
    size,
  };
}

function hidden(random: Random, {whole, known, size}: Bond): Draft {
  const thing = random.pick(snacks);
  const all = counted(thing, whole);
  const {near, far} = sides(random);
  const paint = random.pick(paints);
  return {
    ask: {zh: `一共${all.zh}，盒子里有几${thing.measure}？`, en: `${all.en} in all. How many are in the box?`},
    show: [
      ground(random),
      branches,
      ...total(whole),
      ...served(thing, known, near),
      ...slab({x: far.x + 10, y: far.y + 14, w: far.w - 20, h: far.h - 14}, paint),
      ...slab({...far, h: 22}, pale(paint, 0.25), 8),
      ...query(far.x + far.w / 2, far.y + 62, 22),
    ],
    ...byNumberCard(random, whole - known),
    size: size + 0.15,
  };
}

function tenFrame(random: Random, {known, size}: Bond): Draft {
  const {draw} = random.pick(things);
  const cells = range(10).map(i => squareAt(48 + 56 * (i % 5), 96 + 56 * Math.floor(i / 5), 50));
  return {
    ask: {zh: `${known}和几凑成10？`, en: `${known} and how many make 10?`},
    show: [
      ground(random),
      rc(16, 64, 288, 122, 14, pale(random.pick(paints), 0.45)),
      ...cells.flatMap(cell => whiteSlab({...cell, h: 48})),
      ...cells.slice(0, known).map(cell => thingIn(draw, cell, 0.8)),
      tx(`${known} +`, 100, 33, 32),
      ...query(155, 32, 19),
      tx('= 10', 218, 33, 32),
    ],
    ...byNumberCard(random, 10 - known),
    size: size - 0.15,
  };
}

/** One plate is served, the other one is the target. */
function emptyPlate(random: Random, {whole, known}: Bond) {
  const thing = random.pick(snacks);
  const {near, far} = sides(random);
  return {
    thing,
    all: counted(thing, whole),
    target: {...inset(far, 7), label: {zh: '空盘子', en: 'empty plate'}},
    show: [
      ground(random),
      branches,
      ...total(whole),
      ...served(thing, known, near),
      ...numberOn(known, near),
      ...dish(far),
    ],
  };
}

function fillPlate(random: Random, asked: Bond): Draft {
  const {whole, known, size} = asked;
  const {thing, all, target, show} = emptyPlate(random, asked);
  return {
    ask: {zh: `摆一摆，让两盘一共有${all.zh}`, en: `Fill the plate to make ${all.en} in all.`},
    show,
    ...byFilling(thing, [{...target, holds: whole <= 5 ? 6 : 12}], whole - known),
    size,
  };
}

function choosePortion(random: Random, asked: Bond): Draft {
  const {whole, known, size} = asked;
  const {thing, all, target, show} = emptyPlate(random, asked);
  const counts = [whole - known, ...nearMisses(random, whole - known, 10)];
  const [right, ...wrong] = groups(thing, counts, inset(card, 6), 'dice').map(portion => ({show: portion}));
  return {
    ask: {zh: `选一份放进空盘，凑成${all.zh}`, en: `Choose the portion that makes ${all.en} in all.`},
    show,
    ...byPlacingPieces(random, [target], [[right!]], wrong),
    size,
  };
}

function numberParts(random: Random, {whole, known, size}: Bond): Draft {
  const thing = random.pick(snacks);
  const parts = [known, whole - known];
  const targets = plates.map(({x}, i) => ({
    ...squareAt(x < 160 ? 38 : 282, 50, 46),
    label: numbered('盘', 'plate', i),
  }));
  return {
    ask: {zh: `看图，${whole}分成了几和几？`, en: `How is ${whole} split? Put the number above each plate.`},
    show: [ground(random), branches, ...total(whole), ...plates.flatMap((plate, i) => served(thing, parts[i]!, plate))],
    ...byPlacing(
      tiles(random.shuffled([...parts, ...nearMisses(random, known, 10)])),
      targets,
      parts.map(part => [String(part)]),
      'many',
    ),
    size,
  };
}

/** A number and its two parts. */
export const bond: Maker = (random, argument) => {
  const pool = wholes[argument];
  if (!pool) throw new Error(`No lesson splits numbers up to ${argument}`);
  const whole = random.pick(pool);
  const known = random.whole(1, whole - 1);
  const asked = {whole, known, size: ramp(whole - known, 0, Number(argument))};
  return anyForm(random, [
    [3, () => otherPart(random, asked)],
    [2, () => hidden(random, asked)],
    // Where the whole is always ten, asking for it would be no question.
    [2, () => (whole === 10 ? tenFrame : joined)(random, asked)],
    [1, () => fillPlate(random, asked)],
    [1, () => choosePortion(random, asked)],
    [1, () => numberParts(random, asked)],
  ]);
};
