import {Resvg} from '@resvg/resvg-js';
import {minBy} from 'es-toolkit';
import {type N, picture} from '../../../art/kit';
import type {Question} from '../../types';
import {
  atEachHardness,
  expectPlaceable,
  expectSolved,
  fitting,
  gapsOf,
  isIn,
  middleOf,
  numerals,
  skillsOf,
  type Solver,
  sprites,
  thingsIn,
  topmost,
} from '../shared/testing';
import {counting} from '.';

const widthOf = (nodes: N[] = []) =>
  new Resvg(picture(320, 200, nodes), {font: {loadSystemFonts: false}}).getBBox()!.width;
const sign = (word: string) => (/big|long|more/.test(word) ? 1 : -1);
const rectangles = (nodes: N[]) => nodes.filter(node => node.t === 'rc');

/** Gives each target the piece whose rank is that of the sign above it. */
function byRank({show, board, options}: Question, ofSign: (sign: N) => number, ofPiece: (piece?: N[]) => number) {
  const signs = board!.targets.map(target => ofSign(sprites(show).find(({x}) => x === middleOf(target).x)!.node));
  const pieces = options.toSorted((a, b) => ofPiece(a.show) - ofPiece(b.show));
  return signs.map(one => pieces[signs.filter(other => other < one).length]!.value).join('|');
}

/** The long row's lead over the short one. */
function lead({show}: Question) {
  const upper = thingsIn(show).filter(({y}) => y < 100).length;
  return Math.abs(2 * upper - thingsIn(show).length);
}
const leadOf = ({show}: Question, name: string) => 2 * thingsIn(show, name).length - thingsIn(show).length;

/** How many things lie on each plate. */
const servings = ({show}: Question) =>
  rectangles(show)
    .filter(({f}) => f === '#ffffff')
    .map(plate => thingsIn(show).filter(thing => isIn(plate, thing)).length);
function groupsShown(question: Question) {
  const plates = servings(question);
  return new Set(plates).size === 1 ? [plates.length, plates[0]!] : [];
}

/** How many things lie nearest to each target. */
function heaps({show, board}: Question) {
  const xs = board!.targets.map(target => middleOf(target).x);
  const nearest = thingsIn(show).map(thing => minBy(xs, x => Math.abs(x - thing.x)));
  return xs.map(x => nearest.filter(near => near === x).length);
}

/** Counts along the row from its first number. */
function countAlong(question: Question, way: string) {
  const numbers = numerals(question.show);
  const xs = [...numbers, ...gapsOf(question)].map(({x}) => x).toSorted((a, b) => a - b);
  const at = ({x}: {x: number}) => Number(numbers[0]!.words) + xs.indexOf(x) * (way === 'on' ? 1 : -1);
  return numbers.every(one => at(one) === Number(one.words)) ? gapsOf(question).map(at).join('|') : undefined;
}

/** The places of a queue, from the "1" that marks its head. */
const fromHead = <T extends {x: number}>({show}: Question, places: T[]) =>
  places.toSorted((a, b) => (a.x - b.x) * (numerals(show)[0]!.x < 160 ? 1 : -1));

function onLine({show}: Question, x: number) {
  const [first, last] = [numerals(show)[0]!, numerals(show).at(-1)!];
  return Math.round(+first.words + ((+last.words - +first.words) * (x - first.x)) / (last.x - first.x));
}

/** The numbers in the gaps, worked out from each number of the chart; all must agree. */
function inChart({show}: Question, gaps: {x: number; y: number}[], width: number, height: number) {
  const readings = numerals(show).map(({words, x, y}) =>
    gaps.map(gap => +words + Math.round((gap.x - x) / width) + 10 * Math.round((gap.y - y) / height)).join('|'),
  );
  return [...new Set(readings)].join();
}

const solvers: Solver[] = [
  [/^How many (\w+) are there/, ({show}, name) => thingsIn(show, name).length],
  [/^Which card has (\d+) (\w+)/, (q, count, name) => fitting(q, ({show}) => thingsIn(show, name).length === +count)],
  [/^Put (\d+) (\w+) in the basket/, (q, count, name) => thingsIn(q.options[0]!.show, name).length * +count],
  [/under each group|above each plate/, q => heaps(q).join('|')],
  [/under the group of (\d+)/, (q, count) => q.starOn(spot => heaps(q)[q.spots.indexOf(spot)] === +count)],
  [
    /^Which card has one \w+ for each (\w+)/,
    (q, name) => fitting(q, ({show}) => show!.length === thingsIn(q.show, name).length),
  ],
  [/^Give each (\w+) one/, ({show}, name) => thingsIn(show, name).length],
  [/^How many (\w+) must go/, leadOf],
  [/^(?:How many more|Add) (\w+) (?:to )?make the rows equal/, (q, name) => -leadOf(q, name)],
  [/^How many (more|fewer) (\w+) than/, (q, word, name) => sign(word) * leadOf(q, name)],
  [/^Lay out (\d+) more/, (q, extra) => lead(q) + +extra],

  [/^Which \w+ is (?:the )?(big|small)/, (q, word) => topmost(q, ({show}) => sign(word) * widthOf(show))],
  [/^Which card has (more|fewer)/, (q, word) => topmost(q, ({show}) => sign(word) * show!.length)],
  [/right size|just as long/, q => byRank(q, node => widthOf([node]), widthOf)],
  [
    /^Put more with more/,
    q =>
      byRank(
        q,
        node => JSON.stringify(node).length,
        piece => piece!.length,
      ),
  ],
  [
    /^Whose scarf is (?:the )?(long|short)/,
    (q, word) =>
      topmost(q, ({value}) => {
        const {y} = thingsIn(q.show, value)[0]!;
        return (
          sign(word) *
          Math.max(
            ...rectangles(q.show.slice(2))
              .filter(one => isIn(one, {x: 100, y}))
              .map(({w}) => w),
          )
        );
      }),
  ],
  [
    /^Which pencil is (?:the )?(long|short)/,
    (q, word) =>
      topmost(
        q,
        ({show}) =>
          sign(word) *
          rectangles(q.show).find(({w, f}) => w === 16 && f !== '#fb87a2' && JSON.stringify(show).includes(f!))!.h,
      ),
  ],

  [/^(\d+) (?:splits|\w+ in all)/, ({show}, whole) => +whole - thingsIn(show).length],
  [/make (\d+)(?: \w+ in all\.|\?)$/, ({show}, whole) => +whole - thingsIn(show).length],
  [/makes (\d+)/, (q, whole) => fitting(q, ({show}) => thingsIn([...q.show, ...show!]).length === +whole)],
  [/^What do \d+ and \d+ make/, ({show}) => thingsIn(show).length],

  [/^What does the picture show/, q => fitting(q, ({label}) => label!.en === groupsShown(q).join(' groups of '))],
  [
    /^(\d) groups of (\d)\./,
    (q, plates, each) => (groupsShown(q).join() === `${plates},${each}` ? thingsIn(q.show).length : 0),
  ],
  [/^How many groups of (\d) are/, (q, each) => servings(q).filter(count => count === +each).length],
  [/^How many groups of how many/, q => groupsShown(q).join('|')],
  [
    /^Lay out (\d+) \w+ in groups of (\d)/,
    ({options}, all, each) => (+all / +each) * thingsIn(options[0]!.show).length,
  ],
  [/^\d (\w+) share \d+ (\w+)/, ({show}, who, what) => thingsIn(show, what).length / thingsIn(show, who).length],
  [/(\d) on each plate/, ({show}, each) => thingsIn(show).length / +each],
  [
    /equal shares/,
    q =>
      fitting(
        q,
        ({show}) =>
          new Set(rectangles(show!).map(row => thingsIn(show).filter(one => isIn(row, one)).length)).size === 1,
      ),
  ],
  [
    /^Share (\d+) .* (\w+)\.$/,
    ({show}, all, who) =>
      thingsIn(show, who)
        .map((_, _i, {length}) => +all / length)
        .join('|'),
  ],

  [/^Count (on|back)\./, countAlong],
  [/Which place is the (\w+) in/, (q, name) => fromHead(q, thingsIn(q.show)).findIndex(one => one.name === name) + 1],
  [/Who is (\d+)/, (q, place) => fromHead(q, thingsIn(q.show))[+place - 1]!.name],
  [
    /^Put the (\w+) in the (\d)/,
    (q, name, place) =>
      q.board!.targets.map(seat => (seat === fromHead(q, q.board!.targets)[+place - 1] ? name : '')).join('|'),
  ],
  [/^At which number does the (\w+) live/, (q, name) => onLine(q, thingsIn(q.show, name)[0]!.x)],
  [/^Who lives at (\d+)/, (q, home) => fitting(q, ({value}) => onLine(q, thingsIn(q.show, value)[0]!.x) === +home)],
  [
    /homes on the line/,
    q =>
      gapsOf(q)
        .map(({x}) => onLine(q, x))
        .join('|'),
  ],
  [/hiding/, q => inChart(q, thingsIn(q.show), 30.6, 19.2)],
  [/hundred chart/, q => inChart(q, gapsOf(q), 60, 60)],
];

test.each(skillsOf(Object.keys(counting)).filter(({argument}) => argument !== 'ruler'))(
  '$code @$maker $argument: the answer is what the picture shows, and "Make it" has enough to move',
  ({code}) => {
    expectSolved([code], solvers);
    expectPlaceable(code);
  },
);

/** The number in the ask, or else the answer. */
const topic = ({ask, answer}: Question) => Number(/\d+/.exec(ask.en) ?? answer);
const whole = (question: Question) =>
  question.ask.en.startsWith('What do')
    ? +question.answer
    : Math.max(...numerals(question.show).map(({words}) => +words), question.ask.en.includes('10') ? 10 : 0);
const isForKeys = ({ask, answer, board}: Question) => !board && /^\d+$/.test(answer) && !ask.en.includes(answer);

test.each<[string, number, (question: Question) => boolean, number]>([
  ['Count to 5 is about 4 and 5', 112, q => [4, 5].includes(topic(q)), 75],
  ['Six and seven', 211, q => [6, 7].includes(topic(q)), 75],
  ['Six and seven has sixes', 211, q => topic(q) === 6, 25],
  ['Six and seven has sevens', 211, q => topic(q) === 7, 25],
  ['Eight and nine', 212, q => [8, 9].includes(topic(q)), 75],
  ['All the way to ten reaches ten', 213, q => topic(q) === 10, 33],
  ['How many more?', 231, ({ask}) => ask.en.includes('more'), 75],
  ['Number bonds to 9', 312, q => whole(q) >= 6 && whole(q) <= 9, 75],
  ['Friends of ten', 313, q => whole(q) === 10, 75],
  ...[111, 112, 211, 212, 213, 221, 222, 711].map((code): [string, number, typeof isForKeys, number] => [
    `${code} can be played on keys`,
    code,
    isForKeys,
    50,
  ]),
])('%s, at every hardness', (_, code, fits, percent) => {
  expect(Math.min(...atEachHardness(code).map(all => all.filter(fits).length))).toBeGreaterThanOrEqual(percent);
});
