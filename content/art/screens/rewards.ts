// Rewards: light, gifts and coins; and the cards that ask guests to register.
import {bust, cast} from '../cast';
import {put, screen, trophy} from '../items';
import {C, el, g, ln, rc, round, sh, shade, type N} from '../kit';
import {letter, widthOf} from '../letter';
import {dungarees, trainers} from '../outfits';
import {btn, coin, spark, star} from '../parts';
import type {Picture} from '../render';
import {SKY} from '../scenes';

/**
 * The default colour of `glow`. It must stay above `glitter`, which calls `glow` while the module
 * loads.
 */
const GOLD = '#fff3b0';
/**
 * Shared by the card's head, the title ribbon and small ornaments, which derive their darker edges
 * from it with `shade`.
 */
const CORAL = '#ff7a5c';
const WOOD = '#eab27a';

/** Shrinks the words where they would be wider than `room`. */
const fitted = (words: string, x: number, y: number, size: number, room: number, colour: string) =>
  letter(words, x, y, Math.min(size, (size * room) / widthOf(words, size)), colour);

// ───── Light ─────

/** Twelve rays that fade outwards. */
function rays(size: number): N[] {
  // Serves both as the centre and as the longest reach, so the rays end close to the picture's
  // edge.
  const middle = size / 2;
  // `half` is in degrees to either side of straight up. With 7.5 a ray is 15 degrees wide, and at
  // one ray every 30 degrees the gaps are as wide as the rays.
  const ray = (reach: number, half: number, opacity: number) => {
    // Gives the two outer corners as ready path text. For size 210 and the full reach of 105 they
    // are about 91.3 0.9 and 118.7 0.9.
    const [left, right] = [-half, half].map(turn => {
      const angle = (turn * Math.PI) / 180;
      // The angle is measured from the top, so the sine belongs to x, and the cosine is subtracted
      // because y grows downwards.
      return `${round(middle + reach * Math.sin(angle))} ${round(middle - reach * Math.cos(angle))}`;
    });
    return sh(`M${middle} ${middle}L${left}L${right}Z`, GOLD, {o: opacity});
  };
  // Eight wedges of the same angle lie on each other, from the full reach down to 0.51 of it. Near
  // the centre all eight add up to an opacity of about 0.51, while the outermost part has a single
  // layer of 0.085. That makes the fade without a gradient.
  const kids = Array.from({length: 8}, (_, i) => ray(middle * (1 - i * 0.07), 7.5, 0.085));
  // All twelve groups share the same wedges and differ only in their turn.
  return Array.from({length: 12}, (_, i) => g(middle, middle, kids, {rot: i * 30}));
}
/** A soft disc of light. */
const glow = (x: number, y: number, radius: number, colour = GOLD): N[] =>
  Array.from({length: 9}, (_, i) => el(x, y, radius * (1 - i / 9), radius * (1 - i / 9), colour, {o: 0.1}));

/**
 * The centre (111, 107.5) is half of the 222 by 215 picture that shows it; change them together.
 */
const glitter: N[] = [
  ...glow(111, 107.5, 76),
  ...Array.from({length: 14}, (_, i) => {
    // In radians, about 137.5 degrees. With this step the points do not line up in spokes.
    const turn = i * 2.39996;
    // Cycles through 62, 73, 84 and 95. The largest still fits, since the nearest edge is 107.5
    // away.
    const reach = 62 + (i % 4) * 11;
    const [x, y] = [111 + reach * Math.cos(turn), 107.5 + reach * Math.sin(turn)].map(round) as [number, number];
    // Each third point, from 0 on, is a spark. The others are discs: odd ones white with radius
    // 2.6, even ones yellow with radius 1.6.
    return i % 3 ? el(x, y, 1.6 + (i % 2), 1.6 + (i % 2), i % 2 ? C.white : C.yellow) : spark(x, y, 6, C.white);
  }),
];

// ───── Gifts ─────

const giftBox: N[] = [
  el(52, 106, 44, 5, C.night, {o: 0.18}),
  rc(10, 50, 84, 56, 9, shade(C.violet)),
  rc(10, 48, 84, 54, 9, C.violet),
  rc(43, 48, 18, 54, 0, C.yellow),
  rc(4, 34, 96, 22, 8, shade(C.lilac)),
  rc(4, 32, 96, 20, 8, C.lilac),
  rc(43, 32, 18, 20, 0, '#ffe374'),
  sh('M52 32C30 2 8 10 18 24Q28 33 52 32Z', C.yellow, {s: C.yellow, w: 2}),
  sh('M52 32C74 2 96 10 86 24Q76 33 52 32Z', C.yellow, {s: C.yellow, w: 2}),
  sh('M48 30C36 14 24 16 28 23Q34 29 48 30ZM56 30C68 14 80 16 76 23Q70 29 56 30Z', shade(C.yellow)),
  el(52, 31, 8, 7, '#ffe374'),
  ln('M13 39H28', C.white, 3, 0.45),
  star(27, 78, 6, C.white),
  star(77, 78, 6, C.white),
];

/**
 * Later coins cover earlier ones, so a list runs from back to front.
 */
const heap = (coins: [x: number, y: number, radius: number][]): N[] => coins.flatMap(place => coin(...place));
/**
 * The largest coin is last and lies in front, over the middle of the heap.
 */
const coins = heap([
  [30, 72, 20],
  [69, 74, 19],
  [49, 80, 16],
  [20, 46, 15],
  [77, 45, 16],
  [49, 45, 25],
]);
/**
 * A flatter heap for a picture only 77 high; its lowest coin ends at 60 + 16 = 76.
 */
const fewCoins = heap([
  [20, 54, 17],
  [78, 55, 17],
  [49, 60, 16],
  [31, 30, 15],
  [63, 28, 18],
]);

/** A drawing in the units of the cast, moved so that (x, y) becomes the upper left corner. */
const from = (x: number, y: number, size: number, kids: N[]) => put(-x * size, -y * size, kids, size);

// ───── Cards ─────

/** White, with a coral head that bears the title. */
const rewardCard: N[] = [
  rc(0, 3, 300, 302, 22, '#dfe4f4'),
  rc(0, 0, 300, 300, 22, C.white),
  sh('M0 52V22Q0 0 22 0H278Q300 0 300 22V52Q150 62 0 52Z', shade(CORAL, 0.12)),
  sh('M0 49V22Q0 0 22 0H278Q300 0 300 22V49Q150 59 0 49Z', CORAL),
  spark(28, 20, 6, C.white),
  spark(272, 30, 8, GOLD),
  el(54, 36, 2.5, 2.5, GOLD),
  el(246, 14, 2.5, 2.5, C.white),
];

/** The title's ribbon lies over the upper edge. */
const trophyCard: N[] = [
  rc(0, 13, 300, 312, 24, '#dfe4f4'),
  rc(0, 10, 300, 311, 24, C.white),
  sh('M0 104V34Q0 10 24 10H276Q300 10 300 34V104Q150 146 0 104Z', '#fff6d6'),
  put(44, 80, trophy, 1, -12),
  put(256, 80, trophy, 1, 12),
  ...[
    [92, 62],
    [208, 62],
    [24, 42],
    [276, 42],
  ].map(([x, y], i) => (i % 2 ? spark(x!, y!, 6, C.yellow) : star(x!, y!, 4, CORAL))),
];

/**
 * The legs are painted before the top, which hides their upper ends. The two discs of the top are
 * 4 apart in height, and this shows as the board's thickness. The legs stand at equal distances
 * from the middle at x 100.
 */
const table: N[] = [
  el(100, 55, 84, 5, C.night, {o: 0.12}),
  rc(40, 20, 12, 34, 4, shade(WOOD)),
  rc(148, 20, 12, 34, 4, shade(WOOD)),
  el(100, 19, 98, 17, shade(WOOD)),
  el(100, 15, 98, 15, WOOD),
  el(100, 14, 80, 10, '#f8d3a8', {o: 0.7}),
];

/** Sits on a card's upper edge. */
const onTheBoard = (words: string): Picture => ({
  w: 300,
  h: 112,
  kids: [
    sh('M10 74L34 58V106L10 98L20 86ZM290 74L266 58V106L290 98L280 86Z', shade(CORAL, 0.3)),
    put(150, 34, trophy, 1.55),
    ...[
      [88, 30, 8],
      [212, 28, 9],
      [66, 50, 5],
      [236, 52, 6],
    ].map(([x, y, radius]) => spark(x!, y!, radius!, C.yellow)),
    sh('M26 62Q150 42 274 62V106Q150 86 26 106Z', shade(CORAL)),
    sh('M26 59Q150 39 274 59V102Q150 82 26 102Z', CORAL),
    fitted(words, 150, 83, 26, 200, C.white),
  ],
});

/** Free below 292, where the button lies over the lower edge. */
const joinUs = (words: string, small: string): Picture => ({
  w: 317,
  h: 317,
  kids: [
    rc(6, 33, 305, 284, 28, '#c9d6f6'),
    rc(6, 30, 305, 282, 28, C.white),
    sh('M6 176V58Q6 30 34 30H283Q311 30 311 58V176Q158 208 6 176Z', SKY),
    ...glow(158, 118, 80, C.white),
    put(214, 124, screen, 1.7, 6),
    from(0, 0, 0.86, [g(0, 0, [cast('blue', 'joy', 22, 140, -4)], {x0: 66, y0: 16})]),
    spark(268, 62, 9, C.yellow),
    spark(104, 58, 6, C.white),
    star(286, 158, 6, C.yellow),
    fitted(words, 158.5, 228, 25, 260, C.ink),
    fitted(small, 158.5, 258, 16, 250, C.body),
  ],
});

/** Free below 180. */
const joined = (words: string): Picture => ({
  w: 320,
  h: 200,
  kids: [
    rc(4, 27, 312, 173, 26, '#c9d6f6'),
    rc(4, 24, 312, 171, 26, C.white),
    sh('M4 104V50Q4 24 30 24H290Q316 24 316 50V104Q160 128 4 104Z', '#fff0c2'),
    ...glow(160, 70, 44),
    put(160, 70, trophy, 1.55),
    from(0, 0, 0.52, [g(0, 0, [cast('blue', 'joy', 150, 150)], {x0: 46, y0: 42})]),
    from(0, 0, 0.52, [g(0, 0, [cast('red', 'joy', 150, 150)], {x0: 448, y0: 42})]),
    spark(112, 38, 8, C.yellow),
    spark(212, 44, 6, CORAL),
    fitted(words, 160, 156, 24, 270, C.ink),
  ],
});

/**
 * The words get 200 of the 240, so at least 20 stay free on both sides. Words that would be 250
 * wide at size 21 are drawn at 21 * 200 / 250 = 16.8; shorter ones keep 21.
 */
const wide = (words: string): Picture => ({
  w: 240,
  h: 50,
  kids: [...btn(240, 50, C.yellow), fitted(words, 120, 30, 21, 200, C.ink)],
});

/**
 * The shoes and clothes are windows onto drawings in the cast's units. For the shoes, 117 / 1.56
 * is 75 units from x 22.5, so the window is centred on 60, the middle of a figure; a new width or
 * scale needs a new offset. The sleeves turn by opposite angles around x 36 and 84, which are
 * equally far from that middle. Missing parts of an outfit count as empty. Pictures with words
 * have one entry for each language, ending in _zh or _en.
 */
export const rewardPictures = {
  sign_light_ray: {w: 210, h: 210, kids: rays(210)},
  sign_light_point: {w: 222, h: 215, kids: glitter},
  sign_star: {w: 20, h: 20, kids: [spark(10, 10, 9.5, C.white), spark(10, 10, 5.5, C.yellow)]},
  sign_gift_box: {w: 104, h: 114, kids: giftBox},
  sign_coins: {w: 98, h: 98, kids: coins},
  sign_shoes: {w: 117, h: 31.5, kids: [from(22.5, 163, 1.56, trainers(C.red).flat())]},
  sign_clothes: {
    w: 98,
    h: 90,
    kids: (([body = [], left = [], right = []]) => [
      from(15, 89, 1.09, [...body, g(36, 108, left, {rot: 22}), g(84, 108, right, {rot: -22})]),
    ])(dungarees(C.sky, C.red)),
  },

  reward_card: {w: 300, h: 305, kids: rewardCard},
  reward_coins: {w: 98, h: 77, kids: fewCoins},
  reward_trophy_card: {w: 300, h: 325, kids: trophyCard},
  reward_light: {w: 130, h: 130, kids: [...glow(65, 65, 60), ...rays(130)]},
  reward_sparks: {
    w: 130,
    h: 60,
    kids: [
      spark(12, 14, 8, C.yellow),
      spark(118, 10, 9, C.white),
      spark(26, 48, 5, C.white),
      spark(104, 50, 7, C.yellow),
      star(124, 36, 4, CORAL),
    ],
  },
  reward_star: {w: 18, h: 18, kids: [star(9, 9.5, 7, C.yellow)]},

  dress_reward_rabbit: {w: 70, h: 80, kids: [put(0, 0, [bust('rabbit', 'joy')], 0.78)]},
  dress_reward_table: {w: 200, h: 60, kids: table},
  challenge_register_zh: onTheBoard('你上榜啦'),
  challenge_register_en: onTheBoard('On the board'),
  video_register_zh: joinUs('注册后看更多视频', '免费注册，进度不会丢'),
  video_register_en: joinUs('More videos for you', 'Sign up free and keep your place'),
  video_registered_zh: joined('注册成功，接着看吧'),
  video_registered_en: joined('You’re in. Keep watching!'),
  video_register_btn_zh: wide('免费注册'),
  video_register_btn_en: wide('Sign up free'),
  video_registered_btn_zh: wide('好的'),
  video_registered_btn_en: wide('OK'),
} satisfies Record<string, Picture>;
