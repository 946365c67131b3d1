import {AppState} from 'react-native';
import {askPhone} from '../../../common/askPhone';
import {NativeUtilsModule} from '../../../modules/NativeUtilsModule';
import {CURRENT_SERVER_TIME_KEY, CURRENT_SYSTEM_ELAPSED_TIME_KEY} from '#/common/StorageKeys';
import {ZorNativeModule} from '#/service/ZorNativeModule';

// The device's clock can be set, the time since its boot can't. So the server's time is stored with the latter.
// All times in ms.

/** The time since boot, and what the device's clock said when it was read. */
let sample: {elapsed: number; at: number} | undefined;
/** The server's last time, until the time since boot has been read, with which it is stored. */
let unsaved: {serverTime: number; at: number} | undefined;
/** When it was last stored, by the device's clock. */
let savedAt = 0;
/** Replies come in bursts. One that only repeats what is stored is not stored again within this time. */
const SAVE_EVERY = 60_000;
const TOLERANCE = 1000;

const listeners = new Set<() => void>();
/** Notified when the time may have jumped: after a reply that corrects it, and at each return to the foreground. */
export function onClockUpdate(listener: () => void) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

export async function updateTime() {
  const elapsed = await askPhone(() => NativeUtilsModule?.getElapsedRealtime?.());
  if (elapsed !== undefined) keep(elapsed);
  for (const listener of [...listeners]) listener();
}

function keep(elapsed: number) {
  sample = {elapsed, at: Date.now()};
  if (!unsaved) return;
  ZorNativeModule.setItem(CURRENT_SERVER_TIME_KEY, String(getServerTime()));
  ZorNativeModule.setItem(CURRENT_SYSTEM_ELAPSED_TIME_KEY, String(elapsed));
  unsaved = undefined;
  savedAt = Date.now();
}

// The clock may have been set while the app was in the background.
AppState.addEventListener('change', state => {
  if (state === 'active') void updateTime();
});

export function saveServerTime(serverTime: number) {
  const isFresh = Math.abs(Date.now() - savedAt) < SAVE_EVERY;
  if (!unsaved && isFresh && Math.abs(serverTime - getServerTime()) < TOLERANCE) return;
  unsaved = {serverTime, at: Date.now()};
  void updateTime();
}

/** The device's own time as long as the server's is not known. */
export function getServerTime() {
  const now = Date.now();
  if (unsaved) return unsaved.serverTime + now - unsaved.at;
  const savedElapsed = Number(ZorNativeModule.getItem(CURRENT_SYSTEM_ELAPSED_TIME_KEY));
  if (!savedElapsed || !sample) return now;
  const elapsed = sample.elapsed + now - sample.at;
  // Less than when it was saved: the device was restarted since.
  const passed = elapsed < savedElapsed ? elapsed : elapsed - savedElapsed;
  return Number(ZorNativeModule.getItem(CURRENT_SERVER_TIME_KEY)) + passed;
}
