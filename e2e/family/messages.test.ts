/*
 * Checks the message centre and the service account's offer. The first test fills a child's
 * messages through admin, reads them by swiping between tabs, then replaces them and restarts to
 * see that the read state is kept and that a message's picture and game link work. The second
 * binds the account through the device page's WeChat dialog and follows the binding in the
 * server's request log.
 */
import {prepareDevices, type OpenDevice} from '../driver';
import {roadOf} from '../road';

const {openAtHome, admin, readInbox, readLog} = prepareDevices();

async function openCenter({openLink, see}: OpenDevice) {
  await openLink('Messages');
  await see('系统通知');
}

/** Swipes the top page to the left, with 20 ms of the page's clock for each move. */
async function turnPage({app, page, advance}: OpenDevice) {
  const {x, y, width, height} = (await app.getByTestId('message-pages').boundingBox())!;
  const moveTo = (part: number) => page.mouse.move(x + width * part, y + height * 0.8);
  await moveTo(0.8);
  await page.mouse.down();
  // Three moves take the pointer from 80% to 50% of the width in 60 ms of page time, so the app
  // sees a drag with a speed and not a single jump.
  for (const part of [0.7, 0.6, 0.5]) {
    await advance(20);
    await moveTo(part);
  }
  await page.mouse.up();
}

test('messages are read tab by tab, lead to a game, and their picture is saved to the album', async () => {
  const device = await openAtHome({family: 'twoKids'});
  const {page, app, see, advance, panel} = device;
  const road = roadOf(device, {readInbox});
  const selected = (name: string) => app.getByRole('tab', {name, selected: true}).filter({visible: true});

  await admin('kid', {set: {messages: 'many'}});
  await openCenter(device);
  await see(selected('学习助手'));
  await see('99+');
  await advance(1000);
  await turnPage(device);
  await see(selected('系统通知'));
  await see('第120条通知');
  // Opening both tabs must clear the badge for more than 99 unread messages.
  expect(await app.getByText('99+').count()).toBe(0);

  // Read messages stay read after a restart, beside new ones.
  await admin('kid', {set: {messages: 'usual'}});
  await panel('Restart');
  await road.seeHome();
  await openCenter(device);
  await see(selected('福利消息'));
  await advance(1000);
  await road.tap(app.getByRole('button', {name: '查看图片'}));
  await road.tap('保存到相册');
  await see('保存成功');
  expect(await page.getByLabel('Album').getByRole('img').count()).toBe(1);
  await panel('Back');
  await road.tap('去玩一局');
  await see(app.locator('[data-route=Cocos]'));
  expect(device.errors).toEqual([]);
  await device.close();
});

test('the home offers the service account, whose chat in WeChat takes the copied code', async () => {
  const device = await openAtHome({family: 'whiteList'});
  const {page, see, advance} = device;
  const road = roadOf(device, {readInbox});
  const weChat = page.getByRole('dialog', {name: 'WeChat'});
  const lastStatus = async () => {
    const {requests}: {requests: {path: string; answer?: string}[]} = await readLog();
    // find gives the first match, so the later check for true relies on the log listing the newest
    // request first.
    return requests.find(({path}) => path.endsWith('/get_tx_attention_bind_status'))?.answer;
  };

  // Set before the restart, so that the home starts with an account that is not bound.
  await admin('kid', {set: {is_bound: false}});
  await device.panel('Restart');
  await road.tap('去关注');
  await see(/^TB\d+$/);
  await advance(1000);
  expect(await lastStatus()).toContain('false');
  await road.tap('复制并打开微信');
  await see(weChat);
  await weChat.getByRole('button', {name: 'Paste'}).click();
  await weChat.getByRole('button', {name: 'Send message'}).click();
  await see(weChat.getByText(/^Bound/));
  await weChat.getByRole('button', {name: 'Back to the app'}).click();
  await advance(2000);
  expect(await lastStatus()).toContain('true');
  expect(device.errors).toEqual([]);
  await device.close();
});
