import {device} from '../host/libraries/device';
import {NativeUtilsModule} from '../modules/NativeUtilsModule';
import {ScreenModule} from '../modules/ScreenModule';
import {chooseLayout, isHdMode} from './layout';
import {IS_HD_MODE} from './constants';
import {storage} from './storege';

const upright = {side: 'portrait', refusesToTurn: false, downloadChannel: '', platform: 'android'} as const;
const phone = {...upright, tablet: false, width: 390, height: 844};
const tablet = {...upright, tablet: true, width: 800, height: 1280};
const wide = {side: 'landscape'} as const;

const store = (isHd: boolean) => storage.set(IS_HD_MODE, String(isHd));

/** Returns the chosen layout, the size passed to the business package, and the time that it took in ms. */
async function start(held: Parameters<typeof device.set>[0], stored?: boolean) {
  storage.clearAll();
  if (stored !== undefined) store(stored);
  device.set(held);
  const began = Date.now();
  let size: object | undefined;
  let took = -1;
  const checkHdMode = (isHd: boolean) => void (storage.contains(IS_HD_MODE) || store(isHd));
  const business = {App: () => null, checkHdMode, setHdMode: store, calcAppSize: (given: object) => (size = given)};
  void chooseLayout(business).then(() => (took = Date.now() - began));
  await jest.advanceTimersByTimeAsync(20_000);
  return {isHd: isHdMode(), size, took};
}

beforeEach(() => {
  jest.useFakeTimers();
  jest.spyOn(console, 'log').mockImplementation();
});
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

test.each([
  {name: 'a phone', held: phone, isHd: false, took: 0},
  {name: 'a phone that lies on its side', held: {...phone, ...wide}, isHd: false, took: 100},
  {name: 'a tablet of a listed maker', held: {...tablet, downloadChannel: '好未来'}, isHd: true, took: 100},
  {name: 'one of a maker with a name like it', held: {...tablet, downloadChannel: '好未来 '}, isHd: false, took: 0},
  {name: 'a stored no', held: {...tablet, downloadChannel: '步步高'}, stored: false, isHd: false, took: 0},
  {name: 'a stored yes', held: {...tablet, ...wide}, stored: true, isHd: true, took: 0},
  {name: 'a tablet that never turns', held: {...tablet, ...wide, refusesToTurn: true}, isHd: true, took: 2950},
  {
    name: 'the same, upright at its next start',
    held: {...tablet, refusesToTurn: true},
    stored: true,
    isHd: true,
    took: 2950,
  },
])('$name', async ({held, stored, isHd, took}) => {
  const {width, height} = held;
  const size = isHd ? {width: height, height: width} : {width, height};
  expect(await start(held, stored)).toEqual({isHd, size, took});
});

test('a phone in a wide half of a split screen starts, too', async () => {
  const held = {...phone, ...wide, refusesToTurn: true};
  expect(await start(held)).toEqual({isHd: false, size: {width: 844, height: 390}, took: 2950});
});

test('iOS has one layout, and nothing to measure', async () => {
  const held = {...tablet, ...wide, platform: 'ios', downloadChannel: '步步高'} as const;
  expect(await start(held)).toEqual({isHd: false, size: undefined, took: 0});
});

test("a start doesn't hang on host modules that report no size, never reply or fail", async () => {
  const host = NativeUtilsModule as Required<NonNullable<typeof NativeUtilsModule>>;
  const screen = ScreenModule as Required<NonNullable<typeof ScreenModule>>;
  const ask = jest.spyOn(host, 'computeWindowSizeClasses').mockResolvedValue({widthDp: 0, heightDp: 0});
  const unknown = {isHd: false, size: {width: 0, height: 0}};
  expect(await start(phone)).toEqual({...unknown, took: 0});
  ask.mockReturnValue(new Promise(() => {}));
  expect(await start(phone)).toEqual({...unknown, took: 5000});
  ask.mockRestore();
  jest.spyOn(screen, 'lockOrientation').mockRejectedValue(new Error('no sensor'));
  expect(await start({...phone, ...wide})).toEqual({isHd: false, size: {width: 844, height: 390}, took: 50});
});
