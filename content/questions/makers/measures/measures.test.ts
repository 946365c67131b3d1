import {C} from '../../../art/kit';
import {makeQuestion} from '../../makeQuestion';
import type {Point} from '../geometry/plane';
import {total} from '../shared/lists';
import {bearing, expectPlaceable, expectSolved, halvesOf, type Leaf, leaves, numbersIn} from '../shared/testing';
import {questionsOf, type Seen, skillsOf, wordsIn} from '../shared/testing';
import {measures} from '.';

const whereIs = (picture: Leaf[], words: string) => picture.find(leaf => wordsIn([leaf])[0] === words)!.points[0]!;

test.each(skillsOf([...Object.keys(measures), 'more ruler']).map(({code}) => code))('%i has pieces to place', code =>
  expectPlaceable(code),
);

test.each([
  ['Triangles', 331, /triangle/],
  ['O’clock', 351, /\d:00|o’clock/],
  ['Half past', 531, /\d:30|half past/],
  ['What date is it?', 533, /date/],
  ['Hours and minutes', 941, /\d:(?!00)|half past/],
])('most questions of "%s" are about it', (_title, code, matter) => {
  for (const hard of [0, 1]) {
    const fitting = Array.from({length: 100}, (_, seed) => makeQuestion(code, seed, hard)).filter(
      ({ask, answer, board}) => matter.test([ask.en, answer, board?.targets[0]?.label?.en].join()),
    );
    expect(fitting.length).toBeGreaterThanOrEqual(75);
  }
});

test('lengths match the numbers on the ruler', () => {
  const markAt = (picture: Leaf[], x: number) => {
    const [zero, one] = ['0', '1'].map(number => whereIs(picture, number)[0]);
    return Math.round((10 * (x - zero!)) / (one! - zero!)) / 10;
  };
  /** Length of each thing on the ruler, from the top. */
  const lengthsOf = ({show, picture}: Seen) =>
    show
      .filter(node => node.t === 'g' && node.y0)
      .map(thing => {
        const scale = thing.t === 'g' ? (thing.sc ?? 1) : 1;
        const xs = leaves([thing]).flatMap(({node, points}) =>
          points.flatMap(([x]) => (node.t === 'el' ? [x - scale * node.rx, x + scale * node.rx] : [x])),
        );
        return markAt(picture, Math.max(...xs)) - markAt(picture, Math.min(...xs));
      });
  const lengthOf = (seen: Seen, letter: string) => lengthsOf(seen)['ABC'.indexOf(letter)]!;
  const longFirst = (seen: Seen) =>
    seen.options.map(({value}) => value).toSorted((a, b) => lengthOf(seen, b) - lengthOf(seen, a));
  expectSolved(
    ['ruler', 'more ruler'],
    [
      [/centimetres long/, seen => lengthsOf(seen).join()],
      [/pencil (.) than pencil (.)/, (seen, long, short) => lengthOf(seen, long) - lengthOf(seen, short)],
      [/^Which pencil.*(long|short)/, (seen, end) => longFirst(seen).at(end === 'long' ? 0 : -1)],
      [/^Order/, seen => longFirst(seen).join('|')],
      [
        /from the flag/,
        ({picture, said, starOn}) => {
          const [flag] = picture.find(({node}) => node.f === C.red)!.points[0]!;
          return starOn(([x]) => markAt(picture, x) - markAt(picture, flag) === said[0]);
        },
      ],
    ],
  );
});

test('metres with centimetres are at most two metres, before larger numbers are taught', () => {
  expect(questionsOf(832).filter(({ask}) => /[2-9] m \d/.test(ask.en))).toEqual([]);
});

test('units are converted with the right factors', () => {
  const factors: Record<string, number> = {cm: 1, m: 100, 'cm²': 1, 'dm²': 100, 'm²': 10000};
  const sizeOf = (words: string) =>
    total([...words.matchAll(/(\d+) ([cd]?m²?)/g)].map(([, number, unit]) => Number(number) * factors[unit!]!));
  expectSolved(
    ['unit'],
    [
      [/^How many (\S+) make (.+)/, (_, unit, given) => sizeOf(given) / factors[unit]!],
      [/^(.+) and how many more cm make (.+)/, (_, part, whole) => sizeOf(whole) - sizeOf(part)],
      [
        /^Order/,
        ({options}) =>
          options
            .toSorted((a, b) => sizeOf(a.label!.en) - sizeOf(b.label!.en))
            .map(({value}) => value)
            .join('|'),
      ],
    ],
    /real/,
  );
});

test('times match the hands of the clock', () => {
  const handOf = (picture: Leaf[], colour: string) =>
    picture.find(({node, points}) => node.s === colour && points.length === 2)?.points;
  /** Part of a full turn, clockwise from twelve. */
  const turnOf = ([from, to]: Point[]) => ((450 - bearing(from!, to!)) % 360) / 360;
  /** The short hand alone tells the time; the long one has to agree with it. */
  function timeOn(picture: Leaf[]) {
    const time = Math.round(720 * turnOf(handOf(picture, C.ink)!)) % 720;
    return Math.round(60 * turnOf(handOf(picture, C.redEdge)!)) % 60 === time % 60 ? time : NaN;
  }
  const timeIn = (words: string) => {
    const [hour, minutes = words.includes('half past') ? 30 : 0] = numbersIn(words);
    return (hour! % 12) * 60 + minutes;
  };
  const tileOf = ({those}: Seen, time: number) =>
    those((_, {value, label}) => timeIn(value) === time && timeIn(label?.en ?? value) === time);
  const later = ({picture, said, ask}: Seen) => (timeOn(picture) + said[0]! * (ask.en.includes('hour') ? 60 : 1)) % 720;
  expectSolved(
    ['clock', 'span'],
    [
      [/^What time is it/, seen => tileOf(seen, timeOn(seen.picture))],
      [/^Which clock shows (.+)/, ({those}, time) => those(card => timeOn(card) === timeIn(time))],
      [
        /under each clock/,
        seen =>
          halvesOf(seen.picture)
            .map(half => tileOf(seen, timeOn(half)))
            .join('|'),
      ],
      [
        /^At (.+), where is the (short|long)/,
        ({starOn}, time, hand) => {
          const number = hand === 'short' ? timeIn(time) / 60 : (timeIn(time) % 60) / 5;
          return starOn(spot => Math.round(12 * turnOf([[160, 100], spot])) % 12 === number);
        },
      ],
      [
        /^How many (hours|minutes)/,
        ({picture}, unit) => {
          const [start, end] = halvesOf(picture).map(timeOn);
          return ((end! - start! + 720) % 720) / (unit === 'hours' ? 60 : 1);
        },
      ],
      [/will it be/, seen => tileOf(seen, later(seen))],
      [/later/, seen => seen.those(card => timeOn(card) === later(seen))],
    ],
  );
});

test('days and dates match the train and the calendar', () => {
  const days = ['Monday', 'Tuesday', 'Wednesday', 'Thursday', 'Friday', 'Saturday', 'Sunday'];
  const dayOf = (words: string) => days.findIndex(day => day.startsWith(words));
  const steps: Record<string, number> = {tomorrow: 1, yesterday: -1, 'in 2 days': 2, '2 days ago': -2};
  const dayOnTrain = (picture: Leaf[], [x]: Point) => {
    const known = wordsIn(picture).find(words => dayOf(words) >= 0)!;
    return days[(dayOf(known) + Math.round((x - whereIs(picture, known)[0]) / 65) + 7) % 7];
  };
  const columnOf = (picture: Leaf[], x: number) => days.findIndex(day => whereIs(picture, day.slice(0, 3))[0] === x);
  /** Counted from the first date that is written, by rows and columns. */
  const dateAt = ({picture, written}: Seen, [x, y]: Point, rowHeight: number) => {
    const [knownX, knownY] = whereIs(picture, String(written[0]));
    return written[0]! + columnOf(picture, x) - columnOf(picture, knownX) + 7 * Math.round((y - knownY) / rowHeight);
  };
  const dayOfDate = (picture: Leaf[], date: number) => days[columnOf(picture, whereIs(picture, String(date))[0])];
  expectSolved(
    ['date'],
    [
      [/^Today is (\w+).* it (?:be )?(.+)\?/, (_, today, step) => days[(dayOf(today) + steps[step]! + 7) % 7]],
      [/missing from the train/, ({picture}) => dayOnTrain(picture, whereIs(picture, '?'))],
      [/on the train/, ({picture, spots}) => spots.map(spot => dayOnTrain(picture, spot)).join('|')],
      [/^What date \w+ it (?:be )?(.+)\?/, ({written}, step) => written[0]! + steps[step]!],
      [/is today/, seen => dateAt(seen, whereIs(seen.picture, '?'), 28)],
      [/dates back/, seen => seen.spots.map(spot => dateAt(seen, spot, 46)).join('|')],
      [/^What day of the week/, ({picture, said}) => dayOfDate(picture, said[0]!)],
      [
        /^What date is the (\w+) (\w+)/,
        ({picture, written}, nth, day) =>
          written.filter(date => dayOfDate(picture, date) === day)[['first', 'second', 'third', 'fourth'].indexOf(nth)],
      ],
    ],
  );
});

test('sums of money match the drawn coins, notes and price tags', () => {
  const worthOf = (picture: Leaf[]) => total(numbersIn(wordsIn(picture)));
  const changeOf = ({written: [price, paid], said}: Seen) => (said[0] === paid ? paid! - price! : NaN);
  expectSolved(
    ['cash', 'change'],
    [
      [/is worth/, ({those, said}) => those(card => worthOf(card) === said[0])],
      [/money is there|does it cost|for both|^Pay exactly|piggy bank/, ({picture}) => worthOf(picture)],
      [/make \$/, ({written: [large, small]}) => large! / small!],
      [/exact money/, ({those, picture}) => those(card => worthOf(card) === worthOf(picture))],
      [/your change/, seen => seen.those(card => worthOf(card) === changeOf(seen))],
      [/change/, changeOf],
    ],
  );
});
