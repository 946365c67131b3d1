import {cloneDeep} from 'es-toolkit';
import {sectionGameKey} from '#/data/Enumerations';
import type {ById} from '#/data/types/ById';
import type {SectionRecord} from '#/data/types/course';
import type {RewardItem} from '#/data/types/game';
import {MiniCourseManager} from '#/managers/MiniCourseManager';
import {PackageManager} from '#/managers/PackageManager';
import {CocosModule} from '#/service/CocosModule';
import rewardStrategy from './reward_strategy.json';

interface Strategy {
  id: number;
  /** With type 1, the keys of `rewards` are numbers of stars. */
  type: number;
  is_show?: boolean;
  rewards: Partial<Record<string, RewardItem[]>> | RewardItem[];
}

/** Id of the reward strategy for lesson videos. */
const VIDEO_STRATEGY = 1;
/** Key of the rewards for a result without new stars. */
const NO_GAIN = 99;

/** Returns the rewards for the stars that are new. The result is a copy, which the caller may change. */
export function getRewards(strategyId: number | string, {star}: {star: number}, oldStar: number): RewardItem[] {
  const strategies: Strategy[] = cloneDeep(rewardStrategy.strategies);
  const rewards = strategies.find(({id}) => String(id) === String(strategyId))?.rewards ?? [];
  if (Array.isArray(rewards)) return rewards;
  if (star <= oldStar) return rewards[NO_GAIN] ?? [];
  const paid = rewards[oldStar] ?? [];
  const countPaid = (id: number) => paid.find(reward => reward.id === id)?.count ?? 0;
  return (rewards[star] ?? []).map(({id, count = 0}) => ({id, count: count - countPaid(id)}));
}

export interface FinishedVideo {
  lessonId: number;
  sectionId: number;
  star: number;
}

/** The record has no level id, because a video is the only level of its section. */
function keepStars({lessonId, sectionId, star}: FinishedVideo) {
  const game = sectionGameKey(lessonId, sectionId);
  const packages = PackageManager.getInstance();
  const records = packages.getGamePrivateData<ById<SectionRecord>>(game, 'user_data');
  const record = {...records?.[sectionId], star, levels: [{star}]};
  packages.setGamePrivateData(game, 'user_data', {...records, [sectionId]: record});
}

const knownStar = ({lessonId, sectionId}: FinishedVideo) =>
  MiniCourseManager.getInstance().getSectionData(lessonId, sectionId).star ?? 0;

const rewardsOf = (video: FinishedVideo) => getRewards(VIDEO_STRATEGY, video, knownStar(video));

/** The number of coins that `payForVideo` will credit. */
export const coinsOf = (video: FinishedVideo) => rewardsOf(video)[0]?.count ?? 0;

/** Credits the coins of a watched video and keeps its best stars. */
export function payForVideo(video: FinishedVideo) {
  const {lessonId, sectionId, star} = video;
  const strategy = {strategies_id: VIDEO_STRATEGY, star};
  const data = {topic: 'mini_course', chapter: String(lessonId), level: sectionId, ...strategy};
  const best = Math.max(knownStar(video), star);
  CocosModule.getReward({data, rewards: rewardsOf(video), is_show: false});
  keepStars({lessonId, sectionId, star: best});
}
