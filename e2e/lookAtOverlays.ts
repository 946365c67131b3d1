/// <reference types="node" />
import fs from 'node:fs';
import os from 'node:os';
import path from 'node:path';
import type {Browser} from 'playwright-core';
import {startBackend} from '../scripts/backend';
import type {Backend} from './backend';
import {openDevice, type OpenDevice} from './driver';
import {openAtHome} from './homes';
import {roadOf} from './road';

const kinds = (['zh', 'en'] as const).flatMap(build =>
  (['small', 'phone', 'tablet'] as const).map(layout => ({build, layout})),
);
const window = {width: 1750, height: 950};
/** Long enough for every entrance. */
const WAIT = 4500;

const listOf = ({app}: OpenDevice) => app.getByTestId('starts');
const choose = (device: OpenDevice, name: string) => listOf(device).getByRole('button', {name, exact: true}).click();

async function picture(device: OpenDevice, backend: Backend, name: string) {
  await choose(device, 'Overlays');
  await choose(device, name);
  await device.advance(WAIT);
  const shot = await device.page
    .locator('#app')
    .screenshot({style: 'body {opacity: 1 !important} [data-testid=starts] {display: none}'});
  for (const error of device.errors.splice(0)) console.log(`${name}, ${device.layout}, ${device.build}: ${error}`);
  await device.panel('Restart');
  await roadOf(device, backend).seeHome();
  return shot;
}

/** One sheet for each case of the gallery's `Overlays` with one of `words` in its name: three sizes, both builds. */
export async function lookAtOverlays(browser: Browser, folder: string, words: string[]) {
  const homes = (process.env.HOMES_FOLDER = fs.mkdtempSync(path.join(os.tmpdir(), 'homes-')));
  process.setMaxListeners(20);
  // A backend each: the English families all sign up with the same address.
  const backends = await Promise.all(kinds.map(() => startBackend()));
  const open = openDevice.bind(null, browser);
  const devices = await Promise.all(
    kinds.map((kind, index) => openAtHome(open, backends[index]!, {...kind, gallery: 'Overlays', window})),
  );
  // Painting takes most of the time, and only the screenshots need it.
  for (const {page} of devices) await page.addStyleTag({content: 'body {opacity: 0}'});
  fs.rmSync(homes, {recursive: true});
  await choose(devices[0]!, 'Overlays');
  const [, ...names] = await listOf(devices[0]!).getByRole('button').allInnerTexts();
  await choose(devices[0]!, 'Close');

  const sheet = await browser.newPage({viewport: {width: 1600, height: 1200}});
  for (const name of names.filter(one => !words.length || words.some(word => one.includes(word)))) {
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
