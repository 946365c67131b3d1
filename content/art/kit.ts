// Every picture is made of these nodes: ellipses, rounded rectangles, soft paths, and groups that move them.
// The same nodes become SVG (pictures, games) and Lottie shapes (animations).

import {colors as C} from '../../src/common/theme';

type Paint = {
  /** Fill; "none" for a line. */
  f?: string;
  /** Line colour and width; ends and corners are round. */
  s?: string;
  w?: number;
  /** Opacity. */
  o?: number;
};
type Ellipse = Paint & {t: 'el'; x: number; y: number; rx: number; ry: number};
export type Rectangle = Paint & {t: 'rc'; x: number; y: number; w: number; h: number; r: number; line?: number};
/** Commands M L H V C Q Z in capitals only: the animation writer reads no others. */
export type Shape = Paint & {t: 'sh'; d: string};
/** Set in the font of the page that shows it. Picture files and animations take outlines instead: see `letter`. */
export type Text = Paint & {t: 'tx'; x: number; y: number; size: number; words: string; align: Align};
export type Align = 'start' | 'middle' | 'end';
export type Group = {
  t: 'g';
  kids: N[];
  o?: number;
  /** Turned by `rot` degrees about (px, py). */
  px: number;
  py: number;
  rot?: number;
  sc?: number;
  /** Offset. */
  x0?: number;
  y0?: number;
  /** Mirrored at this x. */
  flip?: number;
  /** `inLanguage` keeps the group for this language only. */
  lang?: Language;
};
export type Language = 'zh' | 'en';
export type N = Ellipse | Rectangle | Shape | Text | Group;

export {C};

/** More digits than a picture can show would only make files longer. */
export const round = (value: number) => Math.round(value * 100) / 100;

const channels = (colour: string) =>
  [1, 3, 5].map(at => parseInt(colour.slice(at, at + 2), 16)) as [number, number, number];
export const mix = (a: string, b: string, part: number) => {
  const to = channels(b);
  const mixed = channels(a).map((value, i) => Math.round(value * (1 - part) + to[i]! * part));
  return `#${mixed.map(value => value.toString(16).padStart(2, '0')).join('')}`;
};
/** The darker edge at the foot of a solid thing: warm colours darken to red, cold ones to night. */
export const shade = (colour: string, part = 0.2) => {
  const [red, , blue] = channels(colour);
  return red > blue + 60 ? mix(colour, '#d9480f', part * 1.3) : mix(colour, C.night, part);
};

export const el = (x: number, y: number, rx: number, ry: number, f: string, paint: Paint = {}): N => ({
  t: 'el',
  x,
  y,
  rx,
  ry,
  f,
  ...paint,
});
export const rc = (
  x: number,
  y: number,
  w: number,
  h: number,
  r: number,
  f: string,
  paint: Omit<Paint, 'w'> & {line?: number} = {},
): N => ({
  t: 'rc',
  x,
  y,
  w,
  h,
  r,
  f,
  ...paint,
});
export const sh = (d: string, f: string, paint: Paint = {}): N => ({t: 'sh', d, f, ...paint});
export const ln = (d: string, s: string, w: number, o?: number): N => ({t: 'sh', d, f: 'none', s, w, o});
export const g = (
  px: number,
  py: number,
  kids: N[],
  move: Partial<Omit<Group, 't' | 'kids' | 'px' | 'py'>> = {},
): N => ({
  t: 'g',
  px,
  py,
  kids,
  ...move,
});
/** What is drawn differently in the two builds. */
export const byLanguage = (zh: N[], en: N[]): N => g(0, 0, [g(0, 0, zh, {lang: 'zh'}), g(0, 0, en, {lang: 'en'})]);
export const inLanguage = (nodes: N[], language: Language): N[] =>
  nodes
    .filter(node => node.t !== 'g' || (node.lang ?? language) === language)
    .map(node => (node.t === 'g' ? {...node, kids: inLanguage(node.kids, language)} : node));
/** One line of text, vertically centred on `y`. A digit is 0.58 × `size` wide, a Chinese character 1 × `size`. */
export function tx(
  words: string | number | Record<Language, string>,
  x: number,
  y: number,
  size: number,
  f: string = C.ink,
  align: Align = 'middle',
): N {
  const line = (text: string): N => ({t: 'tx', x: round(x), y: round(y), size, words: text, f, align});
  return typeof words === 'object' ? byLanguage([line(words.zh)], [line(words.en)]) : line(String(words));
}
/** A thing and its mirror image at x = 60, the middle of a character. */
export const two = (node: N): N[] => [node, g(0, 0, [node], {flip: 60})];

function place({x0 = 0, y0 = 0, sc, rot, px, py, flip}: Group) {
  return [
    x0 || y0 ? `translate(${x0} ${y0})` : '',
    sc ? `scale(${sc})` : '',
    rot ? `rotate(${rot} ${px} ${py})` : '',
    flip === undefined ? '' : `translate(${2 * flip} 0) scale(-1 1)`,
  ].join('');
}
export function svg(node: N): string {
  const opacity = node.o === undefined ? '' : ` opacity="${node.o}"`;
  if (node.t === 'g') {
    const where = place(node);
    return `<g${where && ` transform="${where}"`}${opacity}>${node.kids.map(svg).join('')}</g>`;
  }
  if (node.t === 'tx') {
    const words = node.words.replaceAll('&', '&amp;').replaceAll('<', '&lt;');
    const baseline = round(node.y + node.size * 0.35);
    return `<text x="${node.x}" y="${baseline}" font-size="${node.size}" text-anchor="${node.align}" fill="${node.f}"${opacity}>${words}</text>`;
  }
  const width = node.t === 'rc' ? node.line : node.w;
  const line = node.s
    ? ` stroke="${node.s}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"`
    : '';
  const paint = `${opacity}${node.f ? ` fill="${node.f}"` : ''}${line}`;
  if (node.t === 'el') return `<ellipse cx="${node.x}" cy="${node.y}" rx="${node.rx}" ry="${node.ry}"${paint}/>`;
  if (node.t === 'rc') {
    return `<rect x="${node.x}" y="${node.y}" width="${node.w}" height="${node.h}" rx="${node.r}"${paint}/>`;
  }
  return `<path d="${node.d}"${paint}/>`;
}
/** A whole picture, `w` × `h` units, whose left upper corner shows (x, y). */
export const picture = (w: number, h: number, kids: N[], x = 0, y = 0) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="${x} ${y} ${w} ${h}" width="${w}" height="${h}">${kids.map(svg).join('')}</svg>`;
