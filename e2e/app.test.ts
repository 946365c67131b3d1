/*
 * Drives the app on devices that `open` provides: a test waits for texts with `see`, acts with
 * `press`, and uses `panel` for what happens outside the app, such as a lost network, a restart or
 * the back key. Each test opens its own device, checks the collected `errors` and closes the
 * device at the end.
 */
import {prepareDevices} from './driver';

const {open, admin} = prepareDevices();
// The server's behaviour is shared between tests: without the reset, the silence ordered for 999
// requests could reach the next test.
afterEach(() => admin('reset'));

test.each([
  {layout: 'phone', build: 'zh', isOnline: false, route: 'LoginLaunch', text: '开始学习', size: [390, 844]},
  {layout: 'tablet', build: 'zh', isOnline: true, route: 'LoginLaunch', text: '开始学习', size: [1280, 800]},
  {layout: 'phone', build: 'en', isOnline: true, route: 'novice-questionnaire', text: 'find us', size: [390, 844]},
  {
    layout: 'tablet',
    build: 'en',
    isOnline: false,
    route: 'novice-questionnaire',
    text: 'grade?',
    size: [1280, 800],
  },
] as const)('first start: $layout, $build, online $isOnline', async ({isOnline, route, text, size, ...options}) => {
  const {see, press, panel, app, errors, close} = await open(options);
  // The device opens online, so the start that counts offline is the one after this restart.
  if (!isOnline) {
    await panel('Cut network');
    await panel('Restart');
  }
  if (options.build === 'zh') {
    await see('同意并继续');
    await press('同意并继续');
  }
  // The logo is shown for 4 s, however fast the rest is.
  expect(await see(text)).toBeGreaterThan(3000);
  expect(await app.locator('[data-route]').getAttribute('data-route')).toBe(route);
  expect(await app.locator('#root').evaluate(root => [root.clientWidth, root.clientHeight])).toEqual(size);

  // Consent is not pressed again: after a restart the text must appear without it.
  await panel('Restart');
  await see(text);
  expect(errors).toEqual([]);
  await close();
});

test('a first start on a phone whose storage is full comes to the first screen', async () => {
  const {see, press, panel, errors, close} = await open();
  await see('同意并继续');
  await panel('Full');
  // The storage must be full before the erasure, so that the new first start cannot store
  // anything.
  await panel('Erase all data');
  await see('同意并继续');
  await press('同意并继续');
  // The launch page's look is chosen at random, since nothing is stored.
  await see(/开始学习|快速登录/);
  expect(errors.join()).toContain('copy fail');
  await close();
});

test('if the server never answers, the first start takes 8 seconds, the guest 8 more and the questions 3', async () => {
  await admin('next', {match: '/', times: 999, silent: true});
  const {see, errors, close} = await open({build: 'en'});
  // 8 + 8 + 3 makes 19 seconds, which leaves 2 to spare.
  expect(await see('find us')).toBeLessThan(21_000);
  expect(errors).toEqual([]);
  await close();
});

test('from a page that a document links to, the back key leads to the document, then to the question, and no further', async () => {
  const {app, see, press, panel, advance, errors, close} = await open();
  await see('同意并继续');
  await press('《隐私政策》');
  // Matches the titles of both documents, but not the link, whose text has brackets around it.
  const title = app.getByText(/^(儿童)?隐私政策$/);
  await see(title);
  await app.frameLocator('iframe').getByRole('link').click();
  await see('儿童隐私政策');

  // The page stays when the network goes.
  await panel('Cut network');
  await panel('Back');
  await advance(100);
  // Exactly one title may be left, that of the first document.
  expect(await title.allInnerTexts()).toEqual(['隐私政策']);
  await panel('Back');
  // The first document is already closed by the step before; this one must change nothing, so the
  // question can still be answered below.
  await panel('Back');
  await advance(100);
  expect(await app.locator('iframe').count()).toBe(0);
  await press('同意并继续');
  expect(errors).toEqual([]);
  await close();
});

test('downloaded and unpacked files survive a restart, also offline; a sound is played to its end', async () => {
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
  // Installing offline must fail with a message on the page and leave `errors` empty.
  await press('Install the game');
  await see(/failed/);
  expect(errors).toEqual([]);
  await close();
});
