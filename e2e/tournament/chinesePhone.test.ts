/*
 * Leads one guest through a tournament on a Chinese phone, then looks for the same outfit and
 * balance on a second device. The steps share the server's accounts, and `winPrize` needs the
 * score that `playByHand` has left there.
 */
import {prepareContest} from './contest';

const {atHome, onSecondDevice} = prepareContest({family: 'kindergarten'});

test('a guest joins a tournament, registers to keep the place, and wins coins and an outfit', async () => {
  const kid = await atHome();
  await kid.tap('挑战');
  await kid.tap(kid.button(/口算赛/));
  await kid.readRules();
  await kid.joinAsGuest();
  await kid.playByHand();

  await kid.tap('立即注册');
  await kid.road.logInByCode();
  await kid.see(kid.text('再来一次'));
  await kid.likePlayer();

  await kid.winPrize();
  await kid.tap('去换装');
  await kid.see('已拥有');
  await kid.expectBalance();
  expect(kid.errors).toEqual([]);
  await kid.close();

  const other = await onSecondDevice();
  await other.comeBack();
  await other.openWardrobe();
  await other.tap(other.button('点这里，看看怎样得到金币'));
  await other.tap('装扮');
  await other.see('已拥有');
  // The expected balance is that of the oldest account, not of this device's first guest.
  await other.expectBalance();
  expect(other.errors).toEqual([]);
  await other.close();
});
