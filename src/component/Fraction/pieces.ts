export type Piece = {type: 'text'; value: string} | {type: 'fraction'; numerator: string; denominator: string};

/** Splits a text into simple fractions, such as "-3/4", and the text between them. */
export function cutIntoPieces(text: string) {
  // `split` keeps captured groups, so every second part is a fraction.
  return text.split(/(-?(?<!\d)\d+\/\d+)/).flatMap((part, index): Piece[] => {
    if (index % 2 === 0) return part ? [{type: 'text', value: part}] : [];
    const [numerator = '', denominator = ''] = part.split('/');
    return [{type: 'fraction', numerator, denominator}];
  });
}
