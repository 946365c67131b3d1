/*
 * Makes questions on comparing: more or fewer, longer or shorter, bigger or smaller. The argument
 * is either a word that names a kind of measuring or the greatest number to count to. Rows of
 * things serve numbers above 5, with the difference chosen first and the counts fitted to it. The
 * pencil form pairs colours and lengths by index, so both lists must keep their order once made.
 */
import {C, g, ln, type N} from '../../../art/kit';
import {mat, wholePicture} from '../../groups';
import type {Random} from '../../Random';
import {things} from '../../things';
import type {Draft, Maker} from '../Maker';
import {whichIsLonger} from '../measures/ruler';
import {pencil} from '../pencils';
import {byFilling, byNumberCard} from '../shared/answering';
import {anyForm, ramp} from '../shared/forms';
import {coinToss} from '../shared/lists';
import {twoRows} from './rows';
import {bigAndSmall, feedByLength, lengthWord, moreAndFewer, whoseScarf} from './sizes';

/** How many more are in the long row? Now and then: how many fewer in the short one? */
function howManyMore(random: Random, most: number, asksMore: boolean): Draft {
  const [one, other] = random.shuffled(things);
  const lead = random.whole(1, 5);
  // The long row must not pass `most`: with `most` 10 and a lead of 4, `few` is 6 at most. `most`
  // is at least 6 here, so even a lead of 5 leaves one thing for the short row.
  const few = random.whole(1, most - lead);
  const many = few + lead;
  const {mats, row, links} = twoRows(random, many);
  const longRow = random.whole(0, 1);
  // `one` is always the thing in the long row. Asking for fewer swaps the two names in the
  // sentence, and the answer stays `lead`.
  const [subject, object] = asksMore ? [one!, other!] : [other!, one!];
  return {
    ask: {
      zh: `${subject.one.zh}比${object.one.zh}${asksMore ? '多' : '少'}几${subject.measure}？`,
      en: `How many ${asksMore ? 'more' : 'fewer'} ${subject.many.en} than ${object.many.en}?`,
    },
    show: [
      ...mats,
      ...(many < 7 || coinToss(random) ? links(few) : []),
      ...row(one!, many, longRow),
      ...row(other!, few, 1 - longRow),
    ],
    ...byNumberCard(random, lead),
    size: ramp(many, 2, most),
  };
}

function layOutMore(random: Random, most: number): Draft {
  const [shown, laid] = random.shuffled(things);
  const extra = random.whole(1, 3);
  // The total stays below `most`, so the places given to `twoRows` are always more than the child
  // has to fill. With `most` 10 and 3 extra, `few` is 2 to 6 and the total 9 at most.
  const few = random.whole(2, most - 1 - extra);
  const {mats, row, rest} = twoRows(random, Math.min(most, few + extra + 2));
  return {
    ask: {
      zh: `摆${laid!.one.zh}，要比${shown!.one.zh}多${extra}${laid!.measure}`,
      en: `Lay out ${extra} more ${extra > 1 ? laid!.many.en : laid!.one.en} than there are ${shown!.many.en}.`,
    },
    show: [...mats, ...row(shown!, few, 0)],
    ...byFilling(laid!, [rest(0)], few + extra),
    size: ramp(few + extra, 2, most - 1),
  };
}

const colours = [
  {zh: '红', en: 'red', paint: C.red},
  {zh: '蓝', en: 'blue', paint: C.sky},
  {zh: '绿', en: 'green', paint: C.green},
  {zh: '黄', en: 'yellow', paint: C.yellow},
] as const;

type Painted = (typeof colours)[number];
/** From corner to corner of its card. */
const onCard = (paint: string): N[] => [g(0, 0, pencil(0, 29, 58, paint), {rot: 45, sc: 1.8, x0: 50, y0: 50})];
/** One of these pencils is asked for; the cards show them all in one length. */
const whichPencil = (painted: Painted[], wanted: Painted, asksLong: boolean) => {
  const word = lengthWord(asksLong, painted.length);
  return {
    ask: {zh: `哪支铅笔${word.zh}？`, en: `Which pencil is ${word.en}?`},
    text: '',
    by: 'choice' as const,
    answer: wanted.en,
    options: painted.map(({zh, en, paint}) => ({
      value: en,
      label: {zh: `${zh}铅笔`, en: `${en} pencil`},
      show: onCard(paint),
    })),
  };
};

/** Pencils side by side on one line. */
function whichLength(random: Random): Draft {
  const count = random.whole(2, 4);
  const painted = random.shuffled(colours).slice(0, count);
  const gap = random.pick([14, 20, 28]);
  // The longest pencil is drawn from 140 to 168 and the others go down from it in steps of `gap`.
  // Four pencils with a gap of 20 and a longest of 150 start at 90: 90, 110, 130, 150.
  const start = random.whole(140, 168) - gap * (count - 1);
  const lengths = random.shuffled(painted.map((_, i) => start + gap * i));
  const asksLong = random.part() < 0.5;
  // All lengths differ, so `indexOf` finds just one pencil, and `painted` has its colour at the
  // same index.
  const wanted = painted[lengths.indexOf(asksLong ? Math.max(...lengths) : Math.min(...lengths))]!;
  // The ramp for `gap` runs backwards, as close lengths are harder to tell apart: 28 counts 0 and
  // 14 counts 1.
  return {
    ...whichPencil(painted, wanted, asksLong),
    show: [
      mat(wholePicture, random.pick([0, 2, 4])),
      ln('M30 182H290', C.line, 3),
      ...painted.flatMap(({paint}, i) => pencil(160 + (i - (count - 1) / 2) * 56, 180, lengths[i]!, paint)),
    ],
    size: (ramp(count, 2, 4) + ramp(gap, 28, 14)) / 2,
  };
}

export const more: Maker = (random, argument) => {
  // The words are dealt with before the argument is read as a number.
  if (argument === 'size') return bigAndSmall(random);
  if (argument === 'length') {
    return anyForm(random, [
      [1, () => whichLength(random)],
      [1, () => whoseScarf(random)],
      [1, () => feedByLength(random)],
    ]);
  }
  if (argument === 'ruler') return whichIsLonger(random);
  const most = Number(argument);
  if (most <= 5) return moreAndFewer(random, most);
  return anyForm(random, [
    [6, () => howManyMore(random, most, true)],
    [1, () => howManyMore(random, most, false)],
    [3, () => layOutMore(random, most)],
  ]);
};
