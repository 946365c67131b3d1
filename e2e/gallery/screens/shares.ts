import {range} from 'es-toolkit';
import {GLOBAL} from '#/common/Global';
import {LearningType, ProblemSetLogType} from '#/data/DataType';
import {ShareConfigKey} from '#/data/Enumerations';
import type {ChallengeInfo} from '#/data/types/challenges';
import type {ShareExtInfo} from '#/data/types/sharing';
import {KnowledgeManager} from '#/managers/KnowledgeManager';
import {ShareManager} from '#/managers/ShareManager';
import {StoreManager} from '#/managers/StoreManager';
import {byLang} from '#/utils';
import type {Cases} from '../overlays/Case';

const share =
  (scene: ShareConfigKey, extInfo: ShareExtInfo = {}) =>
  () =>
    void ShareManager.getInstance().share(scene, StoreManager.getInstance().getUserInfo(), extInfo);

/** Sets the list of challenges, which is otherwise loaded by other pages. */
function shareChallenge(is_participate: boolean) {
  const challenge = {
    id: 7,
    title: {'zh-cn': '凑十大赛', 'en-us': 'Make ten cup'},
    game_id: 'make_ten.1.5',
    is_participate,
  } as ChallengeInfo;
  GLOBAL.challengeList = [challenge];
  const posterTitle = GLOBAL.shortLang === 'zh' ? '最高分达到128分！' : 'Best score: 128!';
  share(ShareConfigKey.CHALLENGE_FRIEND, {gameKey: 'make_ten', challengeId: 7, shareChannel: 'detail', posterTitle})();
}

/** The first set of exercises, done without a mistake. */
function shareSet() {
  const practice = KnowledgeManager.getInstance();
  const chapters = practice.getGradeInfo(StoreManager.getInstance().getGradeSemId() ?? '')?.children ?? [];
  const node_id = practice.getSectionInfo(chapters[0]?.children[0] ?? 0)?.children[0] ?? 0;
  const result = {stars: 3, right: 8, problem_count: 8, updateTime: Date.now()};
  const kind = {type: ProblemSetLogType.FINISH, learning_type: LearningType.PracticeCategory};
  practice.addProblemSetLog([{node_id, ps_id: practice.getProblemSet(node_id)?.ps_id, ...kind, ...result}]);
  share(ShareConfigKey.PROBLEM_SET, {node_id, right_num: 8, answer_num: 8, average_time: 3.25})();
}
const minute = () => ({
  level: 'A+',
  right: 18,
  title: byLang('我家宝贝完成【一分钟口算挑战】', 'My child did the one-minute sums!'),
  subtitle: byLang('比上次多答对3题，了不起的进步！', '3 more right than ever before. Well done!'),
  label: byLang('5以内的加法', 'Adding up to 5'),
  right_formulas: range(16).map(i => `${i + 3}+${(i * 7) % 9}=${i + 3 + ((i * 7) % 9)}`),
});

const game = {gameKey: 'nim', chapter: 1, isLandscape: false, score: 12};

export const shares: Cases = {
  'Share, friends': share(ShareConfigKey.MY_FRIEND, {problemSets: 12}),
  'Share, game': () =>
    share(ShareConfigKey.GAME, {...game, label: GLOBAL.shortLang === 'zh' ? '西瓜大战' : 'Melon Match'})(),
  'Share, challenge': () => shareChallenge(false),
  'Share, finished challenge': () => shareChallenge(true),
  'Share, page': share(ShareConfigKey.ACTIVITY),
  'Share, exercises': shareSet,
  'Share, unknown exercises': share(ShareConfigKey.PROBLEM_SET, {node_id: 7, right_num: 5, answer_num: 8}),
  'Share, sums': () => share(ShareConfigKey.ORAL_CALC, minute())(),
  'Share, no poster': share(ShareConfigKey.CHALLENGE_FRIEND),
};
