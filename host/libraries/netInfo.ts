import {device} from './device';

const UNKNOWN = {type: 'unknown', isConnected: false, isInternetReachable: false};
function read() {
  const type = device.settings.network;
  const isConnected = type !== 'none';
  return {type, isConnected, isInternetReachable: isConnected};
}
type State = ReturnType<typeof read> | typeof UNKNOWN;

const listeners = new Set<(state: State) => void>();
let known: State | undefined;

function update() {
  if (known?.type === device.settings.network) return;
  known = read();
  for (const listener of listeners) listener(known);
}

/** Android answers the first question before its main thread has read the state, and sends that state later. */
function state() {
  if (known) return known;
  device.watch(update);
  known = device.settings.platform === 'ios' ? read() : UNKNOWN;
  void Promise.resolve().then(update);
  return known;
}

export const configure = (_: object) => {};
export const fetch = async () => state();
/** As on a phone, calls the listener at once and then after each change. */
export function addEventListener(listener: (state: State) => void) {
  listener(state());
  listeners.add(listener);
  return () => void listeners.delete(listener);
}
export default {configure, fetch, addEventListener};
