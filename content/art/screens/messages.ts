// The message centre, the page of the service account, and the pictures that messages bring along from the CDN.
import {cast, hand, head} from '../cast';
import {magnifier, pencil, put} from '../items';
import {C, el, g, ln, mix, rc, sh, shade, type Language, type N} from '../kit';
import {letter, widthOf} from '../letter';
import {btn, cloud, glyph, plate, spark, star} from '../parts';
import type {Picture} from '../render';
import {bush, flower, SKY, sun, tree} from '../scenes';
import {title} from '../title';

/**
 * The nearer hill has this green as it is and the farther one has it mixed with white, which sets
 * the two apart.
 */
const GRASS = '#7ddc8b';

/** The friend's feet stand on (x, y). */
const standing = (kids: N[], x: number, y: number, size: number) => put(x - 60 * size, y - 181 * size, kids, size);
/** The head's middle is at (x, y). */
const face = (who: 'rabbit' | 'blue', x: number, y: number, size: number, worn: N[] = []) =>
  put(x - 60 * size, y - 62 * size, [head(who, 'happy'), ...worn], size);

/** Worn by a head: a band over it, a cup on each side, and the microphone. */
const headset: N[] = [
  ln('M15 60C16 16 104 16 105 60', C.night, 7),
  ln('M102 70Q102 92 78 90', C.night, 4),
  el(76, 90, 6, 4.5, C.night),
  ...[14, 106].flatMap(x => [rc(x - 8, 49, 16, 28, 8, shade(C.violet)), rc(x - 8, 47, 16, 28, 8, C.violet)]),
];

const tab = (colour: string, kids: N[]): Picture => ({w: 48, h: 48, kids: [...plate(24, 23, 21.5, colour), ...kids]});

const cushion: N[] = [
  el(0, 8, 62, 15, shade(C.lilac)),
  el(0, 3, 62, 15, C.lilac),
  ln('M-40 -1Q0 8 40 -1', C.white, 3, 0.35),
];
/**
 * The cushion goes first, and the feet stand at y 137, the middle of its upper ellipse (134 + 3),
 * so the rabbit is on it and not behind it.
 */
const asleep: N[] = [
  el(80, 82, 76, 70, C.cloud),
  put(80, 134, cushion),
  standing([cast('rabbit', 'sleep', 22, 22, 7)], 78, 137, 0.66),
  letter('z', 118, 52, 17, C.lilac),
  letter('z', 131, 37, 22, C.lilac),
  spark(28, 54, 6, C.yellow),
  spark(140, 96, 5, C.mist),
];

/** In a box of 48 × 20. */
const chip = (words: string, colour: string): Picture => {
  // Measures the words at size 1 and picks the size at which they fill 39 of the 48 units, but at
  // most 11.5. Words 5 units wide get 39 / 5 = 7.8; words 3 units wide would get 13 and are held
  // at 11.5.
  const size = Math.min(11.5, 39 / widthOf(words, 1));
  // The offset of 0.36 of the size below the middle keeps the words centred when they shrink: y is
  // 14.14 at size 11.5 and 12.81 at 7.8.
  return {w: 48, h: 20, kids: [rc(0, 0, 48, 20, 10, colour), letter(words, 24, 10 + size * 0.36, size, C.white)]};
};
/** Backgrounds on which white words are readable. */
const RUNNING = '#0b8159';
const OVER = '#6f7789';

/**
 * The headset is in the friend's own coordinates, so it has to be in the same list as the rabbit
 * to get the same shift and scale, and after it to lie over the head.
 */
const service: N[] = [
  el(75, 82, 70, 66, C.white, {o: 0.7}),
  standing([cast('rabbit', 'happy', 128, 24), ...headset], 75, 146, 0.74),
  spark(20, 48, 7, C.yellow),
  spark(133, 60, 6, C.lilac),
];

/** A chat bubble, with its tail at the sender's side. */
const bubble = (x: number, y: number, w: number, colour: string, isMine: boolean, kids: N[]): N[] => {
  // The side on which the tail sits, the right one for the parent's own messages. With x 120 and w
  // 62 the edge is 182, and the tail runs from 178.5, inside the bubble, to its point at 189. The
  // body is drawn over the tail's root, which hides the seam.
  const edge = isMine ? x + w : x;
  // The sign turns the whole tail round, as each of its x values is counted from `edge` with this
  // number.
  const tip = isMine ? 7 : -7;
  return [
    sh(`M${edge - tip / 2} ${y + 8}L${edge + tip} ${y + 13}L${edge - tip / 2} ${y + 18}Z`, colour),
    rc(x, y, w, 26, 9, colour),
    ...kids,
  ];
};
/** The parent sends the code to the service account, which answers that it has found the family. */
const guide: N[] = [
  rc(0, 0, 300, 200, 18, '#e3f1ff'),
  el(66, 190, 96, 50, '#d0e6fd'),
  el(250, 196, 90, 44, '#d0e6fd'),
  rc(88, 18, 124, 196, 18, C.night),
  rc(94, 24, 112, 190, 13, C.white),
  sh('M94 50V37Q94 24 107 24H193Q206 24 206 37V50Z', '#0b8159'),
  face('rabbit', 112, 40, 0.17),
  rc(126, 34, 46, 6, 3, C.white, {o: 0.9}),
  ...bubble(120, 64, 62, '#a4e7ae', true, [...[0, 1, 2, 3, 4].map(i => rc(129 + i * 9.5, 72, 6, 10, 2.5, '#0b8159'))]),
  el(195, 77, 7, 7, C.yellow),
  ...bubble(118, 104, 72, C.cloud, false, [
    glyph('tick', 131, 117, 15, '#0b8159'),
    rc(143, 112, 38, 4, 2, C.line),
    rc(143, 119, 26, 4, 2, C.line),
  ]),
  face('rabbit', 105, 117, 0.13),
  rc(102, 150, 76, 20, 10, C.cloud),
  el(191, 160, 9, 9, '#0b8159'),
  glyph('plus', 191, 160, 12, C.white),
  standing([cast('rabbit', 'joy', 30, 140, 5)], 48, 190, 0.58),
  standing([cast('orange', 'happy', 140, 30, -4)], 254, 192, 0.56),
  spark(24, 46, 7, C.yellow),
  spark(276, 40, 6, C.white),
];

/**
 * Tree and bush come before the hills, which cover their lower ends. The flowers come last, since
 * they grow on the near hill.
 */
const hills: N[] = [
  tree(112, 64, 0.42),
  bush(270, 84, 0.6),
  sh('M0 74Q90 36 190 66Q290 92 375 50V120H0Z', mix(GRASS, C.white, 0.3)),
  sh('M0 92Q110 74 210 90Q300 102 375 82V120H0Z', GRASS),
  flower(118, 86, 0.7, C.white),
  flower(266, 92, 0.7, C.pink),
];

/** The pictures that are bundled with the app. */
export const messagePictures = {
  message_head1: tab(C.orange, [glyph('gift', 24, 22.5, 27, C.white)]),
  message_head2: tab(C.green, [face('blue', 24, 23.5, 0.31)]),
  message_head3: tab(C.sky, [glyph('bell', 24, 22.5, 27, C.white)]),
  no_message: {w: 160, h: 160, kids: asleep},
  activity_run_zh: chip('进行中', RUNNING),
  activity_run_en: chip('Still on', RUNNING),
  activity_over_zh: chip('已结束', OVER),
  activity_over_en: chip('Over', OVER),
  rabbit_service: {w: 150, h: 150, kids: service},
  service_guide: {w: 300, h: 200, kids: guide},
  service_bottom_bg: {w: 375, h: 120, kids: hills},
} satisfies Record<string, Picture>;

// ───── On the CDN ─────

const HEADER = {w: 343, h: 143};

const starWeek = (words: string): Picture => ({
  ...HEADER,
  kids: [
    rc(0, 0, 343, 143, 0, C.violet),
    el(172, 170, 220, 96, C.night),
    ...title(words, 214, 72, {width: 190, most: 44}),
    standing([cast('rabbit', 'joy', 150, 150, 5)], 66, 136, 0.62),
    put(160, 108, [star(0, 2, 17, C.yellowEdge), star(0, 0, 17, C.yellow)], 1, -12),
    put(214, 112, [star(0, 2, 17, shade(C.green)), star(0, 0, 17, C.green)], 1, 8),
    put(268, 106, [star(0, 2, 17, shade(C.pink)), star(0, 0, 17, C.pink)], 1, 16),
    spark(112, 24, 7, C.white),
    spark(322, 26, 8, C.yellow),
    spark(20, 40, 6, C.yellow),
  ],
});

/**
 * Painted from back to front: the near hill covers the foot of the tree and the bush. At scale 0.4
 * the friends are 181 × 0.4 = 72.4 high, so they begin at about y 66, below the middle of the
 * title at 48.
 */
const springPicnic = (words: string): Picture => ({
  ...HEADER,
  kids: [
    rc(0, 0, 343, 143, 0, SKY),
    sun(306, 26, 0.45),
    cloud(40, 26, 0.6),
    sh('M0 96Q90 60 190 88Q270 106 343 78V143H0Z', mix(GRASS, C.white, 0.3)),
    tree(36, 98, 0.5),
    bush(316, 98, 0.6),
    sh('M0 114Q150 92 343 112V143H0Z', GRASS),
    ...title(words, 166, 48, {width: 200, most: 34}),
    standing([cast('green', 'joy', 30, 130, 4)], 114, 138, 0.4),
    standing([cast('red', 'happy', 130, 30, -4)], 228, 138, 0.4),
    flower(64, 122, 0.8, C.pink),
    flower(172, 118, 0.8, C.white),
    flower(284, 122, 0.8, C.yellow),
  ],
});

/**
 * Has no words, so one picture serves both languages. Each tool is in its friend's list and moves
 * and scales with it. The rabbit raises the second arm, so its pencil is mirrored: in `120 -
 * hand(120).x` the first 120 is the friend's width and the second one the arm.
 */
const studyCorner = (): Picture => ({
  ...HEADER,
  kids: [
    rc(0, 0, 343, 143, 0, '#fff3d6'),
    rc(0, 112, 343, 31, 0, '#eab27a'),
    rc(0, 112, 343, 5, 0, '#f4c797'),
    rc(230, 22, 78, 62, 8, C.white),
    ln('M242 40H296M242 52H282M242 64H290', C.line, 4),
    standing(
      [cast('blue', 'happy', 120, 24, -4), put(hand(120).x - 6, hand(120).y - 12, magnifier, 1.1)],
      96,
      128,
      0.58,
    ),
    standing(
      [cast('rabbit', 'happy', 24, 120, 5), put(120 - hand(120).x + 4, hand(120).y - 14, pencil, 1.1)],
      176,
      128,
      0.58,
    ),
    spark(26, 36, 7, C.yellow),
    spark(204, 24, 6, C.orange),
  ],
});

/** A sheet to save and print, with a field for each day, in which the child puts a star. */
function weekPlan(name: string, note: string, days: string[]): Picture {
  const cells = days.flatMap((day, i) => {
    // Four fields above, three below. The upper ones start at 22, 98, 174 and 250 and end at 320
    // of 343; the lower ones start at 60, 136 and 212, which centres them. The layout holds just
    // seven days: an eighth would start at 364, outside the sheet.
    const [x, y] = i < 4 ? [22 + i * 76, 210] : [60 + (i - 4) * 76, 302];
    return [
      rc(x, y + 3, 70, 82, 14, C.cloudEdge),
      rc(x, y, 70, 82, 14, C.white),
      letter(day, x + 35, y + 23, 15, C.mute),
      star(x + 35, y + 53, 18, C.cloud),
    ];
  });
  // The note's band is 283 wide from x 30, so 141.5 is its middle. Its words shrink to stay within
  // 250 units, since the two languages differ in length.
  return {
    w: 343,
    h: 440,
    kids: [
      rc(0, 0, 343, 440, 0, SKY),
      sun(296, 44, 0.6),
      cloud(56, 40, 0.7),
      sh('M0 170Q90 130 190 160Q270 178 343 146V440H0Z', mix(GRASS, C.white, 0.3)),
      sh('M0 190Q150 168 343 188V440H0Z', GRASS),
      ...title(name, 171.5, 82, {width: 250, most: 46}),
      standing([cast('rabbit', 'joy', 30, 150, 4)], 110, 204, 0.5),
      standing([cast('orange', 'joy', 150, 30, -4)], 232, 204, 0.48),
      ...cells,
      g(0, 0, [...btn(283, 34, C.yellow, 4), letter(note, 141.5, 20.5, Math.min(15, 250 / widthOf(note, 1)), C.ink)], {
        x0: 30,
        y0: 396,
      }),
    ],
  };
}

/** By file name; in each language, since their words are drawn. */
export function sentPictures(): Record<string, Picture> {
  // The language is part of each key, so the results for both can be spread into one object
  // without overwriting each other.
  const inLanguage = (language: Language): Record<string, Picture> => {
    const say = (zh: string, en: string) => ({zh, en})[language];
    // The order is that of the fields, Monday first. Names are parted by exactly one space: a
    // second one would make an empty field and push the rest along.
    const days = say('周一 周二 周三 周四 周五 周六 周日', 'Mon Tue Wed Thu Fri Sat Sun').split(' ');
    return {
      [`star_week_${language}`]: starWeek(say('摘星周', 'Star Week')),
      [`picnic_${language}`]: springPicnic(say('春日野餐', 'Spring Picnic')),
      [`week_plan_${language}`]: weekPlan(
        say('我的一周', 'My week'),
        say('每天十分钟，涂亮一颗星', 'Ten minutes a day: colour a star'),
        days,
      ),
    };
  };
  // Computed keys are not known to the compiler, so a misspelt file name shows up only at run
  // time. The pictures are built anew on each call.
  return {...inLanguage('zh'), ...inLanguage('en'), study_corner: studyCorner()};
}
