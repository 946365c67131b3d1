import {STORE_DEVICES} from '#/common/StorageKeys';
import type {DevicesState} from '#/data/types/store';
import {ParentTerminalManager} from '#/managers/ParentTerminalManager';
import {SyncTasksManager} from '#/managers/sync-tasks/SyncTasksManager';
import {initDevicesInfo} from '#/state/actions/DevicesActions';
import {store} from '#/state/DataStore';
import {restore} from '#/state/restore';
import {RandomPhone, SEEDS} from '#/testing/randomPhone';

/** Minutes of use and of play; -1 for no limit. The last choice applies. */
type Limits = {use: number; play: number};

/** The highest number of syncs that ran at the same time. */
let most = 0;

const phone = new RandomPhone<Partial<Limits>>(() => ({}), {
  isPair: true,
  isSignedUp: true,
  asks: /register_guest|geetest_onelogin|deleteToken|[uU]serConfig|syncTasks|setTaskSynced/,
  onStart() {
    restore(STORE_DEVICES, (devices: Partial<DevicesState>) => store.dispatch(initDevicesInfo(devices)));
    // Syncs of the previous run of the app have ended with it.
    let running = 0;
    const manager = ParentTerminalManager.getInstance();
    const sync = manager.asyncTimeLimitData.bind(manager);
    manager.asyncTimeLimitData = () => {
      most = Math.max(most, ++running);
      return sync().finally(() => running--);
    };
  },
});

const poll = () => SyncTasksManager.getInstance().syncTasks();
const sync = () => phone.finish(ParentTerminalManager.getInstance().asyncTimeLimitData());

const minutes = () => phone.random.pick([-1, 15, 20, 30, 60]);
const set = (use: number | null, play: number | null) =>
  ParentTerminalManager.getInstance().uploadUserConfig(use, play);
/** Sets one of the limits, or both. */
const choose = () =>
  set(
    ...phone.random.pick<[number | null, number | null]>([
      [minutes(), null],
      [null, minutes()],
      [minutes(), minutes()],
    ]),
  );

/** These requests change nothing. */
const requests = {
  userConfig: '{userConfig {eye_care_time}}',
  setUserConfig: 'mutation {setUserConfig {status}}',
  syncTasks: '{syncTasks {sign}}',
};
let refused: (keyof typeof requests)[] = [];
function refuseNext() {
  const match = phone.random.pick(Object.keys(requests) as typeof refused);
  refused.push(match);
  return phone.post('/admin/next', {match, http: 500});
}
/** Uses up the remaining refusals, which would otherwise affect the last round. */
async function endRefusals() {
  await Promise.allSettled(refused.map(name => phone.query(requests[name])));
  refused = [];
}

const act = () => phone.random.pick([choose, choose, poll, poll, poll, refuseNext])();

function look() {
  const {limitDurationItem, gameLimitDurationItem} = store.getState().devices;
  const {limits} = phone.kidIn();
  return {
    phone: {use: limitDurationItem?.value ?? -1, play: gameLimitDurationItem?.value ?? -1},
    server: {use: limits?.eye_care_time ?? -1, play: limits?.game_daily_limit_time ?? -1},
  };
}

test('two phones and the server agree on the last chosen limits of each kid, in spite of lost requests', async () => {
  for (let seed = 0; seed < SEEDS; seed++) {
    await phone.live(seed, act);
    await endRefusals();
    await phone.visitAll(async () => {
      await sync();
      await phone.wait(1);
      // Chosen without a network, so only the next sync can send them.
      const limits = {use: minutes(), play: minutes()};
      phone.line = 'dead';
      void set(limits.use, limits.play);
      await phone.wait(5000);
      phone.line = 'good';
      await sync();
      await phone.wait(20_000);
      Object.assign(phone.userIn, limits);
      expect({seed, ...look()}).toEqual({seed, phone: limits, server: limits});
    });
    await phone.swap();
    await phone.visitAll(async () => {
      await sync();
      // One request may have to wait for another.
      await phone.wait(20_000);
      const found = look();
      // The guest of this phone was never the current user before.
      const limits = {...found.phone, ...phone.userIn};
      expect({seed, ...found}).toEqual({seed, phone: limits, server: limits});
      // The next new user of this phone takes over this choice. It is newer than their own, but must not replace it.
      void set(minutes(), minutes());
    });
    expect({seed, most}).toEqual({seed, most: 1});
  }
});
