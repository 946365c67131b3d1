// Two rows of things, one under the other, so that each thing has its partner.
import {C, ln, type N} from '../../../art/kit';
import {mat, thingAt} from '../../groups';
import type {Random} from '../../Random';
import type {Thing} from '../../things';
import {range} from '../shared/lists';

/**
 * Width of a target's rim. The targets are larger by it, so that their pieces are as large as the things of the rows.
 */
const RIM = 3;

/** The layout for rows of up to `places` things. Row 0 is the upper one. */
export function twoRows(random: Random, places: number) {
  const cell = Math.min(300 / places, 60);
  const left = 160 - (cell * places) / 2;
  const middle = (row: number) => 51 + 98 * row;
  const tone = random.whole(0, 4);
  return {
    mats: [0, 1].map(row => mat({x: 0, y: middle(row) - 44, w: 320, h: 88}, tone + row)),
    row: ({draw}: Thing, count: number, row: number): N[] =>
      range(count).map(i => thingAt(draw, left + cell * (i + 0.5), middle(row), cell * 0.9)),
    /** Connects the first `count` partners. */
    links: (count: number): N[] => range(count).map(i => ln(`M${left + cell * (i + 0.5)} 85V115`, C.line, 3)),
    /** The free part of the lower row, after its first `taken` things. */
    rest: (taken: number) => ({
      x: left + cell * taken,
      y: middle(1) - cell / 2 - RIM,
      w: cell * (places - taken),
      h: cell + 2 * RIM,
      holds: places - taken,
      label: {zh: '下面一排', en: 'lower row'},
    }),
  };
}
