import {uniq} from 'es-toolkit';
import {avatarPlaces} from '#/common/rules/avatar';
import {DecorationItemState, DressType} from '#/data/DataType';
import {DressConfig} from '#/data/DressConfig';
import {DressPart} from '#/data/Enumerations/rewards';
import type {DressItem, DressResource} from '#/data/types/dressUp';
import {head} from '../../art/cast';
import {C, g, type N} from '../../art/kit';
import {metals} from '../../art/medals';
import {
  balloon,
  beret,
  boots,
  cap,
  crownHat,
  dungarees,
  earmuffs,
  festiveCoat,
  goggles,
  headphones,
  hoodie,
  type Layers,
  raincoat,
  roundGlasses,
  sailorShirt,
  satchel,
  spaceHelmet,
  starGlasses,
  strawHat,
  trainers,
} from '../../art/outfits';
import {slotBoxes} from '../../art/outfits/slots';
import {type Box, crop} from '../../art/render';
import {fit, type Item} from './Item';

/** The id is the part × 1000 + a number. The price is that of `DressConfig`, or `cost`; without one it is never for sale. */
type Outfit = {id: number; layers: Layers; cost?: number; isLate?: boolean};

const NAVY = '#3f7fe8';
const table: Outfit[] = [
  {id: 1001, layers: hoodie(C.teal)},
  {id: 1002, layers: dungarees(C.sky, C.red)},
  {id: 1003, layers: raincoat(C.yellow, C.sky)},
  {id: 1004, layers: sailorShirt('#22b07c', C.amber)},
  {id: 1005, layers: festiveCoat('#f0503c')},
  {id: 1006, layers: hoodie(C.lilac)},
  {id: 1008, layers: raincoat(C.pink, C.white)},
  {id: 1009, layers: dungarees('#35bd90', C.yellow)},
  {id: 1010, layers: festiveCoat(C.violet)},
  {id: 1011, layers: raincoat(C.sky, C.yellow), isLate: true},
  // The gift for registering, which the shop shows to guests too.
  {id: 1012, layers: sailorShirt(NAVY, C.red), cost: 0},
  {id: 1013, layers: hoodie(C.orange)},
  {id: 1014, layers: dungarees(C.pink, '#fff0c2')},
  {id: 1015, layers: festiveCoat('#1f9fb0')},
  {id: 1016, layers: sailorShirt(C.violet, C.pink)},
  {id: 2001, layers: cap(C.red, C.yellow)},
  {id: 2002, layers: crownHat(metals['A+'], C.red), isLate: true},
  {id: 2003, layers: beret(C.red, C.white)},
  {id: 2004, layers: strawHat(C.red, C.white)},
  {id: 2005, layers: spaceHelmet(C.red)},
  {id: 2006, layers: cap(C.sky, NAVY)},
  {id: 2007, layers: beret(C.lilac, C.pink)},
  {id: 2008, layers: strawHat(C.sky, C.pink)},
  {id: 2009, layers: crownHat(metals.A, C.sky)},
  {id: 2010, layers: spaceHelmet(C.teal)},
  {id: 2011, layers: cap(C.green, C.amber)},
  {id: 2012, layers: beret(C.teal, C.yellow)},
  {id: 2013, layers: strawHat(C.green, C.yellow)},
  {id: 2014, layers: spaceHelmet(C.violet)},
  {id: 2015, layers: crownHat(metals.done, C.pink)},
  {id: 2016, layers: cap(C.violet, C.pink)},
  {id: 3001, layers: headphones(C.red, C.white)},
  {id: 3003, layers: earmuffs(C.pink, C.lilac)},
  {id: 3004, layers: headphones(C.sky, C.yellow)},
  {id: 3005, layers: earmuffs('#ffd7a1', C.red)},
  {id: 3006, layers: headphones(C.violet, C.pink)},
  {id: 3007, layers: earmuffs('#9fe8d0', C.teal)},
  {id: 3008, layers: headphones(C.yellow, C.red)},
  {id: 4001, layers: roundGlasses(C.red)},
  {id: 4003, layers: starGlasses(C.pink, C.yellow)},
  {id: 4004, layers: goggles(C.orange, C.sky)},
  {id: 4005, layers: roundGlasses(NAVY)},
  {id: 4006, layers: goggles(C.violet, C.pink)},
  {id: 4007, layers: starGlasses(C.amber, C.sky)},
  {id: 4008, layers: roundGlasses('#22b07c')},
  {id: 5001, layers: trainers(C.red)},
  {id: 5002, layers: boots(C.yellow, C.white)},
  {id: 5004, layers: trainers(C.sky)},
  {id: 5005, layers: boots(C.red, C.yellow)},
  {id: 5006, layers: trainers(C.violet)},
  {id: 5007, layers: boots(C.teal, C.white)},
  {id: 5008, layers: trainers(C.teal)},
  {id: 5009, layers: boots(C.lilac, C.pink)},
  {id: 5010, layers: trainers(C.pink)},
  {id: 6001, layers: balloon('round', C.red), cost: 300},
  {id: 6002, layers: balloon('star', C.yellow), cost: 400},
  {id: 6003, layers: balloon('heart', C.pink), cost: 500},
  {id: 7001, layers: satchel('#d99a5f', C.red), cost: 400},
  {id: 7002, layers: satchel(C.sky, NAVY), cost: 500},
  {id: 7003, layers: satchel(C.pink, C.violet), cost: 600},
];

/** By slot, in the order of `DRESS_UP`. */
const slotNames: Record<DressPart, string[]> = {
  [DressPart.cloth]: ['body', 'L', 'R'],
  [DressPart.cap]: ['cap'],
  [DressPart.earphone]: ['L', 'R'],
  [DressPart.glass]: ['glass'],
  [DressPart.shoe]: ['L', 'R'],
  [DressPart.handpiece]: ['hand'],
  [DressPart.shoulder_bag]: ['bag'],
};

/** The avatar shows these whole, however they are worn. */
const wholeOnAvatar: readonly DressPart[] = [DressPart.shoe, DressPart.handpiece];

function partOf(id: number) {
  const part = Object.values(DressPart).find(each => each === Math.floor(id / 1000));
  if (!part) throw new Error(`Outfit ${id} belongs to no part`);
  return part;
}

/** The whole outfit in one drawing, with sleeves turned as the arms of `cast` hang. */
function assemble(part: DressPart, layers: Layers): N[] {
  // A bag's strap goes round behind it; earphones have the same layer twice.
  if (part !== DressPart.cloth) return uniq(layers).toReversed().flat();
  const [body = [], left = [], right = []] = layers;
  return [...body, g(36, 108, left, {rot: 22}), g(84, 108, right, {rot: -22})];
}

/** The avatar is `bust`, which shows `cast` at this scale, with the origin of `cast` this far below the frame's top. */
const BUST = {scale: 0.69, top: 34.7};
/** Screens enlarge the avatar. */
const AVATAR_ZOOM = 2;

/** What the avatar shows of an outfit, in the units of `cast`. */
function onAvatar(part: DressPart, drawing: N[], [front = []]: Layers): N[] {
  // The avatar lays a top over the bare head, so the top's picture repeats the chin, which belongs in front of it.
  if (part === DressPart.cloth) return [...drawing, head('rabbit')];
  // The avatar's frame ends above the hips, where a bag hangs, so the bag is smaller and on a shorter strap.
  if (part === DressPart.shoulder_bag) return [g(0, 0, front, {x0: 52 * 0.38, y0: 97 * 0.38, sc: 0.62})];
  return drawing;
}
function avatarPicture(part: DressPart, drawing: N[], layers: Layers) {
  const {top, height, aspectRatio: ratio} = avatarPlaces[part];
  if (wholeOnAvatar.includes(part)) return fit(drawing, Math.round(height * ratio * AVATAR_ZOOM), height * AVATAR_ZOOM);
  const high = height / BUST.scale;
  const box: Box = [60 - (high * ratio) / 2, (top - BUST.top) / BUST.scale, high * ratio, high];
  return crop(onAvatar(part, drawing, layers), box, BUST.scale * AVATAR_ZOOM);
}

function toItem({id, layers, isLate}: Outfit): Item {
  const part = partOf(id);
  const drawing = assemble(part, layers);
  const file = (name: string) => `${id}_${name}.png`;
  const worn = slotNames[part].map((slot, i) => [file(slot), crop(layers[i]!, slotBoxes[part][i]!)] as const);
  return {
    id,
    isLate,
    pictures: {
      ...Object.fromEntries(worn),
      [file('avatar')]: avatarPicture(part, drawing, layers),
      [file('whole')]: fit(drawing, 180),
    },
    describe: (refer): DressResource => ({
      dress_id: id,
      type: part,
      img: {
        dress: worn.map(([name]) => refer(name)),
        avatar: [refer(file('avatar'))],
        exchange: [refer(file('whole'))],
        preview: [refer(file('whole'))],
      },
    }),
  };
}

export const outfits = () => table.map(toItem);

const costOf = ({id, cost}: Outfit) => cost ?? DressConfig.Dress.find(({ID}) => ID === id)?.cost;

/** The price list, as it is for a kid who owns nothing. */
export const dressList = (): DressItem[] =>
  table.map(outfit => ({
    id: outfit.id,
    cost: costOf(outfit) ?? 0,
    state: DecorationItemState.NotExchanged,
    type: costOf(outfit) === undefined ? DressType.NOT_FOR_SALE : 0,
    part: partOf(outfit.id),
  }));
