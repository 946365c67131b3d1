import type {
  IntroductionProps,
  NetErrPopProps,
  RankInfoPopProps,
  RankListProps,
  RewardListProps,
  ScoreListProps,
} from './types';

// Empty until their content stands.
export const RankList = (_props: RankListProps) => null;
export const ScoreList = (_props: ScoreListProps) => null;
export const RewardList = (_props: RewardListProps) => null;
export const RankInfoPop = (_props: RankInfoPopProps) => null;
export const Introduction = (_props: IntroductionProps) => null;
export const NetErrPop = (_props: NetErrPopProps) => null;
