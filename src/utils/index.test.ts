import {GLOBAL} from '#/common/Global';
import {ApolloManager} from '#/managers/ApolloManager';
import {store} from '#/state/DataStore';
import {OpenInstallModule} from '../../modules/OpenInstallModule';
import {device} from '../../host/libraries/device';
import {createAction, decToHex, getUrlParams, initOpenInstall, isNewLocalDay, newest, versionStringToNumber} from '.';
import {defaultLevel, upgradeCurrentLevelIdV6ToV7} from '#/service/levels';
import {replaceAll} from './String';
import {generateUserName} from './UserName';
import {gradientColor} from './gradientColor';

test('texts, addresses and versions', () => {
  expect([decToHex('应用宝'), decToHex('A😀'), decToHex('')]).toEqual([
    '\\u5e94\\u7528\\u5b9d',
    '\\u0041\\ud83d\\ude00',
    '\\u',
  ]);
  expect(['a.b/c', 'a?', 'a?a=1&b&a=2=3&c=%20?d=4'].map(getUrlParams)).toEqual([undefined, {}, {a: '2', c: '%20'}]);
  expect(['9.4.2', '9.10.0', '10.0.0'].map(versionStringToNumber)).toEqual([90402, 91000, 100000]);
  expect(replaceAll('{"p":"images/","u":"images/"}', 'images/', '$&/')).toBe('{"p":"$&/","u":"$&/"}');
});

test('gradients between two colours', () => {
  expect(gradientColor('#48B4FF', '#7893fe', 10).slice(0, 3)).toEqual(['#48b4ff', '#4cb0fe', '#51adfe']);
  expect(gradientColor('#000', '#fff', 2)).toEqual(['#000000', '#7f7f7f']);
  expect(gradientColor('rgba(1, 169, 255, 0.3)', 'rgba(101, 133, 255, 0.6)', 2)).toEqual([
    'rgba(1, 169, 255, 0.3)',
    'rgba(51, 151, 255, 0.45)',
  ]);
  expect(gradientColor('#000', '#fff', 0)).toEqual([]);
});

test('only the latest request counts, and days end at midnight', () => {
  const ref = {current: 0};
  const [first, second] = [newest(ref), newest(ref)];
  expect([first(), second()]).toEqual([false, true]);
  const evening = new Date(2024, 4, 1, 23, 59).getTime();
  expect([59_000, 61_000].map(later => isNewLocalDay(evening, evening + later))).toEqual([false, true]);
});

test('old level ids are converted, and those that come from the server are replaced there', () => {
  const sent = jest.spyOn(ApolloManager.getInstance(), 'setUserInfo').mockReturnValue(new Promise<never>(() => {}));
  const update = createAction('user/update');
  store.dispatch(update({miniCourse: {currentLevelId: 7005}}));
  expect([3, 7005, 7900].map(upgradeCurrentLevelIdV6ToV7)).toEqual([7003, 7005, 7000]);
  store.dispatch(update({whiteListStatus: {is_demo_unlock: true}}));
  expect(upgradeCurrentLevelIdV6ToV7(7900)).toBe(7900);
  expect(sent.mock.calls).toEqual([[{level: 7003}]]);
});

test('each grade has a recommended level, and preschool has one for each step', () => {
  expect([defaultLevel(0, 2), defaultLevel(1), defaultLevel(9)]).toEqual([7002, 7002, undefined]);
  GLOBAL.shortLang = 'en';
  expect([defaultLevel(0), defaultLevel(1, 1)]).toEqual([7000, 7001]);
  GLOBAL.shortLang = 'zh';
});

test('a generated name stays the same during the run', () => {
  const name = generateUserName(true);
  expect(name).toMatch(/^.+的.+\d{1,3}$/);
  expect(generateUserName(false)).toBe(name);
});

test('on iOS, the source of the installation is requested once, after the user has answered the tracking prompt', () => {
  device.set({platform: 'ios'});
  const init = jest.spyOn(OpenInstallModule!, 'init' as never);
  initOpenInstall('homePage');
  expect(init).not.toHaveBeenCalled();
  initOpenInstall('idfa', {idfa: 'id'});
  initOpenInstall('idfa');
  expect(init.mock.calls).toEqual([[{adid: 'id'}]]);
});
