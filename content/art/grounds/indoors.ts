// Grounds of the games in towns, in rooms, and at night.
import {bunting} from '../bunting';
import {put} from '../items';
import {C, el, g, ln, mix, rc, round, sh, type N} from '../kit';
import {greenMelon} from '../melons';
import {cloud, spark, star} from '../parts';
import {type Canvas, type Ground, ridge, row, spread} from './parts';

const sky = (w: number, h: number, colour: string) => rc(0, 0, w, h, 0, colour);
const fir = (colour: string): N[] => [
  rc(-5, -14, 10, 18, 2, '#8d6a55'),
  ...[0, 1, 2].map(i =>
    sh(`M${-34 + i * 7} ${-12 - i * 26}L0 ${-54 - i * 26}L${34 - i * 7} ${-12 - i * 26}Z`, colour, {s: colour, w: 6}),
  ),
];

const print: N[] = [el(0, 4, 9, 8, C.white), ...[-9, -3, 3, 9].map((x, i) => el(x, i % 3 ? -9 : -5, 3, 4, C.white))];
/** A trail through the woods. */
export const woods: Ground = canvas => {
  const {w, h, k} = canvas;
  return [
    sky(w, h, '#9fe3d0'),
    ...row(canvas, 7, (x, i) => [put(x, h * 0.42, fir('#6fcbb0'), k * (i % 2 ? 1.5 : 2))]),
    ridge(canvas, [0.42, 0.4, 0.43, 0.4, 0.42], '#6fcbb0'),
    ...[0.02, 0.2, 0.8, 0.97].map((part, i) => put(part * w, h * 0.56, fir('#37a88c'), k * (i % 2 ? 1.6 : 2.2))),
    ridge(canvas, [0.54, 0.56, 0.53, 0.56, 0.54], '#37a88c'),
    ...spread(canvas, 12, 0.6, 0.98, (x, y, i) => g(0, 0, [put(x, y, print, k, 30 + i * 25)], {o: 0.3})),
  ];
};

const flake: N[] = [0, 60, 120].map(rot => g(0, 0, [ln('M0 -9V9', C.white, 2.6)], {rot}));
/** Firs in the snow. */
export const snow: Ground = canvas => {
  const {w, h, k} = canvas;
  return [
    sky(w, h, '#8fb6ff'),
    ...spread(canvas, 18, 0.02, 0.5, (x, y, i) => put(x, y, flake, k * (0.6 + 0.25 * (i % 3)))),
    ...[0.06, 0.24, 0.78, 0.95].map((part, i) => put(part * w, h * 0.45, fir('#5a8fd8'), k * (i % 2 ? 1.4 : 2))),
    ridge(canvas, [0.44, 0.38, 0.45, 0.39, 0.43], '#d8e7ff'),
    ridge(canvas, [0.84, 0.8, 0.85, 0.81, 0.84], '#f4f9ff'),
  ];
};

/** A shelf in the playroom. */
export const playroom: Ground = canvas => {
  const {w, h, k} = canvas;
  const toys = [C.red, C.yellow, C.sky, C.green, C.orange];
  return [
    sky(w, h, '#cfc4ff'),
    ...spread(canvas, 22, 0.02, 0.8, (x, y, i) =>
      i % 2
        ? el(x, y, 8 * k, 8 * k, C.white, {o: 0.28})
        : put(x, y, [rc(-7, -7, 14, 14, 4, '#b3a3fb', {o: 0.6})], k, 20),
    ),
    ...row(canvas, 9, (x, i) => {
      const size = (20 + ((i * 11) % 16)) * k;
      return i % 3 === 1
        ? [el(x, h * 0.27 - size / 2, size / 2, size / 2, toys[i % toys.length]!)]
        : [rc(x - size / 2, h * 0.27 - size, size, size, 5 * k, toys[i % toys.length]!)];
    }),
    rc(0, h * 0.27, w, 12 * k, 3 * k, '#f0b878'),
    rc(0, h * 0.27 + 9 * k, w, 5 * k, 2 * k, '#c98a4c'),
    rc(0, h * 0.86, w, h * 0.14, 0, '#f3c48b'),
    ...[0.9, 0.95].map(part => rc(0, part * h, w, 2.5 * k, 0, '#dca566')),
  ];
};

const stars = (canvas: Canvas, count: number, from: number, to: number) =>
  spread(canvas, count, from, to, (x, y, i) =>
    i % 3
      ? el(x, y, 2.2 * canvas.k, 2.2 * canvas.k, '#cdc2ff')
      : spark(x, y, (7 + (i % 4) * 2) * canvas.k, i % 2 ? C.yellow : C.white),
  );
/** A starry sky and its reflection in a lake. */
export const galaxy: Ground = canvas => {
  const {w, h, k} = canvas;
  const line = h * 0.6;
  return [
    sky(w, h, '#2f2a7e'),
    el(w * 0.7, h * 0.16, w * 0.5, h * 0.09, '#6e48f5', {o: 0.35}),
    el(w * 0.3, h * 0.3, w * 0.45, h * 0.07, '#3f74e0', {o: 0.35}),
    ...stars(canvas, 26, 0.02, 0.55),
    el(w * 0.14, h * 0.12, 34 * k, 34 * k, '#ffe9a6'),
    el(w * 0.14 + 14 * k, h * 0.12 - 8 * k, 28 * k, 28 * k, '#37318a'),
    ridge(canvas, [0.57, 0.52, 0.58, 0.53, 0.57], '#221d63'),
    rc(0, line, w, h - line, 0, '#4050b8'),
    g(0, 0, stars(canvas, 16, 0.64, 0.97), {o: 0.5}),
    ...[0.66, 0.76, 0.88].map((part, i) =>
      rc(w * (0.12 + 0.28 * i), part * h, w * 0.24, 4 * k, 2 * k, '#8fa4ff', {o: 0.5}),
    ),
  ];
};

const houses: ((colour: string, roof: string) => N[])[] = [
  (colour, roof) => [
    rc(-30, -70, 60, 70, 4, colour),
    sh('M-38 -70L0 -112L38 -70Z', roof, {s: roof, w: 6}),
    el(0, -42, 11, 11, '#fff3c4'),
  ],
  (colour, roof) => [
    rc(-22, -90, 44, 90, 4, colour),
    el(0, -92, 24, 24, roof),
    rc(-8, -62, 16, 16, 3, '#fff3c4'),
    rc(-8, -34, 16, 34, 8, roof),
  ],
  (colour, roof) => [
    el(0, -34, 40, 38, colour),
    sh('M-16 -68L0 -96L16 -68Z', roof, {s: roof, w: 5}),
    rc(-9, -30, 18, 30, 9, roof),
    el(-20, -44, 6, 6, '#fff3c4'),
    el(20, -44, 6, 6, '#fff3c4'),
  ],
];
/** Houses made of shapes. */
export const town: Ground = canvas => {
  const {w, h, k} = canvas;
  const colours = [
    [C.yellow, C.red],
    [C.pink, C.violet],
    [C.sky, C.orange],
    ['#ffffff', C.green],
    [C.orange, C.sky],
  ] as const;
  const street = (count: number, y: number, size: number, from: number) =>
    row(canvas, count, (x, i) => {
      const [colour, roof] = colours[(i + from) % colours.length]!;
      return [put(x, y, houses[(i + from) % houses.length]!(colour, roof), size * k)];
    });
  return [
    sky(w, h, '#a5f0dc'),
    cloud(w * 0.2, h * 0.07, k * 0.8),
    cloud(w * 0.76, h * 0.1, k),
    ridge(canvas, [0.4, 0.36, 0.4, 0.36, 0.4], '#7fdcb0'),
    ...street(5, h * 0.43, 1.05, 0),
    rc(0, h * 0.43, w, h * 0.57, 0, '#8fdc8b'),
    rc(0, h * 0.9, w, h * 0.1, 0, '#a9b4d0'),
    ...row(canvas, 7, x => [rc(x - 14 * k, h * 0.945, 28 * k, 5 * k, 2.5 * k, C.white)]),
  ];
};

/** Lights over a dance floor. */
export const ballroom: Ground = canvas => {
  const {w, h, k} = canvas;
  const tiles = ['#ff9ec4', '#ffc2dc', '#f789b8'];
  const side = w / 6;
  return [
    sky(w, h, '#c94f94'),
    ...[
      [0.12, 0.46, C.yellow],
      [0.5, 0.1, C.white],
      [0.88, 0.62, C.cyan],
    ].map(([from, to, colour]) =>
      sh(
        `M${Number(from) * w} 0L${Number(to) * w - w * 0.18} ${h * 0.83}H${Number(to) * w + w * 0.18}Z`,
        String(colour),
        {o: 0.18},
      ),
    ),
    ...spread(canvas, 16, 0.02, 0.5, (x, y, i) =>
      el(x, y, (4 + (i % 3) * 2) * k, (4 + (i % 3) * 2) * k, i % 2 ? '#ffe9a6' : '#ffd1e8', {o: 0.6}),
    ),
    ln(`M${w / 2} 0V${h * 0.05}`, C.white, 2.4 * k),
    put(
      w / 2,
      h * 0.05 + 30 * k,
      [
        el(0, 0, 30, 30, '#dfe6ff'),
        ...[-14, 0, 14].flatMap((y, i) =>
          [-16, 0, 16].map((x, j) => rc(x - 6, y - 5, 12, 10, 3, (i + j) % 2 ? C.white : '#a9bcff')),
        ),
      ],
      k,
    ),
    ...Array.from({length: 18}, (_, i) =>
      rc(
        (i % 6) * side,
        h * 0.82 + Math.floor(i / 6) * h * 0.07,
        side,
        h * 0.07,
        0,
        tiles[(i + Math.floor(i / 6)) % 3]!,
      ),
    ),
  ];
};

const gear = (colour: string): N[] => [
  ...[0, 30, 60, 90, 120, 150].map(rot => g(0, 0, [rc(-8, -50, 16, 100, 4, colour)], {rot})),
  el(0, 0, 41, 41, colour),
];
/** Among the wheels of a great clock. */
export const tower: Ground = canvas => {
  const {w, h, k} = canvas;
  return [
    sky(w, h, '#8e9be8'),
    rc(0, h * 0.3, w, h * 0.7, 0, '#a5aef0'),
    ...[
      [0.06, 0.06, 1.5],
      [0.42, 0.02, 1],
      [0.9, 0.12, 1.9],
      [0.04, 0.55, 1.4],
      [0.97, 0.66, 1.3],
      [0.2, 0.96, 1.6],
      [0.7, 0.98, 1.2],
    ].map(([x, y, size], i) =>
      put(x! * w, y! * h, [...gear(i % 2 ? '#ffcf7d' : '#7684dc'), el(0, 0, 15, 15, '#a5aef0')], size! * k, i * 11),
    ),
  ];
};

/** Two halves, one for each player. */
const arena =
  (left: string, right: string, decoration: (canvas: Canvas) => N[]): Ground =>
  canvas => {
    const {w, h, k} = canvas;
    return [
      sky(w, h, left),
      sh(`M${round(w * 0.62)} 0H${w}V${h}H${round(w * 0.38)}Z`, right),
      sh(
        `M${round(w * 0.62 - 5 * k)} 0H${round(w * 0.62 + 5 * k)}L${round(w * 0.38 + 5 * k)} ${h}H${round(w * 0.38 - 5 * k)}Z`,
        C.white,
        {o: 0.7},
      ),
      ...decoration(canvas),
    ];
  };
const bolt = sh('M6 -26L-14 4H-1L-6 26L14 -6H2Z', C.yellow, {s: C.yellow, w: 4});
export const lightning = arena('#5b8cff', '#ff7d6b', canvas =>
  spread(canvas, 12, 0.03, 0.97, (x, y, i) =>
    g(0, 0, [put(x, y, [bolt], canvas.k * (0.7 + 0.2 * (i % 3)), 12)], {o: 0.35}),
  ),
);
export const river = arena('#2fb58c', '#1f9fb5', canvas =>
  spread(canvas, 14, 0.03, 0.97, (x, y, i) =>
    g(0, 0, [put(x, y, [ln(i % 2 ? 'M10 -12L-10 0L10 12' : 'M-10 -12L10 0L-10 12', C.white, 7)], canvas.k)], {o: 0.22}),
  ),
);

/** Melons by moonlight. */
export const moonlight: Ground = canvas => {
  const {w, h, k} = canvas;
  return [
    sky(w, h, '#5a3fc4'),
    ...stars(canvas, 18, 0.02, 0.36),
    el(w * 0.5, h * 0.12, 44 * k, 44 * k, '#ffe9a6'),
    ...bunting(0, h * 0.02, w, h * 0.02, Math.round(w / (40 * Math.max(k, 0.6))), h * 0.035),
    ridge(canvas, [0.44, 0.37, 0.45, 0.38, 0.42], '#3f7f9f'),
    ridge(canvas, [0.52, 0.55, 0.5, 0.56, 0.52], '#2f8f7c'),
    ridge(canvas, [0.82, 0.86, 0.82, 0.87, 0.83], mix('#2f8f7c', C.night, 0.2)),
    ...[0.1, 0.34, 0.68, 0.92].map((part, i) =>
      put(part * w, h * (i % 2 ? 0.95 : 0.92), greenMelon, k * (i % 2 ? 1 : 1.25)),
    ),
    star(w * 0.5, h * 0.12, 13 * k, '#ffd45e'),
  ];
};
