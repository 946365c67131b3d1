import {closing, type Group, type Operation, type Term} from './parse';

/** A part of a line, in the keyboard's notation; a negative number is in brackets unless it comes first. */
export interface Piece {
  text: string;
  /** The next step changes this part. */
  isNext?: boolean;
  /** The previous step produced this part. */
  isNew?: boolean;
}
interface Marks {
  next?: Term;
  made?: Term;
}

const hasBrackets = (term: Term): boolean =>
  term.kind === 'group' || (term.kind === 'operation' && (hasBrackets(term.left) || hasBrackets(term.right)));

/** Puts an operation in brackets. Other terms need none. */
export const enclose = (term: Term): Term =>
  term.kind === 'operation'
    ? ({kind: 'group', open: hasBrackets(term) ? '[' : '(', inner: term} satisfies Group)
    : term;

/** Converts a fraction line to the division that it means. */
export const withoutLine = ({operator, left, right}: Operation): Operation => ({
  kind: 'operation',
  operator,
  left: enclose(left),
  right: enclose(right),
});

function printTerm(term: Term, marks: Marks = {}, isFirst = true, around: Omit<Piece, 'text'> = {}): Piece[] {
  const look = {
    ...around,
    ...(term === marks.next && {isNext: true}),
    ...(term === marks.made && {isNew: true}),
  };
  const piece = (text: string): Piece => ({text, ...look});
  const inner = (part: Term, comesFirst: boolean): Piece[] => printTerm(part, marks, comesFirst, look);
  switch (term.kind) {
    case 'blank':
      return [piece('()')];
    case 'number':
      return [piece(isFirst || term.n >= 0n ? term.text : `(${term.text})`)];
    case 'group':
      return [piece(term.open), ...inner(term.inner, true), piece(closing[term.open])];
    case 'operation': {
      if (term.isLine) {
        const parts = [...inner(term.left, true), {text: '/'}, ...inner(term.right, true)];
        const text = parts.map(part => part.text).join('');
        // Fractions can't be nested.
        if (text.includes('{{')) return inner(enclose(withoutLine(term)), true);
        return [{...look, text: `{{${text}}}`, ...(parts.some(({isNew}) => isNew) && {isNew: true})}];
      }
      return [...inner(term.left, isFirst), piece(term.operator), ...inner(term.right, false)];
    }
  }
}

export const print = (sides: Term[], marks?: Marks) =>
  sides.flatMap((side, place) => [...(place ? [{text: '='}] : []), ...printTerm(side, marks)]);
