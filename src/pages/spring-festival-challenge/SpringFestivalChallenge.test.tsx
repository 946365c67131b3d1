import {act, fireEvent, screen, waitFor} from '@testing-library/react';
import {GLOBAL} from '#/common/Global';
import {ApolloManager} from '#/managers/ApolloManager';
import {StoreManager} from '#/managers/StoreManager';
import {ToastManager} from '#/managers/ToastManager';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {SoundService} from '#/service/SoundService';
import {updateUser} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';
import {connectBackend, goBack, postToBackend, renderPages, settle, signInGuest, stack} from '#/testing';
import {SpringFestivalChallenge} from '.';

const toast = jest.spyOn(ToastManager.getInstance(), 'show');
const music = jest.spyOn(SoundService.getInstance(), 'switchBgMusic').mockResolvedValue();
const press = (name: string | RegExp) => act(async () => void fireEvent.click(screen.getByRole('button', {name})));
const token = () => StoreManager.getInstance().getUserToken()!;

async function open() {
  await renderPages({'spring-festival-challenge': SpringFestivalChallenge, CommonWeb: null});
  await settle();
}
const score = (points: number, run: string) =>
  postToBackend(`/add_coin_challenge_score?user_token=${token()}`, {score: points, run});

beforeEach(async () => {
  jest.clearAllMocks();
  await connectBackend();
  await signInGuest();
  ApolloManager.getInstance().resetClient();
  store.dispatch(updateUser({is_registered_user: true, is_finish_guide: true}));
  GLOBAL.isHomePageReady = true;
});

test('a double tap opens one game, and its token is in no log; after the game, score, tickets and music are updated', async () => {
  const told: unknown[] = [];
  for (const name of ['log', 'info', 'debug', 'warn', 'error'] as const) {
    jest.spyOn(console, name).mockImplementation((...line) => void told.push(line));
  }
  const track = jest.spyOn(AnalyticsModule, 'track');
  await open();
  const play = screen.getByRole('button', {name: '开始挑战'});
  await act(async () => void [fireEvent.click(play), fireEvent.click(play)]);
  await waitFor(() => expect(stack()).toEqual(['spring-festival-challenge', 'CommonWeb']));
  const {source} = GLOBAL.navigator.getCurrentRoute()!.params as {source: string};
  expect(source).toContain(`user_token=${token()}&dev=0`);
  expect(music).toHaveBeenLastCalledWith(false);

  await score(85, 'a');
  await goBack();
  await settle();
  expect(screen.getByRole('button', {name: '挑战券 2'})).toBeTruthy();
  expect(screen.getAllByText('85').length).toBeGreaterThan(0);
  expect(music).toHaveBeenLastCalledWith(StoreManager.getInstance().isBackgroundMusic());
  await press('开始挑战');
  await waitFor(() => expect(stack()).toHaveLength(2));

  const {lines, requests} = await readLog();
  expect(JSON.stringify([told, lines, requests.map(({path, sent}) => [path, sent])])).not.toContain(token());
  expect(track).toHaveBeenCalled();
});

test("the sign-in and a friend's help give tickets; a refused claim gives none", async () => {
  const {user_code} = store.getState().user;
  await postToBackend('/help_friend', {user_code, subid: 1, friend: 'x'});
  await open();
  await press('挑战券 3');
  const [, signIn] = screen.getAllByText('签到');
  await act(async () => void [fireEvent.click(signIn!), fireEvent.click(signIn!)]);
  await waitFor(() => expect(screen.getByRole('button', {name: '挑战券 4'})).toBeTruthy());

  const claim = jest.spyOn(ApolloManager.getInstance(), 'setCampaignItem');
  claim.mockResolvedValueOnce({setCampaignItem: {status: false}});
  const receive = () => act(async () => void fireEvent.click(screen.getAllByText('领取奖励')[0]!));
  toast.mockClear();
  expect(screen.getByText(/好友助力 1/)).toBeTruthy();
  await postToBackend('/help_friend', {user_code, subid: 1, friend: 'y'});
  await receive();
  await settle();
  expect([toast.mock.calls, screen.queryByText('已领取')]).toEqual([[], null]);
  // After the answer the open popup shows the server's state.
  expect(screen.getByText(/好友助力 2/)).toBeTruthy();
  await receive();
  await waitFor(() => expect(screen.getByText('已领取')).toBeTruthy());
  expect(toast.mock.calls).toEqual([[{contentText: '领取成功, 挑战券+1', delay: 2000}]]);
  await waitFor(() => expect(screen.getByRole('button', {name: '挑战券 5'})).toBeTruthy());
});

test('after the end, the prizes for the rank are claimed once', async () => {
  await score(150, 'a');
  await admin('campaign', {phase: 'claiming'});
  await open();
  await press('领取奖励');
  expect(['Creator3', '新春眼镜', '新春衣服'].map(name => screen.getAllByText(new RegExp(name)).length)).toEqual([
    1, 1, 1,
  ]);
  await act(async () => void fireEvent.click(screen.getAllByText('领取奖励').at(-1)!));
  await waitFor(() => expect(screen.getAllByText('已领取').length).toBe(2));
  expect(toast).toHaveBeenCalledWith({contentText: '奖励领取成功', delay: 2000});
});

test('a failed request for the board shows an error, and a retry loads the board', async () => {
  await admin('next', {match: 'marketingChallengeLeaderboard', http: 500});
  await open();
  await act(async () => void fireEvent.click(await screen.findByText('点击重试')));
  expect(await screen.findByText('排行榜')).toBeTruthy();
  expect(screen.queryByText('点击重试')).toBeNull();
});
