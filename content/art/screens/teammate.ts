// What a teammate in the arena has done for the kid.
import {put} from '../items';
import {C, el, g, ln, mix, rc, shade, type N} from '../kit';
import {coin, glyph, plate, spark, star} from '../parts';
import type {Picture} from '../render';

/**
 * Draws four round badges, each a coloured disc with a motif on top. The disc comes first in the
 * list, so the motif may reach beyond its edge, as the small hearts and sparks do. Motifs that are
 * scaled or used twice are drawn around (0, 0) and then put in place.
 */
const on = (ground: string, kids: N[]): Picture => ({w: 120, h: 120, kids: [el(60, 62, 54, 54, ground), ...kids]});

/** The trails of one burst, each with its star. */
const burst = (reach: number, colours: string[], turn = 0): N[] =>
  Array.from({length: 8}, (_, i) =>
    g(
      0,
      0,
      [
        ln(`M0 ${-reach * 0.38}V${-reach * 0.74}`, colours[i % colours.length]!, 4),
        star(0, -reach, reach * 0.13, colours[i % colours.length]!),
      ],
      {rot: i * 45 + turn},
    ),
  );

/**
 * Also tints the patch of ground under the tree, so a change here keeps crown and ground in one
 * tone.
 */
const leaf = '#35b877';
const crownOfTree: N[] = [
  el(-24, 4, 22, 19, leaf),
  el(24, 4, 22, 19, leaf),
  el(0, -12, 30, 27, leaf),
  el(-2, -15, 26, 22, mix(leaf, C.green, 0.6)),
];

/**
 * The firework's large burst has its trails from 15.2 to 29.6 and its stars at 40; the small one
 * alternates two colours and is turned by 20 degrees. Eight trails divide evenly by four and by
 * two colours, so the rings close without a break in the pattern.
 */
export const teammatePictures = {
  teammate_tip: on('#fff0c2', [
    ln('M20 40Q12 56 20 74M100 40Q108 56 100 74', C.amber, 5),
    glyph('bell', 60, 65, 84, shade(C.yellow)),
    glyph('bell', 60, 61, 84, C.yellow),
    spark(100, 20, 9, C.red),
  ]),
  teammate_yan: on('#2f2380', [
    put(56, 56, burst(40, [C.yellow, C.pink, C.blue, C.green])),
    el(56, 56, 7, 7, C.white),
    put(95, 92, burst(15, [C.yellow, C.white], 20)),
    spark(22, 98, 7, C.yellow),
  ]),
  teammate_tree: on('#dff8ea', [
    el(60, 108, 34, 6, mix(leaf, C.white, 0.45)),
    rc(53, 66, 14, 42, 6, '#b97b4b'),
    put(60, 48, crownOfTree, 1.12),
    ...coin(34, 50, 10),
    ...coin(60, 30, 11),
    ...coin(86, 52, 10),
    ...coin(61, 62, 9),
    ...coin(94, 104, 8),
  ]),
  teammate_zan: on('#ffe3ea', [
    ...plate(60, 62, 38, C.pink),
    glyph('thumb', 60, 60, 50, C.white),
    glyph('heart', 98, 26, 24, C.red),
    glyph('heart', 20, 34, 16, C.red),
  ]),
} satisfies Record<string, Picture>;
