import {sum} from 'es-toolkit';
import {seedLogins} from '../backend/seedLogins';
import {coinsPaid} from './backend';
import {prepareDevices, type OpenDevice} from './driver';
import {OPEN_QUESTION} from './quiz';
import {roadOf} from './road';

const {open, openAtHome, readInbox, readAccounts} = prepareDevices();
const login = seedLogins.whiteList;
/** Coins that the server pays to each new kid. */
const WELCOME = 150;

/** What the child does on each of the two devices, which both stay open. */
function childOn(device: OpenDevice) {
  const {app, see, advance, panel, button} = device;
  const road = roadOf(device, {readInbox, login});
  const question = app.locator(OPEN_QUESTION);

  async function tap(what: Parameters<typeof road.tap>[0], rest = 1500) {
    await road.tap(what);
    await advance(rest);
  }
  /** Wins stages with these stars, one after the other, and leaves the last one by the button `end`. */
  async function win(stars: number[], end = '离开') {
    for (const [i, count] of stars.entries()) {
      await see(question);
      await panel(`${count} ★`);
      await advance(2500);
      await tap(i < stars.length - 1 ? '下一关' : button(end));
    }
  }
  return {
    ...device,
    road,
    tap,
    win,
    /** Leaves the app for an hour. Its screen stays as it was. */
    async comeBackLater() {
      for (const step of ['Sleep', '+1 hour', 'Wake']) await panel(step);
      await advance(3000);
    },
    async expectGame() {
      expect(await app.getByTestId('star').filter({visible: true}).count()).toBe(9);
      const lastMode = app.getByRole('tab', {name: '三个数'});
      await tap(lastMode);
      expect(await lastMode.getAttribute('aria-selected')).toBe('true');
    },
  };
}

test('tablet and phone play a lesson and a game in turns, one of them offline: both show the best of each, paid once', async () => {
  const tablet = childOn(await openAtHome({family: 'whiteList', layout: 'tablet'}));
  const phone = childOn(await open({time: await tablet.page.evaluate(() => Date.now())}));
  await phone.road.comeBack();
  await phone.road.seeHome();

  // The lesson, on the phone without a network.
  await phone.tap(phone.road.currentLesson);
  await phone.road.playVideo(false);
  await phone.panel('Cut network');
  await tablet.tap(tablet.road.currentLesson);
  await tablet.road.playVideo(true);
  await tablet.tap(tablet.button('探究 1'));
  await tablet.win([3, 3]);
  await phone.tap(phone.button('探究 1'));
  await phone.win([1, 1, 3, 3, 3], '完成');
  await phone.road.celebrateCheckIn();
  await phone.panel('Connect network');
  await phone.advance(3000);
  await tablet.comeBackLater();
  // The video and five stages.
  for (const child of [phone, tablet]) {
    expect(await child.road.countFullStars()).toBe(6);
    await child.panel('Back');
  }
  // On the phone, the first press closed the question whether the child liked the lesson.
  await phone.panel('Back');
  const home = await tablet.road.readHome();
  expect(home.medals).toHaveLength(1);
  expect(await phone.road.readHome()).toEqual(home);

  // A game, on the tablet without a network.
  await tablet.tap(tablet.button('游戏'));
  await tablet.tap(tablet.button('凑十泡泡'));
  await tablet.tap(tablet.button('第1关'));
  await tablet.see(tablet.app.locator(OPEN_QUESTION));
  await tablet.panel('Cut network');
  await tablet.win([3, 3]);
  await phone.tap('发现');
  await phone.tap(phone.app.frameLocator('iframe').getByText('全部游戏'));
  await phone.tap(phone.button('凑十泡泡'));
  await phone.tap(phone.button('第1关'));
  // The third level opens two modes.
  await phone.win([3, 1, 3], '知道了');
  await phone.tap(phone.button('知道了'));
  await phone.tap(phone.button('离开'));
  await tablet.panel('Connect network');
  await tablet.advance(3000);
  await phone.comeBackLater();
  for (const child of [phone, tablet]) await child.expectGame();

  const paid = coinsPaid(readAccounts().filter(({phone: number}) => number === login.phone));
  const sections = 50 + 100 + 100;
  const lesson = {video: 100, stages: 2 * 20, repeated: 2 * 1, sections};
  // A better result of a level pays again, a repetition does not.
  const game = {levels: 3 * 5, better: 5};
  expect(paid).toBe(WELCOME + sum([...Object.values(lesson), ...Object.values(game)]));
  for (const child of [phone, tablet]) {
    await child.openLink('Wardrobe');
    await child.see(child.app.getByLabel(`${200 + paid}金币`));
    expect(child.errors.filter(text => !/ERR_|Network request failed|Failed to fetch/.test(text))).toEqual([]);
    await child.close();
  }
});
