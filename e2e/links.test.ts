import {seedLogins} from '../backend/seedLogins';
import {prepareDevices} from './driver';
import {passGate} from './gate';
import {roadOf} from './road';

const {openAtHome, readInbox, readLog} = prepareDevices();

test('links from all sources open their target once, also after a logout and a login', async () => {
  const device = await openAtHome({family: 'twoKids'});
  const {page, app, see, advance, panel} = device;
  const road = roadOf(device, {readInbox, login: seedLogins.twoKids});
  const choose = (name: string) => page.getByLabel('Ready links').selectOption(name);
  const webPages = app.locator('[data-route=CommonWeb]');
  const dialogs = app.locator('[data-route=dialog]');
  const webPage = app.locator('iframe').last().contentFrame();
  async function send(name: string, way = 'Open link') {
    await choose(name);
    await panel(way);
  }
  /** One press of the back key leaves the only screen that lies over the home. */
  async function expectOnlyScreen(sign: Parameters<typeof see>[0]) {
    await see(sign);
    await advance(1000);
    await panel('Back');
    await advance(2000);
    await road.seeHome();
    expect(await webPages.or(dialogs).count()).toBe(0);
  }

  // The launch link waits for the home; each step of its list waits for the one before.
  await send('List of three', 'At launch');
  for (const title of ['用户协议', '隐私政策']) {
    await see(title);
    await advance(2000);
    expect(await webPages.count()).toBe(1);
    await panel('Back');
  }
  await expectOnlyScreen('扫码加入家长群');

  // The survey lies behind the gate, on a host that gets the user code and no token.
  await send('Survey behind its gate');
  await expectOnlyScreen('请依次点击数字');
  await panel('Open link');
  await passGate(device);
  await see(webPage.getByText(/^问卷编号：[0-9a-f]{16}$/));
  await advance(1000);
  await webPage.getByRole('button', {name: '每天'}).click();
  await expectOnlyScreen(webPage.getByText('2 / 3'));

  // WeChat shows the shared mini program, and leads back with a link. Without WeChat, the app shows a message.
  await send('Mini program');
  await see(page.getByRole('dialog', {name: 'WeChat'}).getByText('pages/report/index'));
  await send('Own page with the token', 'Back with the link');
  await see(webPage.getByText(/bridge-test\.html\?user_token=./));
  await advance(1000);
  await webPage.getByRole('button', {name: 'urlNavigationService handleUrl'}).click();
  await see(dialogs);
  await advance(1000);
  await panel('Back');
  await expectOnlyScreen('Bridge test');
  await panel('No WeChat');
  await send('Mini program');
  await see('微信未安装！');

  // A push opens its link when it is tapped, also with the app closed. The next start does not repeat it.
  for (const isClosed of [false, true]) {
    await send('QRCode', 'Send as push');
    await advance(2000);
    expect(await dialogs.count()).toBe(0);
    if (isClosed) await panel('Close app');
    await panel('Tap the push');
    await expectOnlyScreen('扫码加入家长群');
  }

  // The attribution service repeats the install link at every start.
  await send('QRCode', 'Install link');
  await expectOnlyScreen('扫码加入家长群');
  const {requests}: {requests: {fields: string[]}[]} = await readLog();
  expect(requests.filter(({fields}) => fields.includes('trackAdData'))).toHaveLength(1);

  // With a parent's consent, a link for another account logs out. After the login, neither it nor the install link
  // comes again.
  await send('For another account', 'At launch');
  await see('请依次点击数字');
  // The app's start still covers the gate.
  await advance(2000);
  await passGate(device);
  await see(app.getByLabel('请输入手机号'));
  await advance(1000);
  await panel('Back');
  await road.tap('已有账号登录');
  await road.logInByCode();
  await road.seeHome();
  for (const way of ['Open link', 'Wake-up link']) {
    await send('QRCode', way);
    await expectOnlyScreen('扫码加入家长群');
  }

  // A double tap on a popup's cross presses neither the next popup's cross in the same place nor the lesson behind it.
  const close = device.button('关闭');
  await send('Popup');
  await advance(1000);
  await panel('Open link');
  await advance(1000);
  for (const left of [1, 0]) {
    await close.dblclick();
    await advance(500);
    expect([await close.count(), await app.getByText('请先完成前面的课').count()]).toEqual([left, 0]);
  }

  // A popup that is still open when the phone turns for another page fits into the window.
  await send('Popup');
  await see('每天十分钟');
  await device.openLink('zavazedev://apppage?page=parental-control&isLandscape=1');
  await see('今天的游戏时间已结束');
  await advance(1000);
  const [cross, phone] = [(await close.last().boundingBox())!, (await page.locator('#app').boundingBox())!];
  expect(cross.y + cross.height).toBeLessThanOrEqual(phone.y + phone.height);
  await close.last().click();
  await advance(500);
  expect(await app.getByText('每天十分钟').count()).toBe(0);

  expect(device.errors).toEqual([]);
  await device.close();
});
