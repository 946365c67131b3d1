import Clipboard from '@react-native-clipboard/clipboard';
import {act, fireEvent, screen} from '@testing-library/react';
import {device} from '../../../host/libraries/device';
import {settings} from '../../../common/settings';
import {storage} from '../../../common/storege';
import {Config} from '#/common/Config';
import {GLOBAL} from '#/common/Global';
import {ParentTerminalManager} from '#/managers/ParentTerminalManager';
import {RootPopUpManager} from '#/managers/RootPopUpManager';
import {TimeLimitManager} from '#/managers/TimeLimitManager';
import {ToastManager} from '#/managers/ToastManager';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {LogService} from '#/service/LogService';
import {UserData} from '#/service/UserData';
import {changeGameLimitDurationItem, changeLimitDurationItem} from '#/state/actions/DevicesActions';
import {updateUser} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';
import {connectBackend, renderPages, routeName, setLanguage, setLayout, settle, signInGuest} from '#/testing';
import {getTodayDateString} from '#/utils';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';
import {isNewerVersion} from './isNewerVersion';
import {Settings} from '.';

const clicks = jest.spyOn(AnalyticsModule, 'clickEvent').mockImplementation();
const upload = jest.spyOn(ParentTerminalManager.getInstance(), 'uploadUserConfig');
const restart = jest.spyOn(TimeLimitManager.getInstance(), 'resetAndStartCountdownAppLeftTime');
const toast = jest.spyOn(ToastManager.getInstance(), 'show');
const logout = jest.spyOn(UserData, 'logout');

const press = (name: string | RegExp) => act(async () => void fireEvent.click(screen.getByRole('button', {name})));
async function turnTo(key: 'Home' | 'End') {
  fireEvent.keyDown(screen.getByRole('slider'), {key});
  await act(async () => {});
}

async function open({isFinishGuide = true} = {}) {
  await connectBackend();
  await signInGuest();
  store.dispatch(updateUser({is_registered_user: true, is_finish_guide: isFinishGuide}));
  const blank = {Main: null, LoginLaunch: null, 'brand-intro': null, CommonWeb: null, AccountCancellation: null};
  await renderPages({...blank, Settings}, [{name: 'Main'}, {name: 'Settings'}]);
  await screen.findByText(/Korin ID/);
  await settle();
}

beforeEach(() => {
  jest.clearAllMocks();
  logout.mockResolvedValue(true);
  setLanguage('zh');
  setLayout('portrait');
  store.dispatch(changeLimitDurationItem(undefined));
  store.dispatch(changeGameLimitDurationItem(undefined));
});

test.each([
  ['2.5.0', '2.4.9', true],
  ['2.4.9', '2.4.10', false],
  ['10.0.0', '9.9.9', true],
  ['9.9.9', '10.0.0', false],
  ['3.1.0', '3.1.0', false],
  ['soon', '1.0.0', false],
  ['2', '1.9.9', true],
  ['undefined', '0.0.0', false],
])('%s against %s: newer is %s', (version, own, isNewer) => expect(isNewerVersion(version, own)).toBe(isNewer));

test('a limit is stored on confirming, and only if it has changed', async () => {
  await open();
  await press(/^使用时间控制/);
  await press('取消');
  expect(upload).not.toHaveBeenCalled();

  // Nothing was ever chosen: "no limit" is a choice too.
  await press(/^使用时间控制/);
  await press('确认');
  expect([upload.mock.calls, restart.mock.lastCall?.[0]?.value]).toEqual([[[-1, null]], undefined]);
  await press(/^使用时间控制/);
  await press('确认');
  expect(upload).toHaveBeenCalledTimes(1);

  await press(/^游戏时间控制/);
  await turnTo('End');
  // The wheel still turns.
  await press('确认');
  expect(upload).toHaveBeenLastCalledWith(null, 60);
  expect([LocalStorageHelper.todayLeftGameTime, LocalStorageHelper.todayLeftGameDate]).toEqual([
    3600,
    getTodayDateString(),
  ]);
  expect(screen.getByRole('button', {name: /^游戏时间控制.*60分钟/})).toBeTruthy();
  expect(clicks.mock.calls.map(([{eventDetail}]) => eventDetail)).toEqual([
    '使用时间控制:-1',
    '使用时间控制:-1',
    '游戏时间控制:60',
  ]);
});

test('the chosen CDN is used at once; for an unknown stored one the wheel starts at the default', async () => {
  storage.set('store_cdn_option', 'gone');
  await open();
  await press(/^CDN/);
  await turnTo('End');
  await press('确认');
  expect([
    Config.CDN_URL,
    storage.getString('store_cdn_option'),
    storage.getString('store_user_changed_cdn_option'),
  ]).toEqual([settings.cdn.none, 'none', 'true']);
  await press(/^CDN.*无/);
  await turnTo('Home');
  await press('确认');
  expect(storage.getString('store_cdn_option')).toBe('default');
});

test.each([
  ['newer', 1],
  ['misshapen', 0],
])('a %s version in the stores brings %i offers', async (variant, offers) => {
  const popup = jest.spyOn(RootPopUpManager.getInstance(), 'showUpdatePop').mockImplementation();
  await open();
  await admin('publish', {thing: 'app_version', variant});
  GLOBAL.navigator.goBack();
  await settle();
  await act(async () => GLOBAL.navigator.navigate('Settings'));
  await settle();
  await press(/^检查更新/);
  expect([popup.mock.calls.length, toast.mock.calls.length]).toEqual([offers, 1 - offers]);
});

describe('a sign-out', () => {
  async function signOut(options: Parameters<typeof open>[0]) {
    await open(options);
    await press('退出登录');
    const confirm = screen.getByRole('button', {name: '确定'});
    await act(async () => {
      fireEvent.click(confirm);
      fireEvent.click(confirm);
    });
    await settle();
    expect(logout).toHaveBeenCalledTimes(1);
  }

  test.each([
    {layout: 'portrait', fails: false, isFinishGuide: true, leadsTo: 'Main'},
    {layout: 'portrait', fails: true, isFinishGuide: false, leadsTo: 'LoginLaunch'},
    {layout: 'HD', fails: false, isFinishGuide: true, leadsTo: 'Settings'},
    {layout: 'HD', fails: false, isFinishGuide: false, leadsTo: 'LoginLaunch'},
    {layout: 'HD', fails: true, isFinishGuide: false, leadsTo: 'Settings'},
  ] as const)('$layout, fails: $fails, guide: $isFinishGuide', async ({layout, fails, isFinishGuide, leadsTo}) => {
    setLayout(layout);
    if (fails) logout.mockRejectedValue(new Error('no network'));
    await signOut({isFinishGuide});
    expect(routeName()).toBe(leadsTo);
  });
});

test('five taps on the logo send the logs; the id is shown only if they were uploaded', async () => {
  const send = jest.spyOn(LogService, 'uploadXlog').mockRejectedValueOnce(new Error('refused')).mockResolvedValue();
  await open();
  const id = String(store.getState().user.doduva_id);
  const askToSend = async () => {
    for (let tap = 0; tap < 5; tap++) fireEvent.click(screen.getByLabelText('Logo'));
    await press('确定');
  };
  await askToSend();
  expect([send.mock.calls.length, screen.queryByText(/请将您的KorinID/)]).toEqual([1, null]);
  await askToSend();
  expect(screen.getByText(`请将您的KorinID告诉开发者：${id}`)).toBeTruthy();
  await press('复制');
  expect(await Clipboard.getString()).toBe(id);
  expect(routeName()).toBe('Settings');
});

test('the other screen direction is used from the next start on', async () => {
  await open();
  await press(/^屏幕方向/);
  await press('取消');
  expect([device.running, storage.getString('is_hd_mode')]).toEqual([true, 'false']);
  await press(/^屏幕方向/);
  await press('确定');
  expect([device.running, storage.getString('is_hd_mode')]).toEqual([false, 'true']);
});
