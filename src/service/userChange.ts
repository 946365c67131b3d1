import {Log} from '#/utils/LogUtils';

type Step = () => void;

const forget: Step[] = [];
const load: Step[] = [];

/** `step` empties what a manager holds in memory of the user who is about to leave. It writes nothing. */
export const onUserLeave = (step: Step) => void forget.push(step);
/** `step` loads what the user who has just come in has stored. It waits for nothing: a write could come first. */
export const onUserEnter = (step: Step) => void load.push(step);

/** One damaged list must not stop a change of user half-way. */
function runAll(steps: readonly Step[]) {
  for (const step of steps) {
    try {
      step();
    } catch (error) {
      Log.e('A manager does not follow the change of user : ', error);
    }
  }
}

export const forgetUser = () => runAll(forget);
export const loadUser = () => runAll(load);
