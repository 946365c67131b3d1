import {GLOBAL} from '#/common/Global';
import {DataDB} from '#/service/DataDB';
import {LocalStorageHelper, createPersistedStoreStorage} from '.';

afterEach(() => jest.useRealTimers());

test('a setting returns its default until it is assigned, and changing the returned copy has no effect', () => {
  GLOBAL.shortLang = 'en';
  const levels = LocalStorageHelper.childLevelRecommend;
  expect([levels[11], levels[21]]).toEqual([[7001, 7001, 7001], 7004]);
  levels[31] = 7008;
  expect(LocalStorageHelper.childLevelRecommend[31]).toBe(7007);
  LocalStorageHelper.childLevelRecommend = levels;
  GLOBAL.shortLang = 'zh';
  expect(LocalStorageHelper.childLevelRecommend).toEqual(levels);

  LocalStorageHelper.userAgeOfApp = 7;
  LocalStorageHelper.userAgeOfApp = undefined;
  expect(LocalStorageHelper.userAgeOfApp).toBeUndefined();
});

test('a kid inherits neither settings nor side stores, and "seen today" ends with the day', async () => {
  jest.useFakeTimers({now: new Date(2026, 2, 7, 20)});
  const storage = createPersistedStoreStorage<{days: number}>('user');
  const restored = storage.getItem('dailies');
  await jest.advanceTimersByTimeAsync(2500);
  DataDB.init();
  storage.setItem('dailies', {days: 3});
  await jest.advanceTimersByTimeAsync(500);
  expect(await restored).toEqual({days: 3});

  LocalStorageHelper.finishMallCourseIds = [4];
  LocalStorageHelper.viewedTodayGreet = true;
  LocalStorageHelper.userAgeOfApp = 7;
  const read = () => {
    const {finishMallCourseIds, viewedTodayGreet, userAgeOfApp} = LocalStorageHelper;
    return [finishMallCourseIds, viewedTodayGreet, userAgeOfApp];
  };
  expect(read()).toEqual([[4], true, 7]);
  jest.setSystemTime(new Date(2026, 2, 8, 1));
  expect(read()).toEqual([[4], false, 7]);

  DataDB.login(false, 2, 'parent');
  expect(read()).toEqual([[], false, 7]);
  expect(await storage.getItem('dailies')).toBeNull();
});
