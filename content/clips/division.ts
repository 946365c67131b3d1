// Long division: divide, multiply, take away, bring the next digit down.
import {C, ln, type N, rc, tx} from '../art/kit';
import {pale} from '../questions/makers/arithmetic/drawing';
import {counted, part} from './motion';

/** One digit of the quotient. `below` is written under the line afterwards: the remainder and the next digits. */
type Step = {place: number; digit: number; product: number; below: string; end: number};

function stepsOf(digits: number[], divisor: number, ones: number) {
  const steps: Step[] = [];
  let rest = 0;
  digits.forEach((next, place) => {
    const current = rest * 10 + next;
    const digit = Math.floor(current / divisor);
    rest = current % divisor;
    const last = steps.findLast(step => step.digit);
    // Nothing to take away: the digit joins those that were brought down before.
    if (!digit && last)
      Object.assign(last, {
        below: `${last.below}${digits[place + 1] ?? ''}`,
        end: Math.min(place + 1, digits.length - 1),
      });
    if (!digit && !steps.length && place < ones) return;
    const isLast = place === digits.length - 1;
    const below = `${rest || isLast ? rest : ''}${digits[place + 1] ?? ''}`;
    steps.push({place, digit, product: digit * divisor, below, end: isLast ? place : place + 1});
  });
  return steps;
}

/** The quotient may have decimals; the dividend then gets as many. */
export function dividing(dividend: string, divisor: string, quotient: string) {
  const [whole = '', decimals = ''] = dividend.split('.');
  const length = Math.max(decimals.length, quotient.split('.')[1]?.length ?? 0);
  const digits = [...whole, ...decimals.padEnd(length, '0')].map(Number);
  const steps = stepsOf(digits, Number(divisor), whole.length - 1);
  const lines = 2 + 2 * steps.filter(({digit}) => digit).length;
  const high = Math.min(34, 192 / lines);
  const size = Math.min(27, high * 0.92);
  const cell = size * 1.15;
  const left = 160 - ((digits.length - divisor.length) * cell) / 2;
  const xOf = (place: number) => left + cell * (place + 0.5);
  const yOf = (line: number) => 4 + high * (line + 0.5);
  /** Writes a number with its last digit in the column `end`. */
  const written = (text: string | number, end: number, line: number, paint: string = C.ink) =>
    [...String(text)].map((digit, i, all) => tx(digit, xOf(end - all.length + 1 + i), yOf(line), size, paint));
  const point = (line: number) => (length ? [tx('.', xOf(whole.length - 1) + cell / 2, yOf(line), size)] : []);

  return (at: number): N[] => {
    const known = counted(steps.length * 3, part(at, 0.06, 0.96));
    const current = at > 0.05 ? steps[Math.floor(known / 3)] : undefined;
    let line = 2;
    return [
      ...(current ? [rc(xOf(current.place) - cell / 2, yOf(-0.5), cell, high * 2, 6, pale(C.yellow, 0.5))] : []),
      ...written(divisor, -1, 1),
      ...written(digits.join(''), digits.length - 1, 1),
      ...point(1),
      ...(known ? point(0) : []),
      ln(`M${xOf(digits.length)} ${yOf(0.5)}H${left - 1}Q${left + 5} ${yOf(1)} ${left - 4} ${yOf(1.5)}`, C.ink, 3),
      ...steps.flatMap(({place, digit, product, below, end}, i) => {
        const done = known - 3 * i;
        if (done < 1) return [];
        const nodes = written(digit, place, 0, C.night);
        if (!digit) return nodes;
        const start = xOf(place - String(product).length + 1) - cell / 2;
        if (done > 1)
          nodes.push(
            ...written(product, place, line, C.body),
            ln(`M${start} ${yOf(line + 0.5)}H${xOf(place) + cell / 2}`, C.body, 2),
          );
        if (done > 2) nodes.push(...written(below, end, line + 1));
        line += 2;
        return nodes;
      }),
    ];
  };
}
