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
  /** 1: `rewards` by number of stars. */
  type: number;
  is_show?: boolean;
  rewards: Partial<Record<string, RewardItem[]>> | RewardItem[];
}

/** What a video of a lesson pays. */
const VIDEO_STRATEGY = 1;
/** The row for stars that the kid already had. */
const NO_GAIN = 99;

/** More stars than before pay the difference. The caller may change the list: it is a copy. */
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

/** The record names no level: a video is its section's only one. */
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

/** What `payForVideo` is about to credit. */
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
