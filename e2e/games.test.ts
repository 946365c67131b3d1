import {prepareDevices, type OpenDevice} from './driver';

const {open, admin, readLog} = prepareDevices();

/** The whole app, with a list that starts a game from wherever it is. */
const openGames = () => open({build: 'en', gallery: 'Games'});

async function start({see, press, advance, app}: OpenDevice, game: string) {
  await see('find us');
  // The page that covered the start goes a moment later.
  await advance(100);
  await press('Games');
  await press(game);
  await see(app.locator('[data-route="Cocos"]'));
}
/** The child is back on the previous screen, and the back key works: pressed twice, it leaves the app. */
async function expectHome({app, page, panel, advance}: OpenDevice) {
  const routes = await app.locator('[data-route]').evaluateAll(all => all.map(one => one.getAttribute('data-route')));
  expect(routes).toEqual(['novice-questionnaire']);
  await panel('Back');
  await panel('Back');
  await advance(100);
  expect(await page.getByRole('button', {name: 'Wake', exact: true}).count()).toBe(1);
}

test('a lesson is played to its stars, on the first day without a network too', async () => {
  const device = await openGames();
  const {see, panel, app, advance, errors, close} = device;
  const pause = app.getByRole('button', {name: 'Pause'});
  await see('find us');
  await panel('Cut network');
  await start(device, 'Explore 1001');
  await see(pause);
  await panel('3 ★');
  await see('Wonderful!');
  await see('+20');
  await panel('Connect network');
  await app.getByLabel('Next').click();
  await see(pause);
  await panel('2 ★');
  await see('Well done!');
  // What could not be sent is tried again every 10 s.
  await advance(10_000);
  await app.getByRole('button', {name: 'Leave'}).click();
  await advance(1000);
  await expectHome(device);
  const {requests}: {requests: {path: string}[]} = await readLog();
  const asked = new Set(requests.map(({path}) => path.split('/').at(-1)));
  expect([...asked]).toEqual(expect.arrayContaining(['register_guest', 'set_user_data', 'sync_learning_journey']));
  expect(errors.filter(text => !text.includes('ERR_INTERNET_DISCONNECTED'))).toEqual([]);
  await close();
});

test('leaving a game while it loads leads back to the previous screen, and the game never begins', async () => {
  await admin('next', {match: '/packs/', times: 9, delay_ms: 3000});
  const device = await openGames();
  const {see, app, advance, errors, close} = device;
  await start(device, 'Melon Match nim.1');
  const leave = app.getByRole('button', {name: 'Exit'});
  await see(leave);
  await leave.click();
  await advance(10_000);
  await expectHome(device);
  expect(errors).toEqual([]);
  await close();
});
