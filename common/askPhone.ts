import {withTimeout} from 'es-toolkit/promise';

/** In ms; an answer takes a few. */
const PATIENCE = 5000;

/** What a host module answers. Nothing when it is missing, fails or keeps silent: the start never hangs on it. */
export async function askPhone<T>(question: () => Promise<T> | undefined) {
  try {
    return await withTimeout(async () => question(), PATIENCE);
  } catch (error) {
    console.log('The phone does not answer : ', error);
    return undefined;
  }
}
