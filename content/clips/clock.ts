// A clock runs until it shows the time that is asked for.
import {C, el, ln, type N, rc, tx} from '../art/kit';
import {dial, digital, hourOf, towards} from '../questions/makers/measures/dial';
import {between, part} from './motion';

/**
 * The clock runs to `time` from the full hour and counts the minutes in fives. To a full hour it runs from twelve and
 * counts the hours.
 */
export function reading(time: number, colour: string) {
  const start = time % 60 ? time - (time % 60) : 0;
  return (at: number): N[] => {
    const now = Math.round(between(start, time, part(at, 0.1, 0.9)));
    const minutes = Math.floor((now % 60) / 5);
    const mark = time % 60 ? minutes : hourOf(now);
    const [x, y] = towards([106, 100], 90, mark);
    return [
      rc(0, 0, 320, 200, 16, '#fff5d9'),
      ...dial(now, [106, 100], 78, colour),
      ...(at > 0.08 && mark
        ? [el(x, y, 13, 13, C.violet), tx(time % 60 ? minutes * 5 : mark, x, y, 13.5, C.white)]
        : []),
      rc(214, 66, 96, 54, 14, C.night),
      tx(digital(now), 262, 93, 30, C.white),
    ];
  };
}

/** The hands go from one time to the other, and a bar grows in steps. */
export function passing(start: number, end: number, step: number, colour: string) {
  const steps = (end - start) / step;
  return (at: number): N[] => {
    const now = between(start, end, part(at, 0.1, 0.94));
    const done = (now - start) / step;
    const wide = 128 / steps;
    return [
      rc(0, 0, 320, 200, 16, '#e9fbf1'),
      ...dial(Math.round(now), [96, 100], 84, colour),
      tx(digital(start), 206, 52, 22, C.body),
      tx('→', 246, 51, 20, C.mute),
      tx(digital(end), 286, 52, 22, C.body),
      rc(184, 84, 128, 30, 9, C.white),
      ...(done > 0.05 ? [rc(184, 84, Math.max(10, wide * done), 30, 9, C.green)] : []),
      ln(Array.from({length: steps - 1}, (_, i) => `M${184 + wide * (i + 1)} 86V112`).join(''), C.line, 1.5),
      tx(Math.floor(done + 0.001) * (step === 60 ? 1 : step), 248, 146, 36, C.night),
    ];
  };
}
