// How outfits sit: on the rabbit while it greets, idles and jumps, and on the avatar. For sheets to look at.
import {groupBy, keyBy, range} from 'es-toolkit';
import {avatarLayers} from '#/common/rules/avatar';
import type {DressResource} from '#/data/types/dressUp';
import {bust} from '../../art/cast';
import {picture, svg} from '../../art/kit';
import {emptySlotPictures, slotFiles} from '../../art/outfits/slots';
import type {Picture} from '../../art/render';
import {stillFrame} from '../../motion/stillFrame';
import {wardrobeRabbits} from '../../motion/wardrobe/rabbit';
import type {Item} from './Item';
import {outfits} from './outfits';

const FRAMES = [0, 47, 86, 96, 156, 169, 200];
const SCALE = 0.15;
const rabbit = wardrobeRabbits.dressing_All;
/**
 * Keys lose their folder here, because `slotFiles` gives bare file names and `dressed` replaces
 * pictures by those names.
 */
const shadows = Object.fromEntries(
  Object.entries(emptySlotPictures).map(([file, drawn]) => [file.replace(/.*\//, ''), drawn]),
);

/**
 * `local` is the file name unchanged, so it can serve as the key into `item.pictures`.
 */
const record = (item: Item) => item.describe(local => ({local, remote_url: ''}), 'zh') as DressResource;
const scaled = ({w, h, kids}: Picture, x: number, y: number, size: number) =>
  `<g transform="translate(${x} ${y}) scale(${size})">${picture(w, h, kids)}</g>`;

/** The rabbit in one frame of its moves, in the rig's own units. */
export function dressed(worn: Item[], frame: number) {
  // A copy, so that clothes put on in one call are not still there in the next. Slots that no item
  // fills keep their empty picture.
  const pictures = {...shadows};
  for (const item of worn) {
    const {type, img} = record(item);
    // Slot files and `img.dress` are matched by position, so both must list the slots of a part in
    // the same order. Of two items for one part, the later one in `worn` wins.
    slotFiles(type).forEach((file, i) => (pictures[file] = item.pictures[img.dress[i]!.local]!));
  }
  return stillFrame(rabbit, frame, pictures);
}

function onRabbit(worn: Item[]) {
  const [w, h] = [rabbit.w * SCALE, rabbit.h * SCALE];
  return FRAMES.map(
    (frame, i) =>
      `<svg x="${i * (w + 4)}" width="${w}" height="${h}" viewBox="0 0 ${rabbit.w} ${rabbit.h}">` +
      `<rect width="${rabbit.w}" height="${rabbit.h}" fill="#a9b8e6"/>${dressed(worn, frame)}</svg>`,
  ).join('');
}

function onAvatar(worn: Item[], x: number) {
  const byId = keyBy(worn, ({id}) => id);
  const drawn = avatarLayers(worn.map(({id}) => id)).map(({id, top, height, aspectRatio}) => {
    const item = byId[id]!;
    const file = item.pictures[record(item).img.avatar[0]!.local]!;
    // Centred on 42, half of the 84 that `fittings` adds for this column. A layer 40 high with
    // ratio 1 starts at 42 - 20 = 22, and its picture is scaled to be 40 high.
    return scaled(file, 42 - (height * aspectRatio) / 2, top, height / file.h);
  });
  return `<g transform="translate(${x} 0)"><g transform="translate(0 29)">${svg(bust('rabbit'))}</g>${drawn.join('')}</g>`;
}

/** By id, and a few rabbits in full dress. */
export function fittings() {
  const all = outfits();
  const parts = Object.values(groupBy(all, item => record(item).type));
  // `part[i % part.length]` starts over where a part has fewer items: with three balloons,
  // `together 4` takes 4 % 3 = 1, the second one.
  const sets: [string, Item[]][] = [
    ...all.map((item): [string, Item[]] => [String(item.id), [item]]),
    ...range(6).map((i): [string, Item[]] => [`together ${i}`, parts.map(part => part[i % part.length]!)]),
  ];
  const width = FRAMES.length * (rabbit.w * SCALE + 4);
  return Object.fromEntries(
    sets.map(([name, worn]) => [
      name,
      {w: width + 84, h: rabbit.h * SCALE, drawn: onRabbit(worn) + onAvatar(worn, width)},
    ]),
  );
}
