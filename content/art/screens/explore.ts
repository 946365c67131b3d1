// The explore page: tiles with a friend who invites the child, and the seasonal event at its foot.
import {cast, hand, type Mood, type Who} from '../cast';
import {ball, bulb, magnifier, pencil, put, screen, trophy} from '../items';
import {C, el, g, ln, mix, rc, sh, type N} from '../kit';
import {cloud, spark, star} from '../parts';
import type {Picture} from '../render';
import {SKY, sun} from '../scenes';

/**
 * Puts the point (60, 181) of a friend's own space, between the feet, on (x, y). With (131, 97)
 * and size 0.4 the friend's origin lands at (107, 24.6). Callers can thus change the size while
 * the feet stay on the ground.
 */
const standing = (x: number, y: number, size: number, kids: N[]) => put(x - 60 * size, y - 181 * size, kids, size);

const bolt = 'M6 -26L-14 4H-2L-8 26L14 -6H2Z';
/**
 * One outline drawn twice: the broad orange stroke lies below, the narrower yellow one 3 higher,
 * so that most of the edge shows at the bottom. Swapping the two would hide the yellow.
 */
const flash: N[] = [sh(bolt, '#e39a0e', {s: '#e39a0e', w: 8}), put(0, -3, [sh(bolt, C.yellow, {s: C.yellow, w: 5})])];

interface Host {
  colour: string;
  who: Who;
  mood: Mood;
  /** Held in the left hand. */
  item: N[];
}
/**
 * Each item has to be drawn around the origin, because the tiles place that origin at the hand. An
 * inner `put` corrects an item before the tile scales it again: the screen's 0.95 becomes 1.14 in
 * a tile that uses 1.2. `satisfies` checks the entries and still keeps the exact keys.
 */
const hosts = {
  practice: {colour: '#ff9432', who: 'rabbit', mood: 'happy', item: pencil},
  explain: {colour: '#3f82f0', who: 'blue', mood: 'happy', item: bulb},
  video: {colour: '#f0698c', who: 'red', mood: 'joy', item: [put(-6, 0, screen, 0.95)]},
  games: {colour: '#17b09c', who: 'orange', mood: 'joy', item: ball},
  otherGames: {colour: '#17b09c', who: 'orange', mood: 'happy', item: [put(0, 0, trophy, 1.1)]},
} satisfies Record<string, Host>;

/** Two hills of light at the lower right, sparks at the left. */
const ground = (w: number, h: number, colour: string): N[] => [
  rc(0, 0, w, h, 0, colour),
  el(w * 0.74, h * 1.04, w * 0.62, h * 0.5, C.white, {o: 0.16}),
  el(w * 0.8, h * 1.1, w * 0.46, h * 0.42, C.white, {o: 0.18}),
];

/** The page writes at the upper left. Its layout may crop a little above and below. */
function tile(w: number, h: number, {colour, who, mood, item}: Host): Picture {
  // A friend measures 181 units down to the feet, so this makes it 54% of the tile's height: about
  // 0.54 for a height of 180 and 0.64 for 216.
  const size = (h * 0.54) / 181;
  // Has to be the same 112 that `cast` gets for the left arm below, or the item leaves the hand.
  const at = hand(112);
  return {
    w,
    h,
    kids: [
      ...ground(w, h, colour),
      spark(w * 0.16, h * 0.56, 7, C.white),
      spark(w * 0.3, h * 0.84, 5, C.white),
      el(w * 0.9, h * 0.1, 2.5, 2.5, C.white, {o: 0.7}),
      standing(w * 0.65, h * 0.95, size, [cast(who, mood, 112, 34, -4), put(at.x - 6, at.y - 6, item, 1.2, -8)]),
    ],
  };
}
const tall = (host: Host) => tile(160, 180, host);
const square = (host: Host) => tile(216, 216, host);

/**
 * Has its own numbers because `tile` would shrink the friend to about 0.3 at this height. At 0.4
 * it fills 72 of the 100 units.
 */
const flat = ({colour, who, mood, item}: Host): Picture => ({
  w: 160,
  h: 100,
  kids: [
    ...ground(160, 100, colour),
    standing(131, 97, 0.4, [cast(who, mood, 112, 34, -4), put(hand(112).x - 6, hand(112).y - 6, item, 1.1, -8)]),
  ],
});

/** Two friends before their duel. */
function duel(w: number, h: number, x: number, size: number): Picture {
  const y = h * 0.96;
  // Half the distance between the two friends. At size 0.28 it is 15.68, so around x = 121 they
  // stand at 105.32 and 136.68, with the flash midway.
  const apart = 56 * size;
  return {
    w,
    h,
    kids: [
      ...ground(w, h, '#7556f5'),
      standing(x - apart, y, size, [cast('blue', 'joy', 30, 120, 5)]),
      standing(x + apart, y, size, [cast('orange', 'joy', 120, 30, -5)]),
      put(x, y - 158 * size, flash, size * 1.1),
    ],
  };
}

// ───── The event of the season ─────

const parasol: N[] = [
  g(
    0,
    0,
    [
      ln('M0 -6V74', '#fff3dc', 4.5),
      sh('M-52 0Q-44 -46 0 -48Q44 -46 52 0Q39 -9 26 0Q13 -9 0 0Q-13 -9 -26 0Q-39 -9 -52 0Z', C.red),
      sh('M-26 0Q-24 -40 0 -48Q24 -40 26 0Q13 -9 0 0Q-13 -9 -26 0Z', C.white),
      sh('M-9 -4Q-10 -36 0 -48Q10 -36 9 -4Q4 -7 0 0Q-4 -7 -9 -4Z', C.red),
      el(0, -49, 3.6, 3.6, C.yellow),
    ],
    {rot: 12},
  ),
];
const SEA = '#38b6e8';
const SAND = '#ffe2a3';

/** The page writes at the left. */
function beach(w: number, h: number, size: number): Picture {
  // The sky fills the whole picture, the sea covers it from here down, and the sand covers part of
  // the sea. The order of the kids decides what stays visible.
  const horizon = h * 0.46;
  const feet = h * 0.93;
  return {
    w,
    h,
    kids: [
      rc(0, 0, w, h, 0, mix(SKY, C.sky, 0.75)),
      sun(w * 0.96, h * 0.12, size * 0.7),
      cloud(w * 0.56, h * 0.2, size * 0.55),
      rc(0, horizon, w, h - horizon, 0, SEA),
      ln(`M${w * 0.07} ${h * 0.8}h${18 * size}M${w * 0.24} ${h * 0.7}h${26 * size}`, C.white, 2.4, 0.5),
      sh(
        `M${w * 0.36} ${h}Q${w * 0.52} ${h * 0.66} ${w * 0.74} ${h * 0.66}Q${w * 0.9} ${h * 0.66} ${w} ${h * 0.6}V${h}Z`,
        SAND,
        {s: '#fff3dc', w: 4},
      ),
      put(w * 0.745, h * 0.52, parasol, size * 0.95),
      standing(w * 0.62, feet, 0.5 * size, [cast('green', 'joy', 40, 130, 5)]),
      standing(w * 0.885, feet + 2, 0.5 * size, [cast('red', 'joy', 130, 40, -5)]),
      put(w * 0.755, h * 0.84, ball, size * 0.6, -12),
      star(w * 0.52, h * 0.9, 4 * size, C.orange),
    ],
  };
}

/**
 * The spread copies `hosts.explain` before replacing its item, so the tall tile keeps the bulb.
 * The sizes given to `duel` and `beach` aren't derived from width and height: a new format needs a
 * size chosen to match.
 */
export const explorePictures = {
  explore_tblx: tall(hosts.practice),
  explore_ai: tall(hosts.explain),
  explore_video: tall(hosts.video),
  explore_game: flat(hosts.games),
  explore_kstz: duel(160, 100, 121, 0.28),
  explore_landscape_tblx: square(hosts.practice),
  explore_landscape_ai: square({...hosts.explain, item: magnifier}),
  explore_landscape_sxkp: square(hosts.video),
  explore_landscape_sxyx: square(hosts.games),
  explore_landscape_kstz: duel(216, 216, 112, 0.56),
  explore_game_new: square(hosts.otherGames),
  explore_season: beach(340, 110, 0.9),
  explore_landscape_season: beach(482, 216, 1.6),
} satisfies Record<string, Picture>;
