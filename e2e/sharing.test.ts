import type {Locator} from 'playwright-core';
import decodeQR from 'qr/decode.js';
import {prepareDevices} from './driver';
import {roadOf} from './road';

const {openAtHome, readInbox} = prepareDevices();

/** The size of a captured poster, and where the code in its lower right corner leads. */
async function readPoster(poster: Locator) {
  // It runs in the page: no `async` there.
  const {size, side, data} = await poster.evaluate((image: HTMLImageElement) => {
    const {naturalWidth, naturalHeight} = image;
    const corner = 417;
    const pen = new OffscreenCanvas(corner, corner).getContext('2d')!;
    pen.drawImage(image, corner - naturalWidth, corner - naturalHeight);
    const pixels = Array.from(pen.getImageData(0, 0, corner, corner).data);
    return {size: [naturalWidth, naturalHeight], side: corner, data: pixels};
  });
  return {size, link: decodeQR({width: side, height: side, data: Uint8Array.from(data)})};
}

test('an invitation reaches WeChat and the album as a picture, and its code leads to the share page', async () => {
  const device = await openAtHome({paint: true});
  const {page, app, see, advance} = device;
  const road = roadOf(device, {readInbox});
  const discover = app.locator('iframe').last().contentFrame();
  const weChat = page.getByRole('dialog', {name: 'WeChat'});
  async function invite() {
    await road.tap(discover.getByRole('button', {name: /邀请朋友/}));
    await see('分享到');
    await advance(500);
  }

  await road.tap('发现');
  await invite();
  await road.tap('微信好友');
  const picture = weChat.getByRole('img');
  await see(picture);
  const {size, link} = await readPoster(picture);
  expect(size).toEqual([1125, 2001]);
  expect(link).toMatch(/\/https-web\/s\?c=1&user_id=[^&]+&from=mypage&share_from=my_friend$/);
  const reply = await page.request.get(link);
  expect(await reply.text()).toContain('invitation.js');

  await weChat.getByRole('button', {name: 'Send'}).click();
  await see('分享成功');
  await advance(3000);
  await invite();
  await road.tap('保存到相册');
  await see('保存成功');
  expect(await page.getByLabel('Album').getByRole('img').count()).toBe(1);
  expect(device.errors).toEqual([]);
  await device.close();
});

test.each([
  ['zh', '保存到相册', '保存成功'],
  ['en', 'Save to album', 'Saved'],
] as const)('the posters of practice in the build %s invite by a code that can be read', async (build, save, saved) => {
  const family = build === 'en' ? 'guest' : 'kindergarten';
  const device = await openAtHome({build, family, gallery: 'Overlays', paint: true});
  const {page, app, see, advance, press, errors, close} = device;
  const starts = app.getByTestId('starts');
  const links = [];
  for (const name of ['Share, exercises', 'Share, sums']) {
    for (const button of ['Overlays', name]) await starts.getByRole('button', {name: button, exact: true}).click();
    await see(save);
    await advance(1000);
    await press(save);
    await see(saved);
    await advance(4000);
    const {size, link} = await readPoster(page.getByLabel('Album').getByRole('img').first());
    expect(size).toEqual([1125, 2100]);
    const reply = await page.request.get(link);
    expect(await reply.text()).toContain('invitation.js');
    links.push(new URL(link).searchParams.get('channel'));
  }
  expect(links).toEqual(['problemset', 'PosterShare_oral_calc']);
  expect(errors).toEqual([]);
  await close();
});
