// A friend hops along a number line.
import {C, g, ln, type N, rc, round, tx} from '../art/kit';
import {head, type Who} from '../art/cast';
import {range} from '../questions/makers/shared/lists';
import {between, part} from './motion';

const AXIS = 148;
/** Higher than the face, which would hide a hop's label. */
const HOP = 50;

/** The friend hops from stop to stop; each hop is labelled. Shows ten steps: more numbers would not fit. */
export function hopping(who: Who, stops: number[]) {
  const step = stops.every(stop => stop % 10 === 0) ? 10 : 1;
  const from = step === 10 ? 0 : Math.max(0, Math.min(...stops) - 1);
  const xOf = (number: number) => round(18 + (28.4 * (number - from)) / step);
  const marks = range(11).map(i => from + i * step);
  const face = (x: number, y: number) => g(0, 0, [head(who, 'happy')], {sc: 0.4, x0: round(x - 24), y0: round(y - 38)});

  return (at: number): N[] => {
    const done = part(at, 0.12, 0.95) * (stops.length - 1);
    const hop = Math.min(Math.floor(done), stops.length - 2);
    const way = part(done, hop, hop + 1);
    const x = between(xOf(stops[hop]!), xOf(stops[hop + 1]!), way);
    const reached = stops.slice(0, Math.floor(done) + 1);
    return [
      rc(0, 0, 320, 200, 16, '#e8f5ff'),
      ln(`M8 ${AXIS}H312M305 ${AXIS - 6}L312 ${AXIS}L305 ${AXIS + 6}`, C.body, 3),
      ln(marks.map(number => `M${xOf(number)} ${AXIS - (number % 10 ? 5 : 9)}V${AXIS}`).join(''), C.body, 2.4),
      ...marks.map(number => {
        const isReached = reached.includes(number);
        return tx(number, xOf(number), AXIS + 18, isReached ? 19 : 14, isReached ? C.night : C.mute);
      }),
      ...range(Math.min(Math.floor(done), stops.length - 1)).flatMap(i => {
        const [start, end] = [xOf(stops[i]!), xOf(stops[i + 1]!)];
        const size = stops[i + 1]! - stops[i]!;
        const label = `${size > 0 ? '+' : '−'}${Math.abs(size)}`;
        return [
          ln(`M${start} ${AXIS - 4}Q${(start + end) / 2} ${AXIS - 4 - 2 * HOP} ${end} ${AXIS - 4}`, C.orange, 3.5),
          tx(label, (start + end) / 2, AXIS - 17 - HOP, step === 10 ? 13 : 16, C.deepRed),
        ];
      }),
      face(x, AXIS - 24 - HOP * Math.sin(Math.PI * way)),
    ];
  };
}
