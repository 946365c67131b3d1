import {Log} from '#/utils/LogUtils';

type Step = () => void;

const forget: Step[] = [];
const load: Step[] = [];

/** `step` clears what a manager holds in memory for the user who is leaving. It must not write to storage. */
export const onUserLeave = (step: Step) => void forget.push(step);
/** `step` loads what a manager has stored for the new user. Must be synchronous, because a write could come first. */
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
