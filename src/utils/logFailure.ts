import {Log} from './LogUtils';

/** Runs an optional step. If it fails, logs the error and returns undefined. */
export async function logFailure<Result>(name: string, step: () => Result) {
  try {
    return await step();
  } catch (error) {
    Log.e(`${name} fails : `, error);
    return undefined;
  }
}
