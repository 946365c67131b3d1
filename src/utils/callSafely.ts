import {Log} from './LogUtils';

/** Calls a callback and logs what it throws, so that one failing listener does not stop the others. */
export function callSafely<Args extends unknown[]>(callback: ((...args: Args) => void) | undefined, ...args: Args) {
  try {
    callback?.(...args);
  } catch (error) {
    Log.e('A callback failed : ', error);
  }
}
