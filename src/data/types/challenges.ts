import type {AchievementStatus, RankRewardStatus, SignInStatus} from '../Enumerations';
import type {ResourceInfoRef} from './resources';

type TextByLanguage = Record<'zh-cn' | 'en-us', string>;

export interface RewardTier {
  /** Last place that the tier covers. */
  rank: number;
  coins: number;
  text?: string;
  dress_icon?: string;
  dress_image?: string;
  /** Added for the list of rewards. */
  rankTitle?: number | string;
}

/** A tournament. Times in seconds of the server's clock. */
export interface ChallengeInfo {
  id: number;
  title: TextByLanguage;
  description: TextByLanguage;
  content: TextByLanguage;
  icon: string;
  image: string;
  rewards: RewardTier[];
  start_time: number;
  end_time: number;
  current_time: number;
  is_participate: boolean;
  is_reward: boolean;
  is_course_challenge: boolean;
  /** "key.chapter", or with a level behind it. */
  game_id: string;
  game_schema: string;
  min_game_version: number;
  /** By the index of the kid's grade. */
  grade_level: Record<string, number>;
  resource_info: ResourceInfoRef;
  reward_text?: string;
}

export interface RankEntry {
  user_code: string;
  /** Absent or 0 without a rank. */
  rank?: number;
  score: number;
  nickname: string;
  headimgurl: string;
  is_liked: boolean;
  like_count: number;
}

export interface RankListReply {
  leaderboard: RankEntry[];
  user_rank: RankEntry;
  user_count: number;
}

/** A challenge as the entry cards show it. */
export interface ChallengeListItem {
  id: number;
  title: string;
  onlineImg: string;
  onlineImgPath: string;
  topPrize: number;
  currentTime: number;
  startTime: number;
  endTime: number;
  isReward: boolean;
  isParticipate: boolean;
  countDownStr: string;
}

/** A challenge that the kid took part in. */
export interface ChallengeRecord extends Pick<
  ChallengeInfo,
  'id' | 'title' | 'image' | 'end_time' | 'is_reward' | 'rewards'
> {
  rank?: number;
}

/** What the kid got for claiming the reward of a rank. */
export interface RankReward {
  coins: number;
  /** Empty when the kid owned them already. */
  dress_id_list: number[];
  /** The outfits are a whole suit. */
  is_suit: boolean;
}

/** The earlier results, as the game gets them. */
export interface ChallengeResultSnapshot {
  user_rank: RankEntry;
  score_rank: number;
  user_count: number;
}

export interface RewardPopData {
  id: number;
  title: string;
  rank: number;
  coins: number;
}

/** An entry with its neighbours' scores, as the game and the seasonal board get it. */
export interface SeasonalRankEntry extends RankEntry {
  interest_type?: string;
  /** Score of the entry ranked just above. */
  head_score?: number;
  /** Score of the entry ranked just below. */
  back_score?: number;
}

/** The reply to a new score. */
export interface ChallengeResult {
  user_rank: SeasonalRankEntry;
  user_count: number;
}

export interface SeasonalLeaderboard {
  leaderboard: SeasonalRankEntry[];
  user_rank: SeasonalRankEntry;
  user_count: number;
  current_time: number;
  challenge_start_time: number;
  challenge_end_time: number;
  reward_end_time: number;
}

/** The kid's state in the seasonal campaign. */
export interface CampaignRecord {
  respawn?: number;
  ticket: number;
  /** Help of friends: 1 can be claimed, 2 is claimed. */
  share: {id: number; status: number | string}[];
  signin: SignInStatus;
  reward: RankRewardStatus;
  achievement: Partial<{id: number; status: AchievementStatus; progress: number; target: number}>[];
}
