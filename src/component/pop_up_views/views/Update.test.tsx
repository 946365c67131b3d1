import React from 'react';
import {NativeModules} from 'react-native';
import blob from 'react-native-blob-util';
import {act, fireEvent, screen} from '@testing-library/react';
import {settings} from '../../../../common/settings';
import {device} from '../../../../host/libraries/device';
import * as files from '../../../../host/libraries/files';
import {Config} from '#/common/Config';
import {GLOBAL} from '#/common/Global';
import {OverFullScreen} from '#/component/OverFullScreen';
import {ApolloManager} from '#/managers/ApolloManager';
import {RootPopUpManager} from '#/managers/RootPopUpManager';
import {connectBackend, passUntil, pressBack, renderView, setLanguage, setLayout, settle, signInGuest} from '#/testing';

const queue = RootPopUpManager.getInstance();
const FOLDER = blob.fs.dirs.LegacyDownloadDir;
const OWN = 'com.quellan.trovane-9.12.0-20k.apk';
const address = (name = OWN) => `${Config.CDN_URL}apk/${name}`;

beforeEach(async () => {
  setLanguage('zh');
  setLayout('portrait');
  device.set({platform: 'android', systemVersion: '13', downloads: 'normal'});
  device.set({storagePermission: false, refusesPermissions: false, legacyStorage: 'requested'});
  device.log.length = device.events.length = 0;
  queue._popUps = [];
  GLOBAL.currentScreen = 'CommonWeb';
  await connectBackend();
  await files.remove(FOLDER);
  await renderView(<OverFullScreen />);
});
afterEach(() => {
  jest.useRealTimers();
  cancelInstaller();
});

const offer = (kind: 'forced' | 'optional', url_scheme = address()) =>
  act(async () =>
    queue.showUpdatePop({
      image: 'a.png',
      popup_type: kind === 'forced' ? 'force_update' : 'not_force_update',
      extra: {button_list: [{button_type: 'background_image', url_scheme}]},
    }),
  );
const button = (name: string | RegExp) => screen.queryByRole('button', {name});
async function tap(name: string | RegExp) {
  fireEvent.click(button(name)!);
  await settle();
  cancelInstaller();
}
function cancelInstaller() {
  for (const dialog of screen.queryAllByRole('alertdialog')) fireEvent.click(dialog.lastElementChild!);
}
const update = () => tap(/立即更新|Update now/);
const percent = () => Number(screen.getByRole('progressbar').getAttribute('aria-valuenow'));
const logged = (start: string) => device.log.filter(line => line.startsWith(start));
const installers = () => logged('opens the installer').length;
const downloads = () => logged('notification').length;
const stored = () => files.list(FOLDER);
const debugEvents = () => device.events.filter(e => e.eventName === 'debug').map(e => e.properties.fail_reason);
const store = async (name: string, from: string) =>
  void (await blob.config({path: `${FOLDER}/${name}`}).fetch('GET', from));

/** Switches to the fake clock, which stops a download after its first half. */
async function downloadHalf() {
  jest.useFakeTimers();
  device.set({downloads: 'slow'});
  await update();
  await passUntil(() => percent() === 50);
}

test('the download replaces the update popup before any waiting popup, runs once and opens the installer', async () => {
  const {user_code} = await signInGuest();
  const fetches = jest.spyOn(window, 'fetch');
  await offer('forced');
  queue.showOnePopup({id: 1, image: '', popup_type: 'Activity', popup_priority: 99, extra: {title: 'Next'}});
  queue._popUps[0]!.screen = GLOBAL.currentScreen;
  fireEvent.click(button('立即更新')!);
  await downloadHalf();
  expect([screen.queryByText('Next'), button('取消'), queue._popUps.length]).toEqual([null, null, 1]);
  await tap('安装');
  expect([await stored(), installers(), debugEvents()]).toEqual([[], 0, []]);

  await passUntil(installers);
  cancelInstaller();
  expect([await stored(), downloads(), percent()]).toEqual([[OWN], 1, 100]);
  expect(screen.getByText('更新包下载完成')).toBeTruthy();
  expect(fetches.mock.calls.find(([url]) => url === address())?.[1]?.headers).toEqual({
    'x-referer': `Zubrix-${user_code}`,
  });
  await tap('安装');
  expect(installers()).toBe(2);
});

test.each([
  ['12', false, 1, 'UpdateProgress'],
  ['8.1.0', true, 1, 'not_force_update'],
  ['13', true, 0, 'UpdateProgress'],
])('Android %s, refusing: %s, asks %d times and shows %s', async (systemVersion, refusesPermissions, asked, shown) => {
  device.set({systemVersion, refusesPermissions});
  await offer('optional');
  await update();
  const wasRefused = shown !== 'UpdateProgress';
  expect([logged('asks for').length, queue.showingType, installers()]).toEqual([asked, shown, wasRefused ? 0 : 1]);
  expect(debugEvents()).toEqual(wasRefused ? ['未授权存储访问权限'] : []);
  expect(Boolean(screen.queryByText('您未授权存储访问权限, 无法下载更新文件'))).toBe(wasRefused);
});

test.each([
  ['requested', 1, '更新包下载完成'],
  ['missing', 0, '更新包下载失败'],
] as const)('Android 10, legacy storage %s: %d installers open', async (legacyStorage, count, title) => {
  device.set({systemVersion: '10', legacyStorage});
  await offer('forced');
  await update();
  expect(installers()).toBe(count);
  expect(screen.getByText(title)).toBeTruthy();
});

test('a cancelled download leaves no file and opens no installer', async () => {
  await offer('optional');
  await downloadHalf();
  await tap('取消');
  await act(() => jest.advanceTimersByTimeAsync(5000));
  await settle();
  expect([queue.showingType, await stored(), installers()]).toEqual([undefined, [], 0]);
});

test('a progress popup from the server, which names no package, can be cancelled', async () => {
  await act(async () =>
    queue.showOnePopup({id: 1, image: '', popup_type: 'UpdateProgress', popup_priority: 80, extra: {}}),
  );
  await tap('取消');
  expect(queue.showingType).toBeUndefined();
});

test('a download continues when the popup closes, and the next popup shows its progress', async () => {
  await offer('optional');
  await downloadHalf();
  await act(async () => queue.hideRootPop());
  await offer('optional');
  await update();
  await passUntil(() => percent() === 100 && installers());
  expect([downloads(), installers()]).toEqual([1, 1]);
});

test('a forced update ignores the back key, and offers a retry after a failure', async () => {
  device.set({downloads: 'breaking'});
  await offer('forced');
  await pressBack();
  expect([queue.showingType, device.running, button('关闭')]).toEqual(['force_update', true, null]);
  await admin('next', {match: 'apk/', http: 500});
  await update();
  expect(screen.getByText('更新包下载失败')).toBeTruthy();
  await pressBack();
  expect([queue.showingType, device.running]).toEqual(['UpdateProgress', true]);
  await tap('重试');
  expect([await stored(), installers(), downloads()]).toEqual([[], 0, 2]);

  // A partial file of an app that was killed.
  await blob.fs.writeFile(`${FOLDER}/${OWN}_temp`, 'piece');
  device.set({downloads: 'sizeless'});
  await tap('重试');
  expect([await stored(), installers(), percent()]).toEqual([[OWN], 1, 100]);

  await blob.fs.unlink(`${FOLDER}/${OWN}`);
  await tap('安装');
  expect([debugEvents(), Boolean(button('重试'))]).toEqual([['apk不存在'], true]);
});

test('an already downloaded package opens the installer, and the popup stays', async () => {
  await store(OWN, address());
  await offer('optional');
  await update();
  expect([queue.showingType, installers(), downloads()]).toEqual(['not_force_update', 1, 0]);
  await tap('关闭');
  expect(queue.showingType).toBeUndefined();
});

describe.each(['org.other-9.12.0-20k.apk', 'com.quellan.trovane-9.12.0-forged-20k.apk'])('the foreign %s', name => {
  test('under the package’s name is deleted, and the download begins', async () => {
    await store(OWN, address(name));
    await offer('forced');
    await update();
    expect([debugEvents(), downloads(), installers()]).toEqual([['apk校验失败'], 1, 1]);
  });

  test('from the server is deleted and counts as a failure', async () => {
    await offer('optional', address(name));
    await update();
    expect([debugEvents(), await stored(), installers()]).toEqual([['apk校验失败'], [], 0]);
    expect(screen.getByText('更新包下载失败')).toBeTruthy();
  });
});

test('a host that cannot check the package installs nothing', async () => {
  jest.spyOn(NativeModules.AppPackageModule, 'isOwnPackage').mockResolvedValueOnce(undefined);
  await offer('forced');
  await update();
  expect([downloads(), installers()]).toEqual([1, 0]);
});

test.each([
  'https://a.test/',
  'https://a.test/.',
  'https://a.test/..',
  `http://a.test/${OWN}`,
  `file:///${OWN}`,
  OWN,
  '',
])('the address "%s" names no package: no file is touched', async url => {
  await store(OWN, address());
  Config.NEW_SERVICE_DOMAIN = 'https://api.example.test';
  await offer('forced', url);
  await update();
  expect([await stored(), downloads(), installers(), debugEvents()]).toEqual([[OWN], 0, 0, []]);
});

test.each([
  ['ios', 'zh', 'forced', settings.storeListing.zh, 'force_update'],
  ['ios', 'en', 'optional', settings.storeListing.en, undefined],
  ['harmony', 'zh', 'forced', settings.appStore, 'force_update'],
] as const)('on %s the %s store opens for a %s update', async (platform, build, kind, listing, shown) => {
  setLanguage(build);
  device.set({platform});
  await offer(kind);
  await update();
  expect([device.log, queue.showingType]).toEqual([[`opens ${listing}`], shown]);
});

test('the server sends the full address of its package until the app has that version', async () => {
  await signInGuest();
  const updates = async () =>
    (await ApolloManager.getInstance().getPopupList())?.filter(({popup_type}) => popup_type === 'force_update');
  await updates();
  await admin('kid', {set: {offers: 'forced update'}});
  expect((await updates())?.[0]?.extra?.button_list?.[0]?.url_scheme).toBe(address('com.quellan.trovane-9.12.0.apk'));
  const version = jest.replaceProperty(GLOBAL, 'appVersion', '9.12.0');
  expect(await updates()).toEqual([]);
  version.restore();
});
