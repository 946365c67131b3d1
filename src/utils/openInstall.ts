import {OpenInstallModule} from '../../modules/OpenInstallModule';
import {platform} from '../../common/platform';
import {GLOBAL} from '#/common/Global';

const flags = {oaid: 'isOAIDReady', idfa: 'isIDFAReady', homePage: 'isHomePageReady', imei: 'isIMEIReady'} as const;

let isStarted = false;

/**
 * Notes what is ready, and starts the service that tells where an installation came from: once a run, on iOS not
 * before the person has answered whether apps may follow them.
 */
export function initOpenInstall(kind: keyof typeof flags, options?: {idfa?: string}) {
  GLOBAL[flags[kind]] = true;
  const isIos = platform.name === 'ios';
  if (isStarted || !(isIos ? GLOBAL.isIDFAReady : platform.name === 'android')) return;
  isStarted = true;
  if (isIos && options?.idfa) OpenInstallModule?.init?.({adid: options.idfa});
  else OpenInstallModule?.init?.();
}
