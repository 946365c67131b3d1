import {clamp, partition} from 'es-toolkit';
import {LearningType, ProblemSetLogType} from '#/data/DataType';
import type {
  ChapterTestInfo,
  GradeInfo,
  OralProblemSetInfo,
  ProblemSetInfo,
  ProblemSetLog,
  SectionInfo,
} from '#/data/types/practice';

/** The progress that is computed from a kid's logs. */
export interface PracticeModel {
  gradeInfoMap: ReadonlyMap<string, GradeInfo>;
  sectionInfoMap: ReadonlyMap<number, SectionInfo>;
  pSetInfoMap: ReadonlyMap<number, ProblemSetInfo>;
  chapterTestInfoMap: ReadonlyMap<number, ChapterTestInfo>;
  oralProblemSetInfoMap: ReadonlyMap<number, OralProblemSetInfo>;
  tingsuanProblemSetInfoMap: ReadonlyMap<number, OralProblemSetInfo>;
  /** By grade and semester: sections with stars, in the order in which they first got some. */
  gradeTreeList: Map<string, number[]>;
  /** Number of problem sets with at least one star, over all grades. */
  finishedProblemSets: number;
}

/** Ids whose records a batch of logs has changed, sorted as text. */
export interface Changes {
  updateChapterTestIds: number[];
  updateOralProblemSetIds: number[];
  updateTingsuanProblemSetIds: number[];
  updateProblemSetIds: number[];
  updateSectionIds: number[];
  updateGradeRecentlyIdxs: string[];
}
export const noChanges = (): Changes => ({
  updateChapterTestIds: [],
  updateOralProblemSetIds: [],
  updateTingsuanProblemSetIds: [],
  updateProblemSetIds: [],
  updateSectionIds: [],
  updateGradeRecentlyIdxs: [],
});

type Changed = {[Name in keyof Changes]: Set<Changes[Name][number]>};

/** Engines and servers leave numbers out, or send null. */
const count = (value: unknown) => (typeof value === 'number' && Number.isFinite(value) ? value : 0);

function foldOral(set: OralProblemSetInfo | undefined, log: ProblemSetLog, changed: Set<number>) {
  if (!set) return;
  const right = count(log.right);
  if (right >= set.level_b) set.play_count++;
  if (right >= set.level_b && right < set.level_a) set.level_b_count++;
  set.max_right = Math.max(set.max_right, set.right, right);
  set.right = right;
  set.problem_count = count(log.problem_count);
  changed.add(set.node_id);
}

/** An older kind of test, which is only passed or failed. Counts one pass per batch. */
function foldTest(test: ChapterTestInfo | undefined, log: ProblemSetLog, changed: Set<number>) {
  if (!test || changed.has(test.node_id)) return;
  if (log.stars === 3) {
    test.finish_chapter_test_times++;
    test.finish_chapter_test = true;
  }
  if (test.finish_chapter_test) changed.add(test.node_id);
}

/** Keeps the result with the best score; of equal ones in a batch the newest. */
function foldScoredTest(test: ChapterTestInfo | undefined, log: ProblemSetLog, changed: Set<number>) {
  if (!test || changed.has(test.node_id) || count(log.score) < count(test.score)) return;
  if (count(log.stars) >= 1) {
    test.finish_chapter_test_times++;
    test.finish_chapter_test = true;
  }
  test.score = log.score;
  test.play_count = log.play_count;
  test.right = log.right;
  test.starNum = log.stars;
  test.finished_animation = log.finished_animation ?? false;
  changed.add(test.node_id);
}

/** Returns the number of stars that the set has gained. */
function finishSet(model: PracticeModel, set: ProblemSetInfo, section: SectionInfo, log: ProblemSetLog) {
  const grade = model.gradeInfoMap.get(section.grade_sem_id);
  const [stars, problems] = [count(log.stars), count(log.problem_count)];
  const gain = Math.max(stars - set.starNum, 0);
  if (grade) {
    if (set.starNum === 0 && stars > 0) {
      grade.finished_problem_sets_num++;
      model.finishedProblemSets++;
    }
    grade.answeredNum += problems;
    section.answeredNum += problems;
    section.right += count(log.right);
    if (gain > 0 && stars === 3) {
      grade.mastered++;
      section.mastered++;
    }
  }
  set.starNum += gain;
  set.answeredNum += problems;
  set.finishedTime = Math.max(set.finishedTime, count(log.updateTime));
  return gain;
}

function foldPractice(model: PracticeModel, log: ProblemSetLog, changed: Changed) {
  const set = model.pSetInfoMap.get(log.node_id);
  const section = set && model.sectionInfoMap.get(set.section_id);
  if (!section) return;
  const isFinish = log.type === ProblemSetLogType.FINISH;
  const gain = isFinish ? finishSet(model, set, section, log) : 0;
  if (isFinish) changed.updateProblemSetIds.add(set.node_id);
  section.recentIdx = section.children.findIndex(id => !model.pSetInfoMap.get(id)?.starNum);

  if (gain > 0) {
    section.starNum += gain;
    section.totalRate = clamp(Math.floor((section.starNum / section.totalStarNum) * 100), 10, 100);
    const begun = model.gradeTreeList.get(section.grade_sem_id) ?? [];
    if (!begun.includes(section.node_id)) begun.push(section.node_id);
    model.gradeTreeList.set(section.grade_sem_id, begun);
    changed.updateSectionIds.add(section.node_id);
  }
  if (isFinish && count(log.updateTime) > section.finishedTime) {
    section.finishedTime = log.updateTime;
    changed.updateGradeRecentlyIdxs.add(section.grade_sem_id);
  }
}

// The default order compares texts, which is the order wanted here.
const listed = <Id extends number | string>(ids: Set<Id>) => [...ids].sort();

export const oldestFirst = (logs: readonly ProblemSetLog[]) =>
  [...logs].sort((a, b) => count(a.updateTime) - count(b.updateTime));

/** Folds one batch of logs into the model, the newest first. Logs of unknown nodes change nothing. */
export function foldLogs(model: PracticeModel, logs: readonly ProblemSetLog[]): Changes {
  const changed: Changed = {
    updateChapterTestIds: new Set(),
    updateOralProblemSetIds: new Set(),
    updateTingsuanProblemSetIds: new Set(),
    updateProblemSetIds: new Set(),
    updateSectionIds: new Set(),
    updateGradeRecentlyIdxs: new Set(),
  };
  for (const log of oldestFirst(logs).reverse()) {
    const {node_id, learning_type} = log;
    if (learning_type === LearningType.OralCalculation) {
      foldOral(model.oralProblemSetInfoMap.get(node_id), log, changed.updateOralProblemSetIds);
    } else if (learning_type === LearningType.Tingsuan) {
      foldOral(model.tingsuanProblemSetInfoMap.get(node_id), log, changed.updateTingsuanProblemSetIds);
    } else if (learning_type === LearningType.ChapterTest) {
      foldTest(model.chapterTestInfoMap.get(node_id), log, changed.updateChapterTestIds);
    } else if (learning_type === LearningType.ChapterTestNew) {
      foldScoredTest(model.chapterTestInfoMap.get(node_id), log, changed.updateChapterTestIds);
    } else {
      foldPractice(model, log, changed);
    }
  }
  return {
    updateChapterTestIds: listed(changed.updateChapterTestIds),
    updateOralProblemSetIds: listed(changed.updateOralProblemSetIds),
    updateTingsuanProblemSetIds: listed(changed.updateTingsuanProblemSetIds),
    updateProblemSetIds: listed(changed.updateProblemSetIds),
    updateSectionIds: listed(changed.updateSectionIds),
    updateGradeRecentlyIdxs: listed(changed.updateGradeRecentlyIdxs),
  };
}

/**
 * Stored and merged logs span many plays. In one batch the newest result of a test would win over a better, older one,
 * so each of these results is a batch of its own, the oldest first.
 */
export function batchesOf(logs: readonly ProblemSetLog[]) {
  const [tests, others] = partition(logs, ({learning_type}) => learning_type === LearningType.ChapterTestNew);
  return [others, ...oldestFirst(tests).map(test => [test])];
}
