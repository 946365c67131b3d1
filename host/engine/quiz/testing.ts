import type {Language} from '../../../content/art/kit';
import type {Question} from '../../../content/questions/types';
import {texts} from '../kit/texts';
import {nameOf} from './face';
import {isChecked} from './Keypad';
import {layOut} from './layOut';

/** Press the button of this name; with `to`, move the piece of this name to the target with that index. */
export type Move = {name: string; to?: number};

/** For tests, in jsdom and in a browser: what a child does to answer rightly. */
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
    values.flatMap(value => pieces.filter(piece => piece.value === value)).map(o => ({name: nameOf(o, language), to})),
  );
  return supply === 'sum' ? [...moves, check] : moves;
}
