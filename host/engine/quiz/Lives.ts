/*
 * Shows the mistakes that are left as a row of hearts, which Round hangs into the points sign.
 * Round reads `isOver` before it asks the next question, so a second try is still possible after
 * the last heart is lost.
 */
import {C, picture, sh, shade} from '../../../content/art/kit';
import {drawing, element} from '../kit/dom';
import {u} from '../kit/unit';

export const livesStyle = `
.points-sign:has(.lives) { margin: 0 ${u(4)}; padding-right: ${u(10)}; }
.lives { display: flex; gap: ${u(1)}; }
.points-sign .life svg { width: ${u(19)}; height: auto; transition: transform 0.4s, opacity 0.4s; }
.points-sign .lost svg { transform: scale(0.75); opacity: 0.2; }
`;

const HEART =
  'M20 34C6 24 3 16 5.5 10.5C8.500 4.500 16.500 5.500 20 12C23.500 5.500 31.500 4.500 34.500 10.500C37 16 34 24 20 34Z';
const heart = picture(40, 40, [sh(HEART, shade(C.red), {s: shade(C.red), w: 3}), sh(HEART, C.red)]);

/** Mistakes that are left. */
export class Lives {
  private readonly hearts: HTMLElement[];
  readonly view: HTMLElement;

  constructor(private left: number) {
    this.hearts = Array.from({length: left}, () => drawing('life', heart));
    this.view = element('div', 'lives', ...this.hearts);
  }

  get isOver() {
    return this.left <= 0;
  }
  lose() {
    // Lowered first, so that it is the index of the heart to fade: from 3 it becomes 2, the last
    // of three. Below zero no heart is found.
    this.left--;
    this.hearts[this.left]?.classList.add('lost');
  }
}
