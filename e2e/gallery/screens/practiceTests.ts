/*
 * Writes made-up results into the practice log, then opens chapter tests, their reports and the
 * lists of sums. The tests and sums are looked up in the loaded knowledge of the current grade and
 * level, so their ids fit that data. Results must be logged before navigating. The reports take
 * their figures as route parameters and need no log.
 */
import {GLOBAL} from '#/common/Global';
import {LearningType, ProblemSetLogType} from '#/data/DataType';
import {KnowledgeManager} from '#/managers/KnowledgeManager';
import {StoreManager} from '#/managers/StoreManager';
import {byLang} from '#/utils';
import type {Cases} from '../overlays/Case';

/**
 * One manager for all cases, so logs written by one case are still there for the next.
 */
const practice = KnowledgeManager.getInstance();

/** The test of the first chapter that has one, with this result. */
function openTest(stars?: number, isCelebrated = false) {
  const chapters = practice.getGradeInfo(StoreManager.getInstance().getGradeSemId() ?? '')?.children ?? [];
  // Without a chapter that has a test, the id is 0.
  const node_id = chapters.find(({chapter_test_id}) => chapter_test_id)?.chapter_test_id ?? 0;
  // Compares with undefined, so 0 stars would count as a finished test.
  if (stars !== undefined) {
    // Two stars give a score of 85 with 7 right, three give 100 with 8 right.
    const result = {stars, score: 55 + 15 * stars, right: 5 + stars, play_count: 10, updateTime: Date.now()};
    const kind = {type: ProblemSetLogType.FINISH, learning_type: LearningType.ChapterTestNew};
    practice.addProblemSetLog([{node_id, ps_id: practice.getChapterTestInfo(node_id)?.ps_id, ...kind, ...result}]);
  }
  // Marks the celebration as done for this test, so it must come before the page opens.
  if (isCelebrated) practice.updateChapterTestAnimateStatus(node_id);
  GLOBAL.navigator.navigate('ChapterTest', {
    type: 'chapter',
    chapterTestId: node_id,
    isFinishTest: stars !== undefined,
  });
}

function openReport(figures?: object) {
  // Without figures the report data stays undefined. Given figures win over the two defaults.
  const reportData = figures && {combo: 5, duration: 134.6, ...figures};
  const route = {psId: 1, nodeId: 1, knowledgeVersion: '1', needBackToChapterList: false};
  GLOBAL.navigator.navigate('chapter-test-report', {...route, reportData});
}

type Sums = 'kousuan' | 'tingsuan';
/** The first three sets were played, with different results. */
function play(type: Sums) {
  const learning_type = type === 'kousuan' ? LearningType.OralCalculation : LearningType.Tingsuan;
  // Without a level or a list the result is an empty array, and then nothing is logged as played.
  const sets = practice.getLevelOralInfo(StoreManager.getInstance().getCurrentLevelId() ?? 0, type)?.children ?? [];
  const logs = sets.slice(0, 3).map(({node_id, ps_id, level_a_plus, level_a, level_b}, i) => {
    // The three results lie 2 above the A+ level, exactly on the A level and exactly on the B
    // level, so each set reaches another grade.
    const right = [level_a_plus + 2, level_a, level_b][i];
    // The times 1, 2 and 3 keep the order of play clear: the third set is the latest.
    return {node_id, ps_id, type: ProblemSetLogType.FINISH, learning_type, right, problem_count: 20, updateTime: i + 1};
  });
  practice.addProblemSetLog(logs);
  // Returns all sets and not just the played ones. The listening set case takes the second, which
  // has a result.
  return sets;
}
function openList(type: Sums) {
  // The results are logged first, so that the list opens with them.
  play(type);
  GLOBAL.navigator.navigate('OralCalcList', {type});
}

export const practiceTests: Cases = {
  'Chapter test, first time': () => openTest(),
  'Chapter test, celebration': () => openTest(2),
  'Chapter test, passed before': () => openTest(3, true),
  'Chapter test, unknown': () =>
    GLOBAL.navigator.navigate('ChapterTest', {type: 'chapter', chapterTestId: 7, isFinishTest: false}),
  'Chapter report': () =>
    openReport({
      score: 85,
      stars: 2,
      question_right: 7,
      question_wrong: 2,
      question_skip: 1,
      comment: byLang('做得不错！再练练进位加法就更棒了。', 'Well done! A little more carrying and you have it.'),
    }),
  'Chapter report, failed': () => openReport({score: 0, stars: 0, question_right: 0, question_wrong: 10}),
  'Chapter report, none': () => openReport(),
  'Sums, mental': () => openList('kousuan'),
  'Sums, listening': () => openList('tingsuan'),
  'Sums, last set': () => GLOBAL.navigator.navigate('OralCalc'),
  'Sums, listening set': () =>
    GLOBAL.navigator.navigate('OralCalcEntry', {type: 'tingsuan', node_id: play('tingsuan')[1]?.node_id ?? 0}),
};
