import {LIMIT_DURATION} from '#/common/Constants';
import {GLOBAL} from '#/common/Global';
import {TimeLimitManager} from '#/managers/TimeLimitManager';
import {Strings} from '#/resource/Strings';
import {press} from '../press';
import type {Cases} from './Case';

const endGameTime = (isLandscape: boolean) => () => GLOBAL.navigator.navigate('parental-control', {isLandscape});

/** Shows only the popup, because a real lock would survive the restart before the next case. */
function lock() {
  const popup = TimeLimitManager.getInstance().viewRef;
  popup?.setUnlockCallback(popup.hide);
  popup?.show(LIMIT_DURATION - 1);
}
function openGate() {
  lock();
  void press(Strings.time_control_unlock, 300);
}
/** Waits until the phone has turned. */
const inLandscape = (open: () => void) => () => {
  endGameTime(true)();
  setTimeout(open, 600);
};

export const timeLimits: Cases = {
  'Time limit, game time': endGameTime(false),
  'Time limit, game time, landscape': endGameTime(true),
  'Time limit, lock': lock,
  'Time limit, lock, landscape': inLandscape(lock),
  'Time limit, gate': openGate,
  'Time limit, gate, landscape': inLandscape(openGate),
};
