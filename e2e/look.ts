/// <reference types="node" />
// `npm run look`: pictures of the app and of the gallery's views, in both layouts and languages, under dist/look.
// `npm run look -- Quiz` takes only those with this word in their name.
import fs from 'node:fs';
import path from 'node:path';
import {startBackend} from '../scripts/backend';
import {build} from '../scripts/build';
import {buildContent} from '../scripts/content';
import {launch, openDevice} from './driver';
import {views} from './gallery/names';

const folder = path.resolve('dist/look');
const asked = process.argv[2] ?? '';

async function look() {
  await buildContent();
  await build(['web'], () => {});
  fs.mkdirSync(folder, {recursive: true});
  const [backend, browser] = await Promise.all([startBackend(), launch()]);
  for (const gallery of [undefined, ...views].filter(name => (name ?? 'App').includes(asked))) {
    for (const layout of ['phone', 'tablet'] as const) {
      for (const language of ['zh', 'en'] as const) {
        const device = await openDevice(browser, backend.address, {layout, build: language, gallery, panel: false});
        await device.advance(6000);
        const file = `${gallery ?? 'App'}-${layout}-${language}.png`;
        await device.page.locator('#app').screenshot({path: path.join(folder, file)});
        console.log(file, ...device.errors);
        await device.close();
      }
    }
  }
  await browser.close();
  backend.stop();
}
void look();
