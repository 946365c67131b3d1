/*
 * Makes questions about a row of five consecutive numbers that runs up or down. The row and its
 * hardness are drawn once, before a form is chosen, so every form works on the same numbers. A
 * scene supplies the picture and one box for each number; the numbers are then written into the
 * boxes, except at the gaps. One gap gets a question mark and is answered by card or keys, while
 * several gaps stay empty and their boxes become the targets for number pieces.
 */
import {C, el, ln, type N, rc, sh, shade, tx} from '../../../art/kit';
import {spaced, squareAt, thingAt} from '../../groups';
import type {Random} from '../../Random';
import {eye} from '../../things';
import type {Box} from '../../types';
import type {Draft, Maker} from '../Maker';
import {byKeys, byNumberCard, byPlacingNumbers} from '../shared/answering';
import {anyForm, ramp} from '../shared/forms';
import {range} from '../shared/lists';
import {ground} from '../shared/pictures';
import {numbered} from '../shared/words';
import {animals} from './animals';
import {engine, meadow, paints, pale, query, wagon} from './props';

/**
 * The scenes' spacing, the row and the gaps all build on this length, but `fillGaps` lists its
 * positions by hand and would have to change with it.
 */
const LENGTH = 5;
/** A picture with a place for each number of the row. */
type Scene = {nodes: N[]; places: Box[]};

function train(random: Random): Scene {
  // Centred on 186 instead of the picture's middle, which leaves room for the engine on the left.
  // The wagons' wheels end at 88 + 46 + 18 = 152, the foot of the engine.
  const places = spaced(LENGTH, 51, 186).map(x => ({x: x - 21, y: 88, w: 42, h: 46}));
  const colours = random.shuffled(paints);
  return {
    places,
    nodes: [...meadow(random, 150), ...places.flatMap((place, i) => wagon(place, colours[i]!)), engine(31, 152, 1.05)],
  };
}

function balloons(random: Random, step: number): Scene {
  const colours = random.shuffled(paints);
  // The balloons rise when counting on and sink when counting back: with step 1 their heights run
  // 114, 97, 80, 63, 46, and with -1 the other way round. The middle one stays at 80.
  const middles = spaced(LENGTH, 61).map((x, i) => ({x, y: 80 - step * (i - 2) * 17}));
  return {
    places: middles.map(({x, y}) => squareAt(x, y, 42)),
    nodes: [
      ground(random),
      ...middles.flatMap(({x, y}, i) => [
        ln(`M${x} ${y + 36}Q${x - 9} ${y + 48} ${x} ${y + 57}Q${x + 8} ${y + 66} ${x} ${y + 76}`, C.mute, 1.5),
        sh(`M${x - 6} ${y + 40}H${x + 6}L${x} ${y + 30}Z`, colours[i]!),
        el(x, y + 1, 29, 34, colours[i]!),
        el(x - 0.5, y - 1, 28, 32, pale(colours[i]!, 0.55)),
      ]),
    ],
  };
}

function caterpillar(random: Random): Scene {
  const paint = random.pick([C.green, C.orange, C.pink, C.lilac]);
  // Moved to the right like the train, to make room for the head. The zigzag is the same in both
  // directions, so this scene takes no step.
  const middles = spaced(LENGTH, 50, 186).map((x, i) => ({x, y: i % 2 ? 104 : 120}));
  return {
    places: middles.map(({x, y}) => squareAt(x, y, 40)),
    nodes: [
      ...meadow(random, 146),
      ...middles.flatMap(({x, y}) => [
        ln(`M${x - 9} ${y + 22}V${y + 36}M${x + 9} ${y + 22}V${y + 36}`, shade(paint), 5),
        el(x, y + 2, 27.5, 27.5, paint),
        el(x, y, 26, 26, pale(paint, 0.65)),
      ]),
      ln('M28 74L22 56M46 74L52 56', shade(paint), 3),
      ...[21, 53].map(x => el(x, 54, 4.5, 4.5, C.red)),
      el(37, 96, 27, 27, shade(paint)),
      el(37, 94, 27, 26, paint),
      ...eye(27, 90, 3.6),
      ...eye(45, 90, 3.6),
      ln('M28 102Q36 111 44 102', C.ink, 2.5),
    ],
  };
}

function stairs(random: Random, step: number): Scene {
  const paint = random.pick(paints);
  // The stairs climb or descend with the numbers, from 134 up to 62 for step 1. The animal stands
  // on the first stair, where the counting starts.
  const tops = spaced(LENGTH, 58).map((x, i) => ({x, y: 98 - step * (i - 2) * 18}));
  return {
    places: tops.map(({x, y}) => squareAt(x, y + 28, 44)),
    nodes: [
      ground(random),
      ...tops.flatMap(({x, y}) => [
        rc(x - 28, y, 56, 190 - y, 10, pale(paint, 0.3)),
        rc(x - 24, y + 4, 48, 48, 8, C.white),
      ]),
      thingAt(random.pick(animals).draw, tops[0]!.x, tops[0]!.y - 23, 52),
    ],
  };
}

function draw(random: Random, numbers: number[], gaps: number[], marked: boolean) {
  // Only the sign matters to the scenes. Since the numbers are consecutive, the first two give 1
  // or -1.
  const step = numbers[1]! - numbers[0]!;
  const {nodes, places} = random.pick([train, balloons, caterpillar, stairs])(random, step);
  const faces = places.flatMap(({x, y, w, h}, i) => {
    if (gaps.includes(i)) return marked ? query(x + w / 2, y + h / 2 - 1, 17) : [];
    return [tx(numbers[i]!, x + w / 2, y + h / 2, numbers[i] === 100 ? 22 : 29)];
  });
  return {show: [...nodes, ...faces], places};
}

/** Five numbers in a row. Above twenty most rows pass a whole ten, which is where children stumble. */
function someRow(random: Random, most: number, step: number) {
  // A row passes a ten by starting 2 to 4 below it: 30 - 4 gives 26 to 30, and 30 - 2 gives 28 to
  // 32. The cap keeps the last number within `most`, so 100 - 2 becomes 96 and the row ends at
  // 100.
  const passesTen = most > 20 && random.part() < 0.7;
  const lowest = passesTen
    ? Math.min(10 * random.whole(3, most / 10) - random.whole(2, LENGTH - 1), most - LENGTH + 1)
    : random.whole(most > 20 ? 21 : 1, most - LENGTH + 1);
  const rising = range(LENGTH, lowest);
  return {numbers: step > 0 ? rising : rising.toReversed(), size: ramp(lowest, 1, most - LENGTH + 1)};
}

/** Counting on or back, by the argument's largest number and its step of 1 or -1. */
export const seq: Maker = (random, argument, level) => {
  // '20 -1' counts back within 20; '20' alone leaves the step at 1.
  const [most = 10, step = 1] = argument.split(' ').map(Number);
  const {numbers, size} = someRow(random, most, step);
  const way = step > 0 ? {zh: '接着数', en: 'Count on'} : {zh: '倒着数', en: 'Count back'};

  const oneGap = (gap: number, zh: string, en: string): Draft => ({
    ask: {zh: `${way.zh}，${zh}`, en: `${way.en}. ${en}`},
    show: draw(random, numbers, [gap], true).show,
    ...(level <= 2 ? byNumberCard(random, numbers[gap]!, {most}) : byKeys(random, numbers[gap]!, [], {most})),
    size,
  });
  const fillGaps = (): Draft => {
    // Index 0 is never a gap, so the row always shows its first number. Sorting makes the labels
    // count from left to right.
    const gaps = random
      .shuffled([1, 2, 3, 4])
      .slice(0, size > 0.5 ? 3 : 2)
      .toSorted((a, b) => a - b);
    const {show, places} = draw(random, numbers, gaps, false);
    // Spare pieces are the two numbers on either side of the row, as far as they lie in 1 to
    // `most`. For 26 to 30 they are 24, 25, 31 and 32; for 1 to 5 only 6 and 7 remain.
    const near = range(LENGTH + 4, Math.min(...numbers) - 2).filter(n => n >= 1 && n <= most && !numbers.includes(n));
    return {
      ask: {zh: `${way.zh}，把数字放进空位`, en: `${way.en}. Put the numbers in the gaps.`},
      show,
      ...byPlacingNumbers(
        random,
        gaps.map((gap, i) => ({...places[gap]!, label: numbered('空位', 'gap', i)})),
        gaps.map(gap => numbers[gap]!),
        near,
      ),
      size,
    };
  };
  return anyForm(random, [
    [4, () => oneGap(LENGTH - 1, '下一个是几？', 'What comes next?')],
    [3, () => oneGap(random.whole(1, LENGTH - 2), '少了哪个数？', 'Which number is missing?')],
    [3, fillGaps],
  ]);
};
