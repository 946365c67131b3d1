// The notice popups, the prompts that lead to the system's settings, and the network tips page.
import {cast, hand, head, type Mood} from '../cast';
import {coats, headParts} from '../heads';
import {pencil, plug, put, stopwatch, hand as watchHand} from '../items';
import {C, el, g, ln, mix, rc, round, sh, shade, type N} from '../kit';
import {letter, widthOf} from '../letter';
import {btn, cloud, glyph, spark, star} from '../parts';
import type {Picture} from '../render';
import {bush, flower, SKY} from '../scenes';

/**
 * Builds popup pictures, prompt headers and network tips backdrops as lists of vector nodes,
 * computed once when the module loads. Items are drawn around (0, 0), then moved, scaled and
 * turned into a scene with put; small helpers place the rabbit by its chin or a figure by its
 * feet. Later nodes cover earlier ones, so the order inside a list is the stacking order. Pictures
 * with words come from functions that are called once per language, so both versions share one
 * layout. noticePictures gives each finished scene its name and its size.
 */
const WOOD = '#eab27a';
const CREAM = '#fff3b0';

/** A rounded box with the darker edge at its foot. */
const block = (x: number, y: number, w: number, h: number, r: number, colour: string, foot = 3): N[] => [
  rc(x, y + foot, w, h - foot, r, shade(colour)),
  rc(x, y, w, h - foot, r, colour),
];
/** A character of the cast, standing with its feet on (x, y). */
const standing = (x: number, y: number, size: number, kids: N[]) => put(x - 60 * size, y - 181 * size, kids, size);
/** The rabbit's head, with its chin on (x, y). */
const peeking = (x: number, y: number, size: number, mood: Mood, tilt = 0) =>
  put(x - 60 * size, y - 96 * size, [head('rabbit', mood, tilt)], size);
/**
 * Centred on (x, y), with the darker ellipse 1.5 lower so that it shows as a rim. List paws after
 * the edge or book they hold, or they disappear behind it.
 */
const paw = (x: number, y: number, size = 1) =>
  put(x, y, [el(0, 1.5, 9, 6, coats.rabbit.edge), el(0, 0, 8.5, 6, coats.rabbit.fur)], size);
/** Shrinks the words where they would be wider than `room`. */
const fitted = (words: string, x: number, y: number, size: number, room: number, colour: string) =>
  letter(words, x, y, Math.min(size, (size * room) / widthOf(words, size)), colour);
/**
 * The face ends 3 above the foot of the 30 high block, so the sign is set for a face that runs
 * from -14 to 13.
 */
const numberTile = (sign: string, colour: string): N[] => [
  ...block(-14, -14, 28, 30, 8, colour),
  letter(sign, 0, 7, 21, C.white),
];

// ───── Items, each around (0, 0) ─────

export const testSheet: N[] = [
  ...block(-19, -22, 38, 46, 6, C.sky),
  rc(-15, -17, 30, 34, 3, C.white),
  rc(-8, -24, 16, 9, 4, C.yellow),
  ...[-8, 1, 10].flatMap(y => [glyph('tick', -8, y, 9, '#17b97c'), rc(-1, y - 1.5, 12, 3, 1.5, C.cloudEdge)]),
];
/**
 * The origin lies in the upper part of the handle, 37 below the tip and 32 above the lower end, so
 * that putting the brush at a hand makes the hand grip it there.
 */
const brush: N[] = [
  rc(-3.5, -8, 7, 40, 3.5, shade(WOOD)),
  rc(-5.5, -14, 11, 9, 2, C.line),
  sh('M-5.5 -13C-11 -22 -4 -29 0 -37C4 -29 11 -22 5.5 -13Z', C.red),
];
/**
 * The bow comes first, so the lid hides its lower end. The ribbon comes last and crosses lid and
 * box; it ends at -22 + 47 = 25, exactly where the box's face meets its darker foot.
 */
const parcel: N[] = [
  ln('M0 -22C-8 -40 -26 -32 -14 -23M0 -22C8 -40 26 -32 14 -23', C.yellow, 5),
  ...block(-25, -12, 50, 40, 5, C.violet),
  ...block(-29, -22, 58, 16, 5, C.lilac),
  rc(-5, -22, 10, 47, 0, C.yellow),
];
/**
 * Kept as one outline because the bell draws it twice, once as the shaded edge and once as the
 * body; both have to match.
 */
const BELL =
  'M0 -27C15 -27 19 -14 19 -2C19 9 26 12 26 17Q26 20 22 20H-22Q-26 20 -26 17C-26 12 -19 9 -19 -2C-19 -14 -15 -27 0 -27Z';
/**
 * The knob and the clapper are listed before the body and so look tucked in behind it. The clapper
 * reaches from 16.5 to 31.5, while the shaded edge ends at 23, which leaves only its lower part in
 * view.
 */
const bell: N[] = [
  el(0, -28, 5, 5, shade(C.yellow)),
  el(0, 24, 7.5, 7.5, C.amber),
  g(0, 0, [sh(BELL, shade(C.yellow))], {y0: 3}),
  sh(BELL, C.yellow),
  ln('M-11 -5Q-11 -16 -4 -19', C.white, 3.5, 0.6),
  ln('M-29 -18Q-35 -9 -33 1M29 -18Q35 -9 33 1', C.white, 3.5),
];
/**
 * The outline of both pages, symmetrical about x = 0, where the fold is. It is used for the pages
 * and for their shaded edge 2.5 below.
 */
const PAGES = 'M0 -14Q-18 -25 -40 -19V17Q-18 12 0 22Q18 12 40 17V-19Q18 -25 0 -14Z';
/**
 * Shared with the loading screen and the practice tab, which set it at scales of their own, so a
 * change here shows there too. The origin is on the fold; callers place paws left and right of it,
 * and moving the origin would pull the book out of those paws.
 */
export const openBook: N[] = [
  sh('M-44 -14H44V22Q20 18 6 26H-6Q-20 18 -44 22Z', C.violet, {s: C.violet, w: 4}),
  g(0, 0, [sh(PAGES, C.mist)], {y0: 2.5}),
  sh(PAGES, '#fffaf0'),
  ln('M0 -13V21', C.mist, 1.6),
  ln('M-32 -10Q-20 -12 -8 -7M-32 -1Q-20 -3 -8 2M-32 8Q-24 6.5 -17 8', C.lilac, 2.6),
  star(20, -1, 9, C.yellow),
];

// ───── Notices ─────

const gradeMaking: N[] = [
  rc(0, 0, 190, 140, 24, '#d8ecff'),
  el(124, 132, 44, 4, C.night, {o: 0.12}),
  ln('M106 96L98 131M144 96L152 131M125 26V18', shade(WOOD), 6),
  ...block(84, 24, 82, 76, 8, WOOD),
  rc(89, 29, 72, 63, 5, C.white),
  letter('1+2', 125, 57, 25, C.sky),
  ln('M106 71H117M106 78H117', C.sky, 3.6),
  letter('?', 137, 85, 27, C.red),
  standing(46, 132, 0.66, [
    g(0, 0, [put(hand(112).x - 3, hand(112).y - 6, brush, 1.15, -24), cast('rabbit', 'happy', 112, 24, -5)], {
      flip: 60,
    }),
  ]),
  ...block(160, 112, 22, 20, 4, C.white),
  sh('M160 114Q171 109 182 114V119Q178 126 175 120Q171 117 169 124Q165 128 164 120L160 119Z', C.red),
  spark(178, 36, 8, C.yellow),
  spark(13, 34, 6, C.white),
];

/** Free from 130 down, where the texts and the button are. */
const demoBoard: N[] = [
  ...block(12, 62, 319, 257, 28, C.green, 6),
  rc(24, 116, 295, 185, 20, C.white),
  ...[52, 96, 247, 291].map((x, i) => spark(x, i % 3 ? 100 : 94, i % 3 ? 5 : 8, i % 3 ? C.white : CREAM)),
  put(42, 54, numberTile('3', C.sky), 1.25, -14),
  put(88, 60, numberTile('+', C.pink), 0.95, 10),
  put(262, 56, [...stopwatch, g(0, 0, watchHand, {rot: 60})], 1.15, 10),
  put(311, 62, numberTile('7', C.lilac), 0.95, 16),
  peeking(171.5, 116, 1.08, 'joy'),
  paw(119, 116, 1.4),
  paw(224, 116, 1.4),
];

/**
 * The rabbit's feet are at about 6 + 181 × 0.66 = 125, well below the picture's height of 100. The
 * parcel stands right on the lower edge: its foot is 28 below its origin, and 72 + 28 = 100.
 */
const shipping: N[] = [
  // The lower edge of the picture cuts the rabbit off at the card's head band.
  put(4, 6, [cast('rabbit', 'joy', 140, 70, -6)], 0.66),
  put(101, 72, parcel, 1),
  spark(128, 24, 8, C.yellow),
  spark(96, 18, 5, C.white),
];

/**
 * The speech bubble is built from its edge, then the tail, then the white body, so that the tail
 * joins the body without a seam. The words are centred at 132 + 162 / 2 = 213 and may take 134,
 * which leaves 14 free on both sides. Longer words get smaller: if they measured 160 at size 22,
 * they would be set at 22 × 134 / 160, about 18.4. The red dot comes last because it overlaps the
 * bubble's corner.
 */
const notificationHeader = (words: string): Picture => ({
  w: 310,
  h: 155,
  kids: [
    rc(0, 0, 310, 155, 0, SKY),
    el(155, 170, 200, 120, C.white, {o: 0.2}),
    cloud(36, 28, 0.6),
    cloud(284, 92, 0.55),
    sh('M0 128C60 108 110 120 170 130C220 138 270 112 310 120V155H0Z', '#a4e7ae'),
    bush(278, 138, 0.6),
    sh('M0 142C80 130 200 148 310 136V155H0Z', '#7ddc8b'),
    standing(76, 148, 0.68, [cast('rabbit', 'joy', 22, 140, 5)]),
    put(176, 104, bell, 0.92, 14),
    flower(20, 136, 0.8, C.white),
    flower(232, 138, 0.8, C.pink),
    rc(132, 19, 162, 42, 21, C.cloudEdge),
    sh('M146 52H166L138 68Z', C.white, {s: C.white, w: 3}),
    rc(132, 16, 162, 42, 21, C.white),
    fitted(words, 213, 44.5, 22, 134, C.night),
    el(288, 20, 8, 8, C.red),
  ],
});

/** Its band has the card's width and carries the card's upper corners. */
const bookRabbit: N[] = [
  rc(0, 34, 300, 100, 16, C.mist),
  sh('M50 103Q150 6 250 103Z', C.white, {o: 0.35}),
  cloud(42, 72, 0.62),
  cloud(262, 58, 0.46),
  spark(88, 52, 6, C.white),
  spark(236, 86, 7, C.yellow),
  peeking(150, 73, 0.7, 'happy'),
  put(150, 82.5, openBook, 0.7),
  paw(119, 82, 0.75),
  paw(181, 82, 0.75),
];

/** The lowest 23 units lie on the white card. */
const cryRabbit: N[] = [
  ...[cloud(46, 47, 1.2, C.cloudEdge), cloud(192, 46, 1.2, C.cloudEdge)],
  ...[cloud(46, 44, 1.15, C.cloud), cloud(192, 43, 1.15, C.cloud)],
  glyph('noWifi', 192, 44, 22, C.mute),
  ...[32, 46, 60].map((x, i) => ln(`M${x} ${68 + (i % 2)}L${x - 1.5} ${72 + (i % 2)}`, C.sky, 2.6)),
  peeking(120.5, 72, 0.68, 'cry'),
  paw(90, 68, 0.85),
  paw(151, 68, 0.85),
];

/** Free from 135 down, where the text and the buttons are. */
const restoreCard: N[] = [
  rc(0, 70, 315, 264, 26, C.cloudEdge),
  rc(0, 64, 315, 265, 26, C.white),
  sh('M0 124V90Q0 62 28 62H287Q315 62 315 90V124Q157.5 136 0 124Z', SKY),
  cloud(46, 98, 0.72),
  cloud(272, 90, 0.56),
  spark(96, 80, 6, C.white),
  spark(234, 108, 7, C.yellow),
  peeking(157.5, 96, 0.82, 'happy'),
  put(157.5, 106, openBook, 1),
  paw(114, 104),
  paw(201, 104),
];

/**
 * Turns a drawing into a flat lilac silhouette with a stroke of 4, which stands out around the
 * same drawing when that is laid on top at the same place and scale. It returns copies, so the
 * nodes passed in keep their colours. Nodes that are neither groups, shapes nor ellipses pass
 * through as they are.
 */
const edged = (nodes: N[]): N[] =>
  nodes.map(node => {
    // A group keeps its own placement; only its children are recoloured, however deep they are
    // nested.
    if (node.t === 'g') return {...node, kids: edged(node.kids)};
    // The colours come after the spread so that they replace the node's own. A shape with the fill
    // 'none' would become solid here.
    return node.t === 'sh' || node.t === 'el' ? {...node, f: C.lilac, s: C.lilac, w: 4} : node;
  });
/** Leans over the upper edge of a dark card, which lies 48 below the top. */
const captureRabbit: N[] = [
  // An edge around the head: the screen below may be white.
  put(25.5 - 60 * 0.47, 51 - 96 * 0.47, edged([...headParts('rabbit').ears, ...headParts('rabbit').skull]), 0.47),
  peeking(25.5, 51, 0.47, 'happy'),
  paw(8, 49, 0.6),
  paw(43, 49, 0.6),
];

/**
 * The words may take the width less 17 on both sides, so a button of 132 leaves them 98. Longer
 * words are set smaller and the button keeps its size.
 */
const wordedButton = (w: number, words: string, colour: string): Picture => ({
  w,
  h: 56,
  kids: [...btn(w, 56, colour), fitted(words, w / 2, 32.5, 19, w - 34, C.ink)],
});

/** For dark grounds: below a card on its backdrop, or on the night sky. */
const closeRing: Picture = {
  w: 30,
  h: 30,
  kids: [el(15, 15, 13.8, 13.8, 'none', {s: C.white, w: 2}), glyph('close', 15, 15, 18, C.white)],
};

// ───── Network tips ─────

const NIGHT = '#6361d5';
/**
 * The higher, farther hill takes 0.2 and the lower one in front of it 0.42, so the two stay
 * distinct.
 */
const dusk = (part: number) => mix(NIGHT, '#2c1f78', part);

/**
 * The moon is between 70 and 167 below the top: a short screen crops what is above, and the page's texts begin below.
 */
function nightSky(w: number, h: number): Picture {
  // Draws a wave across the full width and closes it along the lower edge. The left half bulges up
  // and the right half down; a negative sway swaps them. A quadratic curve reaches half of its
  // control point's offset: with h = 812, height 150 and sway 44 the base line is 662 and the
  // crest, at a quarter of the width, is 640.
  const hill = (height: number, colour: string, sway: number) => {
    // Measured from the foot, so the hills keep their height on a sky of any size.
    const y = h - height;
    return sh(`M0 ${y}Q${w / 4} ${y - sway} ${w / 2} ${y}Q${w * 0.75} ${y + sway} ${w} ${y - 8}V${h}H0Z`, colour);
  };
  // The number of stars follows the area: 375 × 812 gives 44 and 1067 × 667 gives 102, so both
  // skies look equally dense.
  const stars = Array.from({length: Math.round((w * h) / 7000)}, (_, i) => {
    // Fixed steps, wrapped at 1, scatter the stars without chance, so the same size yields the
    // same sky on each run. For i = 1 on 375 × 812 this is about (332, 403). The factor 0.8 keeps
    // them out of the lowest fifth, which the hills cover.
    const [x, y] = [round(w * ((0.13 + i * 0.7549) % 1)), round(h * 0.8 * ((0.05 + i * 0.5698) % 1))];
    // Faint behind the page's title and its close button.
    const isFaint = (Math.abs(x - w / 2) < 150 && y > 140) || (x < 70 && y < 140);
    // Stars 0, 12 and 24 are yellow, 6 and 18 are mist. One that falls in a faint zone turns into
    // a dim dot instead, as star 0 does on the phone's sky, at about (49, 32).
    if (i % 6 === 0 && !isFaint) return spark(x, y, 6, i % 12 ? C.mist : C.yellow);
    return el(x, y, 1.3, 1.3, C.white, {o: isFaint ? 0.15 : 0.55});
  });
  // Two faint halos, then the disc with a lighter one on top that is slightly flatter and higher,
  // which leaves a darker rim below. The closed eyes and the smile are a single path.
  const moon = [
    el(0, 0, 64, 64, C.white, {o: 0.06}),
    el(0, 0, 46, 46, C.white, {o: 0.08}),
    el(0, 1.5, 30, 30, '#f7cf62'),
    el(0, -0.5, 30, 28.5, '#ffe99a'),
    ln('M-15 -1Q-10.5 4 -6 -1M6 -1Q10.5 4 15 -1M-3.5 10Q0 13 3.5 10', '#a8703f', 2.2),
    el(-18, 8, 4.5, 3, C.pink, {o: 0.55}),
    el(18, 8, 4.5, 3, C.pink, {o: 0.55}),
  ];
  // From back to front: the moon hides stars, the clouds cross the moon's lower part, and the
  // hills cover whatever star falls low. The hill of 150 must come before the one of 84, or it
  // would hide it.
  return {
    w,
    h,
    kids: [
      rc(0, 0, w, h, 0, NIGHT),
      ...stars,
      put(w * 0.78, 134, moon),
      cloud(round(w * 0.78 + 30), 160, 0.9, '#9592ec'),
      cloud(round(w * 0.22), 156, 0.75, '#817ee4'),
      hill(150, dusk(0.2), 44),
      hill(84, dusk(0.42), -34),
    ],
  };
}

/**
 * The angle given to hand has to equal the first arm angle given to cast, here 118; otherwise the
 * plug floats beside the paw. Listed before the rabbit, the plug lies behind it.
 */
const unplugged: N[] = [
  standing(50, 92, 0.49, [put(hand(118).x - 6, hand(118).y - 8, plug, 1.2, -20), cast('rabbit', 'sad', 118, 24, -5)]),
];

/**
 * The check with satisfies tests the entries against Picture but keeps the exact names in the
 * type. Sizes belong to the drawings: the board's 319 is 62 + 257, and the restore card's 334 is
 * 70 + 264. The height of 102.5 for book_rabbit cuts its band, which runs on to 134, so that only
 * the upper corners are round. The two languages of a button share one width.
 */
export const noticePictures = {
  capture_rabbit: {w: 51, h: 55, kids: captureRabbit},
  chapter_test_pop: {
    w: 90,
    h: 50,
    kids: [
      put(41, 25.5, testSheet, 1, -6),
      put(66, 29, pencil, 0.85, 24),
      star(10, 30, 7, C.yellow),
      spark(15, 10, 5, C.lilac),
      spark(85, 14, 6, C.pink),
    ],
  },
  grade_making_rabbit: {w: 190, h: 140, kids: gradeMaking},
  demo_course_board: {w: 343, h: 319, kids: demoBoard},
  shipping_remind: {w: 140, h: 100, kids: shipping},
  close_ring: closeRing,
  notification_settings_zh: notificationHeader('打开通知'),
  notification_settings_en: notificationHeader('Stay in touch'),
  book_rabbit: {w: 300, h: 102.5, kids: bookRabbit},
  cry_rabbit: {w: 241, h: 75, kids: cryRabbit},
  restore_popup_bg: {w: 315, h: 334, kids: restoreCard},
  restore_btn_1_zh: wordedButton(132, '重新开始', '#e2e6f2'),
  restore_btn_1_en: wordedButton(132, 'Start over', '#e2e6f2'),
  restore_btn_2_zh: wordedButton(138, '继续', C.yellow),
  restore_btn_2_en: wordedButton(138, 'Continue', C.yellow),
  net_bg: nightSky(375, 812),
  net_bg_hd: nightSky(1067, 667),
  net_warn: {w: 80, h: 96, kids: unplugged},
} satisfies Record<string, Picture>;
