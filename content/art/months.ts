// The stickers of the check-in calendar, one for each month, and the gifts of its tower.
import {fit} from '../data/items/Item';
import type {towerDays} from '../data/towerDays';
import {notEarned} from './badges';
import {put} from './items';
import {C, el, g, ln, mix, rc, sh, shade, type N} from './kit';
import {blankDisc, metals, ribbonEnd} from './medals';
import {hoodie} from './outfits';
import {coin, spark, star} from './parts';
import type {Picture} from './render';
import {sofa} from './rooms';
import {gift} from './screens/banners';

const flake: N[] = [0, 60, 120].flatMap(rot => [
  g(0, 0, [ln('M0 -31V31M-8 -25L0 -17L8 -25M-8 25L0 17L8 25', C.white, 5.5)], {rot}),
]);
const lantern: N[] = [
  ln('M0 -34V-22M0 21V34', '#b9770a', 3.4),
  ln('M-6 24V32M6 24V32', '#b9770a', 2.6),
  el(0, 1.5, 28, 20.5, '#b3261b'),
  el(0, 0, 28, 20, '#e23b2b'),
  el(0, 0, 17, 20, '#f4604c'),
  el(0, 0, 6, 20, '#e23b2b'),
  rc(-12, -24, 24, 7, 3, '#ffe88a'),
  rc(-12, 16, 24, 7, 3, '#ffe88a'),
];
const dolphin: N[] = [
  sh(
    'M-31 10C-28 -14 -6 -26 14 -20C24 -17 28 -9 36 -6C31 1 22 2 15 1C8 14 -8 14 -17 10C-20 17 -20 22 -27 26Q-28 18 -26 14Q-33 17 -37 13Q-35 9 -31 10Z',
    '#2f7fe0',
  ),
  sh('M15 1C8 12 -7 13 -16 9C-8 8 2 6 8 -1Q11 2 15 1Z', '#d8ecff'),
  sh('M-7 -19Q-6 -31 -16 -34Q-18 -24 -15 -15Z', '#2f7fe0', {s: '#2f7fe0', w: 2}),
  sh('M0 2Q-1 13 -9 17Q-10 8 -7 3Z', '#1f6cc9', {s: '#1f6cc9', w: 2}),
  el(17, -10, 2.8, 3.2, C.ink),
  el(16.2, -11, 1, 1, C.white),
  ln('M-30 32Q-22 26 -14 32Q-6 38 2 32Q10 26 18 32Q24 36 30 32', C.white, 3.4, 0.9),
];
const kite: N[] = [
  ln('M-8 16Q-18 20 -14 27Q-10 33 -20 36', C.white, 2.6),
  sh('M10 -32L28 -4L-8 18L-16 -14Z', shade(C.red), {s: shade(C.red), w: 4}),
  sh('M10 -34L28 -6L4 -9Z', C.yellow, {s: C.yellow, w: 3}),
  sh('M10 -34L4 -9L-16 -16Z', C.red, {s: C.red, w: 3}),
  sh('M-16 -16L4 -9L-8 15Z', C.pink, {s: C.pink, w: 3}),
  sh('M28 -6L4 -9L-8 15Z', C.violet, {s: C.violet, w: 3}),
  put(-15, 24, [sh('M0 0L-7 -4V4ZM0 0L7 -4V4Z', C.yellow, {s: C.yellow, w: 2})], 1, 30),
];
const sprout: N[] = [
  sh('M-30 22Q0 10 30 22Q26 34 0 35Q-26 34 -30 22Z', '#b9783f'),
  ln('M0 20C1 8 0 0 0 -8', '#14a86c', 5),
  sh('M0 -4C-6 -26 -22 -28 -32 -24C-31 -8 -18 3 0 -4Z', C.green, {s: C.green, w: 2}),
  sh('M1 -9C4 -30 20 -35 31 -31C31 -14 18 -3 1 -9Z', '#17bd80', {s: '#17bd80', w: 2}),
  ln('M-5 -8Q-14 -12 -22 -19M6 -13Q14 -18 22 -25', C.white, 2.2, 0.6),
];
const melon: N[] = [
  g(
    0,
    0,
    [
      sh('M-36 -10H36C36 12 20 28 0 28C-20 28 -36 12 -36 -10Z', '#0f8a5c'),
      sh('M-31 -10H31C31 9 17 22.5 0 22.5C-17 22.5 -31 9 -31 -10Z', '#f2ffe6'),
      sh('M-27 -10H27C27 7 15 18.5 0 18.5C-15 18.5 -27 7 -27 -10Z', C.red),
      ...[
        [-15, -3],
        [0, -3],
        [15, -3],
        [-8, 7],
        [8, 7],
      ].map(([x, y]) => el(x!, y!, 1.9, 2.9, C.ink)),
    ],
    {rot: -14},
  ),
];
const shell: N[] = [
  sh('M-10 20H10L16 30Q0 36 -16 30Z', shade(C.pink), {s: shade(C.pink), w: 3}),
  sh(
    'M0 24C-18 22 -36 8 -33 -6C-32 -14 -26 -16 -22 -14C-22 -24 -13 -27 -9 -23C-6 -31 6 -31 9 -23C13 -27 22 -24 22 -14C26 -16 32 -14 33 -6C36 8 18 22 0 24Z',
    C.pink,
    {s: C.pink, w: 2},
  ),
  ln('M0 19V-22M-5 18L-13 -16M5 18L13 -16M-9 17L-25 -6M9 17L25 -6', '#ffd9e2', 3.2),
];
const brightStar: N[] = [
  star(0, 4.5, 30, shade(C.yellow)),
  star(0, 1, 30, C.yellow),
  ...[-1, 1].flatMap(side => [el(side * 8, 1, 2.6, 3.4, C.ink), el(side * 14, 8, 3.4, 2.2, '#ff9d5c')]),
  ln('M-4 8Q0 12.5 4 8', C.ink, 2.4),
];
const schoolBag: N[] = [
  ln('M-9 -24Q-9 -34 0 -34Q9 -34 9 -24', shade(C.sky), 5),
  rc(-31, 2, 10, 22, 5, shade(C.sky)),
  rc(21, 2, 10, 22, 5, shade(C.sky)),
  rc(-25, -25, 50, 57, 15, shade(C.sky)),
  rc(-25, -26, 50, 54, 15, C.sky),
  rc(-18, 4, 36, 18, 6, '#a9d0ff'),
  sh('M-25 -10Q-25 -26 -10 -26H10Q25 -26 25 -10Q12 -3 0 -3Q-12 -3 -25 -10Z', '#2f7fe0'),
  rc(-4.5, -7, 9, 11, 3, C.yellow),
];
const moon: N[] = [
  sh(
    'M8 -33C-14 -32 -31 -16 -31 2C-31 22 -14 34 4 34C17 34 27 27 32 17C14 20 -1 10 -2 -8C-3 -19 1 -28 8 -33Z',
    shade('#ffe07a'),
  ),
  sh(
    'M8 -34C-14 -33 -31 -18 -31 0C-31 20 -14 31 4 31C17 31 27 25 32 15C14 18 -1 8 -2 -9C-3 -20 1 -29 8 -34Z',
    '#ffe07a',
  ),
  star(17, -9, 7, C.white),
  el(26, -22, 2, 2, C.white),
];
const leaf: N[] = [
  ln('M0 16L4 35', '#a8451a', 4),
  sh(
    'M0 -35L7 -20L18 -25L16 -9L32 -10L26 1L34 8L17 14L18 21L0 18L-18 21L-17 14L-34 8L-26 1L-32 -10L-16 -9L-18 -25L-7 -20Z',
    '#f0642c',
    {s: '#f0642c', w: 4},
  ),
  ln('M0 17V-20M0 10L-20 4M0 10L20 4M0 0L-13 -13M0 0L13 -13', '#ffb88f', 2.4),
];
const bell: N[] = [
  el(0, 26, 7, 7, '#b9770a'),
  sh(
    'M-29 20C-20 12 -22 -2 -19 -12C-16 -23 -8 -28 0 -28C8 -28 16 -23 19 -12C22 -2 20 12 29 20Q30 25 25 25H-25Q-30 25 -29 20Z',
    shade(C.yellow),
  ),
  sh(
    'M-29 17C-20 10 -22 -4 -19 -14C-16 -24 -8 -29 0 -29C8 -29 16 -24 19 -14C22 -4 20 10 29 17Q30 21 25 21H-25Q-30 21 -29 17Z',
    C.yellow,
  ),
  ln('M-11 -15Q-14 -8 -14 2', C.white, 3.4, 0.8),
  sh('M0 -29L-14 -38V-22ZM0 -29L14 -38V-22Z', C.red, {s: C.red, w: 4}),
  el(0, -29, 4.5, 4.5, shade(C.red)),
];

/** From January on: the motif, and the ground of its sticker. */
const stickers: [N[], string][] = [
  [flake, '#4b9cf5'],
  [lantern, '#ffe39a'],
  [dolphin, '#8fdcf5'],
  [kite, '#6fc0ff'],
  [sprout, '#fff0a8'],
  [melon, '#8ceabf'],
  [shell, '#2fbfae'],
  [brightStar, '#5a45c9'],
  [schoolBag, '#ffd0a1'],
  [moon, '#3b2b93'],
  [leaf, '#ffe9bd'],
  [bell, '#1fae7d'],
];

/** Radius of a sticker in the units in which its motif is drawn. */
const REACH = 48;
/** Large enough for the animations in which it grows. */
const sized = (kids: N[]): Picture => ({
  w: 30,
  h: 30,
  density: 8,
  kids: [g(0, 0, kids, {x0: 15, y0: 15, sc: 15 / REACH})],
});

const sticker = ([motif, ground]: [N[], string]): N[] => [
  el(0, 0, REACH, REACH, C.white),
  el(0, 0, 42, 42, shade(ground, 0.14)),
  el(0, -1.6, 42, 40.4, ground),
  ...motif,
  ln('M-34 -14Q-30 -26 -19 -33', C.white, 3, 0.55),
];
const silhouette = sized([el(0, 0, REACH, REACH, C.white)]);

const name = (month: number) => `badge${String(month).padStart(2, '0')}`;
/** File names of a month's sticker, 1 to 12. */
export const badgeFiles = (month: number) => ({active: `${name(month)}.png`, inactive: `${name(month)}_off.png`});

export const monthBadges = (): Record<string, Picture> =>
  Object.fromEntries(
    stickers.flatMap((drawn, i) => {
      const lit = sized(sticker(drawn));
      const {active, inactive} = badgeFiles(i + 1);
      return [
        [active, lit],
        [inactive, notEarned(lit)],
        [`${name(i + 1)}_mask.png`, silhouette],
      ];
    }),
  );

// ───── Gifts ─────

const shadow = (wide: number) => el(50, 92, wide, 4.5, C.night, {o: 0.2});
const thing = (kids: N[], wide = 34): Picture => ({w: 100, h: 100, kids: [shadow(wide), ...kids]});
/** A drawing as high and wide as its place allows, standing on the shadow. */
const standing = (kids: N[], size = 88) => [g(0, 0, fit(kids, size).kids, {x0: 50 - size / 2, y0: 94 - size})];

const hanger: N[] = [
  ln('M60 90V82Q60 78 64 76Q69 72 65 68Q60 64 55 69', C.mute, 3),
  ln('M36 101L60 88L84 101', '#eab27a', 4.5),
];
const clothes = (colour: string) => thing(standing([...hanger, ...hoodie(colour).flat()]), 24);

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

const medal: N[] = [
  ...[22, -22].map(turn => put(50, 48, ribbonEnd(C.red, shade(C.red)), 0.3, turn)),
  put(50, 42, [...blankDisc(metals['A+']), star(0, 4, 40, C.white)], 0.36),
];

const BOX = '#1fae9b';
const LID = '#4fdcc8';
/** What stays hidden until the box is opened. */
const surprise: N[] = [
  sh('M24 52L8 36L40 32L50 50ZM76 52L92 36L60 32L50 50Z', shade(LID), {s: shade(LID), w: 3}),
  star(50, 28, 17, shade(C.yellow)),
  star(50, 26, 17, C.yellow),
  star(25, 22, 7, C.pink),
  star(77, 20, 8, C.green),
  rc(20, 50, 60, 42, 7, shade(BOX)),
  rc(20, 48, 60, 41, 7, BOX),
  rc(43, 48, 14, 41, 0, C.yellow),
  rc(20, 48, 60, 6, 0, shade(BOX)),
];

const question = 'M-9 -9C-9 -24 13 -24 12 -10C11 -2 0 -3 0 7M0 17V17.1';
/** A box that does not tell what is in it. */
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

/** A box with a ribbon, for places that the app fills with a gift's own picture. */
export const ribbonBox: Picture = {w: 100, h: 100, kids: [put(-6, -10, [...gift.box, ...gift.lid], 1.56)]};

/** By the check-ins that unlock the gift. */
export const giftPictures = (): Record<(typeof towerDays)[number], Picture> => ({
  1: thing(fewCoins),
  3: clothes(C.sky),
  6: thing(sack),
  10: thing(standing(sofa(C.teal, C.yellow)), 0),
  15: thing(surprise),
  20: thing(medal, 20),
  25: clothes(mix(C.red, C.pink, 0.4)),
});
export const closedGift = thing(closedBox);

// ───── What the animations carry until the app puts a month's pictures in their place ─────

/** Light that runs over the sticker. */
const glow: Picture = {
  w: 90,
  h: 270,
  kids: Array.from({length: 9}, (_, i) => rc(i * 5, 0, 90 - i * 10, 270, 0, C.white, {o: 0.1})),
};

export const slotPictures = (): Record<string, Picture> => {
  const lit = sized(sticker(stickers[0]!));
  return {
    'checkIn_pic.png': lit,
    'checkIn_picMask.png': silhouette,
    'flowGlow.png': glow,
    'Sun_small_4.png': lit,
    'giftPic.png': ribbonBox,
    'giftGet.png': ribbonBox,
  };
};
