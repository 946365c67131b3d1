import {withTimeout} from 'es-toolkit/promise';

/** In ms. A reply normally takes a few. */
const TIMEOUT = 5000;

/**
 * Returns a host module's reply, or undefined if the module is missing, fails or doesn't reply in time. So the app
 * never hangs on it.
 */
export async function askPhone<T>(question: () => Promise<T> | undefined) {
  try {
    return await withTimeout(async () => question(), TIMEOUT);
  } catch (error) {
    console.log('The phone does not answer : ', error);
    return undefined;
  }
}
