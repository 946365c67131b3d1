import type {Language} from '../../../content/art/kit';
import type {Question} from '../../../content/questions/types';
import {texts} from '../kit/texts';
import {nameOf} from './face';
import {isChecked} from './Keypad';
import {layOut} from './layOut';

/** Press the button of this name; with `to`, move the piece of this name to the target with that index. */
export type Move = {
  name: string;
  to?: number;
  /** Selects one of several pieces with the same name. */
  nth?: number;
};

/** For tests, in jsdom and in a browser: the moves that answer the question correctly. */
export function movesToSolve(question: Question, way: Question['by'], language: Language): Move[] {
  const {answer, options, keys} = question;
  const check = {name: texts.check[language]};
  if (way === 'choice') return options.filter(({value}) => value === answer).map(o => ({name: nameOf(o, language)}));
  if (way === 'keys') {
    const strokes = [...answer].map(key => ({name: keys && /\D/.test(key) ? texts[`${keys}Name`][language] : key}));
    return isChecked(question) ? [...strokes, check] : strokes;
  }
  const {pieces, solution, supply} = layOut(question);
  const moves = solution.flatMap((values, to) =>
    values.map(value => {
      const piece = pieces.find(each => each.value === value)!;
      const name = nameOf(piece, language);
      return {name, to, nth: pieces.filter(each => nameOf(each, language) === name).indexOf(piece)};
    }),
  );
  return supply === 'sum' ? [...moves, check] : moves;
}
