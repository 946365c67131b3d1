import {preparePractice} from './section';

const atHome = preparePractice({family: 'grade1', paint: true});

test('a section grows with each skill; its report is listed, and shared once for coins; all of it is kept', async () => {
  const child = await atHome();
  const {app, page, panel, see, advance, tap, button, readStars} = child;
  const before = child.readPaid();
  await child.openLink('Study reports');
  await see('还没有报告，先去学习吧');
  await panel('Back');
  await advance(1500);
  await tap('发现');
  await tap(app.frameLocator('iframe').getByText('同步练'));
  await tap('得数是6和7');
  await tap('学一学');
  await child.playByHand();
  await child.playNext();
  await tap(button('离开'), 2500);
  expect(await readStars()).toEqual(['3/3', '3/3', '0/3', '0/3', '0/3', '0/3']);

  // Each skill is locked until the previous one has been played.
  await tap('换个样');
  expect(await readStars()).toHaveLength(6);
  await tap(button('返回'));
  await tap('继续练');
  await tap('再练练');
  await panel('3 ★');
  await advance(3000);
  for (let set = 4; set <= 6; set++) await child.playNext();
  await tap(button('完成'), 3500);

  const share = () => app.getByRole('button', {name: /分享/}).filter({visible: true});
  await see('完成练习');
  await tap(share(), 2500);
  await tap('微信好友', 2500);
  await page.getByRole('dialog', {name: 'WeChat'}).getByRole('button', {name: 'Send'}).click();
  await see('获得金币');
  await tap('知道了');
  await see('再次分享');
  await tap(button('返回').last());
  await see(app.getByTestId('news'));
  await tap(button(/学习报告/).last(), 3000);
  const report = app.frameLocator('iframe').last();
  await see(report.getByText('48/48'));
  await see(report.getByText('18/18'));
  // Only a share that was sent is noted.
  await tap(report.getByText('去分享'));
  await see('微信好友');
  await panel('Back');
  await see(report.getByText('去分享'));
  await tap(report.getByText('去分享'));
  await tap('微信好友', 2500);
  await page.getByRole('dialog', {name: 'WeChat'}).getByRole('button', {name: 'Send'}).click();
  await see(report.getByText('再次分享'));
  // Each of the six skills pays three times five coins for its stars; the share pays ten.
  expect(child.readPaid() - before).toBe(6 * 15 + 10);

  await child.openLink('Study reports');
  const row = button(/得数是6和7.*100\.0%/);
  await see(row);
  await tap(app.getByRole('tab', {name: '课程'}));
  expect(await row.count()).toBe(0);
  await tap(app.getByRole('tab', {name: '练习'}));
  await tap(row, 3000);
  await see(app.frameLocator('iframe').last().getByText('18/18'));

  await panel('Restart');
  await child.road.seeHome();
  await child.openCoins();
  await see(String(200 + child.readPaid()));
  expect(child.errors).toEqual([]);
  await child.close();
});
