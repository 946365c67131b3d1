/*
 * Scrolls a phone's report list to its end and checks that the rows reach up to the tab bar
 * instead of leaving a gap.
 */
import {prepareDevices} from '../driver';

const {openAtHome} = prepareDevices();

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
  // Rows that end above the bar's lower edge are dropped, so the smallest top left belongs to the
  // first row still in view.
  const shown = (await rows.evaluateAll(all => all.map(row => row.getBoundingClientRect().toJSON()))).filter(
    ({bottom}) => bottom > top,
  );
  // At most a day's heading is above the first row.
  expect(Math.min(...shown.map(row => row.top)) - top).toBeLessThan(80);
  await close();
});
