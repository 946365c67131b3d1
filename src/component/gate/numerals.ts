const NUMERALS = '零壹贰叁肆伍陆柒捌玖';

/** A digit as a Chinese capital numeral, which young children cannot read. */
export const numeralOf = (digit: string) => NUMERALS.charAt(Number(digit));

export const CHALLENGE_LENGTH = 3;

/** Draws different digits for a challenge. `pickIndex` gets the number of remaining digits, and returns an index. */
export function drawDigits(digits: readonly string[], pickIndex: (count: number) => number) {
  const left = [...digits];
  return Array.from({length: CHALLENGE_LENGTH}, () => left.splice(pickIndex(left.length), 1)).flat();
}
