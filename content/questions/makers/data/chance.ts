import {C, el, type N, rc, sh, shade} from '../../../art/kit';
import {columns, thingAt} from '../../groups';
import type {Random} from '../../Random';
import {type Thing, things} from '../../things';
import type {Box, Option} from '../../types';
import {dot, friends, heap, onCircle, paintAt, pale, sheet, slice, standing} from '../arithmetic/drawing';
import type {Draft, Maker} from '../Maker';
import {byPictureCard, byPlacing} from '../shared/answering';
import {distinct, repeat, total} from '../shared/lists';
import {mistakeCards} from '../shared/options';
import {ground} from '../shared/pictures';
import {nthBox} from '../shared/words';
import {thingCard} from './counts';

type Asked = Omit<Draft, 'size'>;
/** Three kinds of things; questions are about the first. */
type Kinds = [Thing, Thing, Thing];

/** Each has a colour of its own, because they are small in a jar. */
const prizes = things.filter(({one}) => ['apple', 'star', 'flower', 'car', 'butterfly'].includes(one.en));
const aThing = ({one}: Thing) => `${one.en.startsWith('a') ? 'an' : 'a'} ${one.en}`;
const mixed = (random: Random, kinds: Thing[], counts: number[]) =>
  random.shuffled(counts.flatMap((count, i) => repeat(count, kinds[i]!)));

function jar(contents: Thing[], {x, y, w, h}: Box): N[] {
  const lid = h * 0.11;
  return [
    rc(x, y + lid, w, h - lid, w * 0.18, C.white, {s: pale(C.sky, 0.35), line: 3}),
    rc(x + w * 0.14, y, w * 0.72, lid + 2, lid / 2, C.sky),
    ...heap(
      contents.map(({draw}) => draw),
      {x: x + 6, y: y + lid + 6, w: w - 12, h: h - lid - 12},
      w / 3,
    ),
  ];
}

/** Equal sectors, tinted by the kind of thing on them. */
function spinner(contents: Thing[], kinds: Thing[], x: number, y: number, radius: number): N[] {
  const count = contents.length;
  return [
    el(x, y + 2, radius + 5, radius + 5, shade(C.amber)),
    dot(x, y, radius + 5, C.amber),
    ...contents.flatMap((thing, i) => {
      const middle = onCircle(x, y, radius * 0.68, (i + 0.5) / count);
      return [
        sh(slice(x, y, radius, i / count, (i + 1) / count), pale(paintAt(2 * kinds.indexOf(thing)), 0.7), {
          s: C.white,
          w: 2.5,
        }),
        thingAt(thing.draw, middle.x, middle.y, radius * Math.min(0.44, 3.3 / count)),
      ];
    }),
    sh(`M${x - 6} ${y}L${x} ${y - radius * 0.46}L${x + 6} ${y}Z`, C.ink, {s: C.ink, w: 2}),
    dot(x, y, 8, C.ink),
  ];
}

/** A friend beside a jar or a spinner, and the words for trying it once. */
function trial(random: Random, kinds: Thing[], counts: number[]) {
  const contents = mixed(random, kinds, counts);
  const isSpinner = random.part() < 0.5;
  return {
    text: '',
    show: [
      ground(random),
      standing(random.pick(friends), 56, 184, 132),
      ...(isSpinner ? spinner(contents, kinds, 210, 99, 84) : jar(contents, {x: 128, y: 14, w: 166, h: 172})),
    ],
    once: isSpinner ? {zh: '转一次，', en: 'Spin once. '} : {zh: '任意摸一个，', en: 'Pick one without looking. '},
    get: isSpinner ? '转到' : '摸到',
  };
}

const verdicts = [
  {value: 'certain', label: {zh: '一定', en: 'Certain'}},
  {value: 'maybe', label: {zh: '可能', en: 'Possible'}},
  {value: 'impossible', label: {zh: '不可能', en: 'Impossible'}},
] satisfies Option[];

/** Counts of the three kinds that make the first one certain, possible or impossible. */
function countsFor(random: Random, verdict: number, all: number) {
  const some = random.whole(1, all - 1);
  return [[all], [some, all - some], [0, some, all - some]][verdict]!;
}

function howSure(random: Random, kinds: Kinds, all: number): Asked {
  const verdict = random.whole(0, 2);
  const {once, get, ...picture} = trial(random, kinds, countsFor(random, verdict, all));
  return {
    ask: {zh: `${once.zh}会${get}${kinds[0].one.zh}吗？`, en: `${once.en}How likely is ${aThing(kinds[0])}?`},
    ...picture,
    by: 'choice',
    answer: verdicts[verdict]!.value,
    options: verdicts,
  };
}

function whichThing(random: Random, kinds: Kinds, all: number): Asked {
  const counts = random.shuffled(
    all < 7
      ? [1, 2, 3]
      : random.pick([
          [1, 2, all - 3],
          [1, 3, all - 3],
        ]),
  );
  const asksMost = random.part() < 0.6;
  const {once, get, ...picture} = trial(random, kinds, counts);
  return {
    ask: {
      zh: `${once.zh}${get}哪种的可能性最${asksMost ? '大' : '小'}？`,
      en: `${once.en}Which is ${asksMost ? 'most' : 'least'} likely?`,
    },
    ...picture,
    by: 'choice',
    answer: kinds[counts.indexOf((asksMost ? Math.max : Math.min)(...counts))]!.one.en,
    options: kinds.map(thingCard),
  };
}

function asFraction(random: Random, kinds: Kinds, all: number): Asked {
  const counts = countsFor(random, 1, all);
  const [wanted = 1, rest = 1] = counts;
  const {once, get, ...picture} = trial(random, kinds, counts);
  const wrong = [
    `${rest}/${all}`,
    `1/${all}`,
    ...(wanted < rest ? [`${wanted}/${rest}`] : []),
    `${wanted}/${all + 1}`,
    `1/${all + 2}`,
  ];
  return {
    ask: {
      zh: `${once.zh}${get}${kinds[0].one.zh}的可能性是几分之几？`,
      en: `What is the chance of ${aThing(kinds[0])}, as a fraction?`,
    },
    ...picture,
    by: 'keys',
    keys: 'fraction',
    ...mistakeCards(random, `${wanted}/${total(counts)}`, wrong),
  };
}

function whichJar(random: Random, kinds: Kinds): Asked {
  const counts = distinct(random, 3, 1, 5).toSorted((a, b) => b - a);
  return {
    ask: {
      zh: `从哪个罐子里最容易摸到${kinds[0].one.zh}？`,
      en: `Which jar gives the best chance of ${aThing(kinds[0])}?`,
    },
    text: '',
    show: [],
    ...byPictureCard(
      random,
      counts.map(count => jar(mixed(random, kinds, [count, 6 - count]), {x: 5, y: 6, w: 90, h: 88})),
    ),
  };
}

function labelJars(random: Random, kinds: Kinds): Asked {
  const order = random.shuffled([0, 1, 2]);
  const boxes = columns({x: 12, y: 14, w: 296, h: 112}, 3, 10);
  const targets = boxes.map(({x, w}, i) => ({x, y: 138, w, h: 50, label: nthBox(i)}));
  return {
    ask: {zh: `会摸到${kinds[0].one.zh}吗？给罐子贴上标签`, en: `How likely is ${aThing(kinds[0])}? Label each jar.`},
    show: [
      ground(random),
      ...order.flatMap((verdict, i) => [
        ...jar(mixed(random, kinds, countsFor(random, verdict, 6)), boxes[i]!),
        sheet(targets[i]!),
      ]),
    ],
    ...byPlacing(
      verdicts,
      targets,
      order.map(verdict => verdicts[verdict]!.value),
    ),
  };
}

export const chance: Maker = random => {
  const [first, second, third] = random.shuffled(prizes);
  const all = random.whole(5, 9);
  const form = random.pick([
    howSure,
    howSure,
    whichThing,
    whichThing,
    asFraction,
    whichJar,
    labelJars,
    labelJars,
    labelJars,
  ]);
  return {...form(random, [first!, second!, third!], all), size: all + (form === asFraction ? 2 : 0) + random.part()};
};
