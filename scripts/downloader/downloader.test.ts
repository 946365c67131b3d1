/** @jest-environment node */
import {execFile} from 'node:child_process';
import {createHash} from 'node:crypto';
import fs from 'node:fs';
import http from 'node:http';
import type {AddressInfo} from 'node:net';
import os from 'node:os';
import path from 'node:path';
import {text} from 'node:stream/consumers';
import {pick} from 'es-toolkit';
import {appResource, tabs} from '../../content/data/settings';
import type {CourseTree} from '../../src/data/types/course';
import {startBackend} from '../backend';
import {Downloader} from './Downloader';
import {readOptions} from './options';

let backend: Awaited<ReturnType<typeof startBackend>>;
let root: string;
let printed: jest.SpyInstance;

beforeAll(async () => {
  backend = await startBackend();
});
afterAll(() => backend.stop());
beforeEach(() => {
  root = fs.mkdtempSync(path.join(os.tmpdir(), 'download-'));
  printed = jest.spyOn(console, 'log').mockImplementation().mockClear();
});
afterEach(() => fs.rmSync(root, {recursive: true}));

const at = (file: string) => path.join(root, 'local_assets', file);
const json = (file: string) => JSON.parse(fs.readFileSync(file, 'utf8'));
const written = () =>
  fs
    .readdirSync(root, {recursive: true, withFileTypes: true})
    .flatMap(entry => (entry.isFile() ? [path.relative(at(''), path.join(entry.parentPath, entry.name))] : []))
    .toSorted();

const downloaderFor = (origin: string, args = '--platform ios --langs en-us,zh-cn') =>
  new Downloader(readOptions(args.split(' ')), {
    testBase: `${origin}/api/test`,
    devBase: `${origin}/test-api`,
    cdn: `${origin}/https-cdn/`,
    root,
  });

describe('the command', () => {
  const run = (args: string) =>
    new Promise<{code: unknown; output: string}>(resolve => {
      const env = {...process.env, SERVER: backend.address, ROOT: root};
      const command = ['--import', 'tsx', 'scripts/downloader/index.ts', ...args.split(' ')];
      execFile(process.execPath, command, {env}, (error, output) => resolve({code: error?.code ?? 0, output}));
    });

  test("writes the server's answers as the seed files of both languages", async () => {
    expect(await run('--platform android --langs en-us,zh-cn')).toMatchObject({code: 0});
    expect(written()).toEqual(
      ['appResource_en', 'appResource_zh', 'dressList_en', 'dressList_zh'].map(name => `config/graphql_${name}.json`),
    );
    expect(json(at('config/graphql_appResource_zh.json'))).toEqual({appResource: appResource});
    const dresses = 'config/graphql_dressList_en.json';
    expect(json(at(dresses))).toEqual(json(`content/out/package/local_assets/${dresses}`));
  });

  test.each([
    ['--platform web --langs zh', '--platform只支持android或者ios', 0],
    ['--platform ios', '--langs只支持en或zh或en,zh', 0],
    ['--platform ios --langs en,zh', '--langs只支持en或zh或en,zh', 4],
  ])('%s says what is wrong and fails', async (args, message, files) => {
    expect(await run(args)).toEqual({code: 1, output: expect.stringContaining(message)});
    expect(written()).toHaveLength(files);
  });

  test('fails when the server refuses, and writes no file for that query', async () => {
    await backend.admin('next', {match: 'dressList', code: 1201});
    expect(await run('--platform ios --langs zh --dev')).toEqual({code: 1, output: expect.stringContaining('resBody')});
    expect(written()).toEqual(['config/graphql_appResource_zh.json']);
    expect((await backend.readLog()).requests[0]?.path).toBe('/test-api/graphql/v1');
  });
});

test('a REST configuration is saved for each language, and no printed line shows the token', async () => {
  const downloader = downloaderFor(backend.address);
  const files = await downloader.request('/get_app_resource', {resource_key: 'tab_order'});
  expect(files).toEqual(['en', 'zh'].map(lang => at(`config/get_app_resource_tab_order_${lang}.json`)));
  expect(files.map(json)).toEqual([tabs.en, tabs.zh]);

  await expect(downloader.request('nowhere?a=1', {})).rejects.toThrow(
    `下载资源文件错误：${backend.address}/api/test/nowhere?a=1&user_token=*** {"error"`,
  );
  expect(printed.mock.calls.join().match(/user_token=\S+/g)).toEqual(['user_token=***', 'user_token=***']);
});

test('lesson configurations are downloaded for course trees of eight levels or more', async () => {
  const tree: CourseTree = json('content/out/server/base/course_tree_zh.json');
  const download = async (levels: number) => {
    const shown = tree.root.children.slice(0, levels).map(({level_id}) => String(level_id));
    const file = {...tree, root: {children: tree.root.children.slice(1, 2)}, levels: pick(tree.levels, shown)};
    fs.mkdirSync(at('resources'), {recursive: true});
    fs.writeFileSync(at('resources/tree.json'), JSON.stringify(file));
    const downloader = downloaderFor(backend.address);
    expect(await downloader.downloadResource()).toBe('downloadResource success');
    await downloader.lessonDownloads;
    return [written().length > 1, downloader.hasFailed];
  };
  expect(await download(7)).toEqual([false, false]);
  expect(await download(8)).toEqual([true, false]);
  expect(json(at('resources/resource_20001/lesson_config.json'))).toHaveProperty('sections');

  await backend.admin('publish', {thing: '20001', variant: 'missing file'});
  expect(await download(8)).toEqual([true, true]);
  expect(written()).not.toContain('resources/resource_20001/lesson_config.json');
});

describe('against a server whose replies the test sets', () => {
  const PACKAGE = 'the package';
  const md5 = createHash('md5').update(PACKAGE).digest('hex');
  let origin: string;
  let data: object;
  let last: {url?: string; headers: object; body: unknown};
  const server = http.createServer(async (request, response) => {
    const {url, method, headers} = request;
    if (method === 'GET') return void response.writeHead(url === '/https-cdn/a.zip' ? 200 : 404).end(PACKAGE);
    last = {url, headers, body: JSON.parse(await text(request))};
    const reply = url?.endsWith('/register_guest') ? {user_token: 'a+b='} : data;
    response.writeHead(200, {'content-type': 'application/json'}).end(JSON.stringify({error: 0, data: reply}));
  });
  beforeAll(async () => {
    await new Promise<void>(resolve => server.listen(0, '127.0.0.1', resolve));
    origin = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
  });
  afterAll(() => void server.close());

  test('requests carry the options and one token', async () => {
    data = {};
    const downloader = downloaderFor(origin, '--platform ios --langs en-us --dev');
    await downloader.graphql('{a {b}}', {doNotDownload: true});
    expect(last).toMatchObject({
      headers: {usertoken: 'a+b=', appversion: '99.99.99', applang: 'en', lang: 'en-us', anonymousid: '11222'},
      body: {variables: {}, query: '{a {b}}'},
    });
    for (const [given, url] of [
      ['/a', '/test-api/a?user_token=a%2Bb%3D'],
      [`${origin}/a?user_token=own`, '/a?user_token=own'],
      ['', '/api/test/graphql/v1'],
    ] as const) {
      await downloader.request(given, {platform: 'own', lang: 'fr'});
      expect(last).toMatchObject({url, body: {platform: 'own', lang: 'en', app_version: '99.99.99'}});
    }
    expect(written()).toEqual([]);
  });

  test.each([
    ['a sound package is saved', {}, 'saved', [`resources/${md5}.zip`]],
    ['an error page is not', {package: 'gone.zip'}, '404', []],
    ['a package with another md5 is not', {md5: 'abc'}, 'instead of abc', []],
    ['a name that leads out of the folder is refused', {type: 'zip/../../../evil'}, 'leads out', []],
  ])('%s', async (_, change, outcome, files) => {
    data = {resource: {a: {md5, type: 'zip', package: 'a.zip', ...change}}};
    const download = downloaderFor(origin, '--platform ios --langs zh').request('/a', {});
    expect(await download.then(() => 'saved', String)).toContain(outcome);
    expect(written()).toEqual(files);
  });
});
