// The questions for a new family.
import {cast, head, type Who} from '../cast';
import {coats} from '../heads';
import {ball, put} from '../items';
import {C, el, g, ln, rc, sh, shade, type N} from '../kit';
import {letter} from '../letter';
import {cloud, glyph, plate, spark} from '../parts';
import type {Picture} from '../render';
import {bush, flower, house, tree} from '../scenes';

/** A white sign, drawn around (0, 0), on a round plate. */
const source = (colour: string, sign: N[]): Picture => ({
  w: 26,
  h: 26,
  kids: [...plate(13, 12.6, 12.3, colour), put(13, 12.4, sign)],
});

/**
 * The head spans x -5.2 to 1.6, so it overlaps the stem at x 1 and the two read as one white
 * shape.
 */
const note = [ln('M1 3.5V-6Q2 -2.5 5.5 -2.5', C.white, 2.2), el(-1.8, 3.6, 3.4, 3.1, C.white)];
/**
 * The page is centred on (0, 0). Its lines are in C.red because this sign lies on the C.red plate,
 * which makes them look cut through the page; a plate in another colour needs the same change
 * here.
 */
const notebook = [rc(-5.2, -6.5, 10.4, 13, 2, C.white), ln('M-2.3 -2.8H2.3M-2.3 0.2H2.3M-2.3 3.2H0', C.red, 1.3)];
/**
 * The fainter, smaller figure comes first, so that the front one covers part of it and the pair
 * reads as a group.
 */
const people = [g(0, 0, [glyph('user', 3.6, -0.6, 12, C.white)], {o: 0.7}), glyph('user', -2, 0, 14.5, C.white)];
/**
 * The body ends at x 3 and the lens starts at 3.6. The lens's own white stroke of 1.2 softens its
 * corners and closes that gap.
 */
const camera = [rc(-7, -4.5, 10, 9, 2.4, C.white), sh('M3.6 0L7 -2.8V2.8Z', C.white, {s: C.white, w: 1.2})];
/**
 * The handle's ends at y -2 lie below the body's top at -2.8, so no gap shows between them.
 */
const bag = [ln('M-2.8 -2Q-2.8 -6.4 0 -6.4Q2.8 -6.4 2.8 -2', C.white, 1.5), rc(-5.8, -2.8, 11.6, 9.4, 2.2, C.white)];

/** A friend who looks over a numbered block, the paws on its edge. */
function pupil(who: Who, colour: string, place: number): N[] {
  // Blocks are 48 wide and 52 apart, which leaves gaps of 4. The centres are 29, 81, 133 and 185,
  // so four blocks leave 5 free at both ends of the 214 wide picture.
  const x = 29 + 52 * place;
  // Each block is 4 higher than the one before: the tops are 53, 49, 45 and 41, while the front
  // always ends at 71 and its shaded copy at 74, the picture's height.
  const top = 53 - 4 * place;
  // The order matters: the head comes first so that the block hides its lower part, and the paws
  // come last so that they lie on the edge. The head's 27.6 is 60 * 0.46, half the cast's width at
  // this scale, which centres it on the block.
  return [
    g(0, 0, [head(who, place % 2 ? 'joy' : 'happy', place % 2 ? 5 : -5)], {x0: x - 27.6, y0: top - 42, sc: 0.46}),
    rc(x - 24, top + 3, 48, 71 - top, 7, shade(colour)),
    rc(x - 24, top, 48, 71 - top, 7, colour),
    letter(String(place + 1), x, (top + 71) / 2 + 5.4, 15 + place, C.white),
    ...[-15, 15].flatMap(side => [
      el(x + side, top + 1.6, 4.6, 3.8, coats[who].edge),
      el(x + side, top + 0.6, 4.4, 3.5, coats[who].fur),
    ]),
  ];
}
/**
 * The index is the place in the row and also gives the digit: green stands on block 1, the lowest,
 * and orange on block 4. A fifth friend would be centred at 237, outside the picture.
 */
const pupils: [Who, string][] = [
  ['green', C.pink],
  ['blue', C.amber],
  ['red', C.teal],
  ['orange', C.lilac],
];

/**
 * The figure is in the cast's units and is scaled here, while `around` is in the picture's own
 * units and is painted over the figure. Inside margins of 13, the scale of 1.28 leaves room for
 * about 120 by 176 cast units.
 */
const standing = (figure: N, ...around: N[]): Picture => ({
  w: 180,
  h: 252,
  kids: [g(0, 0, [figure], {x0: 13, y0: 13, sc: 1.28}), ...around],
});
/**
 * The two numbers after the mood set the left and the right arm, so the unequal pair 22 and 150
 * gives each arm its own pose.
 */
const waving = (who: Who) => standing(cast(who, 'happy', 22, 150, 4));
/**
 * Both arms get the same 150. The sparks keep 76 from the middle at x 90, one on each side.
 */
const cheering = (who: Who) =>
  standing(cast(who, 'joy', 150, 150, -4), spark(14, 70, 12, C.yellow), spark(166, 44, 14, C.yellow));

/**
 * The paler of the two greens for hills, so that this hill seems further away than the one in
 * NEAR.
 */
const FAR = '#eefbf1';
/**
 * Stronger than both hill colours, since the white rabbit has to stand out against it.
 */
const HEDGE = '#b4ecca';
const NEAR = '#d9f6e1';
/** Two pale hills on the white page. */
const hills = (w: number, h: number): N[] => [
  sh(
    `M0 ${h * 0.42}Q${w * 0.3} ${h * 0.7} ${w * 0.62} ${h * 0.45}Q${w * 0.85} ${h * 0.27} ${w} ${h * 0.36}V${h}H0Z`,
    FAR,
  ),
  sh(
    `M0 ${h * 0.6}Q${w * 0.2} ${h * 0.5} ${w * 0.5} ${h * 0.7}Q${w * 0.75} ${h * 0.84} ${w} ${h * 0.68}V${h}H0Z`,
    NEAR,
  ),
];
/**
 * A hedge behind the white rabbit, which would not show on a white page. Its foot is at (x, y), and it is 100 high at
 * size 1.
 */
const hedge = (x: number, y: number, size: number): N =>
  put(
    x,
    y,
    [
      el(-26, -26, 27, 27, HEDGE),
      el(28, -24, 25, 25, HEDGE),
      el(-16, -58, 26, 26, HEDGE),
      el(18, -54, 25, 25, HEDGE),
      el(0, -74, 27, 26, HEDGE),
      rc(-40, -50, 80, 52, 14, HEDGE),
    ],
    size,
  );
/**
 * Three blades whose feet are at `y`; the outer two lean away from the middle. There is no size,
 * so a tuft is 8 wide and 6 high in small and large pictures alike.
 */
const tuft = (x: number, y: number): N =>
  ln(`M${x - 4} ${y - 4}L${x - 2} ${y}M${x} ${y - 6}V${y}M${x + 4} ${y - 4}L${x + 2} ${y}`, '#a5e6b8', 1.6);

/**
 * Kids are painted in order, from back to front. In the meadows the hedge therefore comes before
 * the hills, which cover its foot. The hills are moved down so that they end at the lower edge: 16
 * + 110 is 126, and 80 + 200 is 280. A change to one of these heights needs the matching change to
 * the others.
 */
export const questionnairePictures = {
  novice_tiktok: source(C.violet, note),
  novice_rednote: source(C.red, notebook),
  novice_recommend: source(C.amber, people),
  novice_video: source(C.pink, camera),
  novice_appstore: source(C.sky, bag),
  novice_wechat: source(C.green, [glyph('chat', 0, 0.6, 16, C.white)]),
  novice_others: source(C.lilac, [glyph('dots', 0, 0, 18, C.white)]),
  novice_grade: {w: 214, h: 74, kids: pupils.flatMap(([who, colour], place) => pupil(who, colour, place))},
  novice_rabbit_waving: waving('rabbit'),
  novice_rabbit_cheering: cheering('rabbit'),
  novice_red_waving: waving('red'),
  novice_red_cheering: cheering('red'),
  /** Head of a white page, with a question over it. */
  novice_bg: {
    w: 375,
    h: 131,
    kids: [
      rc(0, 0, 375, 131, 0, '#e3f3ff'),
      el(322, 30, 26, 26, C.white, {o: 0.6}),
      el(322, 30, 15, 15, '#ffedaa'),
      cloud(48, 44, 0.62),
      cloud(262, 62, 0.42),
      sh('M0 84Q60 52 130 78T262 80T375 62V131H0Z', HEDGE, {o: 0.55}),
      tree(28, 84, 0.3),
      tree(44, 82, 0.22),
      house(344, 76, 0.36),
      sh('M0 96Q84 66 190 84T375 84V131H0Z', NEAR),
      sh('M0 116Q94 74 200 84T375 108V131H0Z', C.white),
    ],
  },
  novice_cloud: {w: 76, h: 34, kids: [cloud(36, 16, 1, '#e6f3ff')]},
  novice_rabbit_badge: {
    w: 60,
    h: 60,
    kids: [el(30, 30, 30, 30, C.mist), g(0, 0, [head('rabbit')], {x0: 2.4, y0: 7.5, sc: 0.46})],
  },
  novice_meadow: {
    w: 375,
    h: 126,
    kids: [
      hedge(20, 100, 0.98),
      put(0, 16, hills(375, 110)),
      tree(347, 78, 0.55),
      flower(330, 110, 0.7, C.pink),
      flower(358, 104, 0.6, C.yellow),
      flower(84, 114, 0.55, C.yellow),
      tuft(130, 118),
      tuft(270, 120),
    ],
  },
  novice_meadow_hd: {
    w: 1024,
    h: 280,
    kids: [
      hedge(154, 232, 2.25),
      sh('M640 200Q780 170 860 128Q930 96 1024 116V280H640Z', FAR),
      put(0, 80, hills(1024, 200)),
      bush(40, 214, 0.8),
      house(908, 126, 0.8),
      tree(968, 122, 0.8),
      put(268, 240, ball, 0.8),
      flower(40, 248, 1, C.pink),
      flower(326, 260, 0.9, C.yellow),
      flower(700, 260, 0.9, C.pink),
      tuft(90, 268),
      tuft(380, 250),
      tuft(660, 258),
    ],
  },
} satisfies Record<string, Picture>;
