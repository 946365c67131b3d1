// Badges: a medal on two ribbon ends, with a motif. The picture of one that is not earned yet is the same in grey.
import {put} from './items';
import {C, el, g, ln, mix, rc, sh, shade, type N} from './kit';
import {letter} from './letter';
import {blankDisc, type Metal, ribbonEnd} from './medals';
import {coin, spark, star} from './parts';
import type {Picture} from './render';

const SIZE = 225;

/** Enamel of that colour in a light rim. */
export const enamel = (colour: string): Metal => ({
  light: mix(colour, C.white, 0.85),
  rim: mix(colour, C.white, 0.5),
  face: colour,
  edge: mix(colour, C.night, 0.18),
  deep: shade(colour, 0.35),
});

export const badge = (metal: Metal, ribbon: string, motif: N[]): Picture => ({
  w: SIZE,
  h: SIZE,
  density: 2,
  kids: [
    ...[24, -24].map(turn => put(SIZE / 2, 100, ribbonEnd(ribbon, shade(ribbon)), 0.8, turn)),
    put(SIZE / 2, 92, [...blankDisc(metal), ...motif], 0.88),
    spark(205, 26, 14, C.yellow),
    spark(18, 150, 10, C.yellow),
  ],
});

/** A calendar page with the number of days in a row. */
export const streak = (days: number): N[] => [
  rc(-44, -40, 88, 92, 16, C.night, {o: 0.25}),
  rc(-44, -44, 88, 90, 16, C.white),
  sh('M-44 -20V-28Q-44 -44 -28 -44H28Q44 -44 44 -28V-20Z', C.red),
  ...[-25, 17].map(x => rc(x, -52, 8, 19, 4, '#fff3b0')),
  letter(String(days), 0, 33, days < 100 ? 58 : 42, C.night),
];

/** The thing, below an arc of `count` stars. */
export const withStars = (thing: N[], count: number): N[] => [
  put(0, 8, thing, 2),
  ...Array.from({length: count}, (_, i) => {
    const place = i - (count - 1) / 2;
    return star(20 * place, -48 + 4 * place * place, 7.5, C.white);
  }),
];

/** A bag so full that its contents show above the rim. */
export const shoppingBag: N[] = [
  star(-14, -26, 12, C.yellow),
  el(14, -26, 13, 13, C.pink),
  ln('M-14 -12V-22Q-14 -40 0 -40Q14 -40 14 -22V-12', C.white, 5),
  sh('M-34 -16H34L40 42H-40Z', shade(C.teal), {s: shade(C.teal), w: 6}),
  sh('M-34 -18H34L39 37H-39Z', C.teal, {s: C.teal, w: 6}),
  ln('M-11 6Q0 18 11 6', C.white, 5),
  ...[-15, 15].map(x => el(x, -3, 3.6, 4.6, C.white)),
];

export const flyingCoins: N[] = [
  ...coin(-24, 18, 24),
  ...coin(26, 12, 20),
  ...coin(2, -24, 26),
  spark(36, -30, 13, C.white),
  spark(-38, -20, 10, C.white),
];

export const balloons: N[] = [
  ln('M-24 6Q-16 26 0 46M24 0Q18 26 0 46M0 -4V46', C.white, 3),
  ...(
    [
      [-24, -8, C.sky],
      [24, -12, C.yellow],
      [0, -24, C.red],
    ] as const
  ).flatMap(([x, y, colour]) => [
    sh(`M${x - 6} ${y + 26}H${x + 6}L${x} ${y + 18}Z`, shade(colour)),
    el(x, y, 19, 22, colour),
    el(x - 7, y - 9, 4, 6, C.white, {o: 0.55}),
  ]),
];

function grey(colour?: string) {
  if (!colour?.startsWith('#')) return colour;
  const [red = 0, green = 0, blue = 0] = [1, 3, 5].map(at => parseInt(colour.slice(at, at + 2), 16));
  return mix('#7b8299', '#f1f3f8', (0.3 * red + 0.59 * green + 0.11 * blue) / 255);
}
const faded = (node: N): N =>
  node.t === 'g' ? {...node, kids: node.kids.map(faded)} : {...node, f: grey(node.f), s: grey(node.s)};

export const notEarned = (earned: Picture): Picture => ({...earned, kids: [g(0, 0, earned.kids.map(faded))]});
