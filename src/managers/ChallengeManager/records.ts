import {isPlainObject} from 'es-toolkit';
import type {ChallengeInfo, RankEntry, RankListReply, RewardTier} from '#/data/types/challenges';

const noText = () => ({'zh-cn': '', 'en-us': ''});

/** Used until the real record is loaded. */
export const placeholderChallenge = (id = 0): ChallengeInfo => ({
  id,
  title: noText(),
  description: noText(),
  content: noText(),
  icon: '',
  image: '',
  rewards: [],
  start_time: 0,
  end_time: 0,
  current_time: 0,
  is_participate: false,
  is_reward: false,
  is_course_challenge: false,
  game_id: '',
  game_schema: '',
  min_game_version: 0,
  grade_level: {},
  resource_info: {resource_id: 0, is_landscape: false},
  reward_text: '',
});

/** The kid's entry until a leaderboard is loaded. */
export const noRank: RankEntry = {
  user_code: '',
  rank: -1,
  score: -1,
  nickname: '',
  headimgurl: '',
  like_count: 0,
  is_liked: false,
};
const isTier = (tier: unknown): tier is RewardTier =>
  isPlainObject(tier) && Number.isFinite(tier.rank) && Number.isFinite(tier.coins);

/** Returns undefined for a record that can't be shown. Other missing fields get empty values. */
export function readChallenge(record: unknown): ChallengeInfo | undefined {
  if (!isPlainObject(record) || !record.id) return undefined;
  if (![record.current_time, record.end_time].every(Number.isFinite)) return undefined;
  const {title, description, content, icon, image, rewards, game_id, grade_level, resource_info} = record;
  return {
    ...placeholderChallenge(),
    ...record,
    title: {...noText(), ...title},
    description: {...noText(), ...description},
    content: {...noText(), ...content},
    icon: String(icon ?? ''),
    image: String(image ?? ''),
    rewards: Array.isArray(rewards) ? rewards.filter(isTier) : [],
    game_id: String(game_id ?? ''),
    grade_level: grade_level ?? {},
    resource_info: resource_info ?? placeholderChallenge().resource_info,
  };
}

export const readChallenges = (list: unknown[]) => list.map(readChallenge).filter(challenge => challenge !== undefined);

function readEntry(entry: unknown): RankEntry | undefined {
  if (!isPlainObject(entry)) return undefined;
  const {score, like_count} = entry as Partial<RankEntry>;
  return {
    ...entry,
    user_code: String(entry.user_code ?? ''),
    nickname: String(entry.nickname ?? ''),
    headimgurl: String(entry.headimgurl ?? ''),
    is_liked: Boolean(entry.is_liked),
    score: Number(score) || 0,
    like_count: Number(like_count) || 0,
  };
}

/** `user_rank` is the requesting kid's row. It is missing if the server could not compute the leaderboard. */
export function readRankList(reply: unknown): Partial<RankListReply> & Pick<RankListReply, 'leaderboard'> {
  const {leaderboard, user_rank, user_count} = isPlainObject(reply) ? reply : {};
  const rows = Array.isArray(leaderboard) ? leaderboard : [];
  return {
    leaderboard: rows.map(readEntry).filter(entry => entry !== undefined && entry.user_code !== '') as RankEntry[],
    user_rank: readEntry(user_rank),
    user_count: Number(user_count) || 0,
  };
}
