// Fetches the flags behind red dots and guides into the user slice.
import {GLOBAL} from '#/common/Global';
import {TaskCond} from '#/data/EventNames';
import {ApolloManager} from '#/managers/ApolloManager';
import {TaskManager} from '#/managers/TaskManager';
import {DataDB} from '#/service/DataDB';
import {updateUser} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';
import {Log} from '#/utils/LogUtils';

async function fetchAlerts() {
  const isSameUser = DataDB.userStamp();
  const alerts = (await ApolloManager.getInstance().appAlert())?.appAlert;
  if (!alerts || !isSameUser()) return;
  const {is_show_extend_course_guide} = alerts;
  const tour = !LocalStorageHelper.isFinishGuideV7 && {showMallTourGuide: is_show_extend_course_guide};
  store.dispatch(updateUser({is_show_extend_course_guide, ...tour}));
}

const start = () => void fetchAlerts().catch((error: unknown) => Log.w('The alerts stay as they are : ', error));
const options = {debugName: 'appAlert'};
TaskManager.getInstance().registerTask(TaskCond.HomePageEnter, start, options);
// The home can be entered without a token, and it stays mounted when another user logs in.
TaskManager.getInstance().registerTask(TaskCond.UserLogin, () => GLOBAL.isHomePageReady && start(), options);
