// One puppet becomes the three files of a Spine figure: skeleton, atlas and sheet. A puppet is described in the units
// of the art kit: y points down, and turns are clockwise.
import {mapValues} from 'es-toolkit';
import {round, type N} from '../../art/kit';
import type {Animation, Key, Skeleton} from './format';
import {inOrder, type Clip, type Keys, type Point} from './keys';
import {packSheet} from './sheet';

const RATE = 30;
/** Bézier easings from a key to the next. */
const easings = {
  soft: {curve: 0.4, c2: 0, c3: 0.6, c4: 1},
  rise: {curve: 0.25, c2: 0.55, c3: 0.55, c4: 1},
  fall: {curve: 0.45, c2: 0, c3: 0.75, c4: 0.45},
  pop: {curve: 0.25, c2: 1.5, c3: 0.6, c4: 1.1},
  even: {},
} satisfies Record<string, Key>;

export type Puppet = {
  /** Large enough for every pose. */
  box: {x: number; y: number; w: number; h: number};
  /** Each after its parent; `at` is the point about which it turns and grows. */
  bones: Record<string, {at: Point; on?: string}>;
  /** Rear first, each on the bone of its name. `shows`: the picture, unless a clip shows another. */
  slots: Record<string, {pictures: string[]; shows?: string}>;
  /** Each drawn at the place of its bone, or about (0, 0) when `isLoose`: several slots can then share it. */
  pictures: Record<string, {nodes: N[]; isLoose?: true}>;
  clips: Record<string, Clip>;
  /** Besides "default": by slot, the picture that replaces the usual one. */
  skins?: Record<string, Record<string, string>>;
};

const seconds = (frame: number) => Math.round((frame / RATE) * 1000) / 1000;
const timeline = <Value, Fields>(keys: Keys<Value>, fields: (value: Value) => Fields) =>
  inOrder(keys).map(({frame, value, easing}) => ({time: seconds(frame), ...fields(value), ...easings[easing]}));
const pair = (value: number | Point): Point => (typeof value === 'number' ? [value, value] : value);
const alpha = (part: number) => `ffffff${`0${Math.round(part * 255).toString(16)}`.slice(-2)}`;

function animation({frames, bones, shows = {}, seen = {}}: Clip): Animation {
  const moved = mapValues(bones, ({turn, move, size}) => ({
    rotate: turn && timeline(turn, degrees => ({angle: round(-degrees)})),
    translate: move && timeline(move, ([x, y]) => ({x: round(x), y: round(-y)})),
    scale: size && timeline(size, value => ({x: round(pair(value)[0]), y: round(pair(value)[1])})),
  }));
  return {
    // An animation lasts until its last key.
    bones: {...moved, root: {rotate: [{time: seconds(frames)}]}},
    slots: mapValues({...shows, ...seen}, (_, slot) => ({
      attachment: shows[slot] && inOrder(shows[slot]).map(({frame, value: name}) => ({time: seconds(frame), name})),
      color: seen[slot] && timeline(seen[slot], part => ({color: alpha(part)})),
    })),
  };
}

/** The files "<name>.json", "<name>.atlas" and "<name>.png". */
export function spine(name: string, {box, bones, slots, pictures, clips, skins = {}}: Puppet) {
  const drawings = mapValues(pictures, ({nodes}) => nodes);
  const {boxes, atlas, sheet} = packSheet(`${name}.png`, drawings);
  const from = (bone: string | undefined, [x, y]: Point) => {
    const [left, top] = bone ? bones[bone]!.at : [0, 0];
    return {x: round(x - left), y: round(top - y)};
  };
  const attachment = (slot: string, picture: string) => {
    const {x, y, w, h} = boxes[picture]!;
    return {...from(pictures[picture]!.isLoose ? undefined : slot, [x + w / 2, y + h / 2]), width: w, height: h};
  };
  const attachments = mapValues(slots, (slot, bone) =>
    Object.fromEntries(slot.pictures.map(picture => [picture, attachment(bone, picture)])),
  );
  const worn = (changes: Record<string, string>) =>
    mapValues(changes, (picture, slot) => ({
      [slots[slot]!.shows!]: {...attachment(slot, picture), path: picture},
    }));
  const skeleton: Skeleton = {
    skeleton: {spine: '3.8', x: box.x, y: -box.y - box.h, width: box.w, height: box.h},
    bones: [
      {name: 'root'},
      ...Object.entries(bones).map(([bone, {at, on}]) => ({name: bone, parent: on ?? 'root', ...from(on, at)})),
    ],
    slots: Object.entries(slots).map(([slot, {shows}]) => ({name: slot, bone: slot, attachment: shows})),
    skins: [
      {name: 'default', attachments},
      ...Object.entries(skins).map(([skin, changes]) => ({name: skin, attachments: worn(changes)})),
    ],
    animations: mapValues(clips, animation),
  };
  const bytes = (text: string) => new TextEncoder().encode(text);
  return {[`${name}.json`]: bytes(JSON.stringify(skeleton)), [`${name}.atlas`]: bytes(atlas), [`${name}.png`]: sheet};
}
