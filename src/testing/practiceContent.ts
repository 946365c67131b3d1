import {GLOBAL} from '#/common/Global';
import {LearningType, ProblemSetLogType} from '#/data/DataType';
import {KnowledgeManager} from '#/managers/KnowledgeManager';
import {ResManager, ResType} from '#/managers/ResManager';

/** Reads the Chinese practice content, which needs a started backend, and the current user's progress. */
export async function loadPractice() {
  GLOBAL.shortLang = 'zh';
  await ResManager.getInstance().loadLocalRes(ResType.fun_practice_press_tree);
  await KnowledgeManager.getInstance().init();
}

/** Finishes the first problem sets of a section, one for each number of stars, with 5 right answers of 8 and one a star. */
export function playSets(sectionId: number, stars: number[], time = Date.now()) {
  const practice = KnowledgeManager.getInstance();
  const sets = practice.getSectionInfo(sectionId)?.children.slice(0, stars.length) ?? [];
  practice.addProblemSetLog(
    sets.map((node_id, i) => ({
      node_id,
      ps_id: practice.getProblemSet(node_id)?.ps_id,
      type: ProblemSetLogType.FINISH,
      learning_type: LearningType.PracticeCategory,
      stars: stars[i]!,
      right: 5 + stars[i]!,
      problem_count: 8,
      updateTime: time + i,
    })),
  );
}
