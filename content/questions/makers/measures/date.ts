import {C, el, g, type N, rc, shade, tx} from '../../../art/kit';
import type {Random} from '../../Random';
import type {Box, ByLanguage} from '../../types';
import {slot} from '../geometry/boards';
import {arrow, paints, tint} from '../geometry/plane';
import {byKeys, byPlacingPieces, byWordCard} from '../shared/answering';
import {type Form, grown, makerOf} from '../shared/forms';
import {range, some} from '../shared/lists';
import {ground} from '../shared/pictures';
import {nthPlace} from '../shared/words';

const weekdays = ['Monday', 'Tuesday', 'Wednesday', 'Thursday', 'Friday', 'Saturday', 'Sunday'].map((en, i) => {
  const sign = '一二三四五六日'.charAt(i);
  return {
    name: {zh: `星期${sign}`, en},
    short: {zh: `星期${sign}`, en: en.slice(0, 3)},
    head: {zh: sign, en: en.slice(0, 3)},
  };
});
/** Monday is 0; any whole number is a day. */
const weekday = (day: number) => weekdays[((day % 7) + 7) % 7]!;
/** The day's name, then two others nearby. */
const namesAround = (random: Random, day: number) =>
  [0, ...some(random, [-2, -1, 1, 2], 2)].map(by => weekday(day + by).name);

const TODAY = {zh: '今天', en: 'today'};
const steps = [
  {by: 1, zh: '明天', en: 'tomorrow', verb: 'will it be'},
  {by: -1, zh: '昨天', en: 'yesterday', verb: 'was it'},
  {by: 2, zh: '后天', en: 'in 2 days', verb: 'will it be'},
  {by: -2, zh: '前天', en: '2 days ago', verb: 'was it'},
];
const stepFor = (random: Random, hard: number) => random.pick(hard < 0.6 ? steps.slice(0, 2) : steps);

/** A leaf of a tear-off calendar. */
const leaf = ({x, y, w, h}: Box, colour: string, head: ByLanguage, words: ByLanguage | string, size: number): N[] => [
  rc(x, y + 4, w, h, 12, C.cloudEdge),
  rc(x, y, w, h, 12, C.white),
  rc(x, y, w, 38, 12, tint(colour, 0.4)),
  rc(x, y + 24, w, 14, 0, tint(colour, 0.4)),
  ...[0.22, 0.78].map(part => rc(x + w * part - 3, y - 7, 6, 14, 3, C.mute)),
  tx(head, x + w / 2, y + 22, 16),
  tx(words, x + w / 2, y + 19 + h / 2, size, words === '?' ? C.violet : C.ink),
];

/** Today's leaf and the one that is asked for, the earlier one on the left. */
function twoLeaves(random: Random, step: (typeof steps)[number], today: ByLanguage): N[] {
  const [colour, other] = random.shuffled(paints);
  const [here, there] = (step.by > 0 ? [12, 180] : [180, 12]).map(x => ({x, y: 36, w: 128, h: 128}));
  return [
    ground(random),
    ...leaf(here!, colour!, TODAY, today, 21),
    step.by > 0 ? arrow([172, 104], 0, 24) : arrow([148, 104], 180, 24),
    ...leaf(there!, other!, {zh: step.zh, en: step.en}, '?', 44),
  ];
}

const nearDay: Form = (random, hard) => {
  const today = random.whole(0, 6);
  const step = stepFor(random, hard);
  const {name} = weekday(today);
  return {
    ask: {
      zh: `今天是${name.zh}，${step.zh}是星期几？`,
      en: `Today is ${name.en}. What day ${step.verb} ${step.en}?`,
    },
    show: twoLeaves(random, step, name),
    ...byWordCard(random, namesAround(random, today + step.by)),
  };
};

const dayTile = (day: number): N[] => [rc(2, 2, 96, 96, 14, tint(C.yellow, 0.6)), tx(weekday(day).short, 50, 50, 28)];

/** A train of four days in a row. `gaps` are the wagons that stay empty. */
function dayTrain(random: Random, hard: number, gapCount: number) {
  // Easy trains stay within Monday to Sunday.
  const first = random.whole(0, hard < 0.5 ? 3 : 6);
  const gaps = some(random, range(4), gapCount).toSorted((a, b) => a - b);
  const colours = random.shuffled(paints);
  const seats = range(4).map(i => ({x: 58 + 65 * i, y: 66, w: 56, h: 56, label: nthPlace(i)}));
  const wheel = (x: number) => [el(x, 136, 8, 8, C.ink), el(x, 136, 3, 3, C.line)];
  const show = [
    ground(random),
    rc(6, 143, 308, 4, 2, C.line),
    rc(30, 120, 250, 4, 0, C.mute),
    el(17, 64, 6, 5, C.white),
    el(25, 51, 9, 7, C.white),
    rc(12, 76, 9, 22, 2, C.mute),
    rc(26, 74, 25, 40, 5, colours[4]!),
    rc(31, 80, 15, 14, 3, C.white),
    rc(6, 96, 45, 36, 8, colours[4]!),
    ...[17, 40].flatMap(wheel),
    ...seats.flatMap((seat, i) => [
      rc(seat.x - 3, 66, 62, 66, 10, shade(colours[i]!)),
      rc(seat.x - 3, 63, 62, 65, 10, colours[i]!),
      ...[seat.x + 12, seat.x + 44].flatMap(wheel),
      gaps.includes(i) ? slot(seat) : g(0, 0, dayTile(first + i), {x0: seat.x, y0: seat.y, sc: 0.56}),
    ]),
  ];
  return {show, days: gaps.map(i => first + i), seats: gaps.map(i => seats[i]!), first};
}

const missingDay: Form = (random, hard) => {
  const {show, days, seats} = dayTrain(random, hard, 1);
  return {
    ask: {zh: '小火车上少了星期几？', en: 'Which day is missing from the train?'},
    show: [...show, tx('?', seats[0]!.x + 28, 94, 30, C.violet)],
    ...byWordCard(random, namesAround(random, days[0]!)),
  };
};

const placeDays: Form = (random, hard) => {
  const {show, days, seats, first} = dayTrain(random, hard, grown(random, hard, 2, 3));
  const piece = (day: number) => ({value: weekday(day).name.en, label: weekday(day).name, show: dayTile(day)});
  const solution = days.map(day => [piece(day)]);
  return {
    ask: {zh: '按顺序排一排，空车厢里是星期几？', en: 'Put the days on the train in order.'},
    show,
    ...byPlacingPieces(random, seats, solution, [piece(first + random.whole(4, 6))]),
  };
};

// Without February, whose length depends on the year.
const months = 'January February March April May June July August September October November December'
  .split(' ')
  .map((en, i) => ({name: {zh: `${i + 1}月`, en}, days: [4, 6, 9, 11].includes(i + 1) ? 30 : 31}))
  .filter(({name}) => name.en !== 'February');

/** The page of a month, or its first weeks. The 1st is a Friday at the latest, so five weeks hold every month. */
function calendar(random: Random, weeks: number) {
  const {name, days} = random.pick(months);
  const first = random.whole(0, 4);
  const colour = random.pick(paints);
  const height = Math.floor(140 / weeks);
  const cellOf = (date: number): Box => {
    const place = first + date - 1;
    return {x: 13 + 42 * (place % 7), y: 54 + height * Math.floor(place / 7), w: 42, h: height};
  };
  const dates = range(Math.min(days, 7 * weeks - first), 1);
  const draw = (hidden: number[], beneath: N[] = []): N[] => [
    rc(4, 4, 312, 196, 14, C.cloudEdge),
    rc(4, 0, 312, 196, 14, C.paper),
    rc(4, 0, 312, 30, 14, tint(colour, 0.4)),
    rc(4, 16, 312, 14, 0, tint(colour, 0.4)),
    tx(name, 160, 15, 17),
    ...weekdays.map(({head}, i) => tx(head, 34 + 42 * i, 43, 14, C.night)),
    ...beneath,
    ...dates
      .filter(date => !hidden.includes(date))
      .map(date => tx(date, cellOf(date).x + 21, cellOf(date).y + height / 2, 17)),
  ];
  const spot = (date: number) => el(cellOf(date).x + 21, cellOf(date).y + height / 2, 16, 13.5, C.yellow);
  return {name, dates, first, cellOf, draw, spot};
}

const nearDate: Form = (random, hard) => {
  const {name} = random.pick(months);
  const today = grown(random, hard, 3, 28);
  const step = stepFor(random, hard);
  return {
    ask: {zh: `${step.zh}是几号？`, en: `What date ${step.verb} ${step.en}?`},
    show: twoLeaves(random, step, {zh: `${name.zh}${today}号`, en: `${today} ${name.en.slice(0, 3)}`}),
    ...byKeys(random, today + step.by, [today - step.by]),
  };
};

const coveredDate: Form = (random, hard) => {
  const {cellOf, draw, spot} = calendar(random, 5);
  const today = grown(random, hard, 2, 29);
  const {x, y, w, h} = cellOf(today);
  return {
    ask: {zh: '问号处是今天，今天是几号？', en: 'The “?” is today. What date is it?'},
    show: draw([today], [spot(today), tx('?', x + w / 2, y + h / 2, 19, C.night)]),
    ...byKeys(random, today),
  };
};

const nthWeekday: Form = (random, hard) => {
  const {dates, first, draw} = calendar(random, 5);
  const day = random.whole(0, 6);
  const nth = grown(random, hard, 0, 3);
  const {zh, en} = weekday(day).name;
  const date = dates.filter(each => (first + each - 1) % 7 === day)[nth]!;
  return {
    ask: {
      zh: `这个月的第${'一二三四'.charAt(nth)}个${zh}是几号？`,
      en: `What date is the ${['first', 'second', 'third', 'fourth'][nth]} ${en}?`,
    },
    show: draw([]),
    ...byKeys(random, date, [date - 7, date + 1, date - 1]),
  };
};

const dayOfDate: Form = (random, hard) => {
  const {name, first, draw, spot} = calendar(random, 5);
  const date = random.whole(1, 30);
  return {
    ask: {zh: `${name.zh}${date}号是星期几？`, en: `What day of the week is ${date} ${name.en}?`},
    show: draw([], hard < 0.5 ? [spot(date)] : []),
    ...byWordCard(random, namesAround(random, first + date - 1)),
  };
};

const placeDates: Form = (random, hard) => {
  const {dates, cellOf, draw} = calendar(random, 3);
  const gaps = some(random, dates, grown(random, hard, 2, 4)).toSorted((a, b) => a - b);
  const targets = gaps.map((date, i) => ({
    x: cellOf(date).x + 2,
    y: cellOf(date).y + 4,
    w: 38,
    h: 38,
    label: nthPlace(i),
  }));
  const solution = gaps.map(date => [{value: String(date)}]);
  return {
    ask: {zh: '把日期放回日历里', en: 'Put the dates back on the calendar.'},
    show: draw(gaps, targets.map(slot)),
    ...byPlacingPieces(random, targets, solution),
  };
};

export const calendarDate = makerOf({
  week: [nearDay, missingDay, placeDays],
  month: [nearDate, nearDate, coveredDate, nthWeekday, dayOfDate, placeDates, placeDates],
});
