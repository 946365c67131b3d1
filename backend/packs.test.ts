/** @jest-environment node */
import {createHash} from 'node:crypto';
import type {PackRecord} from '../src/data/types/resources';
import {startBackend} from '../scripts/backend';

let server: Awaited<ReturnType<typeof startBackend>>;
beforeAll(async () => {
  server = await startBackend();
});
afterAll(() => server.stop());

async function post(address: string, body: object, headers = {}) {
  const reply = await fetch(server.address + address, {
    method: 'POST',
    headers: {'content-type': 'application/json', ...headers},
    body: JSON.stringify(body),
  });
  return reply.json();
}
const publish = (thing: string, variant: string) => server.admin('publish', {thing, variant});
async function pack(id: number, AppLang = 'zh'): Promise<PackRecord> {
  const query = `{resourceInfo(resource_id: ${id}) {resource_id version dependencies}}`;
  return (await post('/api/cn/graphql/v1', {query}, {AppLang})).data.resourceInfo;
}
const tree = async (version?: number, app_lang = 'zh') =>
  (await post('/api/cn/get_app_resource', {resource_key: 'velkor_press_tree', version, app_lang})).data?.tree;

/** Downloads and checks the files as the app does. */
async function download(files: {package: string; md5: string}[]) {
  const outcomes = files.map(async ({package: place, md5}) => {
    const reply = await fetch(`${server.address}/https-cdn/${place}`);
    if (!reply.ok) return reply.status;
    const sum = createHash('md5').update(new Uint8Array(await reply.arrayBuffer()));
    return sum.digest('hex') === md5 ? 'whole' : 'wrong';
  });
  return [...new Set(await Promise.all(outcomes))].join();
}

test('the tabs can be published with the newest tournament in place of another tab', async () => {
  const types = async (app_lang: string) => {
    const {data} = await post('/api/cn/get_app_resource', {resource_key: 'tab_order', app_lang});
    return data.tab.map(({type}: {type: string}) => type);
  };
  const before = [await types('zh'), await types('en')];
  await publish('tab_order', 'next');
  const after = [await types('zh'), await types('en')];
  expect(after.map((tabs, i) => tabs.filter((type: string) => !before[i]!.includes(type)))).toEqual([
    ['ChallengeFirst'],
    ['ChallengeFirst'],
  ]);
  await publish('tab_order', 'base');
});

test('a pack is offered in the published version and the language of the app', async () => {
  expect(await pack(77)).toBeNull();
  expect((await pack(-1, 'en')).dependencies[0]!.md5).not.toBe((await pack(-1)).dependencies[0]!.md5);

  const first = await pack(20001);
  const outcomes: Record<string, string> = {base: await download(first.dependencies)};
  for (const variant of ['next', 'wrong md5', 'missing file']) {
    await publish('20001', variant);
    const later = await pack(20001);
    expect(later.version).toBeGreaterThan(Number(first.version));
    const diff = later.dependencies[0]!.diff![first.dependencies[0]!.version]!;
    outcomes[variant] = await download([...later.dependencies, diff]);
  }
  expect(outcomes).toEqual({base: 'whole', next: 'whole', 'wrong md5': 'wrong', 'missing file': '404'});
  expect((await pack(20111)).dependencies[0]).toEqual(first.dependencies[0]);
});

test('a data tree is offered to apps that have an older one', async () => {
  const first = await tree();
  expect((await tree(0, 'en')).md5).not.toBe(first.md5);
  expect(await tree(first.version)).toBeUndefined();
  await publish('velkor_press_tree', 'next');
  const later = await tree(first.version);
  expect(await download([later])).toBe('whole');
  expect(await tree(later.version)).toBeUndefined();
});
