import {act, fireEvent, screen} from '@testing-library/react';
import {GLOBAL} from '#/common/Global';
import {LearningType, ProblemSetLogType} from '#/data/DataType';
import {KnowledgeManager} from '#/managers/KnowledgeManager';
import {ResManager, ResType} from '#/managers/ResManager';
import {goBack, pass, renderScreens, blankPages, resetUser, routeName, setLanguage, setUser} from '#/testing';

const practice = KnowledgeManager.getInstance();
const TEST = 21_019;
let time = 0;
const finish = (result: {stars?: number; score?: number; right?: number; play_count?: number}) =>
  act(async () =>
    practice.addProblemSetLog([
      {
        node_id: TEST,
        type: ProblemSetLogType.FINISH,
        learning_type: LearningType.ChapterTestNew,
        updateTime: ++time,
        ...result,
      },
    ]),
  );
async function open(isFinishTest = false, chapterTestId = TEST) {
  await renderScreens();
  await act(async () => GLOBAL.navigator.resetRoot({routes: [{name: 'Main'}]}));
  await act(async () => GLOBAL.navigator.navigate('ChapterTest', {type: 'chapter', chapterTestId, isFinishTest}));
}
/** Which of the two scenes plays. */
const scene = () => ['celebration', 'idle'].filter(name => screen.queryByTestId(name));

beforeAll(async () => {
  await startBackend();
  setLanguage('zh');
  blankPages('Main', 'Cocos', 'chapter-test-report');
  await ResManager.getInstance().loadLocalRes(ResType.fun_practice_press_tree);
});
beforeEach(async () => {
  resetUser();
  practice.resetData();
  await practice.init();
  await setUser({grade_sem_id: '21_0'});
  jest.useFakeTimers();
});

test('a new best result is celebrated once, when the page is in front; a worse one changes nothing', async () => {
  await open();
  expect(scene()).toEqual(['idle']);
  expect(screen.queryByText('报告')).toBeNull();

  const start = screen.getByText('开始');
  await act(async () => [1, 2].forEach(() => fireEvent.click(start)));
  expect(GLOBAL.navigator.getCurrentRoute()).toMatchObject({
    name: 'Cocos',
    params: {gameKey: 'fun_practice', extra: {actionsBeforeRunGame: {showChapterTestExercise: [TEST]}}},
  });
  await finish({stars: 2, score: 85, right: 8, play_count: 10});
  await pass(10_000);
  expect(practice.getChapterTestInfo(TEST)?.finished_animation).toBe(false);

  await goBack();
  expect(routeName()).toBe('ChapterTest');
  expect(scene()).toEqual(['celebration']);
  await pass(4000);
  expect(scene()).toEqual(['idle']);
  await finish({stars: 0, score: 10, right: 1, play_count: 10});
  await goBack();
  await open(true);
  expect(scene()).toEqual(['idle']);
  for (const text of ['答对：8/10题', '继续加油，相信你会更好！', '报告']) expect(screen.getByText(text)).toBeTruthy();
  expect(screen.getByLabelText('2个皇冠')).toBeTruthy();
});

test.each([
  ['no points', {stars: 1, score: 0}, ['1个皇冠', '答对：0/0题', '继续加油，相信你会更好！'], false],
  ['all stars', {stars: 3, score: 100, right: 10, play_count: 10}, ['3个皇冠', '答对：10/10题', '出色的表现！'], true],
])('a result with %s', async (_, result, shown, hasReport) => {
  await finish(result);
  await open(true);
  for (const text of shown) expect(screen.queryByText(text) ?? screen.getByLabelText(text)).toBeTruthy();
  expect(Boolean(screen.queryByText('报告'))).toBe(hasReport);
  if (!hasReport) return;
  fireEvent.click(screen.getByText('报告'));
  expect(GLOBAL.navigator.getCurrentRoute()).toMatchObject({
    name: 'chapter-test-report',
    params: {nodeId: TEST, psId: practice.getChapterTestInfo(TEST)?.ps_id, needBackToChapterList: false},
  });
});

test('the chapter has a number in the kid’s own grade only, and an unknown test cannot be started', async () => {
  const [{label = ''} = {}] = practice.getGradeInfo('21_0')?.children ?? [];
  await open();
  expect(screen.getByText(`第1章: ${label}`)).toBeTruthy();
  await setUser({grade_sem_id: '31_0'});
  expect(screen.getByText(label)).toBeTruthy();
  await goBack();
  await open(false, 7);
  expect(screen.getByText('暂时没有内容哦')).toBeTruthy();
  expect(screen.queryByText('开始')).toBeNull();
});
