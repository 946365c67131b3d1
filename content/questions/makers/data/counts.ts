// Tally marks and bar charts of counted things.
import {byLanguage, C, ln, type N, tx} from '../../../art/kit';
import {thingAt} from '../../groups';
import type {Random} from '../../Random';
import {type Thing, things} from '../../things';
import type {Option} from '../../types';
import {sheet} from '../arithmetic/drawing';
import type {Draft} from '../Maker';
import {byKeys, byPlacing} from '../shared/answering';
import {distinct, range, total} from '../shared/lists';
import {tiles} from '../shared/options';
import {ground} from '../shared/pictures';
import {nthBox} from '../shared/words';
import {bar, chartBox, footIcon, plot} from './plot';

type Entry = {thing: Thing; count: number};
type Asked = Omit<Draft, 'size' | 'show'>;

/** The counts all differ, so that "most" and "fewest" have one answer. */
function survey(random: Random, kinds: number, from: number, to: number, unit = 1): Entry[] {
  const shown = random.shuffled(things);
  return distinct(random, kinds, from, to).map((count, i) => ({thing: shown[i]!, count: count * unit}));
}
const mostFirst = (entries: Entry[]) => entries.toSorted((a, b) => b.count - a.count);
export const thingCard = ({one, draw}: Thing): Option => ({
  value: one.en,
  label: one,
  show: [thingAt(draw, 50, 50, 76)],
});

function howMany(random: Random, entries: Entry[], unit = 1): Asked {
  const {thing, count} = random.pick(entries);
  return {
    ask: {zh: `${thing.one.zh}有多少${thing.measure}？`, en: `How many ${thing.many.en} are there?`},
    text: '',
    ...byKeys(random, count, [random.pick(entries).count, count / unit], {step: unit}),
  };
}

function whichMost(random: Random, entries: Entry[]): Asked {
  const asksMost = random.part() < 0.5;
  return {
    ask: asksMost
      ? {zh: '哪一种最多？', en: 'Which one has the most?'}
      : {zh: '哪一种最少？', en: 'Which one has the fewest?'},
    text: '',
    by: 'choice',
    answer: mostFirst(entries).at(asksMost ? 0 : -1)!.thing.one.en,
    options: entries.map(({thing}) => thingCard(thing)),
  };
}

/** The strokes of a five in writing order, in a box of 32 × 32 units: the character 正, and the five-bar gate. */
const STROKES = {
  zh: [
    [2, 2, 30, 2],
    [16, 2, 16, 30],
    [16, 15, 27, 15],
    [7, 13, 7, 30],
    [0, 30, 32, 30],
  ],
  en: [
    [4, 1, 4, 31],
    [12, 1, 12, 31],
    [20, 1, 20, 31],
    [28, 1, 28, 31],
    [-1, 26, 33, 6],
  ],
} as const;

function tallyMarks(count: number, left: number, top: number): N {
  const marks = (strokes: (typeof STROKES)[keyof typeof STROKES]) =>
    range(count).map(i => {
      const [x1, y1, x2, y2] = strokes[i % 5]!;
      const x = left + 44 * Math.floor(i / 5);
      return ln(`M${x + x1} ${top + y1}L${x + x2} ${top + y2}`, C.ink, 3);
    });
  return byLanguage(marks(STROKES.zh), marks(STROKES.en));
}

export function tally(random: Random): Draft {
  const most = random.whole(7, 19);
  const entries = survey(random, 3, Math.max(3, most - 9), most);
  const form = random.part();
  const isPlaced = form < 0.3;
  const show = [
    ground(random),
    ...entries.flatMap(({thing, count}, i) => [
      sheet({x: 10, y: 12 + 60 * i, w: isPlaced ? 240 : 300, h: 56}),
      thingAt(thing.draw, 38, 40 + 60 * i, 42),
      tallyMarks(count, isPlaced ? 72 : 88, 24 + 60 * i),
    ]),
  ];
  const size = most + random.part();
  if (!isPlaced) return {...(form < 0.82 ? howMany : whichMost)(random, entries), show, size};
  const counts = entries.map(({count}) => count);
  const targets = entries.map(({thing}, i) => ({x: 256, y: 13 + 60 * i, w: 54, h: 54, label: thing.one}));
  return {
    ask: {zh: '数一数“正”字，放上对应的数', en: 'Count the tally marks and put the numbers in.'},
    show: [...show, ...targets.map(target => sheet(target))],
    ...byPlacing(tiles([...counts, counts[0]! + 1, counts[1]! - 1].toSorted((a, b) => a - b)), targets, counts),
    size,
  };
}

const STEPS = 8;
function barChart(random: Random, entries: Entry[], unit: number, box = chartBox): N[] {
  const axes = plot(box, entries.length, STEPS, unit);
  return [
    ground(random),
    ...axes.nodes,
    ...entries.flatMap(({thing, count}, i) => [...bar(axes, i, count), footIcon(axes, i, thing.draw)]),
  ];
}

/** One line of the scale stands for 1, or in harder charts for 2. */
function barSurvey(random: Random, isPlaced: boolean) {
  const unit = random.pick([1, 1, 2]);
  const kinds = random.whole(3, 4);
  return {unit, entries: survey(random, isPlaced ? 3 : kinds, 1, STEPS, unit), size: 2 * unit + kinds + random.part()};
}

export function bars(random: Random): Draft {
  const form = random.part();
  const {unit, entries, size} = barSurvey(random, form < 0.3);
  if (form >= 0.3) {
    const asked = form < 0.8 ? howMany(random, entries, unit) : whichMost(random, entries);
    return {...asked, show: barChart(random, entries, unit), size};
  }
  const axes = plot({...chartBox, w: 214}, entries.length, STEPS, unit, 54, 12);
  const targets = entries.map((_, i) => ({x: axes.x(i) - 23, y: 143, w: 46, h: 45, label: nthBox(i)}));
  const listed = random.shuffled(entries);
  return {
    ask: {zh: '看右边的表，把图片放到它的条形下面', en: 'Use the list to put each picture under its bar.'},
    show: [
      ground(random),
      ...axes.nodes,
      ...entries.flatMap(({count}, i) => bar(axes, i, count)),
      sheet({x: 228, y: 8, w: 84, h: 184}),
      ...listed.flatMap(({thing, count}, i) => [
        thingAt(thing.draw, 252, 44 + 56 * i, 36),
        tx(count, 290, 44 + 56 * i, 24),
      ]),
    ],
    ...byPlacing(
      listed.map(({thing}) => thingCard(thing)),
      targets,
      entries.map(({thing}) => thing.one.en),
    ),
    size,
  };
}

function difference(random: Random, entries: Entry[], unit: number): Asked {
  const form = random.whole(0, 4);
  const sorted = mostFirst(form ? random.shuffled(entries).slice(0, 2) : entries);
  const [more, fewer] = [sorted[0]!, sorted.at(-1)!];
  const [one, other] = [more.thing, fewer.thing];
  const asks = [
    {zh: '最多的比最少的多多少？', en: 'What is the difference between the most and the fewest?'},
    {
      zh: `${one.one.zh}比${other.one.zh}多几${one.measure}？`,
      en: `How many more ${one.many.en} than ${other.many.en}?`,
    },
    {
      zh: `${other.one.zh}比${one.one.zh}少几${other.measure}？`,
      en: `How many fewer ${other.many.en} than ${one.many.en}?`,
    },
  ];
  const counts = [more.count, fewer.count];
  return {
    ask: asks[Math.ceil(form / 2)]!,
    text: '',
    ...byKeys(random, more.count - fewer.count, [...counts, total(counts)], {step: unit}),
  };
}

export function comparison(random: Random): Draft {
  const isPlaced = random.part() < 0.3;
  const {unit, entries, size} = barSurvey(random, isPlaced);
  if (!isPlaced) return {...difference(random, entries, unit), show: barChart(random, entries, unit), size};
  const labels = [
    {zh: '最多', en: 'most'},
    {zh: '中间', en: 'middle'},
    {zh: '最少', en: 'fewest'},
  ];
  const targets = labels.map((label, i) => ({x: 258, y: 12 + 61 * i, w: 54, h: 54, label}));
  return {
    ask: {zh: '看统计图，从多到少排一排', en: 'Put them in order, from most to fewest.'},
    show: [
      ...barChart(random, entries, unit, {...chartBox, w: 192}),
      ...targets.flatMap(target => [sheet(target), tx(target.label, 229, target.y + 27, 14)]),
    ],
    ...byPlacing(
      entries.map(({thing}) => thingCard(thing)),
      targets,
      mostFirst(entries).map(({thing}) => thing.one.en),
    ),
    size,
  };
}
