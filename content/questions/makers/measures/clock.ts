import {squareAt} from '../../groups';
import type {Random} from '../../Random';
import type {ByLanguage} from '../../types';
import {captioned, slot} from '../geometry/boards';
import {paints, type Point} from '../geometry/plane';
import {byPictureCard, byPlacingOne, byPlacingPieces} from '../shared/answering';
import {type Form, makerOf} from '../shared/forms';
import {range, some} from '../shared/lists';
import {marker} from '../shared/options';
import {ground} from '../shared/pictures';
import {dial, dialCard, digital, hourOf, towards} from './dial';

const HALF_DAY = 720;

/** Whole and half hours in words, other times in digits. */
function spoken(time: number): ByLanguage {
  const hour = hourOf(time);
  if (time % 60 === 0) return {zh: `${hour}时`, en: `${hour} o’clock`};
  if (time % 60 === 30) return {zh: `${hour}时半`, en: `half past ${hour}`};
  return {zh: `${hour}时${time % 60}分`, en: digital(time)};
}

/**
 * A time in steps of `step` minutes. Half hours are mixed with a few whole ones, so that the child has to tell them
 * apart.
 */
function timeOf(random: Random, hard: number, step: number) {
  const hour = 60 * random.whole(0, 11);
  if (step === 60) return hour;
  if (step === 30) return hour + (random.part() < 0.9 ? 30 : 0);
  return hour + 5 * (hard < 0.4 ? random.whole(1, 6) : random.whole(1, 11));
}

/** The time, then two misreadings: a neighbouring hour, the hands swapped, the wrong minutes. */
function withMisreadings(random: Random, time: number, step: number) {
  const minutes = time % 60;
  const hour = time - minutes;
  const swapped = 12 * minutes + 5 * (hour / 60);
  const wrong = {
    60: [time + 60, time - 60, time + 120, time - 120, 0],
    30: [time + 60, time - 60, time + 30, time - 30],
  }[step] ?? [time + 60, time + 5, time - 5, swapped, hour + 60 - minutes];
  const different = new Set(wrong.map(each => (each + HALF_DAY) % HALF_DAY));
  different.delete(time);
  return [time, ...some(random, [...different], 2)];
}

const readClock =
  (step: number): Form =>
  (random, hard) => {
    const time = timeOf(random, hard, step);
    const inWords = step > 5 && random.part() > hard;
    const times = random.shuffled(withMisreadings(random, time, step));
    return {
      ask: {zh: step === 5 ? '现在是几时几分？' : '现在是什么时间？', en: 'What time is it?'},
      show: [ground(random), ...dial(time, [160, 98], 90, random.pick(paints))],
      by: 'choice',
      answer: digital(time),
      options: times.map(each => ({value: digital(each), ...(inWords && {label: spoken(each)})})),
    };
  };

const whichClock =
  (step: number): Form =>
  (random, hard) => {
    const time = timeOf(random, hard, step);
    const {zh, en} = spoken(time);
    const colours = random.shuffled(paints);
    const pictures = withMisreadings(random, time, step).map((each, i) => dialCard(each, colours[i]!));
    return {
      ask: {zh: `哪个钟面是${zh}？`, en: `Which clock shows ${en}?`},
      show: [],
      ...byPictureCard(random, pictures),
    };
  };

const labelClocks =
  (step: number): Form =>
  (random, hard) => {
    const times = withMisreadings(random, timeOf(random, hard, step), step);
    const shown = random.shuffled(times.slice(0, 2));
    const colours = random.shuffled(paints);
    const {show, targets} = captioned(random, 2, ({x, w}, i) => dial(shown[i]!, [x + w / 2, 74], 68, colours[i]!), 80);
    const tile = (time: number) => ({value: digital(time)});
    const solution = shown.map(time => [tile(time)]);
    return {
      ask: {zh: '把时间放到钟的下面', en: 'Put the right time under each clock.'},
      show,
      ...byPlacingPieces(random, targets, solution, [tile(times[2]!)]),
    };
  };

/** A hand is missing: the short one at whole hours, the long one otherwise. */
const pointHand =
  (step: number): Form =>
  (random, hard) => {
    const time = timeOf(random, hard, step);
    const isHour = step === 60;
    const number = isHour ? time / 60 : (time % 60) / 5;
    // Two numbers apart at least, or the targets would overlap.
    const others = some(random, range(5, 1), 3).map(i => (number + 2 * i) % 12);
    const numbers = [number, ...others].toSorted((a, b) => a - b);
    const middle: Point = [160, 100];
    const targets = numbers.map(each => ({
      ...squareAt(...towards(middle, each % 3 ? 86 : 81, each), 36),
      label: {zh: `数字${each || 12}旁边`, en: `Beside the ${each || 12}`},
    }));
    const {zh, en} = spoken(time);
    return {
      ask: isHour
        ? {zh: `${zh}，时针指向哪里？放上星星`, en: `At ${en}, where is the short hand? Place the star.`}
        : {zh: `${zh}，分针指向哪里？放上星星`, en: `At ${en}, where is the long hand? Place the star.`},
      show: [
        ground(random),
        ...dial(time, middle, 61, random.pick(paints), isHour ? 'hour' : 'minute'),
        ...targets.map(slot),
      ],
      ...byPlacingOne(marker, targets, numbers.indexOf(number)),
    };
  };

const formsOf = (step: number) =>
  [readClock, readClock, readClock, whichClock, whichClock, labelClocks, step === 30 ? labelClocks : pointHand].map(
    form => form(step),
  );

export const clock = makerOf({60: formsOf(60), 30: formsOf(30), 5: formsOf(5)});
