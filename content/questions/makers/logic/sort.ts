import {C, type N, tx} from '../../../art/kit';
import {columns, spaced, squareAt, thingAt} from '../../groups';
import type {Random} from '../../Random';
import type {Thing} from '../../things';
import {crate, whiteSlab} from '../counting/props';
import type {Draft, Maker} from '../Maker';
import {byCard, byPlacing} from '../shared/answering';
import {anyForm, ramp} from '../shared/forms';
import {range} from '../shared/lists';
import {optionOf} from '../shared/options';
import {ground} from '../shared/pictures';
import {blot, type Colour, colourless, colours, type Form, painted, shapes, toys} from './features';

const valueOf = ({one}: Thing) => one.en;
/** A bare question mark: on the usual yellow disc it would suggest a colour and a shape. */
const gapMark = (x: number, y: number, size: number) => tx('?', x, y, size, C.mute);

function intoColouredBoxes(random: Random): Draft {
  const tints = random.shuffled(colours).slice(0, random.whole(2, 3));
  const count = random.whole(tints.length + 2, 6);
  const owners = range(count).map(i => (i < tints.length ? i : random.whole(0, tints.length - 1)));
  const pieces = random
    .shuffled(toys)
    .slice(0, count)
    .map((toy, i) => painted(toy, tints[owners[i]!]!));
  const boxes = columns({x: 16, y: 66, w: 288, h: 114}, tints.length, 19);
  return {
    ask: {zh: '按颜色分一分', en: 'Sort them by colour.'},
    show: [
      ground(random),
      ...boxes.flatMap((box, i) => [
        ...crate(box, tints[i]!.paint),
        thingAt(blot(tints[i]!.paint), box.x + box.w / 2, 32, 46),
      ]),
    ],
    ...byPlacing(
      random.shuffled(pieces).map(optionOf),
      boxes.map((box, i) => ({
        ...box,
        holds: tints.length > 2 ? 4 : 6,
        label: {zh: `${tints[i]!.zh}盒子`, en: `${tints[i]!.en} box`},
      })),
      tints.map((_, box) => pieces.filter((_piece, i) => owners[i] === box).map(valueOf)),
    ),
    size: ramp(count + tints.length, 6, 9),
  };
}

/** A wrong card is of the same kind as one of the things in the box: only the colour counts. */
function whichJoins(random: Random): Draft {
  const [tint, ...others] = random.shuffled(colours);
  const [newcomer, ...kinds] = random.shuffled(toys);
  const xs = spaced(4, 68);
  return {
    ask: {zh: '按颜色分，哪个也该放进去？', en: 'Sort by colour. Which one goes in this box?'},
    show: [
      ground(random),
      ...crate({x: 20, y: 44, w: 280, h: 110}, tint!.paint),
      ...range(3).map(i => thingAt(kinds[i]!.draw(tint!.paint), xs[i]!, 99, 60)),
      gapMark(xs[3]!, 98, 46),
    ],
    ...byCard(
      random,
      [painted(newcomer!, tint!), ...range(2).map(i => painted(kinds[i + 2]!, others[i]!))].map(optionOf),
    ),
    size: 0.5,
  };
}

/** A table with a colour for each row and a shape for each column. */
function table(random: Random, rows: number, across: number) {
  const tints = random.shuffled(colours).slice(0, rows);
  const forms = random.shuffled(shapes).slice(0, across);
  const step = rows > 2 ? 49 : 70;
  const xs = spaced(across, step + 8, 188);
  const ys = spaced(rows, step, 122);
  const cells = tints.flatMap((tint, row) =>
    forms.map((form, column) => ({
      thing: painted(form, tint),
      box: squareAt(xs[column]!, ys[row]!, step - 6),
      row,
      column,
    })),
  );
  const show: N[] = [
    ground(random),
    ...forms.map((form, i) => thingAt(colourless(form), xs[i]!, 27, 38)),
    ...tints.map(({paint}, i) => thingAt(blot(paint), xs[0]! - step / 2 - 30, ys[i]!, 42)),
    ...cells.flatMap(({box}) => whiteSlab(box)),
  ];
  return {cells, show, size: ramp(rows * across, 4, 9)};
}
const someTable = (random: Random, level: number) =>
  table(random, random.whole(2, level > 2 ? 3 : 2), random.whole(2, 3));

function intoTable(random: Random, level: number): Draft {
  const {cells, show, size} = someTable(random, level);
  const taken = random.shuffled(cells).slice(0, random.whole(4, 5));
  return {
    ask: {zh: '看颜色，再看形状，放进格子里', en: 'Sort them by colour and shape.'},
    show,
    ...byPlacing(
      taken.map(({thing}) => optionOf(thing)),
      cells.map(({box, thing}) => ({...box, label: thing.one})),
      cells.map(cell => (taken.includes(cell) ? [valueOf(cell.thing)] : [])),
    ),
    size: size + 0.3,
  };
}

function whichInCell(random: Random, level: number): Draft {
  const {cells, show, size} = someTable(random, level);
  const wanted = random.pick(cells);
  const others = cells.filter(cell => cell !== wanted);
  const nearly = [others.filter(({row}) => row === wanted.row), others.filter(({column}) => column === wanted.column)];
  const {x, y, w, h} = wanted.box;
  return {
    ask: {zh: '看颜色和形状，问号处该放哪个？', en: 'Which colour and shape go in the marked box?'},
    show: [...show, gapMark(x + w / 2, y + h / 2 - 1, w * 0.7)],
    ...byCard(
      random,
      [wanted, ...nearly.map(some => random.pick(some))].map(({thing}) => optionOf(thing)),
    ),
    size: size + 0.3,
  };
}

const clues = (tint: Colour, form: Form): N[] => [
  ...[90, 230].flatMap(x => whiteSlab(squareAt(x, 98, 100), 18)),
  thingAt(blot(tint.paint), 90, 98, 80),
  tx('+', 160, 96, 44, C.mute),
  thingAt(colourless(form), 230, 98, 76),
];

function whichHasBoth(random: Random): Draft {
  const [tint, otherTint] = random.shuffled(colours);
  const [form, otherForm] = random.shuffled(shapes);
  return {
    ask: {zh: `哪个是${tint!.zh}色的${form!.zh}？`, en: `Which one is the ${tint!.en} ${form!.en}?`},
    show: [ground(random), ...clues(tint!, form!)],
    ...byCard(random, [painted(form!, tint!), painted(otherForm!, tint!), painted(form!, otherTint!)].map(optionOf)),
    size: 0.2,
  };
}

/** Sorting by one feature, the colour, or by two at once. */
export const sort: Maker = (random, argument, level) =>
  argument === '1'
    ? anyForm(random, [
        [2, () => intoColouredBoxes(random)],
        [1, () => whichJoins(random)],
      ])
    : anyForm(random, [
        [2, () => intoTable(random, level)],
        [1, () => whichInCell(random, level)],
        [1, () => whichHasBoth(random)],
      ]);
