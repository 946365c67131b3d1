import type {Term} from './parse';

/** Replaces one part of the term. Brackets around a single number are removed. */
export function swap(term: Term, from: Term, to: Term): Term {
  if (term === from) return to;
  if (term.kind === 'operation') return {...term, left: swap(term.left, from, to), right: swap(term.right, from, to)};
  if (term.kind !== 'group') return term;
  const inner = swap(term.inner, from, to);
  return inner.kind === 'operation' ? {...term, inner} : inner;
}

export function find(term: Term, matches: (part: Term) => boolean): Term | undefined {
  if (matches(term)) return term;
  if (term.kind === 'group') return find(term.inner, matches);
  return term.kind === 'operation' ? (find(term.left, matches) ?? find(term.right, matches)) : undefined;
}
export const isBlank = ({kind}: Term) => kind === 'blank';
export const hasBlank = (term: Term) => find(term, isBlank) !== undefined;
