import {solveBoard, type Placed} from '../../../content/questions/board';
import type {Board, Option, Question, Target} from '../../../content/questions/types';

/** What the child moves, and where to. */
export type Layout = {
  pieces: Option[];
  supply: Board['supply'];
  /** Places in the picture. Without them the targets are the boxes of the answer's field. */
  targets?: Target[];
  solution: Placed;
};

const DIGIT_TILES = 6;

/** The answer's own digits, and those of the wrong options. */
function digitsOf({answer, options}: Question): Option[] {
  const digits = new Set(answer + options.map(({value}) => value).join(''));
  return [...digits]
    .filter(digit => /\d/.test(digit))
    .slice(0, DIGIT_TILES)
    .toSorted()
    .map(value => ({value}));
}

/**
 * A question without a board can also be answered by placing: digits that make up its number, or a card for the blank.
 */
export function layOut(question: Question): Layout {
  const {board, options, answer, by} = question;
  if (board) return {pieces: options, ...board, solution: solveBoard(question)};
  return by === 'keys' && /^\d{2,4}$/.test(answer)
    ? {pieces: digitsOf(question), supply: 'many', solution: [...answer].map(digit => [digit])}
    : {pieces: options, supply: 'once', solution: [[answer]]};
}
