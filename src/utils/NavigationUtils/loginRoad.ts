import {APP_LAUNCH_COUNT} from '#/common/Constants';
import {GLOBAL} from '#/common/Global';
import {LoginStatus} from '#/data/DataType';
import type {LoginFinishResult, LoginRoadParams} from '#/data/types/account';
import {ToastManager} from '#/managers/ToastManager';
import {Strings} from '#/resource/Strings';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {DataDB} from '#/service/DataDB';
import {readyNavigator, resetTo} from './readyNavigator';

/** What a login without a prize is answered with, by the screen that asked for it. */
const greetings: Partial<Record<string, 'toast_welcome_back' | 'toast_register_success'>> = {
  DressUp: 'toast_welcome_back',
  DressSystem: 'toast_welcome_back',
  GoldStrategy: 'toast_welcome_back',
  ChallengeDetail: 'toast_register_success',
};

const currentRoute = () => readyNavigator()?.getCurrentRoute()?.name;

/** The login pages call it with their result; the road that they stand on ends here. */
function finishLogin(road: LoginRoadParams, result: LoginFinishResult) {
  const {status, data, routeParams} = result;
  routeParams?.callback?.(result);
  if (status === LoginStatus.Error && currentRoute() !== 'login') {
    readyNavigator()?.navigate('login', road);
    return;
  }
  // That animation is over: the home screen must not lead back to it.
  if (readyNavigator()?.getRootState()?.routes[0]?.name === 'translation') resetTo('Main');
  else if (currentRoute() === 'login') readyNavigator()?.goBack();

  if (status !== LoginStatus.Success) return;
  routeParams?.successCallback?.(result);
  // `GLOBAL.currentScreen` still names the login page.
  const greeting = greetings[currentRoute() ?? ''];
  if (!greeting || data?.prize) return;
  ToastManager.getInstance().show({contentText: Strings[greeting], delay: 1500, needHideInstantly: false});
}

/** Opens the login page; the parameters hear how it ends. */
export function goToLogin(params: LoginRoadParams = {}) {
  const road = {
    ...params,
    finishLogin: params.finishLogin ?? (result => finishLogin(road, result)),
  } satisfies LoginRoadParams;
  readyNavigator()?.navigate(GLOBAL.shortLang === 'en' ? 'login_en' : 'login', road);
}

/** From the carrier's one-tap page to the page for phone and code, on the same road. */
export function switchAccount(road: LoginRoadParams) {
  AnalyticsModule.appClick({
    $element_id: 'one_login_switch_account',
    $element_content: road.entryType?.toString(),
    $element_name: String(Number(DataDB.getItem(APP_LAUNCH_COUNT))),
    entry_point: GLOBAL.routeName,
  });
  readyNavigator()?.navigate('login', road);
}
