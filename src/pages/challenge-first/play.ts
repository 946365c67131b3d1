import {once} from 'es-toolkit';
import {LoginStatus, OneLoginEntryType} from '#/data/DataType';
import type {ChallengeInfo, RankListReply} from '#/data/types/challenges';
import {goToRegister, leaveAccountPages} from '#/flows/loginRoad';
import {ChallengeManager} from '#/managers/ChallengeManager';
import {noRank} from '#/managers/ChallengeManager/records';
import {GameManager} from '#/managers/GameManager';
import {StoreManager} from '#/managers/StoreManager';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {DataDB} from '#/service/DataDB';
import {OneLoginService} from '#/service/OneLoginService';

const reportLogin = (extraDetail: {is_success: boolean; fail_reason?: string}) =>
  AnalyticsModule.clickEvent({eventName: 'ChallengeLogin', eventDetail: '', extraDetail});

interface Page {
  getBoard: () => RankListReply;
  onStart: () => void;
}

/** Starts the tournament's game. A guest is offered a login first, and plays as a guest after closing it. */
export function playChallenge(challenge: ChallengeInfo, {getBoard, onStart}: Page) {
  const {id, game_id, grade_level, resource_info} = challenge;
  const store = StoreManager.getInstance();
  const isSameUser = DataDB.userStamp();

  // Both buttons of a login page can be pressed twice.
  const start = once(() => {
    onStart();
    AnalyticsModule.clickEvent({
      eventName: 'Challenge_Detail_Start_Challenge',
      eventDetail: `Challenge_id_${id}`,
    });
    GameManager.getInstance().startGame({
      gameId: game_id,
      gameSchema: '',
      challengeId: id,
      level: grade_level[String(store.getGradeIndex())],
      resource: {resourceId: resource_info.resource_id, isLandscape: resource_info.is_landscape},
    });
    const {user_rank, user_count} = getBoard();
    // After a login to another account, the leaderboard's rank belongs to the former user.
    const before = isSameUser() ? user_rank : noRank;
    const challenges = ChallengeManager.getInstance();
    challenges.initChallengeResult({user_rank: {...before}, score_rank: -1, user_count});
    challenges.setAvatar(before.headimgurl);
    challenges.played = {...challenge, is_participate: true};
  });

  if (store.getIsRegisteredUser()) return start();
  if (OneLoginService.isAsking) return;
  goToRegister({
    entryType: OneLoginEntryType.Challenge,
    successCallback() {
      reportLogin({is_success: true});
      start();
    },
    callback({status}) {
      reportLogin({is_success: false, fail_reason: `login ${status}`});
      if (status !== LoginStatus.Cancel) return;
      // The game must not open over the login page, which would be in front again after it.
      leaveAccountPages();
      start();
    },
  });
}
