/*
 * Shows a friend with a speech bubble and holds the CSS that moves both. `pose` changes drawing,
 * class and words in place, so `view` can stay on the page throughout. One-off moves animate the
 * body while the breathing animates the svg inside it, so neither transform replaces the other.
 */
import type {Who} from '../../../content/art/cast';
import {C} from '../../../content/art/kit';
import {drawing, element} from './dom';
import {type Pose, friend} from './friend';
import {u} from './unit';

export const figureStyle = `
.figure { position: relative; width: ${u(68)}; }
.figure .body { transform-origin: 50% 100%; }
.figure .body svg {
  display: block; width: 100%; height: auto; animation: breathe 2.4s ease-in-out infinite;
  transform-origin: 50% 100%;
}
.figure .hop { animation: hop 0.5s ease-out; }
.figure .joy { animation: jump 0.45s ease-out 2; }
.figure .comfort { animation: nod 0.6s ease-in-out; }
.figure .bubble {
  position: absolute; z-index: 2; bottom: 53%; left: 88%; pointer-events: none; padding: ${u(6)} ${u(11)};
  border-radius: ${u(14)}; border-bottom-left-radius: ${u(3)}; background: ${C.white}; color: ${C.ink};
  font-size: ${u(15)}; line-height: 1.2; white-space: nowrap; transform-origin: 0 100%;
  animation: pop 0.35s cubic-bezier(0.3, 1.7, 0.6, 1) both;
}
.figure.left .bubble {
  left: auto; right: 88%; border-radius: ${u(14)}; border-bottom-right-radius: ${u(3)};
  transform-origin: 100% 100%;
}
.figure .bubble:empty { display: none; }
@keyframes breathe { 50% { transform: scale(1.02, 0.975); } }
@keyframes hop { 40% { transform: translateY(-28%) scale(0.96, 1.05); } 85% { transform: scale(1.08, 0.9); } }
@keyframes jump { 45% { transform: translateY(-18%) scale(0.96, 1.05); } 90% { transform: scale(1.08, 0.92); } }
@keyframes nod { 30% { transform: rotate(-6deg); } 70% { transform: rotate(5deg); } }
@keyframes pop { from { transform: scale(0); } }
`;

/** One of the friends, who moves and says something. */
export class Figure {
  /**
   * Stays blank until the first `pose`.
   */
  private readonly body = drawing('body', '');
  private readonly bubble = element('div', 'bubble');
  readonly view = element('div', 'figure', this.body, this.bubble);

  constructor(private readonly who: Who) {
    // With this role, screen readers announce new words without moving the focus.
    this.bubble.setAttribute('role', 'status');
  }

  /**
   * `move` defaults to the pose, so 'joy' and 'comfort' bring their own animation, while 'hop' has
   * to be passed. Repeating the same move doesn't restart its animation, since the class stays the
   * same.
   */
  pose(pose: Pose, words = '', move: string = pose) {
    this.body.innerHTML = friend(this.who, pose);
    this.body.className = `body ${move}`;
    // Without words only an empty text node is left, which `:empty` still matches, so the bubble
    // disappears.
    this.bubble.replaceChildren(words);
  }
  /** The side that has room for the speech bubble. */
  speakTo(side: 'left' | 'right') {
    this.view.classList.toggle('left', side === 'left');
  }
}
