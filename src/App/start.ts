import {clamp} from 'es-toolkit';
import {AppDownloaderModule} from '../../modules/AppDownloaderModule';
import {askPhone} from '../../common/askPhone';
import {platform} from '../../common/platform';
import {Update} from '../../common/update';
import {APP_LAUNCH_COUNT, GRADE_MAP, LOGO_ANIM_TIMEOUT_LONG} from '#/common/Constants';
import {GLOBAL} from '#/common/Global';
import {TaskCond} from '#/data/EventNames';
import type {RouteName} from '#/data/routes';
import {KnowledgeManager} from '#/managers/KnowledgeManager';
import {SplashManager} from '#/managers/SplashManager';
import {TaskManager} from '#/managers/TaskManager';
import {changeInitialAppRouteName} from '#/Navigator';
import {DataDB} from '#/service/DataDB';
import {isSemesterUnchosen} from '#/service/levels';
import {ScreenShotService} from '#/service/ScreenShotService';
import {UserData} from '#/service/UserData';
import {updateSavedCocosData} from '#/state/actions/UtilActions';
import {store} from '#/state/DataStore';
import {callSafely} from '#/utils/callSafely';
import {logFailure} from '#/utils/logFailure';
import {getLoginLaunchScreenName} from '#/utils/NavigationUtils';
import {currentTabConfig} from './tabConfig';

/** Sets the language, the server addresses and the user's key. */
export async function launch() {
  const isAndroid = platform.name === 'android';
  const channel = isAndroid ? await askPhone(() => AppDownloaderModule?.getDownloadChannel?.()) : 'apple store';
  GLOBAL.downloadChannel = channel ?? '';
  DataDB.setItem(APP_LAUNCH_COUNT, Number(DataDB.getItem(APP_LAUNCH_COUNT)) + 1);
  await TaskManager.getInstance().sendTask(TaskCond.AppLaunch);
}

/** A kid who has never chosen a semester gets the last one of their grade. */
function chooseSemester() {
  const {grade_sem_id, grade_index = 0} = store.getState().user;
  if (!isSemesterUnchosen(grade_sem_id)) return;
  const grades = KnowledgeManager.getInstance().getGradesAndSemesters();
  const grade = grades.find(({grade_id}) => grade_id === GRADE_MAP[grade_index]);
  if (grade) UserData.changeGradeSemester(grade_index, grade.grade_id, grade.semesters.length - 1);
}

/** The home, or the first screen for a new kid. */
function firstRoute(): RouteName {
  if (store.getState().user.is_finish_guide) {
    // A damaged practice tree must not keep the kid from the home.
    callSafely(chooseSemester);
    return 'Main';
  }
  if (GLOBAL.shortLang === 'zh') return getLoginLaunchScreenName();
  return platform.name === 'ios' ? 'brand-intro' : 'novice-questionnaire';
}

/** Requires the stored state. Starts the session, sets the first route and returns the tabs. */
export async function prepareNavigation() {
  Update.log('App onLoadingFinish start');
  await TaskManager.getInstance().sendTask(TaskCond.PermissionInit);
  ScreenShotService.getInstance().startListen();
  changeInitialAppRouteName(firstRoute());
  // Otherwise the home would render twice.
  callSafely(() => store.dispatch(updateSavedCocosData()));
  const tabConfig = await currentTabConfig();
  Update.log('App onLoadingFinish end');
  return tabConfig;
}

/** A check that fails counts as no splash. */
export const isSplashDue = () =>
  logFailure('The splash check', () => SplashManager.getInstance().checkSplashScreenNeeded());

/** Remaining time of the logo in ms, counted from the start of the process. Clamped, in case the clock was changed. */
export function remainingLogoTime() {
  const started = Update.getStartTimeStamp();
  return clamp(started + LOGO_ANIM_TIMEOUT_LONG - Date.now(), 0, LOGO_ANIM_TIMEOUT_LONG);
}
