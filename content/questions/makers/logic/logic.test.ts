import {C, type N} from '../../../art/kit';
import type {Option, Question} from '../../types';
import {
  expectPlaceable,
  expectSolved,
  fitting,
  gapsOf,
  isIn,
  middleOf,
  numerals,
  questionsOf,
  skillsOf,
  type Solver,
  sprites,
  thingsIn,
} from '../shared/testing';
import {logic} from '.';
import {colourless, colours, shapes} from './features';

type Point = {x: number; y: number};

const lookOf = ({show}: Option) => sprites(show)[0]!.look;
/** The first paint in the drawing, because a blue car also has a yellow lamp. */
const colourOf = (look: string) => new RegExp(colours.map(({paint}) => paint).join('|')).exec(look)?.[0];
const isFlipped = (nodes: N[] = []) => nodes.some(node => node.t === 'g' && node.flip !== undefined);
/** Puts the only piece into the targets that fit. */
const placeOne = ({board, options}: Question, fits: (target: Point) => boolean) =>
  board!.targets.map(target => (fits(middleOf(target)) ? options[0]!.value : '')).join('|');

/** How far a point lies in the direction that the words name. A train's front is where its engine is. */
function towards({show}: Question, words: string, {x, y}: Point) {
  const ahead = () => (sprites(show).find(({node}) => !thingsIn([node]).length)!.x < 160 ? -x : x);
  if (/above|top/.test(words)) return -y;
  if (/below|bottom/.test(words)) return y;
  if (/left|right/.test(words)) return words.includes('left') ? -x : x;
  return words.includes('front') ? ahead() : -ahead();
}
const isBeyond = (q: Question, words: string, point: Point, name: string) =>
  towards(q, words, point) > towards(q, words, thingsIn(q.show, name)[0]!);
const NEXT = '(above|below|in front of|behind|to the left of|to the right of)';

/** The floor of the house or box is the last rectangle drawn. */
const isOnSide = ({show}: Question, side: string, point: Point) =>
  isIn(
    show.findLast(node => node.t === 'rc')!,
    point,
  ) ===
  (side === 'inside');

/** Column and row, by the numbers along the edges. */
function pairAt({show}: Question, {x, y}: Point) {
  const column = numerals(show).find(one => one.y > 175 && Math.abs(one.x - x) < 5)!;
  const row = numerals(show).find(one => one.x < 30 && Math.abs(one.y - y) < 5)!;
  return [+column.words, +row.words];
}
const pairOf = ({label}: Option) => label!.en.match(/\d/g)!.join();

/** The row with its gaps, and the shortest repeat that all of it agrees with. */
function pattern(question: Question) {
  const isRing = question.ask.en.includes('necklace');
  const along = ({x, y}: Point) => (isRing ? Math.atan2(y - 100, x - 160) : x);
  const row = [...sprites(question.show), ...gapsOf(question).map(gap => ({...gap, look: ''}))].toSorted(
    (a, b) => along(a) - along(b),
  );
  const repeatOf = (period: number) =>
    Array.from({length: period}, (_, place) => [
      ...new Set(row.filter(({look}, i) => look && i % period === place).map(({look}) => look)),
    ]);
  const repeat = [2, 3, 4]
    .map(repeatOf)
    .find(places => places.every(looks => looks.length === 1))!
    .flat();
  return {row, repeat};
}
const mayRepeat = (group: string[], row: {look: string}[]) =>
  group.some((_, start) => row.every(({look}, i) => look === group[(start + i) % group.length]));

const stories = [
  'seed/shoot/bud/flower',
  'egg/cracked egg/head out/chick',
  'whole/one bite/half eaten/core',
  'very tall/tall/short/very short',
  'one layer/two layers/three layers/four layers',
  'one ball/two balls/with a face/with a hat',
  'full/half full/nearly empty/empty',
  'tiny/small/big/very big',
].flatMap(story => story.split('/'));
const inTime = ({options}: Question) =>
  options.toSorted((a, b) => stories.indexOf(a.label!.en) - stories.indexOf(b.label!.en)).map(({value}) => value);

/** What belongs in a cell of the table, by the heads of its row and column. */
function belongsAt({show}: Question, {x, y}: Point) {
  const rowHead = sprites(show).find(head => Math.abs(head.y - y) < 3)!;
  const columnHead = sprites(show).find(head => Math.abs(head.x - x) < 3)!;
  const shape = shapes.find(one => JSON.stringify(colourless(one)) === columnHead.look)!;
  return JSON.stringify(shape.draw(colours.find(({paint}) => rowHead.look.includes(paint))!.paint));
}

const families = [
  /apple|banana|pear|grapes/,
  /car$|bus|boat|plane/,
  /shirt|shorts|skirt|sock|cap/,
  /cat|pig|bear|panda|mouse|frog/,
];
/** The card that differs from three that are alike. */
function oddBy(feature: (option: Option) => unknown) {
  return (q: Question) =>
    fitting(q, option => {
      const others = new Set(q.options.filter(other => other !== option).map(feature));
      return others.size === 1 && !others.has(feature(option));
    });
}

/** Every way to fill in a number square, as the digits of its gaps. */
function sudoku(question: Question) {
  const cellAt = ({x, y}: Point) => 4 * Math.floor((y - 33) / 40) + Math.floor((x - 81) / 40);
  const square = Array.from({length: 16}, (_, cell) =>
    Number(numerals(question.show).find(one => cellAt(one) === cell)?.words ?? 0),
  );
  const meet = (a: number, b: number) => a >> 2 === b >> 2 || a % 4 === b % 4 || (a & 10) === (b & 10);
  const isValid = (filled: number[]) =>
    filled.every((digit, a) => !digit || filled.every((other, b) => a === b || other !== digit || !meet(a, b)));
  const fill = (filled: number[]): number[][] => {
    if (!isValid(filled)) return [];
    return filled.includes(0) ? [1, 2, 3, 4].flatMap(digit => fill(filled.with(filled.indexOf(0), digit))) : [filled];
  };
  return fill(square)
    .map(filled =>
      gapsOf(question)
        .map(gap => filled[cellAt(gap)])
        .join('|'),
    )
    .join();
}

const orderedPairs = <T>(all: T[]) => all.flatMap((one, i) => all.filter((_, j) => i !== j).map(other => [one, other]));
/** Multiplies the numbers of different things in the two halves. */
const product = <T>(all: T[], isFirst: (one: T) => boolean, look: (one: T) => string) =>
  new Set(all.filter(isFirst).map(look)).size * new Set(all.filter(one => !isFirst(one)).map(look)).size;

const solvers: Solver[] = [
  [
    new RegExp(`is ${NEXT} the (\\w+)`),
    (q, words, name) => fitting(q, ({value}) => isBeyond(q, words, thingsIn(q.show, value)[0]!, name)),
  ],
  [
    new RegExp(`^Put the \\w+ ${NEXT} the (\\w+)`),
    (q, words, name) => placeOne(q, target => isBeyond(q, words, target, name)),
  ],
  [
    /is (at the \w+|on the far \w+)\?/,
    (q, words) => thingsIn(q.show).toSorted((a, b) => towards(q, words, b) - towards(q, words, a))[0]!.name,
  ],
  [/ing to the (left|right)\?/, (q, side) => fitting(q, ({show}) => isFlipped(show) === (side === 'left'))],
  [/these is (\w+side)/, (q, side) => fitting(q, ({value}) => isOnSide(q, side, thingsIn(q.show, value)[0]!))],
  [/are (\w+side)/, (q, side) => thingsIn(q.show).filter(one => isOnSide(q, side, one)).length],
  [/^Put the \w+ (\w+side)/, (q, side) => placeOne(q, target => isOnSide(q, side, target))],

  [
    /where the (\w+) is/,
    (q, name) => fitting(q, card => pairOf(card) === pairAt(q, thingsIn(q.show, name)[0]!).join()),
  ],
  [
    /^Who is at \((\d),\s(\d)/,
    (q, ...pair) => fitting(q, ({value}) => pairAt(q, thingsIn(q.show, value)[0]!).join() === pair.join()),
  ],
  [/^Put the \w+ at \((\d),\s(\d)/, (q, ...pair) => placeOne(q, target => pairAt(q, target).join() === pair.join())],
  [
    /moves (\d) squares (\w+)/,
    (q, steps, way) => {
      const moved = pairAt(q, thingsIn(q.show)[0]!).map(
        (at, axis) => at + +steps * (+(way === ['right', 'up'][axis]) - +(way === ['left', 'down'][axis])),
      );
      return fitting(q, card => pairOf(card) === moved.join());
    },
  ],

  [
    /the pattern|necklace/,
    q => {
      const {row, repeat} = pattern(q);
      return row
        .flatMap(({look}, i) => (look ? [] : fitting(q, card => lookOf(card) === repeat[i % repeat.length])))
        .join('|');
    },
  ],
  [
    /group repeats/,
    q =>
      fitting(q, ({show}) =>
        mayRepeat(
          sprites(show).map(({look}) => look),
          pattern(q).row,
        ),
      ),
  ],
  [/What comes (first|next|last)\?/, (q, word) => inTime(q).at(word === 'last' ? -1 : 0)],
  [/pictures in order/, q => inTime(q).join('|')],

  [
    /^Sort them by colour\.$/,
    q =>
      sprites(q.show)
        .map(({look}) =>
          fitting(q, piece => colourOf(lookOf(piece)) === colourOf(look))
            .split(',')
            .toSorted()
            .join(),
        )
        .join('|'),
  ],
  [
    /^Sort by colour/,
    q => fitting(q, card => sprites(q.show).every(({look}) => colourOf(look) === colourOf(lookOf(card)))),
  ],
  [
    /colour and (by )?shape/,
    q =>
      gapsOf(q)
        .map(gap => fitting(q, piece => lookOf(piece) === belongsAt(q, gap)))
        .join('|'),
  ],
  [/^Which one is the (\w+) (\w+)/, (q, colour, shape) => fitting(q, ({label}) => label!.en === `${colour} ${shape}`)],

  [/not belong/, oddBy(({value}) => families.findIndex(family => family.test(value)))],
  [/different colour/, oddBy(card => colourOf(lookOf(card)))],
  [/odd one out/, oddBy(card => lookOf(card).replaceAll(/#\w+/g, ''))],
  [/different number/, oddBy(({show}) => thingsIn(show).length)],
  [/other way/, oddBy(({show}) => isFlipped(show))],

  [
    /^(?:One \w+ and|Pick) one/,
    ({show}) =>
      product(
        sprites(show),
        ({y}) => y < 100,
        ({look}) => look,
      ),
  ],
  [
    /two-digit/,
    ({show}) =>
      new Set(
        orderedPairs(numerals(show).map(({words}) => words))
          .map(two => +two.join(''))
          .filter(n => n >= 10),
      ).size,
  ],
  [/handshakes/, ({show}) => orderedPairs(thingsIn(show)).length / 2],
  [/how many orders/, ({show}) => thingsIn(show).reduce((orders, _, i) => orders * (i + 1), 1)],
  [
    /past the pond/,
    ({show}) =>
      product(
        show.flatMap(node => (node.t === 'sh' && node.s !== C.white ? node.d : [])),
        d => !d.startsWith('M160'),
        d => d,
      ),
  ],
  [
    /table of all the outfits/,
    q =>
      gapsOf(q)
        .map(({x, y}) => {
          const heads = sprites(q.show).filter(head => head.x === x || head.y === y);
          return fitting(q, ({show}) => sprites(show).every(({look}) => heads.some(head => head.look === look)));
        })
        .join('|'),
  ],
  [/column and room/, sudoku],
];

test('"How many ways?" has no answer that is right most of the time', () => {
  const answers = questionsOf(853).flatMap(({answer, board}) => (board ? [] : answer));
  expect(answers.filter(answer => answer === '6').length / answers.length).toBeLessThan(0.45);
});

test.each(skillsOf(Object.keys(logic)))(
  '$code @$maker $argument: the picture allows one answer only, and "Make it" has enough to move',
  ({code}) => {
    expectSolved([code], solvers);
    expectPlaceable(code);
  },
);
