// The card of a problem that was answered wrongly: the question, the child's answer and the right one.
import {answerText, formula, sentence, term, widthOf} from '../clips/writing';
import {card} from '../clips/pictured';
import {spaced} from '../questions/groups';
import {cellsIn} from '../questions/makers/arithmetic/drawing';
import type {ByLanguage, Option, Question} from '../questions/types';
import {C, el, g, ln, mix, type N, rc, tx} from './kit';
import type {Picture} from './render';

const WIDTH = 345;
const HEIGHT = 552;
const MIDDLE = WIDTH / 2;
/** Places of the heading, and of the row of answers at the foot. */
const HEADING = {y: 46, height: 84};
const ANSWERS = {top: 396, height: 136, width: 150};
const PICTURE = {width: 320, height: 200};

const sign = (isRight: boolean): N[] => [
  el(0, 0, 11, 11, isRight ? C.green : C.red),
  ln(isRight ? 'M-5 0L-1.5 4L5.5 -4' : 'M-4 -4L4 4M4 -4L-4 4', C.white, 3.4),
];

/**
 * The picture with the answer's pieces in their targets. A total is written as a number, because different pieces can
 * make it.
 */
function boardWith({show, options, board}: Question, answer: string): N[] {
  const {targets, supply} = board!;
  const parts = answer.split('|');
  return [
    ...show,
    ...targets.flatMap(({x, y, w, h}, place) => {
      const rim = rc(x, y, w, h, 7, 'none', {s: C.lilac, line: 1.6});
      const written = parts[place] ?? '';
      if (supply === 'sum') return [rim, tx(written, x + w / 2, y + h / 2, Math.min(30, h * 0.8))];
      const pieces = written.split(',').flatMap(value => options.find(option => option.value === value) ?? []);
      const cells = cellsIn({x, y, w, h}, pieces.length, 70);
      return [rim, ...pieces.map((piece, i) => card(piece, cells.at(i).x, cells.at(i).y, cells.side * 0.92, C.yellow))];
    }),
  ];
}

const wordsOf = ({label, value}: Option) => label ?? answerText(value);
const lengthOf = (words: string | ByLanguage) =>
  Math.max(...(typeof words === 'string' ? [words] : Object.values(words)).map(widthOf));

const none: ByLanguage = {zh: '没有回答', en: 'No answer'};
const isTyped = (answer: string) => /^\d{1,9}([./r]\d{1,9})?$/.test(answer);
const isBoard = ({options, board}: Question, answer: string) => {
  const parts = answer.split('|');
  if (!board || parts.length !== board.targets.length) return false;
  if (board.supply === 'sum') return parts.every(part => /^\d{1,5}$/.test(part));
  return parts.every(part => !part || part.split(',').every(value => options.some(option => option.value === value)));
};

/**
 * An answer in a box of 150 × 100 units around (0, 0). It may not fit the question, because older games may have
 * reported it.
 */
function face(question: Question, answer: string): N[] {
  const option = question.options.find(({value}) => value === answer);
  if (!question.board && option) {
    if (option.show) return [g(0, 0, option.show, {x0: -46, y0: -46, sc: 0.92})];
    const words = wordsOf(option);
    return term(words, 0, 0, Math.min(44, 132 / lengthOf(words)));
  }
  if (isBoard(question, answer)) return [g(0, 0, boardWith(question, answer), {x0: -67, y0: -42, sc: 0.42})];
  const typed = answer.replaceAll('|', '');
  if (isTyped(typed)) return term(answerText(typed), 0, 0, Math.min(44, 132 / widthOf(typed)));
  return [tx(none, 0, 0, 18, C.mute)];
}

function answerPanel(question: Question, answer: string, isRight: boolean, x: number): N {
  const {top, height, width} = ANSWERS;
  const colour = isRight ? C.green : C.red;
  const heading = isRight ? {zh: '正确答案', en: 'Right answer'} : {zh: '你的回答', en: 'Your answer'};
  return g(
    0,
    0,
    [
      rc(0, 0, width, height, 18, mix(colour, C.white, 0.82)),
      g(0, 0, sign(isRight), {x0: 21, y0: 20}),
      tx(heading, 38, 20, 16, C.body, 'start'),
      g(0, 0, face(question, answer), {x0: width / 2, y0: 84}),
    ],
    {x0: x, y0: top},
  );
}

/** The cards or pieces to choose from, in a row as wide as the picture. Words use the full width. */
function optionRow({options, show}: Question) {
  const most = 310 / options.length - 8;
  const side = Math.min(show.length ? 62 : 100, most);
  const longest = Math.max(...options.map(option => (option.show ? 0 : lengthOf(wordsOf(option)))));
  const hasWords = longest > 3;
  const xs = spaced(options.length, (hasWords ? most : side) + 8);
  const word = (option: Option, x: number) => [
    rc(x - most / 2, 2, most, side - 2, 10, C.cloudEdge),
    rc(x - most / 2, 0, most, side - 2, 10, C.white, {s: C.line, line: 2.5}),
    ...term(wordsOf(option), x, side / 2 - 1, Math.min(26, (most - 12) / longest)),
  ];
  const kids = options.flatMap((option, i) =>
    hasWords ? word(option, xs[i]!) : [card(option, xs[i]!, side / 2, side, C.line)],
  );
  return {height: side, kids};
}

/** The blocks between the heading and the answers, from top to bottom, each in a box as wide as the picture. */
function middleOf(question: Question): {height: number; kids: N[]}[] {
  const {show, text, by, board} = question;
  const rims = (board?.targets ?? []).map(({x, y, w, h}) => rc(x, y, w, h, 7, 'none', {s: C.lilac, line: 1.6}));
  return [
    ...(show.length ? [{height: PICTURE.height, kids: [...show, ...rims]}] : []),
    ...(text ? [{height: 44, kids: [g(0, 0, formula(text, '', 0, 0, false), {x0: 160, y0: 22, sc: 0.78})]}] : []),
    ...(by === 'keys' ? [] : [optionRow(question)]),
  ];
}

/** `given`: the child's answer, as the game reported it. */
export function problemCard(question: Question, given: string): Picture {
  const blocks = middleOf(question);
  const room = ANSWERS.top - HEADING.height;
  const used = blocks.reduce((sum, {height}) => sum + height, 0);
  // Scales all blocks down if they are too high together.
  const scale = Math.min(1, (room - 8 * (blocks.length + 1)) / used);
  const gap = (room - used * scale) / (blocks.length + 1);
  let top = HEADING.height + gap;
  const laid = blocks.map(({height, kids}) => {
    const block = g(0, 0, kids, {x0: MIDDLE - (PICTURE.width / 2) * scale, y0: top, sc: scale});
    top += height * scale + gap;
    return block;
  });
  return {
    w: WIDTH,
    h: HEIGHT,
    kids: [
      rc(0, 0, WIDTH, HEIGHT, 24, C.white),
      sentence(question.ask, MIDDLE, HEADING.y, WIDTH - 40),
      ...laid,
      answerPanel(question, given, false, MIDDLE - ANSWERS.width - 5),
      answerPanel(question, question.answer, true, MIDDLE + 5),
    ],
  };
}
