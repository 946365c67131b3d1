import {act, fireEvent, screen} from '@testing-library/react';
import {GLOBAL} from '#/common/Global';
import type {ChallengeRecord, RankReward} from '#/data/types/challenges';
import {ChallengeManager} from '#/managers/ChallengeManager';
import {placeholderChallenge} from '#/managers/ChallengeManager/records';
import {RewardSystemManager} from '#/managers/RewardSystemManager';
import {FunService} from '#/service/FunService';
import {renderPages, resetUser, routeName, setLanguage, settle} from '#/testing';
import {ChallengeRecords} from '.';

const now = Math.floor(Date.now() / 1000);
const record = (id: number, more: object = {}) => ({
  id,
  title: {'zh-cn': `比赛${id}`, 'en-us': ''},
  end_time: now - 1,
  is_reward: 0,
  rank: 3,
  rewards: [
    {rank: 1, coins: 1000},
    {rank: 5, coins: 300},
  ],
  ...more,
});
const labels = () =>
  screen.getAllByText(/^比赛/).map(({textContent}) => {
    const row = screen.getByText(textContent!).parentElement!.parentElement!;
    return [...row.querySelectorAll('[role=button]')].at(-1)!.getAttribute('aria-label');
  });
const claims = () => screen.getAllByRole('button', {name: '领取'});

async function open(records: unknown) {
  setLanguage('zh');
  resetUser();
  jest.spyOn(FunService.getInstance(), 'getUserChallengeList').mockResolvedValue({data: records as ChallengeRecord[]});
  await renderPages({'challenge-records': ChallengeRecords, 'challenge-rank': null});
  await settle();
}

test('each record shows its status, and malformed ones are skipped', async () => {
  await open([record(1, {end_time: now + 60}), null, record(2), {id: 9}, record(3, {is_reward: 1, rank: null})]);
  expect(labels()).toEqual(['进行中', '领取', '已领取']);
  expect(screen.getByText('我的排名：-')).toBeTruthy();
});

test.each([
  [undefined, '点击重试'],
  [{}, '点击重试'],
  [[], '还没有挑战记录'],
])('for records that are %j the page shows "%s"', async (records, text) => {
  await open(records);
  expect(screen.queryAllByText(/点击重试|还没有挑战记录/).map(({textContent}) => textContent)).toEqual([text]);
});

test('a picture opens the board, also of a tournament that has left the list', async () => {
  await open([record(1), record(2)]);
  GLOBAL.challengeList = [placeholderChallenge(1)];
  const show = jest.spyOn(ChallengeManager.getInstance(), 'show');
  fireEvent.click(screen.getByLabelText(/^比赛1 /));
  expect([show.mock.calls, routeName()]).toEqual([[[1]], 'challenge-records']);
  await act(async () => void fireEvent.click(screen.getByLabelText(/^比赛2 /)));
  expect(GLOBAL.navigator.getCurrentRoute()).toMatchObject({name: 'challenge-rank', params: {challengeId: 2}});
});

test('a prize is claimed once, a refused one stays claimable, and rows don’t block each other', async () => {
  await open([record(1), record(2)]);
  const coins = await RewardSystemManager.getInstance().getCurCoins();
  const answers: ((data?: RankReward) => void)[] = [];
  const claim = jest
    .spyOn(FunService.getInstance(), 'rewardUserRank')
    .mockImplementation(() => new Promise(resolve => answers.push(data => resolve({data}))));
  const [first, second] = claims() as [HTMLElement, HTMLElement];
  await act(async () => [first, first, second].forEach(button => fireEvent.click(button)));
  expect(claim.mock.calls).toEqual([[1], [2]]);
  expect(screen.getAllByRole('progressbar')).toHaveLength(2);

  await act(async () => answers[0]!({coins: 300, dress_id_list: [], is_suit: false}));
  await settle();
  expect(labels()).toEqual(['已领取', '领取']);
  expect(screen.getAllByRole('progressbar')).toHaveLength(1);
  expect(await RewardSystemManager.getInstance().getCurCoins()).toBe(coins + 300);

  await act(async () => answers[1]!());
  await settle();
  expect(screen.queryByRole('progressbar')).toBeNull();
  await act(async () => void fireEvent.click(claims()[0]!));
  expect(claim).toHaveBeenCalledTimes(3);
});

test('a prize that another device has claimed shows as claimed, and pays nothing here', async () => {
  await open([record(1)]);
  const coins = await RewardSystemManager.getInstance().getCurCoins();
  jest.spyOn(FunService.getInstance(), 'rewardUserRank').mockResolvedValue({error: {code: '6003'}});
  await act(async () => void fireEvent.click(claims()[0]!));
  await settle();
  expect([labels(), await RewardSystemManager.getInstance().getCurCoins()]).toEqual([['已领取'], coins]);
});
