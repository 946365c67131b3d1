import {createHash, createSign} from 'node:crypto';
import http from 'node:http';
import type {AddressInfo} from 'node:net';
import {waitFor} from '@testing-library/dom';
import {strToU8, zipSync, type Zippable} from 'fflate';
import keys from '../../data/keys/private.json';
import {device} from '../../host/libraries/device';
import {list, load, remove, write} from '../../host/libraries/files';

/** Versions of the business package: the one that came with the app, and a newer one. */
const SHIPPED = 1_752_062_254_998;
const NEXT = SHIPPED + 1;

/** Files on the CDN, by path. A number is a status, `silent` never replies, `cut` breaks off. */
let cdn: Record<string, Uint8Array | string | number> = {};
let asked: string[] = [];
let logged: string[] = [];
/** The server sends zips only after this. */
let pause: Promise<void> | undefined;
const server = http.createServer(async (request, reply) => {
  const path = request.url!.slice(1);
  if (path.startsWith('log')) {
    logged.push(path);
    return void request.destroy();
  }
  asked.push(path);
  if (path.endsWith('.zip')) await pause;
  const found = cdn[path] ?? 404;
  if (found === 'silent') return;
  if (found === 'cut') return void reply.writeHead(200, {'content-length': 99}).write('half', () => reply.destroy());
  reply.writeHead(typeof found === 'number' ? found : 200).end(typeof found === 'number' ? '' : found);
});
beforeAll(done => void server.listen(0, '127.0.0.1', done));
afterAll(done => {
  server.close(done);
  server.closeAllConnections();
});

/** Puts a package on the CDN, and returns its entry for the manifest. */
function offer(path: string, files: Zippable | string) {
  const bytes = typeof files === 'string' ? strToU8(files) : zipSync(files);
  cdn[path] = bytes;
  return {package: path, md5: createHash('md5').update(bytes).digest('hex')};
}
const read = async (path: string) => new TextDecoder().decode(await load(path));
const script = (text: string, name = 'business'): Zippable => ({
  [`${name}.android.bundle`]: strToU8(text),
  'diff_file.json': strToU8('{}'),
});
function publish(items: object, key = keys.update) {
  const text = JSON.stringify(items);
  const sign = createSign('sha256').update(text).sign(key, 'base64');
  cdn['update/manifest.android.json'] = JSON.stringify({items: text, sign});
}

// The phone persists when the app's process ends. It is loaded only once, like all libraries without state, because
// that takes long.
const lasting = [
  'react-native',
  'react-native-blob-util',
  'react-native-zip-archive',
  'react-native-device-info',
  '@react-native-community/netinfo',
  'es-toolkit',
  '../rsa',
];
for (const name of lasting) {
  const library = require(name);
  jest.doMock(name, () => library);
}
const {NativeModules} = require('react-native');

const business = {App: () => null, checkHdMode() {}, setHdMode() {}, calcAppSize() {}};

/**
 * Does what a package of an older build does: defines its modules and runs the first one, without checking that the
 * others exist.
 */
function runModules(needed: number) {
  globalThis.moduleTable?.set(3, {dependencyMap: [needed, null]});
  globalThis.__r?.(3);
}

/**
 * Starts a new process, with the stored data but nothing in memory. Business packages are texts, and `run` returns the
 * one that runs. "broken" does not register its root, "deadly" never finishes. A text that ends with a number needs the
 * module with that id: 1 is in the shipped start-up package, 2 in an installed one.
 */
async function start() {
  jest.resetModules();
  const isUpdated = localStorage.getItem('store/store_rn_update_path_common') !== null;
  globalThis.moduleTable = new Map([[isUpdated ? 2 : 1, {}]]);
  const {loadStorage}: typeof import('../../host/libraries/mmkv') = require('../../host/libraries/mmkv');
  await loadStorage();
  const {settings}: typeof import('../settings') = require('../settings');
  const address = `http://127.0.0.1:${(server.address() as AddressInfo).port}/`;
  Object.assign(settings, {log: `${address}log`, api: `${address}api`, cdn: {...settings.cdn, default: address}});
  const {Update, getWritablePath}: typeof import('./index') = require('./index');
  const {loadBusiness, registerBusiness}: typeof import('../packages') = require('../packages');

  const ran: string[] = [];
  function runText(text: string) {
    ran.push(text);
    if (text === 'deadly') return new Promise(() => {});
    if (/\d$/.test(text)) runModules(Number(text.at(-1)));
    else if (text !== 'broken') registerBusiness(business);
  }
  globalThis.__r = () => registerBusiness(business);
  let restart = () => {};
  const restarted = new Promise<void>(resolve => (restart = resolve));
  Object.assign(NativeModules.ZorNativeModule, {
    loadScriptFromFile: async (path: string) => runText(await read(path)),
    loadScriptFromAsset: async () => runText(shipped),
    restart() {
      restart();
      return new Promise(() => {});
    },
  });
  const run = async () => {
    await loadBusiness();
    return ran.at(-1);
  };
  const check = () => Update.checkUpdate().catch((error: Error) => error);
  return {Update, run, ran, check, restarted, getWritablePath};
}

/** Starts the app as a user does, including its restarts. Returns the packages that ran, for each process. */
async function launch() {
  const runs = [];
  for (let isOver = false; !isOver;) {
    const {run, ran, check, restarted} = await start();
    await check();
    isOver = await Promise.race([run().then(() => true), restarted.then(() => false)]);
    runs.push(ran);
  }
  return runs;
}

/** The business package that came with the app. */
let shipped = 'shipped';
const reinstall = async () => {
  shipped = 'shipped';
  localStorage.clear();
  await remove('/data');
};
beforeAll(() => void jest.spyOn(console, 'log').mockReturnValue());
beforeEach(async () => {
  await reinstall();
  cdn = {};
  asked = [];
  logged = [];
});
afterEach(() => device.set({network: 'wifi', freeBytes: 9_000_000_000}));

/** A forced update of the business package. */
const forced = (version: number, zip: object) => ({business: {version, force_update_version: version, ...zip}});

test.each<[string, () => void]>([
  ['the network is gone', () => device.set({network: 'none'})],
  ['the list is not there', () => (cdn['update/manifest.android.json'] = 500)],
  ['the list is an HTML page', () => (cdn['update/manifest.android.json'] = '<html>')],
  ['the list is signed with another key', () => publish(forced(NEXT, offer('a.zip', script('foreign'))), keys.server)],
  ['the zip is missing', () => publish(forced(NEXT, {package: 'none.zip', md5: '0'}))],
  ['the line breaks', () => (cdn['a.zip'] = 'cut')],
  ['the zip is another one', () => offer('a.zip', script('foreign'))],
  ['the zip is broken', () => publish(forced(NEXT, offer('a.zip', 'no zip')))],
  ['the zip leads outside', () => publish(forced(NEXT, offer('a.zip', {...script('foreign'), '../x': strToU8('x')})))],
  [
    'the zip tells nothing of its assets',
    () => publish(forced(NEXT, offer('a.zip', {'business.android.bundle': strToU8('foreign')}))),
  ],
  ['the disk is full', () => device.set({freeBytes: 0})],
  ['the disk is full while unpacking', () => device.set({freeBytes: 2000})],
])('%s: the app starts with the old package, and the next start installs the update', async (_, disturb) => {
  const good = () => publish(forced(NEXT, offer('a.zip', script('good'.padEnd(10_000)))));
  good();
  disturb();
  const {Update, run, check} = await start();
  await check();
  expect(await run()).toBe('shipped');
  expect(Update.getCurrentBusinessBundleVersion()).toBe(SHIPPED);

  device.set({network: 'wifi', freeBytes: 9_000_000_000});
  good();
  const next = await start();
  expect(await next.check()).toBeUndefined();
  expect(await next.run()).toMatch(/^good/);
  expect(next.Update.getCurrentBusinessBundleVersion()).toBe(NEXT);
});

const opened = new Promise<IDBDatabase>(resolve => {
  const request = indexedDB.open('files', 1);
  request.onupgradeneeded = () => request.result.createObjectStore('files');
  request.onsuccess = () => resolve(request.result);
});

/**
 * Lets the phone store this many changes of its store and files, and fail on all later ones. Returns a function that
 * ends this, and says whether there were later ones.
 */
async function killAfter(changes: number) {
  let left = changes;
  const guard = <Input extends unknown[], Output>(
    real: (...input: Input) => Output,
    isChange = (..._: Input) => true,
  ) =>
    function (this: unknown, ...input: Input) {
      if (isChange(...input) && left-- <= 0) throw new Error('killed');
      return real.apply(this, input);
    };
  const store = Storage.prototype;
  const files: IDBDatabase = Object.getPrototypeOf(await opened);
  const {setItem, removeItem} = store;
  const {transaction} = files;
  const spies = [
    jest.spyOn(store, 'setItem').mockImplementation(guard(setItem)),
    jest.spyOn(store, 'removeItem').mockImplementation(guard(removeItem)),
    jest.spyOn(files, 'transaction').mockImplementation(guard(transaction, (_, mode) => mode === 'readwrite')),
  ];
  return () => {
    for (const spy of spies) spy.mockRestore();
    return left < 0;
  };
}

test('if the app is killed after any change of an update, it still starts, and then installs the whole update', async () => {
  const files = {...script('good'), 'assets_outside_src/图/a.txt': strToU8('a')};
  publish(forced(NEXT, offer('a.zip', files)));
  let wasKilled = true;
  for (let changes = 0; wasKilled; changes++) {
    await reinstall();
    const first = await start();
    const revive = await killAfter(changes);
    await first.check();
    wasKilled = revive();

    const next = await start();
    expect(await next.run()).toMatch(/shipped|good/);
    expect(await next.check()).toBeUndefined();
    expect(await next.run()).toBe('good');
    expect(await read(next.getWritablePath('rn_update/assets_outside_src/图/a.txt'))).toBe('a');
  }
});

test('an update leaves no archive behind, and the next one deletes the versions of which nothing is used', async () => {
  const picture = {'diff_file.json': strToU8('{"drawable-mdpi/a.png":1}')};
  const offers = [{...script('first'), ...picture}, script('second'), script('third'), script('fourth')];
  for (const [i, files] of offers.entries()) {
    publish(forced(NEXT + i, offer(`${i}.zip`, files)));
    await launch();
  }
  const {getWritablePath} = await start();
  expect(await list(getWritablePath('rn_update/business'))).toEqual([0, 2, 3].map(i => String(NEXT + i)));
  expect(await list(getWritablePath(''))).toEqual(['rn_update']);
});

test('a server that never replies delays the start by 8 seconds', async () => {
  cdn['update/manifest.android.json'] = 'silent';
  const {check} = await start();
  jest.useFakeTimers();
  const ended = jest.fn();
  const checked = check().then(ended);
  await jest.advanceTimersByTimeAsync(7999);
  expect(ended).not.toHaveBeenCalled();
  await jest.advanceTimersByTimeAsync(1);
  await checked;
  jest.useRealTimers();
  expect(ended).toHaveBeenCalledWith(new Error('The operation was timed out'));
});

test("concurrent checks download a silent update once, and don't wait for it", async () => {
  const brought = {'drawable-mdpi/a.png': 1, 'assets_outside_src/drawable-mdpi/b.png': 1};
  const diff = {[SHIPPED]: offer('diff.zip', {'diff_file.json': strToU8(JSON.stringify(brought))})};
  publish({business: {version: NEXT, ...offer('a.zip', script('good')), diff}});
  let go = () => {};
  pause = new Promise(resolve => (go = resolve));
  const {Update, run, check} = await start();
  expect(await Promise.all([check(), check(), check()])).toEqual([undefined, undefined, undefined]);
  expect(Update.getBundleVersion('business', 0)).toBe(SHIPPED);
  go();
  await waitFor(() => expect(Update.getBundleVersion('business', 0)).toBe(NEXT));
  expect(asked.filter(path => path.endsWith('.zip'))).toEqual(['diff.zip']);

  // The update contains pictures but no script: the previous script stays in use, and a phone finds the pictures.
  const {Image}: typeof import('react-native') = require('react-native');
  const setCustomSourceTransformer = jest.fn();
  Object.assign(Image, {resolveAssetSource: {setCustomSourceTransformer}});
  expect(await run()).toBe('shipped');
  const [find] = setCustomSourceTransformer.mock.lastCall;
  const place = (name: string, isLoadedFromFileSystem = true) =>
    find({
      isLoadedFromFileSystem: () => isLoadedFromFileSystem,
      drawableFolderInBundle: () => ({uri: `file://drawable-mdpi/${name}.png`}),
      resourceIdentifierWithoutScale: () => ({uri: name}),
    })?.uri;
  expect([place('a'), place('b'), place('c'), place('c', false)]).toEqual([
    `file:///data/files/rn_update/business/${NEXT}/drawable-mdpi/a.png`,
    'file:///data/files/rn_update/assets_outside_src/drawable-mdpi/b.png',
    'c',
    undefined,
  ]);
});

test('the shipped package runs again when the app was updated, or when the installed files or their list are damaged', async () => {
  const old = await start();
  old.Update.setBundlePath('business', 'rn_update/business/1');
  old.Update.setBundleVersion('business', 1);
  localStorage.setItem('store/store_rn_update_local_assets_map', JSON.stringify('{"half'));
  const {Update, run, check} = await start();
  expect(await run()).toBe('shipped');
  expect(Update.getCurrentBusinessBundleVersion()).toBe(SHIPPED);

  publish(forced(NEXT, offer('a.zip', script('good'))));
  await check();
  await remove(`/data/files/rn_update/business/${NEXT}`);
  expect(await run()).toBe('shipped');
  await check();
  expect(await run()).toBe('good');
});

test.each([
  [SHIPPED - 1, 'shipped'],
  [NEXT, 'good'],
])('with an updated start-up package, the newer business package runs (installed: %i)', async (version, expected) => {
  const {Update, getWritablePath} = await start();
  await write([[getWritablePath('installed/business.android.bundle'), new TextEncoder().encode('good')]]);
  Update.setBundlePath('common', 'installed');
  Update.setBundlePath('business', 'installed');
  Update.setBundleVersion('business', version);
  const {run} = await start();
  expect(await run()).toBe(expected);
});

test('a failed package is replaced by the shipped one, and tried again with a new start-up package', async () => {
  const {business: broken} = forced(NEXT, offer('a.zip', script('broken')));
  const common = {version: NEXT, force_update_version: NEXT, ...offer('common.zip', {'diff_file.json': strToU8('{}')})};
  const starts = [];
  const both = {common, business: broken};
  for (const items of [{business: broken}, {business: broken}, both, both]) {
    publish(items);
    starts.push(await launch());
  }
  expect(starts).toEqual([[['broken', 'shipped']], [['shipped']], [['shipped']], [['broken', 'shipped']]]);
});

test('packages that need each other run only together, and until then the shipped ones run', async () => {
  shipped = 'shipped, needs 1';
  const {business: good} = forced(NEXT, offer('a.zip', script('good, needs 2')));
  const common = {version: NEXT, force_update_version: NEXT, ...offer('common.zip', script('', 'common'))};
  const starts = [];
  const [alone, both] = [{business: good}, {common, business: good}];
  for (const items of [{common}, {common}, {common}, alone, alone, both, {}]) {
    publish(items);
    starts.push(await launch());
  }
  expect(starts).toEqual([
    // Installed while the old one runs.
    [[shipped]],
    [[shipped], [shipped]],
    [[shipped]],
    [['good, needs 2', shipped]],
    [[shipped]],
    [[], ['good, needs 2']],
    [['good, needs 2']],
  ]);
});

test('a forced start-up package is installed only together with the business package of its build', async () => {
  const {business: old} = forced(NEXT, offer('a.zip', script('old, needs 1')));
  const common = {version: NEXT, force_update_version: NEXT, ...offer('common.zip', script('', 'common'))};
  const next = {version: NEXT + 1, ...offer('b.zip', script('new, needs 2'))};
  const zip = cdn['b.zip']!;
  cdn['b.zip'] = 500;
  const starts = [];
  for (const items of [{business: old}, {common, business: next}, {common, business: next}]) {
    publish(items);
    starts.push(...(await launch()));
  }
  cdn['b.zip'] = zip;
  expect([...starts, ...(await launch())]).toEqual([
    ['old, needs 1'],
    ['old, needs 1'],
    ['old, needs 1'],
    ['new, needs 2'],
    ['new, needs 2'],
  ]);
});

test("a full phone, which can't remove the path of a failed package, runs the shipped one", async () => {
  publish(forced(NEXT, offer('a.zip', script('broken'))));
  const {check} = await start();
  await check();
  device.set({freeBytes: 0});
  expect([await launch(), await launch()]).toEqual([[['broken', 'shipped']], [['broken', 'shipped']]]);
});

test('only bytecode that the engine reads is installed, and runs after an update of the app', async () => {
  const item = (version: number, bytecode_version?: number) => ({
    ...forced(version, offer(`${version}.zip`, script(`for ${bytecode_version}:`))).business,
    bytecode_version,
  });
  const texts = [];
  for (const [engine, offered] of [
    [98, item(NEXT)],
    [98, item(NEXT + 1, 97)],
    [98, item(NEXT + 2, 98)],
    [99, item(NEXT + 2, 98)],
  ] as const) {
    globalThis.bytecodeVersion = engine;
    publish({business: offered});
    texts.push(await launch());
  }
  globalThis.bytecodeVersion = undefined;
  expect(texts.flat(2)).toEqual(['shipped', 'shipped', 'for 98:', 'shipped']);
});

test("a package that has crashed two starts in a row isn't run a third time, but a newer one is", async () => {
  const deadly = forced(NEXT, offer('a.zip', script('deadly')));
  const mended = forced(NEXT + 1, offer('b.zip', script('mended')));
  for (const [items, texts] of [
    [deadly, ['deadly']],
    [deadly, ['deadly']],
    [deadly, ['shipped']],
    [mended, ['mended']],
  ] as const) {
    publish(items);
    const {run, ran, check} = await start();
    await check();
    void run();
    await waitFor(() => expect(ran).toEqual(texts));
  }
});

test('a log line arrives complete, with the id of the install and the time in the foreground', async () => {
  const clock = jest.spyOn(Date, 'now').mockReturnValue(1_800_000_000_000);
  const {Update} = await start();
  const pass = (ms: number) => clock.mockReturnValue(Date.now() + ms);
  pass(1000);
  device.set({appState: 'inactive'});
  device.set({appState: 'background'});
  pass(60_000);
  device.set({appState: 'active'});
  pass(500);
  Update._checkClientLogId();
  const id = Update.getClientLogId();
  expect(id).toMatch(/^android-1800000061500-\d{1,4}$/);

  const reason = 'url : a?b=1&c=100%+#2,\n"图"';
  Update.log(reason);
  await waitFor(() => expect(logged).toHaveLength(1));
  const {pathname, searchParams} = new URL(logged[0]!, 'http://log');
  expect(pathname).toBe('/log/logstores/log_web/track');
  expect(Object.entries(Object.fromEntries(searchParams))).toEqual([
    ['APIVersion', '0.6.0'],
    ['app', 'Zubrix'],
    ['fail_reason', reason],
    ['time', '1800000061500'],
    ['my_client_log_id', id],
    ['elapsedTime', '1.5'],
  ]);
  clock.mockRestore();

  const later = await start();
  later.Update._checkClientLogId();
  expect(later.Update.getClientLogId()).toBe(id);
});

test('the network probe tries 11 times for all callers together, and accepts any reply', async () => {
  const {Update} = await start();
  const ask = () => Update.checkNetWorkPermission();
  device.set({network: 'none'});
  jest.useFakeTimers();
  const answers = Promise.all([ask(), ask()]);
  await jest.advanceTimersByTimeAsync(10 * 200);
  expect(await answers).toEqual([false, false]);
  jest.useRealTimers();
  expect(console.log).toHaveBeenCalledWith(expect.stringMatching('failCount'), 11);

  device.set({network: 'wifi'});
  cdn['api/cn/health'] = 500;
  expect(await ask()).toBe(true);
  expect(await ask()).toBe(true);
  expect(asked).toEqual(['api/cn/health']);
});
