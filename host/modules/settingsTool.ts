import {device} from '../libraries/device';

export const settingsTool = {
  /** The person switches Wi-Fi on there, if the phone is offline. */
  openNetworkSettings() {
    device.note("opens the system's network settings");
    if (device.settings.network === 'none') device.set({network: 'wifi'});
  },
};
