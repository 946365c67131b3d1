import {prepareUnits} from './units';

const {openAtHome, withSteps} = prepareUnits();

test('a unit test opens the next unit and can be taken again; a skip test moves the kid once it is passed', async () => {
  const kid = withSteps(await openAtHome({family: 'whiteList'}));
  const medals = () =>
    kid.app.getByLabel(/^奖牌/).evaluateAll(all => all.map(element => element.getAttribute('aria-label')));
  await kid.takeUnitTest(3);
  await kid.celebrateCheckIn();
  await kid.celebrate('太棒啦', '数到10');
  await kid.celebrate('好的', '新单元解锁', '数字排队');
  expect([await kid.readPlace(), await medals()]).toEqual(['接着数', ['奖牌 A+']]);

  await kid.takeUnitTest(1, {again: true});
  expect([await kid.dialog.count(), await medals()]).toEqual([0, ['奖牌 B+']]);

  await kid.takeSkipTest(1);
  expect([await kid.dialog.count(), await kid.readPlace()]).toEqual([0, '接着数']);
  await kid.takeSkipTest(2);
  await kid.celebrate('跳转到该单元', '新单元解锁', '比多少');
  expect(await kid.readPlace()).toBe('多几个');
  expect(kid.errors).toEqual([]);
  await kid.close();
});
