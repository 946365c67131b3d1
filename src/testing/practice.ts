import {GLOBAL} from '#/common/Global';
import {STORE_TREECONFIG_PREFIX} from '#/common/StorageKeys';
import {LearningType, ProblemSetLogType} from '#/data/DataType';
import {ResType} from '#/data/Enumerations';
import type {OralSetNode, PracticeSectionNode, PracticeTree, ProblemSetLog} from '#/data/types/practice';
import {KnowledgeManager} from '#/managers/KnowledgeManager';
import {ResManager} from '#/managers/ResManager';
import {DataDB} from '#/service/DataDB';

const preview_image = {image_id: '', width: 1, height: 1};
const contentOf = (node_id: number) => ({node_id, ps_id: 1000 + node_id});

const section = (node_id: number, ...sets: number[]): PracticeSectionNode => ({
  node_id,
  label: `section ${node_id}`,
  preview_image,
  children: sets.map(id => ({...contentOf(id), label: `set ${id}`, preview_image})),
});
const sums = (node_id: number): OralSetNode => ({
  ...contentOf(node_id),
  label: `sums ${node_id}`,
  level_b: 10,
  level_a: 15,
  level_a_plus: 20,
  chapter_test_time: 300,
  chapter_test_time_plan_b: 240,
});
const level = (...sets: number[]) => ({
  children: [{node_id: 1, label: 'L1', level_id: 7001, children: sets.map(sums)}],
});

/** Two grades. The first has two semesters, a test, three sections in the first semester, and sums. */
const smallPractice: PracticeTree = {
  children: [
    {
      grade_id: 11,
      label: '学前',
      level_id: 7001,
      children: [
        {
          label: '上学期',
          children: [
            {
              node_id: 1,
              label: 'chapter 1',
              test: {...contentOf(19), chapter_test_time: 300},
              children: [section(10, 101, 102, 103), section(20, 21), section(30, 31)],
            },
          ],
        },
        {label: '下学期', children: [{node_id: 2, label: 'chapter 2', children: [section(40, 41)]}]},
      ],
    },
    {
      grade_id: 21,
      label: '一年级',
      children: [{label: '上学期', children: [{node_id: 3, label: 'chapter 3', children: [section(5, 51)]}]}],
    },
  ],
  kousuan: level(61, 62, 63, 64, 65),
  tingsuan: level(71, 72),
  extra_info: {1062: {version_list: [3], version: 3}},
};

/** Installs the content, and starts the practice model with the current user's stored data. */
export async function startPractice(tree = smallPractice) {
  DataDB.setItemObj(STORE_TREECONFIG_PREFIX + ResType.fun_practice_press_tree, tree);
  await KnowledgeManager.getInstance().init();
}

let time = 0;
/** The log of a finished problem set, each a second later than the last one. */
export const finish = (node_id: number, result: Partial<ProblemSetLog> = {}): ProblemSetLog => ({
  node_id,
  type: ProblemSetLogType.FINISH,
  learning_type: LearningType.PracticeCategory,
  updateTime: (time += 1000),
  ...result,
});

// ───── The real content ─────

/** Reads the Chinese practice content, which needs a started backend, and the current user's progress. */
export async function loadPractice() {
  GLOBAL.shortLang = 'zh';
  await ResManager.getInstance().loadLocalRes(ResType.fun_practice_press_tree);
  await KnowledgeManager.getInstance().init();
}

/**
 * Finishes the first problem sets of a section, one for each entry of `stars`. Of 8 answers, 5 are right, and one more
 * for each star.
 */
export function playSets(sectionId: number, stars: number[], start = Date.now()) {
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
      updateTime: start + i,
    })),
  );
}
