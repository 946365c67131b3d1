import React, {Profiler} from 'react';
import {act, fireEvent, screen, within} from '@testing-library/react';
import {GLOBAL} from '#/common/Global';
import {STORE_FINISH_SHOW_CHOOSE_CHAPTER} from '#/common/StorageKeys';
import {OverFullScreen} from '#/component/OverFullScreen';
import {LearningType, ProblemSetLogType} from '#/data/DataType';
import {KnowledgeManager} from '#/managers/KnowledgeManager';
import {LocalDataManager} from '#/managers/LocalDataManager';
import {ResManager, ResType} from '#/managers/ResManager';
import {RootPopUpManager} from '#/managers/RootPopUpManager';
import {UserExpGroupManager} from '#/managers/UserExpGroupManager';
import {changeInitialAppRouteName} from '#/Navigator';
import {pages} from '#/Navigator/routes';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {DataDB} from '#/service/DataDB';
import {
  blankPages,
  pass,
  pressBack,
  renderScreens,
  resetUser,
  routeName,
  setLanguage,
  setLayout,
  setUser,
  stack,
} from '#/testing';
import {FreePracticePage} from '.';

const GRADE = '21_0';
const PAGE = 400;
const TITLE = 100;
const MARGIN = 24;

const queue = RootPopUpManager.getInstance();
const model = KnowledgeManager.getInstance();
const isNewStructure = jest.spyOn(UserExpGroupManager.getInstance(), 'checkIsNewAppStruct');
const switched = jest.spyOn(AnalyticsModule, 'switchChapter').mockImplementation();
const onRender = jest.fn();

const chapters = (gradeSemId = GRADE) => model.getGradeInfo(gradeSemId)!.children;
const titleOf = (index: number, gradeSemId = GRADE) => `${index + 1}.${chapters(gradeSemId)[index]!.label}`;
const title = (index: number) => screen.getByText(titleOf(index));
/** In chapters. */
const marker = () => {
  const {left, width} = screen.getByTestId('marker').style;
  return parseFloat(width) && Math.round(((parseFloat(left) - MARGIN) / TITLE) * 100) / 100;
};
/** The chapter whose page fills the pager. */
const page = () => {
  const shown = screen.getAllByText('本章练习').filter(heading => !heading.closest('[style*="visibility: hidden"]'));
  const card = within(shown[0]!.parentElement!).queryByText(/^测试：/);
  return chapters().findIndex(({label}) => card?.textContent === `测试：${label}`);
};
const point = (type: string, clientX: number) =>
  fireEvent(screen.getAllByText('本章练习')[0]!, new MouseEvent(type, {bubbles: true, clientX}));

/** Measured titles are rendered at the end of the first pass, and the marker follows in the second. */
async function comeToRest() {
  await pass(100);
  await pass(2000);
}
async function open(params?: object) {
  await act(async () => GLOBAL.navigator.navigate('Catalog', params as never));
  await comeToRest();
}
const press = async (button: HTMLElement) => {
  await act(async () => void fireEvent.click(button));
  await comeToRest();
};

beforeAll(async () => {
  setLanguage('zh');
  await startBackend();
  await ResManager.getInstance().loadLocalRes(ResType.fun_practice_press_tree);
  await model.init();
  blankPages('Main', 'Grade', 'Cocos', 'ChapterTest');
  pages.Catalog = () => (
    <Profiler id="page" onRender={onRender}>
      <FreePracticePage />
    </Profiler>
  );
});
beforeEach(async () => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  jest.spyOn(Element.prototype, 'clientWidth', 'get').mockReturnValue(PAGE);
  jest.spyOn(HTMLElement.prototype, 'offsetWidth', 'get').mockReturnValue(TITLE);
  global.ResizeObserver = class {
    constructor(private readonly tell: ResizeObserverCallback) {}
    observe = (target: Element) => this.tell([{target} as ResizeObserverEntry], this);
    unobserve() {}
    disconnect() {}
  };
  setLayout('portrait');
  resetUser();
  await setUser({grade_sem_id: GRADE});
  isNewStructure.mockReturnValue(false);
  GLOBAL.canShowChooseChapter = false;
  LocalDataManager.chapterPos = {};
  DataDB.setItem(STORE_FINISH_SHOW_CHOOSE_CHAPTER, 'true');
  changeInitialAppRouteName('Main');
  await renderScreens({}, <OverFullScreen isRoot />);
});
afterEach(() => queue.hideRootPop());

test('titles and pages move each other, the chapter is remembered, and a drag renders nothing', async () => {
  await open();
  const seen = [[marker(), page()]];
  onRender.mockClear();
  point('pointerdown', 0);
  point('pointermove', -0.5 * PAGE);
  await pass(100);
  seen.push([marker(), NaN]);
  expect([onRender.mock.calls.length, switched.mock.calls]).toEqual([0, []]);
  point('pointerup', -0.5 * PAGE);
  await pass(2000);
  seen.push([marker(), page()]);
  await press(title(3));
  seen.push([marker(), page()]);
  expect(seen).toEqual([
    [0, 0],
    [0.5, NaN],
    [1, 1],
    [3, 3],
  ]);
  expect(switched.mock.calls).toEqual([1, 3].map(at => [{gradeSemId: GRADE, chapterLabel: chapters()[at]!.label}]));
  expect(LocalDataManager.getChapterPos(GRADE)).toBe(3);
});

test.each([
  {asked: undefined, stored: 2, shown: 2},
  {asked: 1, stored: 2, shown: 1},
  {asked: 0, stored: 2, shown: 0},
  {asked: undefined, stored: 99, shown: 0},
  {asked: 99, stored: 2, shown: 0},
])('asked for $asked, last at $stored: opens at $shown', async ({asked, stored, shown}) => {
  LocalDataManager.chapterPos = {[GRADE]: stored};
  await open({chapterIndex: asked});
  expect([marker(), page()]).toEqual([shown, shown]);
  // What was remembered stays until the kid turns to another chapter.
  expect([switched.mock.calls, LocalDataManager.getChapterPos(GRADE)]).toEqual([[], stored]);
});

test('a link moves the open page; another grade opens at its own chapter, and one without content says so', async () => {
  LocalDataManager.chapterPos = {'31_0': 1};
  await open();
  await open({chapterIndex: 2});
  expect([marker(), page(), screen.getByText('一年级上')]).toEqual([2, 2, expect.anything()]);

  await act(async () => GLOBAL.navigator.setParams({chapterIndex: undefined}));
  await press(screen.getByText('一年级上'));
  expect([routeName(), GLOBAL.gradePageEntry]).toEqual(['Grade', 'Catalog']);
  await setUser({grade_sem_id: '31_0'});
  await pressBack();
  await comeToRest();
  expect([marker(), screen.getByText(titleOf(1, '31_0')).style.color]).toEqual([1, 'rgb(255, 255, 255)']);
  screen.getByText('二年级上');

  await setUser({grade_sem_id: '61_0'});
  await pass(2000);
  expect([screen.queryByTestId('marker'), queue.showingType]).toEqual([null, 'ContentIsMaking']);
  screen.getByText('暂时没有内容哦');
  screen.getByText('5年级的练习正在制作中');
});

test.each([
  {isNew: false, canShow: false, isKnown: false, opens: true},
  {isNew: true, canShow: false, isKnown: false, opens: false},
  {isNew: true, canShow: true, isKnown: false, opens: true},
  {isNew: false, canShow: true, isKnown: true, opens: false},
])('the list of chapters opens by itself: $opens', async ({isNew, canShow, isKnown, opens}) => {
  isNewStructure.mockReturnValue(isNew);
  GLOBAL.canShowChooseChapter = canShow;
  DataDB.setItem(STORE_FINISH_SHOW_CHOOSE_CHAPTER, isKnown ? 'true' : '');
  LocalDataManager.chapterPos = {[GRADE]: 2};
  await open();
  expect(queue.showingType).toBe(opens ? 'ChooseChapter' : undefined);
  expect(DataDB.getItem(STORE_FINISH_SHOW_CHOOSE_CHAPTER)).toBe(opens || isKnown ? 'true' : '');
  expect(Boolean(screen.queryByTestId('tip'))).toBe(!isKnown);
  // Closed without a choice, the list leads to the first chapter.
  if (opens) {
    await pressBack();
    await pass(2000);
  }
  expect([marker(), page(), queue.showingType]).toEqual([opens ? 0 : 2, opens ? 0 : 2, undefined]);
  // The first touch hides the tip and still counts. After a grade without content it stays hidden.
  await act(async () => void fireEvent.mouseDown(title(1), {button: 0}));
  for (const grade of [GRADE, '61_0', GRADE]) {
    await setUser({grade_sem_id: grade});
    expect(screen.queryByTestId('tip')).toBeNull();
  }
});

test('the button lists the chapters, and the chosen one is shown', async () => {
  const click = jest.spyOn(AnalyticsModule, 'clickEvent').mockImplementation();
  LocalDataManager.chapterPos = {[GRADE]: 1};
  await open();
  await press(screen.getByRole('button', {name: '你学到哪一章了？'}));
  const row = (number: number) => screen.getByRole('button', {name: `第${number}章: ${chapters()[number - 1]!.label}`});
  expect([2, 3].map(number => row(number).getAttribute('aria-selected'))).toEqual(['true', 'false']);
  await act(async () => void [fireEvent.click(row(3)), fireEvent.click(row(1))]);
  await pass(2000);
  expect([marker(), page(), queue.showingType]).toEqual([2, 2, undefined]);
  expect(click.mock.calls.map(([{eventName}]) => eventName)).toEqual(['Show_Chapter_Choose_Pop', 'Chapter_Choose_Pop']);
});

test('the back key leaves the page after 300 ms, and only while the page is in front', async () => {
  await open();
  await act(async () => GLOBAL.navigator.navigate('Grade'));
  await pressBack();
  expect(stack()).toEqual(['Main', 'Catalog']);
  await pass(1000);
  await pressBack();
  await pressBack();
  await pass(250);
  expect(stack()).toEqual(['Main', 'Catalog']);
  await pass(100);
  expect(stack()).toEqual(['Main']);
});

test('a review starts in the practice game, and its end is counted', async () => {
  await open();
  const card = screen.getAllByRole('button', {name: /章节复习/})[0]!;
  expect(card.textContent).toContain('今日0次 · 共0次');
  await act(async () => model.updateChapterReviewTimesInfo(String(chapters()[0]!.node_id)));
  expect(card.textContent).toContain('今日1次 · 共1次');
  await act(async () => void fireEvent.click(card));
  expect(GLOBAL.navigator.getCurrentRoute()).toMatchObject({
    name: 'Cocos',
    params: {gameKey: 'fun_practice', loadingType: 'practice_loading'},
  });
});

test('a test shows its best result, and warns while the chapter has problem sets without a star', async () => {
  const {chapter_test_id: node_id, children} = chapters()[0]!;
  const finish = (id: number, learning_type: LearningType, more: object) => {
    const log = {node_id: id, ps_id: id, type: ProblemSetLogType.FINISH, learning_type, updateTime: id, ...more};
    return act(async () => model.addProblemSetLog([log]));
  };
  await open();
  const card = screen.getAllByRole('button', {name: /^测试：/})[0]!;
  const look = () => [within(card).queryAllByTestId('crown').length, Boolean(within(card).queryByTestId('passed'))];
  const seen = [look()];
  await finish(node_id, LearningType.ChapterTestNew, {stars: 2, score: 80, right: 8, problem_count: 10});
  seen.push(look());
  expect(seen).toEqual([
    [0, false],
    [2, true],
  ]);

  await press(card);
  expect([routeName(), queue.showingType]).toEqual(['Catalog', 'ChapterTest']);
  const params = {type: 'chapter', chapterTestId: node_id, isFinishTest: true};
  await press(screen.getByText('确定'));
  expect(GLOBAL.navigator.getCurrentRoute()).toMatchObject({name: 'ChapterTest', params});

  await pressBack();
  for (const set of children.flatMap(section => model.getSectionInfo(section)!.children)) {
    await finish(set, LearningType.PracticeCategory, {stars: 1, right: 5, problem_count: 8});
  }
  await press(card);
  expect(GLOBAL.navigator.getCurrentRoute()).toMatchObject({name: 'ChapterTest', params});
});
