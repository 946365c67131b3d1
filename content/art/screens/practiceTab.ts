// The tab of specialized practice, a planet among stars, and the wrong-problem book that it leads to.
import {cast, hand, head, type Mood, type Who} from '../cast';
import {coats} from '../heads';
import {dumbbell, hand as watchHand, magnifier, pencil, put, stopwatch, trophy} from '../items';
import {C, el, g, ln, mix, rc, round, sh, shade, type N} from '../kit';
import {letter, widthOf} from '../letter';
import {glyph, plate, spark, star} from '../parts';
import type {Picture} from '../render';
import {openBook} from './notices';

/**
 * Draws the practice tab as a small universe: a tiled-out field of stars, a ringed planet, moon
 * grounds for the corners, titles, and cards on which friends hold tools. The second half serves
 * the recommended modules and the book of wrong problems. Figures are placed by their feet, and
 * tools by the hand of the arm angle that is also given to the figure. Corner grounds are shared
 * by the phone and the larger versions, which add a figure or a rocket. Words are measured first,
 * to set either the picture's width or the size of the letters.
 */
const DUSK = '#3b2a9c';
/**
 * A figure's feet are at (60, 181) in its own units, so these offsets, scaled along with it, bring
 * them to (x, y).
 */
const standing = (x: number, y: number, size: number, kids: N[]) => put(x - 60 * size, y - 181 * size, kids, size);

// ───── Space ─────

const stars = Array.from({length: 90}, (_, i): N => {
  // Fixed steps wrapped at 1 spread the stars evenly over the square without chance, so each build
  // draws the same field. Star 1 lands at about (660, 480).
  const [x, y] = [round(800 * ((0.07 + i * 0.7549) % 1)), round(800 * ((0.03 + i * 0.5698) % 1))];
  // Faint, since headings lie over them.
  if (i % 11 === 0) return g(0, 0, [spark(x, y, 8, C.mist)], {o: 0.4});
  // The radius cycles through 1.2, 1.7 and 2.2 while the opacity alternates between 0.3 and 0.55,
  // so the pattern repeats only after six stars. Of the 90 stars, 9 became sparks above and 81 are
  // dots.
  return el(x, y, 1.2 + (i % 3) * 0.5, 1.2 + (i % 3) * 0.5, C.white, {o: i % 2 ? 0.55 : 0.3});
});

/**
 * The ring passes around the planet because it is drawn in two steps: the whole faint ellipse
 * first, then the planet, then the near half in full strength. Both use the radii 88 and 24 and
 * the same turn of -18, and they must change together.
 */
const ringed: N[] = [
  el(0, 0, 92, 92, C.white, {o: 0.05}),
  g(0, 0, [el(0, 0, 88, 24, 'none', {s: C.mist, w: 7, o: 0.5})], {rot: -18}),
  el(0, 2, 54, 54, shade('#ff9d6c')),
  el(0, 0, 54, 53, '#ffb27f'),
  sh('M-49 -21Q0 -8 49 -21Q54 -8 54 2Q0 16 -54 2Q-54 -8 -49 -21Z', '#ffc99f'),
  el(22, 28, 9, 7, '#f7925c', {o: 0.7}),
  el(-20, 31, 6, 5, '#f7925c', {o: 0.7}),
  g(0, 0, [sh('M-88 0C-84 15 -50 24 0 24C50 24 84 15 88 0', 'none', {s: C.mist, w: 7})], {rot: -18}),
];
/**
 * Points straight up around its origin, so the caller chooses the direction by turning it. Flames
 * and fins come before the hull, which hides where they join.
 */
const rocket: N[] = [
  sh('M-9 34Q0 66 9 34Z', C.amber, {s: C.amber, w: 4}),
  sh('M-5 34Q0 52 5 34Z', C.yellow, {s: C.yellow, w: 3}),
  sh('M-15 8L-27 32L-12 30ZM15 8L27 32L12 30Z', shade(C.red), {s: shade(C.red), w: 4}),
  sh('M0 -46C19 -26 19 8 12 33H-12C-19 8 -19 -26 0 -46Z', C.white, {s: C.white, w: 2}),
  sh('M0 -46C9 -36 13 -27 14.5 -17H-14.5C-13 -27 -9 -36 0 -46Z', C.red, {s: C.red, w: 2}),
  el(0, -2, 9, 9, C.mist),
  el(0, -2, 6.5, 6.5, C.sky),
];
/**
 * The second disc has the same radius but lies 7 lower, so the first one remains visible as a rim
 * along the top.
 */
const moonGround = (x: number, y: number, radius: number): N[] => [
  el(x, y, radius, radius, mix(DUSK, C.lilac, 0.35)),
  el(x, y + 7, radius, radius, mix(DUSK, C.lilac, 0.2)),
];

/**
 * The ground's top is at 250 - 140 = 110. The friend in the larger version has its feet at 126, a
 * little inside the ground, and so seems to stand on it.
 */
const leftGround = [
  ...moonGround(70, 250, 140),
  el(58, 156, 12, 5, DUSK, {o: 0.5}),
  el(112, 180, 16, 6, DUSK, {o: 0.5}),
];
/**
 * Its top is at 262 - 130 = 132, lower than on the left, which gives the rocket above it more
 * space.
 */
const rightGround = [...moonGround(170, 262, 130), el(176, 164, 13, 5, DUSK, {o: 0.5})];
/**
 * One box for the four corners. The grounds are much larger than it, so their lower parts are cut
 * off.
 */
const corner = (kids: N[]): Picture => ({w: 220, h: 200, kids});

/**
 * Here the picture's width depends on the text, unlike the other pictures of this tab. A dark
 * outlined copy lies 2 lower, and the yellow letters cover its middle.
 */
const words = (text: string): Picture => {
  // Used for measuring and for drawing; with two different sizes the width would no longer fit the
  // letters.
  const size = 31;
  // Adds 6 on both sides; the outline's stroke takes 3 of that. A text measuring 150.3 would give
  // 151 + 12 = 163.
  const w = Math.ceil(widthOf(text, size)) + 12;
  // The assertion lets the copies below replace fill and stroke; it holds only as long as letter
  // returns a shape.
  const line = letter(text, w / 2, 31, size, C.white) as N & {t: 'sh'};
  return {w, h: 42, kids: [g(0, 0, [{...line, f: DUSK, s: DUSK, w: 6}], {y0: 2}), {...line, f: C.yellow}]};
};

// ───── Entries ─────

/** Free at the lower left, where the label is. */
const entry = (who: Who, mood: Mood, colour: string, item: N[]): Picture => ({
  w: 160,
  h: 100,
  kids: [
    rc(0, 0, 160, 100, 18, shade(colour)),
    rc(0, 0, 160, 96, 18, colour),
    g(0, 0, [
      sh('M70 96C82 58 120 46 160 56V78Q160 96 142 96Z', C.white, {o: 0.2}),
      spark(22, 24, 8, C.white),
      spark(44, 42, 5, C.white),
    ]),
    g(0, 0, [cast(who, mood, 104, 30, -4), put(hand(104).x - 8, hand(104).y - 6, item, 1.1, -8)], {
      x0: 93,
      y0: 9,
      sc: 0.465,
    }),
  ],
});
/**
 * Centred on its origin like the stopwatch, so an entry can put either one into the friend's hand
 * in the same way.
 */
const speaker: N[] = [...plate(0, 0, 21, C.yellow), glyph('sound', 0, -1, 30, C.ink)];

// ───── The recommended module ─────

/** Free at the left, where its texts are. */
const panel = (colour: string, who: Who, item: N[]): Picture => ({
  w: 335,
  h: 190,
  kids: [
    rc(0, 0, 335, 190, 0, colour),
    el(262, 214, 150, 104, C.white, {o: 0.28}),
    el(262, 222, 118, 84, C.white, {o: 0.3}),
    spark(196, 34, 9, C.white),
    spark(310, 52, 11, C.white),
    spark(178, 98, 6, C.white),
    standing(258, 178, 0.84, [cast(who, 'joy', 112, 34, -4), put(hand(112).x - 6, hand(112).y - 4, item, 1.1, -8)]),
  ],
});

/** The rabbit's head under a lens. */
const lens: N[] = [
  ln('M84 84L104 104', shade(C.red), 15),
  ln('M84 82L103 101', C.red, 12),
  el(54, 55, 45, 45, shade(C.amber)),
  el(54, 53, 45, 45, C.amber),
  el(54, 53, 37, 37, '#e6f4ff'),
  g(0, 0, [head('rabbit', 'happy')], {x0: 21, y0: 20, sc: 0.55}),
  ln('M25 43Q30 27 45 22', C.white, 5, 0.85),
];
/**
 * A ray from the centre (70, 70) up past the upper edge, 24 wide at its end. Eight of them, 45
 * degrees apart, form the burst. The low opacity is set on their group instead of here, so it
 * applies to the burst as a whole.
 */
const wedge = (turn: number) => g(70, 70, [sh('M70 70L58 -4H82Z', C.white)], {rot: turn});

/**
 * Everything is laid out upright around (38, 38) and then turned by -14 about that same point,
 * which keeps the round stamp in place.
 */
const stamp = (text: string): Picture => {
  const green = '#0f9d66';
  // Limits the word to a width of 50 so that it stays within the inner ring. A word measuring 60
  // at size 19 is set at about 15.8; a short one keeps 19.
  const size = Math.min(19, (19 * 50) / widthOf(text, 19));
  return {
    w: 76,
    h: 76,
    kids: [
      g(
        38,
        38,
        [
          el(38, 38, 34, 34, C.white, {o: 0.86}),
          el(38, 38, 34, 34, 'none', {s: green, w: 4}),
          el(38, 38, 28, 28, 'none', {s: green, w: 1.6}),
          glyph('tick', 38, 26, 19, green),
          letter(text, 38, 52, size, green),
        ],
        {rot: -14},
      ),
    ],
  };
};

// ───── Wrong problems ─────

const eraser: N[] = [
  rc(-16, -9, 32, 21, 6, shade(C.pink)),
  rc(-16, -11, 32, 20, 6, C.pink),
  rc(-16, -11, 14, 20, 6, C.white),
  rc(-7, -11, 5, 20, 0, C.white),
];
/**
 * Goes after the book in the list, so that the paws lie on its cover.
 */
const paw = (x: number, y: number) => [el(x, y + 1.5, 8, 5.5, coats.rabbit.edge), el(x, y, 7.5, 5.5, coats.rabbit.fur)];

/**
 * The three dots of ai_ring sit on its circle of radius 56, 120 degrees apart: the right one is at
 * 60 + 56 × 0.866 = 108.5 and 60 + 56 × 0.5 = 88. Moving one off these points would take it off
 * the line. A stopwatch and its hand are separate drawings, so the time shown is set by the turn
 * of the hand, 60 here.
 */
export const practiceTabPictures = {
  drill_stars: {w: 800, h: 800, kids: stars},
  drill_planet: {w: 200, h: 200, kids: [put(108, 92, ringed), spark(24, 40, 9, C.yellow), spark(36, 158, 6, C.white)]},
  // Without a figure on phones: their lists reach down to the corners, so it would be behind the words.
  drill_left: corner(leftGround),
  drill_right: corner(rightGround),
  drill_left_hd: corner([
    ...leftGround,
    standing(84, 126, 0.62, [cast('green', 'joy', 22, 140, 5)]),
    spark(170, 60, 8, C.yellow),
  ]),
  drill_right_hd: corner([...rightGround, put(112, 78, rocket, 1, 28), spark(184, 48, 9, C.mist)]),
  drill_title_zh: words('练习星球'),
  drill_title_en: words('Practice planet'),
  drill_oral: entry('red', 'joy', C.orange, [...stopwatch, g(0, 0, watchHand, {rot: 60})]),
  drill_listening: entry('green', 'joy', C.sky, speaker),
  ai_oral: panel('#ffd66b', 'red', [...stopwatch, g(0, 0, watchHand, {rot: 60})]),
  ai_strengthen: panel('#ffc08a', 'orange', dumbbell),
  ai_review: panel('#8fdcc0', 'blue', magnifier),
  ai_lens: {w: 112, h: 112, kids: lens},
  ai_rays: {w: 140, h: 140, kids: [g(0, 0, [0, 45, 90, 135, 180, 225, 270, 315].map(wedge), {o: 0.16})]},
  ai_ring: {
    w: 120,
    h: 120,
    kids: [
      el(60, 60, 56, 56, 'none', {s: C.mist, w: 2, o: 0.4}),
      el(60, 4, 4, 4, C.yellow),
      el(108.5, 88, 3, 3, C.pink),
      el(11.5, 88, 3, 3, C.blue),
    ],
  },
  ai_done_zh: stamp('完成'),
  ai_done_en: stamp('Done'),
  mistakes_entry: {
    w: 335,
    h: 90,
    kids: [
      rc(0, 0, 335, 90, 20, shade(C.violet, 0.4)),
      rc(0, 0, 335, 86, 20, '#8468fb'),
      sh('M216 86C222 46 262 24 312 28Q335 32 335 50V66Q335 86 315 86Z', C.white, {o: 0.1}),
      spark(206, 26, 7, C.mist),
      spark(320, 22, 8, C.yellow),
      g(0, 0, [head('rabbit', 'happy', 4)], {x0: 240, y0: 8, sc: 0.48}),
      put(268, 62, openBook, 0.66),
      ...paw(242, 62),
      ...paw(294, 62),
    ],
  },
  mistakes_mascot: {
    w: 120,
    h: 128,
    kids: [
      standing(62, 124, 0.62, [
        cast('rabbit', 'joy', 112, 60, -4),
        put(hand(112).x - 4, hand(112).y - 4, eraser, 1.1, -20),
      ]),
      put(104, 96, pencil, 0.8, 22),
      star(16, 30, 6, C.yellow),
      spark(104, 34, 8, C.yellow),
    ],
  },
  mistakes_none: {
    w: 150,
    h: 150,
    kids: [
      el(75, 140, 58, 6, C.night, {o: 0.1}),
      standing(68, 142, 0.7, [cast('rabbit', 'joy', 30, 140, 4)]),
      put(112, 46, trophy, 1.05, 10),
      spark(22, 44, 10, C.yellow),
      spark(138, 92, 7, C.pink),
      spark(20, 98, 6, C.sky),
    ],
  },
} satisfies Record<string, Picture>;
