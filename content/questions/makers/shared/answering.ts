// The ways of answering. Each function returns the part of a draft that depends on it, to be spread into the draft.
import type {N} from '../../../art/kit';
import {readBoard} from '../../board';
import type {Random} from '../../Random';
import type {Thing} from '../../things';
import type {Board, ByLanguage, Option, Question, Target} from '../../types';
import {range} from './lists';
import {type Bounds, mistakeCards, optionOf, runAround, tiles, wrongNumbers} from './options';

type Answering = Pick<Question, 'by' | 'answer' | 'options' | 'unit' | 'board'>;

const letter = (place: number) => 'ABCDEF'.charAt(place);

/** A whole number on keys, with cards for games that want them: likely mistakes, then neighbours `step` apart. */
export function byKeys(
  random: Random,
  answer: number,
  mistakes: number[] = [],
  {step, most = Infinity, unit}: {step?: number; most?: number; unit?: ByLanguage} = {},
): Answering {
  const wrong = wrongNumbers(random, answer, mistakes, step).filter(value => value <= most);
  return {by: 'keys', ...mistakeCards(random, String(answer), wrong.map(String)), ...(unit && {unit})};
}

/** Cards in any order; the first one given is right. */
export const byCard = (random: Random, options: Option[]): Answering => ({
  by: 'choice',
  answer: options[0]!.value,
  options: random.shuffled(options),
});
/** Cards with words; the first one given is right. */
export const byWordCard = (random: Random, names: ByLanguage[]) =>
  byCard(
    random,
    names.map(label => ({value: label.en, label})),
  );
/** Pictures without names, lettered as they lie; the first one given is right. */
export function byPictureCard(random: Random, pictures: N[][]): Answering {
  const order = random.shuffled(range(pictures.length));
  const options = order.map((picture, place) => ({value: letter(place), show: pictures[picture]!}));
  return {by: 'choice', answer: letter(order.indexOf(0)), options};
}
/** A small number among its neighbours, on three cards. Shuffled, since in order a 1 would always come first. */
export const byNumberCard = (random: Random, answer: number, bounds?: Bounds): Answering => ({
  by: 'choice',
  answer: String(answer),
  options: tiles(random.shuffled(runAround(random, answer, bounds))),
});

/** `solution` has for each target the values of its pieces, or its total with "sum"; [] or "" where it stays empty. */
export function byPlacing(
  options: Option[],
  targets: Target[],
  solution: (string | number | string[])[],
  supply: Board['supply'] = 'once',
): Answering {
  const placed = solution.map(values => [values].flat().map(String));
  return {by: 'place', answer: readBoard(supply, placed), options, board: {targets, supply}};
}
/** One piece, and one right place for it among several. */
export const byPlacingOne = (piece: Option, targets: Target[], right: number) =>
  byPlacing(
    [piece],
    targets,
    targets.map((_, i) => (i === right ? piece.value : [])),
  );
/** The child puts `count` things into every target, one by one. */
export const byFilling = (thing: Thing, targets: Target[], count: number) =>
  byPlacing(
    [{...optionOf(thing), value: '1'}],
    targets,
    targets.map(() => count),
    'sum',
  );
/** Number tiles for the gaps, and one spare tile from `near`. */
export function byPlacingNumbers(random: Random, gaps: Target[], numbers: number[], near: number[]) {
  const spare = random.pick(near.filter(number => !numbers.includes(number)));
  return byPlacing(tiles(random.shuffled([...numbers, spare])), gaps, numbers);
}

/** Without a value, a piece is lettered by its place in the tray. */
export type Piece = Partial<Option>;

/** `solution` has the pieces themselves for each target. They are shuffled into the tray with the spare ones. */
export function byPlacingPieces(random: Random, targets: Target[], solution: Piece[][], spare: Piece[] = []) {
  const tray = random.shuffled([...solution.flat(), ...spare]);
  const valueOf = (piece: Piece) => piece.value ?? letter(tray.indexOf(piece));
  return byPlacing(
    tray.map(piece => ({...piece, value: valueOf(piece)})),
    targets,
    solution.map(pieces => pieces.map(valueOf)),
  );
}
