export type Piece = {type: 'text'; value: string} | {type: 'fraction'; numerator: string; denominator: string};

/** Cuts a text into its simple fractions, such as "-3/4", and what stands between them. */
export function cutIntoPieces(text: string) {
  // Splitting keeps what the pattern captures, so every second part is a fraction.
  return text.split(/(-?\d+\/\d+)/).flatMap((part, index): Piece[] => {
    if (index % 2 === 0) return part ? [{type: 'text', value: part}] : [];
    const [numerator = '', denominator = ''] = part.split('/');
    return [{type: 'fraction', numerator, denominator}];
  });
}
