import {STORE_SPLASH_SHOW_COUNT} from '#/common/StorageKeys';
import type {SplashConfig} from '#/data/types/resources';
import {DataDB} from '#/service/DataDB';
import {connectBackend, signInGuest} from '#/testing';
import {SplashManager} from '.';
import {findObstacle} from './rules';

const DAY = 86_400_000;
const manager = SplashManager.getInstance();

test.each<[Partial<SplashConfig>, boolean]>([
  [{start_timestamp: 0, day_limit: 0}, true],
  [{start_timestamp: 100, end_timestamp: 101}, true],
  [{start_timestamp: 101}, false],
  [{end_timestamp: 100}, false],
  [{end_timestamp: 0}, false],
  [{day_limit: 2}, true],
  [{day_limit: 1}, false],
])('at second 100, after two showings, %j is due: %s', (config, isDue) => {
  expect(!findObstacle(config, 100, 2)).toBe(isDue);
});

describe('with a server', () => {
  beforeEach(async () => {
    await connectBackend();
    await signInGuest();
    await admin('quiet', {quiet: false});
    await admin('clock', {add_ms: DAY});
    manager.setCurrentConfig({});
  });
  afterEach(() => jest.useRealTimers());

  test('a splash is due once its pack is there, also after a failed query, until the server has none', async () => {
    const isDueAfterFetch = async () => {
      await Promise.allSettled([manager.init()]);
      return manager.checkSplashScreenNeeded();
    };
    await admin('next', {match: '/https-cdn/packs/', http: 404});
    expect(await isDueAfterFetch()).toBe(false);
    expect(await isDueAfterFetch()).toBe(true);
    await admin('next', {match: 'appOpenAd', code: 1100});
    expect(await isDueAfterFetch()).toBe(true);
    await admin('quiet', {quiet: true});
    expect(await isDueAfterFetch()).toBe(false);
  });

  test('showings are counted by day, and an unreadable counter starts at 0', async () => {
    await admin('publish', {thing: 'splash', variant: '60002'});
    await manager.init();
    const {id} = manager.getCurrentConfig();
    DataDB.setUserItem(STORE_SPLASH_SHOW_COUNT + id, '{"cut');
    const starts = [];
    for (let i = 0; i < 4; i++) {
      starts.push(await manager.checkSplashScreenNeeded());
      manager.trackSplashShowCount(id);
    }
    expect(starts).toEqual([true, true, true, false]);
    jest.useFakeTimers({now: Date.now() + DAY});
    expect(manager.getSplashShowCountObj(id).count).toBe(0);
  });

  test('a reply for the former user is not stored for the next', async () => {
    const reply = holdReply('appOpenAd');
    const fetching = manager.init();
    await reply.asked;
    DataDB.login(false, 1, 'another');
    reply.release();
    await fetching;
    expect(manager.getCurrentConfig()).toEqual({});
  });
});
