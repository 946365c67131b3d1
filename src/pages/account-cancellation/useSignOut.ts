import {useState} from 'react';
import {TabType} from '#/data/tabTypes';
import {StoreManager} from '#/managers/StoreManager';
import {ToastManager} from '#/managers/ToastManager';
import {useOpenTab} from '#/Navigator/useOpenTab';
import {OneLoginService} from '#/service/OneLoginService';
import {UserData} from '#/service/UserData';
import {Log} from '#/utils/LogUtils';
import {backToHomePage, leaveToLoginStart} from '#/utils/NavigationUtils';

/** Gives the device back to its guest and leaves the pages of the account. */
export function useSignOut() {
  const openTab = useOpenTab();
  const [isBusy, setBusy] = useState(false);

  async function signOut(isDeleted = false) {
    setBusy(true);
    try {
      await UserData.logout();
      OneLoginService.renewPreGetToken();
      if (isDeleted) ToastManager.getInstance().show({contentText: '账号注销成功'});
      if (StoreManager.getInstance().isFinishGuide()) {
        // In HD my page opens above whatever is there: the back key must not lead to the account's pages.
        backToHomePage();
        openTab(TabType.MyTab);
      } else leaveToLoginStart();
    } catch (error) {
      Log.e('The sign-out has failed : ', error);
    } finally {
      setBusy(false);
    }
  }
  return {isBusy, setBusy, signOut};
}
