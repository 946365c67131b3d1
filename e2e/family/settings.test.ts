/*
 * Works through the settings screen in two builds, the Chinese phone and the English tablet.
 * settingsOf wraps one device in the steps that both tests share; open has to come first, after
 * each restart too, because it passes the gate that leads to the screen. The phone test changes
 * settings, lets the app close and start again, and compares what was kept; the tablet test ends
 * with a sign-out.
 */
import {prepareDevices, type OpenDevice} from '../driver';
import {roadOf} from '../road';
import {passGate} from '../gate';

const {openAtHome, admin, readInbox} = prepareDevices();

/** The settings as a parent uses them. */
function settingsOf(device: OpenDevice) {
  const {app, page, see, advance} = device;
  const {tap} = roadOf(device, {readInbox});
  // Limited to the Settings route, so that a button with the same label on another route does not
  // match.
  const row = (label: string) => app.locator('[data-route=Settings]').getByRole('button', {name: label});
  return {
    tap,
    row,
    async open() {
      await device.openLink('Settings behind their gate');
      await passGate(device);
      await see(/Korin ID/);
    },
    async press(label: string) {
      await see(row(label));
      await row(label).click();
      await advance(900);
    },
    async toggle(label: string) {
      // force skips Playwright's wait for the switch to be stable and reachable; the click still
      // goes to whatever lies at that point.
      await app.getByRole('switch', {name: label}).click({force: true});
      await advance(1200);
    },
    isOn: (label: string) => app.getByRole('switch', {name: label}).isChecked(),
    clipboard: () => page.evaluate<string>('device.clipboard'),
    isWide: async () => {
      const {width, height} = (await page.locator('#app').boundingBox())!;
      return width > height;
    },
    // The app has to close itself first, so call this only after a step that makes it do so, such
    // as the change of orientation.
    async startAgain() {
      await page.getByText('The app is closed.').waitFor();
      await page.locator('#closed button').click();
      await roadOf(device, {readInbox}).seeHome();
    },
  };
}

test('Chinese phone: settings take effect at once and survive a restart', async () => {
  await admin('publish', {thing: 'app_version', variant: 'newer'});
  const device = await openAtHome({family: 'twoKids'});
  const {app, page, see, advance} = device;
  const {tap, row, open, press, toggle, isOn, clipboard, isWide, startAgain} = settingsOf(device);
  const tint = app.getByTestId('tint');
  await open();

  await press('Korin ID');
  const id = await clipboard();
  expect(id).toMatch(/^\d+$/);
  // One press each: the music, on at first, goes off and the tint comes on, which is the [false,
  // true] expected after the restart.
  await toggle('背景音乐');
  await toggle('护眼模式');
  expect(await tint.count()).toBe(1);

  // The following presses also show that the tint lets touches through.
  await press('CDN服务商');
  await tap('阿里云');
  await advance(800);
  await tap('确认');
  await press('使用时间控制');
  await tap('15分钟');
  await advance(800);
  await tap('确认');
  await see(row('使用时间控制').getByText('15分钟'));

  for (let taps = 0; taps < 5; taps++) await app.getByLabel('Logo').click();
  await tap('确定');
  await see(`请将您的KorinID告诉开发者：${id}`);
  await tap('关闭');

  await press('检查更新');
  await see(/发现新版本/);
  await tap(app.getByRole('button', {name: '关闭'}).filter({visible: true}));
  await advance(500);

  await press('屏幕方向');
  await tap('确定');
  // Begins to listen before the app starts; a wait begun after startAgain could miss the one
  // request that shows the chosen CDN in use.
  const fromAli = page.waitForRequest(/\/https-cdn-ali\//);
  await startAgain();
  await fromAli;
  expect([await isWide(), await tint.count()]).toEqual([true, 1]);
  await open();
  expect([await isOn('背景音乐'), await isOn('护眼模式')]).toEqual([false, true]);
  await toggle('护眼模式');
  expect(await tint.count()).toBe(0);
  await press('屏幕方向');
  await tap('确定');
  await startAgain();
  expect(await isWide()).toBe(false);

  await open();
  await press('退出登录');
  await tap('确定');
  await see(app.locator('[data-route=LoginLaunch]'));
  expect(device.errors).toEqual([]);
  await device.close();
});

test('English tablet: a sign-out leads to the first slides', async () => {
  await admin('publish', {thing: 'app_version', variant: 'older'});
  // The new account has taken over the guest's data, so the next guest starts without any.
  const device = await openAtHome({build: 'en', layout: 'tablet', family: 'grade1'});
  const {tap, open, press} = settingsOf(device);
  await open();
  await device.see('parent@example.com');
  await press('Check for updates');
  await device.see('You have the latest version');

  await press('Rate this app');
  await device.app.getByRole('button', {name: '5 of 5 stars'}).click({force: true});
  await tap('Rate it in the store');
  await device.advance(900);
  await passGate(device);
  // Reads only the last log entry, so nothing else may be logged between the opening of the store
  // and this check.
  expect((await device.page.evaluate<string[]>('device.log')).at(-1)).toMatch(/^opens https:/);

  await press('Log out');
  await tap('OK');
  await device.see(device.app.locator('[data-route=brand-intro]'));
  // Requests are refused, and logged, until that guest is registered.
  expect(device.errors.filter(error => !error.includes('no token'))).toEqual([]);
  await device.close();
});
