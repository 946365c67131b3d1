import {createHash} from 'node:crypto';
import {isEqual, mapValues, noop, range} from 'es-toolkit';
import {strFromU8, strToU8, zipSync} from 'fflate';
import {device} from '../../../host/libraries/device';
import type * as PhoneFiles from '../../../host/libraries/files';
import {loadStorage} from '../../../host/libraries/mmkv';
import {Random} from '../../../content/questions/Random';
import {Config} from '#/common/Config';
import type {PackRecord} from '#/data/types/resources';
import {DataDB} from '#/service/DataDB';
import {ResourceManager} from './index';

// Imports are read at each use, because a simulated restart replaces the modules.

const SEEDS = Number(process.env.SEEDS ?? 20);

// ───── What the server offers ─────

/** Text by path. */
type Texts = Record<string, string>;

const cdn = new Map<string, Uint8Array<ArrayBuffer>>();
function publish(file_type: string, contents: Uint8Array) {
  const md5 = createHash('md5').update(contents).digest('hex');
  const name = `${md5}.${file_type}`;
  cdn.set(name, new Uint8Array(contents));
  return {file_type, md5, package: name};
}
function publishZip(texts: Texts) {
  const files = mapValues(texts, text => strToU8(text));
  return publish('zip', zipSync(files, {mtime: 1e12}));
}

/** One file changes in each edition, one in every fourth, and one alternates between two texts. */
const contentsOf = (name: string, edition: number): Texts => ({
  'new.txt': `${name} ${edition}`,
  'slow.txt': `${name} ${Math.floor(edition / 4)}`,
  'back.txt': `${name} ${edition % 2}`,
});
function archive(name: string, version: number) {
  const texts = Object.entries(contentsOf(name, version));
  const diffs = range(1, version).map(base => {
    const old = contentsOf(name, base);
    return [base, publishZip(Object.fromEntries(texts.filter(([file, text]) => text !== old[file])))];
  });
  return {...publishZip(Object.fromEntries(texts)), version, diff: Object.fromEntries(diffs)};
}
const game = (game_key: string, version: number) => ({...archive(game_key, version), type: 'cocos' as const, game_key});

/** The base of all games, which ships with the app. */
const BASE = 6;
/** Both need the same files. */
const LESSONS = [1, 2];
const ids = [BASE, ...LESSONS];

const lesson = (id: number, version: number) => [
  game('topic', version),
  {...archive('pictures', version), unzip_path: `resource_${id}/pictures`},
  {...publish('json', strToU8(`${version}`)), version, file_name: 'config.json'},
];
const packOf = (resource_id: number, version: number): PackRecord => ({
  resource_id,
  version,
  dependencies: resource_id === BASE ? [game('maingame', version)] : lesson(resource_id, version),
});
/** By edition and id. */
const packs = range(9).map(version => Object.fromEntries(ids.map(id => [id, packOf(id, version)])));

/** The complete folders of a phone that has this edition. */
function foldersOf(version: number): Record<string, Texts> {
  const installed = (name: string) => ({...contentsOf(name, version), 'version.json': `${version}`});
  const pictures = Object.entries(contentsOf('pictures', version)).map(([name, text]) => [`pictures/${name}`, text]);
  const files = {...Object.fromEntries(pictures), 'config.json': `${version}`};
  return {
    'UpdateAssets/subpackages/maingame': installed('maingame'),
    [`UpdateAssets/subpackages/topic/${version}`]: installed('topic'),
    ...Object.fromEntries(LESSONS.map(id => [`ResourcePack/resource_${id}`, files])),
  };
}

let edition = 1;
function answer({pathname}: URL, body?: unknown) {
  if (pathname === '/graphql') {
    const {resource_id} = JSON.parse(String(body)).variables;
    return JSON.stringify({data: {resourceInfo: packs[edition]![resource_id]}});
  }
  const name = pathname.split('/').at(-1)!;
  if (name === 'all_resource_info_zh.json') return JSON.stringify({[BASE]: packs[1]![BASE]});
  const isThere = !pathname.startsWith('/android_asset/') || name === packs[1]![BASE]!.dependencies[0]!.package;
  return isThere ? cdn.get(name) : undefined;
}

// ───── The phone ─────

const diskTroubles = ['kill', 'disk fault', 'full disk'];
const troubles = [...diskTroubles, 'cut connection', 'damaged file', 'missing file'];

const forEver = new Promise<never>(noop);
let app = {isDead: false, die: noop, end: forEver as Promise<void>};

type Run = (...input: never[]) => Promise<unknown>;
type Bytes = PhoneFiles.Bytes;
/** What each change leaves on the disk when a kill or a disk fault interrupts it. */
const halves = ({write, load, list, remove}: typeof PhoneFiles): Partial<Record<string, Run>> => {
  const half = (path: string, bytes: Bytes): [string, Bytes] => [path, bytes.slice(0, bytes.length / 2)];
  return {
    move: async () => {},
    makeFolder: async () => {},
    copy: async (from: string, to: string) => write([half(to, await load(from))]),
    write: (files: [string, Bytes][]) =>
      write(files.slice(0, Math.ceil(files.length / 2)).map((file, i, all) => (all[i + 1] ? file : half(...file)))),
    async remove(path: string) {
      const [first] = await list(path);
      if (first) await remove(`${path}/${first}`);
    },
  };
};

/** The trouble comes with the `step`th change of the disk in this folder, or with the `step`th request. */
async function start(trouble = '', step = 0, folder = '') {
  app.die();
  let die = noop;
  const end = new Promise<void>(resolve => (die = resolve));
  const own = {isDead: false, end, die: () => void ((own.isDead = true), die())};
  app = own;
  device.set({network: 'wifi'});

  let changes = 0;
  jest.resetModules();
  jest.doMock('../../../host/libraries/files', () => {
    const files = jest.requireActual<typeof PhoneFiles>('../../../host/libraries/files');
    const half = halves(files);
    const isHit = (name: string, input: unknown[]) => {
      const isChange = name in half && input.flat(2).some(path => String(path).includes(folder));
      if (!isChange || !diskTroubles.includes(trouble)) return false;
      changes++;
      return changes === step || (changes > step && trouble === 'full disk' && !['move', 'remove'].includes(name));
    };
    const meet =
      (name: string, run: Run): Run =>
      async (...input) => {
        if (own.isDead) return forEver;
        if (!isHit(name, input)) {
          const result = await run(...input);
          return own.isDead ? forEver : result;
        }
        await half[name]!(...input).catch(noop);
        if (trouble !== 'kill') throw new Error(trouble);
        own.die();
        return forEver;
      };
    /** Phones don't replace an existing folder, and not all of them replace a file. */
    const strict = (run: typeof files.move) => async (from: string, to: string) => {
      const isFree = !(await files.exists(to)) && (await files.exists(to.slice(0, to.lastIndexOf('/'))));
      if (!isFree) throw new Error(`${to} is there, or its folder is not`);
      await run(from, to);
    };
    const {address, ...operations} = {...files, move: strict(files.move), copy: strict(files.copy)};
    return {address, ...mapValues(operations, (run, name) => meet(name, run as Run))};
  });

  let requests = 0;
  window.fetch = async (input, {body, signal} = {}) => {
    const address = new URL(String(input), location.href);
    const met = address.origin !== location.origin && ++requests === step ? trouble : '';
    if (met === 'cut connection') device.set({network: 'none'});
    await new Promise(resolve => setTimeout(resolve));
    if (own.isDead) return forEver;
    signal?.throwIfAborted();
    const found = met === 'missing file' ? undefined : answer(address, body);
    return new Response(met === 'damaged file' ? found?.slice(1) : found, {status: found ? 200 : 404});
  };
  await loadStorage();
  Config.GRAPHQL_SERVICE_DOMAIN = 'http://server/graphql';
  Config.CDN_URL = 'http://server/';
  DataDB.init();
}

async function readDisk(isCleared = false) {
  const request = indexedDB.open('files', 1);
  await new Promise(resolve => (request.onsuccess = resolve));
  const task = request.result.transaction('files', 'readwrite');
  const store = task.objectStore('files');
  const [paths, contents] = [store.getAllKeys(), store.getAll()];
  if (isCleared) store.clear();
  await new Promise(resolve => (task.oncomplete = resolve));
  request.result.close();

  const folders: Record<string, Texts> = {};
  paths.result.forEach((path, i) => {
    const place = /^\/data\/files\/(.*(?:maingame|topic\/\d+|ResourcePack\/resource_\d+))\/(.*)$/.exec(String(path));
    const [, folder, name = ''] = place ?? [];
    if (!folder) return;
    folders[folder] ??= {};
    // An empty folder has an entry of its own, which ends with a slash.
    if (name && !name.endsWith('/')) folders[folder][name] = strFromU8(contents.result[i]);
  });
  return folders;
}

async function findHalves() {
  const editions = range(1, edition + 1).map(foldersOf);
  const isWhole = ([folder, texts]: [string, Texts]) => editions.some(whole => isEqual(whole[folder], texts));
  return Object.entries(await readDisk()).filter(folder => !isWhole(folder));
}

/** Loads a pack and installs its games, as pages do. */
async function open(id: number) {
  const pack = await new Promise<PackRecord>((onSuccess, onFail) => {
    void ResourceManager.getInstance().downloadResource(id, false, {onSuccess, onFail});
  });
  for (const file of pack.dependencies)
    if (file.type === 'cocos') await ResourceManager.getInstance().installGamePackage(file);
}
async function use() {
  await ResourceManager.getInstance().init();
  return Promise.allSettled([...ids, ...ids].map(open));
}

beforeAll(async () => {
  // Modules without state of packs load slowly, so all simulated processes share them.
  await start();
  await use();
  const isShared = (file: string) => /node_modules|ApolloManager|\/src\/(data|state)\//.test(file);
  for (const name of Object.keys(require.cache).filter(isShared)) {
    const shared = jest.requireActual(name);
    jest.doMock(name, () => shared);
  }
});
afterAll(() => app.die());

test.each(troubles)('after a %s each pack is whole or absent, and the next start repairs it', async last => {
  for (let seed = 0; seed < SEEDS / troubles.length; seed++) {
    const random = new Random(seed);
    app.die();
    localStorage.clear();
    await readDisk(true);
    edition = 1;
    for (const trouble of [random.pick(troubles), last]) {
      edition += random.whole(0, 2);
      const folder = random.pick(['', 'ResourcePack/', 'subpackages/']);
      const step = random.whole(1, diskTroubles.includes(trouble) && !folder ? 60 : 12);
      await start(trouble, step, folder);
      await Promise.race([use(), app.end]);
      expect({seed, trouble, step, folder, halves: await findHalves()}).toMatchObject({halves: []});
    }

    edition += random.whole(0, 1);
    await start();
    expect(await use()).not.toContainEqual(expect.objectContaining({status: 'rejected'}));
    expect({seed, ...(await readDisk())}).toMatchObject({seed, ...foldersOf(edition)});
  }
});
