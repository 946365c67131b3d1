/** @jest-environment node */
import fs from 'node:fs';
import os from 'node:os';
import path from 'node:path';
import type {PushMessage} from '../../src/data/types/popup';
import {Context} from '../Context';
import {Store} from '../store';
import {fields, paths} from './index';

const DAY = 86_400_000;

test('a registered user has messages of each type; they keep their dates, and activities end by the clock', () => {
  const store = new Store(fs.mkdtempSync(path.join(os.tmpdir(), 'messages-')));
  store.testTime = Date.UTC(2026, 2, 2);
  const ask = (token: string, name: string, sent: object = {}) =>
    (fields[name] ?? paths[name])!(sent as never, new Context(store, token, '', 'zh'));
  const list = (token: string) => ask(token, 'get_push_messages') as PushMessage[];
  const guest = (ask('', 'register_guest') as {user_token: string}).user_token;
  expect(list(guest)).toEqual([]);

  const {user_token} = ask('', 'geetest_onelogin', {token: 'phone-13800000001'}) as {user_token: string};
  const first = list(user_token);
  expect(new Set(first.map(({message_type}) => message_type))).toEqual(new Set([1, 2, 3]));
  const views = [1, 2, 3].map(message_type => ask(user_token, 'viewPushMessage', {message_type}));
  expect(views).toEqual([true, true, false].map(is_alert => ({status: true, is_alert})));

  const activities = (messages: PushMessage[]) => messages.flatMap(({is_activity}) => is_activity ?? []);
  store.testTime += 4 * DAY;
  const later = list(user_token);
  expect(later.map(({push_time}) => push_time)).toEqual(first.map(({push_time}) => push_time));
  expect([activities(first), activities(later)]).toEqual([
    [true, false],
    [false, false],
  ]);
});
