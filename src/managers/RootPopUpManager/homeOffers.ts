import NetInfo from '@react-native-community/netinfo';
import {askPhone} from '../../../common/askPhone';
import {tryWrite} from '../../../common/tryWrite';
import {unitsOf} from '#/common/rules/home';
import {MiniCourseManager} from '#/managers/MiniCourseManager';
import {NotificationManager} from '#/managers/NotificationManager';
import {StoreManager} from '#/managers/StoreManager';
import {DataDB} from '#/service/DataDB';
import {store} from '#/state/DataStore';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';
import {getDevTodayDateString} from '#/utils/Utils';
import {RootPopUpManager} from './index';

/** Raises its popup when that is due and `isFree` still holds after its own waits. True when it has. */
type HomeOffer = (isFree: () => boolean) => Promise<boolean>;

/** The lessons with which the kid's level introduces itself. */
function freeLessonIds() {
  const tree = store.getState().miniCourse?.miniCourseTree;
  if (!tree) return [];
  const units = unitsOf(tree, StoreManager.getInstance().getCurrentLevelId() ?? 0, 0);
  return units.flatMap(({node_id}) => tree.courses[node_id]?.children ?? []).map(({lesson_id}) => lesson_id);
}

/** What the app offers by itself when the home has no other popup, in this order. */
const homeOffers: Record<string, HomeOffer> = {
  async trialReport() {
    const lessonIds = freeLessonIds();
    const isReady =
      lessonIds.length > 0 && lessonIds.every(id => MiniCourseManager.getInstance().getLessonHasGrade(id));
    if (!isReady || LocalStorageHelper.viewedTrialReports.includes(lessonIds.join())) return false;
    RootPopUpManager.getInstance().showOpenFreeTrialReport({lessonIds});
    return true;
  },

  notifications: isFree => NotificationManager.getInstance().checkNotificationStatus(isFree),

  async network(isFree) {
    const network = await askPhone(() => NetInfo.fetch());
    if (network?.isConnected !== false || !isFree()) return false;
    RootPopUpManager.getInstance().showNetworkSetting();
    return true;
  },
};

/** Raises the first offer that is due and was not made today. Its closing asks for the next. */
export async function raiseHomeOffer(isHomeFree: () => boolean) {
  const isSameUser = DataDB.userStamp();
  const today = getDevTodayDateString();
  for (const [name, raise] of Object.entries(homeOffers)) {
    const isFree = () => isSameUser() && isHomeFree() && LocalStorageHelper.homeOfferDays[name] !== today;
    if (!isFree() || !(await raise(isFree))) continue;
    tryWrite(() => (LocalStorageHelper.homeOfferDays = {...LocalStorageHelper.homeOfferDays, [name]: today}));
    return;
  }
}
