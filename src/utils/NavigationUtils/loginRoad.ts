import {delay} from 'es-toolkit/promise';
import {platform} from '../../../common/platform';
import {APP_LAUNCH_COUNT} from '#/common/Constants';
import {GLOBAL} from '#/common/Global';
import {LoginStatus} from '#/data/DataType';
import type {LoginFinishResult, LoginRoadParams} from '#/data/types/account';
import {RootPopUpManager} from '#/managers/RootPopUpManager';
import {ToastManager} from '#/managers/ToastManager';
import {Strings} from '#/resource/Strings';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {DataDB} from '#/service/DataDB';
import {OneLoginService} from '#/service/OneLoginService';
import {UserData} from '#/service/UserData';
import {Log} from '#/utils/LogUtils';
import {readyNavigator, resetTo} from './readyNavigator';

/** What a login without a prize is answered with, by the screen that asked for it. */
const greetings: Partial<Record<string, 'toast_welcome_back' | 'toast_register_success'>> = {
  DressUp: 'toast_welcome_back',
  DressSystem: 'toast_welcome_back',
  GoldStrategy: 'toast_welcome_back',
  ChallengeDetail: 'toast_register_success',
};

const currentRoute = () => readyNavigator()?.getCurrentRoute()?.name;

/** On Android the routes change first, under the carrier's page. */
async function dismissOneTap(later: number, isLater = platform.name === 'android') {
  if (!isLater) return OneLoginService.dismiss();
  return void delay(later).then(OneLoginService.dismiss);
}

/** The login pages call it with their result; the road that they stand on ends here. */
async function finishLogin(road: LoginRoadParams, result: LoginFinishResult) {
  const {status, data, routeParams, isOneLogin} = result;
  if (isOneLogin && (routeParams?.presentation !== 'push' || status === LoginStatus.Cancel)) await dismissOneTap(600);
  routeParams?.callback?.(result);
  if (status === LoginStatus.Error && currentRoute() !== 'login') {
    readyNavigator()?.navigate('login', road);
    return;
  }
  // That animation is over: the home screen must not lead back to it.
  if (readyNavigator()?.getRootState()?.routes[0]?.name === 'translation') resetTo('Main');
  else if (currentRoute() === 'login') readyNavigator()?.goBack();

  if (status !== LoginStatus.Success) return;
  // `GLOBAL.currentScreen` still names the login page, and the callback may open a game.
  const screen = currentRoute() ?? '';
  routeParams?.successCallback?.(result);
  if (data?.prize && ['DressUp', 'DressSystem'].includes(screen))
    RootPopUpManager.getInstance().showRegisterDressReward();
  const greeting = greetings[screen];
  if (!greeting || data?.prize) return;
  ToastManager.getInstance().show({contentText: Strings[greeting], delay: 1500, needHideInstantly: false});
}

/** Ends as the login pages do: with the account as the session, or with a reason to show the page for phone and code. */
async function loginWithOneTap(road: LoginRoadParams) {
  const attempt = await OneLoginService.oneLogin(road.oneLoginParams);
  if (!attempt) return;
  if (attempt.type === 'switch account') return switchAccount(road);
  const result = {routeParams: road, isOneLogin: true};
  if (attempt.type === 'dismiss') return road.finishLogin?.({...result, status: LoginStatus.Cancel});
  const {data} = attempt;
  try {
    if (data) await UserData.loginUser(data);
  } catch (error) {
    Log.w('用户登录失败', error);
    return road.finishLogin?.({...result, status: LoginStatus.Error});
  }
  return road.finishLogin?.({...result, status: data ? LoginStatus.Success : LoginStatus.Error, data});
}

/** Opens the carrier's page where one tap is enough, else the login page; the parameters hear how it ends. */
export function goToLogin(params: LoginRoadParams = {}) {
  const road = {
    ...params,
    finishLogin: params.finishLogin ?? (result => void finishLogin(road, result)),
  } satisfies LoginRoadParams;
  if (OneLoginService.canGetOneLoginToken()) void loginWithOneTap(road);
  else readyNavigator()?.navigate(GLOBAL.shortLang === 'en' ? 'login_en' : 'login', road);
}

/**
 * On Android, whoever leaves the page for phone and code on the way into the app comes back to the carrier's page, once.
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

/** From the carrier's one-tap page to the page for phone and code, on the same road. */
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
