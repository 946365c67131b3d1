/** @jest-environment node */
import {createHash, verify} from 'node:crypto';
import fs from 'node:fs';
import {unzipSync} from 'fflate';
import {startBackend} from '../scripts/backend';

let server: Awaited<ReturnType<typeof startBackend>>;
beforeAll(async () => {
  server = await startBackend();
});
afterAll(() => server.stop());

const publish = (thing: string, variant: string) => server.admin('publish', {thing, variant});
const {update: key} = JSON.parse(fs.readFileSync('data/keys/public.json', 'utf8'));

async function read(platform = 'android') {
  const reply = await fetch(`${server.address}/https-cdn-ali/update/manifest.${platform}.json`);
  const {items, sign} = await reply.json();
  return {items: JSON.parse(items), isSigned: verify('sha256', Buffer.from(items), key, Buffer.from(sign, 'base64'))};
}
async function download(item: {package: string; md5: string}) {
  const bytes = new Uint8Array(await (await fetch(`${server.address}/https-cdn/${item.package}`)).arrayBuffer());
  return {bytes, isWhole: createHash('md5').update(bytes).digest('hex') === item.md5};
}

test('an app finds each published package in the signed list, and nothing after a reset', async () => {
  expect(await read()).toEqual({items: {}, isSigned: true});
  await publish('business', 'newer');
  const {business: first} = (await read()).items;
  expect(first.version).toBeGreaterThan(1752062254998);
  const {bytes, isWhole} = await download(first);
  expect(isWhole).toBe(true);
  const names = Object.keys(unzipSync(bytes));
  expect(names).toEqual(expect.arrayContaining(['business.android.bundle', 'diff_file.json']));

  await publish('business', 'diff');
  await publish('common', 'forced');
  const {items, isSigned} = await read('ios');
  expect(isSigned).toBe(true);
  expect(items.common.force_update_version).toBe(items.common.version);
  expect(items.business.version).toBeGreaterThan(first.version);
  expect(Object.keys(items.business.diff)).toEqual(['1752062254998', String(first.version)]);
  const diff = await download(items.business.diff[first.version]);
  expect(diff.isWhole).toBe(true);
  expect(Object.keys(unzipSync(diff.bytes))).toContain('business.ios.bundle');

  await server.admin('reset');
  expect((await read()).items).toEqual({});
});

test('each fault affects one thing and leaves the rest intact', async () => {
  const states: Record<string, unknown> = {};
  for (const variant of ['wrong md5', 'wrong signature', 'broken zip', 'no script', 'throws']) {
    await publish('business', variant);
    const {items, isSigned} = await read();
    const {bytes, isWhole} = await download(items.business);
    let script: string | undefined;
    try {
      const file = unzipSync(bytes)['business.android.bundle'];
      script = file && (Buffer.from(file).includes('This package breaks off') ? 'breaks off' : 'runs');
    } catch {
      script = 'unreadable';
    }
    states[variant] = {isSigned, isWhole, script};
  }
  expect(states).toEqual({
    'wrong md5': {isSigned: true, isWhole: false, script: 'runs'},
    'wrong signature': {isSigned: false, isWhole: true, script: 'runs'},
    'broken zip': {isSigned: true, isWhole: true, script: 'unreadable'},
    'no script': {isSigned: true, isWhole: true, script: undefined},
    throws: {isSigned: true, isWhole: true, script: 'breaks off'},
  });
});
