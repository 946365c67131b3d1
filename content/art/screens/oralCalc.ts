// Mental and listening sums against the clock.
import {cast, hand, type Who} from '../cast';
import {hand as watchHand, put, stopwatch} from '../items';
import {C, el, g, ln, sh, shade, type N} from '../kit';
import {letter} from '../letter';
import {disc, DISC_BOX, type Mark} from '../medals';
import {cloud, glyph, plate, spark} from '../parts';
import type {Picture} from '../render';

/**
 * Draws the medals, the start button and the two opening scenes of the sum games. The four medals
 * share the box below, so one can take another's place without a shift. A scene combines a friend,
 * a tool in its raised hand and three cards, whose words are picked by the kind of game. The
 * scenes are built while the module loads, after the helpers they need.
 */
const RIBBON = {w: 40, h: 47.4};
/**
 * The two ribbon tails turn about (20, 30) in opposite directions and so spread outwards. The disc
 * follows, hiding their upper ends; dividing by DISC_BOX brings its box to a width of 38.
 */
const medal = (mark: Mark, colour: string): Picture => ({
  ...RIBBON,
  kids: [
    g(20, 30, [sh('M9 28H19V45L14 42L9 45Z', shade(colour), {s: shade(colour), w: 1.4})], {rot: 10}),
    g(20, 30, [sh('M21 28H31V45L26 42L21 45Z', colour, {s: colour, w: 1.4})], {rot: -10}),
    put(20, 19.4, disc(mark), 38 / DISC_BOX),
  ],
});

/** A loudspeaker that reads the sums out. */
const speaker: N[] = [
  el(0, 2, 24, 24, shade(C.violet)),
  el(0, 0, 24, 23.5, C.violet),
  glyph('sound', 0, -0.5, 32, C.white),
];
/**
 * Exactly three texts per kind, since a scene has three places for cards. Single digits get a
 * narrower card than sums.
 */
const sums: Record<'kousuan' | 'tingsuan', [string, string, string]> = {
  kousuan: ['3+4', '9−2', '5+5'],
  tingsuan: ['1', '2', '3'],
};
/**
 * '3+4' has three characters and gets a half width of 29, '1' gets 20. It may use plateOf,
 * declared further down, because it first runs when the pictures at the end are built.
 */
const card = (words: string, x: number, y: number, colour: string, rot: number): N =>
  put(x, y, [...plateOf(words.length > 1 ? 29 : 20, colour), letter(words, 0, 6.5, 19, C.white)], 1, rot);
/**
 * The stroke of 10 adds 5 on each side, so a half width of 29 gives a card 68 wide. The shaded
 * shape reaches 3 lower and forms the edge.
 */
const plateOf = (half: number, colour: string): N[] => [
  sh(`M${-half} -12H${half}V15H${-half}Z`, shade(colour), {s: shade(colour), w: 10}),
  sh(`M${-half} -13H${half}V12H${-half}Z`, colour, {s: colour, w: 10}),
];

/** A friend with its tool among flying cards. */
function scene(who: Who, type: keyof typeof sums, tool: N[]): Picture {
  // The same angle as the friend's first arm in cast below; change both together, or the tool
  // leaves the hand.
  const raised = hand(128);
  const [first, second, third] = sums[type];
  return {
    w: 300,
    h: 200,
    kids: [
      el(150, 112, 128, 84, C.white, {o: 0.28}),
      el(150, 116, 92, 66, C.white, {o: 0.3}),
      cloud(40, 150, 0.6),
      cloud(262, 48, 0.55),
      card(first, 52, 66, C.sky, -10),
      card(second, 246, 92, C.orange, 9),
      card(third, 226, 154, C.teal, -5),
      put(92, 8, [cast(who, 'joy', 128, 34, -4), put(raised.x - 4, raised.y - 16, tool, 0.95)], 0.98),
      spark(92, 34, 9, C.yellow),
      spark(206, 34, 8, C.white),
    ],
  };
}

/**
 * The medal numbered 0 is drawn in pale lines, with a star outline where the others carry a mark.
 */
export const oralCalcPictures = {
  oral_medal_1: medal('A+', C.red),
  oral_medal_2: medal('A', C.sky),
  oral_medal_3: medal('B', C.green),
  oral_medal_0: {
    ...RIBBON,
    kids: [
      el(20, 19.4, 16.5, 16.5, '#eef1fa', {s: C.line, w: 2}),
      ln('M13 34L11 44L15.5 41.5M27 34L29 44L24.5 41.5', C.line, 2),
      glyph('starLine', 20, 19.2, 19, C.line),
    ],
  },
  oral_go: {w: 65, h: 65, kids: [...plate(32.5, 31, 30, C.yellow), glyph('play', 33.5, 31, 36, C.ink)]},
  oral_scene: scene('red', 'kousuan', [...stopwatch, g(0, 0, watchHand, {rot: 40})]),
  listening_scene: scene('green', 'tingsuan', speaker),
} satisfies Record<string, Picture>;
