/*
 * Gives each game its own look: who walks along, what a right answer earns, the colours and the
 * shape of the answer cards. Hosts name the skin as a plain string, which `skinOf` checks before
 * `lookOf` picks the entry from `looks`. An unknown name gives an empty look rather than an error,
 * so callers need their own defaults. `looksStyle` turns the shapes into CSS.
 */
import {grounds, type Skin} from '../../../content/art/grounds';
import type {Who} from '../../../content/art/cast';
import {C, el, g, ln, type N, picture, rc, sh, shade} from '../../../content/art/kit';
import {coin, star} from '../../../content/art/parts';
import {thingNamed} from '../../../content/questions/things';
import {u} from './unit';

/**
 * `rival` and `shape` may be missing even for a known skin, so code that reads them needs a
 * fallback.
 */
type Look = {
  /** Walks along above the questions. */
  who: Who;
  /** Plays against the child in a duel. */
  rival?: Who;
  /** Appears on the way for each right answer; drawn around (0, 0), 36 units wide. */
  prize: N[];
  /** Colours: the edge of white cards, and the tray that holds the pieces. */
  edge: string;
  tray: string;
  /** Shape of the answer cards. */
  shape?: 'round' | 'leaf' | 'block' | 'ticket';
};

/**
 * Called while the module loads, so the names used below must exist among the things of the
 * questions.
 */
const thing = (name: string) => thingNamed(name).draw;
const bubble: N[] = [el(0, 0, 15, 15, '#e4fbff'), el(0, 0, 12, 12, '#9fe9f5'), el(-5, -5, 4, 3, C.white)];
/**
 * One petal, turned by -36, 0 and 36 degrees about (0, 5), makes the flower on its leaf.
 */
const lily: N[] = [
  el(0, 7, 18, 7, '#3fc383'),
  ...[-36, 0, 36].map(rot => g(0, 5, [el(0, -5, 5, 10, '#ffb3cb')], {rot})),
];
const wagon: N[] = [
  rc(-15, -10, 30, 20, 5, C.red),
  ...[-8, 8].flatMap(x => [el(x, 11, 5.5, 5.5, C.ink), el(x, 11, 2, 2, C.white)]),
];
const litWindow: N[] = [
  rc(-14, -14, 28, 28, 6, '#7f6a55'),
  rc(-11, -11, 22, 22, 4, '#ffe27a'),
  ln('M0 -11V11M-11 0H11', '#7f6a55', 2.6),
];
/**
 * The shaded square lies 3 units lower than the bright one and shows as the block's thickness.
 */
const block: N[] = [
  rc(-13, -10, 26, 26, 6, shade(C.orange)),
  rc(-13, -13, 26, 26, 6, C.orange),
  rc(-8, -9, 9, 4, 2, C.white, {o: 0.5}),
];
/**
 * The roof's outline has the colour of its fill and adds 1.5 units on each side, so it spans about
 * 33 units and stays within the 36 allowed.
 */
const house: N[] = [
  rc(-11, -3, 22, 18, 3, C.yellow),
  sh('M-15 -3L0 -16L15 -3Z', C.red, {s: C.red, w: 3}),
  rc(-4, 4, 8, 11, 3, C.violet),
];
const bell: N[] = [
  el(0, 13, 4.5, 4.5, shade(C.amber)),
  sh('M-15 10Q-9 6 -9 -4Q-8 -15 0 -15Q8 -15 9 -4Q9 6 15 10Z', C.amber, {s: C.amber, w: 3}),
];
/**
 * The shaded star sits 2 units below the bright one and shows as its lower edge.
 */
const gem = (colour: string) => [star(0, 1.5, 13, shade(colour)), star(0, -0.5, 13, colour)];

/**
 * Keyed by `Skin`, so a new skin doesn't compile until it has an entry here.
 */
const looks: Record<Skin, Look> = {
  make_ten: {who: 'rabbit', prize: bubble, edge: '#8fdbe8', tray: '#c2f2f8', shape: 'round'},
  line_hop: {who: 'green', prize: lily, edge: '#8fd6c0', tray: '#c9f2d2', shape: 'leaf'},
  coin_abroad: {who: 'orange', prize: coin(0, 0, 16), edge: '#f2b491', tray: '#ffe6cf', shape: 'ticket'},
  sum_race: {who: 'rabbit', prize: gem(C.yellow), edge: '#b9c8ee', tray: '#ffd9ce'},
  times_garden: {who: 'green', prize: thing('flower'), edge: '#a5d98c', tray: '#e6f7c9'},
  fair_share: {who: 'rabbit', prize: thing('strawberry'), edge: '#f7b7ab', tray: '#e3f5c8', shape: 'round'},
  odd_one: {who: 'blue', prize: thing('mushroom'), edge: '#7fc7b4', tray: '#c9f0e4', shape: 'ticket'},
  pattern_train: {who: 'red', prize: wagon, edge: '#eeb676', tray: '#fff0c9', shape: 'ticket'},
  square_house: {who: 'rabbit', prize: litWindow, edge: '#a9c2ef', tray: '#e0ebff', shape: 'block'},
  nim: {who: 'rabbit', prize: thing('apple'), edge: '#e6c277', tray: '#dff3c4'},
  cube_puzzle: {who: 'orange', prize: block, edge: '#b3a3ee', tray: '#e9e3ff', shape: 'block'},
  reflection_of_galaxy: {who: 'blue', prize: thing('star'), edge: '#7c74d8', tray: '#d9d6ff', shape: 'round'},
  shape_town: {who: 'green', prize: house, edge: '#93d8bf', tray: '#d6f7e6'},
  angle_dance: {who: 'orange', prize: thing('balloon'), edge: '#e58fbb', tray: '#ffe0ee', shape: 'round'},
  clock_tower: {who: 'blue', prize: bell, edge: '#98a2e6', tray: '#dfe3ff', shape: 'round'},
  duel_sums: {who: 'rabbit', prize: gem(C.yellow), edge: '#a9b8e6', tray: '#dfe6ff'},
  duel_signs: {who: 'rabbit', rival: 'orange', prize: gem(C.green), edge: '#8fcfc4', tray: '#d3f3e6', shape: 'block'},
  duel_pile: {who: 'rabbit', rival: 'blue', prize: gem(C.amber), edge: '#9f8fe0', tray: '#e2dbff'},
};

/**
 * `hasOwn` matters: with `in`, inherited names such as 'toString' would pass as skins.
 */
const isSkin = (name: string): name is Skin => Object.hasOwn(grounds, name);
/**
 * A missing name and an unknown one both give undefined.
 */
export const skinOf = (name = ''): Skin | undefined => (isSkin(name) ? name : undefined);
/**
 * Returns an object in any case, so a caller can write `lookOf(skin).rival ?? 'red'` without
 * checking the skin first.
 */
export const lookOf = (name?: string): Partial<Look> => {
  const skin = skinOf(name);
  return skin ? looks[skin] : {};
};
/**
 * Prizes are drawn around (0, 0), so the frame starts at -22. A prize 36 units wide reaches from
 * -18 to 18, which leaves 4 units of air on either side.
 */
export const prizePicture = (prize: N[]) => picture(44, 44, prize, -22, -22);

// Pictures fill their cards to the corners, so only cards with words change their shape.
export const looksStyle = `
.round-answers :not(.broad) > .answer:has(.words) { border-radius: 50%; padding: ${u(12)}; }
.leaf-answers :not(.broad) > .answer:has(.words) { border-radius: 50% 50% 50% 12%; padding: ${u(10)}; }
.block-answers .answer { border-radius: ${u(12)}; --foot: ${u(11)}; }
.ticket-answers .answer::before, .ticket-answers .answer::after {
  content: ''; position: absolute; top: 50%; width: ${u(16)}; height: ${u(16)}; margin-top: ${u(-8)}; border-radius: 50%;
  background: var(--edge);
}
.ticket-answers .answer::before { left: ${u(-8)}; clip-path: inset(0 0 0 50%); }
.ticket-answers .answer::after { right: ${u(-8)}; clip-path: inset(0 50% 0 0); }
`;
