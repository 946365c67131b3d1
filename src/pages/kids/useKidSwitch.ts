import {useRef, useState} from 'react';
import type {KidEntry} from '#/data/types/account';
import {GreetPopupListManager} from '#/managers/GreetPopupListManager';
import {ImageProgressLoadingManager} from '#/managers/ImageProgressLoadingManager';
import {toast} from '#/managers/ToastManager';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {UserData} from '#/service/UserData';
import {updateUser} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';
import {Strings} from '#/resource/Strings';
import {logFailure} from '#/utils/logFailure';
import {markCurrentKid} from '#/utils/markCurrentKid';

/** The progress bar advances by `STEP` percent every `INTERVAL` ms. */
const STEP = 6;
const INTERVAL = 250;

/** Returns the kids as of the start of a switch: while it runs, the store already holds the new kid's stored list. */
export function useKidSwitch() {
  const [kidsBefore, setKidsBefore] = useState<KidEntry[]>();
  const isRunning = useRef(false);

  async function switchTo(kid: KidEntry, kids: KidEntry[]) {
    // A second login at the same time would store one kid's record as the other's.
    if (isRunning.current) return;
    isRunning.current = true;
    AnalyticsModule.track('switch_kid', {$element_content: kid.subid});
    setKidsBefore(kids);
    ImageProgressLoadingManager.getInstance().show(true, STEP, INTERVAL, true);

    await logFailure('The change of kid', async () => {
      // Rejects only if another user has logged in since.
      if (!(await UserData.switchKid(kid))) return;
      toast(Strings.roleSwitchSuccessful);
      store.dispatch(updateUser({kids: markCurrentKid(kids, kid.subid)}));
      await GreetPopupListManager.getInstance().initPopupList();
      GreetPopupListManager.getInstance().showGreetDialog();
    });
    ImageProgressLoadingManager.getInstance().hide();
    isRunning.current = false;
    setKidsBefore(undefined);
  }
  return {kidsBefore, switchTo};
}
