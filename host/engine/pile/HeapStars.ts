import {drawing, element} from '../kit/dom';
import {sparks} from '../kit/sparks';
import {goldStar, lightStar} from '../kit/stars';
import {u} from '../kit/unit';

export const heapStarsStyle = `
.heap-stars { grid-area: above; place-self: center; display: flex; gap: ${u(3)}; }
.heap-stars .star { position: relative; width: ${u(38)}; }
.heap-stars .star svg { display: block; width: 100%; height: auto; }
.heap-stars .won { position: absolute; inset: 0; animation: win 0.5s cubic-bezier(0.3, 1.8, 0.6, 1) both; }
.heap-stars .lost { opacity: 0.45; }
`;

/** One for each heap of the match. */
export class HeapStars {
  private readonly stars: HTMLElement[];
  readonly view: HTMLElement;

  constructor(count: number) {
    this.stars = Array.from({length: count}, () => drawing('star', lightStar));
    this.view = element('div', 'heap-stars', ...this.stars);
  }

  mark(heap: number, won: boolean) {
    const place = this.stars[heap];
    if (won) place?.append(drawing('won', goldStar), sparks(8, 50));
    else place?.classList.add('lost');
  }
}
