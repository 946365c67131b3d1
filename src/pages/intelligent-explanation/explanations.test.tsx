/*
 * Runs the explanation home, the category lists and the favourites in a rendered stack of pages,
 * with the replies of the server replaced. Those replies come from functions assigned straight to
 * the shared ApolloManager instance. Nothing here puts the old ones back, so a test has to set
 * what it depends on before its page loads. The formula request is a spy that is reset before each
 * test and answers with an address unless a test says otherwise. Routes where only the arrival
 * matters have null for a page.
 */
import React, {Profiler, type ComponentType} from 'react';
import {act, fireEvent, screen} from '@testing-library/react';
import {GLOBAL} from '#/common/Global';
import {APP_SWITCH_KEY} from '#/common/StorageKeys';
import type {RouteName} from '#/data/routes';
import {ApolloManager} from '#/managers/ApolloManager';
import {KnowledgeManager} from '#/managers/KnowledgeManager';
import {BasicIntelligentExplanation} from '#/pages/basic-intelligent-explanation';
import {FavoriteIntelligentExplanation} from '#/pages/favorite-intelligent-explanation';
import {DataDB} from '#/service/DataDB';
import {FunService} from '#/service/FunService';
import {store} from '#/state/DataStore';
import {goBack, renderPages, resetUser, routeName, setLanguage, setUser, settle, stack} from '#/testing';
import {IntelligentExplanation} from '.';

const SCANNER = `${APP_SWITCH_KEY}intelligent_explanation_scanner_entrance`;
const apollo = ApolloManager.getInstance();
const onRender = jest.fn();
/**
 * React calls onRender for a commit in which anything below the Profiler rendered, so a child that
 * renders by itself counts as well.
 */
const counted = (Page: ComponentType) => () => (
  <Profiler id="page" onRender={onRender}>
    <Page />
  </Profiler>
);
const pages = {
  Main: null,
  'intelligent-explanation': counted(IntelligentExplanation),
  'basic-intelligent-explanation': counted(BasicIntelligentExplanation),
  'favorite-intelligent-explanation': counted(FavoriteIntelligentExplanation),
  KeyboardExplain: null,
  KeyboardWeb: null,
  Grade: null,
  'qr-scanner': null,
};
const open = async (name: RouteName, params?: object) => {
  // Main lies beneath the opened page, so that going back has somewhere to land and unmounts the
  // page.
  await renderPages(pages, [{name: 'Main'}, {name, params}]);
  await settle();
};
const press = async (name: string) => {
  await act(async () => void fireEvent.click(screen.getByText(name)));
  await settle();
};
const pressStar = async (place: number) => {
  // The stars share one label, so they are told apart by their order in the document, from 0.
  await act(async () => void fireEvent.click(screen.getAllByRole('button', {name: '收藏'})[place]!));
  await settle();
};
const explain = jest.spyOn(FunService.getInstance(), 'getFormulaExplain');
const address = 'https://explain.test/?text=7';

beforeEach(async () => {
  setLanguage('zh');
  resetUser();
  await setUser({grade_index: 1, grade_sem_id: '21_0', favoriteTexts: [], favoriteTextsLoaded: true});
  // The reset also drops one-time replies that an earlier test queued but did not use up.
  explain.mockReset().mockResolvedValue({data: {h5Url: address}});
});

test('the home leads to each list, the keyboard and, where it is switched on, the scanner', async () => {
  // The switch is compared with exactly 'on', so a capital letter leaves the scanner hidden.
  DataDB.setItem(SCANNER, 'On');
  await open('intelligent-explanation');
  expect(screen.queryByLabelText('扫一扫')).toBeNull();
  for (const [name, route, params] of [
    ['9+2', 'KeyboardExplain'],
    ['方法技巧', 'basic-intelligent-explanation', {category: 2, title: '方法技巧'}],
    ['我的收藏', 'favorite-intelligent-explanation'],
  ] as const) {
    // Set before the press, because the list asks for its content as it opens.
    apollo.getLectures = async () => ({lecture: []});
    apollo.getFavoriteLectures = async () => ({favorite_lecture: {text_list: []}});
    await press(name);
    expect(GLOBAL.navigator.getCurrentRoute()).toMatchObject({name: route, ...(params && {params})});
    await goBack();
  }
  // The home reads the switch once per mount. Going back to Main removes it, so the next visit
  // mounts a new one that sees the changed value.
  await goBack();
  DataDB.setItem(SCANNER, 'on');
  await act(async () => GLOBAL.navigator.navigate('intelligent-explanation'));
  fireEvent.click(screen.getByLabelText('扫一扫'));
  expect(routeName()).toBe('qr-scanner');
});

/**
 * Builds new objects on each call, so a page can't carry changes over to another reply. One
 * formula stands under two topics, and the last topic is empty.
 */
const topics = (...viewed: string[]) => [
  {
    topic: '先乘除',
    texts: ['72÷[(9-6)×3]', '()+4-()=9'].map(text => ({text, is_view: viewed.includes(text), is_favorite: false})),
  },
  {topic: '括号', texts: [{text: '72÷[(9-6)×3]', is_view: false, is_favorite: true}]},
  {topic: '空', texts: []},
];
const views = () => screen.queryAllByText('已观看').length;

test('a formula counts as viewed under all topics once its explanation has opened', async () => {
  apollo.getLectures = jest.fn(async () => ({lecture: topics()}));
  apollo.setViewLecture = jest.fn(async () => {});
  await open('basic-intelligent-explanation', {category: 3, title: '思维拓展'});
  expect(apollo.getLectures).toHaveBeenCalledWith('21', '3');
  // Neither reply has an address, so the page stays and nothing counts as viewed. The row shows a
  // space in its first bracket, but the request gets the text without it.
  for (const reply of [{}, {data: {}}]) {
    explain.mockResolvedValueOnce(reply);
    await press('( )+4-()=9');
  }
  expect([routeName(), views(), explain.mock.calls]).toEqual([
    'basic-intelligent-explanation',
    0,
    [['()+4-()=9'], ['()+4-()=9']],
  ]);
  // Index 1 is the copy under the second topic. One press marks both copies, which makes two
  // labels, but reports the view once.
  await act(async () => void fireEvent.click(screen.getAllByText('72÷[(9-6)×3]')[1]!));
  expect(GLOBAL.navigator.getCurrentRoute()).toMatchObject({
    name: 'KeyboardWeb',
    params: {source: address, hideNavHeader: true},
  });
  expect(views()).toBe(2);
  expect(apollo.setViewLecture).toHaveBeenCalledTimes(1);
});

test('an explanation that arrives after the user has left the page does not open', async () => {
  apollo.getLectures = async () => ({lecture: topics()});
  apollo.setViewLecture = jest.fn(async () => {});
  await open('basic-intelligent-explanation', {category: 1, title: '基础知识'});
  let answer = (_: {data: {h5Url: string}}) => {};
  // The executor runs at once, so `answer` is already the real resolver when the formula is
  // pressed.
  explain.mockReturnValue(new Promise(resolve => (answer = resolve)));
  await press('( )+4-()=9');
  await goBack();
  // The page is no longer focused, so the callback in useExplain returns before it navigates, and
  // `explain` resolves to false.
  await act(async () => answer({data: {h5Url: address}}));
  expect(stack()).toEqual(['Main']);
  expect(apollo.setViewLecture).not.toHaveBeenCalled();
});

test('the list reloads after a failure and for another grade, and its chip opens the choice of grades', async () => {
  const ask = jest.fn(async (_grade: string, _category: string) => ({lecture: topics()}));
  // Applies to the first request only. The retry gets the topics from the default implementation.
  ask.mockRejectedValueOnce(new Error('offline'));
  apollo.getLectures = ask;
  await open('basic-intelligent-explanation', {category: 1, title: '基础知识'});
  await press('点击重试');
  expect(screen.getByText('括号')).toBeTruthy();
  ask.mockResolvedValueOnce({lecture: []});
  // Changes the grade while the list is open. The part before the underscore is what gets asked
  // for, here '61'.
  await setUser({grade_index: -1, grade_sem_id: '61_0'});
  await settle();
  expect([screen.queryByText('括号'), screen.getByText('这个年级还没有讲解')]).toEqual([null, expect.anything()]);
  // The first '21' failed, the second is the retry, and '61' follows the change of grade.
  expect(ask.mock.calls.map(([grade]) => grade)).toEqual(['21', '21', '61']);
  await press('选年级');
  expect([routeName(), GLOBAL.gradePageEntry]).toEqual(['Grade', 'intelligent-explanation']);
});

test('loaded favourites replace the stored copy, and an unstarred formula stays listed until the next focus', async () => {
  // Read anew by each request, so assigning it later changes what the next load brings.
  let text_list = ['7+3', '5×7'];
  apollo.getFavoriteLectures = async () => ({favorite_lecture: {text_list}});
  apollo.toggleFavoriteLecture = async () => ({data: {toggleFavoriteLecture: {is_favorite: false}}});
  await open('favorite-intelligent-explanation');
  expect(store.getState().user.favoriteTexts).toEqual(text_list);
  await pressStar(0);
  // The empty list of calls shows that a press on the star is not also taken as a press on the
  // formula.
  expect([explain.mock.calls, store.getState().user.favoriteTexts]).toEqual([[], ['5×7']]);

  // From here the server no longer has 7+3, but its row can still be pressed, as the page has not
  // loaded again.
  text_list = ['5×7'];
  await press('7+3');
  expect(routeName()).toBe('KeyboardWeb');
  await goBack();
  await settle();
  expect([screen.queryByText('7+3'), screen.getByText('5×7')]).toEqual([null, expect.anything()]);
});

test.each([
  ['intelligent-explanation', onRender],
  // Its list re-renders by itself to track which rows are near; a render of the page would ask for the grade again.
  ['basic-intelligent-explanation', jest.spyOn(KnowledgeManager.getInstance(), 'getGradeLabel')],
] as const)("scrolling %s shows the header's background, and does not render the page", async (name, rendered) => {
  apollo.getLectures = async () => ({lecture: topics()});
  await open(name, {category: 1, title: '基础知识'});
  const boxes = [...document.querySelectorAll<HTMLElement>('div')];
  const ground = boxes.find(({style}) => style.backgroundColor === 'rgba(120, 101, 254, 0.8)')!;
  const list = boxes.find(({className}) => className.includes('overflowY'))!;
  // Proves that the counter notices renders at all. Without this, the last expectation could pass
  // for a counter that never fires.
  expect(rendered).toHaveBeenCalled();
  rendered.mockClear();
  const seen = [];
  for (const scrollTop of [0, 1, 300, -20]) {
    // jsdom has no layout, so the position is defined by hand. It must be configurable to be
    // defined again in the next round.
    Object.defineProperty(list, 'scrollTop', {configurable: true, value: scrollTop});
    await act(async () => void fireEvent.scroll(list));
    // Gives the throttled scroll handler and the animated style real time to take effect.
    await act(() => new Promise(resolve => setTimeout(resolve, 60)));
    seen.push(ground.style.opacity);
  }
  // The background is hidden at the top and when pulled beyond it (-20), and fully shown from the
  // first pixel on.
  expect(seen).toEqual(['0', '1', '1', '0']);
  expect(rendered).not.toHaveBeenCalled();
});
