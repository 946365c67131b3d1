/*
 * Walks a guest family on the English tablet through sign-up, a second kid, renaming and deletion,
 * checking that neither kid takes over the other's medals or outfits.
 */
import {prepareDevices} from '../driver';
import {parentAt} from './parent';

const devices = prepareDevices();
const {openAtHome, admin} = devices;

test('on the tablet too, a new kid starts afresh, the first one keeps what it has, and both get other names', async () => {
  const parent = parentAt(await openAtHome({build: 'en', layout: 'tablet', family: 'guest'}), devices);
  const {road} = parent;
  await parent.signUp();
  await admin('kid', {set: {coins: 300, dress: [1002]}});
  await admin('play', {days: [2, 1, 0]});
  await parent.poll();

  const name = await parent.moveToNewKid('Dora');
  // Read before Dora plays anything, so whatever shows up here would have leaked from the first
  // kid, who has three medals and outfit 1002.
  expect({...(await road.readHome()), ...(await parent.readKid())}).toMatchObject({medals: [], outfits: []});

  await parent.openKids();
  await parent.switchTo(name);
  await parent.renameCurrent(name, 'Ann');
  await parent.backHome();
  expect((await road.readHome()).medals).toHaveLength(3);
  expect((await parent.readKid()).outfits).toContain(1002);

  await parent.openKids();
  await parent.rename('Dora', 'Dodo');
  // Ann is the current kid by now, so the tablet stays logged in.
  await parent.remove('Dodo');
  expect(await parent.readKids()).toEqual(['Ann']);
  expect(parent.errors).toEqual([]);
  await parent.close();
});
