// Shows a notice at the home, once, about what a teammate in the arena has done for the kid.
import {delay} from 'es-toolkit/promise';
import {GLOBAL} from '#/common/Global';
import {MMKV_KEY_SERVERTIMESTAMP} from '#/common/StorageKeys';
import {PopUpPriority} from '#/data/DataType';
import {TaskCond} from '#/data/EventNames';
import {ApolloManager} from '#/managers/ApolloManager';
import {TaskManager} from '#/managers/TaskManager';
import {DataDB} from '#/service/DataDB';
import {forCurrentUser} from '#/service/forCurrentUser';
import {onUserLeave} from '#/service/userChange';
import {newest} from '#/utils';
import {Log} from '#/utils/LogUtils';
import {RootPopUpManager} from './index';

const type = 'SummerArenaTeammateNotification';
/** In ms. By then the home's dialogs and greeting have opened, which come before popups. */
const ENTRANCE_TIME = 500;

const requests = {current: 0};
const isWaiting = () => RootPopUpManager.getInstance()._popUps.some(item => item.type === type);

async function fetchNotice() {
  const isSameUser = DataDB.userStamp();
  // After a login the home can be entered too, and both replies bring the same notice.
  const isNewest = newest(requests);
  const since = Number(DataDB.getUserItem(MMKV_KEY_SERVERTIMESTAMP)) || 0;
  const request = forCurrentUser(() => ApolloManager.getInstance().getTeammateNotification(since));
  const [reply] = await Promise.all([request, delay(ENTRANCE_TIME)]);
  const notice = reply?.summerArena?.player?.teammateNotification;
  const time = reply?.summerArena?.game?.serverTimestamp;
  if (!notice || !isSameUser() || !isNewest() || isWaiting()) return;

  const onShow = () => void (time && DataDB.setUserItem(MMKV_KEY_SERVERTIMESTAMP, String(time)));
  const queue = RootPopUpManager.getInstance();
  queue._popUps.push({
    popup_id: '-1',
    priority: PopUpPriority.Activity,
    type,
    screen: 'Home',
    data: {...notice, onShow},
  });
  queue._sortPopUps();
  await queue.showPopUps();
}

const start = () => void fetchNotice().catch((error: unknown) => Log.w('The teammate notice has to wait : ', error));
const options = {debugName: 'teammateNotice'};
TaskManager.getInstance().registerTask(TaskCond.HomePageEnter, start, options);
// The home stays mounted when another user logs in.
TaskManager.getInstance().registerTask(TaskCond.UserLogin, () => GLOBAL.isHomePageReady && start(), options);
onUserLeave(() => {
  const queue = RootPopUpManager.getInstance();
  queue._popUps = queue._popUps.filter(item => item.type !== type);
});
