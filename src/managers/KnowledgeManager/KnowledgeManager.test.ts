import {GLOBAL} from '#/common/Global';
import {ResManager, ResType} from '#/managers/ResManager';
import {KnowledgeManager} from '.';

test('the grades come from the installed tree; without one there are none', async () => {
  await startBackend();
  const manager = new KnowledgeManager();
  await manager.init();
  expect([manager.getGradesAndSemesters(), manager.getKnowledgeVersion()]).toEqual([[], 0]);

  GLOBAL.shortLang = 'zh';
  await ResManager.getInstance().loadLocalRes(ResType.fun_practice_press_tree);
  await manager.init();
  const grades = manager.getGradesAndSemesters();
  expect(grades[0]).toEqual({grade_id: 11, label: '学前', semesters: ['上学期', '下学期']});
  expect(grades.map(({grade_id}) => grade_id)).toEqual([11, 21, 31, 41, 51]);
  expect(manager.getKnowledgeVersion()).toBeGreaterThan(0);
});
