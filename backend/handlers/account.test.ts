/** @jest-environment node */
import fs from 'node:fs';
import os from 'node:os';
import path from 'node:path';
import type {LoginData} from '../../src/data/types/account';
import {Context} from '../Context';
import {Store} from '../store';
import {fields, paths} from './account';

type Character = {subid: number; user_token: string};

const dir = fs.mkdtempSync(path.join(os.tmpdir(), 'kids-'));
const store = new Store(dir);
const ask = (name: string, token?: string, sent: object = {}) =>
  (fields[name] ?? paths[name])!(sent as never, new Context(store, token, '', 'en'));
afterAll(() => fs.rmSync(dir, {recursive: true}));

test('a login with one tap turns the guest into an account, which every phone with this number then opens', () => {
  const guest = ask('register_guest') as LoginData;
  const tap = (token: string) => ask('geetest_onelogin', token, {token: 'phone-13800000001'}) as LoginData;
  const {user_code, user_token} = guest;
  expect(tap(user_token)).toMatchObject({user_code, user_token, phone: '13800000001', is_account_existed: false});
  const other = ask('register_guest') as LoginData;
  expect(tap(other.user_token)).toMatchObject({user_code, is_registered_user: true, is_account_existed: true});
  expect(() => ask('geetest_onelogin', user_token, {token: '13800000001'})).toThrow('请求第三方API错误');
});

test('a kid has one token on each phone, and its id is never used again', () => {
  const {user_token: first} = ask('register_guest') as Character;
  const add = () => (ask('addCharacter', first) as {character: Character}).character;
  const kids = (token: string) => ask('characterList', token) as Character[];
  const remove = (del_subid: number, token: string) => ask('deleteCharacter', token, {del_subid});

  const second = add();
  expect(kids(first)).toMatchObject([{subid: 1, user_token: first}, second]);
  expect(kids(second.user_token)).toEqual(kids(first));
  expect([remove(1, second.user_token), remove(2, second.user_token), remove(2, first)]).toEqual(
    [false, false, true].map(status => ({status})),
  );
  expect(add().subid).toBe(3);
  expect(() => kids(second.user_token)).toThrow('invalid token');
});
