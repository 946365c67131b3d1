/*
 * Makes a check-in without a network and follows it over three days. The count at home goes from 0
 * to 1 at once; the stored state is then opened a day later, where the gift is waiting. At last
 * the device sleeps into another day, and the open calendar has to move on when it wakes.
 */
import {prepareCheckIns} from './calendar';

const {atHome, openLater} = prepareCheckIns('tablet');

test('a check-in made offline shows at once, and counts for its day; the calendar goes on to each new one', async () => {
  const kid = await atHome();
  const widget = (count: string) => kid.app.getByRole('button', {name: '打卡日历'}).getByText(count, {exact: true});
  await kid.see(widget('0'));
  await kid.takeUnitTest(3, {isOffline: true});
  await kid.celebrateCheckIn();
  await kid.celebrate('太棒啦', '数到10');
  await kid.celebrate('好的', '新单元解锁');
  // Once a day the home says that it is offline.
  await kid.tap('知道了');
  await kid.see(widget('1'));

  const later = await openLater(kid, 1);
  await later.tap(later.app.getByRole('button', {name: '打卡日历'}));
  await later.see('有礼物可以打开啦');
  await later.expectLesson(2, '单元测试');
  await later.openGift(1);
  await later.see('再打卡2天');

  // The clock starts on the 2nd and `openLater` moved it to the 3rd, so the 4th becomes today only
  // through the added day.
  const day = later.app.getByLabel('4', {exact: true});
  expect(await day.getByText('今天').count()).toBe(0);
  for (const step of ['Sleep', '+1 day', 'Wake']) await later.panel(step);
  await later.see(day.getByText('今天'));
  expect(later.errors).toEqual([]);
  await later.close();
});
