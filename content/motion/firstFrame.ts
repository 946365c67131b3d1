import {g, type N} from '../art/kit';
import type {Keys, Rig} from './lottie';

const first = (keys?: Keys) => keys?.[0]?.slice(1) ?? [];

/** The first frame of a rig as a picture. It supports no squeezed bones, and leaves picture slots empty. */
export function firstFrame({bones, layers}: Rig): N[] {
  function hang(kids: N[], name?: string): N[] {
    if (!name) return kids;
    const {at, on, turn, move, size} = bones[name]!;
    const [x, y] = at;
    const [right = 0, down = 0] = first(move);
    const [sc = 1] = first(size);
    if (!sc) return [];
    return hang([g(x, y, kids, {rot: first(turn)[0], sc, x0: x * (1 - sc) + right, y0: y * (1 - sc) + down})], on);
  }
  return layers.flatMap(layer => {
    const [o = 1] = first(layer.seen);
    if (!('nodes' in layer) || layer.during?.[0] || !o) return [];
    return hang([g(0, 0, layer.nodes, {o})], layer.bone);
  });
}
