import {device} from './device';

function state() {
  const type = device.settings.network;
  const isConnected = type !== 'none';
  return {type, isConnected, isInternetReachable: isConnected};
}
type State = ReturnType<typeof state>;

export const configure = (_: object) => {};
export const fetch = async () => state();
/** As on a phone, calls the listener at once and then after each change. */
export function addEventListener(listener: (state: State) => void) {
  let known = state();
  listener(known);
  return device.watch(() => {
    if (device.settings.network === known.type) return;
    known = state();
    listener(known);
  });
}
export default {configure, fetch, addEventListener};
