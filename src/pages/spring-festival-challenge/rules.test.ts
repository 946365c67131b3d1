import {settings} from '../../../common/settings';
import {Config} from '#/common/Config';
import type {SeasonalLeaderboard, SeasonalRankEntry} from '#/data/types/challenges';
import {setUser} from '#/testing';
import {achievementStatus, fillOf} from './AchievementRewardList';
import {gameLink} from './gameLink';
import {lookOf, pressOf} from './playButton';
import {prizesOf} from './prizes';
import {friendHelpPage} from './shareActivity';
import {podiumOf, statusOf, withLike} from './useBoard';
import {gapText, rankText} from './UserRankInfo';

const entry = (user_code: string, more: Partial<SeasonalRankEntry> = {}): SeasonalRankEntry => ({
  user_code,
  nickname: user_code,
  headimgurl: '1001.png',
  rank: 1,
  score: 10,
  is_liked: false,
  like_count: 3,
  ...more,
});
const board: SeasonalLeaderboard = {
  leaderboard: [],
  user_rank: entry('me'),
  user_count: 1,
  current_time: 20,
  challenge_start_time: 10,
  challenge_end_time: 30,
  reward_end_time: 40,
};

test.each<[string, Parameters<typeof pressOf>[0], ReturnType<typeof pressOf>, string, boolean]>([
  ['a guest', {status: 1, board}, 'login', '开始挑战', false],
  ['a guest after the end', {status: 3, board}, 'login', '已结束', true],
  ['tickets', {status: 1, isRegistered: true, board, record: {ticket: 1, reward: 0}}, 'play', '开始挑战', false],
  ['no tickets', {status: 1, isRegistered: true, board, record: {ticket: 0, reward: 0}}, 'noTicket', '开始挑战', true],
  ['no answer yet', {status: 1, isRegistered: true, board}, 'noTicket', '开始挑战', false],
  [
    'before the start',
    {status: 1, isRegistered: true, board: {...board, current_time: 5, challenge_start_time: 7205}},
    'nothing',
    '2小时0分后开始',
    true,
  ],
  ['a prize', {status: 2, isRegistered: true, board, record: {ticket: 0, reward: 1}}, 'claim', '领取奖励', false],
  ['a fetched prize', {status: 2, isRegistered: true, board, record: {ticket: 0, reward: 2}}, 'claim', '已领取', true],
  [
    'no place',
    {status: 2, isRegistered: true, board: {...board, user_rank: entry('me', {rank: 0})}},
    'noRank',
    '领取奖励',
    true,
  ],
  ['the end', {status: 3, isRegistered: true, board}, 'nothing', '已结束', true],
])('the main button with %s', (_, state, press, label, isDimmed) => {
  expect([pressOf(state), lookOf(state)]).toEqual([press, {label, isDimmed}]);
});

test('each rank wins its prizes, and the phase depends on the times', () => {
  const won = (rank?: number) => prizesOf(rank).map(({name}) => name.replace('Zometool\n', ''));
  const outfits = ['新春眼镜', '新春衣服'];
  expect([1, 3, 10, 11, 5000, 5001, 0, undefined].map(won)).toEqual([
    ['Creator3', ...outfits],
    ['Creator1', ...outfits],
    ['泡泡装', ...outfits],
    outfits,
    outfits,
    ['新春衣服'],
    [],
    [],
  ]);
  expect([29, 30, 39, 40].map(current_time => statusOf({...board, current_time}))).toEqual([1, 2, 2, 3]);
});

test('own row, podium and likes', () => {
  expect([0, undefined, 1000, 1001].map(rankText)).toEqual(['-', '-', '1000', '1000+']);
  const gap = (rank: number, score: number, head_score?: number) => gapText(entry('me', {rank, score, head_score}));
  expect([gap(5, 100, 112.5), gap(5, 100, 112.4), gap(1, 50), gap(9, 0, 10), gap(9, 5)]).toEqual([
    '距离上一名差 13 分',
    '距离上一名差 12 分',
    '恭喜你！你是第一名！',
    undefined,
    undefined,
  ]);
  const [a, b] = [entry('a'), entry('b')];
  expect([podiumOf([a]), podiumOf([a, b])]).toEqual([
    [{}, a, {}],
    [b, a, {}],
  ]);
  const liked = withLike([a, b], 'b', true);
  expect(liked).toMatchObject([{like_count: 3}, {like_count: 4, is_liked: true}]);
  expect(withLike(liked, 'b', false)).toEqual([a, b]);
});

test('progress of an achievement', () => {
  const fills = [
    [0, 5],
    [1, 5],
    [1, 20],
    [7, 5],
    [undefined, undefined],
  ].map(([progress, target]) => fillOf({progress, target}));
  expect(fills).toEqual([0, 21, 10.5, 105, 10.5]);
  expect([achievementStatus({status: '1' as never}), achievementStatus(), achievementStatus({status: 2})]).toEqual([
    0, 0, 2,
  ]);
});

test('only the game gets the token; the page for friends names the kid', async () => {
  await setUser({user_code: 'abc', subid: 2, user_token: 'secret'});
  Config.GRAPHQL_SERVICE_DOMAIN = 'https://x.test/api/graphql/v1';
  const link = JSON.parse(gameLink({challenge_end_time: 30, current_time: 20}, board, 'secret').split('para=')[1]!);
  expect(link.source.split('?')[1]).toBe(
    'challenge_end_time=30&current_time=20&user_token=secret&dev=0&current_time=20&challenge_start_time=10&challenge_end_time=30&reward_end_time=40',
  );
  const page = 'spring-festival-challenge/spring-festival-challenge/friend-help.html?user_code=abc&subid=2';
  expect(friendHelpPage()).toBe(`${settings.web}h5/landing/${page}`);
  Config.GRAPHQL_SERVICE_DOMAIN = 'https://x.test/test-api/graphql/v1';
  expect(friendHelpPage()).toBe(`${settings.web}h5/prerelease/${page}`);
  expect(gameLink(board, board, 'secret')).toContain('dev=1');
});
