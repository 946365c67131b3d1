/// <reference types="node" />
import path from 'node:path';
import type {Browser} from 'playwright-core';
import {startBackend} from '../scripts/backend';
import {makeFolder} from '../scripts/temporaryFolder';
import type {Backend} from './backend';
import {openDevice, type OpenDevice} from './driver';
import {casesOf, caseStyle} from './galleryCases';
import {openAtHome} from './homes';

const kinds = (['zh', 'en'] as const).flatMap(build =>
  (['small', 'phone', 'tablet'] as const).map(layout => ({build, layout})),
);
const window = {width: 1750, height: 950};
async function picture(device: OpenDevice, backend: Backend, name: string) {
  const cases = casesOf(device, backend);
  await cases.open(name);
  const shot = await device.page.locator('#app').screenshot({style: caseStyle});
  for (const error of await cases.leave()) console.log(`${name}, ${device.layout}, ${device.build}: ${error}`);
  return shot;
}

/** One sheet for each case of the gallery's `Overlays` with one of `words` in its name: three sizes, both builds. */
export async function lookAtOverlays(browser: Browser, folder: string, words: string[]) {
  process.env.HOMES_FOLDER = makeFolder('homes');
  // A backend each: the English families all sign up with the same address.
  const backends = await Promise.all(kinds.map(() => startBackend()));
  const open = openDevice.bind(null, browser);
  const devices = await Promise.all(
    kinds.map((kind, index) => openAtHome(open, backends[index]!, {...kind, gallery: 'Overlays', window})),
  );
  // Painting takes most of the time, and only the screenshots need it.
  for (const {page} of devices) await page.addStyleTag({content: 'body {opacity: 0}'});

  const sheet = await browser.newPage({viewport: {width: 1600, height: 1200}});
  for (const name of await casesOf(devices[0]!, backends[0]!).names(words)) {
    const shots = await Promise.all(devices.map((device, index) => picture(device, backends[index]!, name)));
    const images = shots.map(shot => `<img src="data:image/png;base64,${shot.toString('base64')}">`);
    await sheet.setContent(`<style>
      body {display: grid; grid-template-columns: repeat(3, max-content); gap: 8px; margin: 8px; background: #556}
      img {height: 588px}
    </style>${images.join('')}`);
    const file = `Overlays-${name.replaceAll(/\W+/g, '-')}.png`;
    await sheet.screenshot({path: path.join(folder, file), fullPage: true});
    console.log(file);
  }
  for (const backend of backends) backend.stop();
}
