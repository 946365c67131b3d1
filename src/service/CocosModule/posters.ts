import {findRule} from '#/common/rules/rewards';
import {ProblemSetEntry, RewardActionType} from '#/data/DataType';
import {ShareConfigKey} from '#/data/Enumerations';
import type {OralProblemSetInfo, PracticeResult} from '#/data/types/practice';
import {KnowledgeManager} from '#/managers/KnowledgeManager';
import {RewardSystemManager} from '#/managers/RewardSystemManager';
import {ShareManager} from '#/managers/ShareManager';
import {StoreManager} from '#/managers/StoreManager';
import {byLang} from '#/utils';
import {overRate} from '#/managers/ShareManager/overRate';
import {isShareRewardDue} from '#/managers/ShareManager/shareReward';
import type {CocosModule} from './index';

// Posters of what was practised.

type Bridge = typeof CocosModule;

const MAX_FORMULAS = 16;

interface PosterRequest {
  problemSetType: ProblemSetEntry;
  right_num: number;
  answer_num: number;
  right_formulas?: string[];
  [further: string]: unknown;
}

/** Only a good run is compared with those of other children. */
const isGood = ({level_rank}: PracticeResult) => level_rank === 'A' || level_rank === 'A+';

interface SumsRun {
  title: string;
  set?: OralProblemSetInfo;
  result: PracticeResult;
  /** Right answers above the previous record. */
  gain: number;
  isFirst: boolean;
  rate: string;
}

function subtitleOf({result, gain, isFirst, rate}: SumsRun) {
  if (gain > 0 && !isFirst) {
    return byLang(`比上次多答对${gain}题，了不起的进步！`, `${gain} more right than ever before. Well done!`);
  }
  if (!isGood(result) || !rate) return byLang('太棒啦~', 'Great!');
  return byLang(`太棒啦~挑战题数超过同龄${rate}小朋友！`, `Great! More sums than ${rate} of children this age!`);
}

function sumsOf(bridge: Bridge, type: ProblemSetEntry): SumsRun | undefined {
  const practice = KnowledgeManager.getInstance();
  if (type === ProblemSetEntry.Tingsuan) {
    const {tingsuanResult: result} = bridge;
    return (
      result && {
        title: byLang('我家宝贝完成【一分钟听算挑战】', 'My child did one-minute listening!'),
        set: practice.getTingsuanProblemSet(result.node_id),
        result,
        gain: bridge.newTingsuanCalRightNum - bridge.oldTingsuanCalRightNum,
        isFirst: bridge.isFirstTimeFinishTingsuanCal,
        rate: bridge.tingsuanResultOverRate,
      }
    );
  }
  const {oralResult: result} = bridge;
  return (
    result && {
      title: byLang('我家宝贝完成【一分钟口算挑战】', 'My child did the one-minute sums!'),
      set: practice.getOralProblemSet(result.node_id),
      result,
      gain: bridge.newOralCalRightNum - bridge.oldOralCalRightNum,
      isFirst: bridge.isFirstTimeFinishOralCal,
      rate: bridge.oralResultOverRate,
    }
  );
}

export function showProblemSetPoster(this: Bridge, request: PosterRequest, replyId?: number) {
  const shares = ShareManager.getInstance();
  const user = StoreManager.getInstance().getUserInfo();
  const {problemSetType, right_num, answer_num, right_formulas} = request;
  if (problemSetType === ProblemSetEntry.FunPractice) {
    void shares.share(ShareConfigKey.PROBLEM_SET, user, {
      ...request,
      overRate: overRate(right_num, answer_num),
      correctRate: answer_num > 0 ? `${Math.round((100 * right_num) / answer_num)}%` : '',
      callback: () => this.callCocosZorCallback(replyId, {}),
    });
    return;
  }
  const run = sumsOf(this, problemSetType);
  if (!run) return;
  void shares.share(ShareConfigKey.ORAL_CALC, user, {
    level: run.result.level_rank,
    right: run.result.right,
    title: run.title,
    subtitle: subtitleOf(run),
    label: run.set?.label ?? '',
    right_formulas: (right_formulas ?? []).slice(0, MAX_FORMULAS),
  });
}

/** Whether sharing a problem set pays today, and how much. */
export async function getProblemSetShareState(this: Bridge, _params: unknown, replyId?: number) {
  const entry = await RewardSystemManager.getInstance().getRewardObj('fun_practice');
  const rule = findRule(entry, {action_type: RewardActionType.PS_Share});
  this.callCocosZorCallback(replyId, {showTips: isShareRewardDue(), rewardCoins: rule?.coins ?? 0});
}
