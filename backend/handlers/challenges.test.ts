/*
 * Starts a backend and talks to it over HTTP as phones do, to check how tournaments rank kids, pay
 * prizes, share likes and follow each other over the days. Each test begins with an emptied store
 * and a fixed clock. `admin` moves the clock and the phases, while requests with a user token
 * stand for a phone. `guest` gives such a phone and `running` picks a tournament for it by the
 * name of its game, so no test depends on an id that changes with the date.
 */
import type {UserBadge} from '../../src/data/types/badges';
import {seedLogins} from '../seedLogins';

let address = '';
beforeAll(async () => {
  address = await startBackend();
});
beforeEach(async () => {
  // One server serves all tests here, so what one of them has stored must go before the next
  // begins.
  await admin('reset');
  // Monday noon: all kinds run but that of the shop.
  await admin('clock', {set: Date.UTC(2026, 2, 2, 4)});
});

async function post(path: string, body: object, usertoken: string) {
  const headers = {'content-type': 'application/json', usertoken};
  return (await fetch(`${address}/api/cn/${path}`, {method: 'POST', headers, body: JSON.stringify(body)})).json();
}
const phoneOf = (token: string) => ({
  token,
  // Passes on `data` alone. A refused request thus gives undefined instead of throwing, and the
  // tests compare with that.
  ask: async (path: string, body: object = {}) => (await post(path, body, token)).data,
  coins: async () => (await post('graphql/v1', {query: '{userCash {coin}}'}, token)).data.userCash.coin as number,
  isChampion: async () => {
    const {data} = await post('graphql/v1', {query: '{userGetAllBadges {badge_id badge_count}}'}, token);
    // A badge can be listed with a count of 0 before it is earned, so finding its id is not
    // enough.
    return data.userGetAllBadges.some((badge: UserBadge) => badge.badge_id === 301 && badge.badge_count === 1);
  },
});
/**
 * There is no account yet, hence the empty token. Each call makes a new kid.
 */
const guest = async () => phoneOf((await post('register_guest', {}, '')).data.user_token);
const running = async ({ask}: ReturnType<typeof phoneOf>, game = 'sum_race') => {
  const list: {id: number; game_id: string}[] = await ask('get_challenge_list');
  // Game ids have a suffix, as in 'sum_race.1'. The server lists running tournaments first, so the
  // first match is a running one if there is any.
  return list.find(({game_id}) => game_id.startsWith(game))!.id;
};

test('the best score ranks a kid while the tournament runs; invalid scores are ignored', async () => {
  const phone = await guest();
  const challenge_id = await running(phone);
  const play = async (score: unknown) => (await phone.ask('add_rank_log', {challenge_id, score}))?.user_rank;
  const first = await play(40);
  const better = await play(200);
  expect(better.rank).toBeLessThan(first.rank);
  // These bounds allow an equal score behind the kid, but not ahead.
  expect(better.head_score).toBeGreaterThan(200);
  expect(better.back_score).toBeLessThanOrEqual(200);
  expect(await play(90)).toEqual(better);
  // JSON drops the undefined one, so the last request has no score at all; the others arrive as
  // they are written.
  for (const score of ['9999', null, -5, 1e9 + 0.5, 1e12, [300], undefined]) expect(await play(score)).toBeUndefined();
  const {leaderboard, user_rank, user_count} = await phone.ask('get_rank_list', {challenge_id});
  // The 150 made-up players and the kid make 151, of whom 100 are listed.
  expect([leaderboard.length, user_count, user_rank.score]).toEqual([100, 151, 200]);
  // Ranks count from 1 and the list from 0.
  expect(leaderboard[better.rank - 1]).toMatchObject({user_code: user_rank.user_code, score: 200});

  for (const phase of ['ahead', 'ended']) {
    await admin('challenge', {id: challenge_id, phase});
    expect(await play(5000)).toBeUndefined();
  }
  await admin('challenge', {id: challenge_id, phase: 'running'});
  // This score is set by `admin`, as the 5000 sent by the phone was refused in both phases and
  // must have left no trace.
  await admin('play', {scores: {[challenge_id]: 5000}});
  expect((await phone.ask('get_rank_list', {challenge_id})).user_rank).toMatchObject({rank: 1, score: 5000});
});

test('a prize is paid once to the winner, however many devices claim it; the winner is then a champion', async () => {
  const phone = await guest();
  const add = 'mutation {addCharacter(nickname: "B") {character {user_token}}}';
  // The sibling is a second kid of the same account with a token of its own. It shows that score,
  // prize and badge belong to the kid and not to the account.
  const sibling = phoneOf((await post('graphql/v1', {query: add}, phone.token)).data.addCharacter.character.user_token);
  const challenge_id = await running(phone, 'make_ten');
  await phone.ask('add_rank_log', {challenge_id, score: 5000});
  const before = await phone.coins();
  const claim = ({ask}: typeof phone) => ask('reward_user_rank', {challenge_id});
  // The kid already leads, but until the tournament has ended there is neither a prize nor a
  // badge.
  expect([await claim(phone), await phone.isChampion()]).toEqual([undefined, false]);

  await admin('challenge', {id: challenge_id, phase: 'ended'});
  // Asked before any claim: the badge comes from the win and does not wait for the prize to be
  // fetched.
  expect([await phone.isChampion(), await sibling.isChampion()]).toEqual([true, false]);
  // The sibling has no score and is refused; of the winner's three simultaneous claims, one gets
  // the prize.
  const claims = await Promise.all([sibling, phone, phone, phone].map(claim));
  expect(claims.filter(Boolean)).toEqual([{coins: 400, dress_id_list: [], is_suit: false}]);
  expect([(await phone.coins()) - before, await sibling.coins()]).toEqual([400, 200]);
  expect(await phone.ask('get_user_challenge_list')).toMatchObject([{id: challenge_id, rank: 1, is_reward: true}]);
  expect(await sibling.ask('get_user_challenge_list')).toEqual([]);
  expect(await phone.ask('get_challenge_item', {challenge_id: String(challenge_id)})).toMatchObject({
    is_participate: true,
    is_reward: true,
  });
});

test('the sample account claims coins, an outfit, a suit, and a suit that it had', async () => {
  await admin('reset', {seed: true});
  const {data} = await post('geetest_onelogin', {token: `phone-${seedLogins.twoKids.phone}`}, '');
  const phone = phoneOf(data.user_token);
  const records: {id: number; is_reward: boolean}[] = await phone.ask('get_user_challenge_list');
  const open = records.filter(({is_reward}) => !is_reward);
  // One of the five prizes has been fetched already.
  expect([records.length, open.length]).toEqual([5, 4]);
  const won = await Promise.all(open.map(({id}) => phone.ask('reward_user_rank', {challenge_id: id})));
  const kinds = won.map(({coins, dress_id_list, is_suit}) => [coins > 0, dress_id_list.length, is_suit]);
  // Without a comparer the rows are sorted as text, so the order of the tournaments does not
  // matter. Two rows have no outfits: one prize is coins alone, the other a suit that the kid had.
  expect(kinds.toSorted()).toEqual([
    [true, 0, false],
    [true, 0, false],
    [true, 1, false],
    [true, 3, true],
  ]);
  const {data: wardrobe} = await post('graphql/v1', {query: '{dressList {id state}}'}, phone.token);
  const owned = wardrobe.dressList.filter(({state}: {state: number}) => state).map(({id}: {id: number}) => id);
  expect(owned).toEqual(expect.arrayContaining(won.flatMap(({dress_id_list}) => dress_id_list)));
});

test('likes are stored and visible to all players', async () => {
  const [one, other] = [await guest(), await guest()];
  const challenge_id = await running(one);
  const best = async ({ask}: typeof one) => (await ask('get_rank_list', {challenge_id})).leaderboard[0];
  const {user_code, like_count} = await best(one);
  expect(await one.ask('toggle_rank_like', {challenge_id, user_code})).toBe('ok');
  // The count is common to all, while `is_liked` depends on who asks.
  expect(await best(one)).toMatchObject({like_count: like_count + 1, is_liked: true});
  expect(await best(other)).toMatchObject({like_count: like_count + 1, is_liked: false});
  expect(await one.ask('toggle_rank_like', {challenge_id, user_code})).toBe('ok');
  expect(await best(other)).toMatchObject({like_count});
  expect(await one.ask('toggle_rank_like', {challenge_id, user_code: 'nobody'})).toBeUndefined();
});

test('every day some tournaments are running, including the one of sums, and others have ended recently', async () => {
  const phone = await guest();
  // Steps of 23 hours also move the time of day back by an hour each, so the list is read at nine
  // different hours.
  for (let day = 0; day < 9; day++) {
    const list: {game_id: string; end_time: number; current_time: number}[] = await phone.ask('get_challenge_list');
    const left = list.map(({end_time, current_time}) => (end_time - current_time) / 86_400);
    const games = list.filter((_, i) => left[i]! > 0).map(({game_id}) => game_id);
    expect(games).toContain('sum_race.1');
    expect(games.length).toBeGreaterThan(1);
    expect(left.filter(days => days < 0).length).toBeGreaterThan(3);
    expect(Math.min(...left)).toBeGreaterThan(-14);
    await admin('clock', {add_ms: 23 * 3_600_000});
  }
});
