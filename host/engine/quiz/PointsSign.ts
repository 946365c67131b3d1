/*
 * Keeps a running total and shows it beside a small picture. Round adds points only for questions
 * that are right at the first try, and hangs the hearts into `view` if the game has lives.
 */
import {C, picture} from '../../../content/art/kit';
import {star} from '../../../content/art/parts';
import {drawing, element, replay} from '../kit/dom';
import {u} from '../kit/unit';

export const pointsSignStyle = `
.points-sign {
  grid-area: above; place-self: center; z-index: 2; display: flex; align-items: center; gap: ${u(5)}; height: ${u(40)};
  margin-left: ${u(54)}; padding: 0 ${u(16)} 0 ${u(6)}; border-radius: ${u(20)}; background: ${C.white};
  color: ${C.ink}; font-size: ${u(25)}; box-shadow: 0 ${u(4)} 0 var(--edge);
}
.points-sign svg { display: block; width: ${u(30)}; height: auto; }
.points-sign span { min-width: ${u(26)}; text-align: center; }
.points-sign.more { animation: swell 0.4s ease-out; }
/* The rabbit speaks in the middle there, and walks behind the sign at the end. */
@container game (orientation: landscape) { .points-sign { justify-self: end; margin-right: ${u(12)}; } }
@keyframes swell { 40% { transform: scale(1.22); } }
`;

const gem = picture(40, 40, [star(20, 21.5, 14.5, C.amber), star(20, 19.5, 14.5, C.yellow)]);

/** The points won so far; in a race each right answer is one. */
export class PointsSign {
  private readonly number = element('span', '', '0');
  readonly view: HTMLElement;
  private sum = 0;

  /**
   * Round passes a tick for a race, where each right answer counts one; otherwise the star stands
   * for points.
   */
  constructor(sign = gem) {
    this.view = element('div', 'points-sign', drawing('', sign), this.number);
  }

  add(points: number) {
    this.sum += points;
    this.number.textContent = String(this.sum);
    // Replayed rather than just set, because the class stays on the sign and the swelling has to
    // start anew with each gain.
    replay(this.view, 'more');
  }
}
