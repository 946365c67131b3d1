/*
 * Runs the whole detail page through its navigator and store, and checks what a kid sees and what
 * the page sends out. `open` fills the store, renders the screens and puts the page above `Main`;
 * the tests then press buttons by their accessible names and move fake time on with `pass`.
 * Results are read from the screen, the navigation stack and the spies on analytics, game start
 * and sharing. Labels are Chinese unless a test changes the language, so such a test has to set it
 * back.
 */
import {StackActions} from '@react-navigation/native';
import {act, fireEvent, screen, within} from '@testing-library/react';
import {GLOBAL} from '#/common/Global';
import {GameActionType} from '#/data/actionTypes';
import {GameMode, GameType, ScoreType} from '#/data/DataType';
import type {ChapterRecord, GameData, GameModeItem, GamePopupItem} from '#/data/types/game';
import {GameManager} from '#/managers/GameManager';
import {ShareManager} from '#/managers/ShareManager';
import {UserExpGroupManager} from '#/managers/UserExpGroupManager';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {changeGameChapterLastPlay, updateAllGames} from '#/state/actions/GameActions';
import {switchIsChinese} from '#/state/actions/devicesFields';
import {store} from '#/state/DataStore';
import {blankPages, pass, renderScreens, resetUser, routeName, setLanguage, setLayout, setUser, stack} from '#/testing';

blankPages('Main', 'Cocos', 'GameWeb');
const clickEvent = jest.spyOn(AnalyticsModule, 'clickEvent');
const startGame = jest.spyOn(GameManager.getInstance(), 'startGame');
const hasWall = jest.spyOn(UserExpGroupManager.getInstance(), 'hasLoginWallSync');

/**
 * The part of the id before the dot is the game's key and the part after it the chapter, so
 * `sum.2` has its record at `gameData.sum[2]`. Requirements of 0 leave each mode unlocked.
 */
const mode = (game_id: string, more: Partial<GameModeItem> = {}): GameModeItem => ({
  game_id,
  title: `mode ${game_id}`,
  game_mode: GameMode.Common,
  levels: 12,
  unlock_next: {level_num: 0, score: 0},
  ...more,
});
/**
 * `lastPlayed` is keyed by `schema_sum` and the like, but `gameData` by the bare key.
 */
const game = (key: string, children: GameModeItem[], more: Partial<GamePopupItem> = {}): GamePopupItem => ({
  game_schema: `schema_${key}`,
  type: GameType.LEVEL_MODE,
  score_type: ScoreType.DISPLAY,
  label: `label ${key}`,
  title: `title ${key}`,
  icon: {local: key, remote_url: `images/${key}`},
  banner: {local: key, remote_url: `images/${key}`},
  resource_info: {resource_id: 7, is_landscape: true},
  rule: `rule ${key}`,
  tips: ['one', 'two'],
  theory: `theory ${key}`,
  children,
  ...more,
});
/**
 * The games have 3, 1 and 2 modes, so that a change between them can leave a mode's index out of
 * range. Integer keys are listed in ascending order, which makes the arrows lead from sum to hop
 * to nim.
 */
const popup = {
  1: game('sum', [mode('sum.1'), mode('sum.2'), mode('sum.3')]),
  2: game('hop', [mode('hop.1')]),
  3: game('nim', [mode('nim.1'), mode('nim.2')]),
};

type Setting = {
  games?: Record<string, GamePopupItem>;
  current?: string;
  gameData?: GameData;
  lastPlayed?: Record<string, string>;
};
/**
 * The store is filled before rendering, because the page picks its games and its first mode once,
 * on mounting. A test may call this again to start over with other data.
 */
async function open({games = popup, current = '1', gameData = {}, lastPlayed = {}}: Setting = {}) {
  store.dispatch(updateAllGames({tree: {children: []}, popup: games}));
  store.dispatch(changeGameChapterLastPlay(lastPlayed));
  store.dispatch({type: GameActionType.INIT_ALL_GAME_DATA, data: {gameData}});
  await renderScreens();
  // `Main` lies below the page, so closing has a screen to return to.
  const params = {popupIds: Object.keys(games), currentPopupId: current};
  await act(async () =>
    GLOBAL.navigator.resetRoot({index: 1, routes: [{name: 'Main'}, {name: 'game-detail', params}]}),
  );
  // An HD page renders in three steps.
  for (const ms of [50, 50, 1000]) await pass(ms);
  // Drops the events of the opening, so `clicks` lists only what a test causes itself.
  clickEvent.mockClear();
}
/**
 * `getByRole` throws if no button or more than one has the name, so each press also checks that.
 */
const press = (name: string) => fireEvent.click(screen.getByRole('button', {name}));
const clicks = () => clickEvent.mock.calls.map(([{eventName, eventDetail}]) => [eventName, eventDetail]);
/**
 * Throws if two tabs are selected, and is undefined if none is.
 */
const chosenTab = () => screen.queryByRole('tab', {selected: true})?.textContent;
const cleared = (...stars: (number | undefined)[]): ChapterRecord => ({levels: stars.map(star => ({star}))});

beforeEach(async () => {
  jest.useFakeTimers();
  // Clears the recorded calls but keeps the implementations, so the return value of `hasWall` has
  // to be set again below.
  jest.clearAllMocks();
  setLayout('portrait');
  resetUser();
  hasWall.mockReturnValue(false);
  // Opening a screen takes the focus from the page, and that is how the page recognises the second
  // press of a double tap.
  startGame.mockImplementation(() => GLOBAL.navigator.dispatch(StackActions.push('Cocos')));
  await setUser({is_registered_user: true});
});

// `gone.1` is no mode of the game, so the search gives -1, which is raised to 0, the first mode.
test.each([
  {entry: undefined, tab: 'mode sum.1'},
  {entry: 'sum.3', tab: 'mode sum.3'},
  {entry: 'gone.1', tab: 'mode sum.1'},
])('opens on the mode last played: $entry', async ({entry, tab}) => {
  await open({lastPlayed: entry ? {schema_sum: entry} : {}});
  expect([chosenTab(), clicks()]).toEqual([tab, []]);
  screen.getByText('rule sum');
  expect(screen.getAllByTestId('tip-line')).toHaveLength(1);
});

test('after quick changes of game, every view shows the last game on the mode last played', async () => {
  await open({lastPlayed: {schema_sum: 'sum.3', schema_nim: 'nim.2'}});
  press('下一个游戏');
  await pass(50);
  // These still belong to the first game.
  fireEvent.click(screen.getByRole('tab', {name: 'mode sum.2'}));
  press('第1关');
  press('下一个游戏');
  await pass(1000);
  // Nothing started, because `startGame` in the page refuses a mode that isn't among the current
  // game's children, and hop was current by then.
  expect([chosenTab(), startGame.mock.calls]).toEqual(['mode nim.2', []]);
  for (const text of ['title nim', 'rule nim']) screen.getByText(text);
  expect(screen.queryByText(/(title|rule) (sum|hop)/)).toBeNull();
  // Each change is reported under the game being left. The old tab's press adds no event; the mode
  // event comes from moving to nim's last played mode.
  expect(clicks()).toEqual([
    ['Change_Game', 'sum_right'],
    ['Change_Game', 'hop_right'],
    ['Change_Game_Mode', 'nim.2'],
  ]);

  // Nim is the last game: the press is still reported, but the index and the mode stay.
  press('下一个游戏');
  await pass(1000);
  expect([chosenTab(), clicks().at(-1)]).toEqual(['mode nim.2', ['Change_Game', 'nim_right']]);
});

// The chosen index is 2 on sum.3, while hop has only index 0.
test('from a game’s last mode to one with fewer, its first level can be started', async () => {
  await open({lastPlayed: {schema_sum: 'sum.3'}});
  press('下一个游戏');
  await pass(1000);
  press('第1关');
  expect(startGame).toHaveBeenCalledWith(expect.objectContaining({gameId: 'hop.1', level: 1}));
});

test('a link shows other games on the open page; duplicates and malformed games are left out', async () => {
  // Without an icon a game fails the page's check of its form. Tips that are a text instead of a
  // list don't, so hop has to appear in spite of them.
  const misshapen = {...popup[1], icon: null} as unknown as GamePopupItem;
  const wordy = {tips: 'a text', knowledge_point: 'a text'} as unknown as Partial<GamePopupItem>;
  await open({games: {...popup, 2: game('hop', [mode('hop.1')], wordy), 4: misshapen}, current: '3'});
  const params = {popupIds: ['1', '1', '4', '2'], currentPopupId: '1'};
  // The page is already in front, so it gets new params. They change its key, which mounts the
  // list of games afresh.
  await act(async () => GLOBAL.navigator.navigate('game-detail', params));
  await pass(1000);
  const title = () => screen.getByText(/^title/).textContent;
  expect(title()).toBe('title sum');
  press('下一个游戏');
  await pass(1000);
  expect(title()).toBe('title hop');
});

test('a double tap on a level starts one game', async () => {
  await open({current: '2'});
  const level = screen.getByRole('button', {name: '第1关'});
  // Both clicks share one `act`, so the page can't rely on a render between them to refuse the
  // second.
  await act(async () => {
    fireEvent.click(level);
    fireEvent.click(level);
  });
  const resource = {resourceId: 7, isLandscape: true};
  expect(startGame.mock.calls).toEqual([[{gameId: 'hop.1', gameSchema: 'schema_hop', level: 1, resource}]]);
  expect([clicks(), stack()]).toEqual([[['GamePopupView_Play', 'hop.1.1']], ['Main', 'game-detail', 'Cocos']]);
});

test('behind the login wall a guest is asked to log in, and nothing starts', async () => {
  hasWall.mockReturnValue(true);
  await setUser({is_registered_user: false});
  await open();
  await act(async () => press('第1关'));
  // The wall is checked before the start and its report, so neither happens.
  expect([startGame.mock.calls, clicks(), routeName()]).toEqual([[], [], 'dialog']);
  expect(GLOBAL.navigator.getCurrentRoute()?.params).toMatchObject({type: 'LoginWall'});

  // Registration is read from the store at each press, so the open page needs no reload.
  await setUser({is_registered_user: true});
  await act(async () => GLOBAL.navigator.goBack());
  await act(async () => press('第1关'));
  expect(startGame).toHaveBeenCalledTimes(1);
});

describe('levels', () => {
  const button = (level: number) => screen.getByRole('button', {name: `第${level}关`});
  const isDisabled = (level: number) => button(level).getAttribute('aria-disabled') === 'true';
  const openWith = (record: ChapterRecord, levels = 12, more: Partial<GamePopupItem> = {}) =>
    open({games: {2: game('hop', [mode('hop.1', {levels})], more)}, current: '2', gameData: {hop: {1: record}}});

  test('those with a result and the next one are open; a missing star counts as none', async () => {
    // The third entry has no star but still counts as a result. Three results therefore open level
    // 4 and leave 5 locked.
    await openWith(cleared(3, 2, undefined));
    expect([1, 2, 3].map(level => within(button(level)).queryAllByTestId('star').length)).toEqual([3, 2, 0]);
    expect([isDisabled(4), isDisabled(5)]).toEqual([false, true]);
    expect(within(button(4).parentElement!).queryByTestId('marker')).toBeTruthy();
    press('第5关');
    expect(startGame).not.toHaveBeenCalled();
  });

  test('a tester’s account starts locked ones', async () => {
    await setUser({whiteListStatus: {is_level_unlock: true, is_home_level_unlock: false, is_demo_unlock: false}});
    await openWith({});
    press('第9关');
    expect(startGame).toHaveBeenCalledWith(expect.objectContaining({level: 9}));
  });

  // With 26 results, the next level is 27: it exists among 40 levels, but not among 12.
  test('a long list scrolls to the progress, but not if a record has more results than levels', async () => {
    const scroll = jest.fn();
    Element.prototype.scroll = scroll;
    await openWith(cleared(...Array<number>(26).fill(3)), 40);
    expect(scroll).toHaveBeenLastCalledWith(expect.objectContaining({top: 6 * 80}));
    scroll.mockClear();
    await openWith(cleared(...Array<number>(26).fill(3)), 12);
    expect(scroll).not.toHaveBeenCalled();
  });
});

// The dollar sign needs both the English build and `coin_abroad`; a missing best score reads as 0.
test.each([
  {build: 'zh', type: GameType.ENDLESS, key: 'coin_abroad', best: 120, shown: '120'},
  {build: 'en', type: GameType.ENDLESS, key: 'coin_abroad', best: 120, shown: '$120'},
  {build: 'en', type: GameType.ENDLESS, key: 'race', best: 120, shown: '120'},
  {build: 'en', type: GameType.PROGRESS, key: 'race', best: 45, shown: '45%'},
  {build: 'en', type: GameType.PROGRESS, key: 'race', best: undefined, shown: '0%'},
] as const)('$build, $key: the best result reads $shown', async ({build, type, key, best, shown}) => {
  setLanguage(build);
  store.dispatch(switchIsChinese(build === 'zh'));
  await open({games: {5: game(key, [mode(`${key}.1`)], {type})}, gameData: {[key]: {1: {max_score: best}}}});
  screen.getByText(shown);
  press(build === 'zh' ? '开始游戏' : 'Play');
  // No level is passed for these types, so the detail has two parts, where a level's has three, as
  // in `hop.1.1`.
  expect(clicks()).toEqual([['GamePopupView_Play', `${key}.1`]]);
  setLanguage('zh');
});

// The three presses come before any time passes, while the page is still there. The 1000 ms then
// outlast its fade of 200 ms.
test('closing goes back once, and starts nothing on the way', async () => {
  await open();
  press('关闭');
  press('关闭');
  press('第1关');
  await pass(1000);
  expect([stack(), startGame.mock.calls]).toEqual([['Main'], []]);
});

test('on a tablet the shown game can be shared', async () => {
  setLayout('HD');
  // The failure shows that a rejected share still releases the page for the next one.
  const share = jest.spyOn(ShareManager.getInstance(), 'share').mockRejectedValue(new Error('no chat app'));
  await open({current: '3', lastPlayed: {schema_nim: 'nim.2'}, gameData: {nim: {2: {max_score: 8}}}});
  press('分享');
  press('分享');
  const params = {chapter: '2', gameKey: 'nim', label: 'label nim', isLandscape: true, score: 8};
  // Of two presses in a row only the first counts, as sharing is still under way. The chapter and
  // the score of 8 belong to nim.2, the mode last played.
  expect([share.mock.lastCall?.[2], clicks()]).toEqual([params, [['GameDetail_Share', 'nim']]]);

  await pass(50);
  press('分享');
  // Lets the second share end, so that only the closing can refuse the last press.
  await pass(50);
  press('关闭');
  press('分享');
  expect(share).toHaveBeenCalledTimes(2);
});
