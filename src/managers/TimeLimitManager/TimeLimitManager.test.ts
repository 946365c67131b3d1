import {device} from '../../../host/libraries/device';
import {LIMIT_DURATION} from '#/common/Constants';
import {GLOBAL} from '#/common/Global';
import {STORE_APP_LEFT_DURATION} from '#/common/StorageKeys';
import {EnvManager} from '#/managers/env/EnvManager';
import {DataDB} from '#/service/DataDB';
import {changeLimitDurationItem} from '#/state/actions/DevicesActions';
import {store} from '#/state/DataStore';
import {type LockPopup, TimeLimitManager} from '.';

class Popup implements LockPopup {
  seconds = 0;
  unlock = () => {};
  show = (seconds: number) => void (this.seconds = seconds);
  updateLeftDisplayDuration = this.show;
  setUnlockCallback = (unlock: () => void) => void (this.unlock = unlock);
  hide = () => void (this.seconds = 0);
  isVisible = () => this.seconds > 0;
}

let manager: TimeLimitManager;
/** One popup per open screen, the one in front last. */
let popups: Popup[];

const openScreen = () => manager.setViewRef(popups[popups.push(new Popup()) - 1]!);
async function start() {
  manager = new TimeLimitManager();
  popups = [];
  openScreen();
  await manager.init();
}

const life = {
  use: (seconds: number) => jest.advanceTimersByTime(seconds * 1000),
  away(seconds: number) {
    device.set({appState: 'background'});
    life.moveClock(seconds);
    device.set({appState: 'active'});
  },
  async restart(seconds: number) {
    const now = Date.now();
    jest.clearAllTimers();
    // `clearAllTimers` has reset the clock.
    jest.setSystemTime(now + seconds * 1000);
    await start();
  },
  moveClock: (seconds: number) => jest.setSystemTime(Date.now() + seconds * 1000),
  choose(value: number) {
    const item = {label: '', value: value || undefined};
    store.dispatch(changeLimitDurationItem(item));
    manager.resetAndStartCountdownAppLeftTime(item);
  },
  /** To a sibling with this limit. */
  switchKid(value: number) {
    store.dispatch(changeLimitDurationItem({label: '', value: value || undefined}));
    manager.readState();
  },
  unlock: () => popups.at(-1)!.unlock(),
  openScreen,
  closeScreen() {
    popups.pop();
    manager.setViewRef(popups.at(-1)!);
  },
  async enterHome() {
    await manager.init();
  },
  onScreen: (name: string) => void (GLOBAL.currentScreen = name),
};
type Step = {[Name in keyof typeof life]: [Name, ...Parameters<(typeof life)[Name]>]}[keyof typeof life];

/** Seconds that each open screen is locked for, and those that are left for use. */
const look = () => [popups.map(({seconds}) => seconds), manager.appLeftDurationObj.leftTime];
const FULL = 900;

beforeEach(async () => {
  jest.useFakeTimers({now: new Date(2026, 2, 2, 12)});
  GLOBAL.currentScreen = 'Main';
  DataDB.setItem(STORE_APP_LEFT_DURATION, '');
  store.dispatch(changeLimitDurationItem({label: '', value: 15}));
  await start();
});
afterEach(() => jest.clearAllTimers());

const lock: Step[] = [['use', FULL]];
test.each<[what: string, steps: Step[], locked: number[], left: number]>([
  ['the budget counts down in seconds', [['use', FULL - 1]], [0], 1],
  ['a used budget starts the rest', lock, [LIMIT_DURATION], 0],
  ['the rest counts down', [...lock, ['use', 1]], [LIMIT_DURATION - 1], 0],
  ['the rest ends with a new budget', [...lock, ['use', LIMIT_DURATION]], [0], FULL],
  ['a parent ends the rest', [...lock, ['use', 5], ['unlock']], [0], FULL],
  [
    'a short stay away does not count',
    [
      ['use', 100],
      ['away', 299],
    ],
    [0],
    800,
  ],
  [
    'a long one is a rest',
    [
      ['use', 100],
      ['away', 300],
    ],
    [0],
    FULL,
  ],
  ['a rest goes on while the app is away', [...lock, ['away', 100], ['use', 1]], [199], 0],
  ['a rest goes on while the app is closed', [...lock, ['restart', 100], ['use', 1]], [199], 0],
  ['the lock returns right after a restart', [...lock, ['use', 50], ['restart', 10]], [250], 0],
  ['a rest can end while the app is closed', [...lock, ['restart', 301]], [0], FULL],
  [
    'the parent gate takes no time',
    [
      ['use', 100],
      ['onScreen', 'verify'],
      ['use', 60],
    ],
    [0],
    800,
  ],
  [
    'a gate that opens below the lock does not stop the rest',
    [...lock, ['onScreen', 'verify'], ['use', 300]],
    [0],
    FULL,
  ],
  [
    'a clock that is set back restarts the rest once',
    [...lock, ['use', 200], ['moveClock', -86_400], ['use', 301]],
    [0],
    FULL,
  ],
  [
    'another limit has a budget of its own',
    [
      ['use', 100],
      ['choose', 20],
    ],
    [0],
    1200,
  ],
  [
    'no limit, no count',
    [
      ['use', 100],
      ['choose', 0],
      ['use', 5000],
    ],
    [0],
    -1,
  ],
  [
    'siblings use up one budget',
    [
      ['use', 100],
      ['switchKid', 20],
      ['use', 100],
      ['switchKid', 15],
    ],
    [0],
    700,
  ],
  [
    'a switch can start the rest',
    [
      ['choose', 20],
      ['use', 1000],
      ['switchKid', 15],
      ['use', 1],
    ],
    [LIMIT_DURATION],
    0,
  ],
  [
    'use by a sibling without a limit is no rest',
    [
      ['use', 100],
      ['switchKid', 0],
      ['use', 400],
      ['restart', 10],
      ['use', 400],
      ['switchKid', 15],
    ],
    [0],
    800,
  ],
  [
    'but time away is',
    [
      ['use', 100],
      ['switchKid', 0],
      ['away', 300],
      ['switchKid', 15],
    ],
    [0],
    FULL,
  ],
  ['a switch does not end a rest', [...lock, ['switchKid', 0], ['use', 299]], [1], 0],
  ['after it, every sibling has a new budget', [...lock, ['switchKid', 0], ['use', 300], ['switchKid', 20]], [0], 1200],
  ['a choice does not end a rest', [...lock, ['choose', 0], ['use', 1]], [299], 0],
  ['but counts after it', [...lock, ['choose', 0], ['use', 300]], [0], -1],
  ['the home renews nothing', [['use', 100], ['enterHome'], ['use', 1]], [0], 799],
  ['nor does it end a rest', [...lock, ['use', 10], ['enterHome'], ['use', 1]], [289], 0],
  ['a further screen is locked, too', [...lock, ['openScreen'], ['use', 2]], [300, 298], 0],
  ['all are unlocked together', [...lock, ['openScreen'], ['use', 1], ['unlock']], [0, 0], FULL],
  ['the lock outlasts its screen', [['openScreen'], ...lock, ['closeScreen'], ['use', 1]], [299], 0],
])('%s', async (_, steps, locked, left) => {
  for (const [name, ...input] of steps) await (life[name] as (...values: unknown[]) => unknown)(...input);
  expect(look()).toEqual([locked, left]);
});

test('testers wait a tenth of the time', () => {
  jest.spyOn(EnvManager.getInstance(), 'isUnLockJourney').mockReturnValueOnce(true);
  life.choose(15);
  life.use(90);
  expect(look()).toEqual([[LIMIT_DURATION], 0]);
});

test('the app is not locked before it was used, whatever is stored', async () => {
  for (const stored of ['{', '{"leftTime": -1, "limitTime": -1}', '{"leftTime": 0, "limitTime": 900}']) {
    DataDB.setItem(STORE_APP_LEFT_DURATION, stored);
    await manager.init();
    life.use(1);
    expect([stored, ...look()]).toEqual([stored, [0], FULL - 1]);
  }
});
