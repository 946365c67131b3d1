/*
 * Runs both challenge pages through the app's navigator, from joining as a guest to claiming a
 * prize. Spies on the server, the game and the offer to register replace what lies outside the
 * pages, and the mocked leaderboard prints its props as text so that a test can read them. Before
 * each test beforeEach restores the defaults; a test then overrides replies, calls open and moves
 * the fake clock with pass.
 */
import {StackActions} from '@react-navigation/native';
import {act, fireEvent, screen} from '@testing-library/react';
import {GLOBAL} from '#/common/Global';
import type {RankListProps} from '#/component/ChallengeViews/types';
import type {RouteName} from '#/data/routes';
import type {LoginRoadParams} from '#/data/types/account';
import type {ChallengeInfo, RankListReply} from '#/data/types/challenges';
import {ChallengeManager, placeholderChallenge} from '#/managers/ChallengeManager';
import {GameManager} from '#/managers/GameManager';
import {RootPopUpManager} from '#/managers/RootPopUpManager';
import {ShareManager} from '#/managers/ShareManager';
import {ToastManager} from '#/managers/ToastManager';
import {Strings} from '#/resource/Strings';
import {FunService} from '#/service/FunService';
import {switchIsChinese} from '#/state/actions/devicesFields';
import {store} from '#/state/DataStore';
import {
  blankPages,
  goBack,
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

// The lists have tests of their own; the mock only shows their props.
jest.mock('#/component/ChallengeViews', () => {
  // Jest hoists this call above the imports, so the factory fetches its modules itself.
  const {createElement} = jest.requireActual<typeof import('react')>('react');
  const {Text, Pressable} = jest.requireActual<typeof import('react-native')>('react-native');
  const text = (name: string, value: unknown) => createElement(Text, {key: name, testID: name}, String(value));
  const button = (label: string, onPress: () => void) =>
    createElement(Pressable, {key: label, accessibilityRole: 'button', onPress}, createElement(Text, {}, label));
  // The real module is spread first and the components below override it, so all else in it stays
  // real.
  return {
    ...jest.requireActual<object>('#/component/ChallengeViews'),
    // With board(6) the text of own is '6 of 1': the rank, then the number of rows, not
    // user_count. The pull button appears only where the page passes onRefresh.
    RankList: ({challengeInfo, userRank, scoreList, countDownStr, onRefresh}: RankListProps) => [
      text('title', challengeInfo?.title['zh-cn']),
      text('own', `${userRank.rank} of ${scoreList.length}`),
      text('time', countDownStr),
      onRefresh && button('pull', () => void onRefresh()),
    ],
    ScoreList: () => null,
    RewardList: () => null,
    RankInfoPop: () => null,
    Introduction: () => null,
    NetErrPop: ({goBack: back, retry}: {goBack: () => void; retry: () => void}) => [
      button('back', back),
      button('retry', retry),
    ],
  };
});

blankPages('Main', 'Cocos');
const server = FunService.getInstance();
const askList = jest.spyOn(server, 'getChallengeList');
const askItem = jest.spyOn(server, 'getChallengeItem');
const askBoard = jest.spyOn(server, 'getRankList');
const startGame = jest.spyOn(GameManager.getInstance(), 'startGame');
const offerRegistration = jest.spyOn(RootPopUpManager.getInstance(), 'showChallengeRegister');
const fetch = jest.spyOn(window, 'fetch');
/**
 * Counts only the requests for the records, as other requests may pass through the same fetch.
 */
const recordRequests = () => fetch.mock.calls.filter(([url]) => String(url).includes('get_user_challenge_list')).length;

/**
 * Grade index 2, which beforeEach sets, maps to level 4 here.
 */
const challenge = (id: number, fields: Partial<ChallengeInfo> = {}): ChallengeInfo => ({
  ...placeholderChallenge(id),
  title: {'zh-cn': `cup ${id}`, 'en-us': `cup ${id}`},
  current_time: 1000,
  end_time: 8200,
  game_id: 'make_ten.1.5',
  grade_level: {2: 4},
  resource_info: {resource_id: 50, is_landscape: false},
  ...fields,
});
const board = (rank: number): {data: RankListReply} => {
  // The same row is the user's own rank and the only line of the list, so both agree.
  const row = {
    user_code: 'me',
    rank,
    score: 40,
    nickname: 'Bo',
    headimgurl: '1001.png',
    is_liked: false,
    like_count: 0,
  };
  return {data: {leaderboard: [row], user_rank: row, user_count: 9}};
};

async function open(name: RouteName, challengeId?: number | string) {
  await renderScreens();
  // Main lies under the page, so that going back has a place to lead to.
  await act(async () =>
    GLOBAL.navigator.resetRoot({index: 1, routes: [{name: 'Main'}, {name, params: {challengeId}}]}),
  );
  // An HD page renders in three steps.
  for (const ms of [50, 50, 500]) await pass(ms);
}
const press = (name: string) => fireEvent.click(screen.getByText(name));
const shown = (id: string) => screen.queryByTestId(id)?.textContent;

beforeEach(async () => {
  jest.useFakeTimers();
  // Clears calls but keeps implementations, so the ones a test replaced are set again below.
  jest.clearAllMocks();
  setLanguage('zh');
  setLayout('portrait');
  resetUser();
  store.dispatch(switchIsChinese(true));
  ChallengeManager.getInstance().resetSetting();
  await setUser({is_registered_user: false, grade_index: 2});
  askList.mockImplementation(async () => ({data: [challenge(1), challenge(2)]}));
  askItem.mockResolvedValue({});
  askBoard.mockResolvedValue(board(0));
  // A new Response for each call, as a body can be read only once.
  fetch.mockImplementation(async () => Response.json({}));
  // Pushing a blank screen lets goBack return to the page as it would after a game.
  startGame.mockImplementation(() => GLOBAL.navigator.dispatch(StackActions.push('Cocos')));
  offerRegistration.mockImplementation();
});

test.each<{page: RouteName; build: 'zh' | 'en'; layout: 'portrait' | 'HD'}>([
  {page: 'challenge-first', build: 'zh', layout: 'portrait'},
  {page: 'challenge-first', build: 'en', layout: 'portrait'},
  {page: 'challenge-first', build: 'en', layout: 'HD'},
  {page: 'ChallengeDetail', build: 'en', layout: 'portrait'},
])('a guest taps twice, closes the login and plays: $page, $build, $layout', async ({page, build, layout}) => {
  setLanguage(build);
  setLayout(layout);
  store.dispatch(switchIsChinese(build === 'zh'));
  await open(page, '2');
  const join = screen.getByText(Strings.challenge_join_now);
  // Both clicks share one act, so the second comes before the updates of the first are flushed.
  await act(async () => {
    fireEvent.click(join);
    fireEvent.click(join);
  });
  expect([stack(), startGame.mock.calls]).toEqual([['Main', page, build === 'zh' ? 'login' : 'register'], []]);

  // Leaving the login without an account still starts the game.
  await pressBack();
  expect(stack()).toEqual(['Main', page, 'Cocos']);
  // The route gave the id as the string '2'; the game must get the number 2, and level 4 from
  // grade_level[2].
  const resource = {resourceId: 50, isLandscape: false};
  const game = {gameId: 'make_ten.1.5', gameSchema: '', challengeId: 2, level: 4, resource};
  expect(startGame.mock.calls).toEqual([[game]]);
  expect(ChallengeManager.getInstance().getChallengeResult()).toMatchObject({score_rank: -1, user_count: 9});

  ChallengeManager.getInstance().updateChallengeItem(2);
  askBoard.mockResolvedValue(board(1000));
  await goBack();
  await pass(100);
  screen.getByText(Strings.challenge_play_again);

  // The score was waiting for a network, and arrives while the offer is open.
  askBoard.mockClear();
  // The getter claims that the offer is open, without showing it.
  const popUp = jest.spyOn(RootPopUpManager.getInstance(), 'showingType', 'get').mockReturnValue('ChallengeRegister');
  jest.spyOn(server, 'addRankLog').mockResolvedValueOnce({data: {user_count: 9, user_rank: board(5).data.user_rank}});
  await act(async () => void (await ChallengeManager.getInstance().addScore(2, 40)));
  expect(askBoard).toHaveBeenCalledTimes(1);
  // These calls are counted from the start of the test, so the late score must not add a second
  // offer.
  expect(offerRegistration).toHaveBeenCalledTimes(build === 'zh' ? 1 : 0);
  popUp.mockRestore();
});

test('a login on the detail page shows a toast and starts the game', async () => {
  const toast = jest.spyOn(ToastManager.getInstance(), 'show').mockImplementation();
  await open('ChallengeDetail', 2);
  await act(async () => press(Strings.challenge_join_now));
  // The login page got its callback through the route, so the test can finish the login without
  // filling in a form.
  const routeParams = GLOBAL.navigator.getCurrentRoute()!.params as LoginRoadParams;
  await act(async () => routeParams.finishLogin!({status: 'success', routeParams}));
  expect([stack(), startGame.mock.calls.length]).toEqual([['Main', 'ChallengeDetail', 'Cocos'], 1]);
  expect(toast).toHaveBeenCalledWith(expect.objectContaining({contentText: '注册成功'}));
});

test('a double tap of a registered kid starts one game, without an offer to register', async () => {
  await setUser({is_registered_user: true});
  await open('challenge-first');
  const join = screen.getByText(Strings.challenge_join_now);
  await act(async () => {
    fireEvent.click(join);
    fireEvent.click(join);
  });
  askBoard.mockResolvedValue(board(1));
  await goBack();
  await pass(100);
  expect([startGame.mock.calls.length, offerRegistration.mock.calls, shown('own')]).toEqual([1, [], '1 of 1']);
});

test.each<{page: RouteName; id?: number}>([{page: 'challenge-first'}, {page: 'ChallengeDetail', id: 2}])(
  'without any challenge $page offers back and retry',
  async ({page, id}) => {
    askList.mockResolvedValue({});
    await open(page, id);
    expect(shown('title')).toBe('');
    // This press must not start a game; the empty list of startGame calls at the end checks it.
    fireEvent.click(screen.getByText(Strings.challenge_join_now));
    askList.mockResolvedValue({data: [challenge(1), challenge(2)]});
    press('retry');
    await pass(100);
    expect([shown('title'), shown('own'), screen.queryByText('retry')]).toEqual([`cup ${id ?? 1}`, '0 of 1', null]);

    // A leaderboard that fails on the return brings the same pop-up again, this time to test its
    // back button.
    askBoard.mockRejectedValue(new Error('offline'));
    await act(async () => GLOBAL.navigator.navigate('Settings'));
    await goBack();
    await pass(100);
    press('back');
    await pass(100);
    expect([routeName(), startGame.mock.calls]).toEqual(['Main', []]);
  },
);

test('a pull-to-refresh shows the first challenge, and a late leaderboard of the previous one is dropped', async () => {
  GLOBAL.challengeList = [challenge(1), challenge(2)];
  // Keeps the resolver of each request by challenge id, so that replies can arrive in a chosen
  // order.
  const replies = new Map<number, (reply: {data: RankListReply}) => void>();
  askBoard.mockImplementation(id => new Promise(resolve => void replies.set(id, resolve)));
  await open('challenge-first', 2);
  expect(shown('title')).toBe('cup 2');
  press('pull');
  await pass(100);
  replies.get(2)!(board(5));
  await pass(100);
  // The reply for cup 2 has arrived by now, but its rank 5 must not show: own stays at '-1 of 0'
  // until cup 1 answers.
  expect([shown('title'), shown('own')]).toEqual(['cup 1', '-1 of 0']);
  replies.get(1)!(board(6));
  await pass(100);
  expect(shown('own')).toBe('6 of 1');
});

test('the countdown uses the record’s time and stops when the page closes', async () => {
  await open('ChallengeDetail', 1);
  // The two hours come from end_time minus current_time, 8200 - 1000 = 7200 seconds.
  expect(shown('time')).toBe('距结束0天2小时0分');
  await pass(60_000);
  expect(shown('time')).toBe('距结束0天1小时59分');
  await goBack();
  await pass(1000);
  const timers = jest.getTimerCount();
  await pass(120_000);
  expect(jest.getTimerCount()).toBe(timers);
});

test('an open page loads the final board when its tournament ends, even if that fails at first, and offers the prize', async () => {
  // Ends after 90 seconds, so the two minutes below pass the end.
  askList.mockResolvedValue({data: [challenge(1, {end_time: 1090, is_participate: true})]});
  await open('ChallengeDetail', 1);
  askBoard.mockClear();
  // Only the next board is empty; mockClear kept the default reply, which the following request
  // gets.
  askBoard.mockResolvedValueOnce({});
  await pass(120_000);
  screen.getByText(Strings.challenge_play_again);
  for (let minute = 0; minute < 3; minute++) await pass(60_000);
  screen.getByText(Strings.challenge_reward);
  // One failed and one successful request: after the success the passing minutes ask no more.
  expect(askBoard).toHaveBeenCalledTimes(2);
});

test('on a tablet, each return to the page reloads the list and the dot of the records once', async () => {
  setLayout('HD');
  await open('challenge-first');
  // From here on the server reports an unclaimed record, which the dot must reveal after the
  // return.
  fetch.mockImplementation(async () => Response.json({data: [{end_time: 10, is_reward: false}]}));
  const counts = () => [askList.mock.calls.length, recordRequests()];
  const before = counts();
  expect(screen.queryByTestId('records-dot')).toBeNull();
  await act(async () => GLOBAL.navigator.navigate('Settings'));
  await goBack();
  await pass(1000);
  // Compared with the counts before, since opening the page has made requests of its own.
  expect(counts()).toEqual(before.map(count => count + 1));
  screen.getByTestId('records-dot');
});

test('an invitation passes the challenge to the poster; a claimed prize disables the button', async () => {
  const share = jest.spyOn(ShareManager.getInstance(), 'share').mockResolvedValue();
  // The first claim gets a reply without data, so the button must keep offering the prize.
  const claim = jest.spyOn(server, 'rewardUserRank').mockResolvedValue({});
  // Since 9000 is past the end_time of 8200, the tournament is over; rank 3 lies within the reward
  // that reaches to rank 10, hence the 80 coins.
  const ended = {current_time: 9000, is_participate: true, rewards: [{rank: 10, coins: 80}]};
  askList.mockResolvedValue({data: [challenge(1, ended)]});
  askBoard.mockResolvedValue(board(3));
  await open('challenge-first', 1);
  press('邀请好友');
  expect(share.mock.calls).toEqual([
    [
      'challenge_friend',
      expect.anything(),
      expect.objectContaining({gameKey: 'make_ten', challengeId: 1, avatar: '1001.png'}),
    ],
  ]);

  screen.getByText('80金币等你领');
  press('领取奖励');
  await pass(100);
  screen.getByText('领取奖励');
  claim.mockResolvedValue({data: {coins: 80, dress_id_list: [], is_suit: false}});
  press('领取奖励');
  await pass(100);
  screen.getByText('已领取');
  expect([claim.mock.calls, shown('time')]).toEqual([[[1], [1]], '已结束，奖励已领取']);
});
