/*
 * Draws the progress through a round: a row of stones that take the colour of each answer, and a
 * rabbit that moves along them to a flag and speaks in a bubble. The caller marks a stone and
 * poses the rabbit when an answer comes, then calls `hopTo` to move on. Positions are set as
 * inline styles and moods as class names, while the style sheet does the animation.
 */
import {C} from '../../content/art/kit';
import {type Pose, friend} from './friend';
import {flagGlyph} from './glyphs';
import {drawing, element} from './dom';
import {u} from './unit';

/**
 * The walker has no width, so its `left` is the point where the rabbit stands: 68 units wide and
 * shifted by -34, the rabbit is centred on it.
 */
export const walkStyle = `
.walk { grid-area: walk; align-self: end; position: relative; z-index: 1; height: 0; pointer-events: none; }
.walk .stones { position: absolute; inset: ${u(11)} var(--side) auto; display: flex; gap: ${u(5)}; }
.walk .stone { flex: 1; height: ${u(8)}; border-radius: ${u(4)}; background: #dbe8f3; transition: background 0.3s; }
.walk .stone.right { background: ${C.green}; }
.walk .stone.wrong { background: ${C.orange}; }
.walk .flag { position: absolute; right: calc(var(--side) - 8 * var(--u)); bottom: ${u(-2)}; width: ${u(30)}; }
.walk .flag svg { display: block; width: 100%; height: auto; }
.walk .walker { position: absolute; bottom: 0; width: 0; transition: left 0.5s ease-in-out; }
.walk .rabbit { position: absolute; bottom: ${u(-6)}; left: ${u(-34)}; width: ${u(68)}; transform-origin: 50% 100%; }
.walk .rabbit svg {
  display: block; width: 100%; height: auto; animation: breathe 2.4s ease-in-out infinite;
  transform-origin: 50% 100%;
}
.walk .rabbit.hop { animation: hop 0.5s ease-out; }
.walk .rabbit.joy { animation: jump 0.45s ease-out 2; }
.walk .rabbit.comfort { animation: nod 0.6s ease-in-out; }
.walk .bubble {
  position: absolute; bottom: ${u(44)}; left: ${u(26)}; padding: ${u(6)} ${u(11)};
  border-radius: ${u(14)}; border-bottom-left-radius: ${u(3)}; background: ${C.white}; color: ${C.ink};
  font-size: ${u(15)}; line-height: 1.2; white-space: nowrap; transform-origin: 0 100%;
  animation: pop 0.35s cubic-bezier(0.3, 1.7, 0.6, 1) both;
}
.walk .late .bubble {
  left: auto; right: ${u(26)}; border-radius: ${u(14)}; border-bottom-right-radius: ${u(3)};
  transform-origin: 100% 100%;
}
.walk .bubble:empty { display: none; }
@keyframes breathe { 50% { transform: scale(1.02, 0.975); } }
@keyframes hop { 40% { transform: translateY(-28%) scale(0.96, 1.05); } 85% { transform: scale(1.08, 0.9); } }
@keyframes jump { 45% { transform: translateY(-18%) scale(0.96, 1.05); } 90% { transform: scale(1.08, 0.92); } }
@keyframes nod { 30% { transform: rotate(-6deg); } 70% { transform: rotate(5deg); } }
@keyframes pop { from { transform: scale(0); } }
`;

/** The way through the game: a stone for each question, a flag at the end, and the rabbit that hops along it. */
export class Walk {
  readonly view = element('div', 'walk');
  private readonly stones: HTMLElement[];
  private readonly body = drawing('rabbit', '');
  private readonly bubble = element('div', 'bubble');
  private readonly walker = element('div', 'walker', this.body, this.bubble);

  constructor(private readonly questionCount: number) {
    // As a status, the bubble has its new words read out by a screen reader without taking the
    // focus.
    this.bubble.setAttribute('role', 'status');
    this.stones = Array.from({length: questionCount}, () => element('div', 'stone'));
    this.view.append(element('div', 'stones', ...this.stones), drawing('flag', flagGlyph), this.walker);
    this.place(0);
    this.pose('think');
  }

  /**
   * `move` names the animation and follows the pose unless given, so that `hopTo` can show a
   * thinking rabbit that hops. The class name is replaced as a whole, which ends the earlier move,
   * and the words of the pose before go as well.
   */
  pose(pose: Pose, words = '', move = pose as string) {
    this.body.innerHTML = friend('rabbit', pose);
    this.body.className = `rabbit ${move}`;
    this.bubble.replaceChildren(words);
  }
  mark(question: number, right: boolean) {
    this.stones[question]?.classList.add(right ? 'right' : 'wrong');
  }
  hopTo(question: number) {
    this.place(question);
    // One past the last index means that the rabbit has reached the flag, so it is glad instead of
    // thinking.
    this.pose(question === this.questionCount ? 'joy' : 'think', '', 'hop');
  }

  private place(question: number) {
    // Half a stone is added to stand near the middle of a stone, and the minimum stops the walker
    // at the flag. With five questions, the first is at 0.5 / 5 = 0.1 of the way, and index 5
    // gives 5 / 5 = 1 instead of 1.1.
    const part = Math.min(question + 0.5, this.questionCount) / this.questionCount;
    this.walker.style.left = `calc(${part} * (100% - 2 * var(--side)) + var(--side))`;
    // In the second half the bubble opens to the left, or it could run over the right edge. With
    // five questions this begins at index 3, as 3 > 2.5. The class sits on the walker because
    // `pose` overwrites those of the rabbit.
    this.walker.classList.toggle('late', question > this.questionCount / 2);
  }
}
