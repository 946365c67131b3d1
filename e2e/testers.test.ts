import {prepareDevices, type OpenDevice} from './driver';
import {passGate} from './gate';

const {openAtHome, admin} = prepareDevices();

/**
 * Opens the testers' page from the settings. Its row is shown after the server has added this device to the testers'.
 */
async function openTools(device: OpenDevice) {
  const {see, openLink, advance, press} = device;
  await openLink('Settings behind their gate');
  await passGate(device);
  await see('开发者');
  await advance(1000);
  await press('开发者');
  await see('registrationId');
  await advance(1000);
}

test('testers reach their pages, draw, play and clear the device', async () => {
  await admin('testers', {device_ids: ['browser-device']});
  const device = await openAtHome();
  const {page, app, see, press, panel, advance, button, openLink, errors, close} = device;
  const top = () => app.locator('[data-route]').last().getAttribute('data-route');
  async function expectRoute(name: string) {
    await see(app.locator(`[data-route="${name}"]`));
    await advance(1500);
    expect(await top()).toBe(name);
  }
  async function open(name: string) {
    await press(name);
    await expectRoute(name);
  }
  async function goBack(to: string) {
    await panel('Back');
    await advance(1500);
    expect(await top()).toBe(to);
  }
  await openTools(device);

  await press('画板测试');
  const area = app.getByRole('img', {name: 'Drawing'});
  await see(area);
  await advance(2000);
  const {x, y} = (await area.boundingBox())!;
  await page.mouse.move(x + 120, y + 150);
  await page.mouse.down();
  await page.mouse.move(x + 200, y + 250, {steps: 4});
  await page.mouse.up();
  const [line] = await area.locator('polyline').evaluateAll(all => all.map(one => one.getAttribute('points') ?? ''));
  expect(line?.split(' ').length).toBeGreaterThan(4);
  await press('调试');
  await press('完成课节 10543');
  await press('收起');
  await button('离开').click();
  await advance(1500);
  expect(await top()).toBe('debug');

  await open('problem-test');
  await app.getByRole('textbox').fill('2');
  await press('b分组');
  await press('开始测试');
  await see(button('暂停'));
  await advance(2000);
  await button('离开').click();
  await advance(1500);
  await goBack('debug');

  await open('debug-course');
  await see('当前下载进度 : ');
  await press('section_1_1');
  await see(button('暂停'));
  await panel('3 ★');
  await see(/^\+\d+$/);
  await advance(3000);
  await button('离开').click();
  await advance(1500);
  await goBack('debug');

  await press('课节 1 的视频奖励 (finish-video)');
  await expectRoute('finish-video');
  await goBack('debug');
  await open('debug-pop-message');
  await see('你的队友');
  await goBack('debug');

  await open('debug-landscape');
  await panel('Turn');
  await advance(500);
  await see('PortraitView');
  const width = () => app.locator('#root').evaluate(root => root.clientWidth);
  const turned = await width();
  await goBack('debug');
  expect(await width()).toBeLessThan(turned);

  await open('debug1page');
  await press('Toast');
  await see('非全屏页面里面弹Toast');
  for (const [label, route] of [
    ['URLSchema: 同步练', 'Catalog'],
    ['URLSchema: 游戏', 'GameList'],
    ['URLSchema: 口算挑战', 'OralCalcList'],
    ['URLSchema: 数学科普', 'FunClassList'],
    ['Test: 带参跳转装扮系统', 'DressSystem'],
  ] as const) {
    await press(label);
    await expectRoute(route);
    await goBack('debug1page');
  }
  await press('GO Debug2Page');
  await expectRoute('debug2page');
  await press('GO Debug3Page');
  await expectRoute('debug3page');
  await press('Reset To Main');
  await advance(1500);
  expect(await top()).toBe('Main');

  await openLink('zavazedev://apppage?page=debug');
  await expectRoute('debug');
  await press('清理数据并重启');
  await see('reboot');
  await advance(1000);
  expect(await app.locator('#root').count()).toBe(0);
  await panel('Restart');
  await see('同意并继续');
  expect(errors).toEqual([]);
  await close();
});
