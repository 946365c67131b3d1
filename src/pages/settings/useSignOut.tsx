/*
 * Holds two ways to sign out and the hook that asks before running one. `ask` opens the card, and
 * `confirm` hands the chosen way a `close` callback, so that way decides when the card goes.
 * Cancelling just closes it.
 */
import React, {useState} from 'react';
import {StoreManager} from '#/managers/StoreManager';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {OneLoginService} from '#/service/OneLoginService';
import {UserData} from '#/service/UserData';
import {logFailure} from '#/utils/logFailure';
import {backToHomePage, leaveToLoginStart} from '#/utils/NavigationUtils';
import {LogoutTip} from './views/LogoutTip';

/** `close` takes the card away; without it the card covers the page until that goes. */
export type SignOut = (close: () => void) => Promise<void>;

/** Goes on to the guest's home, whatever fails. */
export const signOutAndLeave: SignOut = async () => {
  await logFailure('The sign-out', async () => {
    OneLoginService.renewPreGetToken();
    await UserData.logout();
  });
  // Stands after the logged block, so a failed logout still leads away from the page.
  if (StoreManager.getInstance().isFinishGuide()) backToHomePage();
  else leaveToLoginStart();
};

/** The settings stay open for the guest. */
export const signOutAndStay: SignOut = async close => {
  close();
  // A logout that rejects skips the two steps after it, so the token is not renewed and the page
  // is not left.
  await logFailure('The sign-out', async () => {
    await UserData.logout();
    OneLoginService.renewPreGetToken();
    if (!StoreManager.getInstance().isFinishGuide()) leaveToLoginStart();
  });
};

export function useSignOut(signOut: SignOut) {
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
    void signOut(close);
  }
  // `dialog` is false while closed, so each opening mounts a fresh card.
  return {ask, dialog: isOpen && <LogoutTip cancel={cancel} confirm={confirm} />};
}
