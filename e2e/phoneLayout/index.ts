/// <reference types="node" />
// Where a phone would lay out the app's screens differently than the browser does:
// `STYLE_PLACES=1 node scripts/build.js web`, then `node --import tsx e2e/phoneLayout Settings Board` for the gallery's
// cases with such a word in their name, or all. Tells each cause once, and makes a picture of both layouts under
// dist/phoneLayout for the screen where it shows most. KINDS=small-en,phone-zh-412x915 names the devices, two at a time.
import fs from 'node:fs';
import os from 'node:os';
import path from 'node:path';
import {buildSync} from 'esbuild';
import type {Browser, BrowserContextOptions} from 'playwright-core';
import type {Layout} from '../../host/page/Device';
import {startBackend} from '../../scripts/backend';
import {launch, openDevice, type OpenDevice} from '../driver';
import {openAtHome} from '../homes';
import {roadOf} from '../road';
import {findCauses, type Cause} from './causes';
import type {ComparedView, PhoneLayout} from './inPage';

const folder = path.resolve('dist/phoneLayout');
const words = process.argv.slice(2);
const kinds = (process.env.KINDS ?? 'small-en,tablet-zh,phone-zh,tablet-en').split(',');

type Found = Cause & {screen: string; pictures: Buffer[]};
const found = new Map<string, Found>();
const placeOf = ({places, owners}: ComparedView) => places.at(-1) ?? `a view of ${owners.at(-1)}`;

/** Runs in the app's frame, like what it calls. */
const inPage = <Name extends keyof PhoneLayout>(name: Name) =>
  `window.phoneLayout.${name}()` as unknown as () => ReturnType<PhoneLayout[Name]>;

async function compare({page}: OpenDevice, screen: string) {
  const frame = (await (await page.locator('#app').elementHandle())!.contentFrame())!;
  const causes = findCauses(await frame.evaluate(inPage('compare')));
  const news = causes.filter(cause => {
    const former = found.get(`${placeOf(cause.view)} ${placeOf(cause.from)} ${cause.what}`);
    return !former || Math.abs(cause.points) > Math.abs(former.points) + 1;
  });
  if (!news.length) return;
  const shoot = () =>
    page.locator('#app').screenshot({style: 'body {opacity: 1 !important} [data-testid=starts] {display: none}'});
  const pictures = [await shoot()];
  await frame.evaluate(inPage('showAsOnPhone'));
  pictures.push(await shoot());
  for (const cause of news) {
    found.set(`${placeOf(cause.view)} ${placeOf(cause.from)} ${cause.what}`, {...cause, screen, pictures});
  }
}

async function visit(browser: Browser, kind: string) {
  const [layout, build, size] = kind.split('-') as [Layout, 'zh' | 'en', string?];
  const backend = await startBackend();
  const device = await openAtHome(openDevice.bind(null, browser), backend, {
    layout,
    build,
    size,
    gallery: 'Overlays',
    paint: false,
    window: {width: 1750, height: 950},
  });
  const list = device.app.getByTestId('starts');
  const choose = (name: string) => list.getByRole('button', {name, exact: true}).click();
  await choose('Overlays');
  const [, ...names] = await list.getByRole('button').allInnerTexts();
  await choose('Close');
  for (const name of names.filter(one => !words.length || words.some(word => one.includes(word)))) {
    await choose('Overlays');
    await choose(name);
    await device.advance(3000);
    await compare(device, `${name}, ${kind}`);
    for (const error of device.errors.splice(0)) console.log(`${name}, ${kind}: ${error}`);
    await device.panel('Restart');
    await roadOf(device, backend).seeHome();
  }
  await device.close();
  backend.stop();
}

async function run() {
  const {outputFiles} = buildSync({
    entryPoints: [path.join(__dirname, 'inPage.ts')],
    bundle: true,
    write: false,
    format: 'iife',
    target: 'es2022',
    logLevel: 'error',
  });
  const script = outputFiles[0]!.text;
  const homes = (process.env.HOMES_FOLDER ??= fs.mkdtempSync(path.join(os.tmpdir(), 'homes-')));
  fs.mkdirSync(homes, {recursive: true});
  fs.mkdirSync(folder, {recursive: true});
  const browser = await launch();
  /** The app calls `markStyle` while it loads, so the script has to come first. */
  const marking = Object.create(browser, {
    newContext: {
      async value(options: BrowserContextOptions) {
        const context = await browser.newContext(options);
        await context.addInitScript(script);
        return context;
      },
    },
  }) as Browser;
  while (kinds.length) await Promise.all(kinds.splice(0, 2).map(kind => visit(marking, kind)));
  await browser.close();

  const worstFirst = [...found.values()].toSorted((a, b) => Math.abs(b.points) - Math.abs(a.points));
  for (const [i, {view, from, what, points, screen, pictures}] of worstFirst.entries()) {
    const by = from === view ? '' : `, by ${placeOf(from)}`;
    console.log(`${i + 1}. ${placeOf(view)}: ${what} ${points > 0 ? '+' : ''}${points.toFixed(0)}${by} (${screen})`);
    for (const [end, picture] of Object.entries({browser: pictures[0]!, phone: pictures[1]!})) {
      fs.writeFileSync(path.join(folder, `${i + 1}-${end}.png`), picture);
    }
  }
}
void run();
