import {device} from '../libraries/device';

/** Every process starts with the system's resolver. */
let usesHttpDns = false;

/** Whether the resolver that the app uses at present finds its hosts. */
export const resolvesNames = () =>
  device.settings.failingDns === 'none' || (device.settings.failingDns === 'system' && usesHttpDns);

/** Asks the system's resolver. The address is one of those reserved for documentation. */
export async function queryIpByHostName(host: string) {
  const {network, failingDns} = device.settings;
  if (network === 'none' || failingDns !== 'none') throw new Error(`Unable to resolve host "${host}"`);
  return '203.0.113.7';
}

export const dns = {
  switchHttpDns(on: boolean) {
    usesHttpDns = on;
    device.note(`names are resolved by ${on ? 'HTTP DNS' : 'the system'}`);
  },
};
