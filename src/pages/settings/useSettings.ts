/*
 * Collects the rows, groups and open dialog of the settings page from smaller hooks, and adds the
 * plain rows that only navigate or open a dialog. The switches, limits, CDN choice, direction,
 * update row and sign-out keep their own state; here their results are merely arranged. The caller
 * passes in how to sign out, which goes on to the sign-out hook. On the side, a probe asks the
 * server about this device after the page has mounted.
 */
import {useState} from 'react';
import {GLOBAL} from '#/common/Global';
import {useTimeout} from '#/hooks/useTimeout';
import {turnOnTestersTools, useTestersTools} from '#/managers/env/testersTools';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {post} from '#/service/HttpService';
import {ZorNativeModule} from '#/service/ZorNativeModule';
import {useAppSelector} from '#/state/AppStore';
import {byLang} from '#/utils';
import {logFailure} from '#/utils/logFailure';
import {goToContactPage, openDialog, readyNavigator} from '#/utils/NavigationUtils';
import {useCdnChoice} from './useCdnChoice';
import {useDirection} from './useDirection';
import {type SignOut, useLogoutTip} from './useLogoutTip';
import {useSwitches} from './useSwitches';
import {useTimeLimits} from './useTimeLimits';
import {useUpdate} from './useUpdate';
import type {RowEntry} from './views/Row';

async function isTestersDevice() {
  const device_id = await ZorNativeModule.getIdentify();
  const {data} = await post<{is_checking_version?: boolean}>('/is_checking_version', {device_id});
  // Only a literal `true` counts, so an answer without data or without the field means no.
  return data?.is_checking_version === true;
}

/** Asks the server whether this device is a tester's, and turns the testers' tools on. */
function useDebugMark() {
  // Starts as false on each mount, so the mark has to wait for the answer again.
  const [isDebugEnable, setDebugEnable] = useState(false);
  useTimeout(async () => {
    // Any falsy result ends here, so neither the mark nor the tools are turned on without a clear
    // yes.
    if (!(await logFailure('The probe for testers', isTestersDevice))) return;
    setDebugEnable(true);
    turnOnTestersTools();
  }, 0);
  return isDebugEnable;
}

/**
 * Chinese has a page of its own for this; in other languages the contact page opens with
 * `?delete`. Without a ready navigator the Chinese branch does nothing.
 */
function jump2AccountCancellation() {
  AnalyticsModule.click('Settings_Delete_Account');
  if (GLOBAL.shortLang === 'zh') readyNavigator()?.navigate('AccountCancellation');
  else goToContactPage('?delete');
}

/** The rows of both layouts in groups, and the open dialog, if any. */
export function useSettings(signOut: SignOut) {
  const isRegistered = useAppSelector(({user}) => user.is_registered_user);
  const switches = useSwitches();
  const limits = useTimeLimits();
  const cdn = useCdnChoice();
  const direction = useDirection();
  const update = useUpdate();
  const leaving = useLogoutTip(signOut);
  const hasTestersTools = useTestersTools();

  const disk: RowEntry = {
    label: byLang('清理空间', 'Free up space'),
    press: () => openDialog({type: 'DiskSpaceWarn'}),
  };
  const privacy: RowEntry = {
    label: byLang('隐私设置', 'Privacy settings'),
    press: () => readyNavigator()?.navigate('PrivacySettingWeb'),
  };
  const deletion: RowEntry = {label: byLang('注销账号', 'Delete account'), press: jump2AccountCancellation};
  const rating: RowEntry = {
    label: byLang('给我们评分', 'Rate this app'),
    press: () => openDialog({type: 'RateThisApp'}),
  };
  const testing: RowEntry = {label: byLang('开发者', 'Developer'), press: () => readyNavigator()?.navigate('debug')};
  // The second group is privacy, deletion, rating for a registered user, and privacy, rating for a
  // guest. One dialog shows at a time: the first truthy one wins, so an open limit picker would
  // hide the others.
  return {
    isDebugEnable: useDebugMark(),
    use: [switches, limits.rows],
    app: [
      [cdn.row, disk, ...direction.rows, update],
      [privacy, ...(isRegistered ? [deletion] : []), rating],
      ...(hasTestersTools ? [[testing]] : []),
    ],
    /** Undefined for a guest. */
    signOut: isRegistered ? leaving.ask : undefined,
    dialog: limits.dialog || cdn.dialog || direction.dialog || leaving.dialog,
  };
}
