// The list of formulas that the app can explain, each kind with one of them worked out. It lies on the CDN.
import {head} from '../cast';
import {put} from '../items';
import {C, g, rc, shade, type Language, type N} from '../kit';
import {letter, widthOf} from '../letter';
import {spark} from '../parts';
import type {Picture} from '../render';

/** In a formula, "1/2" is a stacked fraction and "=" begins the next step. */
const kinds: {title: Record<Language, string>; colour: string; formula: string; steps: string}[] = [
  {
    title: {zh: '加法和减法', en: 'Adding and subtracting'},
    colour: C.sky,
    formula: '346 + 275 − 121',
    steps: '= 621 − 121 = 500',
  },
  {
    title: {zh: '乘法和除法', en: 'Multiplying and dividing'},
    colour: C.teal,
    formula: '24 × 3 ÷ 8',
    steps: '= 72 ÷ 8 = 9',
  },
  {title: {zh: '混合运算', en: 'Mixed operations'}, colour: C.orange, formula: '50 − 6 × 7', steps: '= 50 − 42 = 8'},
  {
    title: {zh: '带括号的算式', en: 'Brackets'},
    colour: C.lilac,
    formula: '72 ÷ [(9 − 6) × 3]',
    steps: '= 72 ÷ [3 × 3] = 72 ÷ 9 = 8',
  },
  {
    title: {zh: '填空', en: 'Missing numbers'},
    colour: C.pink,
    formula: '26 − (    ) = 17',
    steps: '(    ) = 26 − 17 = 9',
  },
  {title: {zh: '小数', en: 'Decimals'}, colour: C.blue, formula: '5.6 + 1.7 − 2.55', steps: '= 7.3 − 2.55 = 4.75'},
  {title: {zh: '分数', en: 'Fractions'}, colour: C.green, formula: '1/2 + 1/3', steps: '= 3/6 + 2/6 = 5/6'},
  {
    title: {zh: '带分数', en: 'Mixed numbers'},
    colour: C.red,
    formula: '2 1/2 − 3/4',
    steps: '= 10/4 − 3/4 = 7/4 = 1 3/4',
  },
];

const [WIDTH, HEIGHT] = [375, 1600];
const MARGIN = 16;
/**
 * Divides the height among the kinds, with a margin above each panel and one below the last: 1584
 * / 8 = 198, which leaves panels of 182. The text inside doesn't shrink along: with ten kinds the
 * white face would be 136.4 high, while the steps are still centred at 141.
 */
const STEP = (HEIGHT - MARGIN) / kinds.length;
const PANEL = {w: WIDTH - 2 * MARGIN, h: STEP - MARGIN};
const BAND = 46;

/** One line of a formula around `x`, the middle of its digits at `y`. */
function line(formula: string, x: number, y: number, size: number, colour: string): N[] {
  const small = size * 0.8;
  // Letters are placed by their baseline. Taking digits as 0.7 of the font size tall, half of that
  // lies below the middle: 9.8 at size 28.
  const baseline = (middle: number, font: number) => middle + font * 0.35;
  // The capturing group makes `split` keep the fractions: "1/2 + 1/3" gives "", "1/2", " + ",
  // "1/3" and "". The pieces are measured first, because the start of the line depends on their
  // total width.
  const pieces = formula.split(/(\d+\/\d+)/).map(text => {
    const [above, below] = text.split('/');
    if (above === undefined || below === undefined) return {width: widthOf(text, size), above: text};
    // The wider of the two numbers counts. The extra 4 lets the bar stick out by 2 at either side
    // of it.
    return {width: Math.max(widthOf(above, small), widthOf(below, small)) + 4, above, below};
  });
  // Begins half the total width left of `x`, then moves on piece by piece, so the pieces have to
  // be visited in order.
  let left = x - pieces.reduce((sum, {width}) => sum + width, 0) / 2;
  return pieces.flatMap(({width, above, below}) => {
    const middle = left + width / 2;
    // Comes before the early return so that plain and blank pieces also take up their width.
    left += width;
    if (below === undefined) return above.trim() ? letter(above, middle, baseline(y, size), size, colour) : [];
    // Upper and lower number lie half a font size from the line's middle, with the bar across it.
    // At size 28 that is 14 up and 14 down, in digits of 22.4, around a bar 2.24 thick.
    return [
      letter(above, middle, baseline(y - size * 0.5, small), small, colour),
      rc(middle - width / 2, y - size * 0.04, width, size * 0.08, size * 0.04, colour),
      letter(below, middle, baseline(y + size * 0.5, small), small, colour),
    ];
  });
}

function panel(y: number, language: Language, {title, colour, formula, steps}: (typeof kinds)[number]): N {
  const middle = PANEL.w / 2;
  // Drawn from the panel's own corner and then moved into place. The second coloured strip squares
  // off the band's lower corners: it is 22 high and so covers their radius of 20.
  return g(
    0,
    0,
    [
      rc(0, 6, PANEL.w, PANEL.h - 6, 20, C.cloudEdge),
      rc(0, 0, PANEL.w, PANEL.h - 6, 20, C.white),
      rc(0, 0, PANEL.w, BAND, 20, shade(colour)),
      rc(0, BAND - 22, PANEL.w, 22, 0, shade(colour)),
      letter(title[language], middle, BAND / 2 + 7, 19, C.white),
      ...line(formula, middle, BAND + 41, 28, C.ink),
      ...line(steps, middle, BAND + 95, 21, shade(colour, 0.45)),
    ],
    {x0: MARGIN, y0: y},
  );
}

/**
 * The languages differ in the titles alone. The head and the spark come after the panels because
 * they overlap the first one.
 */
const picture = (language: Language): Picture => ({
  w: WIDTH,
  h: HEIGHT,
  kids: [
    rc(0, 0, WIDTH, HEIGHT, 0, C.paper),
    ...kinds.map((kind, place) => panel(MARGIN + place * STEP, language, kind)),
    put(WIDTH - 66, 4, [head('blue')], 0.42),
    spark(WIDTH - 74, 24, 6, C.yellow),
  ],
});

/** By file on the CDN. */
export const formulaKinds = () => ({
  'static/formula_kinds_zh.png': picture('zh'),
  'static/formula_kinds_en.png': picture('en'),
});
