/** @jest-environment node */
import fs from 'node:fs';
import os from 'node:os';
import path from 'node:path';
import {AcquiredMethod} from '../../src/data/DataType';
import type {DressItem} from '../../src/data/types/dressUp';
import {Context} from '../Context';
import {startBackend} from '../main';
import {Store} from '../store';
import {fields, paths} from '.';

const DAY = 86_400_000;
const dir = fs.mkdtempSync(path.join(os.tmpdir(), 'wardrobe-'));
const store = new Store(dir);
afterAll(() => fs.rmSync(dir, {recursive: true}));

let token = '';
const ask = <Reply>(name: string, sent: object = {}) =>
  (paths[name] ?? fields[name])!(sent as never, new Context(store, token, '', 'zh')) as Reply;
const coins = () => ask<{coin: number}>('userCash').coin;
const outfit = (id: number) => ask<DressItem[]>('dressList').find(item => item.id === id)!;
const buy = (dress_id: number) => ask<{state: string}>('buyDress', {dress_id}).state;
const register = (phone: string) =>
  ask<{user_token: string; prize?: object}>('geetest_onelogin', {token: `phone-${phone}`});
const paid = (reward: object) => ask<{coin: number}>('sync_learning_journey', {logs: [reward]}).coin;

beforeEach(() => {
  token = '';
  token = ask<{user_token: string}>('register_guest').user_token;
});

test('an outfit can be bought once, with enough coins', () => {
  const [cheap, dear] = [100, 500].map(cost => ask<DressItem[]>('dressList').find(item => item.cost === cost)!.id);
  expect([buy(dear!), buy(cheap!), buy(cheap!), coins()]).toEqual(['not_enough', 'ok', 'owned', 100]);
  expect(outfit(cheap!)).toMatchObject({state: 1, acquired_method: undefined});
  expect([buy(999), buy(NaN)]).toEqual(['not_for_sale', 'not_for_sale']);
});

test('a new account gets the gift for registering, and guests cannot take it', () => {
  expect(buy(1012)).toBe('not_for_sale');
  const {prize} = register('13900000001');
  expect([prize, coins()]).toEqual([{coins: 150, dress_id: 1012}, 350]);
  expect(outfit(1012)).toMatchObject({state: 1, acquired_method: AcquiredMethod.Reward, is_alerted: false});
  ask('setDressAlerted', {id_list: [1012, 1001]});
  expect(outfit(1012).is_alerted).toBe(true);

  expect(register('13900000001').prize).toBeUndefined();
  expect(coins()).toBe(350);
  // Another kid of the account fetches it in the shop.
  token = ask<{character: {user_token: string}}>('addCharacter').character.user_token;
  expect([buy(1012), buy(1012), coins()]).toEqual(['ok', 'owned', 200]);
});

test('a phone that buys a piece of furniture again after a lost reply pays once', () => {
  const buyPiece = (furniture_id?: number) => ask('buyFurniture', {furniture_id});
  const bought = {status: 1, remaining_coins: 100};
  expect([buyPiece(15_001), buyPiece(15_001)]).toMatchObject([bought, bought]);
  expect([buyPiece(17_001), buyPiece()]).toMatchObject([1, 2].map(() => ({status: 0, remaining_coins: 100})));
  expect(ask('furniturePurchaseState')).toMatchObject([{id: 15_001, state: 1}]);
  ask('useFurniture', {id_list: [15_001]});
  expect(ask('furnitureInUse')).toEqual({id_list: [15_001]});
});

test('a sign-in day pays its coins or its outfit once, also when two phones send it', () => {
  const state = () => ask<object>('get_sign_in_data');
  const day = (sign_in_day: number, reward: object, client_timestamp = store.now) =>
    paid({rewards: [reward], sign_in_day, client_timestamp});
  expect([day(1, {id: 1, count: 10}, store.now - DAY), day(1, {id: 1, count: 10}), state()]).toEqual([
    210,
    210,
    {is_today_rewarded: true, reward_day: 1},
  ]);
  store.world.clock_ms += DAY;
  day(2, {id: 5001});
  ask('setDressAlerted', {id_list: [5001]});
  day(2, {id: 5001}, store.now + 1);
  expect(outfit(5001)).toMatchObject({state: 1, is_alerted: true, acquired_method: AcquiredMethod.Reward});
  expect(state()).toMatchObject({reward_day: 2});
  // An invalid reward does not block the logs after it.
  expect(paid({rewards: [null, {id: 'x'}, {id: 1, count: 3}]})).toBe(213);
});

test('recent activities of a kid are counted, each lesson once', () => {
  const now = Math.floor(store.now / 1000);
  const log = (lesson_id: number, section_id: number, ago = 0) =>
    ask('addCourseLessonSectionLog', {
      lesson_id,
      section_logs: [{section_id, stars: 3, client_timestamp: now - ago * 86_400}],
    });
  log(1, 3);
  log(1, 4);
  log(2, 3, 20);
  const stage = {action_type: 'FinishStage', client_timestamp: store.now};
  ask('sync_game_action_logs', {logs: [stage, {...stage, client_timestamp: stage.client_timestamp - 8 * DAY}]});
  const count = (days?: number) => ask('recentStudyData', {days});
  expect(count()).toMatchObject({mini_course_lesson: {count: 1}, game: {count: 1}, fun_practice: {count: 0}});
  expect(count(30)).toMatchObject({mini_course_lesson: {count: 2}, game: {count: 2}});
});

test('a tester gives coins and rewards, and takes no more than there is; the head is drawn with the outfits', async () => {
  const server = await startBackend({dir: `${dir}/server`});
  const post = async (address: string, body: object, usertoken = '') => {
    const headers = {'content-type': 'application/json', usertoken};
    return (await fetch(server.address + address, {method: 'POST', headers, body: JSON.stringify(body)})).json();
  };
  const {user_code, user_token} = (await post('/api/cn/register_guest', {})).data;
  const change = (set: object) => post('/admin/kid', {user_code, set});
  const look = async () => {
    const query = '{userCash {coin} furniturePurchaseState {id acquired_method}}';
    return (await post('/api/cn/graphql/v1', {query}, user_token)).data;
  };
  await change({coins: 50, furniture: [17_001]});
  expect(await look()).toEqual({
    userCash: {coin: 250},
    furniturePurchaseState: [{id: 17_001, acquired_method: AcquiredMethod.Reward}],
  });
  await change({coins: -900});
  expect(await look()).toMatchObject({userCash: {coin: 0}});

  const head = (name: string) => fetch(`${server.address}/https-cdn/zubrix/headimgurl/${name}`);
  const [bare, dressed] = await Promise.all(
    ['1000_2000_3000_4000_5000.png', '1001_2001_3000_4000_5000__7000.png'].map(async name => (await head(name)).text()),
  );
  expect([bare, dressed].map(svg => svg!.match(/<image/g)?.length)).toEqual([1, 3]);
  expect((await head('..%2F1001.png')).status).toBe(404);
  await server.stop();
});
