import {setLanguage} from '#/testing';
import {getCountDownStr, getListCountDownStr} from './countDown';
import {getRewardCoins, getRewardIndex, getRewardList} from './tiers';

const tiers = (...pairs: [rank: number, coins: number][]) => pairs.map(([rank, coins]) => ({rank, coins}));
const seven = tiers([1, 1000], [2, 500], [3, 300], [10, 100], [11, 80], [100, 50], [101, 10]);

beforeEach(() => setLanguage('zh'));

test('tiers are titled by the places that they cover', () => {
  const titles = (list: typeof seven) => getRewardList(list).map(({rankTitle}) => rankTitle);
  expect(titles([...seven].toReversed())).toEqual([undefined, 2, 3, '4-10名', 11, '12-100名', '100名以后']);
  expect(titles(tiers([1, 5]))).toEqual([undefined]);
  expect(titles(tiers([3, 5], [100, 1]))).toEqual([undefined, '3名以后']);
});

test.each([
  [1, 0, 1000],
  [57, 5, 50],
  [5000, 6, 10],
  [0, 6, 10],
  [-1, 6, 10],
  [undefined, 6, 10],
])('rank %s earns tier %i', (rank, index, coins) => {
  expect([getRewardIndex(seven, rank), getRewardCoins(seven, rank)]).toEqual([index, coins]);
});

test('before the tiers have come, nothing is earned', () => {
  expect([getRewardIndex([], 3), getRewardCoins([], 3)]).toEqual([-1, 0]);
});

test.each<[now: number, end: number, isReward: boolean, long: string, short: string]>([
  [0, 10, false, '', ''],
  [10, 10, false, '挑战赛已结束', '比赛结束'],
  [11, 10, true, '已结束，奖励已领取', '比赛结束'],
  [1, 14_381, false, '距结束0天4小时0分', '4小时0分'],
  [1, 90_061, false, '距结束1天1小时1分', '1天1小时'],
])('the count-down at %i of %i', (now, end, isReward, long, short) => {
  expect([getCountDownStr(now, end, isReward), getListCountDownStr(now, end)]).toEqual([long, short]);
});
