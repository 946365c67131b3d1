// What the rabbit wears besides clothes and hats, in the units of `cast`.
import {C, el, g, ln, rc, sh, shade, two, type N} from '../kit';
import {star} from '../parts';
import {type Layers, mirrored, tint} from './slots';

/** Both layers hold the whole earphones; each slot crops its half. */
const halves = (nodes: N[]): Layers => [nodes, nodes];
const headband = (colour: string, width: number): N[] => [
  ln('M14 60C18 32.5 102 32.5 106 60', shade(colour, 0.3), width),
  ln('M14 59C18 31 102 31 106 59', colour, width),
];

export const headphones = (colour: string, pad: string): Layers =>
  halves([
    ...headband(colour, 5.5),
    ln('M30 43.5Q44 38.5 58 38', C.white, 1.8, 0.5),
    ...two(
      g(0, 0, [
        rc(15, 50, 8, 27, 4, shade(pad, 0.3)),
        rc(6.5, 49.5, 13, 29, 6.5, shade(colour, 0.3)),
        rc(6, 48, 13, 28, 6.5, colour),
        star(12.3, 62, 3.7, pad),
      ]),
    ),
  ]);

export const earmuffs = (fur: string, band: string): Layers => {
  const tufts = Array.from({length: 9}, (_, i) => {
    const turn = (i * 40 * Math.PI) / 180;
    return [17 + 7.6 * Math.cos(turn), 63 + 8.6 * Math.sin(turn)] as const;
  });
  return halves([
    ...headband(band, 4.5),
    ...two(
      g(0, 0, [
        ...tufts.map(([x, y]) => el(x, y + 1.4, 4.6, 4.6, shade(fur, 0.25))),
        ...tufts.map(([x, y]) => el(x, y, 4.6, 4.6, fur)),
        el(17, 63, 8.5, 9.5, fur),
        ln('M11.5 60Q13 55.5 17 55', C.white, 2.4, 0.6),
      ]),
    ),
  ]);
};

const bridge = (colour: string) => ln('M51.5 59Q60 54.5 68.5 59', colour, 3);
const temple = (colour: string) => ln('M30.5 57.5L28.3 56', colour, 3);

export const roundGlasses = (frame: string): Layers => [
  [
    bridge(frame),
    ...two(
      g(0, 0, [
        temple(frame),
        el(41, 61, 10.2, 10.2, C.white, {o: 0.3}),
        el(41, 61, 10.2, 10.2, 'none', {s: frame, w: 3.2}),
        ln('M35 58Q36 55 39 54', C.white, 1.8, 0.9),
      ]),
    ),
  ],
];

/** Tinted, with a star on each outer corner. */
export const starGlasses = (frame: string, colour: string): Layers => [
  [
    bridge(frame),
    ...two(
      g(0, 0, [
        el(41, 61, 10.2, 10.2, colour, {o: 0.22}),
        el(41, 61, 10.2, 10.2, 'none', {s: frame, w: 3.2}),
        ln('M36.5 60Q37 56.5 40 55.5', C.white, 1.8, 0.9),
        star(32.4, 51, 5, C.white),
        star(32.4, 51, 3.9, colour),
      ]),
    ),
  ],
];

export const goggles = (frame: string, lens: string): Layers => {
  const rim =
    'M29 54Q29 47.5 36 47.5H84Q91 47.5 91 54V62Q91 70.5 82 70.5H73Q67 70.5 65 66Q60 60.5 55 66Q53 70.5 47 70.5H38Q29 70.5 29 62Z';
  return [
    [
      sh(rim, lens, {o: 0.4}),
      sh(rim, 'none', {s: frame, w: 3.8}),
      ln('M37 60L45 52M42.5 61.5L50 54M74 60L82 52', C.white, 2.2, 0.75),
    ],
  ];
};

/** Hides the fur of the foot, whatever the shoe's shape. */
const foot = (colour: string) => el(44.6, 173, 15.8, 9.2, colour);

export function trainers(colour: string): Layers {
  const left = [
    foot(colour),
    sh('M38.5 166Q39 163 43 163H54Q58 163 58.5 167L60 179H29.5Q28.5 171 38.5 168Z', colour),
    el(48.5, 164.6, 7.6, 1.8, shade(colour, 0.6)),
    sh('M29.4 179Q28.6 172.5 35 169.5Q39.5 173 39.5 179Z', tint(colour)),
    ln('M39.5 168.5L43 171M42.5 167.2L46 169.7', C.white, 1.4),
    star(52.5, 172.5, 2.6, C.yellow),
    rc(28.3, 177.5, 32.5, 6, 3, '#cdcaf1'),
    rc(28.3, 177, 32.5, 4.6, 2.3, C.white),
  ];
  return [left, mirrored(left)];
}

export function boots(colour: string, dots: string): Layers {
  const shape = 'M37.5 164H56.5V170Q59.5 172 59.5 176V181H29.5V178Q29.5 169.5 37.5 169Z';
  const left = [
    foot(shade(colour, 0.12)),
    sh(shape, shade(colour, 0.32), {s: shade(colour, 0.32), w: 1}),
    sh('M37.5 164H56.5V170Q58 171.5 58 174.5Q52 179 44 178Q36 180 30 177.5Q30 169.8 37.5 169Z', colour),
    el(39.5, 173.5, 2.1, 1.9, dots),
    el(46.5, 170.5, 1.8, 1.8, dots),
    el(52.5, 174, 2.1, 1.9, dots),
    rc(35.3, 162.2, 23, 5, 2.5, tint(colour)),
    rc(28.4, 178.4, 32, 4.8, 2.4, shade(colour, 0.7)),
  ];
  return [left, mirrored(left)];
}

const shapes = {
  round: (colour: string) => [el(0, 0, 13, 14.5, colour)],
  heart: (colour: string) => [
    sh('M0 14C-9 6 -14 1 -13 -6C-12 -13 -3 -14 0 -7C3 -14 12 -13 13 -6C14 1 9 6 0 14Z', colour, {s: colour, w: 2}),
  ],
  star: (colour: string) => [star(0, 0, 13, colour)],
};
/** On a string that ends in the right hand. */
export const balloon = (shape: keyof typeof shapes, colour: string): Layers => [
  [
    ln('M108 122Q112 128 104 130Q97 131 95 134.5', C.cloudEdge, 1.8),
    sh('M105.5 125L108 120L110.5 125Z', shade(colour), {s: shade(colour), w: 1.2}),
    g(0, 0, shapes[shape](shade(colour)), {x0: 108, y0: 109}),
    g(0, 0, shapes[shape](colour), {x0: 107.6, y0: 107.8, sc: 0.95}),
    el(102.5, 102.5, 2.8, 3.8, C.white, {o: 0.55}),
  ],
];

/** With the face of a little bear. The second layer is the strap's half behind the back, which only the shop shows. */
export const satchel = (leather: string, strap: string): Layers => [
  [
    ln('M45 98Q60 112 74 127', shade(strap), 5),
    ln('M45 97Q60 111 74 126', strap, 4.2),
    ...[64, 84].flatMap(x => [el(x, 125.5, 5.2, 5, shade(leather)), el(x, 125.5, 2.6, 2.4, C.pink)]),
    rc(59, 125, 30, 25, 9, shade(leather)),
    rc(59, 124, 30, 24, 9, leather),
    el(74, 139.5, 7, 5, '#fff3dc'),
    ...[66.5, 81.5].map(x => el(x, 134, 1.8, 2.2, C.ink)),
    el(74, 137.2, 2.2, 1.6, C.ink),
    ln('M71.5 140.5Q74 142.8 76.5 140.5', C.ink, 1.3),
  ],
  [ln('M45 97Q58 86 74 101Q84 112 83 127', shade(strap, 0.45), 4)],
];
