/*
 * Turns the path into a time bar: `run()` calls itself once a second, moves the rabbit and shrinks
 * the rest of the bar. `mark()` puts a dot at the place that `run()` reached last, so its question
 * number is not needed.
 */
import {C} from '../../../content/art/kit';
import type {Clock} from '../kit/Clock';
import {element} from '../kit/dom';
import {u} from '../kit/unit';
import {Way} from './Way';

/** The last seconds stand out. */
const HURRY = 10;

export const raceStyle = `
.way .time { position: relative; flex: 1; height: ${u(8)}; border-radius: ${u(4)}; background: #dbe8f3; }
.way .ahead {
  position: absolute; inset: 0 0 0 auto; border-radius: inherit; background: ${C.yellow};
  transition: width 1s linear, background 0.3s;
}
.way .ahead.hurry { background: ${C.red}; }
.way .dot {
  position: absolute; top: ${u(-2)}; width: ${u(12)}; height: ${u(12)}; margin-left: ${u(-6)}; border-radius: 50%;
  animation: pop 0.35s cubic-bezier(0.3, 1.7, 0.6, 1) both;
}
/* On a wide screen the sign hangs over the flag, where the last words are said. */
.way:has(.time) .bubble { bottom: 38%; }
.way:has(.time) .figure { transition: left 1s linear; }
`;

/**
 * A game against the clock. The rabbit reaches the flag when the time is up; the path shows where each answer was
 * given.
 */
export class Race extends Way {
  private readonly time: HTMLElement;
  private readonly ahead = element('div', 'ahead');
  private part = 0;

  constructor(private readonly seconds: number) {
    // Held in a local first, since `this` cannot be used before `super()` returns.
    const time = element('div', 'time');
    super('rabbit', time);
    this.time = time;
    time.append(this.ahead);
  }

  run(clock: Clock, then: () => void, second = 1) {
    if (second > this.seconds) {
      then();
      return;
    }
    // The end of the second that now begins; the one-second transitions glide there. Of 60
    // seconds, the 15th leads to 0.25.
    this.part = second / this.seconds;
    this.place(this.part);
    this.ahead.style.width = `${100 * (1 - this.part)}%`;
    this.ahead.classList.toggle('hurry', this.seconds - second < HURRY);
    // Measured from the clock's own time, so late calls don't add up: if second 3 begins at 2040
    // ms, the wait is 960 ms.
    clock.after(second * 1000 - clock.now, () => this.run(clock, then, second + 1));
  }
  mark(_question: number, right: boolean) {
    const dot = element('div', right ? 'dot right' : 'dot wrong');
    dot.style.left = `${100 * this.part}%`;
    this.time.append(dot);
  }
  hopTo() {
    this.walker.pose('think', '', 'hop');
  }
}
