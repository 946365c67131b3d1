import {useRef, useState} from 'react';
import {GreetPopupListManager} from '#/managers/GreetPopupListManager';
import {ImageProgressLoadingManager} from '#/managers/ImageProgressLoadingManager';
import {toast} from '#/managers/ToastManager';
import {findKid} from '#/pages/add-kid/editedKid';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {DataDB} from '#/service/DataDB';
import {UserData} from '#/service/UserData';
import {Strings} from '#/resource/Strings';
import {logFailure} from '#/utils/logFailure';

/** The progress bar advances by `STEP` percent every `INTERVAL` ms. */
const STEP = 6;
const INTERVAL = 250;

/** Runs one switch to another kid at a time. */
export function useKidSwitch() {
  const [isSwitching, setSwitching] = useState(false);
  const isRunning = useRef(false);

  /** `isListed` resolves when the list of kids is up to date. */
  async function switchTo(subid: number, isListed: Promise<unknown>) {
    // A second login at the same time would store one kid's record as the other's.
    if (isRunning.current) return;
    isRunning.current = true;
    AnalyticsModule.track('switch_kid', {$element_content: subid});
    setSwitching(true);
    ImageProgressLoadingManager.getInstance().show(true, STEP, INTERVAL, true);

    await logFailure('The change of kid', async () => {
      const isSameUser = DataDB.userStamp();
      await isListed;
      const kid = findKid(subid);
      // Undefined if another phone has deleted the kid.
      if (!kid || !isSameUser()) return;
      // Rejects only if another user has logged in since.
      await UserData.switchKid(kid);
      toast(Strings.roleSwitchSuccessful);
      await GreetPopupListManager.getInstance().initPopupList();
      GreetPopupListManager.getInstance().showGreetDialog();
    });
    ImageProgressLoadingManager.getInstance().hide();
    isRunning.current = false;
    setSwitching(false);
  }
  return {isSwitching, switchTo};
}
