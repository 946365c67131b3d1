import {STORE_DEVICES, STORE_GAME} from '#/common/StorageKeys';
import type {DevicesState, GameState} from '#/data/types/store';
import {ApolloManager} from '#/managers/ApolloManager';
import {KnowledgeManager} from '#/managers/KnowledgeManager';
import {RootPopUpManager} from '#/managers/RootPopUpManager';
import {StoreManager} from '#/managers/StoreManager';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {DataDB} from '#/service/DataDB';
import {SoundService} from '#/service/SoundService';
import {loadUser} from '#/service/userChange';
import {initDevicesInfo} from '#/state/actions/DevicesActions';
import {initAllGameData} from '#/state/actions/GameActions';
import {changeIsRegisteredUser} from '#/state/actions/UserActions';
import {restore} from '#/state/restore';
import type {UserData} from './index';
import {enterPractice} from './enterAccount';
import {fetchUser} from './fetchUser';
import {leaveAccount} from './leaveAccount';
import {enterLimits} from './limits';
import {enterRecords} from './records';

type Session = typeof UserData;

/** Restores the guest's settings. A login, in contrast, keeps the current ones. */
function enterSettings(session: Session) {
  const {store} = session;
  restore(STORE_GAME, ({global_config}: Partial<GameState>) => {
    if (global_config) store.dispatch(initAllGameData({global_config}));
  });
  const devices = restore(STORE_DEVICES, (stored: Partial<DevicesState>) => store.dispatch(initDevicesInfo(stored)));
  enterLimits(session);
  // A new guest.
  if (!devices) void KnowledgeManager.getInstance().seedRecommendations();
  const {isBackgroundMusic, isSound, isVibrate} = StoreManager.getInstance();
  void SoundService.getInstance().switchBgMusic(isBackgroundMusic());
  SoundService.getInstance().switchSound(isSound());
  SoundService.getInstance().switchVibrate(isVibrate());
}

/**
 * Makes the device's guest the current user, without a token if the guest is new. Resolves with false if the guest is
 * already the current user.
 */
export async function logout(this: Session) {
  if (DataDB.isGuest()) return false;
  const {user} = this.store.getState();

  // Key, token and records change together: there must be no wait in between.
  this._clearVariableValue();
  DataDB.logout(user.user_code ?? '');
  loadUser();
  enterRecords(this);
  this.store.dispatch(changeIsRegisteredUser(false));
  ApolloManager.getInstance().resetClient(StoreManager.getInstance().getUserToken());
  leaveAccount(user);

  enterSettings(this);
  enterPractice();
  AnalyticsModule.set_super_properties({child_grade: StoreManager.getInstance().getGradeId()});
  RootPopUpManager.getInstance().hideRootPop();
  if (StoreManager.getInstance().getUserToken()) void fetchUser();
  return true;
}
