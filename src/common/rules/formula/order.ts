import type {Figure} from './numbers';
import type {Group, Operation, Term} from './parse';

export type OrderRule =
  | 'brackets'
  | 'timesFirstInBrackets'
  | 'timesFirst'
  | 'leftToRight'
  | 'add'
  | 'subtract'
  | 'multiply'
  | 'divide';
/** Both numbers are known. */
export type ReadyOperation = Operation & {left: Figure; right: Figure};

interface Found {
  operation: Operation;
  /** The innermost brackets around it, and how many there are. */
  group?: Group;
  depth: number;
}

/** In reading order. */
function operationsOf(term: Term, group?: Group, depth = 0): Found[] {
  if (term.kind === 'group') return operationsOf(term.inner, term, depth + 1);
  if (term.kind !== 'operation') return [];
  return [
    ...operationsOf(term.left, group, depth),
    {operation: term, group, depth},
    ...operationsOf(term.right, group, depth),
  ];
}

const names = {'+': 'add', '-': 'subtract', '×': 'multiply', '÷': 'divide'} as const;
const isReady = (operation: Operation): operation is ReadyOperation =>
  operation.left.kind === 'number' && operation.right.kind === 'number';
export const isTimes = ({operator}: Operation) => operator === '×' || operator === '÷';

/** Innermost brackets come first, then × and ÷, then the leftmost operation. */
export function nextOperation(side: Term): {operation: ReadyOperation; rule: OrderRule} | undefined {
  const all = operationsOf(side);
  const ready = all.filter(({operation}) => isReady(operation));
  const depth = Math.max(...ready.map(found => found.depth));
  const group = ready.find(found => found.depth === depth)?.group;
  const neighbours = all.filter(found => found.group === group).map(({operation}) => operation);
  const choice = neighbours.filter(isReady);
  const operation = choice.find(isTimes) ?? choice[0];
  if (!operation) return undefined;
  const isTimesFirst = isTimes(operation) && !neighbours.every(isTimes);
  if (group) return {operation, rule: isTimesFirst ? 'timesFirstInBrackets' : 'brackets'};
  if (isTimesFirst) return {operation, rule: 'timesFirst'};
  return {operation, rule: neighbours.length > 1 ? 'leftToRight' : names[operation.operator]};
}
