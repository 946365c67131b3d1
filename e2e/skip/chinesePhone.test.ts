import {prepareCheckIns} from '../checkIn/calendar';

const {atHome} = prepareCheckIns('phone');

test('a unit test checks in, opens the next unit and can be taken again; a skip test moves the kid once it is passed', async () => {
  const kid = await atHome();
  const {see, tap} = kid;
  const medals = () =>
    kid.app.getByLabel(/^奖牌/).evaluateAll(all => all.map(element => element.getAttribute('aria-label')));
  await kid.takeUnitTest(3);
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
  await kid.celebrate('好的', '新单元解锁', '数字排队');
  expect([await kid.readPlace(), await medals()]).toEqual(['接着数', ['奖牌 A+']]);

  await kid.takeUnitTest(1, {again: true});
  // Neither the celebration of the unit nor that of the day's check-in comes again.
  expect(await kid.dialog.or(kid.app.locator('[data-route="finish-daily"]')).count()).toBe(0);
  expect(await medals()).toEqual(['奖牌 B+']);

  await kid.takeSkipTest(1);
  expect([await kid.dialog.count(), await kid.readPlace()]).toEqual([0, '接着数']);
  await kid.takeSkipTest(2);
  await kid.celebrate('跳转到该单元', '新单元解锁', '比多少');
  expect(await kid.readPlace()).toBe('多几个');
  expect(kid.errors).toEqual([]);
  await kid.close();
});
