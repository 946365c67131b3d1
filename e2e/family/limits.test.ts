/*
 * Sets both of a child's limits, for use of the app and for play, from the admin side while the
 * app runs, then shrinks the counters in the device's storage. After a restart the app must show
 * its rest screen until a parent passes the gate, and a game opened afterwards must be ended.
 */
import {CURRENT_USER_KEY, STORE_APP_LEFT_DURATION} from '../../src/common/StorageKeys';
import {prepareDevices} from '../driver';
import {passGate} from '../gate';
import {roadOf} from '../road';

const {openAtHome, admin, readInbox} = prepareDevices();

/** Lets the child have used up all but a few seconds of today's time, without waiting for it. */
function spendTime([use, user]: string[]) {
  const read = (key: string) => JSON.parse(localStorage.getItem(`store/${key}`)!);
  // Values are encoded twice, and read undoes only the outer layer: 2 is stored as "\"2\"" and
  // read gives the string 2. An object therefore needs a second JSON.parse, while the user key
  // goes into the other key names still encoded.
  const write = (key: string, value: unknown) =>
    localStorage.setItem(`store/${key}`, JSON.stringify(JSON.stringify(value)));
  const today = new Date();
  write(use!, {...JSON.parse(read(use!)), leftTime: 5});
  write(`${read(user!)}todayLeftGameTime`, 2);
  write(`${read(user!)}todayLeftGameDate`, [today.getFullYear(), today.getMonth() + 1, today.getDate()].join('-'));
}

test('limits set on another device lock the app for a rest, and end a game', async () => {
  const device = await openAtHome();
  const {page, app, see, advance, panel, openLink, press, errors} = device;
  const road = roadOf(device, {readInbox});
  const routes = () => app.locator('[data-route]').evaluateAll(all => all.map(one => one.getAttribute('data-route')));

  await admin('kid', {set: {limits: {use: 15, play: 15}}});
  // The app asks every 10 s.
  await advance(11_000);
  await page.evaluate(spendTime, [STORE_APP_LEFT_DURATION, CURRENT_USER_KEY]);
  await panel('Restart');
  await see('休息一下');
  // Another restart must not lift the lock.
  await panel('Restart');
  await see('休息一下');
  await advance(1000);
  await panel('Back');
  await press('家长解锁');
  await passGate(device);
  expect(await app.getByText('休息一下').count()).toBe(0);

  await openLink('Game');
  await see('今天的游戏时间已结束');
  await advance(1000);
  await panel('Back');
  expect(await routes()).toEqual(['Main', 'Cocos', 'parental-control']);
  await road.tap(app.getByRole('button', {name: '返回'}).filter({visible: true}));
  await road.seeHome();
  expect([await routes(), errors]).toEqual([['Main'], []]);
  await device.close();
});
