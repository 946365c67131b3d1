import {tx} from '../../../art/kit';
import type {Random} from '../../Random';
import type {ByLanguage} from '../../types';
import {slot} from '../geometry/boards';
import {arrow, paints} from '../geometry/plane';
import {byKeys, byPlacingPieces} from '../shared/answering';
import {type Form, grown, makerOf} from '../shared/forms';
import {some} from '../shared/lists';
import {ground} from '../shared/pictures';
import {dial, dialCard, digital, hourOf} from './dial';

const START = {zh: '开始', en: 'start'};
const END = {zh: '结束', en: 'end'};

const shortEvents = [
  {zh: '画画', en: 'art class'},
  {zh: '踢球', en: 'ball game'},
  {zh: '游泳', en: 'swim'},
  {zh: '散步', en: 'walk'},
];
const longEvents = [
  {zh: '郊游', en: 'trip'},
  {zh: '坐火车', en: 'train ride'},
  {zh: '爬山', en: 'hike'},
  {zh: '运动会', en: 'sports day'},
];

/** Whole hours, or minutes within one hour; only hard spans of minutes pass the full hour. */
function spanOf(random: Random, hard: number, step: number) {
  if (step === 60) {
    const hours = grown(random, hard, 1, 5);
    const start = random.pick([random.whole(7, 12 - hours), random.whole(1, 8 - hours)]);
    return {start: 60 * start, length: 60 * hours};
  }
  const fives = grown(random, hard, 2, 10);
  const past = hard < 0.25 ? 0 : random.whole(0, hard < 0.65 ? 12 - fives : 11);
  return {start: 60 * random.pick([1, 2, 3, 4, 5, 8, 9, 10]) + 5 * past, length: 5 * fives};
}

const lengthOf = (minutes: number): ByLanguage =>
  minutes % 60
    ? {zh: `${minutes}分钟`, en: `${minutes} minutes`}
    : {zh: `${minutes / 60}小时`, en: minutes === 60 ? '1 hour' : `${minutes / 60} hours`};

/** The end, then two ends that are a step or two off. */
function ends(random: Random, start: number, length: number, step: number) {
  const offs = [-2, -1, 1, 2].map(by => by * step).filter(by => length + by > 0);
  return [0, ...some(random, offs, 2)].map(by => start + length + by);
}

const howLong =
  (step: number): Form =>
  (random, hard) => {
    const {start, length} = spanOf(random, hard, step);
    const inHours = step === 60;
    const {zh, en} = random.pick(inHours ? longEvents : shortEvents);
    const colour = random.pick(paints);
    const end = start + length;
    return {
      ask: inHours
        ? {zh: `${zh}用了几小时？`, en: `How many hours did the ${en} last?`}
        : {zh: `${zh}用了多少分钟？`, en: `How many minutes did the ${en} last?`},
      show: [
        ground(random),
        ...dial(start, [76, 86], 68, colour),
        arrow([170, 86], 0, 20),
        ...dial(end, [244, 86], 68, colour),
        tx(START, 76, 177, 16),
        tx(END, 244, 177, 16),
      ],
      ...(inHours
        ? byKeys(random, length / 60, [hourOf(end)], {unit: {zh: '小时', en: 'h'}})
        : byKeys(random, length, [end % 60, length / 5], {unit: {zh: '分钟', en: 'min'}, step: 5})),
    };
  };

const timeLater =
  (step: number): Form =>
  (random, hard) => {
    const {start, length} = spanOf(random, hard, step);
    const {zh, en} = lengthOf(length);
    const times = ends(random, start, length, step).map(digital);
    return {
      ask: {zh: `再过${zh}是什么时间？`, en: `What time will it be in ${en}?`},
      show: [ground(random), ...dial(start, [160, 98], 90, random.pick(paints))],
      by: 'choice',
      answer: times[0]!,
      options: random.shuffled(times).map(value => ({value})),
    };
  };

const placeEnd =
  (step: number): Form =>
  (random, hard) => {
    const {start, length} = spanOf(random, hard, step);
    const words = lengthOf(length);
    const colour = random.pick(paints);
    const target = {x: 186, y: 24, w: 124, h: 124, label: END};
    const [right, ...wrong] = ends(random, start, length, step).map(end => ({show: dialCard(end, colour)}));
    return {
      ask: {zh: `${words.zh}后是什么时间？把钟放上去`, en: `Place the clock that shows the time ${words.en} later.`},
      show: [
        ground(random),
        ...dial(start, [76, 86], 68, colour),
        arrow([176, 86], 0, 24),
        slot(target),
        tx({zh: '现在', en: 'now'}, 76, 177, 16),
        tx({zh: `${words.zh}后`, en: `${words.en} later`}, 246, 177, 16),
      ],
      ...byPlacingPieces(random, [target], [[right!]], wrong),
    };
  };

const formsOf = (step: number) => [howLong, howLong, timeLater, placeEnd].map(form => form(step));

export const span = makerOf({60: formsOf(60), 5: formsOf(5)});
