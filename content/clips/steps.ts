// A long sum becomes shorter line by line; what is worked out next is marked.
import {C, type N, rc, tx} from '../art/kit';
import {fade, part} from './motion';
import {widthOf} from './writing';

const number = '\\d+(?:\\.\\d+)?';
/** × and ÷ come first, then from the left. */
const next = [new RegExp(`${number}[×÷]${number}`), new RegExp(`${number}[-+]${number}`)];

function calculate(sum: string) {
  const [, left, sign, right] = new RegExp(`^(${number})(.)(${number})$`).exec(sum)!;
  const [a, b] = [Number(left), Number(right)];
  const result = sign === '+' ? a + b : sign === '-' ? a - b : sign === '×' ? a * b : a / b;
  return String(Number(result.toFixed(4)));
}

export type Line = {text: string; /** Start and length of what is worked out next. */ marked?: [number, number]};

/** All lines of a sum such as "40÷[(7-5)×2]". */
export function linesOf(sum: string): Line[] {
  const brackets = /\([^()]*\)/.exec(sum) ?? /\[[^[\]]*\]/.exec(sum);
  const [from, text] = brackets ? [brackets.index + 1, brackets[0].slice(1, -1)] : [0, sum];
  const found = next.map(form => form.exec(text)).find(Boolean);
  if (!found) return [{text: sum}];
  const start = from + found.index;
  const after = sum.slice(0, start) + calculate(found[0]) + sum.slice(start + found[0].length);
  return [
    {text: sum, marked: [start, found[0].length]},
    ...linesOf(after.replace(new RegExp(`[([](${number})[)\\]]`), '$1')),
  ];
}

const shown = (text: string) => text.replaceAll('-', '−');

export function rewriting(lines: Line[]) {
  const longest = Math.max(...lines.map(({text}) => widthOf(text)));
  const high = Math.min(50, 180 / lines.length);
  const size = Math.min(34, high * 0.72, 262 / longest);
  const left = 160 - (longest * size) / 2 + size * 0.4;
  return (at: number): N[] => {
    const now = part(at, 0.04, 0.9) * (lines.length - 0.4);
    return [
      rc(0, 0, 320, 200, 16, '#fff5d9'),
      ...lines.flatMap(({text, marked}, i) => {
        const y = 100 + high * (i - (lines.length - 1) / 2);
        const [from, length] = marked ?? [0, 0];
        const x = left + widthOf(text.slice(0, from)) * size;
        const isMarked = marked && now > i + 0.35;
        return fade(
          [
            ...(isMarked
              ? [rc(x - 3, y - size * 0.62, widthOf(text.substr(from, length)) * size + 6, size * 1.24, 7, C.yellow)]
              : []),
            tx('=', left - size * 0.75, y, size, i ? C.body : '#fff5d9'),
            tx(shown(text), left, y, size, C.ink, 'start'),
          ],
          part(now, i - 0.25, i + 0.05),
        );
      }),
    ];
  };
}
