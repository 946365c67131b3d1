import {OpenInstallModule, type InstallListener} from '../../modules/OpenInstallModule';
import {listenToHost} from '../../common/listenToHost';
import {platform} from '../../common/platform';
import {GLOBAL} from '#/common/Global';

const flags = {oaid: 'isOAIDReady', idfa: 'isIDFAReady', homePage: 'isHomePageReady', imei: 'isIMEIReady'} as const;

/** Time limit for finding the install parameters, in seconds. */
const TIMEOUT = 10;
/** In ms. Android's service ignores requests directly after `init`. */
const WARM_UP = 100;

let isStarted = false;
let listener: InstallListener | undefined;
let wakeUps: {remove(): void} | undefined;

/**
 * The link service registers its callback here when it loads. Importing that service would also import every screen
 * that a link can open.
 */
export function onOpenInstall(callback: InstallListener) {
  listener = callback;
}

export function ignoreWakeUps() {
  wakeUps?.remove();
  wakeUps = undefined;
}
function listenForWakeUps() {
  if (listener) wakeUps ??= listenToHost('OpenInstallModule', 'onOpenInstallWakeUp', listener);
}

function askForSource() {
  if (listener) OpenInstallModule?.getInstall?.(TIMEOUT, listener);
  listenForWakeUps();
}

/**
 * Stores which precondition is met, and starts the service that reports the source of the installation: once per run,
 * and on iOS only after the user has answered the tracking prompt.
 */
export function initOpenInstall(kind: keyof typeof flags, options?: {idfa?: string}) {
  GLOBAL[flags[kind]] = true;
  // Leaving the home for the login flow has removed the listener.
  if (isStarted && kind === 'homePage') listenForWakeUps();
  const isIos = platform.name === 'ios';
  if (isStarted || !(isIos ? GLOBAL.isIDFAReady : platform.name === 'android')) return;
  isStarted = true;
  if (isIos) askForSource();
  else setTimeout(askForSource, WARM_UP);
  OpenInstallModule?.init?.(isIos && options?.idfa ? {adid: options.idfa} : null);
}
