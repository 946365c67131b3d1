import type {Operator, Term} from './parse';
import {hasBlank} from './terms';

export type UndoRule = 'undoAdd' | 'undoSubtract' | 'findTaken' | 'undoMultiply' | 'undoDivide' | 'findDivisor';

/**
 * The inverse operation that gives the unknown number left or right of an operator, from the result and the other
 * number.
 */
const inverses: Record<
  Operator,
  Record<'left' | 'right', {rule: UndoRule; operator: Operator; isResultLast?: true}>
> = {
  '+': {left: {rule: 'undoAdd', operator: '-'}, right: {rule: 'undoAdd', operator: '-'}},
  '-': {left: {rule: 'undoSubtract', operator: '+'}, right: {rule: 'findTaken', operator: '-', isResultLast: true}},
  '×': {left: {rule: 'undoMultiply', operator: '÷'}, right: {rule: 'undoMultiply', operator: '÷'}},
  '÷': {left: {rule: 'undoDivide', operator: '×'}, right: {rule: 'findDivisor', operator: '÷', isResultLast: true}},
};

const bare = (term?: Term): Term | undefined => (term?.kind === 'group' ? bare(term.inner) : term);

/** Moves the outermost operation around the blank to the other side. */
export function undo(sides: Term[]) {
  const place = sides.findIndex(hasBlank);
  const [side, result] = [bare(sides[place]), sides[1 - place]];
  if (side?.kind !== 'operation' || !result) return undefined;
  const [unknown, known] = hasBlank(side.left) ? (['left', 'right'] as const) : (['right', 'left'] as const);
  const {rule, operator, isResultLast} = inverses[side.operator][unknown];
  const [left, right] = isResultLast ? [side[known], result] : [result, side[known]];
  const made: Term = {kind: 'operation', operator, left, right};
  const rest = bare(side[unknown])!;
  return {rule, made, sides: place ? [made, rest] : [rest, made]};
}
