import {act, fireEvent, screen} from '@testing-library/react';
import {settings} from '../../../../common/settings';
import {GLOBAL} from '#/common/Global';
import {OverFullScreen} from '#/component/OverFullScreen';
import {changeInitialAppRouteName} from '#/Navigator';
import {RootPopUpManager} from '#/managers/RootPopUpManager';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {UrlNavigationService} from '#/service/UrlNavigationService';
import {blankPages, connectBackend, pass, pressBack, renderScreens, signInGuest} from '#/testing';

const queue = RootPopUpManager.getInstance();
const answers = jest.spyOn(AnalyticsModule, 'complete_questionnaire').mockImplementation();
const clicks = jest.spyOn(AnalyticsModule, 'clickEvent').mockImplementation();
const follow = jest.spyOn(UrlNavigationService.getInstance(), 'handleUrl').mockResolvedValue(undefined);

let lesson_id = 210;
beforeEach(async () => {
  lesson_id++;
  await connectBackend();
  await signInGuest();
  changeInitialAppRouteName('Settings');
  blankPages('Settings');
  await renderScreens({}, <OverFullScreen isRoot />);
  GLOBAL.currentScreen = 'Settings';
  jest.useFakeTimers();
  jest.clearAllMocks();
  await act(async () => queue.showQuestionnaire(7101, lesson_id));
  await pass(400);
});

const face = (name: string) => screen.getByRole('radio', {name});
const invitation = () => screen.queryByText('有奖小调研');
const press = (element: HTMLElement) =>
  act(async () => {
    fireEvent.mouseDown(element);
    fireEvent.mouseUp(element);
    fireEvent.click(element);
  });

test('only the first face is reported, a survey invitation follows, and a lesson is rated only once', async () => {
  await press(face('非常不喜欢'));
  await press(face('喜欢'));
  expect(answers.mock.calls).toMatchObject([[{answer: '非常不\n喜欢', course_id: 7101, lesson_id}]]);
  expect(face('非常不喜欢').getAttribute('aria-checked')).toBe('true');
  await pass(900);
  expect(invitation()).toBe(null);
  await pass(600);
  await press(screen.getByText('立即开始'));
  const survey = {host: 'webview', url: `https://${settings.surveyHost}/survey`};
  expect(follow).toHaveBeenCalledWith(`zavazedev://stack?para=${JSON.stringify(survey)}`);
  expect(clicks.mock.calls).toMatchObject([[{eventName: 'Participate_Questionnaire', eventDetail: 'start_now'}]]);
  expect(queue._isShowingPopUp).toBe(false);

  await act(async () => queue.showQuestionnaire(7101, lesson_id));
  expect(queue._isShowingPopUp).toBe(false);
});

test.each([
  [
    'the close mark',
    () => press(screen.getByRole('button', {name: '关闭'})).then(() => press(face('喜欢'))),
    ['close'],
  ],
  ['the back key', pressBack, []],
])('after %s no invitation follows', async (_, leave, reported) => {
  await leave();
  await pass(2000);
  expect(answers.mock.calls.map(([record]) => record?.answer)).toEqual(reported);
  expect([queue._isShowingPopUp, invitation()]).toEqual([false, null]);
});
