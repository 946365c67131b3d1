// The night of tournaments and duels, their cards, and the notice of a prize.
import {cast} from '../cast';
import {put, trophy} from '../items';
import {C, el, ln, mix, rc, sh, shade, type N} from '../kit';
import {letter, widthOf} from '../letter';
import {cloud, coin, spark, star} from '../parts';
import type {Picture} from '../render';

/**
 * Shared by the band of the prize notice and by a star over its coins. shade() and mix() derive
 * the darker and lighter tones from it, so a change here moves those too.
 */
const CORAL = '#ff7a5c';
const DUSK = '#5d49cd';
/**
 * Moves the drawing up and left by its scaled anchor, so that the point (60, 181) of the figure
 * lands on (x, y) at whatever size. With (65, 128) and 0.64 the origin goes to 26.6 and 12.16.
 */
const standing = (x: number, y: number, size: number, kids: N[]) => put(x - 60 * size, y - 181 * size, kids, size);

// ───── Grounds ─────

/** Fades into the page below. */
const beam = (x: number, to: number, h: number, colour: string): N[] =>
  Array.from({length: 27}, (_, i) => {
    // Runs from 1 down to 0.22 over the 27 layers. They overlap near the lamp, where 27 layers of
    // 0.0085 add up to about 0.21 opacity, while the lowest part has one layer and almost
    // vanishes. That makes the fade without a gradient.
    const reach = 1 - i * 0.03;
    const middle = x + (to - x) * reach;
    // Grows in step with `reach` from the 8 of the upper edge, just as `middle` moves in step with
    // it. So the layers share the same slanted sides and differ in length alone. The longest is
    // 104 wide at its foot, the shortest about 35.
    const half = 8 + 44 * reach;
    return sh(`M${x - 8} 0L${middle - half} ${h * reach}H${middle + half}L${x + 8} 0Z`, colour, {o: 0.0085});
  });
/**
 * Positions are shares of the width and height, but stars and clouds keep their sizes, so a wider
 * picture spreads them out instead of enlarging them. The beams come first and thus lie behind the
 * rest.
 */
const stageLights = (w: number, h: number): N[] => [
  ...beam(w * 0.14, w * 0.36, h, C.blue),
  ...beam(w * 0.86, w * 0.64, h, C.yellow),
  ...beam(w * 0.5, w * 0.5, h * 0.9, C.white),
  put(w * 0.05, h * 0.3, [cloud(0, 0, 0.9, DUSK)]),
  put(w * 0.96, h * 0.42, [cloud(0, 0, 1.1, DUSK)]),
  star(w * 0.13, h * 0.16, 5, C.yellow),
  star(w * 0.9, h * 0.2, 6, C.pink),
  spark(w * 0.28, h * 0.1, 6, C.mist),
  spark(w * 0.74, h * 0.08, 7, C.white),
];
const night = (w: number, h: number, count: number): N[] =>
  // These two steps spread the stars evenly but irregularly.
  Array.from({length: count}, (_, i) => {
    // The remainder after division by 1 wraps a position back into the picture. Star 0 is at 7%
    // and 3%, star 1 at about 82% and 60%, and star 2 wraps to about 58% and 17%. Nothing is
    // random, so a rebuilt picture stays the same.
    const [x, y] = [w * ((0.07 + i * 0.7549) % 1), h * ((0.03 + i * 0.5698) % 1)];
    return i % 9 ? el(x, y, 1.1 + (i % 3) * 0.5, 1.1 + (i % 3) * 0.5, C.white, {o: 0.35}) : spark(x, y, 6, '#8b78ec');
  });

/** A cheering friend on a cloud, who faces the other one. */
const cheering = (who: 'blue' | 'orange'): Picture => ({
  w: 130,
  h: 150,
  kids: [
    standing(65, 128, 0.64, [who === 'blue' ? cast(who, 'joy', 40, 140, 5) : cast(who, 'joy', 140, 40, -5)]),
    el(65, 136, 50, 13, '#8b78ec'),
    put(65, 128, [cloud(0, 0, 1.2, '#9a88f5')]),
    spark(who === 'blue' ? 112 : 18, 26, 7, C.yellow),
  ],
});

/** Behind the cards in portrait, as large as the friends who stand there in landscape. */
const clouds: N[] = [
  cloud(58, 46, 1.3, DUSK),
  cloud(84, 112, 0.9, DUSK),
  spark(28, 92, 6, C.mist),
  spark(104, 22, 5, C.yellow),
];

// ───── Cards ─────

const chip = (w: number, words: string): Picture => {
  // Shrinks long words to leave 7 units free at either end, and keeps 13 for words that fit. On a
  // chip of 65 there is room for 51, so words that measure 60 at size 13 get about 11. The chip
  // must be wider than 14, or the size would drop to zero or below.
  const size = Math.min(13, (13 * (w - 14)) / widthOf(words, 13));
  return {
    w,
    h: 25,
    kids: [
      rc(0, 2, w, 23, 11.5, shade(C.orange)),
      rc(0, 0, w, 23, 11.5, C.orange),
      rc(10, 2.4, w - 20, 2, 1, C.white, {o: 0.35}),
      letter(words, w / 2, 11.5 + size * 0.36, size, C.white),
    ],
  };
};

/** Shows while a tournament's picture loads, or if it is missing. */
const plainCard: N[] = [
  rc(0, 0, 340, 151, 0, '#7556f5'),
  ...beam(190, 236, 151, C.white),
  ...beam(300, 250, 151, C.yellow),
  el(244, 138, 78, 13, shade(C.violet, 0.4)),
  el(244, 134, 78, 12, C.lilac),
  put(244, 84, trophy, 2.1),
  spark(188, 52, 9, C.yellow),
  spark(302, 64, 7, C.white),
  star(204, 100, 5, C.pink),
  star(290, 34, 5, C.yellow),
];

/** The popup writes its title on the band. */
const notice: N[] = [
  rc(0, 12, 305, 343, 26, '#dfe4f4'),
  rc(0, 9, 305, 341, 26, C.white),
  sh('M0 96V35Q0 9 26 9H279Q305 9 305 35V96Q152 128 0 96Z', '#fff6d6'),
  put(31, 50, trophy, 0.74, -12),
  put(274, 50, trophy, 0.74, 12),
  spark(52, 84, 5, C.yellow),
  spark(250, 80, 6, C.yellow),
  sh('M56 14L66 4V26ZM249 14L239 4V26Z', shade(CORAL, 0.4)),
  sh('M66 0H239V26Q239 42 223 42H82Q66 42 66 26Z', shade(CORAL)),
  sh('M66 0H239V23Q239 39 223 39H82Q66 39 66 23Z', CORAL),
  rc(82, 3, 141, 3, 1.5, C.white, {o: 0.35}),
];

/**
 * The order of the coins is their depth: the small ones at the back come first and the two of
 * radius 21 at the front come last. Apart from the top one they stand in pairs around x = 84, the
 * middle of the picture.
 */
const heap: N[] = [
  el(84, 84, 74, 6, C.night, {o: 0.1}),
  ...(
    [
      [52, 40, 15],
      [116, 40, 15],
      [84, 32, 20],
      [28, 64, 18],
      [140, 64, 18],
      [62, 65, 21],
      [106, 65, 21],
    ] as const
  ).flatMap(([x, y, radius]) => coin(x, y, radius)),
  spark(22, 28, 8, C.yellow),
  spark(150, 24, 7, C.yellow),
  star(40, 12, 4, mix(CORAL, C.white, 0.2)),
  star(130, 8, 4, C.lilac),
  ln('M84 4V0M70 7L68 3M98 7L100 3', C.yellow, 2.4),
];

/**
 * Sizes that appear both in an entry and in the call that fills it must agree, or the drawing is
 * cut off or leaves a gap. In pk_list the lights get a height of 400 on purpose within 486: they
 * end above the lower edge, while the stars go on. `satisfies` checks the entries and still keeps
 * their exact names in the type.
 */
export const challengeCardPictures = {
  pk_top: {w: 375, h: 328, kids: stageLights(375, 328)},
  pk_top_pad: {w: 768, h: 350, kids: stageLights(768, 350)},
  pk_left: cheering('blue'),
  pk_right: cheering('orange'),
  pk_clouds: {w: 130, h: 150, kids: clouds},
  pk_stars: {w: 375, h: 710, kids: night(375, 710, 64)},
  pk_list: {w: 375, h: 486, kids: [...night(375, 486, 40), ...stageLights(375, 400)]},
  challenge_card: {w: 340, h: 151, kids: plainCard},
  challenge_badge_zh: chip(65, '挑战赛'),
  challenge_badge_en: chip(79, 'Tournament'),
  reward_pop_up_bg: {w: 305, h: 355, kids: notice},
  reward_pop_up_coin: {w: 168, h: 90, kids: heap},
} satisfies Record<string, Picture>;
