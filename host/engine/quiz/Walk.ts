import type {Who} from '../../../content/art/cast';
import type {N} from '../../../content/art/kit';
import {drawing, element} from '../kit/dom';
import {prizePicture} from '../kit/looks';
import {u} from '../kit/unit';
import {Way} from './Way';

export const walkStyle = `
.way .prize {
  position: absolute; left: 50%; bottom: ${u(3)}; width: ${u(26)}; margin-left: ${u(-13)};
  animation: pop 0.45s cubic-bezier(0.3, 1.7, 0.6, 1) both;
}
.way .prize svg { display: block; width: 100%; height: auto; }
`;

type Look = {who?: Who; prize?: N[]};

/** A path with a stone for each question. The rabbit hops from one to the next, and starts again after the flag. */
export class Walk extends Way {
  private readonly stones: HTMLElement[];
  private readonly prize?: string;

  constructor(
    private readonly length: number,
    {who, prize}: Look = {},
  ) {
    const stones = Array.from({length}, () => element('div', 'stone'));
    super(who, ...stones);
    this.stones = stones;
    this.prize = prize && prizePicture(prize);
    this.stand(0);
  }

  mark(question: number, right: boolean) {
    const stone = this.stones[question % this.length];
    stone?.classList.add(right ? 'right' : 'wrong');
    if (right && this.prize) stone?.append(drawing('prize', this.prize));
  }
  /** `isLast`: to the flag. */
  hopTo(question: number, isLast = false) {
    const place = isLast ? this.length : question % this.length;
    if (place === 0) {
      for (const stone of this.stones) {
        stone.className = 'stone';
        stone.replaceChildren();
      }
    }
    this.stand(place);
    this.walker.pose(isLast ? 'joy' : 'think', '', 'hop');
  }

  private stand(place: number) {
    this.place(Math.min(place + 0.5, this.length) / this.length);
  }
}
