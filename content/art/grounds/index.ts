import {picture} from '../kit';
import {ballroom, galaxy, lightning, moonlight, playroom, river, snow, tower, town, woods} from './indoors';
import {garden, melonField, picnic, pond, prairie, sea, street, track} from './land';
import {canvasOf, type Ground} from './parts';

/** The background of each game in the catalogue, by the game's key. */
export const grounds = {
  make_ten: sea,
  line_hop: pond,
  coin_abroad: street,
  sum_race: track,
  times_garden: garden,
  fair_share: picnic,
  odd_one: woods,
  pattern_train: prairie,
  square_house: snow,
  nim: melonField,
  cube_puzzle: playroom,
  reflection_of_galaxy: galaxy,
  shape_town: town,
  angle_dance: ballroom,
  clock_tower: tower,
  duel_sums: lightning,
  duel_signs: river,
  duel_pile: moonlight,
} satisfies Record<string, Ground>;
export type Skin = keyof typeof grounds;

export const drawGround = (skin: Skin, w: number, h: number) => grounds[skin](canvasOf(w, h));
export const groundPicture = (skin: Skin, w: number, h: number) => picture(w, h, drawGround(skin, w, h));
