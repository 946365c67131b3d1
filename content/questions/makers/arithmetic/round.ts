import {C, ln, type N, sh, tx} from '../../../art/kit';
import type {Random} from '../../Random';
import type {Draft, Maker} from '../Maker';
import {byKeys, byPlacing} from '../shared/answering';
import {distinct, range} from '../shared/lists';
import {tiles} from '../shared/options';
import {ground} from '../shared/pictures';
import {dot, friends, paintAt, sheet, tile} from './drawing';
import {saying} from './models';
import {grouped, numberInTable} from './places';

const nearest = (number: number, unit: number) => Math.floor((number + unit / 2) / unit) * unit;

/** Above `units × unit`, and never just halfway, where "nearest" would have two answers. */
function numberAbove(random: Random, units: number, unit: number) {
  const offset = random.whole(unit / 20, unit * 0.45);
  return units * unit + (random.part() < 0.5 ? offset : unit - offset);
}

function numberLine(number: number, unit: number): N[] {
  const low = number - (number % unit);
  const x = 44 + (232 * (number - low)) / unit;
  const flag = Math.min(Math.max(x, 66), 254);
  const ticks = range(11).map(i => `M${44 + 23.2 * i} ${i % 5 ? 113 : 108}V${i % 5 ? 127 : 132}`);
  return [
    ln('M18 120H302', C.body, 3),
    ln(ticks.join(''), C.body, 2),
    ...[0, 1].map(end => tx(grouped(low + end * unit), 44 + 232 * end, 152, unit > 100 ? 17 : 24)),
    tx(grouped(low + unit / 2), 160, 148, 14, C.mute),
    sh(`M${x - 9} 82H${x + 9}L${x} 106Z`, C.orange),
    ...tile(grouped(number), flag, 62, unit > 100 ? 112 : 76, 46, C.orange, 25),
    dot(x, 120, 6, C.orange),
  ];
}

const unitName = (unit: number) => (unit > 100 ? {zh: '万', en: 'ten thousand'} : {zh: '百', en: 'hundred'});

function roundOne(random: Random, unit: number, units: number): Omit<Draft, 'size'> {
  const isInTable = unit > 100 && random.part() < 0.55;
  const number = numberAbove(random, isInTable ? units * 10 + random.whole(0, 9) : units, unit);
  const answer = nearest(number, unit);
  const {zh, en} = unitName(unit);
  return {
    ask: {
      zh: unit > 100 ? `把${number}四舍五入到${zh}位，是多少？` : `${number}最接近哪个整${zh}数？`,
      en: `Round ${grouped(number).en} to the nearest ${en}.`,
    },
    text: '',
    show: [ground(random), ...(isInTable ? numberInTable(number, 56) : numberLine(number, unit))],
    ...byKeys(random, answer, [answer + (answer > number ? -unit : unit), nearest(number, unit / 10)], {step: unit}),
  };
}

function estimate(random: Random, unit: number, units: number): Omit<Draft, 'size'> {
  // Both lie so near a round number that rounding the exact result gives the same.
  const near = (count: number) => count * unit + random.pick([-1, 1]) * random.whole(1, unit / 5);
  const whole = Math.max(units + 1, 4);
  const part = random.whole(2, whole - 2);
  const isAdding = random.part() < 0.55;
  const sum = isAdding ? `${near(whole - part)}+${near(part)}` : `${near(whole)}-${near(part)}`;
  return {
    ask: {zh: '先看成整百数再算，大约是多少？', en: 'Round each to the nearest hundred, then work it out.'},
    text: '',
    show: [ground(random), ...saying(random.pick(friends), `${sum}≈?`, 29)],
    ...byKeys(random, (isAdding ? whole : whole - part) * unit, [], {step: unit}),
  };
}

function matchThree(random: Random, unit: number, units: number): Omit<Draft, 'size'> {
  const low = Math.min(units, 6);
  const numbers = distinct(random, 3, low, low + 2).map(count => numberAbove(random, count, unit));
  const targets = numbers.map((number, i) => ({x: 184, y: 14 + 60 * i, w: 112, h: 52, label: grouped(number)}));
  const {zh, en} = unitName(unit);
  return {
    ask: {zh: `给每个数找到最接近的整${zh}数`, en: `Round each number to the nearest ${en}.`},
    show: [
      ground(random),
      ...targets.flatMap((target, i) => [
        ...tile(target.label, 80, target.y + 26, 112, 52, paintAt(low + i), 26),
        tx('≈', 160, target.y + 25, 26),
        sheet(target),
      ]),
    ],
    ...byPlacing(
      tiles(range(4, low).map(count => count * unit)),
      targets,
      numbers.map(number => nearest(number, unit)),
      'many',
    ),
  };
}

/** Rounding to hundreds, where sums are estimated too, or to ten thousands. */
export const round: Maker = (random, argument) => {
  const unit = Number(argument);
  const units = random.whole(1, 8);
  const form = random.part();
  const make = form < 0.3 ? matchThree : form < 0.65 && unit === 100 ? estimate : roundOne;
  return {...make(random, unit, units), size: units + random.part()};
};
