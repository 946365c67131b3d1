import {prepareDevices} from './driver';
import {answerQuestion, OPEN_QUESTION} from './quiz';
import {roadOf} from './road';

const {openAtHome, admin, readInbox} = prepareDevices();

test('the banner leads to the coin challenge; a game takes a ticket and brings a place on the board', async () => {
  const device = await openAtHome({family: 'whiteList'});
  const {app, see, advance, panel, errors} = device;
  const road = roadOf(device, {readInbox});
  const button = (name: string | RegExp) => app.getByRole('button', {name}).filter({visible: true});
  await admin('kid', {set: {offers: 'coin challenge'}});
  await panel('Restart');
  await road.seeHome();
  await road.tap(button('推荐活动').last());
  await see(button('挑战券 3'));
  await see('待挑战');

  await road.tap('开始挑战');
  const page = app.locator('iframe').last().contentFrame();
  const game = {...device, app: page} as unknown as typeof device;
  const saved = page.getByText(/最好成绩 \d+ 分/);
  await see(page.locator(OPEN_QUESTION));
  while (!(await saved.isVisible())) {
    if (await page.locator(OPEN_QUESTION).isVisible()) await answerQuestion(game);
    await advance(1000);
  }
  const score = /\d+/.exec(await saved.innerText())![0];
  await panel('Back');
  await see(button('挑战券 2'));
  await see(button(new RegExp(`距离上一名差.*${score}$|恭喜你.*${score}$`, 's')));
  expect(errors).toEqual([]);
});
