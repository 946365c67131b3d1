// The report of a practice section, over any screen, and what its poster adds.
import {bunting} from '../bunting';
import {put} from '../items';
import {C, el, g, ln, mix, rc, sh, shade, type N} from '../kit';
import {letter, widthOf} from '../letter';
import {confetti, rays} from '../medals';
import {btn, cloud, coin, glyph, spark, star} from '../parts';
import type {Picture} from '../render';
import {ribbon} from './finalTest';
import {balloon} from './reports';

/** Strings of flags at both ends of the heading. */
const flags = {left: bunting(-8, 58, 96, 30, 5, 12), right: bunting(279, 30, 383, 58, 5, 12)};

/** Words between two strings of flags. Avatar, heading and the card of figures cover the middle. */
function party(words: string, w: number, h: number): Picture {
  const kids = [
    cloud(60, 104, 0.75),
    cloud(322, 96, 0.65),
    ...flags.left,
    ...flags.right,
    balloon(28, 186, 0.72, C.pink, -6),
    balloon(66, 148, 0.5, C.yellow, 5),
    balloon(346, 180, 0.76, C.violet, 6),
    balloon(308, 142, 0.5, C.red, -4),
    g(0, 0, ribbon(words, 204, 58).kids, {x0: 85.5, y0: 2}),
  ];
  return {w, h, kids: [g(0, 0, kids, {sc: w / 375})]};
}

const light: N[] = [
  el(82, 82, 80, 80, C.white, {o: 0.16}),
  put(82, 82, [g(0, 0, rays(C.white, 80), {o: 0.3})]),
  el(82, 82, 55, 55, C.white, {o: 0.95}),
  el(82, 82, 49, 49, mix(C.yellow, C.white, 0.6)),
  g(0, 0, confetti(100, 2), {x0: 82, y0: 82, sc: 0.72}),
];

/** Beside the QR code, to which the arrow points. */
function invitation(...words: [string, string]): Picture {
  const [first, second] = words.map((line, i) => {
    const size = Math.min(i ? 14 : 23, 122 / widthOf(line, 1));
    return letter(line, 64, i ? 58 : 33, size, i ? C.body : C.ink);
  });
  return {w: 152, h: 77, kids: [first!, second!, glyph('right', 140, 39, 20, C.orange)]};
}

/** Both sides of the sky in HD, where the report is a column in the middle. */
const sides: N[] = [
  cloud(96, 150, 1.3),
  cloud(300, 66, 0.8),
  cloud(222, 300, 0.9),
  balloon(150, 232, 1.25, C.green, -5),
  balloon(216, 160, 0.85, C.orange, 6),
  balloon(64, 330, 0.8, C.pink, 4),
  cloud(968, 110, 1.2),
  cloud(780, 60, 0.7),
  cloud(846, 316, 1),
  balloon(916, 214, 1.25, C.yellow, 5),
  balloon(850, 150, 0.85, C.violet, -6),
  balloon(1004, 320, 0.8, C.red, -4),
];

/**
 * The strings of flags go on to the window's edge where the report is only a column. 20 units lie over the column, for the
 * flag on its edge.
 */
const moreFlags = (kids: N[]): Picture => ({w: 580, h: 100, kids});

export const learningReportPictures = {
  learning_report_flags_left: moreFlags([...bunting(-10, 24, 552, 58, 27, 24), g(0, 0, flags.left, {x0: 560, y0: 0})]),
  learning_report_flags_right: moreFlags([
    g(0, 0, flags.right, {x0: -355, y0: 0}),
    ...bunting(28, 58, 590, 24, 27, 24),
  ]),
  learning_report_sides: {w: 1067, h: 420, kids: sides},
  learning_report_zh: party('太棒了', 375, 300),
  learning_report: party('Well done', 375, 300),
  learning_report_pad_zh: party('太棒了', 768, 614),
  learning_report_pad: party('Well done', 768, 614),
  learning_report_light: {w: 164, h: 164, kids: light},
  learning_report_board: {
    w: 343,
    h: 116,
    kids: [
      rc(0, 4, 343, 112, 20, '#5fa9e0', {o: 0.55}),
      rc(0, 0, 343, 112, 20, C.white),
      el(318, 20, 9, 9, '#e9f5ff'),
      star(318, 20, 4, C.yellow),
      el(296, 14, 3, 3, '#ffd9e2'),
    ],
  },
  learning_report_more: {w: 12, h: 12, kids: [ln('M2 4L6 8L10 4', C.ink, 2)]},
  learning_report_download_zh: invitation('扫码下载', '一起来学数学'),
  learning_report_download: invitation('Scan to get it', 'Learn with us'),
  learning_report_share: {w: 200, h: 52, kids: btn(200, 52, C.yellow)},
  learning_report_share_sign: {w: 20, h: 20, kids: [glyph('share', 10, 10, 24, C.ink)]},
  learning_report_bubble: {
    w: 70,
    h: 26,
    kids: [
      sh('M16 17L14 24.4L24 19Z', C.red, {s: C.red, w: 1.6}),
      rc(0, 1, 70, 20.4, 10, shade(C.red)),
      rc(0, 0, 70, 20, 10, C.red),
    ],
  },
  learning_report_coin: {w: 14, h: 14, kids: coin(7, 6.8, 6.4)},
  learning_report_reward_zh: ribbon('分享成功', 240, 60),
  learning_report_reward: ribbon('Shared!', 240, 60),
  learning_report_reward_coins: {
    w: 110,
    h: 80,
    kids: [
      el(55, 73, 48, 5, C.night, {o: 0.12}),
      ...coin(24, 54, 17),
      ...coin(86, 54, 17),
      ...coin(55, 58, 16),
      ...coin(55, 30, 25),
      spark(12, 18, 7, C.yellow),
      spark(98, 20, 8, C.yellow),
    ],
  },
} satisfies Record<string, Picture>;
