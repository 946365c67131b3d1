import {GLOBAL} from '#/common/Global';
import {EyeProtectionManager} from '#/managers/EyeProtectionManager';
import {FunService} from '#/service/FunService';
import {changeIsRegisteredUser} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';
import {Strings} from '#/resource/Strings';
import {byLang, delay} from '#/utils';
import type {Cases} from '../overlays/Case';

/** Opens the settings, and presses these one after the other. */
async function openAndPress(...names: string[]) {
  store.dispatch(changeIsRegisteredUser(true));
  GLOBAL.navigator.navigate('Settings');
  await delay(900);
  for (const name of names) {
    await delay(name === 'Logo' ? 150 : 600);
    const buttons = [...document.querySelectorAll<HTMLElement>('[data-route=Settings] :is(button, [aria-label])')];
    buttons.find(one => one.ariaLabel === name || one.innerText.split('\n').includes(name))?.click();
  }
}
const press =
  (...names: string[]) =>
  () =>
    void openAndPress(...names);
const taps = ['Logo', 'Logo', 'Logo', 'Logo', 'Logo'];

/** With a newer version in the stores. */
async function openFoot() {
  const {getAppResource} = FunService.getInstance();
  const version = {app_version: '99.0.0', package_url: ''};
  FunService.getInstance().getAppResource = (async () => ({data: version})) as typeof getAppResource;
  await openAndPress();
  await delay(1500);
  for (const view of document.querySelectorAll('[data-route=Settings] *')) view.scrollTop = 10_000;
}

export const settingsScreens: Cases = {
  Settings: press(),
  'Settings, guest'() {
    store.dispatch(changeIsRegisteredUser(false));
    GLOBAL.navigator.navigate('Settings');
  },
  'Settings, foot': () => void openFoot(),
  'Settings, app time': () => press(Strings.time_control_protection)(),
  'Settings, game time': () => press(byLang('游戏时间控制', 'Game time'))(),
  'Settings, CDN': () => press(byLang('CDN服务商', 'Download server'))(),
  'Settings, direction': () => press(byLang('屏幕方向', 'Screen direction'))(),
  'Settings, sign-out': () => press(Strings.login_sign_out)(),
  'Settings, logs': press(...taps),
  'Settings, logs sent': () => press(...taps, Strings.grade_tips_button_right)(),
  'Settings, tint'() {
    EyeProtectionManager.getInstance().show();
    void openAndPress();
  },
  'Settings, account deletion': () => GLOBAL.navigator.navigate('logout-explanation'),
};
