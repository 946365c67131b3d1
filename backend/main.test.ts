/** @jest-environment node */
import {constants, publicEncrypt} from 'node:crypto';
import fs from 'node:fs';
import http from 'node:http';
import os from 'node:os';
import path from 'node:path';
import {buildSchema, type OperationDefinitionNode, parse, validate} from 'graphql';
import {requests} from '../src/managers/ApolloManager/operations';
import {SKIP_AS_PARENT} from '../src/managers/ApolloManager/operations/practice';
import {startBackend} from './main';

const dir = fs.mkdtempSync(path.join(os.tmpdir(), 'backend-test-'));
let server: Awaited<ReturnType<typeof startBackend>>;
beforeAll(async () => {
  server = await startBackend({dir});
});
beforeEach(() => post('/admin/reset'));
afterAll(async () => {
  await server.stop();
  fs.rmSync(dir, {recursive: true});
});

async function post(address: string, body: object = {}, headers = {}) {
  const reply = await fetch(server.address + address, {
    method: 'POST',
    headers: {'content-type': 'application/json', ...headers},
    body: JSON.stringify(body),
  });
  return {status: reply.status, time: Number(reply.headers.get('x-timestamp')), ...(await reply.json())};
}
const graphql = (query: string, usertoken = '', variables = {}) =>
  post('/api/cn/graphql/v1', {query, variables}, usertoken ? {usertoken} : {});
const register = async (): Promise<string> => (await post('/api/cn/register_guest')).data.user_token;

test('a request to another host name is refused', async () => {
  const statusOf = (host: string) =>
    new Promise(resolve => http.get(`${server.address}/admin`, {headers: {host}}, reply => resolve(reply.statusCode)));
  expect(await statusOf('[::1]:80')).toBe(200);
  expect(await statusOf('localhost.evil.test')).toBe(403);
});

/** The GraphQL documents in the files of a folder, except those that insert more than a constant of their file. */
const documentsIn = (folder: string) =>
  fs
    .readdirSync(folder, {recursive: true, encoding: 'utf8'})
    .filter(name => /(?<!\.test)\.(js|tsx?)$/.test(name))
    .flatMap(name => {
      const code = fs.readFileSync(path.join(folder, name), 'utf8');
      const valueOf = (constant: string) => code.match(`const ${constant} =\\s*'([^']*)'`)?.[1];
      const whole = code.replace(/\$\{(\w+)\}/g, (part, constant) => valueOf(constant) ?? part);
      return whole.match(/(?<=['`])(?![^'`]*\$\{)((query|mutation)\b[^'`]*\{|\{(\w+: )?\w+ ?[({])[^'`]*/g) ?? [];
    });
/** Sent by games, and by the script that downloads the shipped files. */
const others = [
  `mutation ($id: Int, $logs: [GenericScalar]!) {
    addCourseLessonSectionLog(course_id: $id, lesson_id: $id, level_id: $id, section_logs: $logs) {status}
  }`,
  '{resourceInfoList(resource_id_list: "6,9") {resource_id version dependencies}}',
];

test('the schema accepts everything that the app sends, and each document gets the variables that it declares', () => {
  const schema = buildSchema(fs.readFileSync('backend/schema.graphql', 'utf8'));
  const faults = (text: string) => validate(schema, parse(text)).map(({message}) => message);
  const sent = ['src', 'host/engine', 'backend/pages'].flatMap(documentsIn);
  expect([...sent, ...others, SKIP_AS_PARENT].flatMap(faults)).toEqual([]);

  // Most documents are the same for all arguments.
  const counts = {question_right: 9, question_wrong: 1, question_skip: 0, score: 92.5, stars: 2};
  const grade = {child_grade: 11, semester_id: '0', level: 7001};
  const given: {[Name in keyof typeof requests]?: Parameters<(typeof requests)[Name]>} = {
    addCharacter: [{nickname: 'A', child_grade: 11, level: 7001}],
    getAppResource: [['app_switch', 'learning_plan']],
    loginEmail: ['a@example.test', 'c2VjcmV0', true],
    receiveTaskReward: ['a "b"\n'],
    sendResetPasswdEmail: ['a@example.test'],
    setChapterTestStudyReport: [{...counts, combo: 3, comment: 'a "b"', node_id: 7, ps_id: 70, duration: 61.5}],
    setUserInfo: [{...grade, age: 5, headimgurl: '1', is_finish_guide: true, nickname: 'A', kidId: 2}],
  };
  type Ask = (...args: never[]) => {text: string; variables?: object};
  for (const [name, ask] of Object.entries<Ask>(requests)) {
    const {text, variables = {}} = ask(...((given[name as keyof typeof requests] ?? []) as never[]));
    const [operation] = parse(text).definitions as [OperationDefinitionNode];
    const declared = operation.variableDefinitions!.map(({variable}) => variable.name.value);
    expect([name, ...faults(text), ...Object.keys(variables).sort()]).toEqual([name, ...declared.sort()]);
  }
});

test("a guest's records survive a restart; another guest has none of them", async () => {
  const [token, other] = [await register(), await register()];
  const set = (key: string, data: object) => post(`/api/cn/set_user_data?&user_token=${token}`, {key, data});
  await set('user_data_count', {__id__: 3, best: 'new'});
  await set('user_data_count', {__id__: 2, best: 'late'});
  await set('count', {1: {max_score: 5}});
  await set('count', {2: {max_score: 7}});
  await set('__proto__', {1: {max_score: 1}});

  await server.stop();
  server = await startBackend({dir});
  const query = 'query ($keys: [String]!) { userData(game_key_list: $keys) { data } }';
  const keys = ['user_data_count', 'count', 'constructor', '__proto__'];
  const read = async (whose: string) => (await graphql(query, whose, {keys})).data.userData.data;
  expect(JSON.stringify(await read(token))).toBe(
    JSON.stringify({
      user_data_count: {__id__: 3, best: 'new'},
      count: {1: {max_score: 5}, 2: {max_score: 7}},
      ['__proto__']: {1: {max_score: 1}},
    }),
  );
  expect(await read(other)).toEqual({});
});

test('an address and a password turn a guest into an account, and open it on another device', async () => {
  const {server: key} = JSON.parse(fs.readFileSync('data/keys/public.json', 'utf8'));
  const login = (email: string, password: string, more = '', token = '', lasts = 60) => {
    const text = `${password}_${Math.floor(Date.now() / 1000) + lasts}`;
    const cipher = publicEncrypt({key, padding: constants.RSA_PKCS1_PADDING}, Buffer.from(text)).toString('base64');
    const fields = '{user {user_code user_token} account {is_account_existed}}';
    return graphql(`mutation {loginEmail(email: "${email}", password: "${cipher}"${more}) ${fields}}`, token);
  };
  const codeOf = async (reply: ReturnType<typeof login>) => (await reply).errors[0].extensions.code;
  const token = await register();
  const create = ', is_register: true';
  expect(await codeOf(login('a@example.test', 'red_fox'))).toBe(1401);
  expect(await codeOf(login('nowhere', 'red_fox', create))).toBe(3001);
  expect(await codeOf(login('a@example.test', 'red_fox', create, token, -1))).toBe(8001);

  const account = (await login('a@example.test', 'red_fox', create, token)).data.loginEmail;
  expect(account).toMatchObject({user: {user_token: token}, account: {is_account_existed: false}});
  expect(await codeOf(login('a@example.test', 'red_fox', create))).toBe(1403);
  expect(await codeOf(login('a@example.test', 'redfox'))).toBe(1208);

  const again = (await login('a@example.test', 'red_fox')).data.loginEmail;
  expect(again.user.user_code).toBe(account.user.user_code);
  expect(again.user.user_token).not.toBe(token);
  // Signing out here leaves the other device signed in.
  await graphql('mutation {deleteToken {status}}', token);
  const read = (whose: string) => graphql('{userData(game_key_list: []) {data}}', whose);
  expect(await codeOf(read(token))).toBe(1201);
  expect(await read(again.user.user_token)).not.toHaveProperty('errors');
});

test('refusals are ordinary replies with a code', async () => {
  const noToken = await graphql('{userData(game_key_list: []) {data}}');
  expect(noToken).toMatchObject({status: 200, errors: [{extensions: {code: 1205}}]});
  const token = await register();
  const cases = [
    ['/api/cn/get_user_data', '1205'],
    ['/api/3.0/get_user_data?&user_token=unknown', '1201'],
    [`/test-api/set_user_data?&user_token=${token}`, '1102'],
    ['/api-b/cn/toString', '1100'],
  ] as const;
  for (const [address, code] of cases) {
    expect(await post(address)).toMatchObject({status: 200, error: {code, message: expect.any(String)}});
  }
});

test('the next requests fail as requested by the lever, and the log shows them without tokens', async () => {
  const token = await register();
  const set = (key: string) => post(`/api/cn/set_user_data?&user_token=${token}`, {key, data: {done: true}});
  const read = () => graphql('{userData(game_key_list: ["refused", "lost", "late"]) {data}}', token);

  await post('/admin/next', {match: '/set_user_data', code: 1202});
  expect(await set('refused')).toMatchObject({status: 200, error: {code: '1202'}});
  await post('/admin/next', {match: '/set_user_data', lost: true});
  await expect(set('lost')).rejects.toThrow('fetch failed');
  await post('/admin/next', {match: 'userData', code: 1202, times: 2});
  for (const reply of [await read(), await read()]) {
    expect(reply).toMatchObject({status: 200, errors: [{extensions: {code: 1202}}]});
  }
  await post('/admin/next', {match: '/https-cdn/', http: 503});
  expect((await fetch(`${server.address}/https-cdn/static/health.txt`)).status).toBe(503);
  await post('/admin/next', {match: '/set_user_data', delay_ms: 80});
  const began = Date.now();
  await set('late');
  expect(Date.now() - began).toBeGreaterThanOrEqual(79);
  await post('/admin/next', {match: '/health', silent: true});
  const patience = AbortSignal.timeout(100);
  await expect(fetch(`${server.address}/api/cn/health`, {signal: patience})).rejects.toThrow('timeout');

  expect((await read()).data.userData.data).toEqual({lost: {done: true}, late: {done: true}});
  const log = await (await fetch(`${server.address}/admin/log`)).text();
  expect(JSON.parse(log).requests[0]).toMatchObject({fields: ['userData'], status: 200});
  expect(log).not.toContain(token);
  expect(await post('/admin/next', {match: 'x'}, {origin: 'http://elsewhere.test'})).toMatchObject({status: 403});
});

test('the clock moves the time of every reply, until the reset', async () => {
  const day = 86_400_000;
  await post('/admin/clock', {add_ms: day});
  expect((await graphql('{appResource {app_switch}}')).time).toBeGreaterThan(Date.now() + day - 10_000);
  await post('/admin/clock', {set: 5 * day});
  expect((await graphql('{appResource {app_switch}}')).time - 5 * day).toBeLessThan(10_000);
  await post('/admin/reset');
  expect((await graphql('{appResource {app_switch}}')).time).toBeLessThan(Date.now() + 10_000);
});

test('files are served from their folders and from nowhere else', async () => {
  const get = (asked: string) =>
    new Promise<number | undefined>(resolve =>
      // Sends the path unchanged; `fetch` would normalise it.
      http.get({port: new URL(server.address).port, path: asked}, reply => resolve(reply.resume().statusCode)),
    );
  expect(await get('/https-cdn-ali/static/health.txt')).toBe(200);
  for (const up of ['../', '..%2f', '%2e%2e%2f', '..%5c']) {
    expect(await get(`/https-cdn/static/${up.repeat(3)}package.json`)).toBeGreaterThanOrEqual(400);
  }
});
