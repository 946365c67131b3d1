import {clamp} from 'es-toolkit';
import type {ProblemSetInfo} from '#/data/types/practice';
import type {KnowledgeManager} from '#/managers/KnowledgeManager';

export interface SectionReport {
  sectionId: number;
  label: string;
  /** Percent of the answers. */
  correctRate: number;
  /** Percentage of the section that the report says the kid has mastered; always at least 83. */
  overRate: number;
  totalQuestions: number;
  problemSets: ProblemSetInfo[];
}

export const overRateOf = (correctRate: number) => (correctRate < 80 ? 83 : clamp(correctRate + 3, 83, 99));

/** Returns undefined if the content does not have the section, or the kid has not answered anything in it. */
export function reportOf(
  practice: Pick<KnowledgeManager, 'getSectionInfo' | 'getProblemSet'>,
  sectionId: number,
): SectionReport | undefined {
  const section = practice.getSectionInfo(sectionId);
  if (!section?.answeredNum) return undefined;
  const correctRate = Math.round((100 * section.right) / section.answeredNum);
  return {
    sectionId,
    label: section.label,
    correctRate,
    overRate: overRateOf(correctRate),
    totalQuestions: section.answeredNum,
    problemSets: section.children.flatMap(id => practice.getProblemSet(id) ?? []),
  };
}
