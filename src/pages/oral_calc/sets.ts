import type {OralSetNode, OralType} from '#/data/types/practice';
import {KnowledgeManager} from '#/managers/KnowledgeManager';
import {StoreManager} from '#/managers/StoreManager';
import {pictures} from '#/resource/generated';
import {Strings} from '#/resource/Strings';

/** A content update can omit some of them. */
type Goals = Partial<Pick<OralSetNode, 'level_a_plus' | 'level_a' | 'level_b'>>;

/** A link can ask for any type. */
export const typeOf = (type: unknown): OralType => (type === 'tingsuan' ? 'tingsuan' : 'kousuan');
export const titleOf = (type: OralType) => (type === 'tingsuan' ? Strings.tingsuan_quiz : Strings.oral_quiz);
export const sceneOf = (type: OralType) => (type === 'tingsuan' ? pictures.listening_scene : pictures.oral_scene);

export function gradeSets(type: OralType) {
  const practice = KnowledgeManager.getInstance();
  const gradeId = StoreManager.getInstance().getGradeId();
  return (type === 'tingsuan' ? practice.getGradeTingsuanInfo : practice.getGradeOralInfo)(gradeId)?.children ?? [];
}
/** The sets of the current course level, in which a game continues with the next set, or else those of the grade. */
export function levelSets(type: OralType) {
  const level = StoreManager.getInstance().getCurrentLevelId() ?? 0;
  const sets = KnowledgeManager.getInstance().getLevelOralInfo(level, type)?.children ?? [];
  return sets.length > 0 ? sets : gradeSets(type);
}

/** The ranks of a set, best first, each with the number of right answers that it requires. */
export const ranksOf = ({level_a_plus, level_a, level_b}: Goals) =>
  [
    {rank: 'A+', goal: level_a_plus, medal: pictures.oral_medal_1},
    {rank: 'A', goal: level_a, medal: pictures.oral_medal_2},
    {rank: 'B', goal: level_b, medal: pictures.oral_medal_3},
  ].flatMap(({goal, ...rank}) => (typeof goal === 'number' ? [{goal, ...rank}] : []));
/** The medal of the best play so far. */
export const medalOf = (set: Goals & {max_right?: number}) =>
  ranksOf(set).find(({goal}) => (set.max_right ?? 0) >= goal)?.medal ?? pictures.oral_medal_0;
