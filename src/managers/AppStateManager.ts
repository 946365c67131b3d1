import {AppState, BackHandler, type AppStateStatus} from 'react-native';
import {once} from 'es-toolkit';
import {platform} from '../../common/platform';
import {GLOBAL} from '#/common/Global';
import {TaskCond} from '#/data/EventNames';
import type {RouteParams} from '#/data/routes';
import {BadgeManager} from '#/managers/BadgeManager';
import {GreetPopupListManager} from '#/managers/GreetPopupListManager';
import {KnowledgeManager} from '#/managers/KnowledgeManager';
import {MiniCourseManager} from '#/managers/MiniCourseManager';
import {TaskManager} from '#/managers/TaskManager';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {FunService} from '#/service/FunService';
import {updateUser} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';
import {delay, initOpenInstall} from '#/utils';
import {isAway} from '#/utils/foreground';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';
import {Log} from '#/utils/LogUtils';
import {markScreen} from '#/utils/NavigationUtils/markScreen';
import {advertisingIdentifierUUIDString} from '#/utils/NativeUtils';
import {innermostRoute, type Route, type State, type StateHook, stateHooks} from '#/utils/NavigationUtils/stateHooks';

/** Tabs on which the first press of the back key has no effect. "My" and "Game" are older names. */
const mainTabs = new Set(['Home', 'Catalog', 'My', 'MyTab', 'Game', 'GameList']);
/** Milliseconds in which a second press counts. */
const BACK_WINDOW = 2000;
const MAX_IDFA_TRIES = 30;

const noAnswer = (error: unknown) => Log.w('The phone gives no advertising id : ', error);

function pageViewProperties({name, params}: Route, referrer: string) {
  const {sensorsdataparams} = (params ?? {}) as {sensorsdataparams?: object};
  const course = name === 'Course' && {
    course_id: MiniCourseManager.getInstance().getRecentCourseId() ?? store.getState().user.recommendCourse?.unitId,
  };
  return {$referrer: referrer, ...sensorsdataparams, ...course};
}

/** Handles changes between foreground and background, and between screens. */
export class AppStateManager {
  static readonly getInstance = once(() => {
    const manager = new AppStateManager();
    manager.init();
    return manager;
  });

  appState: AppStateStatus | '' = '';
  /** From `performance.now`, because the device's clock can be changed. */
  lastClickHardBackTime = -BACK_WINDOW;
  _currentState?: Route;
  private isIdfaAsked = false;

  init() {
    this.appState = 'active';
    AppState.addEventListener('change', this._handleAppStateChange);
    if (platform.name === 'android') BackHandler.addEventListener('hardwareBackPress', this.handleHardBack);
    void this._requestIDFA();
  }

  /** Returns true to keep the press from the app's root, which ends the app at the second press. */
  handleHardBack = () => {
    const {cocos, game} = store.getState();
    if (cocos.isShow || game.isPlaying) return true;
    if (!mainTabs.has(GLOBAL.currentScreen)) return false;
    if (performance.now() - this.lastClickHardBackTime < BACK_WINDOW) return false;
    this.lastClickHardBackTime = performance.now();
    return true;
  };

  _handleAppStateChange = (next: AppStateStatus) => {
    if (isAway(this.appState) && next === 'active') {
      void this._requestIDFA();
      const name = this._currentState?.name;
      if (name) AnalyticsModule.trackViewScreen(name, name);
      GreetPopupListManager.getInstance().showGreetDialog();
      void KnowledgeManager.getInstance().syncRemoteData();
    }
    this.appState = next;
  };

  // ───── Navigation ─────

  readonly navigationStateChangeHooks = stateHooks;
  addNavigationStateChangeHooks = (hook: StateHook) => void stateHooks.add(hook);
  removeNavigationStateChangeHooks = (hook: StateHook) => void stateHooks.delete(hook);
  removeAllNavigationStateChangeHooks = () => stateHooks.clear();
  getCurRouteState = innermostRoute;

  _onNavigationStateChange(state: State) {
    // Called first, because hooks read the names of the previous screen.
    for (const hook of [...stateHooks]) hook(state);

    const previous = GLOBAL.routeName;
    const route = GLOBAL.navigator.getCurrentRoute();
    GLOBAL.previousRouteName = previous;
    // A game can have earned a badge.
    if (previous === 'Cocos') BadgeManager.getInstance().updateUserBadgesList();
    if (route && route.name !== previous) {
      markScreen(route.name, previous);
      AnalyticsModule.trackViewScreen(route.name, route.name, pageViewProperties(route, previous));
    }
    GLOBAL.routeName = route?.name ?? '';
    this.followInnermost(this.getCurRouteState(state));

    if (route?.name !== 'Discover') return;
    LocalStorageHelper.finishMallGuide = true;
    if (store.getState().user.showParentClassGuide) {
      store.dispatch(updateUser({showParentClassGuide: false}));
    }
  }

  private followInnermost(route: Route) {
    const before = this._currentState?.name ?? 'Loading';
    this._currentState = route;
    if (route.name === before) return;
    GLOBAL.currentScreen = route.name;
    GLOBAL.preScreen = before;
    if (route.name !== 'PracticeCategory') return;
    const {nodeId, categoryInfo} = (route.params ?? {}) as Partial<RouteParams['PracticeCategory']>;
    const section = nodeId ?? categoryInfo?.node_id;
    if (section) AnalyticsModule.enter_section(before, section);
  }

  // ───── Advertising id ─────

  /** iOS: starts the attribution service once the user has answered the tracking prompt. */
  async _requestIDFA() {
    if (platform.name !== 'ios' || this.isIdfaAsked) return;
    this.isIdfaAsked = true;
    for (let tries = 0; tries < MAX_IDFA_TRIES; tries++) {
      const {idfa, status} = (await advertisingIdentifierUUIDString().catch(noAnswer)) ?? {};
      if (status === 'ATTrackingManagerAuthorizationStatusAuthorized') {
        void FunService.getInstance().iosIDFA({idfa});
        return initOpenInstall('idfa', {idfa});
      }
      if (status !== 'ATTrackingManagerAuthorizationStatusNotDetermined') return initOpenInstall('idfa');
      await delay(1000);
    }
    // The next return to the foreground asks again.
    this.isIdfaAsked = false;
  }
}

TaskManager.getInstance().registerAsyncTask(TaskCond.AppLoading, () => AppStateManager.getInstance(), {
  debugName: 'AppStateManager',
});
