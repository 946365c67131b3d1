// The lesson page: its three grounds, the plates and friends of its sections, and the marks of its levels.
import {SectionId} from '../../../src/data/Enumerations/learning';
import {cast, hand} from '../cast';
import {pencil, put, screen} from '../items';
import {C, el, g, ln, rc, round, sh, shade, type N} from '../kit';
import {letter} from '../letter';
import {confetti, rays} from '../medals';
import {cloud, glyph, spark, star} from '../parts';
import type {Picture} from '../render';
import {SKY, sun} from '../scenes';
import {scenes} from '../sections';

/** A band with notched ends. */
function titlePlate(colour: string): Picture {
  // The stroke adds 2.5 around the path, so the band fills 0.5 to 91.5 of the 92 units. Downwards
  // it ends at 26.5, and the shaded copy, 3 lower, at 29.5 of 30. A thicker stroke or a deeper
  // edge needs a larger box.
  const band = (fill: string) => sh('M3 3H89L84 13.5L89 24H3L8 13.5Z', fill, {s: fill, w: 5});
  return {w: 92, h: 30, kids: [g(0, 0, [band(shade(colour))], {y0: 3}), band(colour)]};
}

/**
 * One angle for both the raised arm and the place of its hand; with two different values the thing
 * held would float beside the hand.
 */
const RAISED = 150;
/** A friend down to the belly: a card covers the rest. */
function peeking(id: SectionId): Picture {
  // The id must have an entry in scenes. The exclamation mark only quiets the compiler: for an id
  // without one, taking the fields apart throws.
  const {who, mood, holds} = scenes[id]!;
  const {x, y} = hand(RAISED);
  // The thing held is placed in the figure's units, inside the group that is halved, so the shift
  // of 14 and 8 from the hand comes to 7 and 4 in the picture.
  return {w: 75, h: 75, kids: [put(14, 5, [cast(who, mood, RAISED, 30, 5), put(x - 14, y - 8, holds, 0.95, -8)], 0.5)]};
}

/**
 * Both stars have the radius 11. The edge is painted first and 1.6 lower, so only a strip of it
 * shows below the face.
 */
const markStar = (face: string, edge: string): N[] => [star(13, 14.4, 11, edge), star(13, 12.8, 11, face)];

/**
 * Around (0, 0), since it is used at two scales. The bars grow by 5 while their tops rise by 5, so
 * all three end at y = 15.
 */
const reportSheet: N[] = [
  rc(-17, -19, 34, 42, 6, C.cloudEdge),
  rc(-17, -21, 34, 42, 6, C.white),
  rc(-8, -24, 16, 7, 3.5, C.yellow),
  ...[C.sky, C.green, C.red].map((colour, i) => rc(i * 8 - 11, 6 - i * 5, 6, 9 + i * 5, 2, colour)),
  ln('M-10 -9H-1', C.cloudEdge, 3),
];

/** A sky that is more transparent around (x, y), so that the lesson's own picture shows through. */
function veil(w: number, h: number, x: number, y: number, reach: number): N[] {
  // Twice the longer side, so that a ring of this width reaches past the corners wherever its
  // centre lies in the picture.
  const far = 2 * Math.max(w, h);
  // A hole is made with a stroke, as the ellipse has no fill. Half the stroke lies inside its
  // line, so the colour starts exactly at radius: for 180 and a far of 1024 the line runs at 692
  // and the stroke covers 180 to 1204.
  const beyond = (radius: number, o: number) =>
    el(x, y, radius + far / 2, radius + far / 2, 'none', {s: SKY, w: far, o});
  // Ten rings begin at 0.5 to 0.95 of the reach, for 180 at 90, 99 and so on up to 171. They
  // overlap outwards, so the cover thickens in small steps instead of at one hard line.
  const rings = Array.from({length: 10}, (_, i) => beyond(reach * (0.5 + i * 0.05), 0.2));
  return [rc(0, 0, w, h, 0, SKY, {o: 0.95}), ...rings, beyond(reach, 1)];
}

/**
 * Drawn in a field about 216 wide and 228 high, which the scale of 2.25 in lesson_crafts brings to
 * 486 by 514.
 */
const crafts: N[] = [
  el(150, 70, 130, 130, C.white, {o: 0.45}),
  el(150, 70, 88, 88, C.white, {o: 0.5}),
  put(
    172,
    56,
    [rc(-52, -11, 104, 22, 4, C.teal), ...[-36, -18, 0, 18, 36].map(x => ln(`M${x} -10V-2`, C.white, 2.5))],
    0.8,
    24,
  ),
  put(58, 50, pencil, 1.1, 38),
  put(188, 190, [rc(-13, -13, 26, 26, 6, C.sky)], 1, 18),
  star(102, 44, 8, C.amber),
];

/** Places things evenly but irregularly. */
const scattered = (count: number, w: number, h: number, draw: (x: number, y: number, i: number) => N) =>
  Array.from({length: count}, (_, i) =>
    draw(round(14 + ((0.3 + i * 0.7549) % 1) * (w - 28)), round(14 + ((0.1 + i * 0.5698) % 1) * (h - 28)), i),
  );
/**
 * Two of three places get a dot and the third a spark. The index also sets size and colour: 12
 * gives a yellow spark of 5, 15 a white one of 8. That is why night drops the first twelve only
 * after scattering; the others keep their places and looks.
 */
const twinkle = (x: number, y: number, i: number) =>
  i % 3 ? el(x, y, 1.8, 1.8, C.mist, {o: 0.7}) : spark(x, y, 5 + (i % 4), i % 2 ? C.white : C.yellow);
/** Without a background, because the page is wider than the picture on most screens. */
const night = (w: number, h: number): Picture => ({
  w,
  h,
  kids: [
    ...[0.48, 0.38, 0.27].map(part =>
      el(w / 2, h / 2, Math.min(w, h) * part, Math.min(w, h) * part, C.lilac, {o: 0.1}),
    ),
    ...scattered(12, w - 40, h - 40, (x, y, i) =>
      g(x, y, [letter('+3=7-5'[i % 6]!, x + 20, y + 40, 44, C.white)], {o: 0.08, rot: (i % 5) * 9 - 18}),
    ),
    // Leaves the upper left free for the lesson's name.
    ...scattered(64, w, h, (x, y, i) => twinkle(x, x < w * 0.7 ? 160 + y * 0.78 : y, i)).slice(12),
  ],
});

/**
 * In the composed pictures, later kids cover earlier ones: the report sheet lies over the rabbit
 * in the popup's head, and the swimming ring over the rabbit's lower body. The eleven stars of
 * lesson_night_stars stand 54.4 apart from 28 to 572, which leaves 28 free at both ends of the
 * 600.
 */
export const lessonPictures = {
  // White text reaches a contrast of 4.5 on each plate.
  lesson_plate_1: titlePlate('#1473d2'),
  lesson_plate_2: titlePlate('#0b8459'),
  lesson_plate_3: titlePlate('#c2530c'),
  lesson_plate_4: titlePlate('#6e48f5'),
  lesson_plate_5: titlePlate('#a86600'),

  lesson_friend_video: peeking(SectionId.video),
  lesson_friend_explore: peeking(SectionId.explore),
  lesson_friend_train: peeking(SectionId.train),
  lesson_friend_test: peeking(SectionId.test),
  lesson_friend_build_up: peeking(SectionId.buildUp),
  lesson_friend_sprint: peeking(SectionId.sprint),
  lesson_friend_report: peeking(SectionId.unitTest),

  lesson_star_fill: {
    w: 26,
    h: 26,
    kids: [...markStar(C.yellow, '#f0a114'), el(10.5, 9.5, 2, 1.5, C.white, {o: 0.7})],
  },
  lesson_star: {w: 26, h: 26, kids: markStar('#e3e8f5', C.cloudEdge)},
  lesson_play: {w: 25, h: 26, kids: [sh('M6 4L21.5 13L6 22Z', C.white, {s: C.white, w: 6})]},
  lesson_lock: {
    w: 17,
    h: 22,
    kids: [
      ln('M4 10V6.5C4 0.5 13 0.5 13 6.5V10', '#a6afc8', 2.8),
      rc(0, 9, 17, 13, 4, '#a6afc8'),
      ln('M8.5 14V17', C.white, 2.8),
    ],
  },
  lesson_here: {w: 24, h: 24, kids: [el(12, 12, 12, 12, C.yellow), glyph('star', 12, 11.6, 17, C.white)]},
  lesson_video: {w: 52, h: 52, kids: [put(26, 26, screen, 0.9)]},
  lesson_report: {w: 52, h: 52, kids: [put(26, 27, reportSheet, 0.92, -6)]},

  lesson_sky: {
    w: 512,
    h: 500,
    kids: [...veil(512, 500, 324, 188, 180), sun(500, 84, 0.85), cloud(290, 58, 0.6), cloud(150, 330, 0.9)],
  },
  lesson_sky_hd: {
    w: 1024,
    h: 768,
    kids: [
      ...veil(1024, 768, 730, 300, 280),
      sun(936, 92, 1.1),
      cloud(700, 46, 1),
      cloud(50, 148, 0.8),
      cloud(770, 140, 0.6),
    ],
  },
  lesson_crafts: {w: 486, h: 514, kids: [put(0, 0, crafts, 2.25)]},
  lesson_night: night(600, 812),
  lesson_night_hd: night(1024, 768),
  lesson_night_stars: {
    w: 600,
    h: 78.5,
    kids: Array.from({length: 11}, (_, i) =>
      put(28 + i * 54.4, i % 2 ? 30 : 54, [star(0, 0, i % 2 ? 6 : 11, i % 2 ? C.mist : C.yellow)], 1, i * 23),
    ),
  },

  /** The head of the popup; the lower 12 lie on its card. */
  lesson_pop_head: {
    w: 300,
    h: 190,
    kids: [
      put(150, 140, [g(0, 0, rays(C.white, 138), {o: 0.22}), ...confetti(124, 1)]),
      put(112, 22, [cast('rabbit', 'joy', 135, 150, 5)], 1.08),
      put(88, 122, reportSheet, 2, -12),
    ],
  },
  /** In a swimming ring, on the water of the download panel. */
  pack_swimmer: {
    w: 104,
    h: 116,
    kids: [
      put(10, 5, [cast('rabbit', 'joy', 140, 140)], 0.7),
      rc(8, 88, 88, 28, 14, C.red),
      ...[26, 66].map(x => rc(x, 88, 12, 28, 2, C.white)),
    ],
  },
} satisfies Record<string, Picture>;
