// Pictures that show at a glance what a lesson is about. Each is 210 × 160 units, of which the middle square is always
// visible.
import {C, el, g, ln, mix, type N, rc, sh, shade} from '../art/kit';
import {letter} from '../art/letter';
import {coin, plate, star} from '../art/parts';
import {thingAt} from '../questions/groups';
import {things} from '../questions/things';

/**
 * Lets the motifs pick a thing by its English name. If two things shared a name, the later one
 * would win.
 */
const named = Object.fromEntries(things.map(({one, draw}) => [one.en, draw]));
/**
 * `name` must be the `one.en` of an existing thing. The `!` hides a misspelt name from the type
 * checker, so it would only show when the motif is drawn.
 */
const thing = (name: string, x: number, y: number, size = 44) => thingAt(named[name]!, x, y, size);
/**
 * Moves the words down by 0.35 of their size, so that callers can give the same `y` as for the
 * card or plate behind them. Size 20 at y 80 is passed on as 87.
 */
const text = (words: string, x: number, y: number, size: number, colour: string = C.ink) =>
  letter(words, x, y + size * 0.35, size, colour);
/**
 * `x` and `y` are the middle of the coloured square. The darker square is painted first and 4
 * units lower, so just its lower rim shows. At size 44 the sign is about 27 high, which leaves
 * room for one or two characters.
 */
const card = (words: string, x: number, y: number, colour: string, size = 44): N[] => [
  rc(x - size / 2, y - size / 2 + 4, size, size, 10, shade(colour)),
  rc(x - size / 2, y - size / 2, size, size, 10, colour),
  text(words, x, y, size * 0.62, C.white),
];
/**
 * The plate reaches from 53 to 157 across, well inside the middle square, which runs from 25 to
 * 185. The sign sits 2 units above the plate's centre.
 */
const big = (sign: string, colour: string): N[] => [...plate(105, 80, 52, colour), text(sign, 105, 78, 84, C.white)];
/** Seen from above left. */
const cube = (x: number, y: number, size: number, colour: string): N[] => [
  sh(
    `M${x} ${y}L${x + size} ${y - size / 2}L${x} ${y - size}L${x - size} ${y - size / 2}Z`,
    mix(colour, C.white, 0.35),
  ),
  sh(`M${x} ${y}L${x - size} ${y - size / 2}V${y + size / 2}L${x} ${y + size}Z`, colour),
  sh(`M${x} ${y}L${x + size} ${y - size / 2}V${y + size / 2}L${x} ${y + size}Z`, shade(colour, 0.3)),
];
/**
 * `hand` is the end of the hour hand, as an "x y" pair that goes straight into the path. "129 93"
 * lies 24 right of and 14 below the centre at 105, 79, which is 120° from the top: four o'clock,
 * as the other hand points straight up. Every third mark is longer. `arc` comes before the hands
 * so that they stay visible on top of it.
 */
const clock = (hand: string, arc: N[] = []): N[] => [
  ...plate(105, 80, 56, C.teal),
  el(105, 79, 45, 44, C.white),
  ...Array.from({length: 12}, (_, i) => g(105, 79, [rc(103.5, 39, 3, i % 3 ? 4 : 8, 1.5, C.mute)], {rot: i * 30})),
  ...arc,
  ln(`M105 79V50M105 79L${hand}`, C.ink, 6),
  el(105, 79, 5, 5, C.red),
];
/**
 * The paper covers 66 to 144 across and 20 to 132 down. `lines` must keep within that and come
 * last, or the paper would hide them.
 */
const sheet = (lines: N[]): N[] => [rc(66, 24, 78, 112, 12, C.line), rc(66, 20, 78, 112, 12, C.white), ...lines];
/**
 * `x` and `y` are the left end of the stroke, not its middle. The tick goes down 7 units, then up
 * to 8 above the start, and is 18 wide: from 78 it ends at 96, short of the line at 106 in the
 * `test` motif.
 */
const tick = (x: number, y: number) => ln(`M${x} ${y}L${x + 6} ${y + 7}L${x + 18} ${y - 8}`, C.green, 6);
/**
 * Bars grow upwards from 128, where the top edge of the 4-unit base line lies. A fourth bar ends
 * at 165 and the base line at 168, so there is room for four. Colours repeat when there are fewer
 * than bars; the list must not be empty. In `mean` the heights 50, 86, 68 and 68 average 68, hence
 * its red line at 128 − 68 = 60.
 */
const bars = (heights: number[], colours: string[]): N[] => [
  ...heights.map((height, i) => rc(50 + i * 31, 128 - height, 22, height, 6, colours[i % colours.length]!)),
  ln('M42 130H168', C.mute, 4),
];
/**
 * The order matters to the motifs that pick by index: `report` starts at the second colour, and
 * `grid` uses the first four, which gives it diagonal stripes.
 */
const paints = [C.red, C.amber, C.green, C.sky, C.lilac];
/**
 * A slice of a pie with radius 54 around 105, 80. `from` and `to` are parts of a full turn,
 * clockwise from the top, so 0 to 0.25 is the upper right quarter. They must be less than a whole
 * turn apart: the cosine in `reach` falls to 0 there.
 */
const wedge = (from: number, to: number, colour: string) => {
  // The point on the rim at a given turn: 0 gives "105.0 26.0" and 0.25 gives "159.0 80.0". Sine
  // goes across and cosine up, which puts 0 at the top. Rounding also removes tiny remainders,
  // which could otherwise appear in the path as 3e-15.
  const at = (turn: number) =>
    `${(105 + 54 * Math.sin(turn * 2 * Math.PI)).toFixed(1)} ${(80 - 54 * Math.cos(turn * 2 * Math.PI)).toFixed(1)}`;
  // Where the two curves of the rim meet.
  const middle = (from + to) / 2;
  // Two halves, each short enough for one curve.
  const reach = 54 / Math.cos(((to - from) * Math.PI) / 2);
  // A control point, outside the rim, where the tangents at both ends of a half meet; that makes
  // the curves join without a corner. For a quarter, `reach` is 54 / cos 22.5° ≈ 58.4, and the
  // curve strays from the true circle by less than 0.2 units.
  const bend = (turn: number) =>
    `${(105 + reach * Math.sin(turn * 2 * Math.PI)).toFixed(1)} ${(80 - reach * Math.cos(turn * 2 * Math.PI)).toFixed(1)}`;
  // From the centre to the rim, along both curves and back. The control points lie halfway through
  // each half: for 0 to 0.25 the first curve bends at "127.4 26.0" and ends at "143.2 41.8". The
  // white outline keeps neighbouring slices apart.
  return sh(
    `M105 80L${at(from)}Q${bend((from + middle) / 2)} ${at(middle)}Q${bend((middle + to) / 2)} ${at(to)}Z`,
    colour,
    {s: C.white, w: 4},
  );
};
/**
 * Face and number scale with the radius, and both sit 1 unit above the centre. With radius 34 the
 * number is about 31 high, on a face about 48 wide, so `value` has to be short.
 */
const coins = (x: number, y: number, radius: number, value: string): N[] => [
  ...coin(x, y, radius),
  el(x, y - 1, radius * 0.7, radius * 0.66, '#ffe27a'),
  text(value, x, y - 1, radius * 0.9, '#a86a00'),
];
/**
 * `x` and `y` are the middle of the note, which reaches 44 to each side and 25 up and down; the
 * darker edge shows 3 units below it. The disc is slightly see-through, so some green tints it.
 */
const note = (x: number, y: number, value: string): N[] => [
  rc(x - 44, y - 22, 88, 50, 8, shade(C.green)),
  rc(x - 44, y - 25, 88, 50, 8, C.green),
  el(x, y, 18, 18, C.white, {o: 0.85}),
  text(value, x, y, 20, shade(C.green, 0.6)),
];
/**
 * The face begins 3 units above `y`, and the marks start at `y`. Thirteen marks, 11 apart, run
 * from 39 to 171 and so are centred on 105. Marks 0, 5 and 10 are longer; they end at `y + 16`,
 * above the unit.
 */
const ruler = (y: number, unit: string): N[] => [
  rc(28, y, 154, 40, 7, shade(C.yellow)),
  rc(28, y - 3, 154, 40, 7, C.yellow),
  ...Array.from({length: 13}, (_, i) => ln(`M${39 + i * 11} ${y}V${y + (i % 5 ? 9 : 16)}`, C.ink, 2)),
  text(unit, 105, y + 26, 15, C.ink),
];
/**
 * `size` is the distance from one square to the next, gap included. `fill` is asked for each
 * square, with column and row counted from 0 at the upper left.
 */
const squares = (columns: number, rows: number, size: number, fill: (column: number, row: number) => string): N[] =>
  Array.from({length: columns * rows}, (_, i) => {
    // Counts along the rows: with 5 columns, square 7 is column 2 of row 1.
    const [column, row] = [i % columns, Math.floor(i / columns)];
    // Centres the block on 105: 5 columns of 27 are 135 wide and start at 37.5.
    const x = 105 + (column - columns / 2) * size;
    // Each square gives up 1.5 units on every side, which leaves gaps of 3 between neighbours.
    return rc(x + 1.5, 80 + (row - rows / 2) * size + 1.5, size - 3, size - 3, 5, fill(column, row));
  });

/** Things in rows, above their number. */
function counted(name: string, rows: number[], colour: string): N[] {
  // The widest row sets the distance for all rows, across and down. Up to three things keep the
  // full 46; five get 148 / 5 = 29.6.
  const step = Math.min(46, 148 / Math.max(...rows));
  // Keeps the middle of all rows at 56, however many there are. For [2, 3] they are at 33 and 79,
  // so the things, about 42 high, end just above the card, which begins at 101.
  const top = 56 - ((rows.length - 1) * step) / 2;
  // Each row is centred by itself: two things stand at 82 and 128, above three at 59, 105 and 151.
  // The card shows the total, here 5. `rows` must not be empty, as `reduce` has no start value and
  // would throw.
  return [
    ...rows.flatMap((count, row) =>
      Array.from({length: count}, (_, i) =>
        thing(name, 105 + (i - (count - 1) / 2) * step, top + row * step, step * 0.92),
      ),
    ),
    ...card(String(rows.reduce((sum, count) => sum + count)), 105, 122, colour, 42),
  ];
}
/** The signs of a pattern in two rows; the last one is asked for. */
const pattern = (signs: string): N[] =>
  [...signs].flatMap((sign, i) => {
    // Three to a row, at 59, 105 and 151, with rows at 55 and 105. A seventh sign would land at
    // 155, almost at the lower edge, so six is the limit.
    const [x, y] = [59 + (i % 3) * 46, 55 + Math.floor(i / 3) * 50];
    // Raised by 2 because the card's rim adds 4 units below; card and rim together are then
    // centred on `y` like the things.
    if (sign === '?') return card('?', x, y - 2, C.amber, 38);
    // Any sign other than A, B and ? becomes a flower, which is how C gets its picture.
    return [thing({A: 'apple', B: 'fish'}[sign] ?? 'flower', x, y, 42)];
  });

/**
 * `draw` is a function, so that importing the motifs doesn't build the shapes of all of them.
 */
type Motif = {ground: string; draw: () => N[]};
/**
 * Checks each motif against the type one by one. `motifs` itself then needs no annotation, which
 * would widen its keys to plain strings and make `MotifName` useless.
 */
const on = (ground: string, draw: () => N[]): Motif => ({ground, draw});
/**
 * Pale grounds, not to be confused with the stronger `C.sky` and `C.lilac` used for the shapes.
 * `as const` makes the list a tuple, so each name is known to hold a colour.
 */
const [sky, sand, mint, rose, lilac] = ['#dff1ff', '#fff2cf', '#dcf7e8', '#ffe6ec', '#ece8ff'] as const;

/** By question maker; sums by their sign. Makers that the youngest children meet often also have motifs by argument. */
export const motifs = {
  count_5: on(rose, () => counted('flower', [2, 3], C.pink)),
  count_7: on(sky, () => counted('duck', [3, 4], C.sky)),
  count_9: on(sand, () => counted('apple', [4, 5], C.amber)),
  count_10: on(mint, () => counted('fish', [5, 5], C.teal)),
  'seq_10_-1': on(rose, () => [
    ...card('9', 56, 62, C.sky),
    ...card('8', 105, 80, C.lilac),
    ...card('?', 154, 98, C.red),
  ]),
  pat_AAB: on(rose, () => pattern('AABAA?')),
  pat_ABC: on(sky, () => pattern('ABCAB?')),
  pos_2: on(sand, () => [
    ...[-1, 1].flatMap(side => [
      thing(side < 0 ? 'fish' : 'duck', 105 + side * 38, 62, 58),
      ln(
        `M${105 + side * 16} 118H${105 + side * 60}L${105 + side * 48} 106M${105 + side * 60} 118L${105 + side * 48} 130`,
        side < 0 ? C.red : C.sky,
        7,
      ),
    ]),
  ]),
  pos_in: on(lilac, () => [
    thing('duck', 82, 70, 58),
    rc(42, 86, 80, 50, 8, shade(C.teal)),
    rc(42, 82, 80, 50, 8, C.teal),
    thing('butterfly', 154, 58, 46),
  ]),
  count: on(sky, () =>
    [1, 2, 3].flatMap(i => [thing('duck', 9 + i * 48, 66, 45), text(String(i), 9 + i * 48, 112, 30)]),
  ),
  match: on(mint, () => [
    ln('M60 56V104M105 56V104M150 56V104', C.white, 6),
    ...[60, 105, 150].flatMap(x => [thing('flower', x, 46), thing('butterfly', x, 114)]),
  ]),
  more: on(sand, () => [thing('apple', 76, 80, 84), thing('apple', 146, 102, 40)]),
  seq: on(lilac, () => [...card('5', 56, 80, C.red), ...card('6', 105, 80, C.amber), ...card('?', 154, 80, C.green)]),
  nth: on(sky, () => [
    rc(36, 108, 46, 34, 6, C.sky),
    rc(82, 92, 46, 50, 6, C.yellow),
    rc(128, 116, 46, 26, 6, C.orange),
    thing('duck', 105, 66, 52),
    text('1', 105, 118, 30, C.white),
  ]),
  sign: on(rose, () => [text('3', 56, 80, 64, C.red), text('<', 105, 80, 56), text('5', 154, 80, 64, C.sky)]),
  pos: on(mint, () => [
    rc(66, 84, 78, 56, 8, shade(C.orange)),
    rc(66, 80, 78, 56, 8, C.orange),
    thing('duck', 105, 56, 54),
  ]),
  pat: on(sand, () => [
    ...[0, 1, 2, 3].map(i => (i % 2 ? rc(i * 38 + 34, 64, 30, 30, 5, C.sky) : el(i * 38 + 48, 79, 16, 16, C.red))),
    ln('M34 112H176', C.white, 5),
  ]),
  bond: on(lilac, () => [
    ln('M105 52L66 108M105 52L144 108', C.mute, 5),
    ...plate(105, 46, 26, C.lilac),
    ...plate(66, 112, 24, C.red),
    ...plate(144, 112, 24, C.sky),
    ...[text('5', 105, 45, 34, C.white), text('2', 66, 111, 30, C.white), text('3', 144, 111, 30, C.white)],
  ]),
  plus: on(mint, () => big('+', C.green)),
  minus: on(sky, () => big('−', C.sky)),
  times: on(sand, () => big('×', C.amber)),
  divide: on(rose, () => big('÷', C.red)),
  word: on(sky, () => [
    sh('M44 28H166Q180 28 180 42V96Q180 110 166 110H92L66 132L70 110H44Q30 110 30 96V42Q30 28 44 28Z', C.white),
    ...[thing('apple', 64, 69), text('+', 105, 69, 34, C.mute), thing('apple', 146, 69)],
  ]),
  solid: on(lilac, () => [
    ...cube(74, 78, 34, C.sky),
    ...plate(146, 90, 28, C.red),
    el(137, 80, 7, 6, C.white, {o: 0.5}),
  ]),
  cubes: on(mint, () => [...cube(105, 68, 25, C.sky), ...cube(80, 106, 25, C.amber), ...cube(130, 106, 25, C.green)]),
  sort: on(sand, () =>
    [
      {x: 66, colour: C.red},
      {x: 144, colour: C.sky},
    ].flatMap(({x, colour}) => [
      el(x - 13, 62, 14, 14, colour),
      rc(x + 1, 46, 26, 26, 4, colour),
      rc(x - 32, 78, 64, 48, 9, shade(colour)),
      rc(x - 32, 74, 64, 48, 9, mix(colour, C.white, 0.25)),
    ]),
  ),
  odd: on(rose, () => [
    thing('apple', 76, 52),
    thing('apple', 134, 52),
    thing('apple', 76, 108),
    thing('fish', 134, 108, 52),
  ]),
  clock: on(sky, () => clock('129 93')),
  span: on(sand, () => clock('129 93', [sh('M105 79V40Q142 42 139 98Z', mix(C.yellow, C.white, 0.3))])),
  date: on(rose, () => [
    rc(52, 30, 106, 106, 14, C.line),
    rc(52, 26, 106, 106, 14, C.white),
    sh('M52 58V40Q52 26 66 26H144Q158 26 158 40V58Z', C.red),
    ...[76, 134].map(x => rc(x - 4, 16, 8, 22, 4, C.mute)),
    text('12', 105, 94, 50),
  ]),
  even: on(mint, () => [
    ln('M105 60V128M76 130H134M52 60H158', C.mute, 7),
    ...[52, 158].flatMap(x => [
      sh(`M${x - 26} 88Q${x} 112 ${x + 26} 88Z`, C.amber),
      ln(`M${x} 60L${x - 24} 88M${x} 60L${x + 24} 88`, C.mute, 2.5),
    ]),
    ...[
      thing('apple', 44, 78, 26),
      thing('apple', 62, 78, 26),
      thing('apple', 150, 78, 26),
      thing('apple', 168, 78, 26),
    ],
  ]),
  place: on(lilac, () => [
    ...Array.from({length: 10}, (_, i) => rc(62, 24 + i * 11.4, 20, 10, 2.5, i % 2 ? C.sky : mix(C.sky, C.white, 0.2))),
    ...[0, 1, 2].map(i => rc(112 + (i % 2) * 27, 112 - Math.floor(i / 2) * 27, 22, 22, 5, C.amber)),
  ]),
  line: on(sky, () => [
    ln('M34 106H176', C.mute, 5),
    ...[0, 1, 2, 3, 4].map(i => ln(`M${45 + i * 30} 98V114`, C.mute, 4)),
    ln('M45 92Q60 56 75 92M75 92Q90 56 105 92', C.white, 5),
    thing('duck', 134, 70, 46),
  ]),
  cash: on(mint, () => [...coins(76, 84, 34, '5'), ...coins(142, 92, 25, '1')]),
  change: on(sand, () => [...note(96, 62, '10'), ...coins(134, 108, 24, '1'), ...coins(82, 112, 20, '1')]),
  ruler: on(rose, () => [
    ...ruler(90, 'cm'),
    sh('M44 50H140L162 60L140 70H44Z', C.sky),
    sh('M140 50L162 60L140 70Z', '#ffe2b8'),
  ]),
  unit: on(sky, () => [...ruler(96, '100 cm'), ...card('1', 80, 52, C.green, 48), ...card('m', 130, 52, C.green, 48)]),
  angle: on(sand, () => [sh('M54 122H100Q98 96 84 84Z', C.yellow), ln('M54 122H164M54 122L126 44', C.ink, 8)]),
  fold: on(lilac, () => [
    thing('butterfly', 105, 82, 116),
    ...[0, 1, 2, 3, 4, 5].map(i => rc(103, 14 + i * 23, 4, 14, 2, C.white)),
  ]),
  ways: on(mint, () => [
    ln('M62 50L146 50M62 50L146 110M62 110L146 50M62 110L146 110', C.white, 5),
    ...plate(58, 50, 20, C.red),
    ...plate(58, 110, 20, C.amber),
    ...[50, 110].map((y, i) => rc(130, y - 19, 40, 38, 9, i ? C.lilac : C.sky)),
  ]),
  groups: on(rose, () =>
    [56, 105, 154].flatMap(x => [
      el(x, 86, 23, 36, C.white),
      thing('strawberry', x, 68, 32),
      thing('strawberry', x, 102, 32),
    ]),
  ),
  share: on(sand, () => [
    ln('M105 62L66 92M105 62L144 92', C.mute, 4),
    thing('mushroom', 105, 44, 48),
    ...[66, 144].flatMap(x => [el(x, 114, 32, 20, C.white), thing('mushroom', x, 108, 34)]),
  ]),
  chart: on(sky, () => bars([44, 78, 58, 96], paints)),
  mean: on(mint, () => [...bars([50, 86, 68, 68], [mix(C.sky, C.white, 0.2)]), ln('M42 60H168', C.red, 5)]),
  round: on(lilac, () => [
    ...[54, 38, 22].map((radius, i) => el(105, 80, radius, radius, i % 2 ? C.white : C.red)),
    text('≈', 105, 80, 30, C.white),
  ]),
  area: on(sand, () => squares(5, 4, 27, (column, row) => (column < 4 && row < 3 ? C.sky : C.white))),
  grid: on(lilac, () => squares(4, 4, 31, (column, row) => paints[(column + row) % 4]!)),
  part: on(rose, () => [
    wedge(0, 0.25, C.yellow),
    wedge(0.25, 0.5, C.orange),
    wedge(0.5, 0.75, C.orange),
    wedge(0.75, 1, C.orange),
  ]),
  gap: on(sky, () => [...card('x', 62, 80, C.violet, 56), text('= 7', 134, 80, 50)]),
  chance: on(mint, () => [
    rc(57, 36, 96, 96, 20, shade(C.red)),
    rc(57, 30, 96, 96, 20, C.red),
    ...[
      [82, 55],
      [128, 55],
      [105, 78],
      [82, 101],
      [128, 101],
    ].map(([x, y]) => el(x!, y!, 9, 9, C.white)),
  ]),
  shape: on(sky, () => [
    el(66, 60, 26, 26, C.red),
    rc(118, 35, 50, 50, 6, C.amber),
    sh('M105 92L136 138H74Z', C.green, {s: C.green, w: 6}),
  ]),
  make: on(sand, () => [...cube(78, 88, 30, C.lilac), star(142, 56, 19, C.yellow), ...cube(138, 106, 20, C.green)]),
  sums: on(mint, () => [
    rc(96, 14, 18, 20, 5, C.mute),
    ...plate(105, 84, 52, C.sky),
    el(105, 83, 41, 40, C.white),
    text('+ −', 105, 82, 36, C.sky),
  ]),
  test: on(sky, () => sheet([44, 76, 108].flatMap(y => [tick(78, y), rc(106, y - 4, 28, 7, 3.5, C.line)]))),
  report: on(rose, () =>
    sheet([
      star(105, 54, 18, C.yellow),
      ...[24, 36, 30].map((h, i) => rc(78 + i * 20, 120 - h, 14, h, 4, paints[i + 1]!)),
    ]),
  ),
};
/**
 * Follows the keys above, so a new motif is accepted as soon as it is added, and renaming one
 * makes the type checker point out where the old name is still used.
 */
export type MotifName = keyof typeof motifs;
