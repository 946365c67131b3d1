import {Log} from './LogUtils';

/** Runs a step that the caller can do without. A failure is logged and gives undefined. */
export async function logFailure<Result>(name: string, step: () => Result) {
  try {
    return await step();
  } catch (error) {
    Log.e(`${name} fails : `, error);
    return undefined;
  }
}
