/** @jest-environment node */
import fs from 'node:fs';
import os from 'node:os';
import path from 'node:path';
import {CAMPAIGN, CAMPAIGN_BOARD} from '../../src/common/rules/coinChallenge';
import type {CampaignRecord, SeasonalLeaderboard} from '../../src/data/types/challenges';
import {Context, Refusal} from '../Context';
import {Store} from '../store';
import {type CampaignPhase, setCampaignPhase} from './campaignTimes';
import {fields, paths} from '.';

const DAY = 86_400_000;
const dir = fs.mkdtempSync(path.join(os.tmpdir(), 'campaign-'));
const store = new Store(dir);
afterAll(() => fs.rmSync(dir, {recursive: true}));

let token = '';
let userCode = '';
const ask = <Reply>(name: string, sent: object = {}, asker = token) =>
  (paths[name] ?? fields[name])!(sent as never, new Context(store, asker, '', 'zh')) as Reply;
const register = () => ask<{user_token: string; user_code: string}>('register_guest', {}, '');
const record = (asker?: string) => ask<CampaignRecord>('campaignItem', {campaign_name: CAMPAIGN}, asker);
const board = (asker?: string) =>
  ask<SeasonalLeaderboard>('marketingChallengeLeaderboard', {challenge_id: CAMPAIGN_BOARD}, asker);
const act = (action: string, action_id?: number) =>
  ask<{status: boolean}>('setCampaignItem', {campaign_name: CAMPAIGN, action, action_id}).status;
const play = (score: unknown, run?: string) => ask('add_coin_challenge_score', {score, run});
const help = (friend: string, subid: unknown = '1') => ask('help_friend', {user_code: userCode, subid, friend}, '');
const phase = (wanted: CampaignPhase) => setCampaignPhase(store, wanted);
const coins = () => ask<{coin: number}>('userCash').coin;
const outfits = () => Object.keys(store.session(token)?.kid.dress ?? {}).map(Number);

beforeEach(() => {
  phase('running');
  ({user_token: token, user_code: userCode} = register());
});

test('a game takes one ticket, even if it is sent several times; the board shows the best score', () => {
  expect(board()).toMatchObject({user_rank: {rank: 0, score: 0}, user_count: 360});
  play(60, 'a');
  play(60, 'a');
  // As the engine's own games send it.
  ask('add_rank_log', {challenge_id: CAMPAIGN_BOARD, score: 40});
  expect(record().ticket).toBe(1);
  const {leaderboard, user_rank, user_count} = board();
  expect([leaderboard.length, user_count, user_rank.score]).toEqual([104, 361, 60]);
  // Of equal scores the later one is ahead.
  expect([user_rank.head_score! > 60, user_rank.back_score]).toEqual([true, 60]);

  for (const fault of [-1, 1.5, '50', NaN, 9999, undefined]) expect(() => play(fault)).toThrow(Refusal);
  play(150, 'c');
  expect(board().leaderboard[0]).toMatchObject({user_code: userCode, rank: 1, score: 150});
  expect(() => play(200, 'd')).toThrow(Refusal);
  expect([record().ticket, board().user_rank.score]).toEqual([0, 150]);
});

test('tickets come from the sign-in, once a day, and from three different friends', () => {
  expect([act('signin'), act('signin'), record().ticket, record().signin]).toEqual([true, false, 4, 1]);
  store.world.clock_ms += DAY;
  expect([record().signin, act('signin'), record().ticket]).toEqual([0, true, 5]);

  expect(act('receive_share', 1)).toBe(false);
  expect(['x', 'x', 'y'].map(friend => help(friend))).toEqual(['helped', 'known', 'helped']);
  expect(record().share.map(({status}) => status)).toEqual([1, 1, 0]);
  expect([1, 1, 3, undefined].map(id => act('receive_share', id))).toEqual([true, false, false, false]);
  expect(['z', 'w'].map(friend => help(friend))).toEqual(['helped', 'full']);
  expect([record().ticket, record().share[0]!.status]).toEqual([6, 2]);
  expect(() => help('v', 7)).toThrow(Refusal);
});

test('achievements are paid once, only to the kid who has reached them', () => {
  expect(act('receive_achievement', 1)).toBe(false);
  for (const friend of ['x', 'y', 'z']) help(friend);
  for (const id of [1, 2]) act('receive_share', id);
  for (const run of ['a', 'b', 'c', 'd', 'e']) play(70, run);
  expect(record().achievement.map(({status}) => status)).toEqual([1, 1, 1]);
  const before = coins();
  expect([1, 2, 3, 1, 4].map(id => act('receive_achievement', id))).toEqual([true, true, true, false, false]);
  expect([coins() - before, outfits()]).toEqual([100, [2001, 5001, 7001]]);
  expect(record().achievement.map(({status}) => status)).toEqual([2, 2, 2]);
  expect(record(register().user_token).achievement.map(({progress}) => progress)).toEqual([0, 0, 0]);
});

test.each<[CampaignPhase, {plays: boolean; reward: number; claims: boolean}]>([
  ['ahead', {plays: false, reward: 0, claims: false}],
  ['running', {plays: true, reward: 0, claims: false}],
  ['claiming', {plays: false, reward: 1, claims: true}],
  ['closed', {plays: false, reward: 0, claims: false}],
])('plays, rewards and claims while the challenge is %s', (wanted, {plays, reward, claims}) => {
  play(80, 'a');
  phase(wanted);
  const isPlayed = () => {
    try {
      return Boolean(play(10, 'b'));
    } catch (error) {
      return !(error instanceof Refusal);
    }
  };
  expect([isPlayed(), act('signin'), help('x') === 'helped']).toEqual([plays, plays, plays]);
  expect([record().reward, act('receive_reward'), act('receive_reward')]).toEqual([reward, claims, false]);
  expect(outfits()).toEqual(claims ? [1005, 4001] : []);
});

test('a like counts for everybody, and can be taken back', () => {
  const {user_code, like_count} = board().leaderboard[4]!;
  const other = register().user_token;
  const like = () =>
    ask<{status: boolean}>('marketingChallengeToggleLike', {challenge_id: CAMPAIGN_BOARD, user_code}).status;
  expect(like()).toBe(true);
  expect(board().leaderboard[4]).toMatchObject({is_liked: true, like_count: like_count + 1});
  expect(board(other).leaderboard[4]).toMatchObject({is_liked: false, like_count: like_count + 1});
  expect([like(), board().leaderboard[4]!.like_count]).toEqual([false, like_count]);
});
