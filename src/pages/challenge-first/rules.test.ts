import {noRank} from '#/managers/ChallengeManager/records';
import type {ChallengeInfo, RankEntry} from '#/data/types/challenges';
import {placeholderChallenge} from '#/managers/ChallengeManager';
import {setLanguage} from '#/testing';
import {hasPrizeToClaim, mainButton, openingChallenge, posterTitle} from './rules';
import {openingState, reduce} from './state';

const challenge = (fields: Partial<ChallengeInfo>): ChallengeInfo => ({
  ...placeholderChallenge(7),
  current_time: 1000,
  end_time: 5000,
  ...fields,
});
const over = {current_time: 5001};

beforeEach(() => setLanguage('zh'));

test.each<[Partial<ChallengeInfo>, string, string | undefined]>([
  [{}, 'challenge_join_now', 'play'],
  [{is_participate: true}, 'challenge_play_again', 'play'],
  [{is_participate: true, is_reward: true}, 'challenge_play_again', undefined],
  [{current_time: 5000}, 'challenge_join_now', 'play'],
  [{current_time: 0, end_time: 0}, 'challenge_join_now', undefined],
  [over, 'challenge_close', undefined],
  [{...over, is_participate: true}, 'challenge_reward', 'claim'],
  [{...over, is_participate: true, is_reward: true}, 'challenge_rewarded', undefined],
])('%j has the button "%s", which does: %s', (fields, label, action) => {
  expect(mainButton(challenge(fields))).toMatchObject({label, ...(action && {action})});
  expect(mainButton(challenge(fields)).action).toBe(action);
});

test.each<[ids: number[] | undefined, asked: number, isFixed: boolean, shown: number, isKnown: boolean]>([
  [[1, 2], 2, false, 2, true],
  [[1, 2], 0, false, 1, true],
  [[1, 2], 9, false, 1, true],
  [[1, 2], 9, true, 9, false],
  [[], 9, false, 9, false],
  [undefined, 0, false, 0, false],
])('with the list %j, a page for %i (fixed: %s) opens on %i', (ids, asked, isFixed, id, isKnown) => {
  const opened = openingChallenge(
    ids?.map(one => challenge({id: one})),
    asked,
    isFixed,
  );
  expect([opened.id, opened.current_time > 0]).toEqual([id, isKnown]);
});

test.each<[Partial<RankEntry>, string]>([
  [{}, '比一比'],
  [{rank: 0, score: 0}, '比一比'],
  [{rank: undefined, score: 0}, '比一比'],
  [{rank: -1, score: 12}, '最高分达到12分！比一比'],
])('a kid with %j shares "%s"', (entry, title) => {
  expect(posterTitle('比一比', {...noRank, ...entry})).toBe(title);
});

test('only prizes of ended tournaments can be claimed', () => {
  const records = [null, {end_time: 10, is_reward: true}, {end_time: 30, is_reward: false}];
  expect([29, 30].map(now => hasPrizeToClaim(records, now))).toEqual([false, true]);
});

const board = (rank?: number) => ({leaderboard: [], user_rank: {...noRank, rank}, user_count: 3});

test('the text of an ended tournament changes with the leaderboard, the clock and the claim', () => {
  const ended = challenge({...over, is_participate: true});
  const states = [openingState(ended)];
  const next = (event: Parameters<typeof reduce>[1]) => states.push(reduce(states.at(-1)!, event));
  next({type: 'board', id: 7, board: board(0)});
  next({type: 'tick', id: 7, now: 5061});
  next({type: 'board', id: 7, board: board(3)});
  next({type: 'claimed', id: 7});
  expect(states.map(({countDownStr}) => countDownStr)).toEqual([
    '挑战赛已结束',
    '已结束，你没有上榜',
    '挑战赛已结束',
    '挑战赛已结束',
    '已结束，奖励已领取',
  ]);
});

test('late events of another tournament are ignored, and a new tournament starts without a leaderboard', () => {
  const first = reduce(openingState(challenge({})), {type: 'board', id: 7, board: board(3)});
  const second = reduce(first, {type: 'show', challenge: challenge({id: 8, current_time: 4940})});
  expect([second.board.user_rank.rank, second.countDownStr]).toEqual([-1, '距结束0天0小时1分']);
  expect(reduce(second, {type: 'board', id: 7, board: board(3)})).toBe(second);
  expect(reduce(second, {type: 'claimed', id: 7})).toBe(second);
});

test.each([
  ['running', {}, 'challenge_play_again'],
  ['ended', over, 'challenge_reward'],
])('a kid on the board of a %s tournament has taken part, even if the list does not know yet', (_, fields, label) => {
  const opened = openingState(challenge(fields));
  const buttonWith = (rank: number) =>
    mainButton(reduce(opened, {type: 'board', id: 7, board: board(rank), challenge: challenge(fields)}).challenge);
  expect(buttonWith(3).label).toBe(label);
  expect(buttonWith(0).label).toBe(mainButton(opened.challenge).label);
});

test('a record with a newer time resets the countdown, one with the same time does not', () => {
  const ticked = reduce(openingState(challenge({end_time: 8200})), {type: 'tick', id: 7, now: 1060});
  const after = (current_time: number) =>
    reduce(ticked, {type: 'record', id: 7, challenge: challenge({end_time: 8200, current_time})}).now;
  expect([after(1000), after(1500)]).toEqual([1060, 1500]);
});
