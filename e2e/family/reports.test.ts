import {prepareDevices} from '../driver';
import {preparePractice} from '../practice/section';

const onPhone = preparePractice({family: 'grade1'});
const {openAtHome} = prepareDevices();
const onTablet = preparePractice({family: 'grade1', build: 'en', layout: 'tablet'});

test('a set that was just practised is in the list, and its report opens', async () => {
  const {app, panel, see, advance, tap, button, openLink, errors, close} = await onPhone();
  await openLink('Study reports');
  await see('还没有报告，先去学习吧');
  await panel('Back');
  await advance(1500);

  await tap('发现');
  await tap(app.frameLocator('iframe').getByText('同步练'));
  await tap('得数是6和7');
  await tap('学一学');
  await panel('3 ★');
  await advance(3000);
  await tap(button('离开').last(), 2500);

  await openLink('Study reports');
  const row = button(/得数是6和7.*100\.0%/);
  await see(row);
  await tap(app.getByRole('tab', {name: '课程'}));
  expect(await row.count()).toBe(0);
  await tap(app.getByRole('tab', {name: '练习'}));
  await tap(row, 3000);
  await see(app.frameLocator('iframe').last().getByText('3/18'));
  expect(errors).toEqual([]);
  await close();
});

test('a tablet shows the latest reports beside the counters, and leads to all of them', async () => {
  const {app, panel, see, advance, tap, button, errors, close} = await onTablet();
  await tap(button('Practice'));
  await tap(app.getByTestId('progress').locator('xpath=ancestor::*[@role="button"]').first());
  await tap('First steps');
  await panel('3 ★');
  await advance(3000);
  await tap(button('Leave').last(), 2500);
  for (let screens = 0; screens < 2; screens++) {
    await panel('Back');
    await advance(1500);
  }

  await tap('Progress');
  const row = button(/100\.0%/);
  await see(row);
  await see('questions');
  await tap('More');
  await see(app.getByRole('tab', {name: 'Lessons'}));
  await tap(row.last(), 3000);
  await see(
    app
      .frameLocator('iframe')
      .last()
      .getByText(/^3\/\d+$/),
  );
  expect(errors).toEqual([]);
  await close();
});

test('a phone shows its rows down to the last one', async () => {
  const {page, app, see, advance, openLink, close} = await openAtHome({family: 'twoKids'});
  await openLink('Study reports');
  await advance(3000);
  const rows = app.getByRole('button', {name: /\d\d:\d\d/});
  await see(rows);
  await rows.first().hover();
  for (let i = 0; i < 8; i++) {
    await page.mouse.wheel(0, 500);
    await advance(1000);
  }
  const top = await app.getByRole('tablist').evaluate(bar => bar.getBoundingClientRect().bottom);
  const shown = (await rows.evaluateAll(all => all.map(row => row.getBoundingClientRect().toJSON()))).filter(
    ({bottom}) => bottom > top,
  );
  // At most a day's heading is above the first row.
  expect(Math.min(...shown.map(row => row.top)) - top).toBeLessThan(80);
  await close();
});
