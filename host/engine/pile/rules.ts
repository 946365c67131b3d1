import type {Random} from '../../../content/questions/Random';

/** Most melons that can be taken at once, from one heap. */
export const MAX_TAKEN = 3;

export type Move = {heap: number; count: number};

export const after = (heaps: readonly number[], {heap, count}: Move) =>
  heaps.map((size, place) => (place === heap ? size - count : size));
export const sum = (sizes: readonly number[]) => sizes.reduce((all, size) => all + size, 0);
export const isOver = (heaps: readonly number[]) => sum(heaps) === 0;

/** Whether the player who has to take next loses, unless the other one makes a mistake. */
export const isLost = (heaps: readonly number[]) =>
  heaps.reduce((rest, size) => rest ^ (size % (MAX_TAKEN + 1)), 0) === 0;

const moves = (heaps: readonly number[]) =>
  heaps.flatMap((size, heap) =>
    Array.from({length: Math.min(size, MAX_TAKEN)}, (_, i): Move => ({heap, count: i + 1})),
  );

/** With at most this many melons left, the rival plays perfectly. Each entry is for three levels. */
const foresight = [0, 4, 8, Infinity];

/** The very first rival takes anything. */
export function chooseMove(heaps: readonly number[], level: number, random: Random): Move {
  const possible = moves(heaps);
  const sight = foresight[Math.ceil(level / 3) - 1] ?? Infinity;
  const good = possible.filter(move => {
    const left = after(heaps, move);
    return level > 1 && sum(left) <= sight && isLost(left);
  });
  return random.pick(good.length ? good : possible);
}

/** Heaps to begin with; they grow with the level, and the player can always win. */
export function layHeaps(count: number, level: number, rivalBegins: boolean, random: Random): number[] {
  const least = Math.ceil((3 + level * 1.15) / count);
  const heaps = Array.from({length: count}, () => random.whole(least, least + MAX_TAKEN));
  return isLost(heaps) === rivalBegins ? heaps : layHeaps(count, level, rivalBegins, random);
}
