// What the server offers on the home: banners, the bottom banner and the floating entries. Their pictures are on the
// CDN.
import {cast, hand} from '../cast';
import {hand as watchHand, magnifier, pencil, put, stopwatch, trophy} from '../items';
import {byLanguage, C, el, g, inLanguage, type Language, ln, mix, type N, rc, sh, shade} from '../kit';
import {letter, widthOf} from '../letter';
import {greenMelon, kingMelon} from '../melons';
import {btn, cloud, coin, glyph, plate, spark, star} from '../parts';
import type {Picture} from '../render';
import {bush, flower} from '../scenes';
import {lantern, redCoat} from './festival';

type Words = Record<Language, string>;

/** One line of text that begins at `x`, with its baseline at `y`. It shrinks to fit into `room`. */
function line(words: Words, x: number, y: number, most: number, room: number, colour: string): N {
  // Measured for each language on its own, so a long English title shrinks without making the
  // Chinese one smaller.
  const drawn = (text: string) => {
    // The width at size 1 tells how large the text may get before it fills `room`. With a room of
    // 150 and a limit of 26, a text 5 wide at size 1 could be 30 and is held at 26, while one 7.5
    // wide gets 20.
    const size = Math.min(most, room / widthOf(text, 1));
    // `letter` centres its text on the x it gets. Half the width at the final size is added so
    // that the text begins at `x`, whatever size came out.
    return [letter(text, x + widthOf(text, size) / 2, y, size, colour)];
  };
  // Both versions stay in the drawing until `bannerPictures` picks one with `inLanguage`.
  return byLanguage(drawn(words.zh), drawn(words.en));
}

/**
 * Props given along with the friend share its coordinates, so they are scaled and moved together
 * with the hand that holds them.
 */
const friend = (x: number, y: number, size: number, kids: N[]) => g(0, 0, kids, {x0: x, y0: y, sc: size});

/** The page dots cover the middle of the lower edge, and the home's rabbit the upper right corner. */
function banner(ground: string, title: Words, note: Words, scene: N[]): Picture {
  // Mixed from the ground, so one colour per banner also sets the strip at the bottom and the
  // shadow of the title.
  const dark = mix(ground, C.ink, 0.3);
  // The scene comes after the ground and before the words, so nothing in it can cover them. The
  // title is drawn twice, the dark copy 2 units lower as a shadow; both need the same size and
  // room to line up. It ends at 148 + 150 = 298 at the latest, short of the round arrow plate that
  // begins at 322 - 17 = 305.
  const kids = [
    rc(0, 0, 355, 94, 0, ground),
    el(66, 66, 92, 80, C.white, {o: 0.12}),
    el(66, 66, 66, 58, C.white, {o: 0.16}),
    el(340, 4, 58, 44, C.white, {o: 0.08}),
    sh('M0 76Q60 66 130 74Q200 80 260 74Q320 68 355 76V94H0Z', dark),
    spark(9, 36, 4.5, C.white),
    spark(134, 13, 5, C.yellow),
    ...scene,
    line(title, 148, 42, 26, 150, dark),
    line(title, 148, 40, 26, 150, C.white),
    line(note, 149, 62, 13, 136, C.white),
    ...plate(322, 51, 17, C.yellow),
    glyph('right', 322.5, 50.5, 20, C.ink),
  ];
  return {w: 355, h: 94, kids};
}

/**
 * The large melon is listed after the two that carry it, so it overlaps their tops.
 */
const melonMatch = () =>
  banner('#0b8159', {zh: '西瓜大战', en: 'Melon Match'}, {zh: '谁能拿到最后一个？', en: 'Who gets the last one?'}, [
    bush(322, 92, 0.55),
    friend(8, 6, 0.46, [cast('green', 'joy', 30, 128, 5)]),
    put(82, 76, greenMelon, 0.56),
    put(110, 76, greenMelon, 0.56),
    put(96, 50, kingMelon, 0.68, 6),
    flower(272, 80, 0.6, C.white),
  ]);

/**
 * `hand` gives the place of a hand for an arm's angle, and `120 - x` mirrors it to the other side
 * of a body whose middle is at 60. The angle has to be the same as the fourth argument of `cast`,
 * here 100 in both; if only one is changed, the magnifier leaves the hand.
 */
const discover = () =>
  banner(
    '#0a6fd0',
    {zh: '今天玩什么', en: 'Look around'},
    {zh: '和小伙伴去发现新游戏', en: 'Find a new game to play'},
    [
      cloud(270, 88, 0.5),
      friend(10, 8, 0.45, [cast('red', 'happy', 120, 24, -6)]),
      friend(62, 8, 0.45, [
        cast('blue', 'happy', 24, 100, 5),
        put(120 - hand(100).x + 14, hand(100).y - 22, magnifier, 1.1, 80),
      ]),
    ],
  );

/**
 * The left heap is painted before the friend and so stays behind, the right one after. The angle
 * 124 occurs in `cast` and twice in `hand` and has to change in all three places.
 */
const twoHeaps = () =>
  banner('#c2470f', {zh: '两堆瓜挑战', en: 'Two heaps'}, {zh: '想一想，再赢一局', en: 'Think ahead and win'}, [
    star(270, 83, 5, C.yellow),
    star(330, 84, 3.5, C.white),
    put(19, 78, greenMelon, 0.42),
    put(29, 60, greenMelon, 0.42, -10),
    put(39, 78, greenMelon, 0.42),
    friend(44, 6, 0.46, [
      cast('orange', 'joy', 30, 124, -4),
      put(120 - hand(124).x + 8, hand(124).y - 24, trophy, 1.1, 12),
    ]),
    put(108, 78, greenMelon, 0.42),
    put(128, 78, greenMelon, 0.42, 12),
  ]);

/**
 * Both melons come before the friend, so the raised magnifier lies over them where they meet.
 */
const newbieArticle = () =>
  banner(
    '#6a4fe0',
    {zh: '西瓜大战秘籍', en: 'Melon secrets'},
    {zh: '看漫画，学会赢的办法', en: 'A comic that shows how to win'},
    [
      put(98, 77, greenMelon, 0.46, -8),
      put(122, 78, greenMelon, 0.46, 6),
      friend(18, 6, 0.46, [
        cast('blue', 'happy', 30, 110, 5),
        put(120 - hand(110).x + 14, hand(110).y - 22, magnifier, 1.1, 80),
      ]),
      star(262, 82, 4.5, C.yellow),
    ],
  );

/**
 * The watch and its hand are separate drawings. The hand is turned by 40 about the watch's own
 * origin first, then both are scaled and tilted together. It is imported as `watchHand` because
 * `cast` also exports a `hand`, used here for the trophy.
 */
const tournament = () =>
  banner('#e0452a', {zh: '口算赛', en: 'Sum Sprint'}, {zh: '一分钟，比一比', en: 'Can you beat the rest?'}, [
    star(266, 82, 5, C.yellow),
    friend(6, 6, 0.46, [
      cast('rabbit', 'joy', 30, 124, -4),
      put(120 - hand(124).x + 8, hand(124).y - 24, trophy, 1.1, 12),
    ]),
    put(98, 66, [...stopwatch, g(0, 0, watchHand, {rot: 40})], 0.62, 8),
    ...coin(124, 78, 8),
  ]);

/**
 * The coins form a heap of three, two and one, listed from the bottom row up so that each row
 * overlaps the one below.
 */
const coinChallenge = () =>
  banner(
    '#c9252b',
    {zh: '压岁钱大挑战', en: 'Coin Challenge'},
    {zh: '数钱币，赢新年大奖', en: 'Count coins, win a prize'},
    [
      put(262, 0, lantern(4), 0.4),
      friend(14, 6, 0.46, [cast('rabbit', 'joy', 150, 150, 4, redCoat)]),
      ...[
        [82, 74, 11],
        [104, 76, 10],
        [126, 75, 10],
        [93, 57, 10],
        [115, 58, 10],
        [104, 41, 10],
      ].flatMap(([x, y, radius]) => coin(x!, y!, radius!)),
    ],
  );

/** The app lays its close area over the cross, 20 units square in the upper right corner. */
function survey(): Picture {
  // These coordinates are those of the button, where 34 is the middle of its width of 68. Unlike
  // `line`, this doesn't shrink the text, so a longer word needs a smaller size by hand.
  const go = (text: string) => [letter(text, 34, 19, 14, C.ink)];
  // The panel is three rounded shapes at y = 13, 12 and 10, the lower ones showing as shadow and
  // edge. The disc behind the cross reaches 9.2 plus half its outline of 1.4, or 9.9, from (350,
  // 10), so it only just fits into the corner of the picture.
  const kids = [
    rc(4, 13, 352, 60, 20, C.night, {o: 0.5}),
    rc(4, 12, 352, 58, 20, '#f3d9a4'),
    rc(4, 10, 352, 56, 20, '#fff6e2'),
    el(46, 39, 30, 24, C.sky),
    friend(23, 3.5, 0.325, [
      cast('rabbit', 'happy', 24, 96, 5),
      put(120 - hand(96).x + 6, hand(96).y - 8, pencil, 1.5, 24),
    ]),
    spark(25, 38, 4.5, C.white),
    line({zh: '想听听爸爸妈妈的话', en: 'A minute for parents'}, 88, 36, 17, 170, C.ink),
    line({zh: '几个小问题，帮我们做得更好', en: 'Help us make the lessons better'}, 88, 54, 11.5, 170, C.body),
    g(0, 0, [...btn(68, 32, C.yellow, 4), byLanguage(go('去填写'), go('Start'))], {x0: 268, y0: 23}),
    el(350, 10, 9.2, 9.2, C.ink, {s: C.white, w: 1.4}),
    glyph('close', 350, 10, 12, C.white),
  ];
  return {w: 360, h: 76, kids};
}

/** A gift in a picture of 72 units square, in the parts that its animation moves. */
export const gift = {
  glow: [el(36, 38, 33, 33, C.white, {o: 0.28}), el(36, 38, 27, 27, '#fff6e2', {s: C.yellow, w: 3})],
  box: [
    rc(19, 34, 34, 26, 6, shade(C.red)),
    rc(19, 34, 34, 23.5, 6, C.red),
    rc(19, 34, 34, 7, 0, shade(C.red)),
    rc(32, 34, 8, 26, 0, C.yellowEdge),
    rc(32, 41, 8, 16.5, 0, C.yellow),
  ],
  lid: [
    ln('M36 27C30 13 19 17 24 24C26 27 32 27 36 27C40 27 46 27 48 24C53 17 42 13 36 27', C.yellowEdge, 4),
    rc(15, 27, 42, 11, 4.5, '#ff8468'),
    rc(19, 29.5, 9, 2.2, 1.1, C.white, {o: 0.5}),
    rc(31, 27, 10, 11, 1, C.yellow),
    el(36, 25.5, 4, 3.6, C.yellow),
  ],
  sparks: [spark(10, 17, 7, C.yellow), spark(63, 14, 5.5, C.white), spark(65, 57, 5, C.yellow)],
} satisfies Record<string, N[]>;

/** A red envelope full of coins. */
const coinEnvelope: N[] = [
  ...gift.glow,
  ...coin(27, 25, 9),
  ...coin(45, 25, 9),
  ...coin(36, 18, 10),
  rc(17, 24, 38, 38, 6, '#b81d24'),
  rc(17, 24, 38, 35, 6, '#e8392f'),
  sh('M17 30Q17 24 23 24H49Q55 24 55 30V34Q36 48 17 34Z', '#b81d24'),
  el(36, 41, 6.5, 6.5, C.yellow),
  star(36, 41, 3, '#e8392f'),
  ...gift.sparks,
];

/** By their paths on the CDN. A function, since the lettering needs the font that the build makes first. */
export function bannerPictures(): Record<string, Picture> {
  // The keys become part of the file names below, so renaming one changes a path on the CDN.
  const lettered = {
    melon_match: melonMatch(),
    discover: discover(),
    two_heaps: twoHeaps(),
    newbie_article: newbieArticle(),
    tournament: tournament(),
    coin_challenge: coinChallenge(),
    survey: survey(),
  };
  // Seven drawings give fourteen entries, such as `static/banners/survey_zh.png` and
  // `static/banners/survey_en.png`. The copy keeps the width and height and replaces only the
  // children. `as const` keeps each pair a tuple, which `Object.fromEntries` needs for its types.
  const inBoth = Object.entries(lettered).flatMap(([name, drawn]) =>
    (['zh', 'en'] as const).map(
      language =>
        [`static/banners/${name}_${language}.png`, {...drawn, kids: inLanguage(drawn.kids, language)}] as const,
    ),
  );
  // The floating entries have no words, so one file serves both languages. `Object.values` follows
  // the order in which the keys of `gift` are written, which makes that the order of painting:
  // glow, box, lid, sparks. Sorting those keys would change what covers what.
  return {
    ...Object.fromEntries(inBoth),
    'static/home_float/gift.png': {w: 72, h: 72, kids: Object.values(gift).flat()},
    'static/home_float/coin_challenge.png': {w: 72, h: 72, kids: coinEnvelope},
  };
}
