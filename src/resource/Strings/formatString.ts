import {Children, isValidElement, type ReactElement, type ReactNode} from 'react';

type Plain = string | number;

/**
 * Puts the values in place of `{0}`, `{1}` … A value may be a styled text element: then the result is
 * the list of pieces for a text view to show.
 */
export function formatString(text: string, ...values: Plain[]): string;
export function formatString(text: string, ...values: (Plain | ReactElement)[]): ReactNode;
export function formatString(text: string, ...values: (Plain | ReactElement)[]): ReactNode {
  // Split at the placeholders: every second piece is the number of a value.
  const pieces = text.split(/\{(\d+)\}/).map((piece, at) => (at % 2 ? (values[Number(piece)] ?? `{${piece}}`) : piece));
  if (!pieces.some(isValidElement)) return pieces.join('');
  // `toArray` gives the elements the keys that a list needs.
  return Children.toArray(pieces.filter(piece => piece !== ''));
}
