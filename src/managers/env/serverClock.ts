import {AppState} from 'react-native';
import {askPhone} from '../../../common/askPhone';
import {NativeUtilsModule} from '../../../modules/NativeUtilsModule';
import {signal} from '#/common/observable';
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

/** Sent when the time may have jumped: after a reply that corrects it, and at each return to the foreground. */
const updates = signal();
export const onClockUpdate = updates.subscribe;

export async function updateTime() {
  const elapsed = await askPhone(() => NativeUtilsModule?.getElapsedRealtime?.());
  if (elapsed !== undefined) keep(elapsed);
  updates.send();
}

function keep(elapsed: number) {
  sample = {elapsed, at: Date.now()};
  // Stored at once, because a restart shows only until the device has been on for longer than when it was saved.
  if (!unsaved && elapsed < readSaved().elapsed) unsaved = {serverTime: getServerTime(), at: sample.at};
  if (!unsaved) return;
  // One write, because the app can be killed between two. Older versions find no number here and use the device's clock.
  ZorNativeModule.setItem(CURRENT_SYSTEM_ELAPSED_TIME_KEY, `${elapsed} ${getServerTime()}`);
  unsaved = undefined;
  savedAt = Date.now();
}

// The clock may have been set while the app was in the background.
AppState.addEventListener('change', state => {
  if (state === 'active') void updateTime();
});

/** The time since boot and the server's time of the last save. Older versions stored them under separate keys. */
function readSaved() {
  const [elapsed, serverTime] = ZorNativeModule.getItem(CURRENT_SYSTEM_ELAPSED_TIME_KEY).split(' ');
  return {elapsed: Number(elapsed), serverTime: Number(serverTime ?? ZorNativeModule.getItem(CURRENT_SERVER_TIME_KEY))};
}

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
  const saved = readSaved();
  if (!saved.elapsed || !sample) return now;
  const elapsed = sample.elapsed + now - sample.at;
  if (elapsed >= saved.elapsed) return saved.serverTime + elapsed - saved.elapsed;
  // The device was restarted since, and only its own clock knows for how long it was off.
  return Math.max(now, saved.serverTime + elapsed);
}
