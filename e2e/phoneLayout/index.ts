/// <reference types="node" />
// `npm run layouts`: where a phone would lay out the gallery's cases differently than the browser does, or those with
// one of the given words in their name. Ends with the causes, the largest first; pictures of both layouts are under
// dist/phoneLayout. KINDS=tablet-en,phone-zh-412x915 chooses the devices.
import fs from 'node:fs';
import os from 'node:os';
import path from 'node:path';
import type {Browser} from 'playwright-core';
import {startBackend} from '../../scripts/backend';
import {makeFolder} from '../../scripts/temporaryFolder';
import {launch} from '../browser';
import {openDevice, type OpenDevice} from '../driver';
import {casesOf, caseStyle} from '../galleryCases';
import {openAtHome} from '../homes';
import type {Cause} from './causes';
import {compareWithPhone, showAsOnPhone} from './compare';
import type {ComparedView} from './inPage';

const folder = path.resolve('dist/phoneLayout');
/** In the upright position. The last one of the phones is a tablet in their layout. */
const allSizes = {
  phone: ['390x844', '360x640', '360x800', '393x852', '412x915', '800x1280'],
  tablet: ['800x1280', '752x1280', '1024x1366'],
};
const kinds = process.env.KINDS?.split(',') ?? ['phone-zh', 'tablet-zh', 'phone-en', 'tablet-en'];
const words = process.argv.slice(2);

type Found = Cause & {screen: string; picture: string};
/** By the places of its views. The largest difference of each is shown. */
const found = new Map<string, Found>();
const keyOf = ({view, from, what}: Cause) => `${placeOf(view)} ${placeOf(from)} ${what}`;
const placeOf = ({places, owners}: ComparedView) => places.at(-1) ?? `a view of ${owners.at(-1)}`;

/** A difference may stay where a comment above its style explains what a phone does. */
function isExplained({view, from}: Cause) {
  return [view, from].some(({places}) =>
    places.some(place => {
      const [file = '', line] = place.split(/:(\d+) /);
      const above = fs.readFileSync(file, 'utf8').split('\n')[Number(line) - 2];
      return /^\s*(\/\/|\/?\*).*\bphone/.test(above ?? '');
    }),
  );
}

async function compare(device: OpenDevice, screen: string) {
  const news = (await compareWithPhone(device)).filter(cause => {
    const former = found.get(keyOf(cause));
    return !isExplained(cause) && (!former || Math.abs(cause.points) > Math.abs(former.points) + 1);
  });
  if (!news.length) return;
  const picture = screen.replaceAll(/\W+/g, '-');
  const shoot = (end: string) =>
    device.page.locator('#app').screenshot({style: caseStyle, path: path.join(folder, `${picture}-${end}.png`)});
  await shoot('browser');
  await showAsOnPhone(device, () => shoot('phone'));
  for (const cause of news) {
    found.set(keyOf(cause), {...cause, screen, picture});
    console.log(describe(cause, screen));
  }
}

function describe(cause: Cause, screen: string) {
  const {view, from, what, points} = cause;
  const by = from === view ? '' : `, by ${placeOf(from)}`;
  return `${placeOf(view)}: ${what} ${points > 0 ? '+' : ''}${points.toFixed(0)}${by} (${screen})`;
}

/** While the app runs: a new start for each size would take most of the time. */
async function resize(device: OpenDevice, size: string) {
  const [width, height] = size.split('x').map(Number) as [number, number];
  const isTablet = width > 700;
  await device.page.evaluate(`device.set({width: ${width}, height: ${height}, tablet: ${isTablet}})`);
  const appSize = device.layout === 'tablet' ? {width: height, height: width} : {width, height};
  await device.app.locator('body').evaluate(`resizeApp(${JSON.stringify(appSize)})`);
  await device.advance(500);
}

/** The cases that no device has taken yet, by kind. */
const waiting = new Map<string, string[]>();
/** The browser keeps some memory of each start, so a device is replaced after this number. */
const MAX_STARTS = 50;

/** Shows cases on one device, until there are no more of its kind. */
async function visit(browser: Browser, kind: string) {
  const [layout, build, size] = kind.split('-') as [keyof typeof allSizes, 'zh' | 'en', string?];
  const sizes = size ? [size] : allSizes[layout];
  const backend = await startBackend();
  const device = await openAtHome(openDevice.bind(null, browser), backend, {
    layout,
    build,
    gallery: 'Overlays',
    paint: false,
    window: {width: 1750, height: 1400},
  });
  const cases = casesOf(device, backend);
  const all = await cases.names(words);
  const names = waiting.get(kind) ?? all;
  waiting.set(kind, names);
  // In this mode of the testers' tools, every view adapts to a new size.
  for (const app of ['quellan', 'zavazEdev']) {
    await device.page.evaluate(`localStorage['toolbox/${app}'] = '{"resolution_api_str_key": "auto"}'`);
  }
  await cases.leave();
  for (let starts = 0; starts < MAX_STARTS; starts++) {
    const name = names.shift();
    if (!name) break;
    await cases.open(name);
    for (const one of sizes) {
      await resize(device, one);
      await compare(device, `${name}, ${layout}-${build}-${one}`);
    }
    await resize(device, allSizes[layout][0]!);
    for (const error of await cases.leave()) console.log(`${name}, ${kind}: ${error.split('\n')[0]}`);
  }
  console.log(`${kind}: ${names.length} to go`);
  await device.close();
  backend.stop();
}

async function run() {
  process.env.HOMES_FOLDER ??= makeFolder('homes');
  fs.mkdirSync(process.env.HOMES_FOLDER, {recursive: true});
  fs.rmSync(folder, {recursive: true, force: true});
  fs.mkdirSync(folder, {recursive: true});
  const browser = await launch();
  const work = async (_: unknown, index: number) => {
    const isOpen = (kind: string) => waiting.get(kind)?.length !== 0;
    for (let turn = index; kinds.some(isOpen); turn++) {
      const kind = kinds[turn % kinds.length]!;
      if (isOpen(kind)) await visit(browser, kind);
    }
  };
  await Promise.all(Array.from({length: os.availableParallelism()}, work));
  await browser.close();

  const worstFirst = [...found.values()].toSorted((a, b) => Math.abs(b.points) - Math.abs(a.points));
  console.log(`\n${worstFirst.length} causes`);
  for (const cause of worstFirst) console.log(describe(cause, cause.picture));
  process.exit(worstFirst.length ? 1 : 0);
}
void run();
