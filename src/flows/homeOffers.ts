import {isOffline, readNetwork} from '../../common/network';
import {GLOBAL} from '#/common/Global';
import {unitsOf} from '#/common/rules/home';
import {STORE_CHALLENGE_REWARDED_POPS} from '#/common/StorageKeys';
import {BindOffiaccountPopupStatus} from '#/data/DataType';
import type {RewardItem} from '#/data/types/game';
import {ActionLogManager} from '#/managers/ActionLogManager';
import {BindOfficialAccountManager} from '#/managers/BindOfficialAccountManager';
import {ChallengeManager, announcedPrizes} from '#/managers/ChallengeManager';
import {DressUpManager} from '#/managers/DressUpManager';
import {EnvManager} from '#/managers/env/EnvManager';
import {MiniCourseManager} from '#/managers/MiniCourseManager';
import {NotificationManager} from '#/managers/NotificationManager';
import {RootPopUpManager} from '#/managers/RootPopUpManager';
import {SignViewManager} from '#/managers/SignViewManager';
import {StoreManager} from '#/managers/StoreManager';
import {CocosModule} from '#/service/CocosModule';
import {DataDB} from '#/service/DataDB';
import {store} from '#/state/DataStore';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';
import {getDevTodayDateString} from '#/utils/Utils';

/**
 * Opens its popup if that is due and `isFree` is still true after its own requests. Resolves to true if it was opened.
 */
type HomeOffer = (isFree: () => boolean) => Promise<boolean>;

/** The introductory lessons of the kid's level. */
function freeLessonIds() {
  const tree = store.getState().miniCourse?.miniCourseTree;
  if (!tree) return [];
  const units = unitsOf(tree, StoreManager.getInstance().getCurrentLevelId() ?? 0, 0);
  return units.flatMap(({node_id}) => tree.courses[node_id]?.children ?? []).map(({lesson_id}) => lesson_id);
}

const SIGN_IN_COINS = 10;
/** By sign-in day, the outfit that comes in place of the coins. */
const signInOutfits: Partial<Record<number, number>> = {2: 5001, 7: 1002};

/** The server pays each sign-in day once, even if several phones report it. */
function paySignIn(day: number) {
  const outfit = signInOutfits[day];
  const rewards: RewardItem[] = [outfit ? {id: outfit} : {id: 1, count: SIGN_IN_COINS}];
  const request = {rewards, is_show: false, sign_in_day: day};
  if (!outfit) return void CocosModule.getReward(request);
  // `getReward` would show the outfit, which is still in the gift box.
  const client_timestamp = EnvManager.getInstance().getAppTime();
  ActionLogManager.getInstance().addLearningJourneyActionLog({...request, client_timestamp});
  DressUpManager.getInstance().exchangeDress([outfit]);
}

/** What the app offers by itself when the home has no other popup, in this order. */
const homeOffers: Record<string, HomeOffer> = {
  /** Once for each tournament. */
  async challengeReward(isFree) {
    const prize = await ChallengeManager.getInstance().getRewardPop();
    if (!prize || !isFree()) return false;
    DataDB.setUserItemList(STORE_CHALLENGE_REWARDED_POPS, [...announcedPrizes(), prize.id]);
    RootPopUpManager.getInstance().showChallengeRewardPop(prize);
    return true;
  },

  async trialReport() {
    const lessonIds = freeLessonIds();
    const isReady =
      lessonIds.length > 0 && lessonIds.every(id => MiniCourseManager.getInstance().getLessonHasGrade(id));
    if (!isReady || LocalStorageHelper.viewedTrialReports.includes(lessonIds.join())) return false;
    RootPopUpManager.getInstance().showOpenFreeTrialReport({lessonIds});
    return true;
  },

  async signIn(isFree) {
    const signIn = SignViewManager.getInstance();
    // The stored status may be from yesterday, or older than a sign-in on another phone.
    await signIn.initSignUpStatus();
    const status = await signIn.getSignUpStatus();
    if (!status || !isFree() || !(await signIn.checkShowDailyPopup())) return false;
    const day = status.reward_day + 1;
    signIn.updateSignStatus();
    paySignIn(day);
    signIn.showRewardAnim({coins: SIGN_IN_COINS, day});
    return true;
  },

  notifications: isFree => NotificationManager.getInstance().checkNotificationStatus(isFree),

  /** Once per user, which the popup records, and only if the account is known to be unbound. */
  async serviceAccount() {
    const {is_registered_user, bindOffiaccountPopupStatus} = store.getState().user;
    const isUnbound = BindOfficialAccountManager.getInstance().isBind === false;
    if (GLOBAL.shortLang !== 'zh' || !is_registered_user || !isUnbound) return false;
    if (bindOffiaccountPopupStatus === BindOffiaccountPopupStatus.Showed) return false;
    RootPopUpManager.getInstance().showTxServiceAttention();
    return true;
  },

  async network(isFree) {
    if (!isOffline(await readNetwork()) || !isFree()) return false;
    RootPopUpManager.getInstance().showNetworkSetting();
    return true;
  },
};

/** Opens the first offer that is due and was not shown today. */
export async function raiseHomeOffer(isHomeFree: () => boolean) {
  const isSameUser = DataDB.userStamp();
  const today = getDevTodayDateString();
  for (const [name, raise] of Object.entries(homeOffers)) {
    const isFree = () => isSameUser() && isHomeFree() && LocalStorageHelper.homeOfferDays[name] !== today;
    if (!isFree() || !(await raise(isFree))) continue;
    LocalStorageHelper.homeOfferDays = {...LocalStorageHelper.homeOfferDays, [name]: today};
    return;
  }
}
