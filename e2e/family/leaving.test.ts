/*
 * Covers the launch slides of a new device and the two ways to leave an account. The slides are
 * measured by their place on the screen, while the clock moves in steps. The account test signs
 * out, logs in again, deletes the account and registers the same number, comparing the backend's
 * accounts before and after.
 */
import {seedLogins} from '../../backend/seedLogins';
import type {Account} from '../../backend/store';
import {prepareDevices} from '../driver';
import {passGate} from '../gate';
import {roadOf} from '../road';

const {open, openAtHome, readInbox, readAccounts} = prepareDevices();

test('on an English iPhone the slides turn in a loop, follow a finger, and lead to the questions, offline too', async () => {
  const device = await open({build: 'en', platform: 'ios'});
  const {page, app, see, advance, panel, press, errors} = device;
  const frame = (await page.locator('#app').boundingBox())!;
  /** The slides to both sides are there too. */
  async function seeSlide(words: string) {
    // Distance of the slide's middle from the middle of the phone, or null if it has no box. With
    // a phone at 100 and a slide at 500, both 400 wide, it is 700 - 100 - 200 = 400, a whole width
    // to the right.
    const middle = async () => {
      const box = await app.getByText(words).filter({visible: true}).last().boundingBox();
      return box && box.x + box.width / 2 - frame.x - frame.width / 2;
    };
    // Waits up to 30 steps of 200 ms, so 6 s of the page's clock, until the slide is within one
    // pixel of the middle. A slide without a box counts as a full width away.
    for (let left = 30; Math.abs((await middle()) ?? frame.width) > 1; left--) {
      if (!left) throw new Error(`No slide "${words}"`);
      await advance(200);
    }
  }

  await see('Award-winning');
  // The first slide comes again at the end of the list, which proves the loop.
  for (const words of ['Learn through', 'Excel at', 'Join 1,600,000+', 'Award-winning']) await seeSlide(words);
  await page.mouse.move(frame.x + frame.width * 0.3, frame.y + 300);
  await page.mouse.down();
  // The finger goes right in small steps with time between them, from 0.3 to 0.7 of the width.
  // That brings back the slide before the first, which in a loop is the last.
  for (const part of [0.4, 0.5, 0.6, 0.7]) {
    await advance(20);
    await page.mouse.move(frame.x + frame.width * part, frame.y + 300);
  }
  await page.mouse.up();
  await seeSlide('Join 1,600,000+');

  await panel('Cut network');
  await panel('Restart');
  await see('Award-winning');
  // The launch picture fades away over it.
  await advance(1000);
  await press('Start');
  await see('The app store');
  await advance(1000);
  expect(await app.locator('[data-route=brand-intro]').count()).toBe(0);
  expect(errors.filter(text => !/ERR_|Network request failed|Failed to fetch/.test(text))).toEqual([]);
  await device.close();
});

test('after a sign-out or a deletion no data of the account is left, and its number creates a new one', async () => {
  const login = seedLogins.twoKids;
  const device = await openAtHome({family: 'twoKids'});
  const {app, see, advance, openLink, errors} = device;
  const road = roadOf(device, {readInbox, login});
  const route = (name: string) => app.locator(`[data-route=${name}]`);
  // Asks the backend, not the screen, so it shows whether the number still has an account.
  const accounts = async () => ((await readAccounts()) as Account[]).filter(({phone}) => phone === login.phone);
  // Shared by both ways of leaving: the gate is passed the first time, and the second visit goes
  // on without it.
  let isGatePassed = false;
  async function chooseToLeave(way: string) {
    await openLink('zavazedev://apppage?page=AccountCancellation');
    if (!isGatePassed) await passGate(device);
    isGatePassed = true;
    await road.tap(app.getByRole('checkbox'));
    await road.tap('下一步');
    await road.tap(way);
  }

  // Read before anything is deleted, because the kids' names and the user code are needed for the
  // comparisons at the end.
  const [old] = await accounts();
  await chooseToLeave('退出登录');
  await see(route('LoginLaunch'));
  // After the sign-out the app begins anew with the questions, so a guest reaches the home before
  // the login below.
  await road.tap('开始学习');
  await road.answerQuestions();
  await road.seeHome();

  await openLink('Login');
  await road.logInByCode();
  await road.seeHome();
  await chooseToLeave('注销账号');
  await road.tap('获取验证码');
  await see('60s后重发');
  const [message] = await readInbox();
  await app.getByLabel('验证码', {exact: true}).fill(/\d{4}/.exec(message!.text)![0]);
  await road.tap(app.getByRole('button', {name: '注销账号'}));
  await see('账号注销成功');
  await see('登录后保存学习记录');
  expect(await accounts()).toEqual([]);
  // The home is back by now and must not show any of the deleted account's kids.
  for (const {nickname} of old!.kids) expect(await app.getByText(nickname).count()).toBe(0);
  await advance(1000);
  expect(await route('AccountCancellation').count()).toBe(0);

  await road.tap('一键登录');
  await road.logInByCode();
  await advance(3000);
  const [made] = await accounts();
  // The same number must get a new account; an equal code would mean that the old one had come
  // back.
  expect(made!.user_code).not.toBe(old!.user_code);
  expect(errors).toEqual([]);
  await device.close();
});
