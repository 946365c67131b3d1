// Grounds of the games under the open sky and in the water.
import {bunting} from '../bunting';
import {put} from '../items';
import {C, el, ln, mix, rc, sh, shade, type N} from '../kit';
import {greenMelon} from '../melons';
import {cloud} from '../parts';
import {bush, flower, sun, tree} from '../scenes';
import {type Ground, ridge, row, spread} from './parts';

const sky = (w: number, h: number, colour: string) => rc(0, 0, w, h, 0, colour);
const bubble = (x: number, y: number, radius: number): N[] => [
  el(x, y, radius, radius, C.white, {o: 0.25}),
  el(x - radius * 0.35, y - radius * 0.4, radius * 0.26, radius * 0.2, C.white, {o: 0.8}),
];
const weed = (colour: string): N[] => [
  ln('M0 0Q-14 -22 0 -44Q12 -62 0 -84', colour, 9),
  ln('M16 0Q26 -16 16 -32Q8 -46 18 -60', mix(colour, C.white, 0.25), 8),
];

/** Under water. */
export const sea: Ground = canvas => {
  const {w, h, k} = canvas;
  return [
    sky(w, h, '#6fd8ec'),
    sh(`M0 0H${w}V${h * 0.1}Q${w / 2} ${h * 0.2} 0 ${h * 0.1}Z`, '#b9f1f7', {o: 0.7}),
    ...spread(canvas, 16, 0.05, 0.8, (x, y, i) => put(x, y, bubble(0, 0, 6 + ((i * 7) % 15)), k)),
    ridge(canvas, [0.8, 0.72, 0.82, 0.7, 0.78], '#45bcd6'),
    ...[0.07, 0.3, 0.9].map((part, i) => put(part * w, h * 0.94, weed(i % 2 ? '#ff8fa8' : '#2fb58c'), k * 1.3)),
    ridge(canvas, [0.9, 0.94, 0.89, 0.93, 0.9], '#ffe2a6'),
    ...spread(canvas, 9, 0.94, 0.99, (x, y, i) => el(x, y, (3 + (i % 3)) * k, 2.4 * k, '#f0c67c')),
  ];
};

const pad: N[] = [
  el(0, 3, 40, 13, shade('#3fc383')),
  sh('M0 0L34 -7Q42 1 28 7Q0 17 -28 8Q-44 0 -26 -8Q-6 -15 18 -11Z', '#4ccf8b'),
];
const reed: N[] = [ln('M0 0Q4 -40 0 -86', '#3aa877', 5), rc(-6, -112, 12, 34, 6, '#a8693f')];
/** Lily pads on a pond. */
export const pond: Ground = canvas => {
  const {w, h, k} = canvas;
  return [
    sky(w, h, '#d9f6c8'),
    sun(w * 0.5, h * 0.08, k * 1.2),
    ridge(canvas, [0.4, 0.33, 0.42, 0.34, 0.4], '#9fe0a0'),
    ridge(canvas, [0.46, 0.48, 0.45, 0.48, 0.46], '#5ccbd9'),
    ...spread(canvas, 14, 0.52, 0.96, (x, y) =>
      ln(`M${x - 16 * k} ${y}Q${x} ${y - 5 * k} ${x + 16 * k} ${y}`, C.white, 3 * k, 0.4),
    ),
    ...[0.05, 0.12, 0.9, 0.97].map((part, i) =>
      put(part * w, h * (0.5 + 0.02 * (i % 2)), reed, k * (1 + 0.2 * (i % 2))),
    ),
    ...[
      [0.14, 0.93],
      [0.5, 0.96],
      [0.84, 0.91],
    ].flatMap(([x, y], i) => [
      put(x! * w, y! * h, pad, k),
      flower(x! * w, y! * h - 12 * k, k, i % 2 ? C.white : C.pink),
    ]),
  ];
};

const towers: [height: number, width: number, roof: string][] = [
  [90, 46, 'flat'],
  [150, 30, 'point'],
  [70, 60, 'dome'],
  [120, 40, 'flat'],
  [100, 44, 'dome'],
  [160, 26, 'point'],
  [80, 56, 'flat'],
];
/** Evening in a town abroad. */
export const street: Ground = canvas => {
  const {w, h, k} = canvas;
  const foot = h * 0.88;
  return [
    sky(w, h, '#ffd0a8'),
    el(w * 0.5, h * 0.32, 70 * k, 70 * k, '#fff0cf', {o: 0.8}),
    ...row(canvas, towers.length, (x, i) => {
      const [height, width, roof] = towers[i]!;
      const [top, side] = [-height * 2.4, width / 2];
      const colour = i % 2 ? '#f6a98a' : '#f0997f';
      const cap = {
        flat: rc(-side - 4, top - 8, width + 8, 10, 3, colour),
        point: sh(`M${-side} ${top}L0 ${top - 60}L${side} ${top}Z`, colour),
        dome: el(0, top, side, side, colour),
      };
      return [
        put(
          x,
          foot,
          [
            cap[roof as keyof typeof cap],
            rc(-side, top, width, height * 2.4, 3, colour),
            ...[0.2, 0.36, 0.52].map(part => rc(-5, top + height * 2.4 * part, 10, 13, 4, '#ffe7a8')),
          ],
          k,
        ),
      ];
    }),
    rc(0, foot, w, h - foot, 0, '#b8735f'),
    rc(0, foot, w, 7 * k, 0, '#f7c9a0'),
    ...row(canvas, 6, x => [rc(x - 16 * k, foot + (h - foot) * 0.55, 32 * k, 5 * k, 2.5 * k, '#f3d2b0', {o: 0.8})]),
    ...bunting(0, h * 0.015, w, h * 0.015, Math.round(w / (36 * Math.max(k, 0.6))), h * 0.04),
  ];
};

/** A running track and its stand. */
export const track: Ground = canvas => {
  const {w, h, k} = canvas;
  const fans = [C.red, C.yellow, C.white, C.sky, C.green, C.pink];
  return [
    sky(w, h, '#8fdcff'),
    cloud(w * 0.24, h * 0.07, k * 0.9),
    cloud(w * 0.8, h * 0.1, k * 0.7),
    rc(0, h * 0.2, w, h * 0.3, 0, '#5b7fd6'),
    ...[0.235, 0.29, 0.345].flatMap((part, line) =>
      row(canvas, 14, (x, i) => [
        el(x + (line % 2) * 8 * k, part * h, 9 * k, 9 * k, fans[(i * 5 + line * 2) % fans.length]!, {o: 0.85}),
      ]),
    ),
    rc(0, h * 0.39, w, h * 0.03, 0, C.white),
    rc(0, h * 0.42, w, h * 0.58, 0, '#ef7457'),
    ...[0.56, 0.7, 0.84, 0.97].map(part => rc(0, part * h, w, 4 * k, 0, C.white, {o: 0.75})),
  ];
};

/** Flowers in even rows. */
export const garden: Ground = canvas => {
  const {w, h, k} = canvas;
  const colours = [C.pink, C.yellow, C.white, C.red];
  return [
    sky(w, h, '#b5ecff'),
    sun(w * 0.18, h * 0.09, k),
    cloud(w * 0.72, h * 0.08, k * 0.8),
    ...row(canvas, 5, (x, i) => [bush(x, h * 0.42, k * (i % 2 ? 1.3 : 1.7))]),
    ...row(canvas, 11, x => [rc(x - 8 * k, h * 0.32, 16 * k, h * 0.12, 7 * k, '#fffaf0')]),
    rc(0, h * 0.36, w, 8 * k, 3 * k, '#fff1dc'),
    rc(0, h * 0.42, w, h * 0.58, 0, '#8fdf7f'),
    ...[0.5, 0.62, 0.74, 0.86, 0.96].flatMap((part, line) => [
      rc(0, part * h + 6 * k, w, 16 * k, 8 * k, '#b98155', {o: 0.55}),
      ...row(canvas, 7, x => [flower(x, part * h, k * 1.1, colours[line % colours.length]!)]),
    ]),
  ];
};

/** A checked cloth under the trees. */
export const picnic: Ground = canvas => {
  const {w, h, k} = canvas;
  const side = w / 8;
  const top = h * 0.36;
  const rows = Math.ceil((h - top) / side);
  return [
    sky(w, h, '#d4f5b0'),
    ...row(canvas, 4, (x, i) => [tree(x, top + 4 * k, k * (i % 2 ? 1.7 : 2.1))]),
    rc(0, top, w, h - top, 0, '#fff6ee'),
    ...Array.from({length: rows * 8}, (_, i) => i)
      .filter(i => (Math.floor(i / 8) + i) % 2)
      .map(i => rc((i % 8) * side, top + Math.floor(i / 8) * side, side, side, 0, '#ff9f8f', {o: 0.75})),
    rc(0, top, w, 7 * k, 0, '#ffffff'),
  ];
};

const rails = (w: number, y: number, k: number): N[] => [
  ...Array.from({length: Math.ceil(w / (26 * k))}, (_, i) =>
    rc(i * 26 * k + 6 * k, y - 5 * k, 10 * k, 30 * k, 3 * k, '#a8693f'),
  ),
  rc(0, y, w, 5 * k, 0, '#7d8398'),
  rc(0, y + 14 * k, w, 5 * k, 0, '#7d8398'),
];
const cactus: N[] = [
  ln('M0 0V-62', '#3fae74', 15),
  ln('M-20 -46V-30Q-20 -22 -2 -22M20 -54V-38Q20 -30 2 -30', '#3fae74', 10),
  el(-3, -66, 5, 4, C.pink),
];
/** Tracks through red rocks. */
export const prairie: Ground = canvas => {
  const {w, h, k} = canvas;
  const mesa = (x: number, width: number, top: number, colour: string) =>
    sh(
      `M${x - width / 2} ${h * 0.8}L${x - width * 0.36} ${top}H${x + width * 0.36}L${x + width / 2} ${h * 0.8}Z`,
      colour,
      {s: colour, w: 10 * k},
    );
  return [
    sky(w, h, '#ffe39b'),
    sun(w * 0.5, h * 0.1, k),
    mesa(w * 0.12, w * 0.4, h * 0.24, '#f2a56b'),
    mesa(w * 0.85, w * 0.5, h * 0.3, '#ee9560'),
    ridge(canvas, [0.44, 0.4, 0.45, 0.41, 0.44], '#f7bd76'),
    ridge(canvas, [0.82, 0.8, 0.83, 0.8, 0.82], '#eaa15f'),
    ...[0.06, 0.93].map((part, i) => put(part * w, h * (0.44 + i * 0.02), cactus, k)),
    ...rails(w, h * 0.92, k),
  ];
};

/** A melon field. */
export const melonField: Ground = canvas => {
  const {w, h, k} = canvas;
  return [
    sky(w, h, '#ffd98a'),
    sun(w * 0.8, h * 0.09, k),
    cloud(w * 0.22, h * 0.08, k * 0.9, '#fff4d6'),
    ridge(canvas, [0.42, 0.35, 0.44, 0.36, 0.4], '#cfe08a'),
    ridge(canvas, [0.5, 0.53, 0.48, 0.54, 0.5], '#a6d67c'),
    ...[0.08, 0.9].map((part, i) => put(part * w, h * 0.5, greenMelon, k * (0.9 + i * 0.2))),
    ridge(canvas, [0.8, 0.84, 0.8, 0.85, 0.81], '#86c76b'),
    ...[0.12, 0.36, 0.7, 0.93].map((part, i) =>
      put(part * w, h * (i % 2 ? 0.95 : 0.91), greenMelon, k * (i % 2 ? 1 : 1.3)),
    ),
  ];
};
