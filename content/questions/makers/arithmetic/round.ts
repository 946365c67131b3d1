import {C, ln, type N, sh, tx} from '../../../art/kit';
import type {Random} from '../../Random';
import type {Draft, Maker} from '../Maker';
import {byKeys, byPlacing} from '../shared/answering';
import {distinct, range} from '../shared/lists';
import {tiles} from '../shared/options';
import {ground} from '../shared/pictures';
import {dot, paintAt, sheet, tile} from './drawing';
import {grouped, numberInTable} from './places';

const UNIT = 10_000;
const nearest = (number: number, unit = UNIT) => Math.floor((number + unit / 2) / unit) * unit;

/** Above `units × UNIT`, and never just halfway, where "nearest" would have two answers. */
function numberAbove(random: Random, units: number) {
  const offset = random.whole(UNIT / 20, UNIT * 0.45);
  return units * UNIT + (random.part() < 0.5 ? offset : UNIT - offset);
}

function numberLine(number: number): N[] {
  const low = number - (number % UNIT);
  const x = 44 + (232 * (number - low)) / UNIT;
  const flag = Math.min(Math.max(x, 66), 254);
  const ticks = range(11).map(i => `M${44 + 23.2 * i} ${i % 5 ? 113 : 108}V${i % 5 ? 127 : 132}`);
  return [
    ln('M18 120H302', C.body, 3),
    ln(ticks.join(''), C.body, 2),
    ...[0, 1].map(end => tx(grouped(low + end * UNIT), 44 + 232 * end, 152, 17)),
    tx(grouped(low + UNIT / 2), 160, 148, 14, C.mute),
    sh(`M${x - 9} 82H${x + 9}L${x} 106Z`, C.orange),
    ...tile(grouped(number), flag, 62, 112, 46, C.orange, 25),
    dot(x, 120, 6, C.orange),
  ];
}

function roundOne(random: Random, units: number): Omit<Draft, 'size'> {
  const isInTable = random.part() < 0.55;
  const number = numberAbove(random, isInTable ? units * 10 + random.whole(0, 9) : units);
  const answer = nearest(number);
  return {
    ask: {
      zh: `把${number}四舍五入到万位，是多少？`,
      en: `Round ${grouped(number).en} to the nearest ten thousand.`,
    },
    text: '',
    show: [ground(random), ...(isInTable ? numberInTable(number, 56) : numberLine(number))],
    ...byKeys(random, answer, [answer + (answer > number ? -UNIT : UNIT), nearest(number, UNIT / 10)], {step: UNIT}),
  };
}

function matchThree(random: Random, units: number): Omit<Draft, 'size'> {
  const low = Math.min(units, 6);
  const numbers = distinct(random, 3, low, low + 2).map(count => numberAbove(random, count));
  const targets = numbers.map((number, i) => ({x: 184, y: 14 + 60 * i, w: 112, h: 52, label: grouped(number)}));
  return {
    ask: {zh: '给每个数找到最接近的整万数', en: 'Round each number to the nearest ten thousand.'},
    show: [
      ground(random),
      ...targets.flatMap((target, i) => [
        ...tile(target.label, 80, target.y + 26, 112, 52, paintAt(low + i), 26),
        tx('≈', 160, target.y + 25, 26),
        sheet(target),
      ]),
    ],
    ...byPlacing(
      tiles(range(4, low).map(count => count * UNIT)),
      targets,
      numbers.map(number => nearest(number)),
      'many',
    ),
  };
}

/** Rounding to ten thousands. */
export const round: Maker = random => {
  const units = random.whole(1, 8);
  const make = random.part() < 0.3 ? matchThree : roundOne;
  return {...make(random, units), size: units + random.part()};
};
