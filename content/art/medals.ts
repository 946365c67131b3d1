// Medals: a scalloped disc with the grade on it, in the metal of that grade.
import type {LessonGrade} from '../../src/data/types/course';
import {C, el, g, ln, round, sh, type N} from './kit';
import {letter, widthOf} from './letter';
import {glyph, spark, star} from './parts';
import type {Picture} from './render';

/** "done" is a lesson that was finished before there were grades. */
export type Mark = LessonGrade | 'done';
export type Metal = {light: string; rim: string; face: string; edge: string; deep: string};

const gold: Metal = {light: '#fff3a6', rim: C.yellow, face: '#ffa412', edge: '#e8930c', deep: '#d96f00'};
const silver: Metal = {light: C.white, rim: '#cedaf8', face: '#7f9be0', edge: '#93a7dc', deep: '#566fbd'};
const bronze: Metal = {light: '#ffdfbd', rim: '#f9b273', face: '#dd7434', edge: '#cf7638', deep: '#a84c1a'};
const blue: Metal = {light: '#d8f0ff', rim: '#8fd0ff', face: '#2f95f0', edge: '#4c9be6', deep: '#1f6cc9'};
const mint: Metal = {light: '#dcfbee', rim: '#8eeec6', face: '#17bd80', edge: '#35bd90', deep: '#0b9162'};
export const metals: Record<Mark, Metal> = {
  'A+': gold,
  A: silver,
  'B+': bronze,
  B: bronze,
  'B-': bronze,
  C: blue,
  done: mint,
};

/** The point at that distance from (0, 0); 0 degrees is up, 90 to the right. */
export const around = (degrees: number, reach: number) => {
  const turn = (degrees * Math.PI) / 180;
  return [round(reach * Math.sin(turn)), round(-reach * Math.cos(turn))] as const;
};
const at = (degrees: number, reach: number) => around(degrees, reach).join(' ');
const arc = (from: number, to: number, reach: number) =>
  `M${at(from, reach)}Q${at((from + to) / 2, reach / Math.cos(((to - from) * Math.PI) / 360))} ${at(to, reach)}`;

/** The wavy rim, with a radius of about 100 around (0, 0). */
function scallops(count = 14) {
  const step = 360 / count;
  const waves = Array.from({length: count}, (_, i) => {
    const middle = i * step;
    return `C${at(middle - step * 0.27, 104)} ${at(middle + step * 0.27, 104)} ${at(middle + step / 2, 89)}`;
  });
  return `M${at(-step / 2, 89)}${waves.join('')}Z`;
}

/** The letter, with its plus or minus small beside it. */
function sign(mark: Mark, colour: string): N[] {
  if (mark === 'done') return [glyph('tick', 0, 0, 118, colour)];
  const [name = '', extra] = mark;
  const size = extra ? 112 : 128;
  const x = extra ? -15 : 0;
  const stem = letter(name, x, size * (name === 'A' ? 0.31 : 0.34), size, colour);
  if (!extra) return [stem];
  const beside = round(x + widthOf(name, size) / 2 + (name === 'A' ? 10 : 18));
  const y = extra === '+' ? -17 : -4;
  const upright = extra === '+' ? `M${beside} ${y - 13}V${y + 13}` : '';
  return [stem, ln(`M${beside - 13} ${y}H${beside + 13}${upright}`, colour, 11)];
}

/** The disc without a sign, about (0, 0), reaching 100 to each side and 106 downwards. */
export function blankDisc({light, rim, face, edge, deep}: Metal): N[] {
  return [
    g(0, 0, [sh(scallops(), edge)], {y0: 6}),
    sh(scallops(), rim),
    el(0, 0, 81, 81, light),
    el(0, 0, 74, 74, deep),
    el(0, 2.5, 73, 71.5, face),
    ln(arc(-68, -32, 63), C.white, 5, 0.4),
    el(...around(-21, 63), 2.6, 2.6, C.white, {o: 0.4}),
  ];
}

export const disc = (mark: Mark): N[] => [
  ...blankDisc(metals[mark]),
  g(0, 0, sign(mark, metals[mark].deep), {y0: 6}),
  ...sign(mark, C.white),
];

/** The left one of the two ribbon ends, hanging from (0, 0). */
export const ribbonEnd = (colour: string, edge: string): N[] => [
  sh('M-30 0H30V146L0 128L-30 146Z', edge, {s: edge, w: 6}),
  sh('M-30 0H30V140L0 122L-30 140Z', colour, {s: colour, w: 6}),
  sh('M-8 0H8V129L0 124.5L-8 129Z', C.white, {o: 0.9}),
];

/** A branch that follows the disc's left side. */
export const laurel: N[] = [-140, -120, -100, -80, -60].flatMap((degrees, i) => {
  const [x0, y0] = around(degrees, 104);
  const leaf = (turn: number, colour: string) =>
    g(0, 0, [sh('M0 0C-16 -12 -13 -34 0 -47C13 -34 16 -12 0 0Z', colour), ln('M0 -6V-30', C.white, 2.4, 0.35)], {
      x0,
      y0,
      sc: 1 - i * 0.03,
      rot: degrees + turn,
    });
  return [leaf(42, '#12b87c'), leaf(84, C.green)];
});

/** Stands on (0, 0). */
export const crownOf = ({rim, face, edge, light}: Metal, gem: string): N[] => [
  sh('M-33 0L-43 -38L-19 -24L0 -50L19 -24L43 -38L33 0Z', rim, {s: rim, w: 7}),
  sh('M0 -50L19 -24L43 -38L33 0H0Z', face, {o: 0.35}),
  ln('M-34 -1H34', edge, 9),
  ...[-44, 0, 44].map(x => el(x, x ? -42 : -55, 7, 7, light)),
  el(0, -20, 7, 8.5, gem),
  el(-2, -23, 2.2, 2.6, C.white, {o: 0.7}),
];
export const crown = crownOf(gold, C.red);

export const rays = (colour: string, reach: number): N[] =>
  Array.from({length: 12}, (_, i) => {
    const [middle, far] = [i * 30, i % 2 ? reach * 0.88 : reach];
    return sh(`M0 0L${at(middle - 7, far * 0.97)}Q${at(middle, far * 1.03)} ${at(middle + 7, far * 0.97)}Z`, colour);
  });

const partyColours = [C.yellow, C.pink, C.green, C.blue, C.white, C.red, C.mist];
/** A ring of stars, sparks and bits of paper around (0, 0). Each `seed` gives another ring. */
export const confetti = (reach: number, seed: number): N[] =>
  Array.from({length: 11}, (_, i) => {
    const [x, y] = around(i * 32.7 + seed * 15, reach - ((i * 7 + seed) % 4) * 8);
    const colour = partyColours[(i + seed * 3) % partyColours.length]!;
    const bits = [star(x, y, 12, colour), ln(`M${x - 6} ${y}H${x + 6}`, colour, 9), spark(x, y, 15, colour)];
    return g(x, y, [bits[i % 3]!], {rot: i % 3 === 2 ? 0 : i * 47});
  });

/** Side of the square that holds a disc, in the disc's units. */
export const DISC_BOX = 212;
const boxed = (kids: N[], side: number, down = 0): Picture => ({
  w: side,
  h: side,
  kids: [g(0, 0, kids, {x0: side / 2, y0: side / 2 + down, sc: side / DISC_BOX})],
});
/** In one colour, because the app tints it. */
const outlined = (mark: Mark) => boxed([sh(scallops(12), 'none', {s: C.ink, w: 11}), ...sign(mark, C.ink)], 41);

export const gradePictures = {
  grade_a_plus: boxed(disc('A+'), 41),
  grade_a: outlined('A'),
  grade_b_plus: outlined('B+'),
  grade_b: outlined('B'),
  grade_b_minus: outlined('B-'),
  grade_c: outlined('C'),
  grade_done: outlined('done'),
  grade_background: {w: 45, h: 45, kids: [el(22.5, 22.5, 22.5, 22.5, '#fff6d6')]},
} satisfies Record<string, Picture>;

const folder = 'images/medal';
/** For the slot of "chapterA": small ones for the home, a large one for the lesson page. */
export const medalDiscs: Record<string, Picture> = {
  ...Object.fromEntries(
    (Object.keys(metals) as Mark[]).map(mark => [`${folder}/a/${mark}.png`, boxed(disc(mark), 80)]),
  ),
  [`${folder}/lesson-a/img_0.png`]: boxed(disc('A'), 320),
};
