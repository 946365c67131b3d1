import React from 'react';
import {Share} from 'react-native';
import {act, cleanup, fireEvent, screen} from '@testing-library/react';
import {device} from '../../host/libraries/device';
import {camera} from '../../host/libraries/viewShot';
import {GLOBAL} from '#/common/Global';
import FeedbackWebManager from '#/managers/FeedbackWebManager';
import {ToastManager} from '#/managers/ToastManager';
import {FunService} from '#/service/FunService';
import {ScreenShotService} from '#/service/ScreenShotService';
import {WeChatService} from '#/service/WeChatService';
import {appLock} from '#/state/appLock';
import {connectBackend, pass, passUntil, renderView, setLanguage, settle, signInGuest} from '#/testing';
import {ScreenShotView} from './ScreenShotView';

const service = ScreenShotService.getInstance();
const panel = () => screen.queryByRole('button', {name: '反馈'});
const picture = () => panel()?.querySelector('img')?.src ?? '';
/** Addresses of the pictures that have been sent as feedback. */
const feedback = () =>
  device.events.filter(({eventName}) => eventName === 'feedback').map(({properties}) => String(properties.fail_reason));

async function takeScreenShot() {
  device.fire('screenshot');
  await settle();
}
/** Mounts the view before listening starts, as at app start. */
async function open() {
  await renderView(<ScreenShotView visible={false} />);
  service.startListen();
  await pass(0);
}

beforeAll(async () => {
  camera.draw = async () => new Blob(['a picture'], {type: 'image/png'});
  setLanguage('zh');
  await connectBackend();
  await signInGuest();
});
beforeEach(() => {
  jest.useFakeTimers();
  document.body.innerHTML = '<div id="root"></div>';
  service.listenerList.length = 0;
  device.events.length = 0;
});
afterEach(() => {
  cleanup();
  service._stopListenScreenCapture();
  device.set({platform: 'android', weChat: true});
  jest.restoreAllMocks();
  jest.useRealTimers();
});

test.each([
  ['12', 'storage'],
  ['13', 'pictures'],
])(
  'Android %s: a screenshot shows for five seconds, in the foreground, not under the lock, and with the permission for %s',
  async version => {
    device.set({systemVersion: version, storagePermission: false});
    await open();
    await takeScreenShot();
    expect(panel()).toBeNull();

    device.set({storagePermission: true, appState: 'background'});
    await takeScreenShot();
    device.set({appState: 'active'});
    await pass(0);
    expect(panel()).toBeNull();
    await takeScreenShot();
    const first = picture();
    expect(first).toMatch(/Screenshot_\d+\.png$/);
    await act(async () => void appLock.set(true));
    expect(panel()).toBeNull();
    await act(async () => void appLock.set(false));
    await pass(3000);
    await takeScreenShot();
    expect(picture()).not.toBe(first);
    await pass(2000);
    expect(panel()).toBeNull();

    cleanup();
    service.listenerList.length = 0;
    setLanguage('en');
    await open();
    await takeScreenShot();
    expect(screen.queryByRole('button')).toBeNull();
    setLanguage('zh');
  },
);

test('feedback opens at once, and a failed upload of the picture is retried', async () => {
  const show = jest.spyOn(FeedbackWebManager.getInstance(), 'show');
  const upload = jest.spyOn(FunService.getInstance(), 'uploadScreenShot').mockRejectedValue(new Error('offline'));
  await open();
  await takeScreenShot();
  fireEvent.click(panel()!);
  expect(show).toHaveBeenCalledTimes(1);
  expect(panel()).toBeNull();
  await passUntil(() => upload.mock.calls.length === 4, 20_000);
  await pass(60_000);
  expect(upload).toHaveBeenCalledTimes(4);
  expect(feedback()).toEqual([]);

  await takeScreenShot();
  fireEvent.click(panel()!);
  await passUntil(() => upload.mock.calls.length === 5);
  upload.mockRestore();
  await passUntil(() => feedback().length > 0);
  const [address = ''] = feedback();
  expect(await (await fetch(address)).text()).toBe('a picture');
});

test('without WeChat, iOS opens its own share sheet and Android shows a message', async () => {
  const share = jest.spyOn(Share, 'share').mockResolvedValue({action: 'sharedAction'});
  const toast = jest.spyOn(ToastManager.getInstance(), 'show');
  await WeChatService.getInstance().init();
  device.set({weChat: false});
  await open();
  await takeScreenShot();
  fireEvent.click(screen.getByText('分享'));
  await settle();
  expect(toast).toHaveBeenCalledWith(expect.objectContaining({contentText: '没有安装微信'}));
  await pass(5000);

  device.set({platform: 'ios'});
  service.startListen();
  GLOBAL.currentScreen = 'KeyboardWeb';
  await takeScreenShot();
  expect(panel()).toBeNull();
  GLOBAL.currentScreen = 'Main';
  await takeScreenShot();
  fireEvent.click(screen.getByText('分享'));
  await settle();
  expect(share).toHaveBeenCalledWith({title: '', message: '', url: expect.stringMatching(/^\/data\/.*png$/)});
});
