/*
 * Checks that two kids of one account keep separate coins, outfits, limits and medals, first on
 * one phone and then on a second. The backend changes a kid through `admin`, and `poll` lets the
 * app fetch that before anything is read. Snapshots of home and storage, `first` and `second`, are
 * taken once and compared again after a restart and on the other phone.
 */
import {prepareDevices} from '../driver';
import {parentAt} from './parent';

const devices = prepareDevices();
const {open, openAtHome, admin} = devices;

test('each kid keeps what it has, on two phones; a phone whose kid is deleted on the other one is signed out', async () => {
  const parent = parentAt(await openAtHome(), devices);
  const {road, see} = parent;
  await parent.signUp();
  // What the parents' other phone has changed.
  await admin('kid', {set: {coins: 300, dress: [1002], messages: 'none', limits: {use: 30, play: 20}}});
  await admin('play', {days: [2, 1, 0]});
  await parent.poll();
  // readKid lists the limit for use before the one for play.
  expect((await parent.readKid()).limits).toEqual([30, 20]);

  // Returns the first kid's name, not Dora's; the way back needs it.
  const name = await parent.moveToNewKid('Dora');
  await parent.closeOffer();
  await road.playFirstLesson(0);
  await parent.panel('Back');
  await admin('kid', {set: {limits: {use: 60}}});
  await parent.poll();
  const second = {...(await road.readHome()), ...(await parent.readKid())};
  // Dora's use limit is now 60, while the first kid's must still be 30 below.
  expect(second).toMatchObject({outfits: [], limits: [60, 20], hasNews: true});
  expect(second.medals).toHaveLength(1);

  await parent.openKids();
  await parent.switchTo(name);
  await parent.renameCurrent(name, 'Ann');
  await parent.backHome();
  const first = {...(await road.readHome()), ...(await parent.readKid())};
  expect(first).toMatchObject({limits: [30, 20], hasNews: false});
  expect(first.outfits).toContain(1002);
  expect(first.medals).toHaveLength(3);
  // The first kid was given 300 coins; Dora has only what her lesson brought.
  expect(first.coins).toBeGreaterThan(second.coins);
  await parent.panel('Restart');
  expect({...(await road.readHome()), ...(await parent.readKid())}).toEqual(first);
  await parent.openMyPage();
  await see('Ann');
  await see(parent.control('button', `金币 ${first.coins}`));
  await see(parent.control('button', '我的徽章 1'));
  await parent.leaveMyPage();

  const other = parentAt(await open(), devices);
  await other.road.comeBack();
  await other.road.seeHome();
  await other.closeOffer();
  await other.poll();
  // Equal to what the first phone showed, though this one logged in by itself.
  expect({...(await other.road.readHome()), ...(await other.readKid())}).toEqual(first);
  await other.openKids();
  await other.switchTo('Dora');
  await other.backHome();
  await other.closeOffer();
  await other.poll();
  expect({...(await other.road.readHome()), ...(await other.readKid())}).toEqual(second);

  await parent.openKids();
  await parent.rename('Dora', 'Dodo');
  await other.poll();
  await other.openMyPage();
  await other.see('Dodo');
  // The other phone still has this kid as its current one, so the deletion signs it out, while
  // this phone is on Ann.
  await parent.remove('Dodo');
  expect(await parent.readKids()).toEqual(['Ann']);
  await other.see(other.app.locator('[data-route=LoginLaunch]'));
  expect(parent.errors).toEqual([]);
  // The next guest gets a token once the guide begins.
  expect(other.errors.filter(error => !error.includes('no token'))).toEqual([]);
  await Promise.all([parent.close(), other.close()]);
});
