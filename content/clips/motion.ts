// Movement as a function of time: `at` runs from 0 to 1 over whatever is shown.
import {g, type N, round} from '../art/kit';

/** How far a movement between the moments `from` and `to` has come, from 0 to 1. */
export const part = (at: number, from: number, to: number) => Math.min(Math.max((at - from) / (to - from), 0), 1);
/** Starts and ends gently. */
export const ease = (at: number) => at * at * (3 - 2 * at);
export const between = (from: number, to: number, at: number) => from + (to - from) * ease(at);
/** How many of `count` things have come so far, one after the other. */
export const counted = (count: number, at: number) => Math.min(count, Math.floor(count * at));

/** Grows out of its middle, a little beyond its size and back. */
export function pop(nodes: N[], x: number, y: number, at: number): N[] {
  if (at <= 0) return [];
  if (at >= 1) return nodes;
  const size = round(ease(at) + 0.25 * Math.sin(Math.PI * at) * at) || 0.01;
  return [g(0, 0, nodes, {x0: round(x * (1 - size)), y0: round(y * (1 - size)), sc: size})];
}
export const fade = (nodes: N[], opacity: number): N[] => {
  if (opacity <= 0) return [];
  return opacity >= 1 ? nodes : [g(0, 0, nodes, {o: round(opacity)})];
};
