// Badges: a medal on two ribbon ends, with a motif. The picture of one that is not earned yet is the same in grey.
import {put} from './items';
import {C, g, mix, rc, sh, shade, type N} from './kit';
import {letter} from './letter';
import {blankDisc, type Metal, ribbonEnd} from './medals';
import {spark} from './parts';
import type {Picture} from './render';

const SIZE = 225;

export const badge = (metal: Metal, ribbon: string, motif: N[]): Picture => ({
  w: SIZE,
  h: SIZE,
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

function grey(colour?: string) {
  if (!colour?.startsWith('#')) return colour;
  const [red = 0, green = 0, blue = 0] = [1, 3, 5].map(at => parseInt(colour.slice(at, at + 2), 16));
  return mix('#7b8299', '#f1f3f8', (0.3 * red + 0.59 * green + 0.11 * blue) / 255);
}
const faded = (node: N): N =>
  node.t === 'g' ? {...node, kids: node.kids.map(faded)} : {...node, f: grey(node.f), s: grey(node.s)};

export const notEarned = (earned: Picture): Picture => ({...earned, kids: [g(0, 0, earned.kids.map(faded))]});
