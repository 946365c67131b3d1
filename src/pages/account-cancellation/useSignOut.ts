import {useState} from 'react';
import {TabType} from '#/data/tabTypes';
import {signOut} from '#/flows/loginRoad';
import {toast} from '#/managers/ToastManager';
import {useOpenTab} from '#/Navigator/useOpenTab';
import {Log} from '#/utils/LogUtils';
import {backToHomePage} from '#/utils/NavigationUtils';

/** Signs out to the device's guest and leaves the account's pages. */
export function useSignOut() {
  const openTab = useOpenTab();
  const [isBusy, setBusy] = useState(false);

  function openMyPage() {
    // In HD my page opens on top of the stack, so the account's pages have to be removed first.
    backToHomePage();
    openTab(TabType.MyTab);
  }
  async function leave(isDeleted = false) {
    setBusy(true);
    try {
      await signOut(openMyPage);
      if (isDeleted) toast('账号注销成功');
    } catch (error) {
      Log.e('The sign-out has failed : ', error);
    } finally {
      setBusy(false);
    }
  }
  return {isBusy, setBusy, leave};
}
