// Where an outfit sits on the rabbit: one box for each picture that the app puts into the rabbit's animations.
import {DRESS_UP} from '#/common/Constants';
import {DressPart} from '#/data/Enumerations/rewards';
import {C, el, g, mix, type N} from '../kit';
import {type Box, crop, type Picture} from '../render';

/** An outfit's drawing: one layer for each picture of its part. */
export type Layers = N[][];
export const mirrored = (layer: N[]): N[] => [g(0, 0, layer, {flip: 60})];
/** A lighter tone of a colour, for collars and cuffs. */
export const tint = (colour: string) => mix(colour, C.white, 0.35);

/**
 * The part of the drawing that each picture shows, in the units of `cast`, in the order of `DRESS_UP`. Sleeves are
 * drawn on arms that hang straight down, things in the hand beside a hand that hangs at 22 degrees. The two earphones
 * overlap, so that no seam shows in their band.
 */
export const slotBoxes: Record<DressPart, Box[]> = {
  [DressPart.cloth]: [
    [26, 88, 68, 60],
    [20, 88, 36, 48],
    [64, 88, 36, 48],
  ],
  [DressPart.cap]: [[-2, -40, 124, 112]],
  [DressPart.earphone]: [
    [4, 8, 58, 74],
    [58, 8, 58, 74],
  ],
  [DressPart.glass]: [[26, 42, 68, 32]],
  [DressPart.shoe]: [
    [28, 162, 34, 22],
    [58, 162, 34, 22],
  ],
  [DressPart.handpiece]: [[84, 92, 44, 64]],
  [DressPart.shoulder_bag]: [[24, 90, 72, 64]],
};
/** The files that an outfit's pictures replace. */
export const slotFiles = (part: DressPart) => [DRESS_UP[part + DRESS_UP.suffix]!].flat();

export const SHADOW = {file: 'shadow.png', box: [18, 174, 84, 14] as Box};

const folder = 'lottie_res/images/dress';
/** The slots of a rabbit without outfits: empty, except for its shadow. */
export const emptySlotPictures: Record<string, Picture> = {
  [`${folder}/${SHADOW.file}`]: crop([el(60, 181.5, 38, 5, C.night, {o: 0.22})], SHADOW.box),
  ...Object.fromEntries(
    Object.values(DressPart).flatMap(part =>
      slotFiles(part).map((file, i) => [`${folder}/${file}`, crop([], slotBoxes[part][i]!)]),
    ),
  ),
};
