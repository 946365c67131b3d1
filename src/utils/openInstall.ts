import {OpenInstallModule, type InstallListener} from '../../modules/OpenInstallModule';
import {listenToHost} from '../../common/listenToHost';
import {platform} from '../../common/platform';
import {GLOBAL} from '#/common/Global';

const flags = {oaid: 'isOAIDReady', idfa: 'isIDFAReady', homePage: 'isHomePageReady', imei: 'isIMEIReady'} as const;

/** How long the service may look for the install parameters, in seconds. */
const PATIENCE = 10;
/** Android's service takes no request right after `init`; in ms. */
const WARM_UP = 100;

let isStarted = false;
let listener: InstallListener | undefined;
let wakeUps: {remove(): void} | undefined;

/** The link service registers its callback here when it loads. Importing it would tie these helpers to all its targets. */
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
  if (listener) OpenInstallModule?.getInstall?.(PATIENCE, listener);
  listenForWakeUps();
}

/**
 * Notes what is ready, and starts the service that tells where an installation came from: once a run, on iOS not
 * before the person has answered whether apps may follow them.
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
