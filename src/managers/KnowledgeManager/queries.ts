import {cloneDeep} from 'es-toolkit';
import type {OralType} from '#/data/types/practice';
import {StoreManager} from '#/managers/StoreManager';
import type {KnowledgeManager} from './index';

// Read-only queries on the model, for the practice screens, the start of games and the engine.

const currentGradeId = () => StoreManager.getInstance().getGradeIdAndSemIdx().gradeId;

/** Returns the current level's sets of one type. Links and games give `nodeId` as a number or as text. */
function oralSets(manager: KnowledgeManager, nodeId: number | string, type: OralType) {
  const levelId = StoreManager.getInstance().getCurrentLevelId() ?? 0;
  const {children = []} = manager.getLevelOralInfo(levelId, type) ?? {};
  const infoOf = type === 'tingsuan' ? manager.getTingsuanProblemSet : manager.getOralProblemSet;
  return {sets: children, place: children.findIndex(({node_id}) => node_id === Number(nodeId)), infoOf};
}

/** In Chinese, includes the semester if the grade has more than one. */
export function getGradeAndSemLabel(this: KnowledgeManager) {
  const {gradeId, semIdx} = StoreManager.getInstance().getGradeIdAndSemIdx();
  const grade = this.gradesAndSemesters.find(({grade_id}) => grade_id === gradeId);
  if (!grade) return '';
  if (!StoreManager.getInstance().isChinese() || grade.semesters.length < 2) return grade.label;
  const semester = grade.semesters[semIdx];
  return semester ? grade.label + semester.charAt(0) : '';
}

/** By default the label of the current grade. */
export function getGradeLabel(this: KnowledgeManager, gradeId?: number) {
  const wanted = gradeId || currentGradeId();
  return this.gradesAndSemesters.find(({grade_id}) => grade_id === wanted)?.label ?? '';
}

/** Place in the current grade's list; 0 when the grade has none. */
export const getCurOralIndex = function (this: KnowledgeManager, nodeId: number) {
  return this.getGradeOralInfo(currentGradeId())?.children.findIndex(({node_id}) => node_id === nodeId) ?? 0;
};
export const getCurTingsuanIndex = function (this: KnowledgeManager, nodeId: number) {
  return this.getGradeTingsuanInfo(currentGradeId())?.children.findIndex(({node_id}) => node_id === nodeId) ?? 0;
};

/** Returns the next set of the same section. */
export function getNextProblemSet(this: KnowledgeManager, nodeId: number) {
  const {children = []} = this.getSectionInfo(this.getProblemSet(nodeId)?.section_id ?? 0) ?? {};
  const place = children.indexOf(nodeId);
  const next = place < 0 ? undefined : children[place + 1];
  return next === undefined ? undefined : this.getProblemSet(next);
}

/** Returns the next set in the list of the current course level. */
export function getNextOralProblemSet(this: KnowledgeManager, nodeId: number | string, type: OralType) {
  const {sets, place, infoOf} = oralSets(this, nodeId, type);
  const next = place < 0 || !infoOf(Number(nodeId)) ? undefined : sets[place + 1];
  return next && infoOf(next.node_id);
}

/** The next set that the kid has not mastered, or the given one. */
export function getNextRecommendOralProblemSet(
  this: KnowledgeManager,
  nodeId: number | string,
  skipCurrent: boolean,
  type: OralType,
) {
  const {sets, place, infoOf} = oralSets(this, nodeId, type);
  if (place < 0) return nodeId;
  // The last set of a level is never recommended.
  const candidates = [...sets.slice(skipCurrent ? place + 1 : place, -1), ...sets.slice(0, place)];
  const next = candidates.find(({node_id}) => {
    const info = infoOf(node_id);
    return info && (info.max_right ?? 0) < info.level_a_plus && (info.level_b_count ?? 0) < 3;
  });
  return next?.node_id ?? nodeId;
}

/** Returns a new copy to each caller. */
export function getChapterTestDatailByNodeId(this: KnowledgeManager, nodeId: number) {
  const test = this.getChapterTestInfo(nodeId);
  const detail = test && this.getProblemSetDatailByPsId(test.ps_id);
  return detail && {...cloneDeep(detail), node_id: nodeId, chapter_test_time: test.chapter_test_time};
}
export function getProblemSetDatailByNodeId(this: KnowledgeManager, nodeId: number) {
  const set = this.getProblemSet(nodeId);
  const detail = set && this.getProblemSetDatailByPsId(set.ps_id);
  return detail && {...set, ...cloneDeep(detail), node_id: nodeId};
}
