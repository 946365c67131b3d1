import {ReportShareRewardManager, ReportType} from './ReportShareRewardManager';

test('sharing a kind of report earns a reward again after midnight, also after a restart', () => {
  jest.useFakeTimers();
  const at = (time: string) => jest.setSystemTime(new Date(`2026-03-${time}`));
  const first = new ReportShareRewardManager();
  expect(first.canGetShareReward(1, ReportType.COURSE)).toBe(true);
  at('02T10:00');
  first.setShareRewardMap(1, ReportType.COURSE);
  first.setShareRewardMap(2, ReportType.COURSE);

  const next = new ReportShareRewardManager();
  next.init();
  expect(next.shareRewardMap.course.nodeId).toBe(1);
  const answers = ['02T23:59:59.999', '03T00:00', '03T00:00:00.001'].map(time => {
    at(time);
    return next.canGetShareReward(3, ReportType.COURSE);
  });
  expect(answers).toEqual([false, true, true]);
  expect(next.canGetShareReward(3, ReportType.PRACTICE)).toBe(true);
});
