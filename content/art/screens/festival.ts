// The Spring Festival page.
import {festivalDays} from '../../../src/data/springFestival';
import {cast, hand, type Mood, type Who} from '../cast';
import {put} from '../items';
import {C, el, g, ln, mix, rc, round, sh, shade, type N} from '../kit';
import {letter} from '../letter';
import {cloud, spark} from '../parts';
import type {Picture} from '../render';

const RED = '#f0392f';
const DARK_RED = '#c22026';
/**
 * The fill of the whole night picture in `fair`, and the colour from which its rings of light
 * blend towards GLOW.
 */
const SKY = '#5c0f3a';
const GLOW = '#c8323c';
const CREAM = '#fff3c9';

/** Worn over the torso of any friend. */
export const redCoat: N[] = [
  sh('M60 89C78 91 92.5 112 92.5 131Q92.5 144 86 153Q60 163 34 153Q27.5 144 27.5 131C27.5 112 42 91 60 89Z', RED),
  ln('M34.5 152Q60 162 85.5 152M60 112V156', C.yellow, 3.4),
  ...[124, 136, 147].flatMap(y => [ln(`M53 ${y}H67`, C.yellow, 2.4), el(60, y, 2.8, 2.8, CREAM)]),
];

/** Hangs from (0, 0). */
export const lantern = (cord: number): N[] => [
  ln(`M0 0V${cord}`, C.yellowEdge, 1.6),
  put(0, cord + 20, [
    el(0, 0, 32, 30, C.amber, {o: 0.16}),
    ln('M0 20V34M-4 22V31M4 22V31', C.yellow, 2.2),
    el(0, 0, 22, 18, RED),
    el(0, 0, 14, 18, '#ff5c3f'),
    el(0, 0, 6, 18, '#ff8a4d'),
    rc(-9, -21, 18, 6, 2.5, C.yellow),
    rc(-9, 15, 18, 6, 2.5, C.yellowEdge),
  ]),
];

/**
 * Twelve rays at steps of 30° close the circle, so another count needs another step. Long and
 * short rays alternate; the farthest dots reach 44.4 from the middle, which fits the 96 by 96
 * picture around (48, 48).
 */
const firework = (colour: string): N[] =>
  Array.from({length: 12}, (_, i) =>
    g(0, 0, [ln(i % 2 ? 'M0 -16V-28' : 'M0 -12V-34', colour, 3), el(0, i % 2 ? -35 : -42, 2.4, 2.4, CREAM)], {
      rot: i * 30,
    }),
  );

/** Stands on (0, 0). */
const house: N[] = [
  rc(-38, -52, 76, 70, 0, '#7c1535'),
  ...[-26, 6].map(x => rc(x, -38, 20, 22, 5, C.amber, {o: 0.75})),
  sh('M-56 -62Q-40 -58 -28 -80H28Q40 -58 56 -62Q52 -47 38 -47H-38Q-52 -47 -56 -62Z', '#4a0b30'),
  ln('M-30 -81H30', C.yellowEdge, 3, 0.8),
];

/** A night sky with lanterns over a street. `ground`: distance of the street from the top, as a part of the height. */
function fair(w: number, h: number, ground: number, size: number): Picture {
  const street = h * ground;
  // Splits the width into equal cells and returns their middles. `step` is a wish, since the count
  // is rounded: a width of 375 with step 75 gives 37.5, 112.5, 187.5, 262.5 and 337.5, of which
  // the lanterns leave out the last. A width under half a step gives no places.
  const across = (step: number) => {
    const count = Math.round(w / (step * size));
    return Array.from({length: count}, (_, i) => round(((i + 0.5) * w) / count));
  };
  // Fourteen ellipses around the middle of the street line, from the largest to the smallest, each
  // nearer to GLOW; the last one has it in full. The order matters, as a large ellipse drawn later
  // would cover the smaller ones.
  const glows = Array.from({length: 14}, (_, i) =>
    el(w / 2, street, w * (1.3 - i * 0.065), street * (1 - i * 0.055), mix(SKY, GLOW, (i + 1) / 14)),
  );
  // The remainder scatters the heights without chance, so each run gives the same sky. Star 2 gets
  // 0.762 % 0.7 = 0.062, plus 0.08, which is 0.142 of the way down to the street. No star lies
  // lower than 0.78 of it.
  const stars = across(26).map((x, i) =>
    spark(x, round(street * (0.08 + ((i * 0.381) % 0.7))), (3 + (i % 3) * 1.5) * size, i % 2 ? C.yellow : CREAM),
  );
  // Long in portrait, where a short phone crops the top of the picture.
  const cords = w > h ? [30, 6] : [140, 108];
  // The top right corner stays free for the close button.
  const lanterns = across(75)
    .slice(0, -1)
    .map((x, i) => put(x, 0, lantern(cords[i % 2]!), size * 0.85));
  // Painted from back to front. The houses reach 18 of their units below the street line, and the
  // street, drawn after them, hides that part. The clouds then cover the lower edge.
  return {
    w,
    h,
    kids: [
      rc(0, 0, w, h, 0, SKY),
      ...glows,
      ...stars,
      g(0, 0, [put(w * 0.12, h * 0.4, firework(C.pink), size * 0.7)], {o: 0.6}),
      g(0, 0, [put(w * 0.89, h * 0.25, firework(C.yellow), size * 0.8)], {o: 0.6}),
      ...lanterns,
      ...across(105).map((x, i) => put(x, street, house, size * (i % 2 ? 0.9 : 1.1))),
      rc(0, street, w, h - street, 0, '#8f1730'),
      ...across(95).map((x, i) => cloud(x, h - (i % 2 ? 22 : 34) * size, size * 1.5, '#b02436')),
      ...across(125).map(x => cloud(x, h - 2 * size, size * 2.1, '#d8433c')),
    ],
  };
}

/** In a square, with the feet on its lower edge. */
function figure(size: number, kids: N[]): Picture {
  // The height holds 196 units of the friend's space, from -9 to 187, and x = 60 comes to the
  // middle. Size 184 gives a scale of about 0.94.
  const sc = size / 196;
  return {w: size, h: size, kids: [g(0, 0, kids, {x0: size / 2 - 60 * sc, y0: 9 * sc, sc})]};
}
const dressed = (who: Who, mood: Mood, left: number, right: number, tilt = 0) =>
  cast(who, mood, left, right, tilt, redCoat);

const envelope: N[] = [
  rc(-13, -19, 26, 36, 4, RED),
  sh('M-13 -15Q-13 -19 -9 -19H9Q13 -19 13 -15V-9Q0 0 -13 -9Z', DARK_RED),
  el(0, -4, 5, 5, C.yellow),
];
/**
 * Belongs to the left arm of the green friend below, which also gets 150; change both together so
 * that the envelope stays in the hand.
 */
const raised = hand(150);

/**
 * Has room for four characters, with middles at 33.5, 94.5, 155.5 and 216.5, which centres them on
 * 125. A fifth would fall outside the width of 250.
 */
function words(wish: string, colour: string): Picture {
  const line = (y: number, paint: string) =>
    [...wish].map((character, i) => letter(character, 33.5 + i * 61, y, 55, paint));
  // The dark line comes first and 3 lower, so it shows as an edge under the coloured one.
  return {w: 250, h: 60, kids: [...line(52.5, '#8a1220'), ...line(49.5, colour)]};
}
/**
 * Makes three colours of each day's wish. The day's number is part of the key, so two days with
 * the same number would overwrite each other in `Object.fromEntries`.
 */
const texts = festivalDays.flatMap(({number, wish}): [string, Picture][] => [
  [`festival_text_${number}`, words(wish, C.yellow)],
  [`festival_text_${number}_1`, words(wish, CREAM)],
  [`festival_text_${number}_2`, words(wish, '#ffbe5c')],
]);

/**
 * The orange friend's lantern hangs from the right hand: `hand` is mirrored across the friend's
 * width of 120, with the same 110 as the arm. In the light, four nested strips of 0.08 add up to
 * about 0.28 in the middle and fade in steps towards the sides.
 */
export const festivalPictures = {
  festival_bg: fair(375, 812, 0.71, 1),
  festival_bg_wide: fair(1228, 768, 0.76, 1.5),
  festival_stage: {
    w: 480,
    h: 124,
    kids: [
      el(240, 74, 238, 49, '#4a0b30', {o: 0.35}),
      el(240, 66, 228, 48, DARK_RED),
      rc(12, 48, 456, 18, 0, DARK_RED),
      el(240, 51, 228, 48, shade(C.yellow)),
      el(240, 48, 228, 47, '#ffcf4d'),
      el(240, 47, 204, 38, '#ffe08a'),
    ],
  },
  festival_rabbit: figure(184, [dressed('rabbit', 'joy', 150, 150)]),
  festival_blue: figure(120, [dressed('blue', 'happy', 22, 22)]),
  festival_red: figure(120, [dressed('red', 'happy', 22, 22)]),
  festival_green: figure(124, [
    dressed('green', 'happy', 150, 30, 4),
    put(raised.x - 6, raised.y - 16, envelope, 1, -14),
  ]),
  festival_orange: figure(124, [
    dressed('orange', 'joy', 30, 110, -4),
    put(120 - hand(110).x + 4, hand(110).y, lantern(8), 0.7),
  ]),
  festival_firework: {w: 96, h: 96, kids: [put(48, 48, firework(C.yellow))]},
  festival_light: {
    w: 90,
    h: 124,
    kids: [0, 6, 12, 18].map(inset =>
      sh(`M${40 + inset} 0H${90 - inset}L${50 - inset} 124H${inset}Z`, C.white, {o: 0.08}),
    ),
  },
  ...Object.fromEntries(texts),
} satisfies Record<string, Picture>;
