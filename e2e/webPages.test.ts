/*
 * Plays a web game and orders a gift inside the app, and checks the coins and the order that
 * result. Both run in an iframe: `page` looks up the last one anew at each use, so the same
 * locators serve the game first and the shop later.
 */
import {prepareDevices} from './driver';
import {answerQuestion, OPEN_QUESTION} from './quiz';
import {roadOf} from './road';

const {openAtHome, admin, readInbox} = prepareDevices();

test('a web game pays for its stars, and the gift shop takes coins and ships once', async () => {
  const device = await openAtHome({gallery: 'Overlays'});
  const {app, see, advance, panel, press, errors} = device;
  const road = roadOf(device, {readInbox});
  const page = app.locator('iframe').last().contentFrame();
  const button = (name: string) => page.getByRole('button', {name, exact: true});
  async function choose(name: string) {
    await press('Overlays');
    await press(name);
  }

  await choose('Cube puzzle');
  await see(button('1'));
  // The layer over a loading game lets touches through.
  await advance(1000);
  await button('1').click();
  // `answerQuestion` takes a device and not a page, so it gets a copy whose `app` is the iframe's
  // content.
  const inPage = {...device, app: page} as unknown as typeof device;
  for (let question = 1; question <= 6; question++) {
    await see(page.locator(OPEN_QUESTION));
    await answerQuestion(inPage);
    await advance(1000);
  }
  await see(page.getByText('+25'));
  await panel('Back');
  await advance(1000);
  await road.seeHome();

  await admin('kid', {set: {coins: 675}});
  await choose('Gift shop');
  await see(page.getByText('900', {exact: true}).first());
  await page.getByText('三阶魔方').click();
  await see(page.getByLabel('收货人'));
  await page.getByLabel('收货人').fill('王小明');
  await page.getByLabel('手机号').fill('13800000000');
  await page.getByLabel('地址').fill('北京市海淀区中关村大街1号');
  await button('确认兑换').click();
  await see(page.getByText('三阶魔方是你的了！'));
  // This step back stays within the shop, which now names the 120 coins still missing. Only the
  // next one leaves it.
  await panel('Back');
  await see(page.getByText('还差120'));
  await panel('Back');
  await advance(1000);
  await device.openLink('zavazedev://apppage?page=gift-redeem&isHistory=1');
  await see(page.getByText('打包中'));
  await panel('Back');
  await advance(1000);
  await road.seeHome();

  await panel('Restart');
  await see('恭喜你！');
  await press('知道了');
  await panel('Restart');
  await road.seeHome();
  // `count` does not wait, so a repeated message needs this time to show up.
  await advance(5000);
  expect(await app.getByText('恭喜你！').count()).toBe(0);
  expect(errors).toEqual([]);
});
