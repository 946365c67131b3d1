/*
 * Builds questions about piles of blocks: counting them, finding or labelling a pile by its
 * number, and matching a pile to its flat views. A pile is two rows of column heights, back and
 * front, and both the drawing and the views are worked out from it. The counting forms have pileOf
 * raise a new pile to a chosen number, while the view forms take one from the fixed list viewable
 * through onShow, which also hands back a function that draws views of that same pile. In lists
 * passed to the card helpers, the right answer stands first.
 */
import {C, type N, tx} from '../../../art/kit';
import {card, inset, wholePicture} from '../../groups';
import type {Random} from '../../Random';
import type {Box} from '../../types';
import {byNumberCard, byPictureCard, byPlacingPieces, byWordCard} from '../shared/answering';
import {type Form, grown, makerOf} from '../shared/forms';
import {range, some, total} from '../shared/lists';
import {ground} from '../shared/pictures';
import {drawPile, type Pile} from './blocks';
import {slot, withNumberTiles} from './boards';
import {arrow, paints, type Point, squares} from './plane';

/** Hard piles have a front row, which hides blocks that must be counted too. */
function pileOf(random: Random, hard: number, count: number): Pile {
  // A front row needs more than 2 blocks in all and takes at most two fifths of them: of 8 blocks
  // at most 3, so that 5 or more stay behind to carry the height limit used below.
  const inFront = count > 2 && random.part() < hard ? random.whole(1, Math.floor(count / 2.5)) : 0;
  const inBack = count - inFront;
  // Back towers stop at 3, so 7 back blocks need at least 3 columns. Each back column starts with
  // one block, so there can't be more columns than back blocks.
  const across = random.whole(Math.ceil(inBack / 3), Math.min(inBack, inFront ? 3 : 4));
  const [back, front] = [range(across).map(() => 1), range(across).map(() => 0)];
  const raise = (row: number[], limit: (column: number) => number) => {
    row[random.pick(range(across).filter(column => row[column]! < limit(column)))]! += 1;
  };
  while (total(back) < inBack) raise(back, () => 3);
  // The front is filled last, because its limits depend on the finished back heights: a back tower
  // of 3 allows 2 in front of it, a tower of 2 or 1 allows 1. No front tower therefore rises above
  // the one behind it.
  while (total(front) < inFront) raise(front, column => Math.max(1, back[column]! - 1));
  return {back, front};
}

const countBlocks =
  (most: number): Form =>
  (random, hard) => {
    const count = grown(random, hard, most - 4, most);
    return {
      ask: {zh: '一共有几块积木？', en: 'How many blocks are there?'},
      show: [
        ground(random),
        ...drawPile(pileOf(random, hard, count), inset(wholePicture, 14), random.pick(paints), 54),
      ],
      ...byNumberCard(random, count),
    };
  };

/** `count` different numbers of blocks, close to one another. */
const counts = (random: Random, hard: number, most: number, count: number) =>
  some(random, range(3, grown(random, hard, most - 4, most - 2)), count);

const whichPile =
  (most: number): Form =>
  (random, hard) => {
    // The pool is three successive numbers: with `most` at 6 it lies between 2, 3, 4 and 4, 5, 6.
    // All three are used here, and the first one drawn is the number asked for.
    const sizes = counts(random, hard, most, 3);
    // One colour for the three piles, so that colour gives no hint.
    const colour = random.pick(paints);
    const pictures = sizes.map(size => drawPile(pileOf(random, hard, size), inset(card, 6), colour, 26));
    return {
      ask: {zh: `哪一堆有${sizes[0]}块积木？`, en: `Which pile has ${sizes[0]} blocks?`},
      show: [],
      ...byPictureCard(random, pictures),
    };
  };

const labelPiles =
  (most: number): Form =>
  (random, hard) => {
    const sizes = counts(random, hard, most, 2);
    const colours = some(random, paints, 2);
    return {
      ask: {zh: '每堆有几块？把数放在下面', en: 'How many blocks? Put the number under each pile.'},
      ...withNumberTiles(random, sizes, [], (box, i) =>
        drawPile(pileOf(random, hard, sizes[i]!), inset(box, 8), colours[i]!, 38),
      ),
    };
  };

/**
 * Cells count from the top left, with y running down. The front view can ignore the front row,
 * since it is nowhere taller than the back. Seen from the left, the back row lies on the left, so
 * it comes first. The order of the entries matters, as onShow names its arrows by index.
 */
const sides = [
  {name: {zh: '正面', en: 'front'}, cells: ({back}: Pile) => towers(back)},
  {name: {zh: '左面', en: 'left'}, cells: ({back, front}: Pile) => towers([Math.max(...back), Math.max(...front)])},
  {
    name: {zh: '上面', en: 'top'},
    cells: ({back, front}: Pile) =>
      [back, front].flatMap((row, y) => row.flatMap((height, x): Point[] => (height ? [[x, y]] : []))),
  },
];
type Side = (typeof sides)[number];

function towers(heights: number[]): Point[] {
  // The base of each tower lies in the same lowest row. Heights 2 and 1 give [0, 1], [0, 0] and
  // [1, 1]; a height of 0 gives no cell.
  return heights.flatMap((height, x) => range(height, 1).map((up): Point => [x, Math.max(...heights) - up]));
}

function drawView(cells: Point[], box: Box, cell: number, colour: string): N[] {
  // The view is centred by its own extent: 2 cells wide at 28 units in a frame 102 wide from x
  // 208, it starts at 208 + (102 - 56) / 2 = 231.
  const [wide, high] = [Math.max(...cells.map(([x]) => x)) + 1, Math.max(...cells.map(([, y]) => y)) + 1];
  return squares(cells, [box.x + (box.w - wide * cell) / 2, box.y + (box.h - high * cell) / 2], cell, colour);
}

/**
 * Piles whose three views have different numbers of squares: no view is another one turned or mirrored, however
 * the child holds its head above the pile.
 */
const viewable = ['11', '12', '21', '13', '31', '111', '112', '121', '211', '122', '221', '212', '131', '123', '321']
  .flatMap(written => {
    const back = [...written].map(Number);
    // Each bit puts one block or none before a column; counting from 1 leaves out an empty front.
    // Heights 112 with one front block have views of 4, 3 and 4 squares and are dropped below;
    // with two they have 4, 3 and 5 and stay.
    return range(2 ** back.length - 1, 1).map(bits => ({back, front: back.map((_, i) => (bits >> i) & 1)}));
  })
  .filter(pile => new Set(sides.map(({cells}) => cells(pile).length)).size === sides.length)
  .toSorted((a, b) => total([...a.back, ...a.front]) - total([...b.back, ...b.front]));

/** A pile in the left part of the picture, or in its middle, with a named arrow for each side. */
function onShow(random: Random, hard: number, x: number) {
  // The list runs from few blocks to many, so a higher index means a bigger pile.
  const pile = viewable[grown(random, hard, 0, viewable.length - 1)]!;
  const colour = random.pick(paints);
  const show = [
    ground(random),
    ...drawPile(pile, {x: x + 44, y: 38, w: 150, h: 122}, colour, 38),
    arrow([x + 116, 34], -90, 22),
    tx(sides[2]!.name, x + 128, 19, 14, C.ink, 'start'),
    arrow([x + 40, 116], 0, 26),
    tx(sides[1]!.name, x + 26, 96, 14),
    arrow([x + 142, 167], 139, 28),
    tx(sides[0]!.name, x + 134, 184, 14, C.ink, 'end'),
  ];
  return {show, view: (side: Side, box = card, cell = 26) => drawView(side.cells(pile), box, cell, colour)};
}

const whichView: Form = (random, hard) => {
  const {show, view} = onShow(random, hard, 46);
  // The first side after shuffling is the one asked about, and the pictures must keep this order
  // for the first to be right.
  const order = random.shuffled(sides);
  const {zh, en} = order[0]!.name;
  const pictures = order.map(side => view(side));
  return {
    ask: {zh: `从${zh}看，是什么样子？`, en: `What do you see from the ${en}?`},
    show,
    ...byPictureCard(random, pictures),
  };
};

const whichSide: Form = (random, hard) => {
  const {show, view} = onShow(random, hard, 2);
  const order = random.shuffled(sides);
  const frame = {x: 208, y: 48, w: 102, h: 104};
  const names = order.map(({name}) => name);
  return {
    ask: {zh: '右边的图是从哪面看到的？', en: 'From which side do you see the flat picture?'},
    show: [...show, slot(frame), ...view(order[0]!, frame, 28)],
    ...byWordCard(random, names),
  };
};

const placeViews: Form = (random, hard) => {
  const {show, view} = onShow(random, hard, 2);
  const targets = sides.map(({name}, i) => ({x: 252, y: 8 + 63 * i, w: 58, h: 58, label: name}));
  // Matched to the targets by index, so both must be mapped from `sides` in the same order.
  const solution = sides.map(side => [{show: view(side)}]);
  return {
    ask: {zh: '从这三面看，各是什么样子？放一放', en: 'Match each picture to the side it shows.'},
    show: [...show, ...targets.flatMap(box => [slot(box), tx(box.label, 247, box.y + 29, 14, C.night, 'end')])],
    ...byPlacingPieces(random, targets, solution),
  };
};

const counting = (most: number) => [countBlocks(most), whichPile(most), countBlocks(most), labelPiles(most)];
export const cubes = makerOf({6: counting(6), 8: counting(8), view: [whichView, whichSide, placeViews]});
