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
import {readyNavigator, resetTo} from './readyNavigator';

export {readyNavigator};

// ───── Dialogs, home, start of the login flow ─────

/** Adds the dialog's type to the analytics event of its page view. */
export function openDialog(params: DialogParams) {
  if (params.type) params.sensorsdataparams = {...params.sensorsdataparams, $element_content: params.type};
  readyNavigator()?.navigate('dialog', params);
}

/** Closes the top screen, whichever it is, so a dialog must call it only once. */
export const closeDialog = () => readyNavigator()?.goBack();
export const backToHomePage = () => readyNavigator()?.navigate('Main');
export const resetToHomePage = () => resetTo('Main');

export const getLoginLaunchScreenName = () => 'LoginLaunch' as const;

/** Call it after a sign-out. The home screen's exit tasks start before that screen is removed. */
export function leaveToLoginStart() {
  void TaskManager.getInstance().sendTask(TaskCond.HomePageExit);
  resetTo(GLOBAL.shortLang === 'en' ? 'brand-intro' : getLoginLaunchScreenName());
}

/** Call it after a sign-out. If the guest has finished the guide, calls `open`, else opens the start of the login. */
export function goOnAsGuest(open: () => void) {
  if (StoreManager.getInstance().isFinishGuide()) open();
  else leaveToLoginStart();
}

export const findPreRouteName = ({index, routes}: Pick<NavigationState, 'index' | 'routes'>) =>
  routes[index - 1]?.name ?? null;

// ───── Videos and web pages ─────

export const goToParentClassVideoPlayer = (params: VideoPageParams) =>
  readyNavigator()?.navigate('CommonVideo', params);

/** Pushed, so that a document can open another document above itself. */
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

/**
 * Opens the contact page: a screen in the Chinese app, a web page in the English one. `english` adds to the web page's
 * parameters.
 */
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
