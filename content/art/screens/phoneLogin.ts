// The consent popups, and the login by phone number.
import type {GlyphName} from '../../../src/resource/glyphs';
import {cast, hand, head, type Mood, type Who} from '../cast';
import {coats} from '../heads';
import {ball, pencil, put, shield, trophy} from '../items';
import {C, el, g, ln, mix, rc, sh, shade, type N} from '../kit';
import {cloud, glyph, plate, spark, star} from '../parts';
import type {Picture} from '../render';

/**
 * Draws the header of the consent popup and the pieces of the phone login: two mascots behind a
 * field, round buttons, benefit signs, and a night landscape with friends. Things held in a hand
 * are placed by asking for the hand's position at an arm angle, and the figure must be drawn with
 * that same angle. Landscape parts share a few dark colours so that they merge into silhouettes.
 * The finished pictures are gathered under their names at the end.
 */
const paw = (x: number) => [el(x, 73.5, 9, 5.5, coats.rabbit.edge), el(x, 72, 8.5, 5.5, coats.rabbit.fur)];

/**
 * The shaded case lies 2 lower than the teal one and shows as a lower edge.
 */
const phone: N[] = [
  rc(-14, -22, 28, 47, 7, shade(C.teal)),
  rc(-14, -24, 28, 47, 7, C.teal),
  rc(-10.5, -19, 21, 34, 3.5, C.white),
  glyph('heart', 0, -2, 16, C.red),
  el(0, 19, 2, 2, C.white),
];
/**
 * The star sits at the tip of the flap's fold, like a seal, and so has to come after the line.
 */
const envelope: N[] = [
  rc(-24, -15, 48, 34, 6, shade(C.yellow)),
  rc(-24, -17, 48, 33, 6, C.yellow),
  ln('M-19 -11L0 3L19 -11', shade(C.yellow), 3),
  star(0, 2, 5.5, C.red),
];

/** The upper half of a friend who holds something up; a field hides the rest. */
const holding = (who: Who, mood: Mood, thing: N[]): Picture => {
  // Must match the arm angle of 128 in cast. Figure and thing are scaled together, so the offsets
  // count in the figure's own units. The feet would be at about 8 + 181 × 0.82 = 156, below the
  // picture's 120.
  const {x, y} = hand(128);
  return {
    w: 130,
    h: 120,
    kids: [put(27, 8, [cast(who, mood, 128, 22, -5), put(x - 8, y - 12, thing, 1.05, -14)], 0.82)],
  };
};

/**
 * Only the ground and the colour differ between the active and the inactive button; size and arrow
 * are the same, so nothing jumps when one replaces the other.
 */
const arrowOn = (ground: N[], colour: string): Picture => ({
  w: 60,
  h: 60,
  kids: [...ground, ln('M18 28H41M32 18L42 28L32 38', colour, 5)],
});

/**
 * Typed by GlyphName, so a sign that does not exist fails when the types are checked.
 */
const benefit = (sign: GlyphName, colour: string): Picture => ({
  w: 28,
  h: 28,
  kids: [...plate(14, 13.5, 13.4, colour), glyph(sign, 14, 13.2, 17, C.white)],
});

/**
 * Trees, house and the rear hill share this colour, which makes them one silhouette against the
 * sky.
 */
const DUSK = mix(C.night, C.violet, 0.15);
/**
 * Sets the front hill apart from the rear one that it partly covers.
 */
const MEADOW = mix(C.night, C.ink, 0.4);
/**
 * The trunk reaches 6 below the origin, and the hills are listed after the trees, so its foot
 * sinks into the ground.
 */
const nightTree = (x: number, y: number, size: number) =>
  put(x, y, [rc(-3, -16, 6, 22, 3, DUSK), el(0, -30, 17, 20, DUSK), el(-6, -38, 4.5, 3.5, C.white, {o: 0.12})], size);

/**
 * The roof covers the chimney's lower end. The window bars repeat the wall's colour and divide the
 * light into four panes.
 */
const nightHouse: N[] = [
  rc(9, -40, 6, 14, 2, DUSK),
  rc(-17, -22, 34, 30, 3, DUSK),
  sh('M-21 -21L0 -39L21 -21Z', DUSK, {s: DUSK, w: 5}),
  rc(-6, -18, 12, 11, 3, C.yellow),
  ln('M0 -18V-7M-6 -12.5H6', DUSK, 1.4),
];

/** Without details in the middle of a phone's screen, where a line of text is. */
const nightHills: N[] = [
  nightTree(352, 62, 0.9),
  nightTree(380, 66, 0.65),
  nightTree(668, 52, 0.9),
  put(624, 50, nightHouse),
  nightTree(250, 60, 0.8),
  nightTree(770, 58, 0.7),
  sh('M0 56C90 30 170 44 260 60C380 80 470 62 560 54C680 42 760 56 840 64C920 70 980 54 1024 44V150H0Z', DUSK),
  sh('M0 92C120 70 240 92 360 88C470 80 560 78 660 88C800 100 900 76 1024 88V150H0Z', MEADOW),
];

/**
 * Puts the feet on (x, y), as the figure's foot point is (60, 181) in its own units. For (56, 119)
 * at 0.62 the figure's origin lands at about (18.8, 6.8).
 */
const friend = (x: number, y: number, size: number, kids: N[]) => put(x - 60 * size, y - 181 * size, kids, size);
/**
 * Pass the angle of the arm that holds the thing. It belongs inside the figure's own group, so
 * that scaling and mirroring move both together, as with the orange friend and its trophy.
 */
const inHand = (turn: number, thing: N[], rot: number) => put(hand(turn).x - 9, hand(turn).y - 8, thing, 1, rot);

/**
 * The band of consent_header runs down to 108 while the picture ends at 79, which cuts off its
 * rounded lower corners. Both groups of friends are 125 high.
 */
export const phoneLoginPictures = {
  /** The band hides the card's upper corners; the ears rise above it. */
  consent_header: {
    w: 295,
    h: 79,
    kids: [
      rc(0, 28, 295, 80, 20, C.mist),
      sh('M62 79Q147.5 8 233 79Z', C.white, {o: 0.35}),
      cloud(44, 54, 0.6),
      cloud(258, 46, 0.42),
      spark(92, 43, 6, C.white),
      spark(232, 66, 5, C.yellow),
      put(103.7, 4.5, [head('rabbit', 'happy')], 0.73),
      ...paw(113),
      ...paw(182),
      put(208, 55, shield, 0.8, 10),
    ],
  },
  phone_login_mascot: holding('rabbit', 'happy', phone),
  phone_login_postman: holding('blue', 'joy', envelope),
  phone_login_next: arrowOn(plate(30, 28.5, 29, C.yellow), C.night),
  phone_login_next_off: arrowOn([el(30, 28.5, 28.5, 28.5, C.white, {o: 0.5})], C.white),
  phone_login_report: benefit('sheet', C.blue),
  phone_login_games: benefit('puzzle', C.teal),
  phone_login_settings: benefit('gear', C.orange),
  phone_login_hills: {w: 1024, h: 150, kids: nightHills},
  phone_login_moon: {
    w: 64,
    h: 64,
    kids: [
      el(32, 32, 32, 32, C.white, {o: 0.06}),
      sh('M33 11C19 10 10 21 10 32C10 45 21 54 33 54C42 54 50 48 53 40C38 45 24 29 33 11Z', '#ffe88a'),
      ln('M17 33Q20 36 23 33', '#b9791a', 1.8),
      ln('M26 44Q29.5 46 32 43.5', '#b9791a', 1.8),
      el(20, 40.5, 3, 2, C.pink, {o: 0.6}),
    ],
  },
  phone_login_spark: {w: 16, h: 20, kids: [spark(8, 10, 10, '#fff3b0')]},
  phone_login_friends_left: {
    w: 190,
    h: 125,
    kids: [
      friend(56, 119, 0.62, [cast('red', 'joy', 130, 22, -5), inHand(130, pencil, -20)]),
      friend(134, 121, 0.56, [cast('green', 'happy', 22, 150, 4)]),
    ],
  },
  phone_login_friends_right: {
    w: 198,
    h: 125,
    kids: [
      put(22, 108, ball, 0.62),
      friend(66, 121, 0.56, [cast('blue', 'happy', 150, 22, -4)]),
      friend(140, 119, 0.62, [g(0, 0, [cast('orange', 'joy', 95, 22, 5), inHand(95, trophy, -24)], {flip: 60})]),
    ],
  },
} satisfies Record<string, Picture>;
