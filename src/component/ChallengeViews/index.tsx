export {Introduction} from './Introduction';
export {NetErrPop} from './NetErrPop';
export {OwnRow} from './OwnRow';
export {RankInfoPop} from './RankInfoPop';
export {RankList} from './RankList';
export {RewardList} from './RewardList';
export {ScoreList} from './ScoreList';
export {useRankInfo} from './useRankInfo';
