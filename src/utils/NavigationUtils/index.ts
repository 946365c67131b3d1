import {StackActions, type NavigationState} from '@react-navigation/native';
import {Config} from '#/common/Config';
import {CONTACT_US_URL} from '#/common/Constants';
import {GLOBAL} from '#/common/Global';
import {isHdMode} from '#/common/ScreenUtils';
import {TaskCond} from '#/data/EventNames';
import {fullScreenPage, landingPage, unitTestReportPage} from '#/data/webPages';
import type {DialogParams} from '#/data/types/dialogs';
import type {WebPageParams} from '#/data/types/navigation';
import type {VideoPageParams} from '#/data/types/video';
import {StoreManager} from '#/managers/StoreManager';
import {TaskManager} from '#/managers/TaskManager';
import {Strings} from '#/resource/Strings';
import {OneLoginService} from '#/service/OneLoginService';
import {UserData} from '#/service/UserData';
import {readyNavigator, resetTo} from './readyNavigator';

export {endRoad, goToLogin, goToRegister, leaveAccountPages, switchAccount} from './loginRoad';
export {readyNavigator};

// ───── Dialogs, home, start of the login flow ─────

/** The page view of the dialog tells its type. */
export function openDialog(params: DialogParams) {
  if (params.type) params.sensorsdataparams = {...params.sensorsdataparams, $element_content: params.type};
  readyNavigator()?.navigate('dialog', params);
}

/** Leaves whatever is on top: a dialog must not call it twice. */
export const closeDialog = () => readyNavigator()?.goBack();
export const backToHomePage = () => readyNavigator()?.navigate('Main');
export const resetToHomePage = () => resetTo('Main');

export const getLoginLaunchScreenName = () => 'LoginLaunch' as const;

/** After a sign-out. What listens for the home screen stops before that screen goes. */
export function leaveToLoginStart() {
  void TaskManager.getInstance().sendTask(TaskCond.HomePageExit);
  resetTo(GLOBAL.shortLang === 'en' ? 'brand-intro' : getLoginLaunchScreenName());
}

/** After a sign-out: `open` opens what comes next for a guest who has finished the guide. The others begin with it. */
export function goOnAsGuest(open: () => void) {
  if (StoreManager.getInstance().isFinishGuide()) open();
  else leaveToLoginStart();
}

/** Gives the device back to its guest, who goes on as `goOnAsGuest` tells. */
export async function signOut(open: () => void) {
  await UserData.logout();
  OneLoginService.renewPreGetToken();
  goOnAsGuest(open);
}

export const findPreRouteName = ({index, routes}: Pick<NavigationState, 'index' | 'routes'>) =>
  routes[index - 1]?.name ?? null;

// ───── Videos and web pages ─────

export const goToParentClassVideoPlayer = (params: VideoPageParams) =>
  readyNavigator()?.navigate('CommonVideo', params);

/** Pushed, so that a document opened from a document lies above it. */
const pushDocument = (name: string) =>
  readyNavigator()?.dispatch(
    StackActions.push('CommonWeb', {
      source: `${Config.CDN_URL}static/docs/${name}.html`,
      docFlow: true,
      tintColor: '#000000',
      presentation: 'containedTransparentModal',
    }),
  );
export const goPrivacyCN = () => pushDocument('privacy_cn');
export const goTermsCN = () => pushDocument('terms_cn');
export const goChildrenPrivacyCN = () => pushDocument('children_privacy_cn');

/** The ways to reach the makers: a screen in the Chinese app, in the English one a web page, which `english` adds to. */
export function goToContactPage(query = '', english: Partial<WebPageParams> = {}) {
  if (GLOBAL.shortLang === 'zh') {
    readyNavigator()?.navigate('ContactUsWeb', {
      source: CONTACT_US_URL.zh + query,
      bgcolor: 'rgb(248,202,0)',
      tintColor: 'rgb(0, 0, 0)',
      docFlow: true,
      title: Strings.contact_us,
    });
    return;
  }
  readyNavigator()?.navigate('CommonWeb', {...fullScreenPage(CONTACT_US_URL.en + query, '#ffffff'), ...english});
}

export function goToLinkCustomer(isLandscape = false) {
  if (GLOBAL.shortLang === 'zh') {
    readyNavigator()?.navigate('CommonWeb', {source: landingPage('link-customer'), isFullScreen: true, isLandscape});
    return;
  }
  goToContactPage(isHdMode() ? '?mode=hd' : '');
}

export const jump2UnitTestReport = ({lesson_id}: {lesson_id: number}) =>
  readyNavigator()?.navigate('CommonWeb', {
    ...fullScreenPage(unitTestReportPage(lesson_id), '#000000'),
    presentation: 'fullScreenModal',
    overFullScreen: true,
  });
