// The stickers of the check-in calendar, one for each month, and what its tower shows besides outfits, furniture and badges.
import {notEarned} from './badges';
import {put} from './items';
import {C, el, g, ln, rc, sh, shade, type N} from './kit';
import {type MonthMotif, monthMotifs} from './monthMotifs';
import {coin, spark, star} from './parts';
import type {Picture} from './render';
import {field, flower} from './scenes';
import {gift} from './screens/banners';

/** Radius of a sticker in the units in which its motif is drawn. */
const REACH = 48;
/** High density, because animations enlarge the sticker. */
const sized = (kids: N[]): Picture => ({
  w: 30,
  h: 30,
  density: 8,
  kids: [g(0, 0, kids, {x0: 15, y0: 15, sc: 15 / REACH})],
});

const sticker = ({drawing, colour}: MonthMotif): N[] => [
  el(0, 0, REACH, REACH, C.white),
  el(0, 0, 42, 42, shade(colour, 0.14)),
  el(0, -1.6, 42, 40.4, colour),
  put(0, 0, drawing, 0.7),
  ln('M-34 -14Q-30 -26 -19 -33', C.white, 3, 0.55),
];
const silhouette = sized([el(0, 0, REACH, REACH, C.white)]);

const name = (month: number) => `badge${String(month).padStart(2, '0')}`;
/** File names of a month's sticker, 1 to 12. */
export const badgeFiles = (month: number) => ({active: `${name(month)}.png`, inactive: `${name(month)}_off.png`});

export const monthBadges = (): Record<string, Picture> =>
  Object.fromEntries(
    monthMotifs.flatMap((motif, i) => {
      const lit = sized(sticker(motif));
      const {active, inactive} = badgeFiles(i + 1);
      return [
        [active, lit],
        [inactive, notEarned(lit)],
        [`${name(i + 1)}_mask.png`, silhouette],
      ];
    }),
  );

// ───── Celebration ─────

const fir = (x: number, y: number, size: number): N =>
  put(x, y, [sh('M0 -58L15 -32H8L21 -8H-21L-8 -32H-15Z', C.ink, {s: C.ink, w: 7}), rc(-4, -8, 8, 18, 2, C.ink)], size);
type Fir = Parameters<typeof fir>;
/** Translucent, so that it takes the colour of each month's sky. */
const hill = (opacity: number, heights: number[], ...firs: Fir[]): N =>
  g(0, 0, [...firs.map(place => fir(...place)), field(1280, 220, heights, C.ink).node], {o: opacity});
export const celebrationHills: Picture = {
  w: 1280,
  h: 220,
  kids: [
    hill(0.14, [70, 40, 84, 30, 62], [150, 62, 0.8], [1090, 58, 0.9], [1130, 60, 0.65]),
    hill(0.2, [96, 124, 92, 118, 90], [470, 108, 0.8], [505, 112, 0.6]),
    hill(0.26, [158, 140, 164, 146, 160]),
    ...[60, 300, 480, 800, 960, 1210].map((x, i) =>
      flower(x, 178 + (i % 2) * 14, 0.9, [C.white, C.pink, C.yellow][i % 3]!),
    ),
  ],
};

// ───── Gifts ─────

const thing = (kids: N[]): Picture => ({w: 100, h: 100, kids: [el(50, 92, 34, 4.5, C.night, {o: 0.2}), ...kids]});
const sack: N[] = [
  sh('M30 38C8 54 8 92 30 92H70C92 92 92 54 70 38Z', shade(C.orange)),
  sh('M30 38C9 53 9 88 30 88H70C91 88 91 53 70 38Z', C.orange),
  sh('M28 24L38 38H62L72 24Q61 29 50 25Q39 29 28 24Z', '#ffb769', {s: '#ffb769', w: 4}),
  rc(31, 34, 38, 8, 4, C.red),
  ...coin(50, 65, 16),
  ...coin(18, 84, 10),
  ...coin(84, 85, 9),
  spark(84, 30, 8, C.yellow),
  spark(15, 42, 6, C.white),
];
const fewCoins: N[] = [
  ...coin(30, 74, 18),
  ...coin(71, 75, 17),
  ...coin(50, 48, 22),
  spark(82, 34, 8, C.yellow),
  spark(17, 42, 6, C.white),
];

const BOX = '#1fae9b';
const LID = '#4fdcc8';
const question = 'M-9 -9C-9 -24 13 -24 12 -10C11 -2 0 -3 0 7M0 17V17.1';
/** A closed gift box with a question mark. */
const closedBox: N[] = [
  rc(16, 42, 68, 50, 8, shade(BOX)),
  rc(16, 40, 68, 49, 8, BOX),
  rc(10, 28, 80, 18, 7, shade(LID)),
  rc(10, 26, 80, 17, 7, LID),
  ln('M50 26C38 6 20 10 27 19C31 24 42 26 50 26C58 26 69 24 73 19C80 10 62 6 50 26', C.yellow, 5.5),
  g(0, 0, [ln(question, C.yellow, 7)], {x0: 49, y0: 69, sc: 0.86}),
  star(27, 76, 4, C.white),
  star(73, 56, 4, C.white),
];

/** A box with a ribbon, as a placeholder where the app inserts a gift's own picture. */
const ribbonBox: Picture = {w: 100, h: 100, kids: [put(-6, -10, [...gift.box, ...gift.lid], 1.56)]};

export const coinGifts = {few: thing(fewCoins), many: thing(sack)};
export const closedGift = thing(closedBox);

// ───── Placeholders in the animations, which the app replaces by a month's pictures ─────

/** Light that runs over the sticker. */
const glow: Picture = {
  w: 90,
  h: 270,
  kids: Array.from({length: 9}, (_, i) => rc(i * 5, 0, 90 - i * 10, 270, 0, C.white, {o: 0.1})),
};

export const slotPictures = (): Record<string, Picture> => {
  const lit = sized(sticker(monthMotifs[0]!));
  return {
    'checkIn_pic.png': lit,
    'checkIn_picMask.png': silhouette,
    'flowGlow.png': glow,
    'Sun_small_4.png': lit,
    'giftPic.png': ribbonBox,
    'giftGet.png': ribbonBox,
  };
};
