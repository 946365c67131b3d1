import {AppState} from 'react-native';
import {askPhone} from '../../../common/askPhone';
import {NativeUtilsModule} from '../../../modules/NativeUtilsModule';
import {signal} from '#/common/observable';
import {CURRENT_SERVER_TIME_KEY, CURRENT_SYSTEM_ELAPSED_TIME_KEY} from '#/common/StorageKeys';
import {ZorNativeModule} from '#/service/ZorNativeModule';

// The device's clock can be set, the time since its boot can't. So the server's time is stored with the latter. After a
// restart of the device, only its clock shows how long it was off. All times in ms.

/** The time since boot, and what the device's clock said when it was read. */
let sample: {elapsed: number; at: number} | undefined;
/** The device was restarted after the last save. Known from the first sample on, because a restart ends the app. */
let isRestarted: boolean | undefined;
/** The server's last time, until the time since boot has been read, with which it is stored. */
let unsaved: {serverTime: number; at: number} | undefined;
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
  const at = Date.now();
  sample = {elapsed, at};
  const saved = readSaved();
  // If the device has been on for longer than at the last save, its clock shows that it booted after that.
  isRestarted ??= elapsed < saved.elapsed || at - elapsed > saved.at;
  if (unsaved) isRestarted = false;
  else if (isRestarted || !saved.elapsed) return;
  // One write, because the app can be killed between two. Also without a new reply, because the next run would take a
  // clock that was set in this one for a restart.
  ZorNativeModule.setItem(CURRENT_SYSTEM_ELAPSED_TIME_KEY, `${elapsed} ${getServerTime()} ${at}`);
  unsaved = undefined;
}

// The clock may have been set while the app was in the background.
AppState.addEventListener('change', state => {
  if (state === 'active') void updateTime();
});

/**
 * The time since boot, the server's time and that of the device's clock at the last save. Older versions did not store the
 * last one, and the server's time under a key of its own.
 */
function readSaved() {
  const [elapsed, serverTime, at = Infinity] = ZorNativeModule.getItem(CURRENT_SYSTEM_ELAPSED_TIME_KEY).split(' ');
  return {
    elapsed: Number(elapsed),
    serverTime: Number(serverTime ?? ZorNativeModule.getItem(CURRENT_SERVER_TIME_KEY)),
    at: Number(at),
  };
}

export function saveServerTime(serverTime: number) {
  const now = Date.now();
  const isFresh = Math.abs(now - readSaved().at) < SAVE_EVERY;
  if (!unsaved && isFresh && Math.abs(serverTime - getServerTime()) < TOLERANCE) return;
  unsaved = {serverTime, at: now};
  void updateTime();
}

/** The device's own time as long as the server's is not known. */
export function getServerTime() {
  const now = Date.now();
  if (unsaved) return unsaved.serverTime + now - unsaved.at;
  const saved = readSaved();
  if (!saved.elapsed || !sample) return now;
  const elapsed = sample.elapsed + now - sample.at;
  if (!isRestarted) return saved.serverTime + elapsed - saved.elapsed;
  // The clock is right, or as wrong as at the last save, or it has lost its time. This much has passed in any case.
  const least = saved.serverTime + elapsed;
  const guesses = [now, saved.serverTime + now - saved.at].filter(time => time > least);
  return guesses.length > 0 ? Math.min(...guesses) : least;
}
