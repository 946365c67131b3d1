import type {Who} from '../../../content/art/cast';
import {C} from '../../../content/art/kit';
import {drawing, element} from '../kit/dom';
import {Figure} from '../kit/Figure';
import type {Pose} from '../kit/friend';
import {flagGlyph} from '../kit/glyphs';
import {u} from '../kit/unit';

export const wayStyle = `
.way { grid-area: way; align-self: end; position: relative; z-index: 1; height: 0; pointer-events: none; }
.way .ground { position: absolute; inset: ${u(11)} var(--side) auto; display: flex; gap: ${u(5)}; }
.way .stone { position: relative; flex: 1; height: ${u(8)}; border-radius: ${u(4)}; background: #dbe8f3; transition: background 0.3s; }
.way .right { background: ${C.green}; }
.way .wrong { background: ${C.orange}; }
.way .flag { position: absolute; right: calc(var(--side) - 8 * var(--u)); bottom: ${u(-2)}; width: ${u(30)}; }
.way .flag svg { display: block; width: 100%; height: auto; }
/* It stays below the buttons. */
@container game (orientation: landscape) { .way .flag { right: calc(var(--side) - 5 * var(--u)); width: ${u(19)}; } }
.way .figure { position: absolute; bottom: ${u(-6)}; margin-left: ${u(-34)}; transition: left 0.5s ease-in-out; }
`;

/** A path above the questions. One of the friends walks along it to the flag at its end. */
export class Way {
  protected readonly walker: Figure;
  readonly view: HTMLElement;

  constructor(who: Who = 'rabbit', ...ground: HTMLElement[]) {
    this.walker = new Figure(who);
    this.view = element(
      'div',
      'way',
      element('div', 'ground', ...ground),
      drawing('flag', flagGlyph),
      this.walker.view,
    );
    this.place(0);
    this.pose('think');
  }

  pose(pose: Pose, words = '') {
    this.walker.pose(pose, words);
  }
  /** 0 is the beginning, 1 the flag. */
  protected place(part: number) {
    this.walker.view.style.left = `calc(${part} * (100% - 2 * var(--side)) + var(--side))`;
    this.walker.speakTo(part > 0.5 ? 'left' : 'right');
  }
}
