import {observable, useObserved} from '#/common/observable';
import {EnvManager} from './EnvManager';

const isTester = observable(false);

/** Called when the server lists this device as a tester's. Applies until the app ends. */
export const turnOnTestersTools = () => isTester.set(true);

/** Whether the app shows its test pages and what leads to them. */
export const useTestersTools = () => useObserved(isTester) || !EnvManager.getInstance().isReleaseEnv();
