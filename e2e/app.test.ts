import type {Browser} from 'playwright-core';
import {startBackend} from '../scripts/backend';
import {launch, openDevice, type DeviceOptions} from './driver';

let browser: Browser;
let backend: Awaited<ReturnType<typeof startBackend>>;
beforeAll(async () => {
  [browser, backend] = await Promise.all([launch(), startBackend()]);
});
afterAll(async () => {
  await browser.close();
  backend.stop();
});

const open = (options: DeviceOptions) => openDevice(browser, backend.address, options);

test.each([
  // Without the panel the app fills a real phone.
  {layout: 'phone', build: 'zh', text: '敬请期待', size: [390, 844], panel: false, window: {width: 390, height: 844}},
  {layout: 'tablet', build: 'en', text: 'Coming soon', size: [1280, 800]},
] as const)('the app starts on a $layout in $build', async ({text, size, ...options}) => {
  const {see, app, errors, close} = await open(options);
  await see(text);
  expect(await app.locator('#root').evaluate(root => [root.clientWidth, root.clientHeight])).toEqual(size);
  expect(errors).toEqual([]);
  await close();
});

test('what was downloaded and unpacked is there after a restart, without a network too; a sound is heard', async () => {
  const {see, press, panel, errors, close} = await open({gallery: 'Files'});
  await see('On the phone: nothing');
  await press('Install the game');
  await see(/On the phone: .*background/);
  await press('Ring');
  await see('Sound: heard');

  await panel('Cut network');
  await panel('Restart');
  await see('Sound: silent');
  await see(/On the phone: .*background/);
  await press('Install the game');
  await see(/failed/);
  expect(errors).toEqual([]);
  await close();
});
