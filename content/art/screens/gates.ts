// The parent gates, the small dialogs and the progress overlay.
import {cast, head, type Mood, type Who} from '../cast';
import {coats} from '../heads';
import {put, trophy} from '../items';
import {C, el, g, ln, mix, rc, sh, shade, type N} from '../kit';
import {letter} from '../letter';
import {btn, cloud, glyph, plate, spark, star} from '../parts';
import type {Picture} from '../render';

/**
 * Assembles dialog and overlay art from small props drawn around (0, 0), which `put` then moves,
 * scales and tilts. The two dialog builders start with `panel`, add decoration and figures, and
 * finish with the text and the button, so that nothing covers the words. Words are part of the
 * picture, which is why each dialog is built once per language from the same layout. The places of
 * the buttons are tied to touch areas that live outside the drawing, so moving a button here means
 * moving its area too.
 */
const padlock: N[] = [
  ln('M-11 -4V-13C-11 -28 11 -28 11 -13V-4', C.lilac, 6),
  rc(-20, -5, 40, 33, 10, shade(C.yellow)),
  rc(-20, -8, 40, 32, 10, C.yellow),
  rc(-12, -5, 24, 2.5, 1.25, C.white, {o: 0.45}),
  el(0, 5, 4.6, 4.6, C.night),
  rc(-2, 6, 4, 10, 2, C.night),
];

/** A friend who looks over an edge at `y`, with both paws on it. */
function peeking(who: Who, mood: Mood, x: number, y: number, size: number): N {
  // Takes the colours of the same friend's coat, so the paws match the head above them.
  const {fur, edge} = coats[who];
  // `side` is -1 or 1 and puts a paw 44 to the left or right. The darker ellipse lies 2 lower as a
  // rim. Both paws are painted after the head, whose point (60, 94) sits on the edge, so they rest
  // in front of it. At size 0.92 around x = 105 they land near 64.5 and 145.5.
  const paw = (side: number) => [el(side * 44, 1.5, 12, 8, edge), el(side * 44, -0.5, 11.5, 7.5, fur)];
  return put(x, y, [put(-60, -94, [head(who, mood)]), ...paw(-1), ...paw(1)], size);
}

/**
 * The turn is about (0, 11), the centre of the ellipse, so the note's head tilts in place and
 * stays joined to the stem.
 */
const note = (colour: string): N[] => [
  ln('M6 10V-16Q9 -8 17 -7', colour, 4),
  g(0, 11, [el(0, 11, 8, 6.2, colour)], {rot: -20}),
];
/**
 * Each head ends flush with the right side of its stem: -12.5 + 7.5 = -5, and the stem at -7 is 4
 * wide. Moving one without the other would show a step.
 */
const twoNotes = (colour: string): N[] => [
  ln('M-7 12V-12M15 7V-17', colour, 4),
  ln('M-6 -11L14 -16', colour, 6),
  el(-12.5, 13, 7.5, 6, colour),
  el(9.5, 8, 7.5, 6, colour),
];

/**
 * Has no offset of its own, so the warning picture can enlarge it about its centre.
 */
const speaker: N[] = [...plate(0, 0, 25, C.blue), glyph('sound', 0, -0.5, 32, C.white)];

/** A white card from `top` to `h`, whose upper part down to `edge` is coloured and ends in a soft curve. */
const panel = (w: number, h: number, top: number, edge: number, colour: string): N[] => [
  rc(0, top + 20, w, h - top - 20, 22, C.white),
  sh(
    `M0 ${top + 22}Q0 ${top} 22 ${top}H${w - 22}Q${w} ${top} ${w} ${top + 22}V${edge - 10}Q${w / 2} ${edge + 10} 0 ${edge - 10}Z`,
    colour,
  ),
];

/**
 * The builders draw each text at a fixed size around the middle of the dialog, so a translation
 * has to fit the width as it is; nothing here shrinks or wraps it. The login button is 252 wide in
 * a picture of 305, which leaves 26.5 on each side.
 */
type Words = {title: string; line: string; button: string};

/** The dialog lays its touch area over the button: 252 × 56, 20 above the lower edge. */
const loginWall = ({title, line, button}: Words): Picture => ({
  w: 305,
  h: 354,
  kids: [
    ...panel(305, 354, 26, 190, C.violet),
    el(152.5, 112, 72, 72, C.white, {o: 0.12}),
    cloud(50, 150, 0.75, C.lilac),
    cloud(262, 62, 0.6, C.lilac),
    spark(36, 62, 9, C.white),
    spark(276, 112, 7, C.white),
    star(84, 52, 6, C.yellow),
    put(62, 106, trophy, 1, -14),
    put(240, 146, padlock, 1.1, 12),
    put(92.5, 7, [cast('rabbit', 'joy', 140, 95, -4)]),
    letter(title, 152.5, 231, 22, C.ink),
    letter(line, 152.5, 257, 14, C.mute),
    put(26.5, 278, btn(252, 56, C.yellow)),
    letter(button, 152.5, 311, 20, C.ink),
  ],
});

/** A phone that shows a report: a medal over rising bars. */
const reportPhone: N[] = [
  rc(-48, -84, 96, 172, 17, C.night),
  rc(-48, -88, 96, 172, 17, C.ink),
  rc(-42, -82, 84, 160, 12, C.white),
  rc(-11, -78, 22, 5, 2.5, C.ink),
  glyph('medal', 0, -42, 48, C.amber),
  star(0, -48, 5.5, C.white),
  ...[C.mist, C.blue, C.teal, C.violet].map((colour, i) => rc(-31 + 17 * i, 20 - 10 * i, 11, 18 + 10 * i, 4, colour)),
  rc(-31, 48, 62, 6, 3, C.cloudEdge),
  rc(-31, 60, 40, 6, 3, C.cloud),
];
/**
 * The heart is 3.5 above the bubble's centre and comes second, as the white bubble would hide it.
 */
const heartBubble: N[] = [glyph('chat', 0, 0, 58, C.white), glyph('heart', 0, -3.5, 22, C.red)];

/** The dialog lays its touch area over the button: 190 × 50, 315 below the upper edge. */
const officialAccountTip = ({title, line, button}: Words): Picture => ({
  w: 300,
  h: 390,
  kids: [
    ...panel(300, 390, 24, 218, C.green),
    el(150, 122, 88, 88, C.white, {o: 0.2}),
    cloud(46, 58, 0.65, mix(C.green, C.white, 0.55)),
    spark(274, 122, 8, C.white),
    spark(24, 104, 6, C.yellow),
    put(150, 104, reportPhone, 1.08, 5),
    put(250, 66, heartBubble, 1, 8),
    put(26, 92, [cast('rabbit', 'happy', 22, 130, 5)], 0.72),
    put(196, 116, [cast('blue', 'joy', 130, 22, -5)], 0.58),
    letter(title, 150, 265, 21, C.ink),
    letter(line, 150, 292, 14, C.mute),
    put(55, 315, btn(190, 50, C.yellow)),
    letter(button, 150, 344, 18, C.ink),
  ],
});

/**
 * Several offsets here follow from the figures' own units, in which the middle is at x = 60.
 * `sing_rabbit` is placed at 89.5 so that 89.5 + 60 = 149.5, the same centre as the disc behind
 * it; shift one and the other must follow. `gate_guard` has its edge at y = 94 in a height of 104,
 * which gives the 10 units that overlap the card. `satisfies` keeps the exact names while checking
 * the shape of each entry.
 */
export const gatePictures = {
  /** Its lowest 10 units lie on the card. */
  gate_guard: {
    w: 210,
    h: 104,
    kids: [
      peeking('rabbit', 'happy', 105, 94, 0.92),
      put(185, 69, padlock, 0.95, 10),
      spark(30, 62, 10, C.white),
      spark(14, 80, 5, C.yellow),
    ],
  },
  gate_badge: {
    w: 130,
    h: 96,
    kids: [
      el(60, 54, 42, 42, C.mist),
      put(14, 5, [head('rabbit', 'happy')], 0.77),
      put(105, 70, padlock, 0.8, 10),
      spark(9, 34, 8, C.yellow),
    ],
  },
  /** The overlay moves it 20 to the left, so its middle is at 149.5. */
  sing_rabbit: {
    w: 259,
    h: 200,
    kids: [
      el(149.5, 108, 88, 88, '#fff0b8'),
      put(89.5, 12, [cast('rabbit', 'joy', 140, 140, -7)]),
      put(52, 92, note(C.pink), 1.15, -14),
      put(232, 48, twoNotes(C.violet), 1.1, 10),
      put(242, 128, note(C.teal), 0.85, 14),
      spark(80, 36, 10, C.amber),
      spark(48, 150, 7, C.blue),
    ],
  },
  qr_background: {
    w: 290,
    h: 360,
    kids: [
      ...panel(290, 360, 0, 80, C.violet),
      spark(18, 16, 6, C.yellow),
      spark(272, 60, 6, C.mist),
      star(266, 13, 3.5, C.mist),
    ],
  },
  login_wall: loginWall({title: '登录后继续学习', line: '保存学习进度，解锁更多内容', button: '立即登录'}),
  login_wall_en: loginWall({
    title: 'Log in to keep going',
    line: 'Save your progress and unlock more',
    button: 'Log in',
  }),
  /** The card's upper edge runs through it at 40. */
  volume_warning_pic_1: {
    w: 145,
    h: 75,
    kids: [
      put(72.5, 38, speaker, 1.38),
      put(19, 20, note(C.yellow), 0.85, -14),
      put(127, 20, twoNotes(C.pink), 0.8, 10),
      spark(27, 58, 6, C.amber),
      spark(120, 58, 7, C.teal),
    ],
  },
  official_account_tip: officialAccountTip({
    title: '在微信里看学习报告',
    line: '打开家长小程序，随时了解孩子的进步',
    button: '打开小程序',
  }),
  official_account_tip_en: officialAccountTip({
    title: 'Read the reports in WeChat',
    line: "Follow your child's progress anywhere",
    button: 'Open WeChat',
  }),
} satisfies Record<string, Picture>;
