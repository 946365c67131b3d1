// Each kind of tournament: a card for lists, and the picture of its page. The words are on the left of the card, and a
// badge in its lower right corner.
import {drawGround, type Skin} from '../grounds';
import {put, trophy} from '../items';
import {C, el, g, mix, type N, sh} from '../kit';
import {coin, spark, star} from '../parts';
import type {Picture} from '../render';
import {gameScene} from './games';

/** Colour of the curtain behind the card's words. */
const curtains = {
  sum_race: '#e8542f',
  coin_abroad: '#0f8f80',
  angle_dance: '#a63fc0',
  make_ten: '#0a78c2',
} satisfies Partial<Record<Skin, string>>;
export type TournamentGame = keyof typeof curtains;

/** Drawn at half the size, so that things in it are as large as the scene's. */
const ground = (game: TournamentGame, w: number, h: number): N => g(0, 0, drawGround(game, w / 2, h / 2), {sc: 2});

const curtain = (colour: string): N[] => [
  sh('M0 0H196C178 34 190 62 180 92C173 114 184 134 200 151H0Z', C.white, {o: 0.45}),
  sh('M0 0H188C170 34 182 62 172 92C165 114 176 134 192 151H0Z', colour),
  el(20, 8, 120, 74, C.white, {o: 0.09}),
  el(10, 0, 74, 46, C.white, {o: 0.09}),
  spark(152, 88, 6, mix(colour, C.white, 0.55)),
  spark(136, 104, 4, mix(colour, C.white, 0.4)),
  star(159, 66, 4, C.yellow),
];

const card = (game: TournamentGame): Picture => ({
  w: 340,
  h: 151,
  kids: [ground(game, 340, 151), put(262, 62, gameScene(game), 0.92), ...curtain(curtains[game])],
});

/** Nearly as high as wide: lists cut it to a square thumbnail. */
const page = (game: TournamentGame): Picture => ({
  w: 200,
  h: 156,
  kids: [
    ground(game, 200, 156),
    put(100, 74, gameScene(game), 1.12),
    put(26, 129, trophy, 0.95),
    ...coin(52, 141, 7.5),
    ...coin(67, 144, 5.5),
  ],
});

/** By file name. */
export const tournamentPictures = (): Record<string, Picture> =>
  Object.fromEntries(
    (Object.keys(curtains) as TournamentGame[]).flatMap(game => [
      [`c_${game}`, card(game)],
      [`cp_${game}`, page(game)],
    ]),
  );
