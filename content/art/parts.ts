// What buttons, signs, coins and skies are made of.
import {type GlyphName, glyphs, PEN, ROUNDING} from '../../src/resource/glyphs';
import {C, el, g, ln, rc, sh, shade, type N} from './kit';

/**
 * Ten corners, 36 degrees apart, alternate between the full radius and 0.54 of it, beginning at
 * the top. For `star(60, 29.5, 6, …)` the first corner is 60.0 23.5 and the second 61.9 26.9. The
 * outline has the fill's colour and widens the shape, so the star reaches a little beyond
 * `radius`.
 */
export function star(x: number, y: number, radius: number, colour: string): N {
  const corners = Array.from({length: 10}, (_, i) => {
    const turn = (i / 5 - 0.5) * Math.PI;
    const reach = i % 2 ? radius * 0.54 : radius;
    return `${(x + reach * Math.cos(turn)).toFixed(1)} ${(y + reach * Math.sin(turn)).toFixed(1)}`;
  });
  return sh(`M${corners.join('L')}Z`, colour, {s: colour, w: radius * 0.28});
}
/** A thin star of four points. */
export function spark(x: number, y: number, radius: number, colour: string): N {
  // The curves' control points lie close to the middle and pull the sides inwards. The star is
  // narrower than tall: radius 11 gives 22 units of height and 15.4 of width.
  const near = radius * 0.15;
  const side = radius * 0.7;
  return sh(
    `M${x} ${y - radius}Q${x + near} ${y - near} ${x + side} ${y}Q${x + near} ${y + near} ${x} ${y + radius}` +
      `Q${x - near} ${y + near} ${x - side} ${y}Q${x - near} ${y - near} ${x} ${y - radius}Z`,
    colour,
  );
}
/** A button's body; `foot` is the height of its darker edge. */
export const btn = (w: number, h: number, colour: string, foot = 5): N[] => [
  rc(0, foot, w, h - foot, (h - foot) / 2, shade(colour)),
  rc(0, 0, w, h - foot, (h - foot) / 2, colour),
  rc(h * 0.35, 3, w - h * 0.7, 3, 1.5, C.white, {o: 0.35}),
];
/**
 * The dark disc reaches 1.08 radii below y and the light one 0.94, which leaves a rim of 0.14
 * radii at the foot.
 */
export const plate = (x: number, y: number, radius: number, colour: string): N[] => [
  el(x, y + radius * 0.08, radius, radius, shade(colour)),
  el(x, y - radius * 0.02, radius, radius * 0.96, colour),
];
export const coin = (x: number, y: number, radius: number): N[] => [
  el(x, y + radius * 0.1, radius, radius * 0.95, '#e39a0e'),
  el(x, y - radius * 0.04, radius, radius * 0.93, C.yellow),
  el(x, y - radius * 0.04, radius * 0.72, radius * 0.67, '#ffc309'),
  star(x, y - radius * 0.02, radius * 0.36, '#fff3b0'),
];
/**
 * It spans 35 sizes to the left of x and 39 to the right. The opacity belongs to the group, so the
 * overlaps of its parts don't show.
 */
export const cloud = (x: number, y: number, size: number, colour: string = C.white): N =>
  g(
    0,
    0,
    [
      el(x, y, 22 * size, 15 * size, colour),
      el(x - 20 * size, y + 5 * size, 15 * size, 10 * size, colour),
      el(x + 22 * size, y + 4 * size, 17 * size, 11 * size, colour),
      rc(x - 34 * size, y + 4 * size, 72 * size, 12 * size, 6 * size, colour),
    ],
    {o: 0.9},
  );

/** One of the app's icons inside a picture, its middle at (x, y). */
export function glyph(name: GlyphName, x: number, y: number, size: number, colour: string): N {
  const {line, solid} = glyphs[name];
  const kids = [
    ...(solid ? [sh(solid, colour, {s: colour, w: ROUNDING})] : []),
    ...(line ? [ln(line, colour, PEN)] : []),
  ];
  // Icons are drawn on a grid of 24 units. At size 18 the scale is 0.75, which thins the strokes
  // too.
  return g(0, 0, kids, {x0: x - size / 2, y0: y - size / 2, sc: size / 24});
}
