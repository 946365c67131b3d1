import {C} from '../../../content/art/kit';
import {drawing, element} from '../kit/dom';
import {Figure} from '../kit/Figure';
import type {Pose} from '../kit/friend';
import {flagGlyph} from '../kit/glyphs';
import {u} from '../kit/unit';

export const walkStyle = `
.walk { grid-area: walk; align-self: end; position: relative; z-index: 1; height: 0; pointer-events: none; }
.walk .stones { position: absolute; inset: ${u(11)} var(--side) auto; display: flex; gap: ${u(5)}; }
.walk .stone { flex: 1; height: ${u(8)}; border-radius: ${u(4)}; background: #dbe8f3; transition: background 0.3s; }
.walk .stone.right { background: ${C.green}; }
.walk .stone.wrong { background: ${C.orange}; }
.walk .flag { position: absolute; right: calc(var(--side) - 8 * var(--u)); bottom: ${u(-2)}; width: ${u(30)}; }
.walk .flag svg { display: block; width: 100%; height: auto; }
.walk .figure { position: absolute; bottom: ${u(-6)}; margin-left: ${u(-34)}; transition: left 0.5s ease-in-out; }
`;

/** The way through the game: a stone for each question, a flag at the end, and the rabbit that hops along it. */
export class Walk {
  private readonly rabbit = new Figure('rabbit');
  private readonly stones: HTMLElement[];
  readonly view: HTMLElement;

  constructor(private readonly questionCount: number) {
    this.stones = Array.from({length: questionCount}, () => element('div', 'stone'));
    this.view = element(
      'div',
      'walk',
      element('div', 'stones', ...this.stones),
      drawing('flag', flagGlyph),
      this.rabbit.view,
    );
    this.place(0);
    this.pose('think');
  }

  pose(pose: Pose, words = '') {
    this.rabbit.pose(pose, words);
  }
  mark(question: number, right: boolean) {
    this.stones[question]?.classList.add(right ? 'right' : 'wrong');
  }
  hopTo(question: number) {
    this.place(question);
    this.rabbit.pose(question === this.questionCount ? 'joy' : 'think', '', 'hop');
  }

  private place(question: number) {
    const part = Math.min(question + 0.5, this.questionCount) / this.questionCount;
    this.rabbit.view.style.left = `calc(${part} * (100% - 2 * var(--side)) + var(--side))`;
    this.rabbit.speakTo(question > this.questionCount / 2 ? 'left' : 'right');
  }
}
