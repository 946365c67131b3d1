import {GLOBAL} from '#/common/Global';
import {RewardActionType} from '#/data/DataType';
import {ResManager, ResType} from '#/managers/ResManager';
import {RewardSystemManager} from '#/managers/RewardSystemManager';
import {DataDB} from '#/service/DataDB';
import {FunService} from '#/service/FunService';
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

test('chapter reviews add up from the server and this phone, for the current kid', async () => {
  const manager = new KnowledgeManager();
  await manager.init();
  const counts = (today_times: number, total_times: number) => ({today_times, total_times});
  const ask = jest.spyOn(FunService.getInstance(), 'getChapterReviewTimesInfo');
  const times = () => ['7', '8'].map(chapter => manager.getChapterReviewTimesInfo(chapter).total_times);

  ask.mockResolvedValueOnce({data: {11: {0: {7: counts(1, 4)}, 1: null as never}}});
  await manager._initChapterReviewTimesInfo();
  ask.mockResolvedValueOnce({});
  await manager._initChapterReviewTimesInfo();
  manager.updateChapterReviewTimesInfo('7');
  manager.updateChapterReviewTimesInfo('8');
  // The server has not received these reviews yet.
  const rewards = RewardSystemManager.getInstance();
  const upload = jest.spyOn(FunService.getInstance(), 'syncUserActionLog').mockResolvedValue({});
  await rewards.syncUserActionLog(
    [{module_name: '', action_type: RewardActionType.ChapterReviewFinish, reward_item: {}}],
    1,
  );
  ask.mockResolvedValue({data: {11: {0: {7: counts(1, 4)}}}});
  await manager._initChapterReviewTimesInfo();
  ask.mockReset().mockResolvedValue({});
  upload.mockResolvedValue({data: {coins: 201}});
  expect(manager.getChapterReviewTimesInfo('7')).toEqual({chapter_id: '7', ...counts(2, 5)});

  // Offline, after a restart on the next day.
  const restarted = new KnowledgeManager();
  await restarted.init();
  expect(restarted.getChapterReviewTimesInfo('7')).toMatchObject(counts(2, 5));
  const clock = jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 86_400_000);
  expect(restarted.getChapterReviewTimesInfo('7')).toMatchObject(counts(0, 5));
  restarted.updateChapterReviewTimesInfo('7');
  expect(restarted.getChapterReviewTimesInfo('7')).toMatchObject(counts(1, 6));
  clock.mockRestore();

  ask.mockImplementationOnce(async () => {
    restarted.updateChapterReviewTimesInfo('7');
    return {data: {11: {0: {7: counts(1, 6)}}}};
  });
  await restarted._initChapterReviewTimesInfo();
  expect(restarted.getChapterReviewTimesInfo('7').total_times).toBe(7);

  ask.mockResolvedValueOnce({data: {11: {0: {8: counts(9, 9)}}}});
  const late = manager._initChapterReviewTimesInfo();
  DataDB.login(false, 1, 'parent');
  await late;
  expect(times()).toEqual([5, 1]);
});
