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
  {layout: 'phone', build: 'zh', isOnline: false, route: 'LoginLaunch', text: '敬请期待', size: [390, 844]},
  {layout: 'tablet', build: 'zh', isOnline: true, route: 'LoginLaunch', text: '敬请期待', size: [1280, 800]},
  {layout: 'phone', build: 'en', isOnline: true, route: 'novice-questionnaire', text: 'Coming soon', size: [390, 844]},
  {
    layout: 'tablet',
    build: 'en',
    isOnline: false,
    route: 'novice-questionnaire',
    text: 'Coming soon',
    size: [1280, 800],
  },
] as const)('first start: $layout, $build, online $isOnline', async ({isOnline, route, text, size, ...options}) => {
  const {see, press, panel, app, errors, close} = await open(options);
  if (!isOnline) {
    await panel('Cut network');
    await panel('Restart');
  }
  if (options.build === 'zh') {
    await see('同意并继续');
    await press('同意并继续');
  }
  // The logo stands for 4 s, however fast the rest is.
  expect(await see(text)).toBeGreaterThan(3000);
  expect(await app.locator('[data-route]').getAttribute('data-route')).toBe(route);
  expect(await app.locator('#root').evaluate(root => [root.clientWidth, root.clientHeight])).toEqual(size);

  await panel('Restart');
  await see(text);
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
