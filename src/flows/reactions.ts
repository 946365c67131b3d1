import {SERVER_PRIVATE_DATA_PREFIX} from '#/data/Enumerations';
import {ExtraEvent} from '#/data/EventNames';
import {ApolloManager} from '#/managers/ApolloManager';
import {DressUpManager} from '#/managers/DressUpManager';
import {requestUserCdn} from '#/managers/env/userCdn';
import {EventManager} from '#/managers/EventManager';
import {FurnitureManager} from '#/managers/FurnitureManager';
import {KnowledgeManager} from '#/managers/KnowledgeManager';
import {MiniCourseManager} from '#/managers/MiniCourseManager';
import {PackageManager} from '#/managers/PackageManager';
import {RewardSystemManager} from '#/managers/RewardSystemManager';
import {above} from '#/service/above';
import {forCurrentUser} from '#/service/forCurrentUser';
import {OneLoginService} from '#/service/OneLoginService';
import {PermissionService} from '#/service/PermissionService';
import {UrlNavigationService} from '#/service/UrlNavigationService';
import {UserData} from '#/service/UserData';
import {logFailure} from '#/utils/logFailure';
import {leaveToLoginStart, readyNavigator} from '#/utils/NavigationUtils';
import {raiseHomeOffer} from './homeOffers';
import {showLogin} from './loginRoad';

/** Loads what the server has stored for the account: game records and practice logs. */
async function loadStored() {
  const games = PackageManager.getInstance();
  const keys = games.getAllGameKeys().map(gameKey => SERVER_PRIVATE_DATA_PREFIX + gameKey);
  const reply = await forCurrentUser(() => ApolloManager.getInstance().getInitUserData(keys));
  for (const [key, record] of Object.entries(reply?.data?.userData?.data ?? {}))
    games.syncOneGameRemoteData(key.slice(SERVER_PRIVATE_DATA_PREFIX.length), record);
  const {current_sync_time, ps_logs} = reply?.data?.practiceLog ?? {};
  if (current_sync_time) KnowledgeManager.getInstance().saveRemoteLogs(current_sync_time, ps_logs);
}

// ───── What modules announce, and what those above them do then ─────

const events = EventManager.getInstance();
events.addListener(ExtraEvent.cdnChosen, option => requestUserCdn(option));
events.addListener(ExtraEvent.expGroupsArrived, () => void MiniCourseManager.getInstance().processMiniCourseTree());
events.addListener(ExtraEvent.lessonRecorded, gameKey => MiniCourseManager.getInstance().updateSectionData(gameKey));
events.addListener(ExtraEvent.balanceArrived, coins => RewardSystemManager.getInstance().takeServerCoins(coins));
events.addListener(ExtraEvent.rewardsPaid, () => {
  void DressUpManager.getInstance().syncDressData();
  void FurnitureManager.getInstance().syncFurnitureData();
});
events.addListener(ExtraEvent.openLink, link => void UrlNavigationService.getInstance().handleUrl(link));

Object.assign(above, {
  showLogin,
  async logIn(login, isNew) {
    await UserData.loginUser(login, isNew);
    if (login.is_account_existed) void logFailure('Loading the stored games', loadStored);
  },
  async logOut() {
    if (!readyNavigator()) return;
    if (!(await PermissionService.getInstance().enterGuest())) return;
    OneLoginService.renewPreGetToken();
    leaveToLoginStart();
  },
  offerAtHome: isHomeFree => raiseHomeOffer(isHomeFree),
} satisfies typeof above);
