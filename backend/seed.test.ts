/** @jest-environment node */
import fs from 'node:fs';
import os from 'node:os';
import path from 'node:path';
import type {WrongProblemCount} from '../src/data/types/practice';
import {isPassword} from './keys';
import {startBackend} from './main';
import {Store} from './store';

const dir = fs.mkdtempSync(path.join(os.tmpdir(), 'seed-test-'));
afterAll(() => fs.rmSync(dir, {recursive: true}));

const DAY = 86_400_000;
/** The stored accounts, in the order of registration. */
const saved = () => new Store(dir).accounts.toSorted((a, b) => a.doduva_id - b.doduva_id);

async function start() {
  const server = await startBackend({dir, seed: true});
  const post = async (address: string, body: object, headers = {}) => {
    const request = {method: 'POST', headers: {'content-type': 'application/json', ...headers}};
    return (await fetch(server.address + address, {...request, body: JSON.stringify(body)})).json();
  };
  return {...server, post};
}

test('the seed is created at the first start and on request; after a reset it does not return by itself', async () => {
  const logins = ['10000000001', '10000000002', '10000000003', 'parent@example.test'];
  let server = await start();
  expect(saved().map(({phone, email}) => phone ?? email)).toEqual(logins);
  await server.post('/admin/reset', {});
  await server.stop();
  server = await start();
  expect(saved()).toEqual([]);

  const now = Date.UTC(2026, 2, 2);
  await server.post('/admin/reset', {seed: true, password: 'chosen now'}, {'x-own-clock': now});
  const [family, , , english] = saved();
  expect(isPassword('chosen now', english!.password!)).toBe(true);
  const days = family!.kids[0]!.ledger!.map(({at}) => Math.round((now - at) / DAY));
  // The gift for registering, then the lessons.
  expect([days[0], days[1], days.at(-1)]).toEqual([42, 40, 1]);

  const answers = [];
  for (const phone of logins.slice(0, 3)) {
    const {user_token} = (await server.post('/api/cn/geetest_onelogin', {token: `phone-${phone}`})).data;
    const wrong = 'wrongProblemsCounter(level_id_list: [7003, 7004]) {unsolved_problem_count}';
    const query = `{characterList {user_info {child_grade}} whiteListStatus {is_demo_unlock} userCash {coin} ${wrong}}`;
    const {data} = await server.post('/api/cn/graphql/v1', {query}, {usertoken: user_token});
    const grades = data.characterList.map(({user_info}: {user_info: {child_grade: number}}) => user_info.child_grade);
    const counts = data.wrongProblemsCounter.map((level: WrongProblemCount) => level.unsolved_problem_count > 10);
    answers.push([grades, data.whiteListStatus.is_demo_unlock, data.userCash.coin > 350, ...counts]);
  }
  await server.stop();
  expect(answers).toEqual([
    [[21, 11], false, true, true, true],
    [[null], false, false, false, false],
    [[11], true, false, false, false],
  ]);
});
