// The list of study reports, and the page about a kid's growth.
import type {GlyphName} from '../../../src/resource/glyphs';
import {cast} from '../cast';
import {pencil, put} from '../items';
import {C, el, g, ln, mix, rc, sh, shade, type N} from '../kit';
import {disc, type Mark} from '../medals';
import {cloud, glyph, spark, star} from '../parts';
import type {Picture} from '../render';
import {openBook} from './notices';

/** Ground of the open tab and of the panel below it. */
const PANEL = '#f1f0ff';
const TABS = '#7468e8';

/**
 * A tab with feet that curve out into the panel. `left` and `right`: width of each foot; 0 where the panel's own edge
 * continues.
 */
const tab = (w: number, left: number, right: number): Picture => ({
  w,
  h: 60,
  kids: [
    sh(
      `M0 60Q${left * 0.6} 60 ${left * 0.7} 40V20Q${left * 0.7} 0 ${left * 0.7 + 20} 0` +
        `H${w - right * 0.7 - 20}Q${w - right * 0.7} 0 ${w - right * 0.7} 20V40Q${w - right * 0.6} 60 ${w} 60Z`,
      PANEL,
    ),
  ],
});

/** Hangs from a card's upper edge, which cuts off the upper quarter. */
const badge = (mark: Mark): Picture => ({
  w: 65,
  h: 65,
  kids: [
    rc(21, -6, 23, 34, 2, shade(C.red)),
    rc(21, -6, 19, 34, 2, C.red),
    rc(28, -6, 6, 34, 0, C.white, {o: 0.85}),
    put(32.5, 37, disc(mark), 0.2),
  ],
});

const reading: N[] = [
  el(39, 97, 32, 4, C.night, {o: 0.1}),
  put(3.5, 4, [cast('rabbit', 'calm', 46, 46, 4)], 0.59),
  put(39, 80, openBook, 0.62),
  spark(9, 24, 4, C.yellow),
  spark(70, 16, 5, C.mist),
];

const asleep: N[] = [
  el(80, 146, 58, 8, C.night, {o: 0.08}),
  cloud(36, 44, 0.6, C.cloudEdge),
  cloud(130, 32, 0.5, C.cloudEdge),
  put(34, 8, [cast('rabbit', 'sleep', 24, 24, -8)], 0.76),
  put(122, 128, openBook, 0.62, -4),
  ...[0, 1, 2].map(i =>
    ln(`M${106 + i * 13} ${46 - i * 13}h${6 + i * 2}l${-6 - i * 2} ${7 + i * 2}h${6 + i * 2}`, C.lilac, 2.2 + i * 0.4),
  ),
];

/** Hills with school things, left and right of the panel. */
const desk: N[] = [
  cloud(66, 74, 1.1, '#dcd8ff'),
  cloud(1150, 48, 1.2, '#dcd8ff'),
  spark(118, 148, 8, C.yellow),
  spark(1112, 142, 9, C.white),
  star(40, 176, 6, C.white),
  sh('M0 232Q160 176 420 250T820 250T1229 214V360H0Z', '#8c82ee'),
  sh('M0 292Q220 226 520 300T1229 268V360H0Z', '#786de2'),
  put(74, 268, pencil, 2.3, 24),
  put(1154, 274, openBook, 1.35, -6),
];

const GRID = 24;
const [WIDE, HIGH] = [488, 656];
const lines = (count: number, path: (at: number) => string) =>
  Array.from({length: count}, (_, i) => path((i + 1) * GRID)).join('');
/** A sheet from an exercise book. */
const squared: N[] = [
  rc(0, 0, WIDE, HIGH, 24, C.white),
  ln(
    lines(Math.ceil(WIDE / GRID) - 1, x => `M${x} 2V${HIGH - 2}`) +
      lines(Math.ceil(HIGH / GRID) - 1, y => `M2 ${y}H${WIDE - 2}`),
    '#e8ebfb',
    1.2,
  ),
];

const counter = (colour: string, sign: GlyphName): Picture => ({
  w: 220,
  h: 260,
  kids: [
    rc(0, 6, 220, 254, 24, shade(colour)),
    rc(0, 0, 220, 254, 24, colour),
    el(184, 40, 25, 25, C.white, {o: 0.14}),
    g(0, 0, [glyph(sign, 184, 40, 32, C.white)], {o: 0.7}),
    rc(24, 5, 90, 4, 2, C.white, {o: 0.3}),
  ],
});

export const studyReportPictures = {
  report_tab_1: tab(180, 0, 34),
  report_tab_2: {w: 476, h: 56, kids: [sh('M0 56V20Q0 0 20 0H456Q476 0 476 20V56Z', TABS)]},
  report_tab_3: tab(230, 54, 54),
  report_rabbit_reading: {w: 78, h: 104, kids: reading},
  report_a_plus: badge('A+'),
  report_a: badge('A'),
  report_b_plus: badge('B+'),
  report_b: badge('B'),
  report_b_minus: badge('B-'),
  report_c: badge('C'),
  report_desk: {w: 1229, h: 360, kids: desk},
  growing_bg_grid: {w: WIDE, h: HIGH, kids: squared},
  growing_card5: counter('#2f8fe6', 'pencil'),
  growing_card6: counter(mix(C.red, '#e0356b', 0.6), 'stopwatch'),
  growing_card7: counter('#9160ee', 'puzzle'),
  growing_card8: counter('#5f68ea', 'book'),
  growing_no_recent_report: {w: 160, h: 160, kids: asleep},
} satisfies Record<string, Picture>;
