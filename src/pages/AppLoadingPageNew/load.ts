import {initialWindowMetrics} from 'react-native-safe-area-context';
import {NativeUtilsModule} from '../../../modules/NativeUtilsModule';
import {askPhone} from '../../../common/askPhone';
import {Update} from '../../../common/update';
import {EN_USER_DATA_CACHE_KEY, PRIVACY_AGREE_KEY, STORE_DEVICES, STORE_GAME} from '#/common/Constants';
import {GLOBAL} from '#/common/Global';
import {ResType} from '#/data/Enumerations';
import {TaskCond} from '#/data/EventNames';
import type {DevicesState, GameState} from '#/data/types/store';
import {StoreManager} from '#/managers/StoreManager';
import {TaskManager} from '#/managers/TaskManager';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {CocosModule} from '#/service/CocosModule';
import {DataDB} from '#/service/DataDB';
import {FunService} from '#/service/FunService';
import {UserData} from '#/service/UserData';
import {enterUserRecord} from '#/service/UserData/records';
import {initDevicesInfo, switchIsChinese} from '#/state/actions/DevicesActions';
import {
  initAllGameData,
  toggleBGM,
  updateGameLanguage,
  updateGamePlayingStatus,
  updateTopMargin,
} from '#/state/actions/GameActions';
import {initUserToken} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';
import {restore} from '#/state/restore';
import {callSafely} from '#/utils/callSafely';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';
import {logFailure} from '#/utils/logFailure';

/** Older versions left these two for the next start. */
function takeCachedToken({user_token, user_code}: {user_token?: string; user_code?: string}) {
  if (!user_token || !user_code) return;
  store.dispatch(initUserToken(user_token, user_code));
  DataDB.setUserItemObj(EN_USER_DATA_CACHE_KEY, {});
}

async function fetchTabConfig() {
  const {data} = await FunService.getInstance().getAppResource(ResType.tab_order);
  if (data) LocalStorageHelper.tabConfig = {...data, version: Date.now()};
}

async function reportSimCard() {
  const has_sim = await askPhone(() => NativeUtilsModule?.hasSimCard?.());
  if (has_sim !== undefined) AnalyticsModule.set_super_properties({has_sim});
}

/** Restores the stored state and runs the task phase in which data and managers get ready. */
export async function load() {
  Update.log('local res load start');
  callSafely(() => CocosModule.init());
  CocosModule.registerStore(store);
  await UserData.registerRedux(store);
  restore(STORE_DEVICES, (devices: Partial<DevicesState>) => store.dispatch(initDevicesInfo(devices)));
  if (enterUserRecord(UserData)?.is_agree_privacy) DataDB.setItem(PRIVACY_AGREE_KEY, 'true');
  restore(EN_USER_DATA_CACHE_KEY, takeCachedToken);
  restore(STORE_GAME, (game: Partial<GameState>) => store.dispatch(initAllGameData(game)));

  Update.log('local res load AppLoading start');
  await TaskManager.getInstance().sendTask(TaskCond.AppLoading);
  Update.log('local res load AppLoading end');

  store.dispatch(switchIsChinese(GLOBAL.shortLang === 'zh'));
  store.dispatch(updateGameLanguage(GLOBAL.lang));
  store.dispatch(updateGamePlayingStatus(false));
  // Older versions muted web games during an explanation. If the app ended there, the mute was stored.
  store.dispatch(toggleBGM(StoreManager.getInstance().isBackgroundMusic()));
  const {insets, frame} = initialWindowMetrics ?? {};
  store.dispatch(updateTopMargin((insets?.top ?? 0) / (frame?.height || 960)));

  void logFailure('Fetching the tabs', fetchTabConfig);
  void reportSimCard();
  Update.log('local res load over');
}
