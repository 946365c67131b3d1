import {useEffect, useState} from 'react';
import {AppState} from 'react-native';
import {platform} from '../../../../common/platform';
import {listenToHost} from '../../../../common/listenToHost';
import {GLOBAL} from '#/common/Global';
import {LoginStatus} from '#/data/DataType';
import {goToLogin} from '#/flows/loginRoad';
import {useSyncedRef} from '#/hooks/useSyncedRef';
import {useTimeout} from '#/hooks/useTimeout';
import {ApolloManager} from '#/managers/ApolloManager';
import {UserExpGroupManager} from '#/managers/UserExpGroupManager';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {OneLoginService} from '#/service/OneLoginService';
import {HapticFeedbackTypes, HapticFeedbackUtils} from '#/utils/HapticFeedbackUtils';
import {Log} from '#/utils/LogUtils';
import {setWindowInsetsController} from '#/utils/NativeUtils';
import {resetToHomePage} from '#/utils/NavigationUtils';
import {resetTo} from '#/utils/NavigationUtils/readyNavigator';
import {registerGuest} from '../guest';
import {isConsentDue} from './Consent';

export const isNewLook = () => UserExpGroupManager.getInstance().checkNewLoginLunchExpGroup20250625Sync();

/** In ms. After that the controls show, in case the carrier's page has not opened. If it has, it covers them. */
const CARRIER_TIMEOUT = 10_000;

/** Resets the whole stack, because the carrier's page can cover the login page too. */
const goToQuestionnaire = () => resetTo('novice-questionnaire');
/** Also ends the wait for a carrier's page that has not opened. */
function goOnWithoutLogin() {
  void OneLoginService.dismiss();
  goToQuestionnaire();
}

const reportStatus = ($element_id: string, isReady: boolean, $element_type: string) =>
  AnalyticsModule.track('performance', {$element_id, $element_content: String(isReady), $element_type});

function reportReadiness(moment: string) {
  reportStatus('OneLoginStatus', OneLoginService.canGetOneLoginToken(), moment);
  reportStatus('UserExpGroupStatus', UserExpGroupManager.getInstance().getIsUserExpGroupListPulled(), moment);
}

/** While the page is mounted: reports, loads the levels for the questionnaire, and hides the system bars. */
function useVisit() {
  useEffect(() => {
    reportReadiness('login_launch_init');
    AnalyticsModule.set_super_properties({exp911: 'normal'});
    AnalyticsModule.profileSet({exp911: 'normal'});
    reportReadiness('login_launch_show');

    const hideBars = (hide: boolean) => void setWindowInsetsController(hide, 'systemBars');
    hideBars(true);
    const subscription = AppState.addEventListener('change', state => state === 'active' && hideBars(true));
    ApolloManager.getInstance()
      .childLevelRecommend()
      .catch((error: unknown) => Log.w('The recommended levels stay as they are : ', error));
    return () => {
      subscription.remove();
      hideBars(false);
    };
  }, []);
}

/** The actions of the launch page. */
export function useLaunch() {
  const [isOneTap, setOneTap] = useState(() => OneLoginService.canGetOneLoginToken() && isNewLook());
  /** What the login waits for. A spinner shows meanwhile. */
  const [wait, setWait] = useState<'carrier' | 'server' | undefined>(isOneTap ? 'carrier' : undefined);
  const [isAskingConsent, setAskingConsent] = useState(isConsentDue);
  useTimeout(() => setWait(undefined), wait === 'carrier' && !isAskingConsent ? CARRIER_TIMEOUT : null);
  useVisit();
  // On iOS the carrier's page closes before the server has answered.
  useEffect(() => {
    const result = listenToHost('OneLoginModule', 'onOneLoginResult', ({status}) => {
      if (status === 200) setWait('server');
    });
    return () => result.remove();
  }, []);

  function logIn(oneTapPage?: {skipLabel: string}) {
    goToLogin({
      routeName: 'launch',
      oneLoginParams: {...oneTapPage, pullAuthVCStyle: 'push'},
      presentation: platform.name === 'ios' ? 'push' : undefined,
      callback({status}) {
        if (status === LoginStatus.Success) return;
        setWait(undefined);
        // Shows the controls, which the one-tap look does not have.
        setOneTap(false);
      },
      successCallback({data}) {
        if (data?.user_info?.child_grade) resetToHomePage();
        else goToQuestionnaire();
      },
    });
  }

  const latestLogIn = useSyncedRef(logIn);
  useEffect(() => {
    if (!isOneTap || isAskingConsent) return undefined;
    const timer = setTimeout(() => latestLogIn.current({skipLabel: '跳过'}));
    const skip = listenToHost('OneLoginModule', 'onOneLoginSkip', () => {
      skip.remove();
      AnalyticsModule.appClick({$element_id: 'onelogin_launch_skip', entry_point: GLOBAL.routeName});
      setWait(undefined);
      goToQuestionnaire();
      // Not cancelled on unmount: the carrier's page hides the change of screens until then.
      setTimeout(OneLoginService.dismiss, platform.name === 'ios' ? 200 : 100);
    });
    return () => {
      clearTimeout(timer);
      skip.remove();
    };
  }, [isOneTap, isAskingConsent, latestLogIn]);

  return {
    isPlain: isOneTap && wait !== undefined,
    isLoading: wait !== undefined,
    isAskingConsent,
    endConsent: () => setAskingConsent(false),
    startAsGuest(isFromOneTapPage: boolean) {
      reportStatus('OneLoginStatus', OneLoginService.canGetOneLoginToken(), 'click');
      void registerGuest('LoginLaunchPage', 3);
      AnalyticsModule.click(isFromOneTapPage ? 'OneloginPage_Jump2NoviceAsGuest' : 'LaunchPage_Jump2NoviceAsGuest');
      goOnWithoutLogin();
    },
    logInToAccount() {
      AnalyticsModule.clickEvent({eventName: 'Register_Entry', eventDetail: 'Launch_Page'});
      HapticFeedbackUtils.trigger(HapticFeedbackTypes.LIGHT);
      setWait('carrier');
      logIn();
    },
    logInQuickly() {
      AnalyticsModule.appClick({$element_id: 'login_launch_quick_login'});
      logIn();
    },
    skipLogin() {
      AnalyticsModule.appClick({$element_id: 'login_launch_skip'});
      goOnWithoutLogin();
    },
  };
}
