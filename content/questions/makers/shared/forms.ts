// Mixing several forms of asking in one skill, so that every hardness has all of them.
import type {Random} from '../../Random';
import type {Draft, Maker} from '../Maker';

/**
 * For forms that pick their numbers freely and report a `size` from 0 to 1. Picks one by weight, and adds noise to its
 * size so that every hardness keeps all forms and more than one answer.
 */
export function anyForm(random: Random, forms: [weight: number, make: () => Draft][]): Draft {
  const form = random.pick(forms.flatMap(each => Array.from({length: each[0]}, () => each)));
  const draft = form[1]();
  return {...draft, form: forms.indexOf(form), size: draft.size + random.part()};
}
/** A size for `anyForm`: 0 at `from`, 1 at `to`. */
export const ramp = (value: number, from: number, to: number) => (value - from) / (to - from);

export type Asked = Omit<Draft, 'size'>;
/** A form that takes the hardness, from 0 to 1. */
export type Form = (random: Random, hard: number) => Asked;

/** The hardness is drawn first and is the question's size. A form that is listed twice comes twice as often. */
export function anyFormByHardness(random: Random, forms: Form[]): Draft {
  const hard = random.part();
  const form = random.pick(forms);
  return {...form(random, hard), form: forms.indexOf(form), size: hard};
}
/** Returns a maker that chooses from the forms of its argument. */
export const makerOf =
  (formsOf: Record<string, Form[]>): Maker =>
  (random, argument) => {
    const forms = formsOf[argument];
    if (!forms) throw new Error(`No questions for the argument "${argument}"`);
    return anyFormByHardness(random, forms);
  };
/** A whole number that tends to `least` in easy questions and to `most` in hard ones. */
export const grown = (random: Random, hard: number, least: number, most: number) =>
  least + Math.floor((most - least + 1) * (0.55 * hard + 0.45 * random.part()));
