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
  game_id: string;
  /** By the index of the kid's grade. */
  grade_level: Record<string, number>;
  resource_info: ResourceInfoRef;
  reward_text?: string;
}

export interface RankEntry {
  user_code: string;
  /** Absent or 0 without a place. */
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

export interface ChallengeListItem {
  id: number;
  title: string;
  onlineImg: string;
  onlineImgPath: string;
  topPrize: number;
  currentTime: number;
  endTime: number;
  isReward: boolean;
  isParticipate: boolean;
}

/** What the game is told of the results before it. */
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

export interface SeasonalRankEntry extends RankEntry {
  interest_type?: string;
  head_score?: number;
  back_score?: number;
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
  /** Help of friends: 1 can be received, 2 is received. */
  share: {id: number; status: number | string}[];
  signin: number;
  reward: number;
  achievement: {id: number; status: number; progress: number; target: number}[];
}
