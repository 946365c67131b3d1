// The attribution service. It says nothing until the app has started it.
import type {InstallListener, InstallSource} from '../../modules/OpenInstallModule';
import {device} from '../libraries/device';
import type {Referral} from '../page/OtherApps';

let isStarted = false;
/** Reports from before the start. */
const kept: string[] = [];
const note = (report: string) => void (isStarted ? device.note(`attribution: ${report}`) : kept.push(report));
/** A listener that is added twice hears twice. */
let listeners: InstallListener[] = [];

/** Android hands the data over as JSON text. */
const toSource = ({channel, data}: Referral): InstallSource => ({
  channel,
  data: device.settings.platform === 'android' ? JSON.stringify(data) : data,
});

device.otherApps.onOpen('wakeUp', referral => {
  if (isStarted) listeners.forEach(listener => listener(toSource(referral)));
});

export const openInstall = {
  init() {
    isStarted = true;
    kept.splice(0).forEach(note);
  },
  getInstall(_seconds: number, answer: InstallListener) {
    const {installedFrom} = device.otherApps;
    setTimeout(() => isStarted && answer(installedFrom ? toSource(installedFrom) : {}));
  },
  addWakeUpListener: (listener: InstallListener) => void listeners.push(listener),
  removeWakeUpListener(listener: InstallListener) {
    listeners = listeners.filter(each => each !== listener);
  },
  getOperationId: async () => 'browser-operation',
  reportRegister() {
    note('a registration');
  },
  reportEffectPoint(name: string, value: number, extra: Record<string, string> | null) {
    note(`${name}, ${value}${extra ? ` ${JSON.stringify(extra)}` : ''}`);
  },
};
