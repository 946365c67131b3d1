import {addEventListener, fetch, type NetInfoState} from '@react-native-community/netinfo';
import {noop} from 'es-toolkit';
import {delay} from 'es-toolkit/promise';
import {askPhone} from './askPhone';

export type Network = Pick<NetInfoState, 'type' | 'isConnected'>;

/** In ms, for a state that is still unknown. */
const TIMEOUT = 1000;

/** "unknown" is not offline, although `isConnected` is false. */
export const isOffline = (network?: Network) => network?.isConnected === false && network.type !== 'unknown';

/** Android answers "unknown" until its main thread has read the state, which it then sends as an event. */
async function read(): Promise<Network> {
  const first = await fetch();
  if (first.type !== 'unknown') return first;
  let stop = noop;
  const known = new Promise<Network>(resolve => {
    stop = addEventListener(state => state.type !== 'unknown' && resolve(state));
  });
  return Promise.race([known, delay(TIMEOUT).then(() => first)]).finally(stop);
}

/** Undefined if the phone doesn't answer. */
export const readNetwork = () => askPhone(read);
