// The attribution service. It says nothing until the app has started it.
import type {InstallListener, InstallSource} from '../../modules/OpenInstallModule';
import {device} from '../libraries/device';
import type {Referral} from '../page/OtherApps';

let isStarted = false;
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
};
