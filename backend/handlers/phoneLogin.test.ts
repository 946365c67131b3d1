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

test('a code ends after five wrong tries, whatever it is asked for, and a new one works', () => {
  const own = proof('13800000004');
  const {user_token} = ask<{user_token: string}>('code_login', own);
  const phone = '+86 138 0000 0004';
  const right = proof(phone);
  const code = right.code === '0000' ? '0001' : '0000';
  for (let i = 0; i < 4; i++) expect(() => ask('code_login', {phone, code})).toThrow(WRONG);
  for (const validation_code of [code, right.code]) {
    expect(() => ask('deleteUserAccountPhone', {phone, validation_code}, user_token)).toThrow('请求超过频率限制');
  }
  expect(() => ask('bindLenovoToPhone', right, user_token)).toThrow('请求超过频率限制');
  expect(ask('code_login', proof(phone))).toMatchObject({is_account_existed: true});
});

test('new codes bring no more than fifty wrong tries a day', () => {
  const phone = '13800000006';
  for (let i = 0; i < 10; i++) {
    const code = proof(phone).code === '0000' ? '0001' : '0000';
    for (let tries = 0; tries < 9; tries++) expect(() => ask('code_login', {phone, code})).toThrow(/错误|限制/);
  }
  expect(() => proof(phone)).toThrow('请求超过频率限制');
  store.world.clock_ms += 86_400_000;
  expect(ask('code_login', proof(phone))).toMatchObject({is_account_existed: false});
});

type Login = {user_code: string; user_token: string; subid: number; is_account_existed: boolean};
const kidsOf = (token: string) =>
  ask<{subid: number; user_info: {nickname: string}}[]>('characterList', {}, token).map(
    ({subid, user_info}) => `${subid} ${user_info.nickname}`,
  );
const nameKid = (nickname: string, token: string) => ask('setUserInfo', {nickname, child_grade: 1}, token);

test.each([
  {kind: 'phone', old: ['13800000005', '+8613800000005'], typed: '138 0000 0005', now: '13800000005'},
  {kind: 'email', old: ['Dad@Example.test', 'dad@example.test'], typed: 'dad@example.TEST', now: 'dad@example.test'},
])('a family with two accounts for one $kind from before finds all kids after a login', ({kind, old, typed, now}) => {
  const tokens = old.map((contact, i) => {
    const {user_token} = ask<Login>('register_guest', {});
    nameKid(`Kid${i}`, user_token);
    Object.assign(store.session(user_token)!.account, {[kind]: contact, password: 'unproven'});
    store.world.clock_ms++;
    return user_token;
  });
  ask('send_code', {[kind]: typed});
  const {to, text} = store.inbox[0]!;
  expect(to).toBe(now);
  const login = ask<Login>('code_login', {[kind]: typed, code: /\d{4}/.exec(text)![0]}, tokens[1]);
  // The phone that asks stays with its kid.
  expect(login).toMatchObject({[kind]: now, user_token: tokens[1], subid: 2, is_account_existed: true});
  expect([kidsOf(login.user_token), kidsOf(tokens[0]!)]).toEqual([
    ['1 Kid0', '2 Kid1'],
    ['1 Kid0', '2 Kid1'],
  ]);
  expect(store.session(login.user_token)!.account.password).toBeUndefined();
});

test('the link for a new password goes to the address of the account, and its use ends all sessions', () => {
  const {user_token} = ask<Login>('register_guest', {});
  store.session(user_token)!.account.email = 'mike@example.test';
  // The sign for Kelvin, whose small letter is a "k".
  ask('sendResetPasswdEmail', {email: 'mi\u212Ae@example.test'});
  const {to, text} = store.inbox[0]!;
  expect(to).toBe('mike@example.test');
  ask('reset_password', {reset_token: text.split('#')[1], password: 'another'});
  expect(() => kidsOf(user_token)).toThrow('invalid token');
});

test("the kid of a maker's account joins the account of the number, unless that has another maker's account", () => {
  type MakerLogin = {user: Login; user_info: {subid: number}};
  const byMaker = (id: string, token?: string) => ask<MakerLogin>('loginLenovo', {token: `lenovo-${id}`}, token).user;
  const bind = (token: string, phone = '13800000003') => ask<MakerLogin>('bindLenovoToPhone', proof(phone), token);
  const {user_code, user_token} = ask<Login>('code_login', proof('13800000003'));
  nameKid('Ann', user_token);

  const tablet = byMaker('a');
  nameKid('Ben', tablet.user_token);
  store.session(tablet.user_token)!.kid.ledger = [{key: 'lesson', coins: 5, at: 1}];
  const bound = {user: {user_code, user_token: tablet.user_token}, user_info: {subid: 2, nickname: 'Ben'}};
  expect(bind(tablet.user_token)).toMatchObject({...bound, account: {is_registered: true, lenovo_openid: 'a'}});
  // The first reply may be lost.
  expect(bind(tablet.user_token)).toMatchObject(bound);
  expect(kidsOf(user_token)).toEqual(['1 Ann', '2 Ben']);
  expect(store.session(tablet.user_token)!.kid.ledger).toHaveLength(1);
  expect(byMaker('a').user_code).toBe(user_code);
  expect(() => bind(byMaker('b').user_token)).toThrow('自定义错误类型');

  // On a new tablet, the kid of the maker's account has not played yet.
  const known = ask<Login>('code_login', proof('13800000007'));
  nameKid('Cleo', known.user_token);
  const {user, user_info} = bind(byMaker('b').user_token, '13800000007');
  expect([user.user_code, user_info, kidsOf(user.user_token)]).toMatchObject([
    known.user_code,
    {nickname: 'Cleo'},
    ['1 Cleo'],
  ]);

  // The owner changes the maker's account on a tablet.
  const first = byMaker('c');
  expect(byMaker('d', first.user_token).user_code).not.toBe(first.user_code);
  expect(byMaker('c').user_code).toBe(first.user_code);
});
