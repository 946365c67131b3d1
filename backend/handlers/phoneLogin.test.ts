/** @jest-environment node */
import fs from 'node:fs';
import os from 'node:os';
import path from 'node:path';
import {Context} from '../Context';
import {Store} from '../store';
import {fields, paths} from '.';

const dir = fs.mkdtempSync(path.join(os.tmpdir(), 'codes-'));
const store = new Store(dir);
afterAll(() => fs.rmSync(dir, {recursive: true}));

const ask = <Reply>(name: string, sent: object, token?: string) =>
  (paths[name] ?? fields[name])!(sent as never, new Context(store, token, '', 'zh')) as Reply;
function proof(phone: string) {
  ask('send_code', {phone});
  return {phone, code: /\d{4}/.exec(store.inbox[0]!.text)![0]};
}
const WRONG = '验证码校验错误';

test('a code is valid for its own number, once, for ten minutes', () => {
  const first = proof('13800000001');
  expect(() => ask('code_login', {...first, phone: '13800000002'})).toThrow(WRONG);
  expect(() => ask('code_login', {phone: first.phone})).toThrow(WRONG);
  expect(ask('code_login', first)).toMatchObject({is_registered_user: true, is_account_existed: false});
  expect(() => ask('code_login', first)).toThrow(WRONG);

  const late = proof(first.phone);
  store.world.clock_ms += 601_000;
  expect(() => ask('code_login', late)).toThrow(WRONG);
  expect(() => proof('138')).toThrow('无法解析参数');
});

test("the maker's id moves to the account of the number that it is bound to, unless another one has it", () => {
  type Login = {user: {user_code: string; user_token: string}};
  const byMaker = (id: string) => ask<Login>('loginLenovo', {token: `lenovo-${id}`}).user;
  const bind = (id: string) => ask('bindLenovoToPhone', proof('13800000003'), byMaker(id).user_token);
  const {user_code} = ask<Login['user']>('code_login', proof('13800000003'));

  expect(bind('a')).toMatchObject({user: {user_code}, account: {is_registered: true, lenovo_openid: 'a'}});
  expect(byMaker('a').user_code).toBe(user_code);
  expect(() => bind('b')).toThrow('自定义错误类型');
});
