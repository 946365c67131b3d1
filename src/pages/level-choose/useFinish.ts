import {useNavigation} from '@react-navigation/native';
import type {NativeStackNavigationProp} from '@react-navigation/native-stack';
import {useEffect, useRef} from 'react';
import {askPhone} from '../../../common/askPhone';
import {platform} from '../../../common/platform';
import {AppDownloaderModule} from '../../../modules/AppDownloaderModule';
import {GLOBAL} from '#/common/Global';
import {STORE_ONELOGIN_LAST_POPUP_TIMESTAMP} from '#/common/StorageKeys';
import type {RouteParams} from '#/data/routes';
import {changeUserInfo} from '#/flows/changeUserInfo';
import {goToLogin} from '#/flows/loginRoad';
import {useWhileFocused} from '#/hooks/useWhileFocused';
import {ResourceManager} from '#/managers/ResourceManager';
import {UserExpGroupManager} from '#/managers/UserExpGroupManager';
import {switchLevel} from '#/pages/course-stage/levels';
import {DataDB} from '#/service/DataDB';
import {OneLoginService} from '#/service/OneLoginService';
import {selectCourseTree, selectCurrentUnitByLevelId} from '#/state/actions/UtilActions';
import {store} from '#/state/DataStore';
import {backToHomePage, readyNavigator, resetToHomePage} from '#/utils/NavigationUtils';
import {finishStep} from './finishStep';

function fetchFirstLesson(levelId: number) {
  const state = store.getState();
  const lessonId = selectCurrentUnitByLevelId(state, levelId)?.lesson.id;
  const lesson = lessonId === undefined ? undefined : selectCourseTree(state)?.lessons[lessonId];
  if (lesson) void ResourceManager.getInstance().downloadResource(lesson.resource_info.resource_id, false);
}

function goHome() {
  if (readyNavigator()?.getRootState()?.routes[0]?.name === 'Main') backToHomePage();
  else resetToHomePage();
}

async function findStep() {
  const isAndroid = platform.name === 'android';
  const channel = isAndroid ? await askPhone(() => AppDownloaderModule?.getDownloadChannel?.()) : 'appstore';
  return finishStep({
    channel,
    hasOneTapLogin: OneLoginService.canGetOneLoginToken(),
    hasLoginLaunch: UserExpGroupManager.getInstance().checkNewLoginLunchExpGroup20250625Sync(),
    lastOffer: Number(DataDB.getUserItem(STORE_ONELOGIN_LAST_POPUP_TIMESTAMP)) || 0,
    now: Date.now(),
  });
}

/** Returns the function that ends the guide at a level. Only that leaves the page: the back key does nothing. */
export function useFinish() {
  const navigation = useNavigation<NativeStackNavigationProp<RouteParams>>();
  const isFinishing = useRef(false);
  const hasOfferedLogin = useRef(false);

  useEffect(
    () =>
      navigation.addListener('beforeRemove', event => {
        if (['GO_BACK', 'POP'].includes(event.data.action.type)) event.preventDefault();
      }),
    [navigation],
  );
  // The login page can be left without calling the callback.
  useWhileFocused(() => {
    if (hasOfferedLogin.current) goHome();
  }, []);

  return async (levelId?: number) => {
    if (isFinishing.current || !navigation.isFocused()) return;
    if (levelId) switchLevel(levelId);
    changeUserInfo({is_finish_guide: true});
    GLOBAL.finishedV7AppGuide = true;

    if (GLOBAL.shortLang !== 'zh') {
      if (levelId) fetchFirstLesson(levelId);
      navigation.replace('translation');
      return;
    }

    isFinishing.current = true;
    const step = await findStep();
    isFinishing.current = false;
    if (!navigation.isFocused()) return;
    if (step === 'home') return goHome();
    if (step === 'daily login') DataDB.setUserItem(STORE_ONELOGIN_LAST_POPUP_TIMESTAMP, String(Date.now()));
    hasOfferedLogin.current = true;
    goToLogin({callback: goHome});
  };
}
