import {ZorNativeModule} from '#/service/ZorNativeModule';
import {logFailure} from './logFailure';

/** In ms. The request is repeated, because some phones drop it after a while. */
const REPEAT = 15_000;

const request = (on: boolean) => void logFailure('Keeping the screen on', () => ZorNativeModule.setKeepScreenOn(on));

/** Keeps the phone awake until the returned function is called. `isLater`: the first request comes after 15 s. */
export function keepScreenOn({isLater = false} = {}) {
  if (!isLater) request(true);
  const timer = setInterval(() => request(true), REPEAT);
  return () => {
    clearInterval(timer);
    request(false);
  };
}
