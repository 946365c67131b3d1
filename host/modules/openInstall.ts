// The attribution service. It reports nothing until the app has started it.
import type {InstallListener, InstallSource} from '../../modules/OpenInstallModule';
import {device} from '../libraries/device';
import {openInstallEvents} from '../libraries/nativeEvents';
import type {Referral} from '../page/OtherApps';

let isStarted = false;
/** Reports from before the start. */
const kept: string[] = [];
const note = (report: string) => void (isStarted ? device.note(`attribution: ${report}`) : kept.push(report));

/** Android hands the data over as JSON text. */
const toSource = ({channel, data}: Referral): InstallSource => ({
  channel,
  data: device.settings.platform === 'android' ? JSON.stringify(data) : data,
});

device.otherApps.onOpen('wakeUp', referral => {
  if (isStarted) openInstallEvents.send('onOpenInstallWakeUp', toSource(referral));
});

export const openInstall = {
  ...openInstallEvents.counters,
  init() {
    isStarted = true;
    kept.splice(0).forEach(note);
  },
  getInstall(_seconds: number, answer: InstallListener) {
    const {installedFrom} = device.otherApps;
    setTimeout(() => isStarted && answer(installedFrom ? toSource(installedFrom) : {}));
  },
  getOperationId: async () => 'browser-operation',
  reportRegister() {
    note('a registration');
  },
  reportEffectPoint(name: string, value: number, extra: Record<string, string> | null) {
    note(`${name}, ${value}${extra ? ` ${JSON.stringify(extra)}` : ''}`);
  },
};
