import {C, el, g, ln, type N, rc, shade, tx} from '../../../art/kit';
import {thingAt} from '../../groups';
import type {Random} from '../../Random';
import type {ByLanguage} from '../../types';
import type {Draft, Maker} from '../Maker';
import {byKeys, byPlacing} from '../shared/answering';
import {distinct, range, total} from '../shared/lists';
import {tiles} from '../shared/options';
import {ground} from '../shared/pictures';
import {counted} from '../shared/words';
import {cube, rod} from './counters';
import {friends, paintAt, pale, sheet, tile} from './drawing';
import {saying} from './models';
import {grouped, numberInTable, placeAt, placeTable} from './places';

type Asked = Omit<Draft, 'size'>;
const [TEN, ONE] = [rod(C.orange), cube(C.sky)];
const HUNDRED = range(10).map(i => g(0, 0, rod(C.green), {x0: 4 * i - 18, y0: 0}));

function blocks(tens: number, ones: number): N[] {
  const step = tens > 6 ? 24 : 30;
  const onesWide = Math.ceil(ones / 5) * 24;
  const left = 160 - (tens * step + (ones ? 20 + onesWide : 0)) / 2;
  return [
    ...range(tens).map(i => thingAt(TEN, left + step * (i + 0.5), 100, 160)),
    ...range(ones).map(i => thingAt(ONE, left + tens * step + 32 + 24 * Math.floor(i / 5), 172 - 21 * (i % 5), 22)),
  ];
}

/** Beads on spikes, one spike per place. */
function abacus(digits: number[]): N[] {
  const step = Math.min(66, 296 / digits.length);
  return [
    ...digits.flatMap((count, i) => {
      const [x, paint] = [160 + step * (i - (digits.length - 1) / 2), paintAt(digits.length - 1 - i)];
      const wide = Math.min(20, step / 2 - 3);
      return [
        ln(`M${x} 14V160`, C.line, 4),
        // A gap after the fifth bead makes long stacks easy to count.
        ...range(count).map(bead =>
          el(x, 150 - 14.5 * bead - (bead > 4 ? 5 : 0), wide, 6.4, paint, {s: shade(paint), w: 1.2}),
        ),
      ];
    }),
    rc(152 - (step * digits.length) / 2, 158, step * digits.length + 16, 32, 10, pale(C.amber)),
    ...digits.map((_, i) =>
      tx(
        placeAt(digits.length - 1 - i).head,
        160 + step * (i - (digits.length - 1) / 2),
        174,
        digits.length > 4 ? 14 : 18,
      ),
    ),
  ];
}
const READ_ABACUS = {zh: '计数器上表示的数是多少？', en: 'What number does the abacus show?'};

function buildOfBlocks(number: number, most: number, ask: ByLanguage): Asked {
  const targets = [1, 0].map((power, i) => ({
    x: 12 + 153 * i,
    y: 40,
    w: 143,
    h: 148,
    holds: power && most <= 20 ? 4 : 12,
    label: placeAt(power).name,
  }));
  const options = [
    {value: '10', label: {zh: '1个十', en: 'A ten'}, show: [thingAt(TEN, 36, 50, 90), tx(10, 70, 50, 28)]},
    {value: '1', label: {zh: '1个一', en: 'A one'}, show: [thingAt(ONE, 38, 50, 34), tx(1, 70, 50, 28)]},
  ];
  return {
    ask,
    show: targets.flatMap(target => [sheet(target), tx(target.label, target.x + target.w / 2, 21, 18)]),
    ...byPlacing(options, targets, [number - (number % 10), number % 10], 'sum'),
  };
}

function tensAndOnes(random: Random, most: number): Draft {
  const number = random.whole(most <= 20 ? 11 : 21, most <= 20 ? most : most - 1);
  const [tens, ones] = [Math.floor(number / 10), number % 10];
  const show = blocks(tens, ones);
  const whole = byKeys(random, number, [ones * 10 + tens, tens + ones, number + 10]);
  const forms: (() => Asked)[] = [
    () => buildOfBlocks(number, most, {zh: `用十和一摆出${number}`, en: `Build ${number} from tens and ones.`}),
    () =>
      buildOfBlocks(number, most, {
        zh: `摆出比${number - 1}多1的数`,
        en: `Build the number that is one more than ${number - 1}.`,
      }),
    () => ({
      ask: {zh: '每条是10个，一共有多少个方块？', en: 'Each rod is 10 cubes. How many cubes in all?'},
      text: '',
      show,
      ...whole,
    }),
    () => ({ask: READ_ABACUS, text: '', show: abacus([tens, ones]), ...whole}),
    () => ({
      ask: {
        zh: `${tens}个十和${ones}个一合起来是多少？`,
        en: `What do ${counted(tens, 'ten')} and ${counted(ones, 'one')} make?`,
      },
      text: `${tens * 10}+${ones}=()`,
      show,
      ...whole,
    }),
    () => ({
      ask: {zh: `${number}里有${tens}个十和几个一？`, en: `${number} is ${counted(tens, 'ten')} and how many ones?`},
      text: `${number}=${tens * 10}+()`,
      show,
      ...byKeys(random, ones, [tens]),
    }),
    () => ({
      ask: {zh: `${number}里有几个十？`, en: `In ${number}, how many tens are there?`},
      text: '',
      show,
      ...byKeys(random, tens, [ones, tens * 10]),
    }),
  ];
  // Up to twenty, leaves out the question for the tens: there is nearly always one.
  const asked = random.pick(most <= 20 ? forms.slice(0, -1) : forms)();
  return {...asked, show: [ground(random), ...asked.show], size: number};
}

/** Squares of a hundred on the left, rods above single cubes on the right. */
function squaresAndBlocks(squares: number, rods: number, cubes: number): N[] {
  const wide = 88 * Math.ceil(squares / 2);
  const left = 160 - (wide + 122) / 2;
  // A gap after the fifth makes long rows easy to count.
  const xOf = (i: number) => left + wide + 7 + 13 * i + (i > 4 ? 6 : 0);
  return [
    ...range(squares).map(i => thingAt(HUNDRED, left + 40 + 88 * Math.floor(i / 2), 56 + 88 * (i % 2), 80)),
    ...range(rods).map(i => thingAt(TEN, xOf(i), 88, 80)),
    ...range(cubes).map(i => thingAt(ONE, xOf(i), 144, 12)),
  ];
}

function countBlocks(random: Random): Asked {
  const [squares, rods, cubes] = [random.whole(2, 4), random.whole(1, 9), random.whole(1, 9)];
  return {
    ask: random.pick([
      {zh: '每片100个，每条10个，一共有多少个方块？', en: 'Each square is 100 cubes, each rod 10. How many in all?'},
      {
        zh: `${squares}个百、${rods}个十和${cubes}个一合起来是多少？`,
        en: `What do ${counted(squares, 'hundred')}, ${counted(rods, 'ten')} and ${counted(cubes, 'one')} make?`,
      },
    ]),
    show: squaresAndBlocks(squares, rods, cubes),
    ...byKeys(random, 100 * squares + 10 * rods + cubes, [100 * squares + 10 * cubes + rods, squares + rods + cubes], {
      step: 10,
    }),
  };
}

/** Ones lead to a whole ten and tens to a whole hundred, because these are the steps at which children stumble. */
const steps = [
  {step: 1, unit: 10, least: 140, zh: '一个一个地数', en: 'Count in ones'},
  {step: 10, unit: 100, least: 200, zh: '十个十个地数', en: 'Count in tens'},
  {step: 100, unit: 10, least: 410, zh: '一百一百地数', en: 'Count in hundreds'},
];

function countOn(random: Random, most: number): Asked {
  const {step, unit, least, zh, en} = random.pick(steps);
  const next = unit * random.whole(least / unit, most / unit);
  const row = [...range(3, -3).map(i => next + i * step), '?'];
  return {
    ask: {zh: `${zh}，下一个数是多少？`, en: `${en}. What comes next?`},
    show: row.flatMap((words, i) => tile(words, 46 + 76 * i, 100, 70, 60, paintAt(i), 30)),
    ...byKeys(random, next, [next + 9 * step, next - 10 * step], {step, most}),
  };
}

function threeDigits(random: Random, most: number): Draft {
  const form = random.part();
  if (form > 0.4) return bigNumber(random, most);
  const asked = (form > 0.2 ? countOn : countBlocks)(random, most);
  return {...asked, show: [ground(random), ...asked.show], size: 3 * random.part()};
}

function bigNumber(random: Random, most: number): Draft {
  const isHuge = most > 10_000;
  const form = random.pick(['build', 'build', 'abacus', 'join', 'digit', 'worth'] as const);
  const step = random.whole(0, 2);
  // Eight targets would be too narrow for a finger.
  const length = isHuge ? Math.min(6 + step, form === 'build' ? 7 : 8) : String(most).length - 1;
  // Zeros are the hard part of writing a number; where one digit is asked for, all digits differ.
  const filled = form === 'digit' || form === 'worth' ? length : isHuge ? 3 : Math.min(length, 4 - step);
  const powers = [length - 1, ...distinct(random, filled - 1, 0, length - 2)].toSorted((a, b) => b - a);
  const used = distinct(random, filled, 1, 9);
  const parts = powers.map((power, i) => used[i]! * 10 ** power);
  const number = total(parts);
  const digits = [...String(number)].map(Number);
  const whole = () =>
    byKeys(random, number, [Number(used.join('')), number - parts[0]! * 0.9], {step: 10 ** powers[1]!});
  const at = random.whole(0, Math.min(3, filled - 2));
  const [digit, {name}] = [used[at]!, placeAt(powers[at]!)];
  const forms: Record<typeof form, () => Asked> = {
    build: () => {
      const {nodes, cells} = placeTable(length, 92);
      const targets = cells.map((cell, i) => ({...cell, label: placeAt(length - 1 - i).name}));
      const sum = {zh: parts.join(' + '), en: parts.map(part => grouped(part).en).join(' + ')};
      return {
        ask: {zh: '在数位表里摆出这个数', en: 'Build this number in the table.'},
        show: [sheet({x: 10, y: 20, w: 300, h: 54}), tx(sum, 160, 47, isHuge ? 19 : 24), ...nodes],
        ...byPlacing(tiles([0, ...used].toSorted()), targets, digits, 'many'),
      };
    },
    abacus: () => ({ask: READ_ABACUS, text: '', show: abacus(digits), ...whole()}),
    join: () => ({
      ask: {zh: '合起来是多少？', en: 'What number do they make together?'},
      // As a formula line, such long numbers would be set too small to read.
      text: '',
      show: parts.flatMap((part, i) => {
        const [y, right] = [100 + 44 * (i - (filled - 1) / 2), 186 + 9 * length];
        const wide = 28 + 17 * (powers[i]! + 1);
        return [
          ...tile('', right - wide / 2, y, wide, 40, paintAt(powers[i]!)),
          tx(grouped(part), right - 14, y - 1.5, 25, C.ink, 'end'),
          ...(i ? [tx('+', right - 17 * length - 44, y - 1, 26)] : []),
        ];
      }),
      ...whole(),
    }),
    digit: () => ({
      ask: {zh: `这个数${name.zh}上的数字是几？`, en: `Which digit is in the ${name.en} place?`},
      text: '',
      show: saying(random.pick(friends), grouped(number), isHuge ? 31 : 40),
      ...byKeys(
        random,
        digit,
        used.filter(other => other !== digit),
      ),
    }),
    worth: () => ({
      ask: {zh: `这个数里的${digit}表示多少？`, en: `What is the ${digit} worth in this number?`},
      text: '',
      show: numberInTable(number, 56),
      ...byKeys(random, parts[at]!, [parts[at]! * 10, parts[at]! / 10], {step: 10 ** powers[at]!}),
    }),
  };
  const asked = forms[form]();
  return {...asked, show: [ground(random), ...asked.show], size: step + used[0]! / 10};
}

/** Place value of the numbers up to the argument. */
export const place: Maker = (random, argument) => {
  const most = Number(argument);
  return (most <= 100 ? tensAndOnes : most <= 1000 ? threeDigits : bigNumber)(random, most);
};
