/*
 * Checks that what a kid buys with coins lasts. After opening two game modes the child buys twice
 * for 100, once among the outfits and once among the carpets. The purchases must still show after
 * a restart without a network, and then on a second device, which also has to bring back the
 * medals of the road.
 */
import {prepareChild} from './child';

const {atHome, onSecondDevice, readLog} = prepareChild({family: 'twoKids'});

test('a game opens two modes; its coins dress the rabbit and its room, without a network and on another phone too', async () => {
  const child = await atHome();
  const {app, panel, tap} = child;
  await tap('发现', 1500);
  await tap(app.frameLocator('iframe').getByText('全部游戏'), 1500);
  await child.openTwoModes();
  await panel('Restart');
  await child.road.seeHome();

  await child.openWardrobe();
  await child.closeTips();
  await tap(child.outfits());
  await child.buyFor100();
  await tap(child.room());
  await tap(child.carpets());
  await child.buyFor100();
  await child.expectBought();
  // Checked before the network is cut, because `errors` also collects console errors, and failed
  // requests cause those.
  expect(child.errors).toEqual([]);

  await panel('Cut network');
  await panel('Restart');
  // The home shows that there is no network.
  await tap('知道了');
  await child.openWardrobe();
  await child.expectBought();
  await child.close();

  const other = await onSecondDevice();
  // Of six weeks of lessons.
  const {medals, current} = await other.road.readHome();
  expect(medals.length).toBeGreaterThan(0);
  // The current lesson is still to be done, so it may not have a medal yet.
  expect(medals).not.toContain(current);
  await other.openWardrobe();
  await other.closeTips();
  await other.expectBought();
  expect(other.errors).toEqual([]);
  await other.close();
  // Read after both devices have closed, so the log covers the requests of both.
  const {requests}: {requests: {answer?: string}[]} = await readLog();
  expect(requests.filter(({answer}) => answer?.includes('invalid token'))).toEqual([]);
});
