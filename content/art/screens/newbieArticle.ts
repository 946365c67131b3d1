// The comic that explains Melon Match to new users. The page writes the words, so the pictures have none: each panel
// keeps its upper strip free for them.
import {cast, head, type Mood, type Who} from '../cast';
import {put, trophy} from '../items';
import {C, el, g, ln, mix, rc, sh, shade, type N} from '../kit';
import {letter} from '../letter';
import {confetti, rays} from '../medals';
import {greenMelon, kingMelon} from '../melons';
import {btn, cloud, glyph, spark, star} from '../parts';
import type {Picture} from '../render';
import {bush, flower, SKY, sun} from '../scenes';

const GRASS = '#7ddc8b';
/** Height of a panel's strip for words. */
const STRIP = 76;

/**
 * Moves the friend's point (60, 181), between the feet, to (x, y). At size 0.84 and (256, 262) the
 * drawing starts at (205.6, 109.96).
 */
const standing = (x: number, y: number, size: number, kids: N[]) => put(x - 60 * size, y - 181 * size, kids, size);
/**
 * Puts the head's point (60, 46) on (x, y); at size 0.42 the drawing starts 25.2 to the left and
 * 19.32 above.
 */
const face = (x: number, y: number, size: number, who: Who, mood: Mood = 'happy') =>
  put(x - 60 * size, y - 46 * size, [head(who, mood)], size);
/**
 * `row` passes tilts of -5, 0 and 5 in turn, so neighbours differ without chance being involved.
 * Four melons of size 1 around x have their middles at x - 78, x - 26, x + 26 and x + 78.
 */
const melon = (x: number, y: number, size = 1, rot = 0) => put(x, y, greenMelon, size, rot);
/** A row of melons around `x`. */
const row = (count: number, x: number, y: number, size = 1) =>
  Array.from({length: count}, (_, i) => melon(x + (i - (count - 1) / 2) * 52 * size, y, size, ((i * 7) % 3) * 5 - 5));
/**
 * The ground is apart from the kids because `panel` fills its rounded field with it first. The
 * kids' origin lies 8 units above that field, so in a scene the field begins at (8, 8).
 */
type Scene = {ground: string; kids: N[]};
/** Sky and a meadow from `line` on, as wide as the panel. */
const meadow = (w: number, h: number, line: number): N[] => [
  cloud(58, 40, 0.8),
  cloud(w - 74, 62, 0.62),
  sh(
    `M8 ${line + 12}Q${w / 2} ${line - 30} ${w - 8} ${line + 12}V${h - 30}Q${w - 8} ${h - 8} ${w - 30} ${h - 8}H30Q8 ${h - 8} 8 ${h - 30}Z`,
    GRASS,
  ),
  flower(34, h - 44, 0.9, C.white),
  flower(w - 40, h - 56, 0.9, C.yellow),
  flower(w - 66, h - 32, 0.7, C.pink),
];

/** A panel of the comic with its number. The scene begins below the strip for words. */
function panel(y: number, w: number, h: number, number: number, {ground, kids}: Scene): N[] {
  // The green shape is 6 units lower than the white one and shows as its edge. The scene comes
  // last and nothing here clips it, so a kid placed too high would cover the strip for words.
  return [
    rc(0, y + 6, w, h - 6, 28, '#00b863'),
    rc(0, y, w, h - 6, 28, C.white),
    rc(8, y + STRIP, w - 16, h - STRIP - 14, 22, ground),
    el(38, y + 40, 21, 21, C.yellowEdge),
    el(38, y + 38, 21, 20.5, C.yellow),
    letter(String(number), 38, y + 47, 25, C.ink),
    g(0, 0, kids, {y0: y + STRIP - 8}),
  ];
}

// ───── The panels: each gets its width and the height of its scene ─────

const heap = (x: number, y: number): N[] => [
  ...row(4, x, y),
  ...row(3, x, y - 38),
  ...row(2, x, y - 76),
  put(x, y - 114, kingMelon),
];
/**
 * A panel 544 high gives h = 476, so the feet stand at 446. The friends come after the heap and
 * thus in front of it.
 */
const players = (w: number, h: number): Scene => ({
  ground: SKY,
  kids: [
    ...meadow(w, h, h * 0.46),
    sun(w - 52, 46, 0.5),
    bush(44, h * 0.48, 0.8),
    bush(w - 48, h * 0.5, 0.9),
    put(w / 2, h * 0.57, heap(0, 0), 0.98),
    standing(74, h - 30, 1.02, [cast('rabbit', 'joy', 40, 128, 6)]),
    standing(w - 74, h - 30, 1.02, [cast('red', 'happy', 128, 40, -6)]),
  ],
});

const takes = (w: number, h: number): Scene => ({
  ground: '#fff3d6',
  kids: [1, 2, 3].flatMap((count, i) => {
    // Three equal bands with 8 units above and below. With h = 472 the pitch is 152, and the
    // middles are at 84, 236 and 388.
    const pitch = (h - 16) / 3;
    const y = 8 + pitch * (i + 0.5);
    return [
      rc(24, y - pitch / 2 + 10, w - 48, pitch - 16, 24, shade('#ffe3a0', 0.1)),
      rc(24, y - pitch / 2 + 7, w - 48, pitch - 18, 24, '#ffe3a0'),
      el(70, y, 27, 27, C.white),
      letter(String(count), 70, y + 13, 36, C.red),
      ...row(count, w / 2 + 42, y + 2, 1.25),
    ];
  }),
});

/**
 * Rays, confetti, rabbit and crowning melon share the x `w / 2 - 24`, which leaves room for the
 * loser on the right. The feet and the melon are both counted from `h - 50` and have to move
 * together.
 */
const winner = (w: number, h: number): Scene => ({
  ground: '#8f78fb',
  kids: [
    put(w / 2 - 24, h * 0.44, rays(C.lilac, 150)),
    put(w / 2 - 24, h * 0.44, rays(mix(C.lilac, C.white, 0.25), 110), 1, 15),
    put(w / 2 - 24, h * 0.4, confetti(138, 4), 0.9),
    sh(
      `M8 ${h - 84}Q${w / 2} ${h - 124} ${w - 8} ${h - 84}V${h - 30}Q${w - 8} ${h - 8} ${w - 30} ${h - 8}H30Q8 ${h - 8} 8 ${h - 30}Z`,
      C.violet,
    ),
    standing(w / 2 - 24, h - 50, 1.2, [cast('rabbit', 'joy', 158, 158, 0)]),
    put(w / 2 - 24, h - 50 - 258, kingMelon, 1.3),
    standing(w - 58, h - 36, 0.66, [cast('red', 'sad', 24, 60, 6)]),
  ],
});

/**
 * `tip` is the x around which the tail hangs. The tail starts 4 units inside the body, in the same
 * white, so no gap shows.
 */
const bubble = (x: number, y: number, w: number, h: number, tip: number): N[] => [
  rc(x, y, w, h, 24, C.white),
  sh(`M${tip - 14} ${y + h - 4}L${tip - 4} ${y + h + 22}L${tip + 16} ${y + h - 4}Z`, C.white),
];
const riddle = (w: number, h: number): Scene => ({
  ground: SKY,
  kids: [
    ...meadow(w, h, h * 0.66),
    ...bubble(w * 0.36, 34, w * 0.56, 104, w * 0.46),
    ...row(4, w * 0.64, 86, 0.82),
    standing(92, h - 40, 1.02, [cast('orange', 'calm', 30, 128, 8)]),
    letter('?', w * 0.56, h * 0.58, 64, C.white),
    letter('?', w * 0.72, h * 0.52, 46, C.yellow),
    ...row(4, w * 0.66, h - 70, 0.92),
  ],
});

/** One way to share four melons: the first friend takes `count`, the second one the others. */
function share(y: number, w: number, h: number, first: Who, second: Who, count: number, size: number): N[] {
  // Has to equal the spacing in `row`, or the dividing line no longer falls between the two
  // shares.
  const pitch = 52 * size;
  // Centres four melons and a gap of 24. With w 345 and size 0.7 the pitch is 36.4, and the melons
  // take up 87.7 to 257.3, equally far from both sides.
  const left = w / 2 - 2 * pitch - 12;
  // With those numbers and `count` 1, the first melon is at 105.9, the line at 136.1 and the other
  // three around 202.7. The second friend is the glad one whatever the count.
  return [
    rc(20, y - h / 2 + 4, w - 40, h, 28, C.ink, {o: 0.1}),
    rc(20, y - h / 2, w - 40, h, 28, C.white),
    el(54, y, 29, 29, '#eaf0ff'),
    el(w - 54, y, 29, 29, '#fff0b8'),
    face(54, y + 5, 0.42, first, 'calm'),
    face(w - 54, y + 5, 0.42, second, 'joy'),
    ...row(count, left + (count * pitch) / 2, y, size),
    ln(`M${left + count * pitch + 12} ${y - 28}V${y + 28}`, C.line, 3),
    ...row(4 - count, left + 24 + count * pitch + ((4 - count) * pitch) / 2, y, size),
  ];
}
/** The three ways to share four. */
const shares = (w: number, h: number, first: Who, second: Who, size: number) =>
  [1, 2, 3].flatMap((count, i) =>
    share(8 + ((h - 16) / 3) * (i + 0.5), w, (h - 16) / 3 - 18, first, second, count, size),
  );
/**
 * The second name is the one who gains: red here, the rabbit in `answers`, with the same three
 * ways to share.
 */
const losing = (w: number, h: number): Scene => ({
  ground: '#8fdcf5',
  kids: shares(w, h, 'orange', 'red', 0.7),
});

/**
 * Rays, glow and bulb share the centre (w / 2, 136). The defaults of 0 are there for the types, as
 * each entry has three numbers.
 */
const secret = (w: number, h: number): Scene => ({
  ground: '#4f3cbb',
  kids: [
    ...[
      [40, 46, 8],
      [w - 46, 70, 10],
      [w - 90, 34, 5],
      [60, 150, 5],
    ].map(([x = 0, y = 0, size = 0]) => spark(x, y, size, C.mist)),
    put(w / 2, 136, rays('#6e55dd', 122)),
    el(w / 2, 136, 62, 62, '#ffe98a', {o: 0.35}),
    glyph('bulb', w / 2, 136, 100, C.yellow),
    rc(w / 2 - 2, h - 192, w / 2 - 22, 142, 32, shade(C.yellow)),
    rc(w / 2 - 2, h - 197, w / 2 - 22, 142, 32, C.yellow),
    ...row(2, w * 0.72, h - 156, 1.16),
    ...row(2, w * 0.72, h - 96, 1.16),
    standing(92, h - 36, 1.22, [cast('blue', 'joy', 40, 112, 5)]),
  ],
});

const answers = (w: number, h: number): Scene => ({
  ground: '#ffcf9a',
  kids: shares(w, h, 'red', 'rabbit', 0.74),
});

const groups = (w: number, h: number): Scene => ({
  ground: SKY,
  kids: [
    ...meadow(w, h, h * 0.3),
    ...[0, 1, 2].flatMap(i => {
      // Counts from the bottom up: with h = 492 the rows are at 422, 318 and 214, and their
      // numbers 4, 8 and 12 are the melons up to and including that row.
      const y = h - 70 - i * 104;
      // One colour for each row; a fourth row would need a fourth colour, which the `!` would hide
      // from the compiler.
      const colour = [C.yellow, C.pink, C.lilac][i]!;
      return [
        rc(92, y - 40, w - 116, 84, 30, C.white, {o: 0.55, s: colour, line: 5}),
        ...row(4, w / 2 + 34, y, 0.94),
        el(54, y + 2, 29, 29, shade(colour)),
        el(54, y, 29, 28, colour),
        letter(String(4 * (i + 1)), 54, y + 11, 30, i === 0 ? C.ink : C.white),
      ];
    }),
    standing(w / 2 + 30, h - 330, 0.5, [cast('green', 'joy', 130, 130, 0)]),
  ],
});

/**
 * Friends whose feet are lower are drawn later, so the nearer ones cover the farther ones: feet at
 * 0.52, then 0.55, then 0.66 of the height.
 */
const start = (w: number, h: number): Scene => ({
  ground: SKY,
  kids: [
    ...meadow(w, h, h * 0.42),
    put(w / 2, h * 0.28, rays('#a9dcff', 150)),
    put(w / 2, h * 0.3, confetti(150, 7), 0.86),
    put(w / 2, 76, trophy, 2.6),
    standing(74, h * 0.52, 0.74, [cast('green', 'joy', 130, 60, 4)]),
    standing(w - 74, h * 0.52, 0.74, [cast('blue', 'joy', 60, 130, -4)]),
    standing(w / 2, h * 0.55, 0.9, [cast('rabbit', 'joy', 140, 140, 0)]),
    standing(96, h * 0.66, 0.74, [cast('red', 'joy', 140, 40, 5)]),
    standing(w - 96, h * 0.66, 0.74, [cast('orange', 'joy', 40, 140, -5)]),
    ...row(3, w / 2, h * 0.65, 0.86),
  ],
});

/** Panels below each other, with the height of each. */
function column(
  w: number,
  h: number,
  first: number,
  scenes: [height: number, draw: (w: number, h: number) => Scene][],
) {
  // Top of the next panel. The callback moves it on, so the scenes have to be walked in order, and
  // each is drawn before the step.
  let y = 0;
  const kids = scenes.flatMap(([height, draw], i) => {
    // The scene's height is the panel's less 68, the same distance by which `panel` moves the kids
    // down.
    const drawn = panel(y, w, height, first + i, draw(w, height - STRIP + 8));
    y += height + 16;
    return drawn;
  });
  // `h` is taken as given and not checked against the panels. In `article_c` they need 560 + 516 +
  // 560 + 784 and three gaps of 16, exactly 2468, so a higher panel needs a higher picture.
  return {w, h, kids};
}

/** Everything is in the middle 375 units, above the first panel, which hides the feet. */
const titlePiece: Picture = {
  w: 512,
  h: 733.67,
  kids: [
    // On a tablet the whole sun shows beside the panels.
    el(256, 252, 250, 250, '#17e487'),
    put(256, 252, rays('#35ee98', 248), 1, 8),
    el(256, 150, 150, 128, '#7df5bd', {o: 0.5}),
    cloud(96, 108, 0.7),
    cloud(424, 112, 0.62),
    star(78, 172, 8, C.yellow),
    star(440, 166, 7, C.yellow),
    standing(126, 262, 0.66, [cast('green', 'joy', 40, 40, -5)]),
    standing(386, 262, 0.66, [cast('orange', 'joy', 40, 40, 5)]),
    standing(190, 258, 0.72, [cast('red', 'joy', 40, 40, -4)]),
    standing(322, 258, 0.72, [cast('blue', 'joy', 40, 40, 4)]),
    standing(256, 262, 0.84, [cast('rabbit', 'joy', 40, 40, 0)]),
    // The page writes its title here.
    sh('M86 36L118 26V76L86 86L97 61Z', '#c2410c'),
    sh('M426 36L394 26V76L426 86L415 61Z', '#c2410c'),
    rc(106, 20, 300, 62, 20, C.redEdge),
    rc(106, 14, 300, 62, 20, C.red),
    rc(126, 19, 260, 4, 2, C.white, {o: 0.35}),
  ],
};

const startButton: Picture = {
  w: 310,
  h: 95,
  kids: [...btn(310, 95, C.yellow, 9), put(46, 42, greenMelon, 0.86, -8), put(264, 42, kingMelon, 0.7, 6)],
};
/**
 * The fingertip is at about (20, 4), left of the picture's middle, which matters when it is placed
 * over a target.
 */
const pointer: Picture = {
  w: 53.67,
  h: 52.67,
  kids: [
    sh(
      'M20 4Q25 4 25 9V23Q27 21 30 21Q33 21 34 24Q36 22 39 23Q41 24 42 27Q47 26 47 32V36Q47 49 33 49H29Q22 49 18 43L8 31Q6 27 10 25Q13 24 15 27V9Q15 4 20 4Z',
      C.white,
      {s: shade('#f2a65a'), w: 3},
    ),
    ln('M25 24V30M34 25V31M42 28V33', '#f2c08f', 2.4),
  ],
};

/**
 * The third argument continues the numbering across the columns: two panels, then three from 3 on,
 * then four from 6 on. Adding a panel shifts the later starts.
 */
export const newbieArticlePictures = {
  article_biaoti: titlePiece,
  article_a: column(360, 1105.67, 1, [
    [544, players],
    [540, takes],
  ]),
  article_b: column(345, 1602.67, 3, [
    [556, winner],
    [506, riddle],
    [492, losing],
  ]),
  article_c: column(360, 2468, 6, [
    [560, secret],
    [516, answers],
    [560, groups],
    [784, start],
  ]),
  article_tu: startButton,
  article_shoushi: pointer,
} satisfies Record<string, Picture>;
