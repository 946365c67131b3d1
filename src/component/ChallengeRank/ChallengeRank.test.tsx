/*
 * Runs the rank overlay and the rank page against replies that each test releases itself, which
 * lets it choose their order. The usual sequence is to render, show a tournament, answer its
 * request and look for texts. The manager and `GLOBAL.challengeList` are shared by all tests, so
 * the list is filled anew before each one and the spies are removed after it.
 */
import React from 'react';
import {act, fireEvent, screen} from '@testing-library/react';
import {GLOBAL} from '#/common/Global';
import {OverFullScreen} from '#/component/OverFullScreen';
import type {RankListReply} from '#/data/types/challenges';
import {ChallengeManager, placeholderChallenge} from '#/managers/ChallengeManager';
import {ChallengeRankList} from '#/pages/challenge-rank';
import {FunService} from '#/service/FunService';
import {pass, pressBack, renderPages, renderView, resetUser, routeName, setLanguage, setUser} from '#/testing';

const MINUTE = 60_000;
/**
 * `left` is in seconds; a negative value gives a tournament that has already ended.
 */
const tournament = (id: number, left: number) => ({
  ...placeholderChallenge(id),
  current_time: 10_000,
  end_time: 10_000 + left,
});
/**
 * The nickname is also the user code, which makes `row('me')` the row of the player set up below.
 */
const row = (nickname: string) => ({
  user_code: nickname,
  nickname,
  headimgurl: '',
  score: 9,
  like_count: 0,
  is_liked: true,
});
/**
 * The `null` and the "x" are no valid entries; the board has to appear in spite of them. Without
 * `rank` the player has no place.
 */
const board = (name: string, rank?: number) =>
  ({leaderboard: [row(name), null, 'x'], user_rank: {...row('me'), rank}, user_count: 1}) as unknown as RankListReply;

/** Holds back the server's replies. The returned function sends the reply for a tournament. */
function holdBoards() {
  // Keyed by tournament, so a second request for the same one replaces the first, which then can't
  // be answered any more.
  const waiting: Record<number, (data?: RankListReply) => void> = {};
  jest
    .spyOn(FunService.getInstance(), 'getRankList')
    .mockImplementation(id => new Promise(done => void (waiting[id] = data => done({data}))));
  return (id: number, data?: RankListReply) => act(async () => waiting[id]!(data));
}
const manager = ChallengeManager.getInstance();
const show = (id: number) => act(async () => manager.show(id));
const has = (text: string | RegExp) => screen.queryAllByText(text).length > 0;

beforeEach(async () => {
  jest.useFakeTimers();
  setLanguage('en');
  resetUser();
  await setUser({user_code: 'me'});
  // One hour left, 90 seconds left, and over for 5 seconds. The ids 7, 8 and 99 used below are
  // absent from this list.
  GLOBAL.challengeList = [tournament(1, 3600), tournament(2, 90), tournament(3, -5)];
});
afterEach(() => {
  jest.restoreAllMocks();
  jest.useRealTimers();
});

test('the overlay shows the last requested tournament, and updates its time', async () => {
  const answer = holdBoards();
  await renderView(<OverFullScreen />);
  // An id that is not in the cached list leaves the overlay closed.
  await show(99);
  expect(has('Leaderboard')).toBe(false);

  await show(1);
  expect(has('Ends in 0d 1h 0min')).toBe(true);
  await pass(MINUTE);
  expect(has('Ends in 0d 0h 59min')).toBe(true);

  await show(2);
  // This reply belongs to the board that tournament 2 has replaced, so its row must not appear.
  await answer(1, board('late'));
  await answer(2, board('Bo', 4));
  expect([has('late'), has('Bo'), has('Ends in 0d 0h 2min')]).toEqual([false, true, true]);
  const ticks = jest.spyOn(manager, 'getCountDownStr');
  await pass(10 * MINUTE);
  // The ticks come after 60 and 120 seconds. The second one is past the 90 seconds and ends the
  // clock, so the other eight minutes add no calls.
  expect([has('The tournament is over'), ticks.mock.calls.length]).toEqual([true, 2]);

  // Both calls fall into one update, so the old board has to go even though the overlay is
  // reopened at once.
  await act(async () => {
    manager.hide();
    manager.show(3);
  });
  await answer(3, board('Cy'));
  expect([has('Bo'), has('Cy'), has('Over, you are not ranked')]).toEqual([false, true, true]);
});

test("the back key closes the player's popup first, and opening the wardrobe closes the overlay", async () => {
  const answer = holdBoards();
  await renderPages({Main: OverFullScreen, DressSystem: null});
  await show(1);
  await answer(1, board('Bo'));
  const press = (name: string) => act(async () => void fireEvent.click(screen.getByText(name)));
  await press('Bo');
  expect(has('Rank 1')).toBe(true);
  await pressBack();
  expect([has('Rank 1'), has('Leaderboard')]).toEqual([false, true]);
  await press('Bo');
  await act(async () => void fireEvent.click(screen.getByRole('button', {name: 'Dress up'})));
  expect([routeName(), has('Leaderboard')]).toEqual(['DressSystem', false]);
});

// `reply` is what `getChallengeItem` resolves to. Where it is undefined, the page must find the
// tournament in the list, here from an id given as a string, and not ask at all.
test.each([
  ['a known one', '1', undefined, true],
  ['one that is not in the list', 7, {data: tournament(7, 60)}, true],
  ['one that the server does not know', 8, {data: undefined}, false],
])('the page of %s', async (_, challengeId, reply, isShown) => {
  const answer = holdBoards();
  const asked = jest.spyOn(manager, 'getChallengeItem').mockResolvedValue(reply!);
  await renderPages({'challenge-rank': ChallengeRankList}, [{name: 'challenge-rank', params: {challengeId}}]);
  expect([asked.mock.calls.length, has('Ranking'), has('Leaderboard')]).toEqual([reply ? 1 : 0, isShown, true]);
  if (!isShown) return;
  await answer(Number(challengeId), board('Bo'));
  expect(has('Bo')).toBe(true);
});
