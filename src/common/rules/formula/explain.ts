import {calculate, finish, type NumberRule} from './calculate';
import {type Figure, isEqual, isSimplest, simplify} from './numbers';
import {isTimes, nextOperation, type OrderRule} from './order';
import type {Term} from './parse';
import {enclose, type Piece, print, withoutLine} from './print';
import {find, isBlank, swap} from './terms';
import {undo, type UndoRule} from './undo';

export type Rule = OrderRule | NumberRule | UndoRule | 'fractionLine';

export interface Step {
  rule: Rule;
  /** The whole line after the step. */
  line: Piece[];
}
export interface Explanation {
  /** What was found: the formula's value, the number in its blank, or that both sides are equal. */
  kind: 'value' | 'blank' | 'check';
  start: Piece[];
  steps: Step[];
  /** The formula, completed with what was found. */
  result: Piece[];
}

interface Move {
  rule: Rule;
  sides: Term[];
  /** The term that the step changes, and the term that replaces it. */
  next?: Term;
  made: Term;
}

const isLine = (term: Term) => term.kind === 'operation' && Boolean(term.isLine);
const isInProduct = (factor: Term, side: Term) =>
  Boolean(find(side, term => term.kind === 'operation' && isTimes(term) && [term.left, term.right].includes(factor)));

type Change = {rule: Rule; from: Term; to: Term};

/** Undefined if no operation of the side has two known numbers; `impossible` for a division by zero. */
function changeOf(side: Term, wantsDecimals: boolean): Change | 'impossible' | undefined {
  const line = find(side, isLine);
  if (line?.kind === 'operation') {
    const division = withoutLine(line);
    return {rule: 'fractionLine', from: line, to: isInProduct(line, side) ? enclose(division) : division};
  }
  const next = nextOperation(side);
  if (!next) return undefined;
  const calculated = calculate(next.operation, wantsDecimals);
  return calculated ? {rule: next.rule, from: next.operation, ...calculated} : 'impossible';
}

/** `last`: the result of the previous step. Results are simplified at once, typed fractions only at the end. */
function nextMove(sides: Term[], last: Term | undefined, wantsDecimals: boolean): Move | 'impossible' | undefined {
  const move = ({rule, from, to}: Change): Move => ({
    rule,
    next: from,
    made: to,
    sides: sides.map(side => swap(side, from, to)),
  });
  if (last?.kind === 'number' && !isSimplest(last)) return move({rule: 'simplify', from: last, to: simplify(last)});
  for (const side of sides) {
    const change = changeOf(side, wantsDecimals);
    if (change) return change === 'impossible' ? change : move(change);
  }
  const undone = undo(sides);
  if (undone) return undone;
  for (const side of sides) {
    const finished = side.kind === 'number' && finish(side, wantsDecimals);
    if (finished) return move({from: side, ...finished});
  }
  return undefined;
}

function conclude(
  formula: Term[],
  last: Term[],
  wantsDecimals: boolean,
): Omit<Explanation, 'start' | 'steps'> | undefined {
  const [left, right] = last;
  const found = last.find((side): side is Figure => side.kind === 'number');
  if (!found) return undefined;
  if (!right) return {kind: 'value', result: print([...formula, found], {made: found})};
  if (left?.kind === 'number' && right.kind === 'number') {
    return isEqual(left, right) ? {kind: 'check', result: print(formula)} : undefined;
  }
  const blank = formula.map(side => find(side, isBlank)).find(Boolean)!;
  const answer = {...found};
  const filled = formula.map(side => swap(side, blank, answer));
  // The number found by inverse operations can still cause a division by zero in the blank.
  return explain(filled, wantsDecimals) && {kind: 'blank', result: print(filled, {made: answer})};
}

/** Undefined if the formula has no unique, correct result. */
export function explain(formula: Term[], wantsDecimals: boolean): Explanation | undefined {
  const moves: Move[] = [];
  let sides = formula;
  for (;;) {
    const move = nextMove(sides, moves.at(-1)?.made, wantsDecimals);
    if (move === 'impossible') return undefined;
    if (!move) break;
    moves.push(move);
    sides = move.sides;
  }
  const conclusion = conclude(formula, sides, wantsDecimals);
  if (!conclusion || (formula.length === 1 && moves.length === 0)) return undefined;
  const steps = moves.map(({rule, made, sides: line}, place) => ({
    rule,
    line: print(line, {made, next: moves[place + 1]?.next}),
  }));
  return {...conclusion, start: print(formula, {next: moves[0]?.next}), steps};
}
