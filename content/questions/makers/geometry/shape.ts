import {C, el, ln, rc} from '../../../art/kit';
import {squareAt} from '../../groups';
import {circle, isAlso, parallelogram, rectangle, rhombus, square, trapezium, triangle} from '../../shapes';
import {byPlacingOne} from '../shared/answering';
import {type Form, grown, makerOf} from '../shared/forms';
import {some} from '../shared/lists';
import {marker} from '../shared/options';
import {ground, onCard} from '../shared/pictures';
import {nthPlace} from '../shared/words';
import {sorted} from './boards';
import {among, drawn, howMany, kindCards, kindOfThing, nameOfKind} from './lookalikes';
import {sortKinds, whichKind, whichThing} from './lookalikes';
import {paints, paper, path, type Point} from './plane';

const first = among([circle, square], [circle, square, triangle]);
const triangles = among([triangle], [circle, square, rectangle]);
const fourSided = [parallelogram, trapezium, rhombus, rectangle];
const quadrilaterals = among(fourSided, [...fourSided, triangle]);

const collectTriangles: Form = (random, hard) => {
  const piece = (kind: typeof triangle, colour: string) => ({
    label: kind.name,
    show: onCard(drawn(random, hard, kind, colour)),
  });
  const pieces = some(random, paints, grown(random, hard, 2, 3)).map(colour => piece(triangle, colour));
  const spare = some(random, [circle, square, rectangle], grown(random, hard, 2, 3)).map(kind =>
    piece(kind, random.pick(paints)),
  );
  return {
    ask: {zh: '把三角形都放进盒子里', en: 'Put all the triangles in the box.'},
    ...sorted(random, [{label: triangle.name, sign: triangle.looks[0]!(C.night), pieces}], spare),
  };
};

const properties = [
  {kind: trapezium, zh: '只有一组对边平行', en: 'only one pair of parallel sides'},
  {kind: parallelogram, zh: '有两组对边平行', en: 'two pairs of parallel sides'},
  {kind: rhombus, zh: '的四条边一样长', en: 'four equal sides'},
  {kind: rectangle, zh: '有四个直角', en: 'four right angles'},
];
const byProperty: Form = (random, hard) => {
  const {kind, zh, en} = random.pick(properties);
  const others = [...fourSided, triangle].filter(other => !isAlso(other, kind));
  return {
    ask: {zh: `哪个图形${zh}？`, en: `Which shape has ${en}?`},
    show: [],
    ...kindCards(random, hard, [kind, ...some(random, others, 2)]),
  };
};

/** Two sides are drawn on squared paper; the places on offer lie in the row of the missing corner. */
const fourthCorner: Form = (random, hard) => {
  const cell = 20;
  const [width, height, lean] = [grown(random, hard, 4, 6), random.whole(3, 5), random.pick([-2, -1, 1, 2])];
  const [left, base] = [random.whole(2, 3), random.whole(7, 8)];
  const mirrored = random.part() < 0.5;
  const at = (column: number, row: number): Point => [
    mirrored ? 300 - column * cell : 20 + column * cell,
    10 + row * cell,
  ];
  const corners = [at(left + lean, base - height), at(left, base), at(left + width, base)];
  const missing = left + lean + width;
  const offers = [-4, -2, 0, 2, 4].map(by => missing + by).filter(column => column > left + lean + 1 && column < 15);
  const start = random.pick([0, 1, 2].filter(i => i + 3 <= offers.length && offers.slice(i, i + 3).includes(missing)));
  const shown = offers.slice(start, start + 3);
  const spots = shown.map(column => at(column, base - height));
  const colour = random.pick(paints);
  return {
    ask: {zh: '把星星放在平行四边形的第四个顶点上', en: 'Put the star on the parallelogram’s fourth corner.'},
    show: [
      ground(random),
      paper([20, 10], 14, 9, cell),
      ln(path(corners), colour, 4),
      ...corners.map(([x, y]) => el(x, y, 5, 5, C.ink)),
      ...spots.map(([x, y]) => rc(x - 3, y - 3, 6, 6, 3, C.mute)),
    ],
    ...byPlacingOne(
      marker,
      spots.map((spot, i) => ({...squareAt(...spot, 36), label: nthPlace(i)})),
      shown.indexOf(missing),
    ),
  };
};

const roundOrSquare = sortKinds(among([circle, square], [circle, square]));
export const shape = makerOf({
  2: [whichKind(first), whichThing(first), kindOfThing(first), howMany(first), roundOrSquare, roundOrSquare],
  3: [
    whichKind(triangles),
    whichThing(triangles),
    kindOfThing(triangles),
    howMany(triangles),
    howMany(triangles),
    collectTriangles,
    sortKinds(triangles),
  ],
  4: [
    whichKind(quadrilaterals),
    nameOfKind(quadrilaterals),
    howMany(quadrilaterals),
    byProperty,
    fourthCorner,
    sortKinds(among(fourSided, fourSided)),
  ],
});
