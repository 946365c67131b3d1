// What the web pages show; it lies on the CDN under "h5/pictures/".
import {cast, hand, type Mood, type Who} from '../cast';
import {magnifier, put, shield, trophy} from '../items';
import {C, el, g, mix, shade, type N} from '../kit';
import {confetti, disc, DISC_BOX, rays, ribbonEnd} from '../medals';
import {greenMelon, kingMelon} from '../melons';
import {cloud, coin, glyph, plate, spark, star} from '../parts';
import type {Picture} from '../render';
import {dayHills} from '../scenes';
import type {GlyphName} from '../../../src/resource/glyphs';
import {constructionSet} from './campaign';
import {giftPictures} from './giftShop';
import {arenaPictures} from './summerArena';

const square = (side: number, kids: N[], sc = 1): Picture => ({
  w: side,
  h: side,
  kids: [g(0, 0, kids, {x0: side / 2, y0: side / 2, sc})],
});

/** `holds` is in the left hand. */
function figure(who: Who, mood: Mood, left: number, right: number, holds: N[] = []): Picture {
  const {x, y} = hand(left);
  return {
    w: 150,
    h: 200,
    kids: [g(0, 0, [cast(who, mood, left, right, 4), put(x - 2, y - 8, holds)], {x0: 15, y0: 10})],
  };
}

const ribbons = [18, -18].map(rot => g(0, 0, ribbonEnd(C.red, C.redEdge), {rot, x0: -rot, y0: 10}));
/** A medal with its disc in the middle of the picture. */
const medal = (face: N[]) => square(240, [...ribbons, ...face], 0.72);
const grades = {a_plus: 'A+', a: 'A', b_plus: 'B+', b: 'B', b_minus: 'B-', c: 'C'} as const;

/** Placeholder for a medal that is not earned yet. */
const emptyMedal: N[] = [
  el(0, 5, 92, 92, C.cloudEdge),
  el(0, 0, 92, 92, C.white),
  el(0, 0, 72, 72, C.cloud),
  star(0, 2, 46, C.cloudEdge),
];

function nightHills(w: number, h: number): N[] {
  const hill = (x: number, top: number, wide: number, colour: string) =>
    el(w * x, h * (top + 0.9), w * wide, h * 0.9, colour);
  const far = mix(C.night, C.lilac, 0.55);
  return [
    hill(0.12, 0.2, 0.34, far),
    hill(0.86, 0.12, 0.38, far),
    hill(0.5, 0.5, 0.9, C.lilac),
    ...[0.07, 0.3, 0.52, 0.74, 0.93].map((x, i) => el(w * x, h * (0.74 + (i % 2) * 0.12), h * 0.1, h * 0.028, far)),
  ];
}

const nightSky = Array.from({length: 16}, (_, i) => {
  const [x, y] = [10 + ((i * 0.7549) % 1) * 280, 10 + ((i * 0.5698) % 1) * 280];
  return i % 3 ? el(x, y, 1.6, 1.6, C.mist) : spark(x, y, 7, i % 2 ? C.yellow : C.white);
});

const sign = (name: GlyphName, colour: string) =>
  square(48, [...plate(0, 0, 22, colour), glyph(name, 0, -0.5, 24, C.white)]);
const rating = (colour: string, edge: string) => square(32, [star(0, 2.4, 13, edge), star(0, 0.6, 13, colour)]);

export const webPictures: Record<string, Picture> = {
  ...Object.fromEntries(
    Object.entries(grades).flatMap(([name, grade]) => [
      [`medal_${name}`, medal(disc(grade))],
      [`grade_${name}`, square(48, disc(grade), 48 / DISC_BOX)],
    ]),
  ),
  medal_none: medal(emptyMedal),
  rays: square(320, rays(C.white, 156)),
  confetti: square(280, confetti(124, 1)),
  star: rating(C.yellow, C.yellowEdge),
  star_empty: rating(C.cloud, C.cloudEdge),

  rabbit_cheer: figure('rabbit', 'joy', 150, 150),
  rabbit_wave: figure('rabbit', 'happy', 22, 150),
  rabbit_sad: figure('rabbit', 'sad', 22, 22),
  fox_cheer: figure('red', 'joy', 150, 30),
  lion_trophy: figure('orange', 'joy', 140, 30, trophy),
  owl_search: figure('blue', 'happy', 140, 30, magnifier),

  construction_set: square(150, constructionSet, 2.2),

  ...giftPictures,
  ...arenaPictures,
  coin: {w: 32, h: 32, kids: coin(16, 15, 14)},
  cloud: {w: 80, h: 36, kids: [cloud(38, 18, 1)]},
  day_hills: {w: 600, h: 150, kids: dayHills(600, 150)},
  day_hills_wide: {w: 1280, h: 340, kids: dayHills(1280, 340)},
  night_hills: {w: 600, h: 150, kids: nightHills(600, 150)},
  night_sky: {w: 300, h: 300, kids: nightSky},

  melons: {
    w: 140,
    h: 110,
    kids: [
      el(70, 98, 62, 9, shade(C.yellow), {o: 0.6}),
      ...[44, 96].map(x => put(x, 76, greenMelon)),
      put(70, 43, kingMelon),
    ],
  },
  sign_games: sign('trophy', C.amber),
  sign_lessons: sign('book', C.sky),
  sign_practice: sign('pencil', C.green),
  sign_drills: sign('stopwatch', C.orange),
  sign_videos: sign('play', C.pink),
  sign_course: sign('puzzle', C.teal),
  sign_calendar: sign('star', C.amber),
  sign_wardrobe: sign('hanger', C.violet),
  sign_badges: sign('medal', C.amber),
  sign_login: sign('user', C.orange),
  sign_invite: sign('gift', C.red),
  sign_share: sign('share', C.violet),
  sign_mail: sign('mail', C.sky),
  sign_chat: sign('chat', C.green),
  sign_site: sign('compass', C.teal),
  sign_community: sign('thumb', C.violet),
  sign_seal: sign('medal', C.orange),
  sign_terms: sign('sheet', C.lilac),
  sign_privacy: square(48, shield, 0.9),
};
