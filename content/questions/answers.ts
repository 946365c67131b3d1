/** A whole number, decimal or fraction as numerator and denominator; undefined for any other answer. */
function ratioOf(written: string): [number, number] | undefined {
  const [, whole, decimals = '', denominator] = /^(\d+)(?:\.(\d+)|\/(\d+))?$/.exec(written) ?? [];
  if (whole === undefined || Number(denominator) === 0) return undefined;
  return [Number(whole + decimals), denominator ? Number(denominator) : 10 ** decimals.length];
}

/** Numbers are compared by value: "1/2" equals "2/4", and "3.0" equals "3". */
export function isSameAnswer(given: string, answer: string) {
  const [one, other] = [ratioOf(given), ratioOf(answer)];
  return one && other ? one[0] * other[1] === other[0] * one[1] : given === answer;
}

/** Whether the answer can be typed on number keys. */
export const isNumeric = (answer: string) => /^\d+([./r]\d+)?$/.test(answer);
