import {GLOBAL} from '#/common/Global';
import {STORE_CHALLENGE_DETAIL_INVITE_TIPS_STATE} from '#/common/StorageKeys';
import type {ChallengeInfo, RankEntry} from '#/data/types/challenges';
import {convertGameId} from '#/managers/runningGame/startParams';
import {ShareConfigKey, ShareManager} from '#/managers/ShareManager';
import {StoreManager} from '#/managers/StoreManager';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {DataDB} from '#/service/DataDB';
import {posterTitle} from './rules';

/** Whether the server offers invitations to this game. */
export function hasInvitation(gameId: string) {
  const {gameKey} = convertGameId(gameId);
  const find = () => ShareManager.getInstance().findConfigList(ShareConfigKey.CHALLENGE_FRIEND, gameKey, gameId);
  return Boolean(gameKey && find()?.is_all_link);
}

/** Resolves once the share sheet is open. */
export function shareChallenge(challenge: ChallengeInfo, userRank: RankEntry) {
  const {id, game_id, title, description} = challenge;
  const shown = ShareManager.getInstance().share(
    ShareConfigKey.CHALLENGE_FRIEND,
    StoreManager.getInstance().getUserInfo(),
    {
      gameKey: convertGameId(game_id).gameKey,
      avatar: userRank.headimgurl,
      challengeTitle: title[GLOBAL.lang],
      posterTitle: posterTitle(description[GLOBAL.lang], userRank),
      shareChannel: 'detail',
      challengeId: id,
      challenge,
    },
  );
  AnalyticsModule.clickEvent({eventName: 'ShareBtn', eventDetail: `Challenge_id_${id}`});
  DataDB.setUserItem(STORE_CHALLENGE_DETAIL_INVITE_TIPS_STATE, 'finish_show');
  return shown;
}
