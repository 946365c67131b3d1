import ReactNativeBlobUtil from 'react-native-blob-util';
import {device} from '../../../host/libraries/device';
import {ShareKVModule} from '../../../modules/ShareKVModule';
import {settings} from '../../../common/settings';
import {storage} from '../../../common/storege';
import {Update} from '../../../common/update';
import {Config} from '#/common/Config';
import {
  COCOS_PACKAGE_PATH,
  GRADE_MAP,
  GRADE_MAP_EN,
  STORE_CDN_OPTION,
  STORE_USER,
  USER_LANG,
  envKEY,
} from '#/common/Constants';
import {GLOBAL} from '#/common/Global';
import {Strings} from '#/resource/Strings';
import {DataDB} from '#/service/DataDB';
import {ZorNativeModule} from '#/service/ZorNativeModule';
import {getWritablePath} from '#/utils/FileUtils';
import {EnvManager} from './EnvManager';

const {fs} = ReactNativeBlobUtil;

const setRecord = (record: object | string) =>
  localStorage.setItem('toolbox/quellan', typeof record === 'string' ? record : JSON.stringify(record));

async function start() {
  const manager = new EnvManager();
  await manager.init();
  return manager;
}

beforeEach(() => {
  for (const level of ['log', 'debug', 'warn', 'error'] as const) jest.spyOn(console, level).mockImplementation();
  jest.spyOn(Update, 'log').mockImplementation();
  ZorNativeModule.removeAllItems();
  localStorage.clear();
  device.start();
  device.set({platform: 'android', build: 'zh', network: 'wifi'});
});

test('another environment in the developer record starts like a fresh install of it', async () => {
  jest.useFakeTimers();
  const game = getWritablePath(`${COCOS_PACKAGE_PATH}game/index.js`);
  await fs.writeFile(game, 'old');
  await start();
  DataDB.setUserItem(STORE_USER, '{}');
  expect(Config.NEW_SERVICE_DOMAIN).toBe(`${settings.api}/cn`);

  setRecord({[envKEY]: 'develop_env'});
  void start();
  for (let passed = 0; device.running && passed < 10_000; passed += 100) await jest.advanceTimersByTimeAsync(100);
  expect(device.running).toBe(false);
  expect(storage.getAllKeys()).toEqual([envKEY]);
  expect(await fs.exists(game)).toBe(false);
  expect(localStorage.getItem('phone/icon')).toBe('Develop');

  device.start();
  await start();
  expect(device.running).toBe(true);
  expect(Config.NEW_SERVICE_DOMAIN).toBe(settings.testApi);
  jest.useRealTimers();
});

test('a developer record that cannot be read counts as none', async () => {
  for (const text of ['{"env_api_str_key"', 'null', '["develop_env"]', '{"env_api_str_key": "other_env"}']) {
    setRecord(text);
    expect((await start()).getEnvType()).toBe('release_env');
  }
  jest.spyOn(ShareKVModule!, 'getShareKV').mockRejectedValueOnce(new Error('locked'));
  expect((await start()).getEnvType()).toBe('release_env');
  expect(device.running).toBe(true);
});

test.each(['android', 'ios'] as const)(
  'a change of the developer record keeps what others wrote on %s',
  async platform => {
    device.set({platform});
    const manager = await start();
    setRecord({isTestMode: true});
    await manager.setDevDataAsync('local_port_str_key', 8081);
    expect([manager.isTestMode(), manager.getLocalPortStr()]).toEqual([true, '8081']);
    expect((await start()).getLocalPortStr()).toBe('8081');
  },
);

test('data of an old English version are deleted, and new data are kept', async () => {
  DataDB.setItem(USER_LANG, 'en-us');
  DataDB.setHdMode(true);
  DataDB.setItem('left', 'over');
  await start();
  DataDB.setUserItem(STORE_USER, 'new');
  await start();
  expect([DataDB.getItem('left'), DataDB.getUserItem(STORE_USER), DataDB.isHdMode()]).toEqual(['', 'new', true]);
});

test('the second host is tried when five requests have failed online and none has succeeded', async () => {
  DataDB.setItem(STORE_CDN_OPTION, 'ali');
  const fail = async (manager: EnvManager, times: number) => {
    let changes = 0;
    for (let i = 0; i < times; i++) changes += Number(await manager.reportNetStatus('fail'));
    return changes;
  };
  const lucky = await start();
  lucky.isMayBeNeedChangeDamainName = true;
  await fail(lucky, 4);
  await lucky.reportNetStatus('succ');
  expect(await fail(lucky, 6)).toBe(0);

  const unlucky = await start();
  unlucky.isMayBeNeedChangeDamainName = true;
  device.set({network: 'none'});
  await fail(unlucky, 6);
  device.set({network: 'wifi'});
  expect(await fail(unlucky, 4)).toBe(0);
  expect(Config.NEW_SERVICE_DOMAIN).toBe(`${settings.api}/cn`);
  expect(await fail(unlucky, 6)).toBe(1);
  expect(Config).toMatchObject({NEW_SERVICE_DOMAIN: `${settings.secondApi}/cn`, CDN_URL: settings.cdn.ali});
});

// Must be the last test, because the English grades stay for the run.
test('the bundle id decides the language', async () => {
  device.set({platform: 'ios'});
  expect((await start()).appKey).toBe('quellan');
  expect([GLOBAL.lang, GRADE_MAP.length]).toEqual(['zh-cn', 5]);

  device.set({build: 'en'});
  expect((await start()).appKey).toBe('zavazEdev');
  expect([GLOBAL.lang, GLOBAL.shortLang, Strings.cancel]).toEqual(['en-us', 'en', 'Cancel']);
  expect(GRADE_MAP).toEqual(GRADE_MAP_EN);
});
