import type {ChildLevelRecommend, KnowledgeOption} from '#/data/types/account';
import {KINDERGARTEN_YEARS} from '#/managers/BeginnerQuestionsManager';

const KINDERGARTEN = 11;
const FIRST_GRADE = 21;
/** Maximum number of options before "not sure". */
const MAX_PINNED = 6;

export const UNSURE = '不确定，系统推荐';

/** `month` from 1 to 12: from summer to late autumn a first-grader has only just begun. */
function recommendedLevel(levels: ChildLevelRecommend, gradeId: number, month: number) {
  if (gradeId === FIRST_GRADE) return month >= 7 && month <= 11 ? 7002 : 7004;
  return [levels[gradeId]].flat()[0];
}

/** The first options, and "not sure" if the app has a level to recommend. */
export function withUnsureOption(
  options: KnowledgeOption[],
  levels: ChildLevelRecommend,
  gradeId: number,
): KnowledgeOption[] {
  const level_id = recommendedLevel(levels, gradeId, new Date().getMonth() + 1);
  return [...options.slice(0, MAX_PINNED), ...(level_id ? [{option: UNSURE, label: '', level_id}] : [])];
}

/** The entry of kindergarten is read by year, so it has to stay a list. */
export const withRecommended = (levels: ChildLevelRecommend, gradeId: number, level: number): ChildLevelRecommend => ({
  ...levels,
  [gradeId]: gradeId === KINDERGARTEN ? Array<number>(KINDERGARTEN_YEARS).fill(level) : level,
});
