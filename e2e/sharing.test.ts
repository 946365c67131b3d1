import decodeQR from 'qr/decode.js';
import {prepareDevices} from './driver';
import {roadOf} from './road';

const {openAtHome, readInbox} = prepareDevices();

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
  // The corner with the code, in the size in which the poster is captured. It runs in the page: no `async` there.
  const corner = await picture.evaluate((image: HTMLImageElement) => {
    const {naturalWidth, naturalHeight} = image;
    const side = 330;
    const pen = new OffscreenCanvas(side, side).getContext('2d')!;
    pen.drawImage(image, naturalWidth - 417, naturalHeight - 417, side, side, 0, 0, side, side);
    const data = Array.from(pen.getImageData(0, 0, side, side).data);
    return {size: [naturalWidth, naturalHeight], width: side, height: side, data};
  });
  expect(corner.size).toEqual([1125, 2001]);
  const link = decodeQR({...corner, data: Uint8Array.from(corner.data)});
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
