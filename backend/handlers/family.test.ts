/** @jest-environment node */
import fs from 'node:fs';
import os from 'node:os';
import path from 'node:path';
import {verify} from '../../common/rsa';
import {settings} from '../../common/settings';
import {Context} from '../Context';
import {Store} from '../store';
import {fields, paths} from './index';

const PHONE = '13800000001';
const serverKey = settings.keys.server;

let store: Store;
beforeEach(() => {
  store = new Store(fs.mkdtempSync(path.join(os.tmpdir(), 'family-')));
});

type Reply = Record<string, unknown> & {tasks: {task_id: number; function_name: string}[]; sign: string};
const ask = (token: string, name: string, sent: object = {}) =>
  (fields[name] ?? paths[name])!(
    sent as never,
    new Context(store, token, '', 'zh', undefined, undefined, 'phone'),
  ) as Reply;
const tasksOf = (token: string) => ask(token, 'syncTasks').tasks.map(({function_name}) => function_name);
const limitsOf = (token: string) => Object.values(ask(token, 'userConfig'));

const login = (token = '') => ask(token, 'geetest_onelogin', {token: `phone-${PHONE}`}).user_token as string;

test('a change reaches each of the kid’s other devices once, signed for that device', () => {
  const [here, there] = [login(), login()];
  ask(here, 'setUserConfig', {eye_care_time: 30, eye_care_time_update_timestamp: 5});
  expect([tasksOf(here), tasksOf(there)]).toEqual([[], ['syncTimeLimitData']]);
  // A device that comes later has to learn of it too.
  expect(tasksOf(login())).toEqual(['syncTimeLimitData']);

  const {tasks, sign} = ask(there, 'syncTasks');
  const signed = (token: string) =>
    verify(`phone&${tasks.map(({task_id}) => task_id).join('_')}&${token}`, sign, serverKey);
  expect([signed(there), signed(here)]).toEqual([true, false]);

  // What changes while the device works comes again.
  ask(here, 'setUserConfig', {game_daily_limit_time: 15, game_daily_limit_time_update_timestamp: 6});
  const first = ask(there, 'setTaskSynced', {function_ids: [tasks[0]!.task_id]});
  expect(tasksOf(there)).toEqual(['syncTimeLimitData']);
  const ids = ask(there, 'syncTasks').tasks.map(({task_id}) => task_id);
  const second = ask(there, 'setTaskSynced', {failed_function_ids: ids});
  expect(tasksOf(there)).toEqual([]);
  expect(Number(second.sync_timestamp)).toBeGreaterThan(Number(first.sync_timestamp));

  ask(here, 'setUserInfo', {nickname: 'Mia'});
  ask(here, 'setUserInfo', {nickname: 'Mia'});
  expect([tasksOf(here), tasksOf(there)]).toEqual([[], ['syncUserData']]);
});

test('of two choices the later one counts, whatever order they arrive in', () => {
  const token = login();
  const choose = (minutes: number, time: number) =>
    ask(token, 'setUserConfig', {eye_care_time: minutes, eye_care_time_update_timestamp: time});
  expect(limitsOf(token)).toEqual([-1, 0, -1, 0]);
  choose(30, 20);
  choose(15, 10);
  expect(limitsOf(token)).toEqual([30, 20, -1, 0]);
});

test('an account is deleted only with the code sent to its number, and the number can then create a new one', () => {
  const token = login();
  const remove = (phone: string, validation_code: string) =>
    ask(token, 'deleteUserAccountPhone', {phone, validation_code}).status;
  ask(token, 'send_code', {phone: PHONE});
  const code = /\d{4}/.exec(store.inbox[0]!.text)![0];
  expect(remove('13800000002', code)).toBe(false);
  expect(() => remove(PHONE, 'none')).toThrow('验证码校验错误');
  expect(remove(PHONE, code)).toBe(true);
  expect(() => ask(token, 'userInfo')).toThrow('invalid token');
  expect(ask('', 'geetest_onelogin', {token: `phone-${PHONE}`}).is_account_existed).toBe(false);
});

test('the code from the app binds the account, and the family’s devices are notified', () => {
  const token = login();
  const code = ask(token, 'get_tx_attention_bind_code');
  expect(ask(token, 'get_tx_attention_bind_status')).toBe(false);
  expect(() => ask('', 'bind_service_account', {code: 'TB0'})).toThrow('验证码校验错误');
  ask('', 'bind_service_account', {code: ` ${String(code)} `});
  expect(ask(token, 'get_tx_attention_bind_status')).toBe(true);
  expect(tasksOf(token)).toEqual(['syncUserData']);
});
