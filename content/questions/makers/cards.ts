import type {N} from '../../art/kit';
import type {Random} from '../Random';
import type {Option} from '../types';

/** The answer among its neighbours, from small to large. */
export function numberCards(random: Random, answer: number, {count = 3, least = 0, most = Infinity} = {}): Option[] {
  const near = [-3, -2, -1, 1, 2, 3].map(step => answer + step).filter(value => value >= least && value <= most);
  const wrong = random
    .shuffled(near)
    .toSorted((a, b) => Math.abs(a - answer) - Math.abs(b - answer))
    .slice(0, count);
  const shown = [answer, ...random.shuffled(wrong).slice(0, count - 1)];
  return shown.toSorted((a, b) => a - b).map(value => ({value: String(value)}));
}

/** Pictures in any order, lettered A, B, C as they lie; the first one given is right. */
export function pictureCards(random: Random, pictures: N[][]): {options: Option[]; answer: string} {
  const order = random.shuffled(pictures.map((_, i) => i));
  const letter = (place: number) => 'ABCD'.charAt(place);
  return {
    options: order.map((picture, place) => ({value: letter(place), show: pictures[picture]!})),
    answer: letter(order.indexOf(0)),
  };
}
