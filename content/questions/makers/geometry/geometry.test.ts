/*
 * Checks geometry questions by solving them again from their drawings: shapes, piles, mirror
 * pictures, angles and areas are measured from the drawn leaves, with written numbers used where
 * the question gives them. Each solver pairs a pattern for the English question with a function
 * that works out the answer, and groups in the pattern arrive as further arguments. The helpers at
 * the top measure closed outlines by their corners in drawing order, and the groups of tests build
 * their own readers on them. Answers for several places are joined with a bar, in the order of the
 * places.
 */
import {C} from '../../../art/kit';
import {makeQuestion} from '../../makeQuestion';
import {total} from '../shared/lists';
import {
  bearing,
  distance,
  expectPlaceable,
  expectSolved,
  halvesOf,
  type Leaf,
  leaves,
  numbersIn,
  pathsIn,
  type Seen,
  skillsOf,
  type Solver,
  wordsIn,
} from '../shared/testing';
import {geometry} from '.';
import type {Point} from './plane';

const next = (corners: Point[], i: number) => corners[(i + 1) % corners.length]!;
const sidesOf = (corners: Point[]) => corners.map((corner, i) => distance(corner, next(corners, i)));
/**
 * The outer subtraction folds differences above 180 back: bearings of 350 and 10 differ by 340 and
 * give 180 - 160 = 20. The result is a whole number from 0 to 180, so a corner that points inwards
 * reads as its smaller angle.
 */
const opening = ([a, vertex, b]: Point[]) =>
  Math.round(180 - Math.abs(180 - Math.abs(bearing(vertex!, a!) - bearing(vertex!, b!))));
/**
 * For the first corner, at(-1) fetches the last one, which closes the outline.
 */
const anglesOf = (corners: Point[]) =>
  corners.map((corner, i) => opening([corners.at(i - 1)!, corner, next(corners, i)]));
/**
 * Keeps the order of first appearance, so lists that are to be compared must be sorted beforehand.
 */
const unique = (values: unknown[]) => [...new Set(values)].join();
/** For each box, the pieces that belong in it by its label. */
const sortedBy = ({board, those}: Seen, belongs: (label: string) => Parameters<Seen['those']>[0]) =>
  board!.targets.map(({label}) => those(belongs(label!.en))).join('|');

test.each(skillsOf(Object.keys(geometry)).map(({code}) => code))('%i has pieces to place', code =>
  expectPlaceable(code),
);

test('flat shapes: no other card or figure is of the kind asked for', () => {
  // Returns every name that fits, not just the narrowest: a square is also a rectangle, a rhombus
  // and a parallelogram, so a card showing one counts as right for each of these. The keys also
  // hold the descriptions used as labels or answers, split at the comma.
  function kindsOf({node, points}: Leaf) {
    if (node.t === 'el') return ['circle'];
    if (points.length === 3) return ['triangle'];
    const angles = anglesOf(points);
    // Two neighbouring angles that add up to 180 mean that the sides leading away from their
    // shared side are parallel. Angles 0 and 1 test one pair of sides, angles 1 and 2 the other.
    const pairs = [0, 1].filter(i => total(angles.slice(i, i + 2)) === 180).length;
    const isRight = angles.every(angle => angle === 90);
    // Side lengths may differ by just under 1 percent, which allows for rounded coordinates.
    const isEven = Math.max(...sidesOf(points)) / Math.min(...sidesOf(points)) < 1.01;
    return Object.entries({
      'trapezium,only one pair of parallel sides': pairs === 1,
      'parallelogram,two pairs of parallel sides': pairs === 2,
      'rectangle,four right angles': isRight,
      'rhombus,four equal sides': isEven,
      square: isRight && isEven,
    }).flatMap(([names, holds]) => (holds ? names.split(',') : []));
  }
  const is = (kind: string) => (card: Leaf[]) => kindsOf(card[0]!).includes(kind);
  const solvers: Solver[] = [
    [/^Which (?:one is a|shape has) (.+)\?/, ({those}, kind) => those(is(kind))],
    [/^Put all the (triangle)s/, ({those}, kind) => those(is(kind))],
    [/called/, ({those, picture}) => those((_, {value}) => is(value)(picture.slice(1)))],
    [/^How many (rhombus|\w+?(?=s ))/, ({picture}, kind) => picture.slice(1).filter(leaf => is(kind)([leaf])).length],
    [
      /^Sort/,
      seen =>
        sortedBy(
          seen,
          kind =>
            (card, {label}) =>
              card.length > 1 ? label?.en === kind : is(kind)(card),
        ),
    ],
    [
      /fourth corner/,
      ({picture, starOn}) =>
        starOn(spot => is('parallelogram')([{...picture[3]!, points: [...picture[3]!.points, spot]}])),
    ],
  ];
  expectSolved(['shape'], solvers, /looks? like/);
});

describe('piles of blocks', () => {
  /** Each block is drawn as left side, top and front. */
  function blocksOf(picture: Leaf[]) {
    // The first path with four corners belongs to no block. After it, the faces come in threes.
    const faces = pathsIn(picture, 4).slice(1);
    const fronts = faces.filter((_, i) => i % 3 === 2);
    const edge = distance(fronts[0]![0]!, fronts[0]![1]!);
    // The largest y is the lowest point, since y runs down. If there is no front row, this is the
    // base of the back row.
    const floor = Math.max(...fronts.map(front => front[2]![1]));
    // The shift, in edges, that a block's place in the drawing gets from one step forward, taken
    // from the left edge of the first top face.
    const [slantX, slantY] = [0, 1].map(axis => (faces[1]![0]![axis]! - faces[1]![3]![axis]!) / edge);
    return fronts.map((front, i) => {
      const [x, y] = front[3]!;
      // Front blocks stand a whole number of edges above the floor, while those behind are off by
      // the slant. If the slant were 0.4, a back block on the ground would have 0.4 here, hence
      // row 1, and 0.4 - 0.4 = 0 for its height.
      const above = (floor - y) / edge;
      const row = Math.abs(above - Math.round(above)) > 0.1 ? 1 : 0;
      // Front blocks have their sideways shift taken away, so that a block and the one behind it
      // get the same column.
      const column = Math.round((x - fronts[0]![0]![0]) / edge + slantX! * (row - 1) + 0.01);
      return {
        column,
        row,
        up: Math.round(above - slantY! * row),
        top: faces[3 * i + 1]!,
        later: faces.slice(3 * i + 3),
      };
    });
  }
  const outline = (cells: number[][]) => {
    const least = [0, 1].map(axis => Math.min(...cells.map(cell => cell[axis]!)));
    // Moving the least value on each axis to 0 makes patterns comparable wherever they were drawn.
    // Dropping repeats flattens a pile, as blocks behind one another land on the same cell.
    return unique(cells.map(cell => cell.map((at, axis) => Math.round(at - least[axis]!)).join(':')).toSorted());
  };
  // Heights and rows are negated because y runs down and because the back row lies on the left
  // when seen from the left. Any other side counts as the top.
  const viewOf = (picture: Leaf[], side: string) =>
    outline(
      blocksOf(picture).map(({column, row, up}) => ({front: [column, -up], left: [-row, -up]})[side] ?? [column, -row]),
    );
  // Squares of a view are the rectangles with an outline. Dividing by their width turns positions
  // into cells, so the size at which a view is drawn doesn't matter.
  const flat = (picture: Leaf[]) =>
    outline(picture.flatMap(({node}) => (node.t === 'rc' && node.s ? [[node.x / node.w, node.y / node.w]] : [])));

  test('numbers and views match the drawn blocks', () => {
    expectSolved(
      ['cubes'],
      [
        [/blocks are there/, ({picture}) => blocksOf(picture).length],
        [/^Which pile/, ({those, said}) => those(card => blocksOf(card).length === said[0])],
        [
          /under each pile/,
          ({picture}) =>
            halvesOf(picture)
              .map(half => blocksOf(half).length)
              .join('|'),
        ],
        [/from the (\w+)/, ({those, picture}, side) => those(card => flat(card) === viewOf(picture, side))],
        [/^From which/, ({those, picture}) => those((_, {value}) => viewOf(picture, value) === flat(picture))],
        [/^Match each picture/, seen => sortedBy(seen, side => card => flat(card) === viewOf(seen.picture, side))],
      ],
    );
  });

  test('the top of every tower can be seen', () => {
    // Seen from a point inside a face, its sides span 360 degrees together; from outside they span
    // less. The four angles are rounded separately and can lose 2 degrees in all, so 356 leaves
    // room for that.
    const covers = (face: Point[], point: Point) =>
      total(face.map((corner, i) => opening([corner, point, next(face, i)]))) > 356;
    const questions = Array.from({length: 300}, (_, seed) => makeQuestion(1611, seed));
    for (const {id, show} of questions.filter(({ask}) => ask.en.includes('are there'))) {
      const blocks = blocksOf(leaves(show));
      // The highest block of each tower: no other block in the same column and row is above it.
      const tops = blocks.filter(a => !blocks.some(b => b.column === a.column && b.row === a.row && b.up > a.up));
      // Only faces drawn later can paint over a top, so earlier ones aren't looked at. The point
      // tested lies inside the top face towards its right corner, as the weights 0.15, 0.65 and
      // 0.2 add up to 1; the rest of the face may be covered.
      const hidden = tops.filter(({top: [left, right, back], later}) => {
        const nearRight = (axis: 0 | 1) => 0.15 * left![axis] + 0.65 * right![axis] + 0.2 * back![axis];
        return later.some(face => covers(face, [nearRight(0), nearRight(1)]));
      });
      // The id is compared along with the number so that a failure shows which question it was.
      expect([id, hidden.length]).toEqual([id, 0]);
    }
  });
});

test('mirror pictures: the right figure folds onto itself, and no other does', () => {
  // Reflects each corner in a line through the given point and asks for a corner within 1 unit of
  // the image. Dividing by 90 instead of 180 doubles the angle, as a reflection needs, and the
  // sine is negated because y runs down. At 90 degrees the cosine is -1 and the sine 0, so x is
  // flipped and y stays.
  function foldsAlong(corners: Point[], [x, y]: Point, degrees: number) {
    const [cos, sin] = [Math.cos((degrees * Math.PI) / 90), -Math.sin((degrees * Math.PI) / 90)];
    return corners
      .map(([a, b]): Point => [x + (a - x) * cos + (b - y) * sin, y + (a - x) * sin - (b - y) * cos])
      .every(image => corners.some(corner => distance(corner, image) < 1));
  }
  // Tries four directions, all through the middle of the card, so an axis elsewhere would go
  // unnoticed.
  const isSymmetric = ([figure]: Leaf[]) => [0, 45, 90, 135].some(turn => foldsAlong(figure!.points, [50, 50], turn));
  /** Squares by their distance from the axis and from the top. */
  const squaresOf = (picture: Leaf[], axis: number) => {
    const all = picture.flatMap(({node}) => (node.t === 'rc' && node.s ? [node] : []));
    // The distance has no sign, so a half and its mirror image give the same text, and dividing by
    // the width cancels the scale: the square next to the axis gives 0.5 both on a card and in the
    // large picture.
    const cells = all.map(({x, y, w}) => `${Math.abs(x + w / 2 - axis) / w}:${(y - all[0]!.y) / w}`);
    return cells.toSorted().join();
  };
  // Angles depend neither on size nor on mirroring, so they can match a half with its whole.
  // Corner 0 is left out because it lies on the axis, where the two outlines go on differently.
  // The shortest half has five corners, so 1 to 3 exist and lie off the axis in every figure.
  const profile = (corners: Point[]) => anglesOf(corners).slice(1, 4);
  expectSolved(
    ['fold'],
    [
      [/has (a|no) line/, ({those}, word) => those(card => isSymmetric(card) === (word === 'a'))],
      [
        /^Which fold/,
        ({those}) =>
          those(([figure, line]) => foldsAlong(figure!.points, [50, 50], bearing(line!.points[0]!, [50, 50]))),
      ],
      [
        /^Cut/,
        ({those, picture}) => {
          const half = profile(pathsIn(picture)[0]!);
          // Two degrees of tolerance, because the half and the card are drawn at different scales
          // and the angles are rounded.
          return those(([whole]) => profile(whole!.points).every((angle, i) => Math.abs(angle - half[i]!) < 2));
        },
      ],
      [/^Which half/, ({those, picture}) => those(card => squaresOf(card, 20) === squaresOf(picture, 160))],
      [
        /^Fill/,
        ({spots, picture}) => {
          // Looks for a white sign on the other side of the axis at x 160, where x becomes 320 -
          // x. The distance is taken to the sign's first corner and not to its middle, hence 16
          // units; the next cell is 46 away.
          const signAt = ([x, y]: Point) =>
            picture.find(
              ({node, points}) => node.f === C.white && node.t === 'sh' && distance(points[0]!, [320 - x, y]) < 16,
            );
          // By their corners.
          return spots.map(spot => ({10: 'star', 4: 'diamond'})[signAt(spot)?.points.length ?? 0] ?? '').join('|');
        },
      ],
    ],
  );
});

test('the drawn angles and lines match their answers', () => {
  // An angle is an unfilled path of three points with the vertex in the middle, the order that
  // opening expects. Without such a path the result is undefined, which is how cards that show no
  // angle are told apart.
  const armsOf = (picture: Leaf[]) =>
    picture.find(({node, points}) => node.f === 'none' && points.length === 3)?.points;
  const degreesOf = (picture: Leaf[]) => opening(armsOf(picture)!);
  // 180 has to be caught first, or it would count as obtuse. Otherwise the sign picks the name: 89
  // gives index 0, 90 gives 1 and 91 gives 2.
  const kindOf = (degrees: number) =>
    degrees === 180 ? 'straight' : ['acute', 'right', 'obtuse'][Math.sign(degrees - 90) + 1];
  const narrowFirst = ({options}: Seen) =>
    options.toSorted((a, b) => degreesOf(leaves(a.show)) - degreesOf(leaves(b.show))).map(({value}) => value);
  const relationOf = (lines: Point[][]) => {
    const [one, other] = lines.map(([from, to]) => bearing(from!, to!));
    // The remainder makes the direction in which a line was drawn irrelevant: differences of 0 and
    // 180 both mean parallel, 90 and 270 both mean perpendicular.
    return {0: 'parallel', 90: 'perpendicular'}[Math.round(Math.abs(one! - other!)) % 180] ?? 'neither';
  };
  // Some questions write an angle instead of drawing it. Those solvers try the number first and
  // measure the drawing when there is none.
  expectSolved(
    ['angle'],
    [
      [/is an angle|all the angles/, ({those}) => those(card => Boolean(armsOf(card)))],
      [/angles are inside/, ({picture}) => anglesOf(picture.at(-1)!.points).filter(angle => angle < 160).length],
      [
        /right angles does/,
        ({picture}) => anglesOf(picture.at(-1)!.points).filter(angle => Math.abs(angle - 90) < 15).length,
      ],
      [
        /names on the parts/,
        ({picture}) =>
          pathsIn(picture)
            .slice(0, 3)
            .map(([start]) => (distance(start!, armsOf(picture)![1]!) < 1 ? 'vertex' : 'arm'))
            .join('|'),
      ],
      [/(?:is an?|all the) (\w+) angle/, ({those}, kind) => those(card => kindOf(degreesOf(card)) === kind)],
      [/^What kind/, ({said, picture}) => kindOf(said[0] ?? degreesOf(picture))],
      [
        /^Sort the angles/,
        seen =>
          sortedBy(
            seen,
            kind =>
              (card, {value}) =>
                kindOf(parseInt(value) || degreesOf(card)) === kind,
          ),
      ],
      [/the (largest|smallest)\?/, (seen, end) => narrowFirst(seen).at(end === 'largest' ? -1 : 0)],
      [/^Order/, seen => narrowFirst(seen).join('|')],
      [
        /is larger/,
        ({picture}) => {
          const [a, b] = halvesOf(picture).map(degreesOf);
          // With 40 on the left and 60 on the right the sign is -1, which picks B.
          return ['B', 'same', 'A'][Math.sign(a! - b!) + 1];
        },
      ],
      [/is this angle/, ({picture}) => degreesOf(picture)],
      [
        /star on the arm/,
        ({picture, said, starOn}) => {
          // The last path with two points is the arm already drawn, starting at the vertex.
          const [vertex, end] = pathsIn(picture, 2).at(-1)!;
          return starOn(spot => opening([end!, vertex!, spot]) === said[0]);
        },
      ],
      [
        /third angle|isosceles/,
        ({picture}) => {
          const corners = picture[1]!.points;
          // Finds the corner a label belongs to by how unequally the label splits its angle. The
          // small share for distance decides when the label lies on the halving line of several
          // corners, as in an equilateral triangle: 20 units count as much as 1 degree.
          const angleAt = ({points: [label]}: Leaf) => {
            // A label lies on the line that halves its angle.
            const skew = corners.map(
              (corner, i) =>
                Math.abs(opening([corners.at(i - 1)!, corner, label!]) - opening([next(corners, i), corner, label!])) +
                distance(corner, label!) / 20,
            );
            return anglesOf(corners)[skew.indexOf(Math.min(...skew))];
          };
          const labels = picture.filter(({node}) => node.t === 'tx');
          const asked = labels.find(label => wordsIn([label])[0] === '?')!;
          // The written angles are checked too. If one is wrong, the result is undefined and can't
          // pass for an answer.
          const areTrue = labels.every(label => label === asked || wordsIn([label])[0] === `${angleAt(label)}°`);
          return areTrue ? angleAt(asked) : undefined;
        },
      ],
      [
        /make a triangle/,
        ({options, those}) => {
          // Taking away the card that doesn't belong must leave 180: for 50, 60, 70 and 80 the sum
          // is 260, and 260 - 80 = 180, so the other three are chosen.
          const sum = total(options.map(({value}) => parseInt(value)));
          return those((_, {value}) => sum - parseInt(value) !== 180);
        },
      ],
      [/two lines are (\w+)/, ({those}, relation) => those(card => relationOf(pathsIn(card)) === relation)],
      [/^Are these/, ({picture}) => relationOf(pathsIn(picture))],
      [/^Parallel or/, seen => sortedBy(seen, relation => card => relationOf(pathsIn(card)) === relation)],
      [
        /is (\w+) to line a/,
        ({picture}, relation) =>
          wordsIn(picture)
            .filter((_, i) => i && relationOf([pathsIn(picture)[0]!, pathsIn(picture)[i]!]) === relation)
            .join(),
      ],
    ],
  );
});

test('perimeters and areas follow from the drawn squares and the written lengths', () => {
  const tilesOf = (picture: Leaf[]) => picture.flatMap(({node}) => (node.t === 'rc' && node.s ? [node] : []));
  // A path with three corners is half a square, so two of them count as one.
  const squaresIn = (picture: Leaf[]) => tilesOf(picture).length + pathsIn(picture, 3).length / 2;
  /** The sides of tiles that no other tile touches; a tile is `w` by `h`. */
  function wayRound(picture: Leaf[], w = 1, h = w) {
    const tiles = tilesOf(picture);
    // Counts tiles that have a neighbour starting at their right or lower edge. Looking in just
    // these two directions finds each shared side once.
    const joints = (across: number, down: number) =>
      tiles.filter(a => tiles.some(b => distance([a.x + across * a.w, a.y + down * a.h], [b.x, b.y]) < 1)).length;
    // Each joint hides two sides, one from each tile, hence the common factor 2. Three unit
    // squares in a row have 2 joints: 2 * (3 * 2 - 2) = 8.
    return 2 * (tiles.length * (w + h) - joints(1, 0) * h - joints(0, 1) * w);
  }
  const lengthsIn = (picture: Leaf[]) => numbersIn(wordsIn(picture));
  // A single length stands for a square, as the height falls back to the width: 5 gives a
  // perimeter of 20, while 4 and 3 give 14.
  const measure = (name: string, [w = 0, h = w]: number[]) => (name === 'area' ? w * h : 2 * w + 2 * h);
  const each = (picture: Leaf[], read: (half: Leaf[]) => number) => halvesOf(picture).map(read).join('|');
  // Where a side is missing, each card's number is tried as that side together with the written
  // one, and the card that yields the stated perimeter or area is right.
  expectSolved(
    ['area'],
    [
      [/all the way round/, ({picture}) => wayRound(picture)],
      [/are joined. What/, ({picture, written}) => wayRound(picture, ...written)],
      [/^(?:These s|S)quares/, ({picture}) => each(picture, half => wayRound(half, ...lengthsIn(half)))],
      [/perimeter of this shape/, ({written}) => total(written)],
      [/the (\w+) of this/, ({written}, name) => measure(name, written)],
      [/^Put the (\w+) in/, ({picture}, name) => each(picture, half => measure(name, lengthsIn(half)))],
      [
        /^The (\w+) is/,
        ({those, said, written}, name) => those((_, {value}) => measure(name, [...written, Number(value)]) === said[0]),
      ],
      [/coloured shape/, ({picture}) => squaresIn(picture)],
      [/^How many squares/, ({picture}) => each(picture, squaresIn)],
      [
        /the (largest|smallest)/,
        ({options, those}, end) => {
          // Measured over all the options, since whether a card is the largest or smallest depends
          // on the others.
          const areas = options.map(({show}) => squaresIn(leaves(show)));
          return those(card => squaresIn(card) === (end === 'largest' ? Math.max(...areas) : Math.min(...areas)));
        },
      ],
    ],
  );
});
