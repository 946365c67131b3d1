// The day world, at any size: fields stand on the lower edge, and things grow with the picture.
import {C, el, g, ln, mix, rc, round, sh, type N} from './kit';
import {cloud} from './parts';

export const SKY = '#8fd0ff';
const GRASS = '#7ddc8b';
const LEAF = '#35b877';
const LIGHT_LEAF = '#4ccf8b';

const at = (x: number, y: number, size: number, kids: N[]): N =>
  g(0, 0, kids, {x0: round(x), y0: round(y), sc: round(size)});
/** Scale of the things in a picture: about 1 at the size of a phone's screen. */
export const sizeOf = (w: number, h: number) => Math.max(0.3, Math.sqrt(w * h) / 550);

export const tree = (x: number, y: number, size: number): N =>
  at(x, y, size, [
    rc(-5, -30, 10, 34, 4, '#b97b4b'),
    el(0, -56, 30, 32, LEAF),
    el(-2, -60, 27, 28, LIGHT_LEAF),
    el(-11, -70, 8, 6, C.white, {o: 0.25}),
  ]);
export const bush = (x: number, y: number, size: number): N =>
  at(x, y, size, [
    el(-20, -9, 16, 14, LEAF),
    el(20, -8, 15, 12, LEAF),
    rc(-35, -9, 70, 13, 6.5, LEAF),
    el(0, -14, 19, 18, LEAF),
    el(-1, -17, 16, 14, LIGHT_LEAF),
    el(-20, -12, 12, 9.5, LIGHT_LEAF),
    el(20, -11, 11, 8, LIGHT_LEAF),
  ]);
export const house = (x: number, y: number, size: number): N =>
  at(x, y, size, [
    rc(16, -66, 9, 22, 3, '#d98b62'),
    rc(-26, -36, 52, 40, 5, '#fff3dc'),
    sh('M-34 -33L0 -62L34 -33Z', '#e3523a', {s: '#e3523a', w: 7}),
    sh('M-34 -35L0 -64L34 -35Z', C.red, {s: C.red, w: 6}),
    rc(-18, -22, 16, 26, 8, C.orange),
    el(-6, -8, 1.5, 1.5, C.white),
    rc(5, -21, 14, 13, 3.5, SKY),
    ln('M12 -21V-8M5 -14.5H19', C.white, 1.8),
  ]);
export const flower = (x: number, y: number, size: number, colour: string): N =>
  at(x, y, size, [
    ln('M0 0V13', LEAF, 2.6),
    sh('M0 13Q2 6 8 6Q8 12 0 13Z', LEAF),
    ...[0, 72, 144, 216, 288].map(rot => g(0, 0, [el(0, -5.2, 4, 4.8, colour)], {rot})),
    el(0, 0, 3.2, 3.2, colour === C.yellow ? C.white : C.yellow),
  ]);
const tuft = (x: number, y: number, size: number): N =>
  at(x, y, size, [ln('M-5 -6Q-3 -2 -2 1M0 -9V1M6 -7Q3 -3 2 1', mix(GRASS, LEAF, 0.55), 2.4)]);
export const sun = (x: number, y: number, size: number): N =>
  at(x, y, size, [
    el(0, 0, 62, 62, C.white, {o: 0.22}),
    el(0, 0, 46, 46, C.white, {o: 0.32}),
    el(0, 0, 30, 30, C.yellow),
    el(-8, -9, 9, 7, C.white, {o: 0.4}),
  ]);

/**
 * A field as wide as the picture. `heights` are the ground's heights at even distances; `on` returns the point of its
 * edge at any part of the width.
 */
export function field(w: number, h: number, heights: number[], colour: string) {
  const step = w / (heights.length - 1);
  const points = heights.map((y, i) => ({x: round(i * step), y: round(y)}));
  const [first, ...rest] = points;
  const bends = rest.map((to, i) => {
    const from = points[i]!;
    const middle = round((from.x + to.x) / 2);
    return `C${middle} ${from.y} ${middle} ${to.y} ${to.x} ${to.y}`;
  });
  const on = (part: number) => {
    const place = Math.min(Math.max(part, 0), 0.9999) * (heights.length - 1);
    const i = Math.floor(place);
    const along = place - i;
    const bend = along * along * (3 - 2 * along);
    return {x: part * w, y: heights[i]! * (1 - bend) + heights[i + 1]! * bend};
  };
  return {node: sh(`M0 ${first!.y}${bends.join('')}V${h}H0Z`, colour), on};
}

/** Puts things on a field, their feet a little behind its edge. */
const planter =
  (size: number) =>
  (draw: typeof bush, {on}: ReturnType<typeof field>, part: number, scale: number) => {
    const {x, y} = on(part);
    return draw(x, y + 5 * size * scale, size * scale);
  };

const petals = [C.white, C.pink, C.yellow];
/** Two fields with bushes and flowers for the foot of a page, transparent above. */
export function dayHills(w: number, h: number): N[] {
  const size = sizeOf(w, h);
  const far = field(
    w,
    h,
    [0.46, 0.22, 0.5, 0.3, 0.4].map(y => y * h),
    mix(GRASS, C.white, 0.3),
  );
  const near = field(
    w,
    h,
    [0.56, 0.72, 0.52, 0.7, 0.6].map(y => y * h),
    GRASS,
  );
  const put = planter(size);
  return [
    put(tree, far, 0.42, 0.72),
    put(tree, far, 0.72, 0.6),
    put(bush, far, 0.27, 0.9),
    put(bush, far, 0.79, 1),
    far.node,
    put(bush, near, 0.06, 1.1),
    put(bush, near, 0.5, 0.9),
    near.node,
    ...[0.04, 0.13, 0.21, 0.33, 0.44, 0.56, 0.67, 0.78, 0.88, 0.96].map((part, i) => {
      const {x, y} = near.on(part);
      const below = y + h * (0.09 + 0.07 * ((i * 2) % 3));
      return i % 3 === 1 ? tuft(x, below, size) : flower(x, below, size * 0.95, petals[i % petals.length]!);
    }),
  ];
}

/** Sky and meadow. `ground` is the part of the height where the near field begins; the middle stays free. */
export function day(w: number, h: number, ground = 0.7): N[] {
  const size = sizeOf(w, h);
  const line = h * ground;
  const far = field(
    w,
    h,
    [-0.1, -0.17, -0.09, -0.15, -0.11].map(y => line + y * h),
    mix(GRASS, SKY, 0.5),
  );
  const middle = field(
    w,
    h,
    [-0.02, -0.07, -0.06, -0.02, -0.08].map(y => line + y * h),
    mix(GRASS, C.white, 0.22),
  );
  const near = field(
    w,
    h,
    [0.04, 0, 0.02, 0.05, 0.01].map(y => line + y * h),
    GRASS,
  );
  const put = planter(size);
  const haze = (height: number) => {
    const side = round(line - h * height * 0.8);
    return sh(`M0 ${side}Q${w / 2} ${round(line - h * height * 1.2)} ${w} ${side}V${h}H0Z`, C.white, {o: 0.18});
  };
  return [
    rc(0, 0, w, h, 0, SKY),
    haze(0.5),
    haze(0.28),
    sun(w * 0.84, h * 0.1 + 10 * size, size),
    cloud(round(w * 0.2), round(h * 0.09 + 8 * size), round(size * 0.9)),
    cloud(round(w * 0.66), round(h * 0.36), round(size * 0.7)),
    cloud(round(w * 0.07), round(h * 0.4), round(size * 0.6)),
    put(house, far, 0.8, 0.8),
    far.node,
    put(tree, middle, 0.1, 0.75),
    put(tree, middle, 0.2, 0.55),
    put(tree, middle, 0.93, 0.8),
    middle.node,
    put(bush, near, 0.04, 0.9),
    put(bush, near, 0.95, 1),
    near.node,
    // These two steps spread the flowers evenly but irregularly.
    ...Array.from({length: 14}, (_, i) => {
      const part = (0.05 + i * 0.7549) % 1;
      const y = near.on(part).y + (h - line) * (0.15 + 0.7 * ((i * 0.5698) % 1));
      return i % 4 === 3 ? tuft(part * w, y, size) : flower(part * w, y, size, petals[i % petals.length]!);
    }),
  ];
}
