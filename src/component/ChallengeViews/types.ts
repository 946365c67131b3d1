import type {ChallengeInfo, RankEntry, RewardTier} from '#/data/types/challenges';

/** The dancing rabbit of the rank popup: each page has its own. */
export type RabbitTemplate = 'dressing_idle01' | 'dressing_idle01_new';

interface LikeProps {
  /** Called after the server has accepted the like or its removal. */
  toggleRankLike: (userCode: string) => void;
}

export interface RankListProps extends LikeProps {
  scoreList: RankEntry[];
  rewardList: RewardTier[];
  userRank: RankEntry;
  challengeInfo?: ChallengeInfo;
  countDownStr: string;
  /** The card of the tournament above the list. A tap on it calls `showIntroduction`. */
  showChallengeCard: boolean;
  showIntroduction?: () => void;
  /** The kid's name can't be changed from here. */
  isDismissEditName?: boolean;
  /** Adds the pull to refresh. */
  onRefresh?: () => Promise<unknown>;
  /** Height of the page's views that cover the end of the board, in points. */
  covered?: number;
  template?: RabbitTemplate;
}

interface Sized {
  isLandscape?: boolean;
}

export interface ScoreListProps extends Sized {
  scoreList: RankEntry[];
  /** With `rank` set to the place in the list. */
  pressRankItem: (entry: RankEntry) => void;
}

export interface RewardListProps extends Sized {
  rewardList: RewardTier[];
  /** The kid's place. */
  userRank?: number | null;
}

export interface RankInfoPopProps extends Sized, LikeProps {
  visible: boolean;
  rankInfo: RankEntry;
  praiseDisabled: boolean;
  closePop: () => void;
  isDismissEditName?: boolean;
  template: RabbitTemplate;
}

export interface IntroductionProps extends Sized {
  introduction: string;
  hideIntroduction: () => void;
}

export interface NetErrPopProps {
  goBack: () => void;
  retry: () => void;
}
