import type {Board, Question} from './types';

/** The values of the pieces in each target, in the order of the board's targets. */
export type Placed = string[][];

/** The contents of a board, written as its answer is: "a,b||c" for three targets, or their totals for "sum". */
export function readBoard(supply: Board['supply'], placed: Placed) {
  const read = (values: string[]) =>
    supply === 'sum' ? String(values.reduce((sum, value) => sum + Number(value), 0)) : values.toSorted().join(',');
  return placed.map(read).join('|');
}

/** Pieces that solve a "place" question. A total is made of the largest pieces first. */
export function solveBoard({answer, board, options}: Pick<Question, 'answer' | 'board' | 'options'>): Placed {
  const parts = answer.split('|');
  if (board?.supply !== 'sum') return parts.map(part => (part ? part.split(',') : []));
  const worths = options.map(({value}) => Number(value)).toSorted((a, b) => b - a);
  return parts.map(part => {
    let rest = Number(part);
    return worths.flatMap(worth => {
      const count = Math.floor(rest / worth);
      rest -= count * worth;
      return Array.from({length: count}, () => String(worth));
    });
  });
}
