// The meadow of the launch film and the things in it. The picture is a square of 1000: an upright phone shows its
// middle from x = 270 to 730, a tablet on its side the band from y = 190 to 810.
import {C, el, g, ln, mix, rc, round, sh, shade, type N} from '../kit';
import {letter} from '../letter';
import {star} from '../parts';
import {bush, flower, house, SKY, tree} from '../scenes';

const GRASS = '#7ddc8b';

/** Many narrow bands, because a film's shapes have no gradients. */
export const sky: N[] = Array.from({length: 40}, (_, i) =>
  rc(0, i * 15, 1000, 1000 - i * 15, 0, mix('#6fbfff', '#d4f0ff', i / 39)),
);

export const rainbow: N[] = ['#ff9db1', '#ffc46b', '#fff08a', '#96ecb8', '#b9a9ff'].map((colour, i) => {
  const [across, up] = [290 - i * 17, 262 - i * 17];
  return el(500, 620, across, up, 'none', {s: colour, w: 17.5});
});

export const farHills: N[] = [
  house(846, 520, 1.15),
  sh(
    'M0 520C70 470 170 470 260 530C340 580 420 560 500 556C600 550 650 570 730 535C820 495 920 500 1000 545V1000H0Z',
    mix(GRASS, SKY, 0.5),
  ),
  tree(36, 590, 1.05),
  tree(236, 580, 0.8),
  tree(762, 584, 0.9),
  tree(960, 596, 1.2),
  sh(
    'M0 590C120 555 220 570 330 584C450 598 560 590 680 580C800 570 900 572 1000 596V1000H0Z',
    mix(GRASS, C.white, 0.24),
  ),
];

export const lawn: N[] = [
  bush(30, 650, 1.3),
  bush(975, 654, 1.4),
  sh('M0 652C150 626 330 612 500 612C670 612 850 626 1000 656V1000H0Z', GRASS),
  el(500, 664, 222, 30, mix(GRASS, '#fff6b0', 0.45)),
  sh('M0 790C160 750 330 800 500 796C680 792 830 744 1000 780V1000H0Z', '#68d382'),
  sh('M0 930C180 960 300 900 480 916C660 932 820 970 1000 920V1000H0Z', '#56c77d'),
];

/** Where the flowers stand, and their sizes and colours. */
export const flowerBeds: [x: number, y: number, size: number, colour: string][] = [
  [48, 724, 1.5, C.white],
  [112, 768, 1.8, C.pink],
  [214, 742, 1.4, C.yellow],
  [296, 748, 1.6, C.pink],
  [340, 776, 1.2, C.white],
  [664, 772, 1.2, C.yellow],
  [706, 742, 1.6, C.white],
  [800, 752, 1.5, C.pink],
  [884, 722, 1.3, C.yellow],
  [944, 770, 1.8, C.white],
];
export const nearFlowers: N[] = [
  bush(262, 1004, 2.1),
  bush(742, 1006, 2.3),
  flower(322, 968, 1.7, C.yellow),
  flower(668, 974, 1.5, C.pink),
];

/** A toy block with a sign on it; (x, y) is the middle of its foot. */
export const block = (x: number, y: number, size: number, colour: string, sign: string): N[] => [
  rc(x - size / 2, y - size, size, size, size * 0.2, shade(colour)),
  rc(x - size / 2, y - size, size, size * 0.91, size * 0.2, colour),
  rc(x - size * 0.36, y - size * 0.9, size * 0.72, size * 0.71, size * 0.13, C.white, {o: 0.22}),
  letter(sign, x, y - size * 0.32, size * 0.66, C.white),
];

/** Around (0, 0), its string below. */
export const balloon = (colour: string, sign: string): N[] => [
  ln('M0 30Q-7 44 0 54Q6 63 0 74', C.white, 2),
  sh('M0 27L-5 36H5Z', shade(colour), {s: shade(colour), w: 2}),
  el(0, 1.5, 27, 30, shade(colour)),
  el(0, -1, 27, 28.5, colour),
  g(-15, -17, [el(-15, -17, 6, 3.2, C.white, {o: 0.5})], {rot: -45}),
  letter(sign, 0, 12, sign.length > 1 ? 31 : 36, C.white),
];

/** Around (0, 0). */
export const sunRays: N[] = [
  el(0, 0, 84, 84, C.white, {o: 0.16}),
  ...Array.from({length: 12}, (_, i) => g(0, 0, [rc(-5, -68, 10, i % 2 ? 14 : 19, 5, '#ffe670')], {rot: i * 30})),
];
export const sunFace: N[] = [
  el(0, 2, 42, 42, C.yellowEdge),
  el(0, -0.5, 42, 41, C.yellow),
  ...[-1, 1].flatMap(side => [
    el(side * 25, 9, 7, 4.6, '#ff9f84', {o: 0.8}),
    ln(`M${side * 15 - 6} -2Q${side * 15} -11 ${side * 15 + 6} -2`, '#a8570f', 3.4),
  ]),
  ln('M-9 10Q0 20 9 10', '#a8570f', 3.4),
];

/** Both around the hub, at (0, 0). */
export const mill: N[] = [
  sh('M-17 4H17L27 96H-27Z', '#fff3dc', {s: '#fff3dc', w: 6}),
  sh('M-23 6Q-20 -24 0 -24Q20 -24 23 6Z', C.red, {s: C.red, w: 4}),
  rc(-9, 62, 18, 36, 9, C.orange),
];
export const sails: N[] = [
  ...[C.yellow, C.pink, C.lilac, C.teal].map((colour, i) =>
    g(0, 0, [rc(0, -66, 21, 48, 6, colour), ln('M0 0V-66', C.white, 4)], {rot: 20 + i * 90}),
  ),
  el(0, 0, 7, 7, C.white),
];

/** A hot-air balloon around (0, 0). */
export const airship: N[] = [
  ln('M-15 48L-10 68M15 48L10 68', '#b97b4b', 2),
  rc(-13, 66, 26, 19, 6, '#b97b4b'),
  rc(-15, 64, 30, 7, 3.5, '#eab27a'),
  ...(
    [
      [1, C.red],
      [0.7, C.white],
      [0.36, C.red],
    ] as const
  ).map(([part, colour]) => {
    const x = (full: number) => round(full * part);
    return sh(`M0 -48C${x(62)} -48 ${x(58)} 14 ${x(16)} 50H${x(-16)}C${x(-58)} 14 ${x(-62)} -48 0 -48Z`, colour);
  }),
  star(0, -4, 9, C.yellow),
];

/** Around (0, 0): the film beats the wings by making them narrow. */
export const butterfly = (colour: string): N[] => [
  ...[-1, 1].flatMap(side => [
    el(side * 7, 6, 6, 6, shade(colour)),
    el(side * 9, -4, 8.5, 9, colour),
    el(side * 10, -5, 3, 3, C.white, {o: 0.7}),
  ]),
  rc(-2, -8, 4, 18, 2, C.ink),
];
