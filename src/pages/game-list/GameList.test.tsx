import React, {Profiler} from 'react';
import {act, fireEvent, renderHook, screen} from '@testing-library/react';
import {gameTree} from '../../../content/data/gameTree';
import {base} from '../../../content/data/next';
import {GLOBAL} from '#/common/Global';
import type {GameListNode, GameTree} from '#/data/types/game';
import {GameManager} from '#/managers/GameManager';
import {gameDetailPage} from '#/pages/game-detail/utils';
import {updateAllGames, updateGameInfo} from '#/state/actions/GameActions';
import {store} from '#/state/DataStore';
import {pass, renderPages, resetUser, setUser} from '#/testing';
import {GameList, gradients} from '.';
import {travel, useHeaderCellWidth} from './hooks';

const startGame = jest.spyOn(GameManager.getInstance(), 'startGame').mockImplementation(() => {
  GLOBAL.navigator.navigate('Cocos', {} as never);
});
const onRender = jest.fn();
const Counted = () => (
  <Profiler id="list" onRender={onRender}>
    <GameList />
  </Profiler>
);
const stack = () => GLOBAL.navigator.getRootState()?.routes.map(({name}) => name);

async function open(params?: object, games: unknown = gameTree('zh', base)) {
  store.dispatch(updateAllGames(games as GameTree));
  await setUser({grade_sem_id: '21_0'});
  await renderPages({Main: null, GameList: Counted, 'game-detail': null, Cocos: null}, [
    {name: 'Main'},
    {name: 'GameList', params},
  ]);
  await pass(500);
}
/** The ground's colour, and how far the last dot has gone. */
const look = () => [
  screen.getByTestId('ground').style.backgroundColor,
  wayOf(screen.getByTestId('dots').lastElementChild),
];
/** How far it has moved to the right, in points. */
const wayOf = (view: Element | null) => Math.round(parseFloat((view as HTMLElement).style.transform.slice(11)));
const point = (type: string, clientX: number) =>
  fireEvent(screen.getByText('凑十泡泡'), new MouseEvent(type, {bubbles: true, clientX}));

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  jest.spyOn(Element.prototype, 'clientWidth', 'get').mockReturnValue(400);
  resetUser();
});

test('the colour follows the finger from page to page, and the screen is not rendered for it', async () => {
  await open();
  const seen = [look()];
  onRender.mockClear();
  point('pointerdown', 0);
  for (const way of [200, 400]) {
    point('pointermove', -way);
    await pass(600);
    seen.push(look());
  }
  point('pointerup', -400);
  await pass(600);
  for (const title of ['图形', '竞技场']) {
    fireEvent.click(screen.getByText(title));
    await pass(1500);
    seen.push(look());
  }
  expect(seen).toEqual([
    ['rgb(72, 180, 255)', 0],
    ['rgb(100, 164, 255)', 15],
    ['rgb(120, 147, 254)', 88],
    ['rgb(52, 205, 184)', 176],
    ['rgb(79, 60, 187)', 264],
  ]);
  expect(onRender).not.toHaveBeenCalled();
});

test('the plate moves behind the chosen title from any other one, but not to the arena', async () => {
  await open();
  const {result: cellWidth} = renderHook(useHeaderCellWidth);
  const cells = [];
  for (const title of ['思维', '图形', '计算', '图形', '图形', '思维', '计算', '竞技场', '思维']) {
    fireEvent.click(screen.getByText(title));
    await pass(2500);
    cells.push(Math.round(wayOf(screen.getByTestId('plate')) / cellWidth.current));
  }
  expect(cells).toEqual([1, 2, 0, 2, 2, 1, 0, 0, 1]);
});

const node = {popup_id: '1', label: 'A'} as GameListNode;
const gradeWith = (children: unknown) => ({tree: {children: [{grade_id: 21, children}]}, popup: {1: {}}});
test.each<[string, unknown, string?]>([
  ['nothing', {}],
  ['no tree', {tree: null, popup: null}],
  ['another grade', {tree: {children: [{grade_id: 31, children: []}]}, popup: {}}],
  ['texts in place of lists', gradeWith('pages')],
  ['pages without form', gradeWith([null, 7, {children: [{children: {a: 1}}, {children: [null]}]}])],
  [
    'a game that nothing else is known of',
    gradeWith([{label: 'P', children: [{children: [{...node, popup_id: '2'}]}]}]),
  ],
  [
    'a game with texts of another type',
    {
      ...gradeWith([{label: {}, children: [{label: 7, children: [{popup_id: '1', label: 5, icon: {remote_url: 5}}]}]}]),
      popup: {1: {subtitle: {a: 1}, banner: {remote_url: 5}}},
    },
    '5',
  ],
])('%s gives the empty view, or what can be shown of it', async (_, games, shown = '暂时没有内容哦') => {
  await open(undefined, games);
  expect(screen.getByText(shown)).toBeTruthy();
});

test('a card opens its page over the list, and a game of the arena starts at once; each only once', async () => {
  await open();
  gameDetailPage.backgroundViewTag = 0;
  const card = screen.getByRole('button', {name: '数轴跳跳'});
  await act(async () => void [fireEvent.click(card), fireEvent.click(card)]);
  expect(stack()).toEqual(['Main', 'GameList', 'game-detail']);
  expect(gameDetailPage.backgroundViewTag).toBeGreaterThan(0);
  expect(GLOBAL.navigator.getCurrentRoute()?.params).toEqual({
    popupIds: ['101', '102', '103', '104', '105', '106'],
    currentPopupId: '102',
    sensorsdataparams: {$element_content: 1},
  });

  await act(async () => GLOBAL.navigator.goBack());
  const duel = screen.getByLabelText('大小对决');
  await act(async () => void [fireEvent.click(duel), fireEvent.click(duel)]);
  expect(startGame.mock.calls).toEqual([[{gameId: 'duel_signs.1', gameSchema: ''}]]);
});

test('it opens on the requested page, resets with another grade, and reads the stars on each return', async () => {
  await open({categoryId: 3});
  const page = () => look()[0];
  const seen = [page()];
  await act(async () => GLOBAL.navigator.navigate('GameList', {categoryId: 2}));
  await pass(1000);
  seen.push(page());
  for (const grade_sem_id of ['31_0', '21_0']) {
    await setUser({grade_sem_id});
    await pass(1000);
    seen.push(page());
  }
  expect(seen).toEqual(['rgb(52, 205, 184)', 'rgb(120, 147, 254)', 'rgb(72, 180, 255)', 'rgb(72, 180, 255)']);

  await act(async () => GLOBAL.navigator.navigate('Cocos', {} as never));
  store.dispatch(updateGameInfo({make_ten: {1: {levels: [{star: 3}, {star: 1}]}, 2: {levels: [{star: 2}]}}}));
  expect(screen.queryByText('★ 6')).toBeNull();
  await act(async () => GLOBAL.navigator.goBack());
  expect(screen.getByText('★ 6')).toBeTruthy();
});

test('an indicator rests, moves and rests again between two titles; the colours step towards the next theme', () => {
  const late = [0, 0.2, 0.5, 0.8, 1, 1.5, 2.999].map(position => Math.round(travel(position, 0.2, 100)));
  expect(late).toEqual([0, 0, 50, 100, 100, 150, 300]);
  expect([gradients.slice(0, 3), gradients.at(-1), gradients.length]).toEqual([
    ['#48b4ff', '#4cb0fe', '#51adfe'],
    '#4c4aba',
    30,
  ]);
});
