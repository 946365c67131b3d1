import {letter, widthOf} from './letter';
import {C, g, shade, type N} from './kit';

const colours = [C.yellow, '#ff8f6b', '#4fd6a0', C.sky, C.lilac];

/** Gap between letters, as a part of their size. */
const GAP = 0.06;

/**
 * The app's name in toy letters that hop on a line: as large as `width` and `most` allow, centred on `x`, standing on
 * `y`.
 */
export function title(words: string, x: number, y: number, {width, most}: {width: number; most: number}): N[] {
  const size = Math.min(most, width / (widthOf(words, 1) + GAP * (words.length - 1)));
  let left = x - (widthOf(words, size) + GAP * size * (words.length - 1)) / 2;
  const letters = [...words].map((character, i) => {
    const middle = left + widthOf(character, size) / 2;
    left += widthOf(character, size) + GAP * size;
    const hop = i % 2 ? size * 0.05 : -size * 0.05;
    const turn = i % 2 ? 4 : -4;
    return {
      outline: letter(character, middle, y + hop, size, C.white),
      middle,
      turn,
      colour: colours[i % colours.length]!,
    };
  });
  const layer = (colour: (own: string) => string, edge: number, down: number) =>
    letters.map(({outline, middle, turn, colour: own}) => {
      const paint = colour(own);
      return g(middle, y, [{...outline, f: paint, s: edge ? paint : undefined, w: edge} as N], {rot: turn, y0: down});
    });
  return [
    ...layer(() => '#3d7fc4', size * 0.4, size * 0.05),
    ...layer(() => C.white, size * 0.26, 0),
    ...layer(own => shade(own, 0.3), size * 0.03, size * 0.03),
    ...layer(own => own, size * 0.03, -size * 0.01),
  ];
}
