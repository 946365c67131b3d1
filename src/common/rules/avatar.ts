// The kid's picture: a bare head, with the worn outfit drawn over it.
import {sortBy} from 'es-toolkit';
import {DressPart} from '../../data/Enumerations/rewards';
import {DRESS_UP_ID_LIST} from '../Constants';

/** Place in the avatar's frame, in its own units. `layer`: higher ones lie over lower ones. */
type Place = {top: number; height: number; aspectRatio: number; layer: number};

export const AVATAR_FRAME = {width: 62, height: 162};
/** Centred in the frame. */
export const BARE_HEAD = {width: 84, height: 104};

const atFeet: Place = {top: 126, height: 8, aspectRatio: 19 / 6, layer: 5};
export const avatarPlaces: Record<DressPart, Place> = {
  [DressPart.cloth]: {top: 91, height: 40, aspectRatio: 1.24, layer: 1},
  [DressPart.cap]: {top: 6, height: 100, aspectRatio: 0.84, layer: 4},
  [DressPart.earphone]: {top: 58, height: 32, aspectRatio: 377 / 162, layer: 2},
  [DressPart.glass]: {top: 65, height: 20, aspectRatio: 377 / 162, layer: 3},
  [DressPart.shoe]: atFeet,
  [DressPart.handpiece]: atFeet,
  [DressPart.shoulder_bag]: {top: 93, height: 32, aspectRatio: 1.24, layer: 7},
};

/** The outfits with their places, rear first. */
export function avatarLayers(dressList: readonly number[]) {
  const layers = dressList.flatMap(id => {
    const place = (avatarPlaces as Partial<Record<number, Place>>)[Math.floor(id / 1000)];
    return place ? {id, ...place} : [];
  });
  return sortBy(layers, ['layer']);
}

/** The worn ids by body part: always the first five parts, then up to the last worn one, with gaps left empty. */
export function headSlots(worn: readonly number[] = []) {
  const ids = DRESS_UP_ID_LIST.slice(0, 5);
  for (const id of worn) if (id >= 1000) ids[Math.floor(id / 1000) - 1] = id;
  return ids;
}
/** File name of the server's head picture. */
export const headPictureName = (worn: readonly number[]) => `${headSlots(worn).join('_')}.png`;
