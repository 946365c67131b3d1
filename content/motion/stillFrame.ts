// One frame of a rig as a picture, for sheets to look at. `pictures` are laid into the slots, by file name.
import {svg, type N} from '../art/kit';
import type {Picture} from '../art/render';
import type {Keys, Rig} from './lottie';

/** Eases `time` (0 to 1) at both ends, as the players do. */
function softly(time: number) {
  // Halves the range 20 times to find the curve parameter whose x is `time`; this works because x
  // grows steadily with `t`. The curve's control points are (0.4, 0) and (0.6, 1), and its y is
  // the result.
  let [low, high] = [0, 1];
  for (let i = 0; i < 20; i++) {
    const t = (low + high) / 2;
    const x = 3 * (1 - t) ** 2 * t * 0.4 + 3 * (1 - t) * t ** 2 * 0.6 + t ** 3;
    if (x < time) low = t;
    else high = t;
  }
  return 3 * (1 - low) * low ** 2 + low ** 3;
}
function valueAt(keys: Keys | undefined, frame: number, steady = false): number[] {
  if (!keys) return [];
  const next = keys.findIndex(([at]) => at > frame);
  // Past the last key `next` is -1 and the last values hold; before the first it is 0 and the
  // first values hold. `keys` needs at least one entry.
  const [start = 0, ...from] = keys.at(next < 0 ? -1 : Math.max(0, next - 1))!;
  if (next <= 0) return from;
  const [end = 0, ...to] = keys[next]!;
  const time = (frame - start) / (end - start);
  const part = steady ? time : softly(time);
  return from.map((value, i) => value + (to[i]! - value) * part);
}

export function stillFrame({bones, layers}: Rig, frame: number, pictures: Record<string, Picture> = {}): string {
  // Wraps the drawing in its bone's transform, then in that of the bone it hangs on, up to one
  // without `on`. The outermost group is thus the root.
  function hang(drawn: string, name?: string): string {
    if (!name) return drawn;
    const {at, on, turn, move, size, steady} = bones[name]!;
    const [x, y] = at;
    const [right = 0, down = 0] = valueAt(move, frame, steady);
    const [rot = 0] = valueAt(turn, frame, steady);
    const [across = 1, along = across] = valueAt(size, frame);
    // SVG applies these from right to left: `at` goes to the origin, is scaled and turned there,
    // then put back with the move added. So `at` is the pivot.
    const place = `translate(${x + right} ${y + down}) rotate(${rot}) scale(${across} ${along}) translate(${-x} ${-y})`;
    return hang(`<g transform="${place}">${drawn}</g>`, on);
  }
  const inSlot = (file: string, x: number, y: number): N[] =>
    pictures[file] ? [{t: 'g', px: 0, py: 0, x0: x, y0: y, kids: pictures[file].kids}] : [];
  return layers
    .map(layer => {
      const [from, until] = layer.during ?? [0, Infinity];
      const [seen = 1] = valueAt(layer.seen, frame);
      // `until` is excluded, so layers whose ranges meet never show in the same frame. Masks and
      // words are left out of the picture.
      if (frame < from || frame >= until || seen <= 0 || layer.isMask || 'words' in layer) return '';
      const nodes = 'nodes' in layer ? layer.nodes : inSlot(layer.picture.file, layer.picture.x, layer.picture.y);
      return hang(`<g opacity="${seen}">${nodes.map(svg).join('')}</g>`, layer.bone);
    })
    .join('');
}
