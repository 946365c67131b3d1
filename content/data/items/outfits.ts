import {DecorationItemState, DressType} from '#/data/DataType';
import {DressConfig} from '#/data/DressConfig';
import {DressPart} from '#/data/Enumerations/rewards';
import type {DressItem, DressResource} from '#/data/types/dressUp';
import {head} from '../../art/cast';
import {C, g, type N} from '../../art/kit';
import {cap, dungarees, goldenCrown, hoodie, type Layers, sailorShirt, trainers} from '../../art/outfits';
import {type Box, crop, fit, type Item} from './Item';

/** The id is the part × 1000 + a number. The price is that of `DressConfig`, unless `cost` is given. */
type Outfit = {id: number; layers: Layers; cost?: number; isReward?: boolean; isLate?: boolean};

const table: Outfit[] = [
  {id: 1001, layers: hoodie(C.teal)},
  {id: 1002, layers: dungarees(C.sky, C.red)},
  // The gift for registering.
  {id: 1012, layers: sailorShirt('#3f7fe8', C.red), cost: 0, isReward: true},
  {id: 2001, layers: cap(C.red, C.yellow)},
  {id: 2002, layers: goldenCrown(), isLate: true},
  {id: 5001, layers: trainers(C.red)},
];

/** `slots`: the boxes of the rabbit's rig, in the order of `DRESS_UP`. `avatar`: the part's box in the avatar's frame. */
type Layout = {slots: Record<string, Box>; avatar: {top: number; height: number; ratio: number; isFitted?: boolean}};

const atFeet = {top: 126, height: 8, ratio: 19 / 6, isFitted: true};
const layouts: Record<DressPart, Layout> = {
  [DressPart.cloth]: {
    slots: {body: [26, 88, 68, 60], L: [20, 88, 36, 48], R: [64, 88, 36, 48]},
    avatar: {top: 91, height: 40, ratio: 1.24},
  },
  [DressPart.cap]: {slots: {cap: [-2, -40, 124, 112]}, avatar: {top: 6, height: 100, ratio: 0.84}},
  [DressPart.earphone]: {
    slots: {L: [4, 8, 56, 74], R: [60, 8, 56, 74]},
    avatar: {top: 58, height: 32, ratio: 377 / 162},
  },
  [DressPart.glass]: {slots: {glass: [26, 42, 68, 32]}, avatar: {top: 65, height: 20, ratio: 377 / 162}},
  [DressPart.shoe]: {slots: {L: [28, 162, 34, 22], R: [58, 162, 34, 22]}, avatar: atFeet},
  [DressPart.handpiece]: {slots: {hand: [84, 92, 44, 64]}, avatar: atFeet},
  [DressPart.shoulder_bag]: {slots: {bag: [24, 90, 72, 64]}, avatar: {top: 93, height: 32, ratio: 1.24}},
};

function partOf(id: number) {
  const part = Object.values(DressPart).find(each => each === Math.floor(id / 1000));
  if (!part) throw new Error(`Outfit ${id} belongs to no part`);
  return part;
}

/** All layers in one drawing, with sleeves turned as the arms of `cast` hang. */
function assemble(part: DressPart, layers: Layers): N[] {
  if (part !== DressPart.cloth) return layers.flat();
  const [body = [], left = [], right = []] = layers;
  return [...body, g(36, 108, left, {rot: 22}), g(84, 108, right, {rot: -22})];
}

/** The avatar is `bust`, which shows `cast` at this scale, with the origin of `cast` this far below the frame's top. */
const BUST = {scale: 0.69, top: 34.7};
/** Screens enlarge the avatar. */
const AVATAR_ZOOM = 2;

function avatarPicture(drawing: N[], {top, height, ratio, isFitted}: Layout['avatar']) {
  if (isFitted) return fit(drawing, Math.round(height * ratio * AVATAR_ZOOM), height * AVATAR_ZOOM);
  const high = height / BUST.scale;
  const box: Box = [60 - (high * ratio) / 2, (top - BUST.top) / BUST.scale, high * ratio, high];
  return crop(drawing, box, BUST.scale * AVATAR_ZOOM);
}

function toItem({id, layers, isLate}: Outfit): Item {
  const part = partOf(id);
  const {slots, avatar} = layouts[part];
  const drawing = assemble(part, layers);
  const file = (name: string) => `${id}_${name}.png`;
  const worn = Object.entries(slots).map(([slot, box], i) => [file(slot), crop(layers[i] ?? [], box)] as const);
  const whole = fit(drawing, 180);
  // The avatar lays a top over the bare head, so the top's picture repeats the chin, which belongs in front of it.
  const chin = part === DressPart.cloth ? [head('rabbit')] : [];
  return {
    id,
    isLate,
    pictures: {
      ...Object.fromEntries(worn),
      [file('avatar')]: avatarPicture([...drawing, ...chin], avatar),
      [file('exchange')]: whole,
      [file('preview')]: whole,
    },
    describe: (refer): DressResource => ({
      dress_id: id,
      type: part,
      img: {
        dress: worn.map(([name]) => refer(name)),
        avatar: [refer(file('avatar'))],
        exchange: [refer(file('exchange'))],
        preview: [refer(file('preview'))],
      },
    }),
  };
}

export const outfits = () => table.map(toItem);

function costOf({id, cost = DressConfig.Dress.find(({ID}) => ID === id)?.cost}: Outfit) {
  if (cost === undefined) throw new Error(`Outfit ${id} has no price`);
  return cost;
}

/** The price list, as it is for a kid who owns nothing. */
export const dressList = (): DressItem[] =>
  table.map(outfit => ({
    id: outfit.id,
    cost: costOf(outfit),
    state: DecorationItemState.NotExchanged,
    type: outfit.isReward ? DressType.NOT_FOR_SALE : 0,
    part: partOf(outfit.id),
  }));
