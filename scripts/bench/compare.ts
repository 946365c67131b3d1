import {median} from 'es-toolkit';

/** In ms. `thread`: all work of the page's main thread. */
type Cost = {time: number; thread?: number};
type Comparison = {
  name: string;
  /** What the second side is. */
  other: string;
  /** What the times are of. */
  what?: string;
  /** What to call the thread's time, if it is printed. */
  thread?: string;
  digits?: number;
  runs?: number;
};

/** Prints the ratio of the two sides, by their medians. */
export async function compare<Side>(
  {name, other, what = '', thread, digits = 0, runs = 15}: Comparison,
  sides: readonly [Side, Side],
  measure: (side: Side) => Promise<Cost>,
) {
  const costs: [Cost, Cost][] = [];
  // Alternates, so that other load on the machine affects both equally.
  for (let run = 0; run < runs; run++) costs.push([await measure(sides[0]), await measure(sides[1])]);
  const medianOf = (side: 0 | 1, kind: keyof Cost) => median(costs.map(pair => pair[side][kind] ?? NaN));
  const against = (kind: keyof Cost) =>
    `${medianOf(0, kind).toFixed(digits)} ms against ${medianOf(1, kind).toFixed(digits)} ms`;
  const ratio = medianOf(0, 'time') / medianOf(1, 'time');
  const rest = thread ? `; ${thread} ${against('thread')}` : `, median of ${runs}`;
  console.log(`${name.padEnd(18)}${ratio.toFixed(2)} × ${other}`);
  console.log(`${''.padEnd(18)}(${what}${against('time')}${rest})`);
}
