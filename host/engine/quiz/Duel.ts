import type {Who} from '../../../content/art/cast';
import {head} from '../../../content/art/heads';
import {C, el, picture} from '../../../content/art/kit';
import {Random} from '../../../content/questions/Random';
import type {Clock} from '../kit/Clock';
import {drawing, element, replay} from '../kit/dom';
import {Figure} from '../kit/Figure';
import {u} from '../kit/unit';
import {Way} from './Way';

/** How often the rival is right. */
const SKILL = 0.85;

export const duelStyle = `
.way .lane { position: relative; flex: 1; height: ${u(8)}; border-radius: ${u(4)}; background: var(--tray); }
/* The rival runs on the far side. */
.way .far { z-index: -1; width: ${u(56)}; bottom: ${u(6)}; margin-left: ${u(-12)}; }
.standing-sign {
  grid-area: above; place-self: center; display: flex; align-items: center; gap: ${u(7)}; height: ${u(44)};
  padding: 0 ${u(8)}; border-radius: ${u(22)}; background: ${C.white}; color: ${C.ink}; font-size: ${u(24)};
  box-shadow: 0 ${u(4)} 0 var(--edge); white-space: nowrap;
}
.standing-sign svg { display: block; width: ${u(36)}; height: auto; }
.standing-sign span { min-width: ${u(20)}; text-align: center; }
.standing-sign .more { animation: swell 0.4s ease-out; }
`;

const face = (who: Who) => drawing('', picture(104, 104, [el(60, 48, 52, 52, C.line), head(who, 'happy')], 8, -4));

/** Against the computer: the first with `goal` right answers wins. */
export class Duel extends Way {
  private readonly rival: Figure;
  private readonly counts = [element('span', '', '0'), element('span', '', '0')] as const;
  /** Shown above the game. */
  readonly sign: HTMLElement;
  private readonly random = new Random(Math.floor(Math.random() * 1e9));
  won = 0;
  lost = 0;

  constructor(
    private readonly goal: number,
    /** Seconds that the rival takes for a question. */
    private readonly pace: number,
    readonly who: Who,
  ) {
    super('rabbit', element('div', 'lane'));
    this.rival = new Figure(who);
    this.rival.view.classList.add('far');
    this.view.append(this.rival.view);
    this.rival.pose('think');
    const [own, other] = this.counts;
    this.sign = element('div', 'standing-sign', face('rabbit'), own, ':', other, face(who));
    this.show();
  }

  get isWon() {
    return this.won >= this.goal;
  }
  get isOver() {
    return this.isWon || this.lost >= this.goal;
  }

  /** `lose` is called when the rival is at the flag first. */
  run(clock: Clock, lose: () => void) {
    clock.after(this.pace * this.random.whole(70, 130) * 10, () => {
      if (this.isOver) return;
      if (this.random.whole(1, 100) <= SKILL * 100) {
        this.lost++;
        replay(this.counts[1], 'more');
        this.rival.pose('think', '', 'hop');
        this.show();
      }
      if (this.isOver) lose();
      else this.run(clock, lose);
    });
  }
  mark(_question: number, right: boolean) {
    if (!right) return;
    this.won++;
    replay(this.counts[0], 'more');
    this.show();
  }
  hopTo() {
    this.walker.pose('think', '', 'hop');
  }
  /** For testers: sets the score of a duel that was won or lost. */
  decide(isWon: boolean) {
    this.won = isWon ? this.goal : this.goal - 2;
    this.lost = isWon ? this.goal - 2 : this.goal;
  }
  /** Both players look happy at the end, the loser too. */
  end() {
    this.rival.pose(this.isWon ? 'happy' : 'joy');
  }

  private show() {
    const [own, other] = this.counts;
    own.textContent = String(this.won);
    other.textContent = String(this.lost);
    this.place(this.won / this.goal);
    this.rival.view.style.left = `calc(${this.lost / this.goal} * (100% - 2 * var(--side)) + var(--side))`;
  }
}
