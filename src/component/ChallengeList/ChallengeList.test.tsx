/*
 * Checks which cards a page gets, what a card says, and how often the list is requested. The first
 * two tests call the plain functions of `cards`; the others render the components with a replaced
 * `getChallengeList` and move a fake clock. The fake timers must be on before `Date.now()` is
 * read, so that the tournaments and the components count from the same moment.
 */
import React from 'react';
import {screen} from '@testing-library/react';
import {GLOBAL} from '#/common/Global';
import type {ChallengeInfo, ChallengeListItem} from '#/data/types/challenges';
import {placeholderChallenge} from '#/managers/ChallengeManager';
import {FunService} from '#/service/FunService';
import {goBack, pass, renderPages, resetUser, setLanguage} from '#/testing';
import {cardsOf, lookOf, statusOf} from './cards';
import {ChallengeList, PagedChallengeList} from '.';

/**
 * The current time is fixed at 100, so `endTime` 3700 means 3600 seconds left, which is one hour.
 */
const item = (id: number, endTime: number, marks: Partial<ChallengeListItem> = {}) =>
  ({id, currentTime: 100, endTime, isReward: false, isParticipate: true, ...marks}) as ChallengeListItem;

beforeEach(() => setLanguage('zh'));

// Pages with a single card skip tournament 1, since 100 < 100 is false, then take 2 and drop 3. A
// missing page name falls back to the default look with the whole list.
test.each([
  ['home', [2], 'Home'],
  ['explore', [2], 'Explore'],
  ['challenge', [1, 2, 3], ''],
  [undefined, [1, 2, 3], 'ChallengeList'],
])('on the page %s the cards are %j', (page, ids, entryPoint) => {
  // The first one ends exactly now.
  const items = [item(1, 100), item(2, 101), item(3, 200)];
  expect(cardsOf(items, lookOf(page)).map(({id}) => id)).toEqual(ids);
  expect(lookOf(page).entryPoint).toBe(entryPoint);
});

test.each([
  [item(1, 3700), '距结束0天1小时0分'],
  [item(1, 100), '快来领奖励'],
  [item(1, 99, {isReward: true}), '奖励已领取'],
])('a card shows the time left or the state of the prize', (card, status) => {
  expect(statusOf(card)).toBe(status);
});

test('the next tournament replaces an ended one, and a page that was left sends no further requests', async () => {
  jest.useFakeTimers();
  resetUser();
  const start = Math.floor(Date.now() / 1000);
  const running = (id: number, seconds: number): ChallengeInfo => ({
    ...placeholderChallenge(id),
    title: {'zh-cn': `比赛${id}`, 'en-us': ''},
    current_time: start,
    end_time: start + seconds,
  });
  const getChallengeList = jest
    .spyOn(FunService.getInstance(), 'getChallengeList')
    .mockImplementation(async () => ({data: [running(1, 5), running(2, 5000)]}));
  // With no cached list, both components on the page need the server, yet a single request has to
  // serve them.
  GLOBAL.challengeList = null;
  const Page = () => (
    <>
      <ChallengeList entryPoint="Test" />
      <PagedChallengeList page="home" />
    </>
  );
  await renderPages({Main: null, Explore: Page}, [{name: 'Main'}, {name: 'Explore'}]);
  await pass(2000);
  expect(screen.getAllByText('比赛1')).toHaveLength(2);
  await pass(4000);
  // After six seconds tournament 1, which lasts five, is over. The list that reads every second
  // has moved on to tournament 2, while the one with a period of a minute still shows 1.
  expect([screen.getAllByText('比赛1'), screen.getAllByText('比赛2')].map(cards => cards.length)).toEqual([1, 1]);
  expect(getChallengeList).toHaveBeenCalledTimes(1);

  // Leaving the page renews the list once, for the next visit.
  await goBack();
  // Two minutes exceed both periods, so a timer that survived the page would have fired by now.
  await pass(120_000);
  expect(getChallengeList).toHaveBeenCalledTimes(2);
});

test('without a network, only one request runs at a time', async () => {
  jest.useFakeTimers();
  resetUser();
  // Gets an entry as soon as a request starts, so its length counts the unanswered ones too.
  const requests: (() => void)[] = [];
  jest.spyOn(FunService.getInstance(), 'getChallengeList').mockImplementation(
    () =>
      new Promise((_, reject) => {
        requests.push(() => reject(new Error('offline')));
      }),
  );
  const seconds = Math.floor(Date.now() / 1000);
  GLOBAL.challengeList = [{...placeholderChallenge(1), current_time: seconds, end_time: seconds + 9000}];
  // Makes the cached list 700 seconds old, so that it is due for a request although it has a
  // running tournament.
  GLOBAL.requestChallengeTimestamp = seconds - 700;
  await renderPages({Explore: () => <ChallengeList entryPoint="Test" />});
  await pass(10_000);
  expect(requests).toHaveLength(1);
  requests[0]!();
  await pass(10_000);
  // The failure made room for a second request. That one stays unanswered, so the count stops at
  // two.
  expect(requests).toHaveLength(2);
});
