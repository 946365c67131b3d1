/*
 * Opens the settings as a registered user or a guest and presses entries to reach the dialogs
 * behind them. Most cases share one function that stores the registration, navigates, waits and
 * then presses the names in order. The case for the foot also offers a newer version and scrolls
 * down.
 */
import {GLOBAL} from '#/common/Global';
import {EyeProtectionManager} from '#/managers/EyeProtectionManager';
import {FunService} from '#/service/FunService';
import {changeIsRegisteredUser} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';
import {Strings} from '#/resource/Strings';
import {byLang, delay} from '#/utils';
import type {Cases} from '../overlays/Case';
import {press} from '../press';

/** Opens the settings, and presses these one after the other. */
async function openAndPress(...names: string[]) {
  // Set on every opening, because the guest case leaves the opposite in the store.
  store.dispatch(changeIsRegisteredUser(true));
  GLOBAL.navigator.navigate('Settings');
  // Gives the page time to appear, even when nothing is pressed after it.
  await delay(900);
  for (const name of names) await press(name, name === 'Logo' ? 150 : 600);
}
/**
 * Five presses on the logo bring up the logs.
 */
const taps = ['Logo', 'Logo', 'Logo', 'Logo', 'Logo'];

/** With a newer version in the stores. */
async function openFoot() {
  // Needed for its type alone, which the replacement below is cast to.
  const {getAppResource} = FunService.getInstance();
  const version = {app_version: '99.0.0', package_url: ''};
  // Must be replaced before the page opens, so that the page learns of version 99.0.0.
  FunService.getInstance().getAppResource = (async () => ({data: version})) as typeof getAppResource;
  await openAndPress();
  await delay(1500);
  // The browser limits the value to the end of each scrollable element, and elements that cannot
  // scroll stay put. So the one that scrolls need not be known.
  for (const view of document.querySelectorAll('[data-route=Settings] *')) view.scrollTop = 10_000;
}

export const settingsScreens: Cases = {
  Settings: () => void openAndPress(),
  'Settings, guest'() {
    // Does not use the shared function, as that would register the user.
    store.dispatch(changeIsRegisteredUser(false));
    GLOBAL.navigator.navigate('Settings');
  },
  'Settings, foot': () => void openFoot(),
  'Settings, app time': () => void openAndPress(Strings.time_control_protection),
  'Settings, game time': () => void openAndPress(byLang('游戏时间控制', 'Game time')),
  'Settings, CDN': () => void openAndPress(byLang('CDN服务商', 'Download server')),
  'Settings, direction': () => void openAndPress(byLang('屏幕方向', 'Screen orientation')),
  'Settings, sign-out': () => void openAndPress(Strings.login_sign_out),
  'Settings, logs': () => void openAndPress(...taps),
  'Settings, logs sent': () => void openAndPress(...taps, Strings.grade_tips_button_right),
  'Settings, tint'() {
    // The tint is switched on before the page opens.
    EyeProtectionManager.getInstance().show();
    void openAndPress();
  },
  'Settings, account deletion': () => GLOBAL.navigator.navigate('logout-explanation'),
};
