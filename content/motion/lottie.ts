// One rig becomes one Lottie animation: bones move, and what hangs on them is drawn with the kit of the pictures.
import {isEqual, mapValues, omitBy, uniq} from 'es-toolkit';
import {round, type Group, type N, type Text} from '../art/kit';

/** Frame, then the value, which eases into the next. */
export type Keys = [frame: number, ...value: number[]][];
export type Bone = {
  /** The point about which it turns and grows. */
  at: [x: number, y: number];
  /** The bone that carries it. */
  on?: string;
  turn?: Keys;
  /** Offset from `at`. */
  move?: Keys;
  /** Horizontal and vertical scale; 1 is the full size. */
  size?: Keys;
  /** Moves at constant speed, for wheels and other things that must not slow down at each key. */
  steady?: true;
};
export type Layer = {
  bone: string;
  /** Opacity from 0 to 1. */
  seen?: Keys;
  /** The frames in which the layer exists. */
  during?: [from: number, until: number];
  /** Not drawn itself: the previous layer only shows inside this one's shape. */
  isMask?: true;
} & ({nodes: N[]} | {picture: Slot} | {words: Words});
/** A place for a picture file, which the player looks for in the folder that the app names. */
export type Slot = {
  file: string;
  folder?: string;
  x: number;
  y: number;
  w: number;
  h: number;
  /** Pixels per unit of the file, as in its `Picture`. */
  density?: number;
};
/** One line, centred on `x` and standing on `y`, that the app may replace. Fixed words are drawn with `letter`. */
export type Words = {text: string; font: string; size: number; colour: string; x: number; y: number};
export type Rig = {
  w: number;
  h: number;
  frames: number;
  /** Frames a second. */
  rate?: number;
  bones: Record<string, Bone>;
  /** Rear first. */
  layers: Layer[];
};

const DENSITY = 3;

const still = (k: number | number[]) => ({a: 0, k: typeof k === 'number' ? round(k) : k.map(round)});
const colour = (hex: string) => [1, 3, 5].map(at => round(parseInt(hex.slice(at, at + 2), 16) / 255)).concat(1);

const soft = {i: {x: [0.6], y: [1]}, o: {x: [0.4], y: [0]}};
const even = {i: {x: [1], y: [1]}, o: {x: [0], y: [0]}};
function animated(
  keys: Keys | undefined,
  rest: number | number[],
  value: (at: number[]) => number[],
  pace: typeof soft = soft,
) {
  if (!keys) return still(rest);
  const [[, ...only] = [0], another] = keys;
  // The player shows nothing if a movement has only one key.
  if (!another) return still(value(only));
  return {
    a: 1,
    k: keys.map(([t, ...at], i) => {
      const s = value(at).map(round);
      // The last key has no next one to ease into.
      return i === keys.length - 1 ? {t, s} : {t, s, ...pace};
    }),
  };
}

type Point = [x: number, y: number];
type Line = {c: boolean; v: Point[]; i: Point[]; o: Point[]};
/** Corners, each with the control points of the curves before and after it, relative to the corner. */
function lines(path: string) {
  const found: Line[] = [];
  let x = 0;
  let y = 0;
  const go = (toX: number, toY: number, out: Point = [0, 0], into: Point = [0, 0]) => {
    const line = found.at(-1)!;
    if (line.o.length) line.o[line.o.length - 1] = [round(out[0]), round(out[1])];
    line.v.push([round(toX), round(toY)]);
    line.i.push([round(into[0]), round(into[1])]);
    line.o.push([0, 0]);
    x = toX;
    y = toY;
  };
  for (const [, command, numbers] of path.matchAll(/([MLHVCQZ])([^MLHVCQZ]*)/g)) {
    const n = (numbers!.match(/-?\d*\.?\d+/g) ?? []).map(Number);
    const [a = 0, b = 0, c = 0, d = 0, e = 0, f = 0] = n;
    if (command === 'M') {
      found.push({c: false, v: [], i: [], o: []});
      go(a, b);
      for (let i = 2; i < n.length; i += 2) go(n[i]!, n[i + 1]!);
    } else if (command === 'L') for (let i = 0; i < n.length; i += 2) go(n[i]!, n[i + 1]!);
    else if (command === 'H') go(a, y);
    else if (command === 'V') go(x, a);
    else if (command === 'C') go(e, f, [a - x, b - y], [c - e, d - f]);
    else if (command === 'Q') go(c, d, [((a - x) * 2) / 3, ((b - y) * 2) / 3], [((a - c) * 2) / 3, ((b - d) * 2) / 3]);
    else found.at(-1)!.c = true;
  }
  return found.map(k => ({ty: 'sh', ks: {a: 0, k}}));
}

const unmoved: Omit<Group, 't' | 'kids'> = {px: 0, py: 0};
/** A transform may leave these out, which makes files a fifth shorter. The browser's player insists on the opacity. */
const defaults = {a: [0, 0], p: [0, 0], s: [100, 100], r: 0};
function place({px, py, x0 = 0, y0 = 0, sc = 1, rot = 0, flip, o = 1}: Omit<Group, 't' | 'kids'>) {
  const x = flip ?? px;
  const moves = {
    a: [x, py],
    p: [x * sc + x0, py * sc + y0],
    s: [(flip === undefined ? 100 : -100) * sc, 100 * sc],
    r: rot,
  };
  const changed = omitBy(moves, (value, name) => isEqual(value, defaults[name]));
  return {ty: 'tr', ...mapValues(changed, value => still(value!)), o: still(o * 100)};
}
function outline(node: Exclude<N, Group | Text>) {
  if (node.t === 'el') return [{ty: 'el', p: still([node.x, node.y]), s: still([node.rx * 2, node.ry * 2])}];
  if (node.t === 'sh') return lines(node.d);
  const {x, y, w, h, r} = node;
  return [{ty: 'rc', p: still([x + w / 2, y + h / 2]), s: still([w, h]), r: still(r)}];
}
/** The player draws the first of a list on top, the kit the last. */
function shape(node: N): object {
  if (node.t === 'g') return {ty: 'gr', it: [...node.kids.map(shape).reverse(), place(node)]};
  if (node.t === 'tx') throw new Error(`An animation has no font: draw "${node.words}" with letter()`);
  const width = node.t === 'rc' ? node.line : node.w;
  return {
    ty: 'gr',
    it: [
      ...outline(node),
      ...(node.s ? [{ty: 'st', c: still(colour(node.s)), o: still(100), w: still(width ?? 1), lc: 2, lj: 2}] : []),
      ...(node.f && node.f !== 'none' ? [{ty: 'fl', c: still(colour(node.f)), o: still(100), r: 1}] : []),
      place({...unmoved, o: node.o}),
    ],
  };
}

const line = ({text: t, font: f, size: s, colour: fill}: Words) => {
  const look = {s, f, t, j: 2, tr: 0, lh: s * 1.2, ls: 0, fc: colour(fill).slice(0, 3)};
  return {d: {k: [{s: look, t: 0}]}, p: {}, m: {g: 1, a: still([0, 0])}, a: []};
};
/** Phones look a font up by `fName`, the browser by `fFamily`. */
const fontsOf = (layers: Layer[]) =>
  uniq(layers.flatMap(layer => ('words' in layer ? [layer.words.font] : []))).map(name => ({
    fName: name,
    fFamily: name,
    fStyle: 'Regular',
    ascent: 75,
  }));

export function lottie({w, h, frames, rate = 30, bones, layers}: Rig) {
  const names = Object.keys(bones);
  const number = (bone: string) => {
    const found = names.indexOf(bone);
    if (found < 0) throw new Error(`No such bone: ${bone}`);
    return found + 1;
  };
  const common = {ip: 0, op: frames, st: 0, sr: 1, bm: 0};
  const carriers = names.map(name => {
    const {at, on, turn, move, size, steady} = bones[name]!;
    const pace = steady ? even : soft;
    return {
      ...common,
      ty: 3,
      ind: number(name),
      nm: name,
      ...(on ? {parent: number(on)} : {}),
      ks: {
        o: still(0),
        r: animated(turn, 0, value => value, pace),
        a: still([...at, 0]),
        p: animated(move, [...at, 0], ([x = 0, y = 0]) => [at[0] + x, at[1] + y, 0], pace),
        s: animated(size, [100, 100, 100], ([across = 1, down = across]) => [across * 100, down * 100, 100]),
      },
    };
  });
  const assets = layers.flatMap((layer, i) => {
    if (!('picture' in layer)) return [];
    const {file, folder = 'images/', density = DENSITY, ...size} = layer.picture;
    return [{id: `picture ${i}`, w: size.w * density, h: size.h * density, u: folder, p: file, e: 0}];
  });
  const drawn = layers.map((layer, i) => {
    const {bone, seen, isMask, during: [ip, op] = [0, frames]} = layer;
    const slot = 'picture' in layer ? layer.picture : undefined;
    const size = slot ? 100 / (slot.density ?? DENSITY) : 100;
    const {x = 0, y = 0} = slot ?? ('words' in layer ? layer.words : {});
    return {
      ...common,
      ip,
      op,
      ind: names.length + 1 + i,
      nm: `${bone} ${i}`,
      parent: number(bone),
      ...(isMask && {td: 1}),
      ...(layers[i + 1]?.isMask && {tt: 1}),
      ks: {
        o: animated(seen, 100, ([part = 1]) => [part * 100]),
        r: still(0),
        a: still([0, 0, 0]),
        p: still([x, y, 0]),
        s: still([size, size, 100]),
      },
      ...('nodes' in layer && {ty: 4, shapes: layer.nodes.map(shape).reverse()}),
      ...('words' in layer && {ty: 5, t: line(layer.words)}),
      ...(slot && {ty: 2, refId: `picture ${i}`}),
    };
  });
  const fonts = fontsOf(layers);
  return {
    v: '5.7.0',
    fr: rate,
    ip: 0,
    op: frames,
    w,
    h,
    nm: '',
    ddd: 0,
    assets,
    ...(fonts.length > 0 && {fonts: {list: fonts}}),
    layers: [...carriers, ...drawn.reverse()],
  };
}
