/// <reference types="node" />
// `npm run bench`: prints ratios, measured side by side in one run, and the sizes of the packages.
// `npm run bench -- store` runs one of them.
import fs from 'node:fs';
import path from 'node:path';
import {chromium} from 'playwright-core';
import {startBackend} from '../backend';
import {build, openMetro} from '../build';
import {buildContent} from '../content';
import {findChromium} from '../prepare';
import {compare} from './compare';
import {openScreen, type Screen} from './opening';
import {onPage, type Place} from './page';
import {scrollBoard, scrollHome} from './scrolling';
import {printSizes} from './sizes';
import {comeBack, firstScreen} from './start';

/** `page`: the one in e2e/bench that it needs. */
type Benchmark = {page?: string; run(place: Place): Promise<void>};

const starts = ['app', 'empty'] as const;
const emptyPage = 'an empty page with the same libraries';

/** Each run takes ten seconds. */
const scrolling = {what: 'a second of scrolling: ', thread: 'all work', runs: 5};

/** Of a screen that lists some things. */
function opening(page: Screen, name: string, what: string, sides: [number, number], things: string): Benchmark {
  const texts = {name, other: `the scripting of the same with ${sides[1]} ${things}`, what: `opening ${what}: `};
  return {page, run: place => compare(texts, sides, openScreen(place, page))};
}

const benchmarks: Record<string, Benchmark> = {
  start: {
    page: 'empty',
    run: place => compare({name: 'first screen', other: emptyPage}, starts, firstScreen(place)),
  },
  comeback: {
    page: 'empty',
    async run(place) {
      const texts = {other: `the scripting of ${emptyPage}`, what: 'until the home shows: ', thread: 'all work'};
      await compare({name: 'coming back', ...texts}, starts, await comeBack(place));
    },
  },
  store: {
    page: 'store',
    run: place =>
      onPage(place, 'store', async (_, call) => {
        await call('fill()');
        const texts = {name: 'store actions', other: 'the same without write-back', what: '1,000 in ', digits: 2};
        await compare(texts, ['store', 'plain'], async side => ({time: await call(`measure('${side}')`)}));
      }),
  },
  practice: {
    page: 'practice',
    run: place =>
      onPage(place, 'practice', async (_, call) => {
        const what = `start and merge of ${await call('fill(10_000)')}: `;
        const texts = {name: 'practice logs', other: 'one parse and stringify of the same', what};
        await compare(texts, ['practice', 'plain'], async side => ({time: await call(`measure('${side}')`)}));
      }),
  },
  scrolling: {
    page: 'home',
    async run(place) {
      const home = {...scrolling, thread: 'with layout and paint'};
      const plain = 'the scripting of a plain list of the same 150 lessons';
      const bare = 'the scripting of the same home without banners and floating entry';
      await compare({...home, name: 'home, new level', other: plain}, ['path', 'plain'], scrollHome(place, false));
      await compare({...home, name: 'home, medals', other: plain}, ['path', 'plain'], scrollHome(place, true));
      await compare({...home, name: 'home, offers', other: bare}, ['offers', 'path'], scrollHome(place, false));
    },
  },
  board: {
    page: 'board',
    run(place) {
      const other = 'the scripting of a plain list of the same 100 players';
      return compare({...scrolling, name: 'tournament board', other}, ['board', 'plain'], scrollBoard(place));
    },
  },
  levels: opening('levels', 'list of levels', '15', [15, 3], 'levels'),
  wardrobe: opening('wardrobe', 'wardrobe', '600, until the first ones show', [600, 60], 'outfits'),
  reports: opening('reports', 'study reports', '1,000 on a tablet', [1000, 100], 'reports'),
  sizes: {run: printSizes},
};

async function buildPages(names: string[]) {
  const app = fs.readFileSync('dist/web/app.html', 'utf8');
  const buildPackage = await openMetro();
  for (const file of fs.readdirSync('e2e/bench')) {
    const {name} = path.parse(file);
    if (!names.includes(name)) continue;
    await buildPackage(`e2e/bench/${file}`, `dist/web/${name}.web.bundle`);
    fs.writeFileSync(`dist/web/${name}.html`, app.replaceAll(/(host|common)\.web\.bundle/g, `${name}.web.bundle`));
  }
}

async function bench(names: string[]) {
  const asked = names.flatMap(name => benchmarks[name] ?? []);
  if (asked.length < names.length) {
    console.error(`The benchmarks are: ${Object.keys(benchmarks).join(', ')}`);
    process.exit(1);
  }
  await buildContent();
  await build(['web'], () => {});
  await buildPages(asked.flatMap(({page}) => page ?? []));

  const [backend, browser] = await Promise.all([startBackend(), chromium.launch({executablePath: findChromium()})]);
  for (const {run} of asked) await run({browser, address: backend.address});
  await browser.close();
  backend.stop();
}

const names = process.argv.slice(2);
bench(names.length ? names : Object.keys(benchmarks)).then(
  () => process.exit(0),
  error => {
    console.error(error);
    process.exit(1);
  },
);
