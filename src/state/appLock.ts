import {observable} from '#/common/observable';

/** Whether the lock of the time limit covers the app. */
export const appLock = observable(false);
