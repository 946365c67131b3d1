import type {LessonStatus} from '#/data/types/course';
import {buildCourse, resetUser, setCourse, setProgress} from '#/testing';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';
import {raiseHomeOffer} from './homeOffers';
import {RootPopUpManager} from './index';

const show = jest.spyOn(RootPopUpManager.getInstance(), 'showOpenFreeTrialReport').mockImplementation();
const offered = async () => {
  await raiseHomeOffer(() => true);
  return show.mock.calls.splice(0).flat();
};

test('the trial report is offered once all free lessons are graded, once a day until it was opened', async () => {
  resetUser();
  await setCourse(buildCourse());
  const grade = (second?: LessonStatus) => setProgress({10031: 'B-', ...(second && {10032: second})}, 7002);
  for (const ungraded of [undefined, 'history_completed'] as const) {
    await grade(ungraded);
    expect(await offered()).toEqual([]);
  }
  await grade('C');
  expect(await offered()).toEqual([{lessonIds: [10031, 10032]}]);
  expect(await offered()).toEqual([]);
  LocalStorageHelper.homeOfferDays = {};
  expect(await offered()).toHaveLength(1);
  LocalStorageHelper.homeOfferDays = {};
  LocalStorageHelper.viewedTrialReports = ['10031', '10031,10032'];
  expect(await offered()).toEqual([]);
});
