import {once} from 'es-toolkit';
import {delay} from 'es-toolkit/promise';
import {platform} from '../../common/platform';
import {APP_LAUNCH_COUNT} from '#/common/Constants';
import {GLOBAL} from '#/common/Global';
import {LoginStatus} from '#/data/DataType';
import type {RouteName} from '#/data/routes';
import type {LoginFinishResult, LoginRoadParams} from '#/data/types/account';
import {RootPopUpManager} from '#/managers/RootPopUpManager';
import {ToastManager} from '#/managers/ToastManager';
import {Strings} from '#/resource/Strings';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import type {LoginResult} from '#/service/above';
import {DataDB} from '#/service/DataDB';
import {OneLoginService} from '#/service/OneLoginService';
import {PermissionService} from '#/service/PermissionService';
import {UserData} from '#/service/UserData';
import {goOnAsGuest} from '#/utils/NavigationUtils';
import {closeScreens, readyNavigator, resetTo} from '#/utils/NavigationUtils/readyNavigator';

/** Toasts after a login without a prize, by the screen that requested the login. */
const greetings: Partial<Record<string, 'toast_welcome_back' | 'toast_register_success'>> = {
  DressUp: 'toast_welcome_back',
  DressSystem: 'toast_welcome_back',
  GoldStrategy: 'toast_welcome_back',
  ChallengeDetail: 'toast_register_success',
};

const accountPages = new Set<string>(['login', 'login_en', 'register'] satisfies RouteName[]);

const currentRoute = () => readyNavigator()?.getCurrentRoute()?.name;

/** Closes all login and registration pages in the stack: one may have opened another. */
export const leaveAccountPages = () => closeScreens(({name}) => accountPages.has(name));

/** On Android the carrier's page closes after a delay, so that the routes change underneath it. */
async function dismissOneTap(later: number, isLater = platform.name === 'android') {
  if (!isLater) return OneLoginService.dismiss();
  return void delay(later).then(OneLoginService.dismiss);
}

async function finishLogin(road: LoginRoadParams, result: LoginFinishResult) {
  const {status, data, routeParams, isOneLogin} = result;
  if (isOneLogin && (routeParams?.presentation !== 'push' || status === LoginStatus.Cancel)) await dismissOneTap(600);
  routeParams?.callback?.(result);
  if (status === LoginStatus.Error && currentRoute() !== 'login') {
    readyNavigator()?.navigate('login', road);
    return;
  }
  leaveAccountPages();
  if (status !== LoginStatus.Success) return;
  // The guide is over, and its last page would only offer the registration again.
  if (currentRoute() === 'translation') resetTo('Main');
  // Read before the callback, which may open a game. `GLOBAL.currentScreen` still names the login page.
  const screen = currentRoute() ?? '';
  routeParams?.successCallback?.(result);
  if (data?.prize && ['DressUp', 'DressSystem'].includes(screen))
    RootPopUpManager.getInstance().showRegisterDressReward();
  const greeting = greetings[screen];
  if (!greeting || data?.prize) return;
  ToastManager.getInstance().show({contentText: Strings[greeting], delay: 1500, needHideInstantly: false});
}

/**
 * Logs in on the carrier's page and reports the result like the login pages. An error opens the page for phone and
 * code.
 */
async function loginWithOneTap(road: LoginRoadParams) {
  const attempt = await OneLoginService.oneLogin(road.oneLoginParams);
  if (!attempt) return;
  if (attempt.type === 'switch account') return switchAccount(road);
  const result = {routeParams: road, isOneLogin: true};
  if (attempt.type === 'dismiss') return road.finishLogin?.({...result, status: LoginStatus.Cancel});
  const {data} = attempt;
  if (!data) return road.finishLogin?.({...result, status: LoginStatus.Error});
  // Rejects if another user has logged in since.
  const status = await UserData.loginUser(data).then(
    () => LoginStatus.Success,
    () => LoginStatus.Cancel,
  );
  return road.finishLogin?.({...result, status, data});
}

/** The login and registration pages report their result here. `road` is missing when a link opened the page. */
export function endRoad(road: LoginRoadParams | undefined, result: LoginFinishResult) {
  // Ignores the second tap of a double tap.
  if (result.status === LoginStatus.Cancel && !accountPages.has(currentRoute() ?? '')) return;
  if (typeof road?.finishLogin === 'function') road.finishLogin({...result, routeParams: road});
  else void finishLogin({}, result);
}

function startRoad(englishPage: 'login_en' | 'register', params: LoginRoadParams) {
  const road = {
    ...params,
    finishLogin: params.finishLogin ?? (result => void finishLogin(road, result)),
  } satisfies LoginRoadParams;
  if (OneLoginService.canGetOneLoginToken()) return void loginWithOneTap(road);
  // The carrier's page of an earlier attempt can still open. Closing it must not close the login page.
  OneLoginService.isAsking = false;
  readyNavigator()?.navigate(GLOBAL.shortLang === 'en' ? englishPage : 'login', road);
}

/** Opens the carrier's one-tap page if available, else the login page. The callbacks in `params` get the result. */
export const goToLogin = (params: LoginRoadParams = {}) => startRoad('login_en', params);

/** For guests who are asked to register. In the Chinese build, the login page also creates accounts. */
export const goToRegister = (params: LoginRoadParams = {}) => startRoad('register', params);

/**
 * On Android, if the user cancels the page for phone and code while entering the app, the carrier's page opens again,
 * once.
 */
function returningRoad(road: LoginRoadParams): LoginRoadParams {
  const {finishLogin: finish} = road;
  const isWayIn = ['LoginLaunch', 'login'].includes(GLOBAL.routeName);
  if (platform.name !== 'android' || !isWayIn || road.finalFinishLogin) return road;
  return {
    ...road,
    finishLogin(result) {
      if (result.status !== LoginStatus.Cancel || !OneLoginService.canGetOneLoginToken()) return finish?.(result);
      return goToLogin({...road, finishLogin: finish, finalFinishLogin: finish});
    },
  };
}

/** Switches from the carrier's page to the page for phone and code, with the same parameters. */
export async function switchAccount(road: LoginRoadParams) {
  AnalyticsModule.appClick({
    $element_id: 'one_login_switch_account',
    $element_content: road.entryType?.toString(),
    $element_name: String(Number(DataDB.getItem(APP_LAUNCH_COUNT))),
    entry_point: GLOBAL.routeName,
  });
  const isLater = platform.name === 'android' && GLOBAL.routeName !== 'login';
  if (road.presentation !== 'push') await dismissOneTap(200, isLater);
  readyNavigator()?.navigate('login', returningRoad(road));
}

/** Closes the popup layer and opens the login flow. `callback` gets its first result. */
export function showLogin(callback?: (result: LoginResult) => void) {
  const answer = once((status: LoginResult['status']) => callback?.({status}));
  RootPopUpManager.getInstance().hideRootPop();
  goToLogin({
    callback({status}) {
      if (status !== LoginStatus.Success) answer(status);
    },
    // Comes after the login page has gone, so that the caller can open a screen.
    successCallback: () => answer('ok'),
  });
}

/** Signs out to the device's guest, then continues as `goOnAsGuest`. */
export async function signOut(open: () => void) {
  await PermissionService.getInstance().enterGuest();
  OneLoginService.renewPreGetToken();
  goOnAsGuest(open);
}
