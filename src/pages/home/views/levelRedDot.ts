import {useSyncExternalStore} from 'react';
import {signal} from '#/common/observable';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';

const pressed = signal();

/** The chip carries a dot until it, or a button of the level bar, is pressed for the first time. */
export const useLevelRedDot = () =>
  useSyncExternalStore(pressed.subscribe, () => !LocalStorageHelper.hideGoChooseLevelRedDot);

export function hideLevelRedDot() {
  LocalStorageHelper.hideGoChooseLevelRedDot = true;
  pressed.send();
}
