import {GLOBAL} from '#/common/Global';
import {STORE_CHALLENGE_REWARDED_POPS} from '#/common/StorageKeys';
import type {ChallengeInfo, ChallengeResult} from '#/data/types/challenges';
import {DataDB} from '#/service/DataDB';
import {FunService} from '#/service/FunService';
import {setLanguage} from '#/testing';
import {ChallengeManager} from '.';

const manager = ChallengeManager.getInstance();
const list = jest.spyOn(FunService.getInstance(), 'getChallengeList');
const board = jest.spyOn(FunService.getInstance(), 'getRankList');

type Reply = {data?: ChallengeInfo[]};
/** Holds the reply to the next request. Returns the function that sends it. */
function holdList() {
  let answer!: (reply: Reply) => void;
  list.mockReturnValueOnce(new Promise<Reply>(resolve => (answer = resolve)) as never);
  return (data?: ChallengeInfo[]) => answer({data});
}

const NOW = 1_800_000_000;
const challenge = (id: number, fields: Partial<ChallengeInfo> = {}) =>
  ({
    id,
    title: {'zh-cn': `大赛${id}`, 'en-us': `Cup ${id}`},
    icon: 'varnel/images/cup',
    game_id: `sum_race.${id}`,
    current_time: NOW,
    end_time: NOW + 5000,
    rewards: [
      {rank: 1, coins: 100},
      {rank: 10, coins: 10},
    ],
    ...fields,
  }) as ChallengeInfo;
const ended = {end_time: NOW - 1};

beforeEach(() => {
  setLanguage('zh');
  DataDB.init();
  manager.resetSetting();
  jest.spyOn(Date, 'now').mockReturnValue(NOW * 1000);
});
const ids = async () => (await manager.getChallengeList()).map(({id}) => id);

test('cards show running tournaments and those that the kid took part in, but no malformed records', async () => {
  list.mockResolvedValue({
    data: [
      challenge(1),
      challenge(2, ended),
      challenge(3, {...ended, is_participate: true}),
      challenge(4, {is_course_challenge: true}),
      null,
      {id: 5},
      challenge(6, {rewards: undefined, icon: undefined}),
    ] as ChallengeInfo[],
  });
  expect(await ids()).toEqual([1, 3, 6]);
  expect((await manager.getChallengeList())[0]).toMatchObject({title: '大赛1', onlineImg: 'cup', topPrize: 100});
  expect(manager.getChallengeId('sum_race')?.id).toBe(1);
});

test('offline, concurrent reads share one request; a list is refreshed after ten minutes', async () => {
  list.mockClear();
  const answer = holdList();
  const reads = [ids(), ids(), manager.getChallengeEntryState()];
  expect(list).toHaveBeenCalledTimes(1);
  answer();
  expect(await Promise.all(reads)).toEqual([[], [], '']);

  list.mockClear().mockResolvedValue({data: [challenge(1)]});
  for (const [seconds, requests] of [
    [0, 1],
    [600, 1],
    [601, 2],
  ] as const) {
    jest.mocked(Date.now).mockReturnValue((NOW + seconds) * 1000);
    await ids();
    expect(list).toHaveBeenCalledTimes(requests);
  }
});

test('freshList replaces a stale list; offline, the old tournaments have ended', async () => {
  list.mockResolvedValue({data: [challenge(1)]});
  await ids();
  const now = NOW + 7 * 86_400;
  jest.mocked(Date.now).mockReturnValue(now * 1000);
  list.mockRejectedValueOnce(new Error('offline'));
  await manager.freshList();
  expect([manager.getChallengeId('sum_race'), manager.find(1)?.current_time]).toEqual([null, now]);
  list.mockResolvedValue({data: [challenge(2, {current_time: now, end_time: now + 100})]});
  await manager.freshList();
  expect(manager.getChallengeId('sum_race')?.id).toBe(2);
});

test('a late list of the former kid is dropped, and so is one requested before a claim', async () => {
  const answerLate = holdList();
  list.mockResolvedValue({data: [challenge(2, {is_participate: true})]});
  const former = manager.updateChallengeList();
  DataDB.login(false, 2, 'other');
  await manager.updateChallengeList();
  answerLate([challenge(1)]);
  await former;
  expect(await ids()).toEqual([2]);

  const answerStale = holdList();
  const refresh = manager.updateChallengeList();
  manager.updateRewardState(2);
  answerStale([challenge(2, {is_participate: true})]);
  await refresh;
  expect((await manager.getChallengeList())[0]?.isReward).toBe(true);
});

test.each<[what: string, fields: Partial<ChallengeInfo>, rank: number, told: number[], coins: number]>([
  ['a won place', {}, 7, [], 10],
  ['no place', {}, 0, [], 0],
  ['a prize that was announced', {}, 7, [1], 0],
  ['a prize that was claimed', {is_reward: true}, 7, [], 0],
  ['a tournament that ends now', {end_time: NOW}, 7, [], 0],
])('the invitation to claim: %s', async (_, fields, rank, told, coins) => {
  list.mockResolvedValue({data: [challenge(1, {...ended, is_participate: true, ...fields})]});
  board.mockResolvedValue({data: {leaderboard: [], user_rank: {rank}, user_count: 9}} as never);
  DataDB.setUserItemList(STORE_CHALLENGE_REWARDED_POPS, told);
  expect(await manager.getRewardPop()).toEqual(coins ? {id: 1, title: '大赛1', rank, coins} : undefined);
  expect(GLOBAL.challengeList).toHaveLength(1);
});

test('scores of an offline kid reach their leaderboards later, and that of an ended tournament holds up no other', async () => {
  jest.useFakeTimers();
  const result = (rank: number) => ({user_rank: {rank}, user_count: 9}) as ChallengeResult;
  const send = jest.spyOn(FunService.getInstance(), 'addRankLog').mockResolvedValue({});
  list.mockResolvedValue({data: [challenge(1), challenge(2), challenge(3)]});
  await manager.updateChallengeList();
  const runs = [manager.addScore(1, 50), manager.addScore(2, 70), manager.addScore(3, 60)];
  await jest.advanceTimersByTimeAsync(10_000);
  expect(new Set(send.mock.calls.map(([id]) => id))).toEqual(new Set([1]));

  send.mockReset();
  const replies = [{error: {code: '1301'}}, {data: result(8)}, {error: {code: '4002'}}, {data: result(5)}];
  for (const reply of replies) send.mockResolvedValueOnce(reply);
  await jest.advanceTimersByTimeAsync(120_000);
  expect(send.mock.calls).toEqual([
    [1, 50],
    [1, 50],
    [2, 70],
    [3, 60],
  ]);
  expect(await Promise.all([runs[0], runs[2]])).toEqual([result(8), result(5)]);
  expect(
    manager
      .getList()
      ?.filter(({is_participate}) => is_participate)
      .map(({id}) => id),
  ).toEqual([1, 3]);
  jest.useRealTimers();
});
