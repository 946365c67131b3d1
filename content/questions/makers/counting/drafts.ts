// What the makers of counting and logic questions share: mixing forms, and the ways of answering.
import {readBoard} from '../../board';
import {thingAt} from '../../groups';
import type {Random} from '../../Random';
import type {Thing} from '../../things';
import type {Board, ByLanguage, Option, Target} from '../../types';
import type {Draft} from '../Maker';

/**
 * One of several forms of asking, picked by weight. Each form gives a `size` from 0 to 1. Noise is added to it, so
 * that every hardness keeps all forms and more than one answer.
 */
export function anyForm(random: Random, forms: [weight: number, make: () => Draft][]): Draft {
  const draft = random.pick(forms.flatMap(([weight, make]) => Array.from({length: weight}, () => make)))();
  return {...draft, size: draft.size + random.part()};
}

/** 0 at `from`, 1 at `to`. */
export const ramp = (value: number, from: number, to: number) => (value - from) / (to - from);
export const range = (count: number, from = 0) => Array.from({length: count}, (_, i) => from + i);
export const coinToss = (random: Random) => random.part() < 0.5;

/** Three numbers in a row from 1 to `most`. `number` is as often the first or the last of them as the middle one. */
export const runAround = (random: Random, number: number, most = Infinity) =>
  range(3, random.whole(Math.max(1, number - 2), Math.min(number, most - 2)));
/** Two wrong numbers beside the right one. */
export const nearMisses = (random: Random, number: number, most: number) =>
  runAround(random, number, most).filter(other => other !== number);

type Answering = Pick<Draft, 'text' | 'by' | 'answer' | 'options' | 'board'>;

/** A number from 1 to `most`, picked from cards. */
export const byNumberCard = (random: Random, answer: number, most?: number): Answering => ({
  text: '',
  by: 'choice',
  answer: String(answer),
  options: runAround(random, answer, most).map(number => ({value: String(number)})),
});
export const byKeys = (random: Random, answer: number, most?: number): Answering => ({
  ...byNumberCard(random, answer, most),
  by: 'keys',
});

/** A card or piece that shows one thing and bears its name. */
export const optionOf = ({one, draw}: Thing): Option => ({
  value: one.en,
  label: one,
  show: [thingAt(draw, 50, 50, 84)],
});
/** Cards in any order; the first one given is right. */
export const byCard = (random: Random, options: Option[]): Answering => ({
  text: '',
  by: 'choice',
  answer: options[0]!.value,
  options: random.shuffled(options),
});

/** `solution` names the values of the pieces in each target. */
export const byPlacing = (
  options: Option[],
  targets: Target[],
  solution: string[][],
  supply: Board['supply'] = 'once',
): Answering => ({text: '', by: 'place', answer: readBoard(supply, solution), options, board: {targets, supply}});
/** One piece, and one right place for it among several. */
export const byPlacingOne = (piece: Option, targets: Target[], right: number) =>
  byPlacing(
    [piece],
    targets,
    targets.map((_, i) => (i === right ? [piece.value] : [])),
  );
/** The child puts `count` things into every target, one by one. */
export const byFilling = (thing: Thing, targets: Target[], count: number) =>
  byPlacing(
    [{...optionOf(thing), value: '1'}],
    targets,
    targets.map(() => [String(count)]),
    'sum',
  );
/** Number tiles for the gaps, and one spare tile that is near to one of them. */
export function byPlacingNumbers(random: Random, gaps: Target[], numbers: number[], near: number[]) {
  const spare = random.pick(near.filter(number => !numbers.includes(number)));
  return byPlacing(
    random.shuffled([...numbers, spare]).map(number => ({value: String(number)})),
    gaps,
    numbers.map(number => [String(number)]),
  );
}

const endings = ['th', 'st', 'nd', 'rd'];
/** For 1 to 20. */
export const ordinal = (place: number): ByLanguage => ({zh: `第${place}`, en: `${place}${endings[place] ?? 'th'}`});
/** A target's name by its place among its like: "第2个盘子", "plate 2". */
export const numbered = (zh: string, en: string, index: number): ByLanguage => ({
  zh: `第${index + 1}个${zh}`,
  en: `${en} ${index + 1}`,
});
