// A friend hops along a number line.
import {C, g, ln, type N, rc, round, tx} from '../art/kit';
import {head, type Who} from '../art/cast';
import {range} from '../questions/makers/shared/lists';
import {between, part} from './motion';

const AXIS = 148;

/** The friend hops from stop to stop; each hop is labelled. */
export function hopping(who: Who, stops: number[]) {
  const [least, most] = [Math.min(...stops), Math.max(...stops)];
  const step = stops.every(stop => stop % 10 === 0) ? 10 : 1;
  const from = step === 10 ? Math.max(0, least - 10) : Math.floor(least / 10) * 10;
  const to = Math.max(step === 10 ? most + 10 : Math.ceil(most / 10) * 10, from + 10 * step * (step === 1 ? 2 : 0.5));
  const xOf = (number: number) => round(18 + (284 * (number - from)) / (to - from));
  const marks = range(Math.round((to - from) / step) + 1).map(i => from + i * step);
  const every = marks.length > 12 ? 5 : 1;
  const isNamed = (number: number, i: number) =>
    i % every === 0 && stops.every(stop => stop === number || Math.abs(xOf(stop) - xOf(number)) > 24);
  const face = (x: number, y: number) => g(0, 0, [head(who, 'happy')], {sc: 0.4, x0: round(x - 24), y0: round(y - 38)});

  return (at: number): N[] => {
    const done = part(at, 0.12, 0.95) * (stops.length - 1);
    const hop = Math.min(Math.floor(done), stops.length - 2);
    const way = part(done, hop, hop + 1);
    const x = between(xOf(stops[hop]!), xOf(stops[hop + 1]!), way);
    const highOf = (i: number) => Math.min(56, 16 + Math.abs(xOf(stops[i + 1]!) - xOf(stops[i]!)) * 0.5);
    return [
      rc(0, 0, 320, 200, 16, '#e8f5ff'),
      ln(`M8 ${AXIS}H312M305 ${AXIS - 6}L312 ${AXIS}L305 ${AXIS + 6}`, C.body, 3),
      ln(marks.map((number, i) => `M${xOf(number)} ${AXIS - (i % every ? 5 : 9)}V${AXIS}`).join(''), C.body, 2.4),
      ...marks.flatMap((number, i) => (isNamed(number, i) ? [tx(number, xOf(number), AXIS + 18, 14, C.mute)] : [])),
      ...range(Math.min(Math.floor(done), stops.length - 1)).flatMap(i => {
        const [start, end] = [xOf(stops[i]!), xOf(stops[i + 1]!)];
        const size = stops[i + 1]! - stops[i]!;
        return [
          ln(
            `M${start} ${AXIS - 4}Q${(start + end) / 2} ${AXIS - 4 - 2 * highOf(i)} ${end} ${AXIS - 4}`,
            C.orange,
            3.5,
          ),
          tx(`${size > 0 ? '+' : '−'}${Math.abs(size)}`, (start + end) / 2, AXIS - 17 - highOf(i), 16, C.deepRed),
        ];
      }),
      ...stops.slice(0, Math.floor(done) + 1).map(stop => tx(stop, xOf(stop), AXIS + 19, 21, C.night)),
      face(x, AXIS - 24 - highOf(hop) * Math.sin(Math.PI * way)),
    ];
  };
}
