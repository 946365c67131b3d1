// The share sheet's signs, and the grounds of the posters that it sends. Posters lie on the CDN.
import {cast, hand, head, type Mood, type Who} from '../cast';
import {put, trophy} from '../items';
import {C, el, g, inLanguage, ln, mix, type Language, type N, rc, sh, shade} from '../kit';
import {letter, widthOf} from '../letter';
import {laurel, rays} from '../medals';
import {cloud, glyph, plate, spark, star} from '../parts';
import type {Picture} from '../render';
import {day} from '../scenes';
import type {GlyphName} from '../../../src/resource/glyphs';

type Words = Record<Language, string>;

const channel = (sign: GlyphName, colour: string): Picture => ({
  w: 55,
  h: 55,
  kids: [...plate(27.5, 26.5, 25.5, colour), glyph(sign, 27.5, 26.5, 32, C.white)],
});
const chats: N[] = [
  g(0, 0, [glyph('chat', 21, 23, 25, C.white)]),
  sh('M28 24H42V37H39L36 41V37H28Z', shade(C.cyan), {s: C.cyan, w: 5}),
  sh('M28 25H42V36H39L36 40V36H28Z', C.white, {s: C.white, w: 1.6}),
];

const face = (x: number, y: number, size: number): N =>
  g(0, 0, [head('rabbit')], {x0: x - 60 * size, y0: y - 46 * size, sc: size});

/** Two branches around a disc of 39. */
const laurelOf = (x: number, y: number): N[] => [put(x, y, [...laurel, g(0, 0, laurel, {flip: 0})], 0.42)];

export const sharePictures = {
  share_chat: channel('chat', C.green),
  share_timeline: channel('radio', C.blue),
  share_chats: {w: 55, h: 55, kids: [...plate(27.5, 26.5, 25.5, C.cyan), ...chats]},
  share_album: channel('photo', C.orange),
  my_head: {
    w: 40,
    h: 40,
    kids: [el(20, 20, 20, 20, C.yellow), el(20, 20, 17.5, 17.5, '#fff3b0'), face(20, 21.5, 0.29)],
  },
  qr_logo: {w: 20, h: 20, kids: [rc(0, 0, 20, 20, 4, C.white), face(10, 11, 0.175)]},
  /** Holds the kid's avatar, a disc of 70 that ends 5 above the lower edge. */
  poster_avatar: {
    w: 164,
    h: 93,
    kids: [
      ...laurelOf(82, 53),
      el(82, 53, 39, 39, C.white),
      ...[-1, 0, 1].map(side => star(82 + side * 17, side ? 9 : 6, side ? 4.5 : 6, C.yellow)),
      spark(16, 22, 8, C.white),
      spark(148, 22, 8, C.white),
    ],
  },
  poster_solved: {w: 12, h: 12, kids: [el(6, 6, 6, 6, C.green), glyph('tick', 6, 6, 9, C.white)]},
  poster_speed: {w: 12, h: 12, kids: [el(6, 6, 6, 6, C.sky), glyph('clock', 6, 6, 9.5, C.white)]},
  poster_tick: {w: 14, h: 10, kids: [ln('M1.8 5.2L5.4 8.2L12.2 1.8', C.green, 2.4)]},
  poster_more: {w: 29, h: 5, kids: [2.5, 14.5, 26.5].map(x => el(x, 2.5, 2.5, 2.5, C.line))},
} satisfies Record<string, Picture>;

// ───── Posters ─────

/** Words centred on `x` with an outline, smaller where they would be wider than `room`. */
function title(words: string, x: number, y: number, most: number, room: number, colour: string, edge: string): N[] {
  const size = Math.min(most, room / widthOf(words, 1));
  const drawn = letter(words, x, y, size, colour);
  return [{...drawn, f: edge, s: edge, w: size * 0.2} as N, drawn];
}
const friend = (
  who: Who,
  mood: Mood,
  x: number,
  foot: number,
  size: number,
  left: number,
  right: number,
  holds: N[] = [],
) =>
  g(0, 0, [cast(who, mood, left, right, 4), put(hand(left).x - 2, hand(left).y - 12, holds)], {
    x0: x - 60 * size,
    y0: foot - 181 * size,
    sc: size,
  });
/** A digit on a toy brick. */
const brick = (sign: string, x: number, y: number, colour: string, rot: number): N =>
  put(
    x,
    y,
    [rc(-21, -18, 42, 42, 10, shade(colour)), rc(-21, -21, 42, 42, 10, colour), letter(sign, 0, 10, 30, C.white)],
    1,
    rot,
  );

/** Explains the code at the poster's foot, in two lines with an arrow that ends at `x`. */
function hint(words: [string, string], x: number, y: number, colour: string): N[] {
  const line = (text: string, at: number, most: number) => {
    const size = Math.min(most, 168 / widthOf(text, 1));
    return letter(text, x - 26 - widthOf(text, size) / 2, at, size, colour);
  };
  return [line(words[0], y - 4, 24), line(words[1], y + 20, 16), glyph('right', x - 9, y, 24, colour)];
}
const scan: Record<Language, [string, string]> = {
  zh: ['扫一扫', '一起来玩数学'],
  en: ['Scan the code', 'and play along'],
};

/** The app writes into the white band, and lays the code on the card at the foot. */
function invitation(language: Language): N[] {
  const words: Words = {zh: '数学真好玩', en: 'Maths is fun'};
  return [
    ...day(375, 667, 0.62),
    ...title(words[language], 187.5, 116, 56, 310, C.violet, C.white),
    brick('1', 62, 186, C.red, -10),
    brick('+', 124, 172, C.violet, 6),
    brick('2', 188, 184, C.teal, -4),
    brick('=', 252, 172, C.orange, 7),
    brick('3', 314, 186, C.pink, -6),
    rc(16, 254, 343, 74, 24, shade(C.white, 0.12), {o: 0.6}),
    rc(16, 252, 343, 74, 24, C.white),
    friend('red', 'joy', 72, 500, 0.8, 130, 30),
    friend('blue', 'happy', 304, 500, 0.8, 24, 120),
    friend('rabbit', 'joy', 187.5, 508, 0.95, 148, 148),
    rc(20, 514, 335, 124, 26, '#58b96a', {o: 0.5}),
    rc(20, 510, 335, 124, 26, C.white),
    ...hint(scan[language], 228, 574, C.ink),
  ];
}

const step = (x: number, top: number, w: number, place: string, colour: string): N[] => [
  rc(x - w / 2, top, w, 700 - top, 14, shade(colour)),
  rc(x - w / 2, top, w, 22, 11, mix(colour, C.white, 0.35)),
  letter(place, x, top + 72, 44, C.white),
];

/** The app draws heading, score and avatar over the night sky; the avatar stands on the podium. */
function challenge(language: Language): N[] {
  const words: Record<Language, [string, string]> = {
    zh: ['扫一扫', '来和我比一比'],
    en: ['Scan the code', 'Can you beat me?'],
  };
  return [
    rc(0, 0, 360, 700, 0, C.night),
    el(180, 720, 420, 420, C.violet, {o: 0.55}),
    g(0, 0, rays(mix(C.night, C.lilac, 0.3), 200), {x0: 180, y0: 212}),
    ...Array.from({length: 22}, (_, i) => {
      // Leaves a gap for the heading and the score.
      const [x, y] = [14 + ((i * 0.7549) % 1) * 332, (i % 3 ? 150 : 14) + ((i * 0.5698) % 1) * (i % 3 ? 190 : 50)];
      return i % 3 ? el(x, y, 1.7, 1.7, C.mist) : spark(x, y, 7, i % 2 ? C.yellow : C.white);
    }),
    el(180, 212, 46, 46, C.yellow),
    ...[-1, 1].flatMap(side => [star(180 + side * 74, 196, 10, C.yellow), star(180 + side * 92, 232, 7, C.mist)]),
    ...step(70, 410, 118, '2', C.sky),
    ...step(290, 436, 118, '3', C.teal),
    ...step(180, 350, 124, '1', C.orange),
    friend('orange', 'happy', 70, 416, 0.72, 110, 24),
    friend('red', 'joy', 290, 442, 0.72, 24, 140),
    put(180, 322, trophy, 1.6),
    rc(0, 572, 360, 128, 0, C.night),
    rc(0, 572, 360, 3, 0, C.lilac),
    ...hint(words[language], 232, 640, C.white),
    rc(242, 591, 100, 100, 10, C.white),
  ];
}

const foot = (language: Language, colour: string) => hint(scan[language], 238, 640, colour);

/** A finished problem set: figures and a preview of it cover the middle. */
const problemSet = (language: Language): N[] => [
  rc(0, 0, 375, 700, 0, '#2f95f0'),
  el(188, 40, 250, 190, C.white, {o: 0.14}),
  el(188, 40, 170, 130, C.white, {o: 0.14}),
  cloud(44, 66, 0.7),
  cloud(330, 92, 0.6),
  star(60, 150, 8, C.yellow),
  star(318, 156, 10, C.yellow),
  // Behind a line of white and red.
  rc(72, 168, 231, 28, 14, '#123a7d'),
  sh('M0 590Q90 566 188 582Q290 598 375 574V700H0Z', '#1f6cc9'),
  ...foot(language, C.white),
  rc(260, 590, 100, 100, 10, C.white),
];

/** A minute of sums: the level is in the violet part, all else in the light one. */
const oralCalc = (language: Language): N[] => [
  rc(0, 0, 375, 700, 0, C.violet),
  el(188, 70, 210, 130, C.white, {o: 0.1}),
  ...title({zh: '一分钟挑战', en: 'One-minute sums'}[language], 187.5, 82, 36, 300, C.yellow, C.night),
  rc(66, 122, 243, 66, 22, C.lilac),
  spark(40, 120, 10, C.white),
  spark(336, 38, 12, C.yellow),
  rc(0, 196, 375, 520, 28, '#fff6e2'),
  rc(16, 282, 343, 280, 22, C.white),
  ln('M40 580H335', '#f3d9a4', 2),
  ...foot(language, C.ink),
  rc(258, 593, 94, 94, 10, C.white),
];

const grounds = {
  my_friend: {w: 375, h: 667, draw: invitation},
  challenge: {w: 360, h: 700, draw: challenge},
  problem_set: {w: 375, h: 700, draw: problemSet},
  oral_calc: {w: 375, h: 700, draw: oralCalc},
};

/** By their paths on the CDN. A function, since the lettering needs the font that the build makes first. */
export function posterPictures(): Record<string, Picture> {
  const posters = Object.entries(grounds).flatMap(([name, {w, h, draw}]) =>
    (['zh', 'en'] as const).map(
      language => [`share/poster/${name}_${language}.png`, {w, h, kids: inLanguage(draw(language), language)}] as const,
    ),
  );
  const icon: Picture = {w: 200, h: 200, kids: [rc(0, 0, 200, 200, 0, C.yellow), face(100, 112, 1.5)]};
  return {
    ...Object.fromEntries(posters),
    'share/icon/app.png': icon,
    'static/tibbo_math/introduction/images/favicon.jpg': icon,
  };
}
