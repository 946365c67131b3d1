// The explanation area: its night sky, the entries to the lists, the bubble of a new favourite, and an empty list.
import {cast, hand} from '../cast';
import {bulb, magnifier, put} from '../items';
import {C, el, g, ln, mix, rc, sh, shade, type N} from '../kit';
import {letter} from '../letter';
import {cloud, glyph, plate, spark, star} from '../parts';
import type {Picture} from '../render';

// ───── Sky ─────

/** Only a little lighter than the page, so that white words stay readable on everything here. */
const HAZE = mix(C.violet, C.lilac, 0.55);
/**
 * The lightest of the three tones, for lit sides, rings and signs. HAZE fills the large shapes,
 * and DEPTH is for their dark spots.
 */
const GLOW = mix(C.violet, C.lilac, 0.95);
const DEPTH = mix(C.violet, C.night, 0.45);

/**
 * Measures are shares of the radius, so the planet looks the same at both sizes. The light disc is
 * shifted by 0.16 and has a radius of 0.78, which brings it just to the upper left rim. The ring
 * comes last and passes in front. Its curve sinks by half of the 0.62, and it is 2.9 radii long,
 * or about 179 for a radius of 61.6.
 */
const ringed = (radius: number): N[] => [
  el(0, 0, radius, radius, HAZE),
  el(-radius * 0.16, -radius * 0.16, radius * 0.78, radius * 0.78, GLOW, {o: 0.35}),
  el(radius * 0.3, radius * 0.34, radius * 0.2, radius * 0.17, DEPTH, {o: 0.35}),
  el(radius * 0.02, radius * 0.62, radius * 0.11, radius * 0.09, DEPTH, {o: 0.35}),
  g(0, 0, [ln(`M${-radius * 1.45} 0Q0 ${radius * 0.62} ${radius * 1.45} 0`, GLOW, radius * 0.13)], {rot: 24}),
];
const moon = (radius: number): N[] => [
  el(0, 0, radius * 1.3, radius * 1.3, HAZE, {o: 0.35}),
  el(0, 0, radius, radius, GLOW),
  el(-radius * 0.36, -radius * 0.1, radius * 0.2, radius * 0.2, HAZE),
  el(radius * 0.06, radius * 0.46, radius * 0.26, radius * 0.24, HAZE),
  el(-radius * 0.14, -radius * 0.58, radius * 0.1, radius * 0.1, HAZE),
];
/**
 * The glyph is drawn around the origin so that it turns on its own middle. The caller moves it
 * into place with put().
 */
const sign = (name: 'plus' | 'close', size: number, rot: number): N =>
  g(0, 0, [glyph(name, 0, 0, size, GLOW)], {rot, o: 0.75});

const sky = (w: number, h: number, count: number): N[] =>
  // These steps spread the stars evenly but irregularly. With this start they avoid most words of the home.
  Array.from({length: count}, (_, i) => {
    // Wrapping at 1 keeps the points inside the picture. At 375 by 600, star 0 is at (292.5, 360)
    // and star 1 at about (201, 102). A different start or step moves the whole pattern, and stars
    // may then fall behind the words.
    const [x, y] = [w * ((0.78 + i * 0.7549) % 1), h * ((0.6 + i * 0.5698) % 1)];
    const radius = 0.9 + (i % 3) * 0.45;
    // Indexes 0, 9, 18 and so on become sparks, which makes 7 of the 56 stars and 13 of the 110.
    return i % 9 ? el(x, y, radius, radius, C.white, {o: 0.3}) : spark(x, y, 5, GLOW);
  });

/**
 * The planet is larger than its corner and is cut off there. At 140 the middle is at x = 40.6 and
 * the radius is 61.6, so 21 units are lost on the left. The radius follows the width alone, so the
 * planet stays round in a box of other proportions.
 */
const upperLeft = (w: number, h: number): Picture => ({
  w,
  h,
  kids: [put(w * 0.29, h * 0.36, ringed(w * 0.44))],
});
/**
 * The moon goes past the right edge: its middle is at 0.84 of the width and its radius is 0.3. The
 * cloud's scale also follows the width, about 0.95 at 180 and 1.58 at 300.
 */
const upperRight = (w: number, h: number): Picture => ({
  w,
  h,
  kids: [put(w * 0.84, h * 0.26, moon(w * 0.3)), put(w * 0.72, h * 0.78, [cloud(0, 0, w / 190, HAZE)])],
});
/**
 * Heights place the parts and the width sets their size. The small and large versions differ in
 * proportions, so the distance between sign and cloud changes while their shapes do not.
 */
const rightEdge = (w: number, h: number): Picture => ({
  w,
  h,
  kids: [put(w * 0.66, h * 0.2, [sign('plus', w * 0.5, 14)]), put(w * 0.8, h * 0.85, [cloud(0, 0, w / 110, HAZE)])],
});
const leftEdge = (w: number, h: number): Picture => ({
  w,
  h,
  kids: [put(w * 0.3, h * 0.2, [sign('close', w * 0.46, 8)]), put(w * 0.16, h * 0.84, [cloud(0, 0, w / 100, HAZE)])],
});

// ───── Entries to the lists ─────

const entry = (colour: string, kids: N[]): Picture => ({w: 54, h: 54, kids: [...plate(27, 26, 26, colour), ...kids]});

/**
 * Drawn around the origin, because the entry tilts it by 32 degrees and it should turn in place.
 * The flame and fins come before the hull, which covers where they join, and the red nose lies on
 * top of the hull.
 */
const rocket: N[] = [
  sh('M-4.5 11Q-6 18 0 23Q6 18 4.5 11Z', C.yellow),
  sh('M-7 1L-13.5 10Q-12 13 -6 11ZM7 1L13.5 10Q12 13 6 11Z', shade(C.red, 0.4)),
  sh('M0 -19Q10 -9 7 11H-7Q-10 -9 0 -19Z', C.white),
  sh('M0 -19Q5.5 -13.5 7.4 -7H-7.4Q-5.5 -13.5 0 -19Z', C.red),
  el(0, -1, 3.6, 3.6, C.blue, {s: C.line, w: 1.6}),
];

/** The page writes in it, from the left. Its tip points at the star above. */
const bubble: N[] = [
  rc(0, 6.5, 76, 28, 14, C.night, {o: 0.16}),
  sh('M48 6L54 1L60 6Z', C.white, {s: C.white, w: 2}),
  rc(0, 4.5, 76, 28, 14, C.white),
];

/**
 * The number given to hand() has to equal the first arm value given to cast(), 128 for the bulb
 * and 112 for the magnifier. If just one of them changes, the object floats beside the hand. The
 * objects follow the figure in the list and so lie over the hand. The ground of explain_owl is
 * centred below the lower edge, at 210 of 190, so just its top shows, from y = 148.
 */
export const explanationPictures = {
  explain_top_left: upperLeft(140, 140),
  explain_top_right: upperRight(180, 146),
  explain_right: rightEdge(80, 110),
  explain_left: leftEdge(80, 110),
  explain_stars: {w: 375, h: 600, kids: sky(375, 600, 56)},
  explain_top_left_hd: upperLeft(246, 246),
  explain_top_right_hd: upperRight(300, 243),
  explain_right_hd: rightEdge(150, 190),
  explain_left_hd: leftEdge(150, 190),
  explain_stars_hd: {w: 1000, h: 600, kids: sky(1000, 600, 110)},
  explain_basics: entry(C.blue, [letter('123', 27, 33, 19, C.white)]),
  explain_methods: entry(C.green, [glyph('bulb', 27, 25.5, 34, C.white)]),
  explain_thinking: entry(C.orange, [put(27, 26, rocket, 0.95, 32)]),
  explain_favorites: entry(C.yellow, [star(27, 26, 13, C.white)]),
  explain_tips: {w: 83, h: 37, kids: bubble},
  explain_owl: {
    w: 260,
    h: 190,
    kids: [
      el(130, 210, 128, 62, HAZE),
      el(130, 216, 112, 56, GLOW, {o: 0.35}),
      el(66, 178, 13, 5, DEPTH, {o: 0.35}),
      el(192, 182, 18, 6, DEPTH, {o: 0.35}),
      put(80, 12, [cast('blue', 'joy', 128, 40, -4), put(hand(128).x - 6, hand(128).y - 10, bulb, 1.1, -8)], 0.82),
      spark(38, 88, 8, C.yellow),
      spark(214, 60, 7, C.white),
      star(206, 124, 5, C.pink),
    ],
  },
  explain_empty: {
    w: 160,
    h: 160,
    kids: [
      el(80, 151, 52, 7, C.night, {o: 0.3}),
      put(30, 7, [cast('rabbit', 'calm', 112, 30, -4), put(hand(112).x - 4, hand(112).y - 8, magnifier, 1.1)], 0.78),
      spark(28, 40, 7, C.yellow),
      spark(140, 96, 5, C.mist),
    ],
  },
} satisfies Record<string, Picture>;
