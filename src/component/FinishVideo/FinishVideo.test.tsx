import React from 'react';
import {act, fireEvent, screen} from '@testing-library/react';
import {device} from '../../../host/libraries/device';
import {PackageManager} from '#/managers/PackageManager';
import {RewardSystemManager} from '#/managers/RewardSystemManager';
import {ApolloManager} from '#/managers/ApolloManager';
import {SoundService} from '#/service/SoundService';
import {connectBackend, pass, renderView, settle, signInGuest} from '#/testing';
import {CoinAnimation} from './CoinAnimation';
import {FinishVideo} from '.';

const GAME = 'section_1_0';
const packages = PackageManager.getInstance();
const coins = RewardSystemManager.getInstance();
const record = () => packages.getGamePrivateData(GAME, 'user_data');

const onNext = jest.fn();
const onReplay = jest.fn();
const finish = (star: number) =>
  renderView(<FinishVideo lessonId={1} sectionId={0} star={star} onNext={onNext} onReplay={onReplay} />);

beforeAll(async () => {
  await connectBackend();
  await signInGuest();
  ApolloManager.getInstance().resetClient();
});
beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  device.set({appState: 'active'});
});

test.each([
  [undefined, 3, 100],
  [undefined, 1, 25],
  [undefined, 0, 1],
  [1, 2, 25],
  [1, 3, 75],
  [2, 3, 50],
  [3, 3, 1],
  [3, 1, 1],
])('after %s stars, a video with %s stars brings %s coins, and the best result is kept', async (known, star, won) => {
  // The server pays each star once.
  await signInGuest();
  await coins.syncRemoteCurCoins();
  const others = {9: {star: 2}};
  packages.setGamePrivateData(GAME, 'user_data', undefined);
  if (known) packages.setGamePrivateData(GAME, 'user_data', {...others, 0: {star: known, note: 'kept'}});
  const before = coins.readCoins();
  await finish(star);
  screen.getByText(`+${won}`);
  const best = Math.max(known ?? 0, star);
  expect(record()).toEqual({
    ...(known && others),
    0: {...(known && {note: 'kept'}), star: best, levels: [{star: best}]},
  });
  await settle();
  await coins.syncRemoteCurCoins();
  expect(coins.readCoins() - before).toBe(won);
});

test('the won coins move into the balance, with a sound', async () => {
  const play = jest.spyOn(SoundService.getInstance(), 'playEffect');
  const before = coins.readCoins();
  packages.setGamePrivateData(GAME, 'user_data', undefined);
  await finish(3);
  screen.getByText(before);
  await pass(2400);
  expect([screen.queryByText('+100') === null, play.mock.calls]).toEqual([false, []]);
  screen.getByText(before + 100);
  await pass(200);
  expect([screen.queryByText('+100'), play.mock.calls]).toEqual([null, [['add_coins']]]);
});

test('the next game opens after the countdown, which pauses in the background', async () => {
  await finish(3);
  await pass(2000);
  screen.getByText('进入训练3s');
  await act(async () => device.set({appState: 'background'}));
  await pass(20_000);
  await act(async () => device.set({appState: 'active'}));
  screen.getByText('进入训练3s');
  await pass(3999);
  expect([screen.queryByText('进入训练0s') === null, onNext.mock.calls.length]).toEqual([false, 0]);
  await pass(10_000);
  expect(onNext).toHaveBeenCalledTimes(1);
  fireEvent.click(screen.getByLabelText('重播'));
  expect(onReplay).toHaveBeenCalledTimes(1);
});

test('the shown balance only increases, 1.5 s after the coins are credited', async () => {
  const {rerender} = await renderView(<CoinAnimation coins={120} />);
  rerender(<CoinAnimation coins={220} />);
  const seen = [];
  for (const ms of [1400, 100, 5000]) {
    await pass(ms);
    seen.push(document.body.textContent);
    rerender(<CoinAnimation coins={100} />);
  }
  expect(seen).toEqual(['120', '220', '220']);
});
