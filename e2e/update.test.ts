import {prepareDevices} from './driver';

const {open, admin, readLog} = prepareDevices();

const publish = async (variant: string) => {
  await admin('publish', {thing: 'common', variant});
  await admin('publish', {thing: 'business', variant});
};

/**
 * A phone, and the ribbons that the app shows after each start. They distinguish published packages from the shipped
 * ones.
 */
async function openPhone() {
  const device = await open({build: 'en'});
  const ribbons = device.app.getByText(/New (version|start-up)/);
  const look = async () => {
    await device.see('find us');
    // Assets of an update are loaded separately from the app.
    await device.advance(1000);
    return (await ribbons.allInnerTexts()).toSorted();
  };
  const restart = async () => {
    await device.panel('Restart');
    return look();
  };
  return {...device, look, restart};
}
const NEXT = ['新启动 New start-up', '新版本 New version'];

test('published packages run from the next start on, are updated in their turn, and need no network', async () => {
  await publish('newer');
  const {look, restart, panel, errors, close} = await openPhone();
  await look();
  await publish('diff');
  expect(await restart()).toEqual(NEXT);

  const {requests} = await readLog();
  const zips = requests.map(({path}: {path: string}) => path).filter((path: string) => path.endsWith('.zip'));
  const isDiff = expect.stringMatching(/\.diff\.zip$/);
  expect(zips.slice(0, 2)).toEqual([isDiff, isDiff]);
  await panel('Cut network');
  expect(await restart()).toEqual(NEXT);
  expect(errors).toEqual([]);
  await close();
});

test('a faulty package leaves the app as it was', async () => {
  await admin('reset');
  const {look, restart, panel, errors, close} = await openPhone();
  // Each start runs what the one before has installed.
  await publish('throws');
  expect(await look()).toEqual([]);
  for (const variant of ['no script', 'broken zip', 'wrong md5', 'wrong signature', 'bytecode', 'none']) {
    await publish(variant);
    expect([variant, await restart()]).toEqual([variant, []]);
  }
  expect(errors.splice(0)).toEqual(['This package breaks off', 'This package breaks off']);
  await panel('Full');
  await publish('forced');
  expect(await restart()).toEqual([]);
  expect(errors.splice(0).filter(error => !error.includes('Failed to set value'))).toEqual([]);
  await panel('9 GB free');
  // The start waits for a forced business package and runs it at once. The start-up package is already running by then.
  expect(await restart()).toEqual([NEXT[1]]);
  expect(errors).toEqual([]);
  await close();
});

test('a new start-up package runs only with a business package that finds its modules there', async () => {
  await admin('reset');
  const {look, restart, errors, close} = await openPhone();
  await admin('publish', {thing: 'common', variant: 'renamed module'});
  expect(await look()).toEqual([]);
  // It is installed, gives way to the shipped one, and is not installed again.
  expect(await restart()).toEqual([]);
  expect(await restart()).toEqual([]);
  await admin('publish', {thing: 'business', variant: 'renamed module'});
  expect(await restart()).toEqual([]);
  expect(await restart()).toEqual(NEXT);
  expect(errors).toEqual([]);
  await close();
});
