/*
 * Covers two ways in which the app sends files to its developers: a screenshot that the user
 * passes on as feedback, and the logs after a crash. For both, uploads reads the events recorded
 * on the device page and takes the file addresses out of their fail_reason, and the test then
 * downloads the files to check them. The events add up over restarts, so the crash test compares
 * whole lists.
 */
import {seedLogins} from '../../backend/seedLogins';
import type {Account} from '../../backend/store';
import {prepareDevices, type OpenDevice} from '../driver';
import {roadOf} from '../road';

type Events = {device: {events: {eventName: string; properties: {fail_reason?: string}}[]}};

const {openAtHome, readInbox, readAccounts} = prepareDevices();

/** Addresses of the files that the app has sent to its developers, by the event that names them. */
async function uploads({page}: OpenDevice, eventName: string) {
  const events = await page.evaluate(() => (window as unknown as Events).device.events);
  const reasons = events.filter(event => event.eventName === eventName).map(({properties}) => properties.fail_reason);
  // Takes the address at the end of the text. A reason without one gives an empty array, which
  // flatMap drops, so the result can be shorter than the list of events.
  return reasons.flatMap(reason => /http\S+$/.exec(reason ?? '')?.[0] ?? []);
}

test('a screenshot can be shared, or goes to the developers with the logs', async () => {
  const device = await openAtHome({paint: true});
  const {page, app, see, advance, panel} = device;
  const road = roadOf(device, {readInbox});
  const feedback = app.getByRole('button', {name: '反馈', exact: true});
  async function takeScreenShot() {
    await panel('Take screenshot');
    await see(feedback);
  }

  await panel('Allow storage');
  // The app looks for the permission when it comes to the front.
  await panel('Sleep');
  await panel('Wake');
  await advance(100);
  await takeScreenShot();
  const thumbnail = feedback.locator('img');
  // The natural size is that of the picture itself, so 390 by 844 checks the file and not the
  // small layout of the thumbnail.
  const shape = await thumbnail.evaluate((image: HTMLImageElement) => [image.naturalWidth, image.naturalHeight]);
  expect(shape).toEqual([390, 844]);
  // After 4 s the button is still there, after 5 s it is gone, so it hides itself in between.
  await advance(4000);
  expect(await feedback.isVisible()).toBe(true);
  await advance(1000);
  expect(await feedback.isVisible()).toBe(false);

  await takeScreenShot();
  await road.tap('分享');
  const weChat = page.getByRole('dialog', {name: 'WeChat'});
  await see(weChat.getByRole('img'));
  await weChat.getByRole('button', {name: 'Send'}).click();
  await advance(5000);

  await takeScreenShot();
  await road.tap(feedback);
  await advance(3000);
  expect(await feedback.isVisible()).toBe(false);
  const [picture = ''] = await uploads(device, 'feedback');
  const reply = await page.request.get(picture);
  expect(reply.headers()['content-type']).toBe('image/png');
  expect(device.errors).toEqual([]);
  await device.close();
});

test('after a crash the next start sends the logs once, and they do not identify the family', async () => {
  const device = await openAtHome({family: 'twoKids'});
  const {page, see, advance, panel} = device;
  const road = roadOf(device, {readInbox});
  async function start() {
    await page.getByRole('button', {name: 'Start app'}).click();
    await road.seeHome();
    await advance(3000);
    return uploads(device, 'debug');
  }

  await panel('Error');
  await advance(1000);
  await panel('Close app');
  // An error that is not fatal sends nothing by itself, yet it stays in the log and is expected in
  // the files of the next crash.
  expect(await start()).toEqual([]);

  await panel('Fatal error');
  await see(page.getByText('The app is closed.'));
  const files = await start();
  expect(files.length).toBeGreaterThan(0);
  const texts = await Promise.all(files.map(async file => (await page.request.get(file)).text()));
  const log = texts.join('\n');
  expect(log).toContain('App Error: Error -> \nError: An error from the device page');
  expect(log).toContain('App Error(Fatal): Error -> \nError: A fatal error from the device page');
  const accounts: Account[] = readAccounts();
  const {phone = '', kids} = accounts.find(account => account.phone === seedLogins.twoKids.phone)!;
  // Holds the account's phone number and the nickname and tokens of each child; if the check below
  // fails, it lists the ones found in the logs.
  const secrets = [phone, ...kids.flatMap(({nickname, tokens}) => [nickname, ...tokens])];
  expect(secrets.filter(secret => log.includes(secret))).toEqual([]);

  await panel('Close app');
  // The same list again shows that this start has sent nothing new.
  expect(await start()).toEqual(files);
  await panel('Native crash');
  await see(page.getByText('The app is closed.'));
  expect((await start()).length).toBeGreaterThan(files.length);
  const unexpected = device.errors.filter(error => !error.includes('from the device page'));
  expect(unexpected).toEqual([]);
  await device.close();
});
