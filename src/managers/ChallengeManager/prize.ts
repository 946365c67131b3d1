import {Config} from '#/common/Config';
import {scaleSize_portrait as scale} from '#/common/ScreenUtils';
import {CommonPopUpSubType, CommonRewardBtnType} from '#/data/DataType';
import type {ChallengeInfo, RankReward, RewardTier} from '#/data/types/challenges';
import type {PopupData} from '#/data/types/popup';
import {DressUpManager} from '#/managers/DressUpManager';
import {RewardSystemManager} from '#/managers/RewardSystemManager';
import {RootPopUpManager} from '#/managers/RootPopUpManager';
import {Images} from '#/resource/Images';
import {Strings} from '#/resource/Strings';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {DataDB} from '#/service/DataDB';
import {FunService} from '#/service/FunService';
import {logFailure} from '#/utils/logFailure';
import {getRewardCoins, getRewardIndex, getRewardList} from './tiers';
import {ChallengeManager} from './index';

type Reward = PopupData['CommonRewardAnim'];

const coinPicture = () => ({img: Images.SIGN.COIN.source, imgStyle: {width: scale(60), height: scale(60)}});

/** The prize is the whole suit, the first new outfit, or coins if the kid already had the outfits. */
async function outfitPrize({coins, dress_id_list, is_suit}: RankReward, {dress_image}: RewardTier) {
  if (!dress_id_list?.length) {
    return {subtitle: `新春装扮已经领取过啦，恭喜你获得\n${coins}Korin币奖励!`, ...coinPicture()};
  }
  if (is_suit) {
    const imgStyle = {width: scale(70), aspectRatio: 201 / 260};
    return {subtitle: `恭喜你获得新春套装和${coins}Korin币奖励!`, img: Config.CDN_URL + dress_image, imgStyle};
  }
  const img = await DressUpManager.getInstance().getDressLocalPathById(dress_id_list[0]!, 'exchange');
  return {subtitle: `恭喜你获得新春装扮和${coins}Korin币奖励!`, img};
}

/** Opens the popup that shows a claimed prize. */
export async function showRewardPop(reward: RankReward, tiers: readonly RewardTier[], rank?: number | null) {
  const tier = tiers[getRewardIndex(tiers, rank)];
  if (!tier) return;
  const data: Omit<Reward, 'title'> = tier.text
    ? {...(await outfitPrize(reward, tier)), btnText: '去换装', btnType: CommonRewardBtnType.JumpToStroe}
    : {
        subtitle: Strings.formatString(Strings.reward_pop_coin_tip, reward.coins),
        ...coinPicture(),
        btnText: Strings.reward_pop_got_it,
        btnType: CommonRewardBtnType.Hide,
      };
  RootPopUpManager.getInstance().showCommonRewardPop(CommonPopUpSubType.Challenge, {
    title: Strings.reward_pop_title,
    ...data,
  });
}

/** Error code: the prize was claimed on another device, or by a request whose reply was lost. */
const CLAIMED_BEFORE = '6003';

async function claim({id, rewards}: Pick<ChallengeInfo, 'id' | 'rewards'>, rank?: number | null) {
  AnalyticsModule.clickEvent({eventName: 'Challenge_Detail_Reward', eventDetail: `Challenge_id_${id}`});
  const isSameUser = DataDB.userStamp();
  const {data, error} = (await FunService.getInstance().rewardUserRank(id)) ?? {};
  if (!isSameUser() || (!data && error?.code !== CLAIMED_BEFORE)) return false;
  void DressUpManager.getInstance().syncDressData();
  ChallengeManager.getInstance().updateRewardState(id);
  if (!data) {
    void RewardSystemManager.getInstance().syncRemoteCurCoins();
    return true;
  }
  const tiers = getRewardList([...rewards]);
  // The leaderboard with the rank may not be loaded yet.
  const place = rank && rank > 0 ? rank : tiers.find(({coins}) => coins === data.coins)?.rank;
  void logFailure('Showing a prize', () => showRewardPop(data, tiers, place));
  RewardSystemManager.getInstance().showPaidCoins(getRewardCoins(tiers, place));
  return true;
}

/** By user and tournament. */
const claims = new Map<string, Promise<boolean>>();

/** Resolves to true if the prize is claimed, now or before. Concurrent calls share one request. */
export function claimPrize(challenge: Pick<ChallengeInfo, 'id' | 'rewards'>, rank?: number | null) {
  const key = `${DataDB.getCurrentUserKey()}_${challenge.id}`;
  const running = claims.get(key);
  if (running) return running;
  const claimed = claim(challenge, rank).finally(() => claims.delete(key));
  claims.set(key, claimed);
  return claimed;
}
