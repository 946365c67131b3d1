/*
 * Follows a kid through the first check-in of a day and a second test on the same day. The first
 * test leads to the calendar, where the gift is opened, and then to the other celebrations in
 * their order. The second one must go home without the check-in page.
 */
import {prepareCheckIns} from './calendar';

const {atHome} = prepareCheckIns('phone');

test('the first test of a day is celebrated, and its check-in opens the first gift on the calendar', async () => {
  const kid = await atHome();
  const {see, tap} = kid;
  await kid.takeUnitTest(3);
  // Read after the test, so the difference of 50 below comes from the gift alone.
  const paid = kid.readPaid();
  await kid.celebrateCheckIn(async () => {
    await kid.expectLesson(2, '单元测试');
    await tap(kid.app.getByRole('button', {name: '规则'}));
    await see('每天最多只可获得1枚贴纸');
    await tap('知道了');
    expect(kid.readPaid()).toBe(paid);
    await kid.openGift(1);
    expect(kid.readPaid() - paid).toBe(50);
    await tap(kid.app.getByRole('button', {name: '月份'}));
    await tap('2月');
    await see('这个月的打卡结束啦');
  });
  await kid.celebrate('太棒啦', '数到10');
  await kid.celebrate('好的', '新单元解锁');

  await kid.takeUnitTest(1, {again: true});
  await kid.seeHome();
  expect(await kid.app.locator('[data-route="finish-daily"]').count()).toBe(0);
  expect(kid.errors).toEqual([]);
  await kid.close();
});
