import React, {useState} from 'react';
import {noop} from 'es-toolkit';
import {signOut} from '#/flows/loginRoad';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {OneLoginService} from '#/service/OneLoginService';
import {PermissionService} from '#/service/PermissionService';
import {logFailure} from '#/utils/logFailure';
import {backToHomePage, goOnAsGuest} from '#/utils/NavigationUtils';
import {LogoutTip} from './views/LogoutTip';

/** `close` closes the card; if it is not called, the card stays until the page is left. */
export type SignOut = (close: () => void) => Promise<void>;

/** Continues to the guest's home even if the request fails. */
export const signOutAndLeave: SignOut = async () => {
  await logFailure('The sign-out', async () => {
    OneLoginService.renewPreGetToken();
    await PermissionService.getInstance().enterGuest();
  });
  goOnAsGuest(backToHomePage);
};

/** The settings stay open for the guest. */
export const signOutAndStay: SignOut = async close => {
  close();
  await logFailure('The sign-out', () => signOut(noop));
};

/** Asks before the sign-out. */
export function useLogoutTip(leave: SignOut) {
  const [isOpen, setOpen] = useState(false);
  const close = () => setOpen(false);

  function ask() {
    AnalyticsModule.click('SettingsPage_Signout_Button');
    setOpen(true);
  }
  function cancel() {
    AnalyticsModule.click('SettingsPage_SingoutPop_Cancel');
    close();
  }
  function confirm() {
    AnalyticsModule.click('SettingsPage_SingoutPop_Confirm');
    void leave(close);
  }
  return {ask, dialog: isOpen && <LogoutTip cancel={cancel} confirm={confirm} />};
}
