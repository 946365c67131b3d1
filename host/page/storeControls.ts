import {choice, group} from './controls';
import type {Device} from './Device';

/** By download channel. With Lenovo's the app offers a login by the maker's account; the others report to ad platforms. */
const stores = {
  联想: 'Lenovo',
  小米应用商店: 'Xiaomi',
  OPPO应用商店: 'OPPO',
  VIVO应用商店: 'vivo',
  应用宝付费1: 'Tencent ad',
  应用宝: 'Tencent',
};
const isStore = (channel: string): channel is keyof typeof stores => channel in stores;

/**
 * The store that the app was installed from, and the phone's data for ad platforms. `usual`: the layout's own channel.
 */
export function storeControls(device: Device, usual: () => string, start: () => void) {
  const {settings} = device;
  return group(
    'Store and ads',
    choice(
      'Store',
      {usual: 'Usual', ...stores},
      () => (isStore(settings.downloadChannel) ? settings.downloadChannel : 'usual'),
      store => {
        device.set({downloadChannel: store === 'usual' ? usual() : store});
        start();
      },
    ),
    choice(
      'Maker',
      {Browser: 'Any maker', OPPO: 'Made by OPPO'},
      () => (settings.manufacturer === 'OPPO' ? 'OPPO' : 'Browser'),
      manufacturer => device.set({manufacturer}),
    ),
    choice(
      'Advertising id',
      {given: 'OAID', empty: 'No OAID', failing: 'It fails'},
      () => settings.oaid,
      oaid => device.set({oaid}),
    ),
  );
}
