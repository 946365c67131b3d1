import {prepareVisit} from './visit';

const visit = prepareVisit();

test("a guest's second day brings greeting, popups, banners and the splash; offline the home leads to the tips", async () => {
  const kid = await visit({});
  const {page, see, advance, panel, admin, button, road} = kid;
  const entry = button('惊喜活动');
  await panel('Restart');
  await kid.expectBareHome();
  expect(await entry.or(button('推荐活动')).count()).toBe(0);

  await panel('+1 day');
  await admin('kid', {set: {offers: 'usual'}});
  await panel('Restart');
  await kid.beGreeted();
  await kid.closePopups();
  await kid.followEntry();

  const bannerInFront = () => button('推荐活动').locator('img').first().getAttribute('src');
  const before = await bannerInFront();
  await advance(5000);
  expect(await bannerInFront()).not.toBe(before);

  const rest = (await entry.boundingBox())!;
  await page.mouse.move(rest.x - 100, rest.y);
  for (let turn = 0; turn < 5; turn++) {
    await page.mouse.wheel(0, 40);
    await advance(100);
  }
  expect((await entry.boundingBox())!.x).toBeGreaterThan(rest.x + 20);
  await advance(3000);
  expect((await entry.boundingBox())!.x).toBeCloseTo(rest.x, 0);

  await road.tap(button('关闭横幅'));
  await advance(200);
  expect(await button('底部横幅').count()).toBe(0);
  await kid.restartWithSplash();
  expect(kid.errors).toEqual([]);

  await panel('Cut network');
  await panel('Restart');
  await see('网络没有连接');
  await advance(500);
  await road.tap('去设置');
  await see('检查网络权限');
  await kid.close();
});
