import {act, fireEvent, screen} from '@testing-library/react';
import {decodeQR} from 'qr/decode.js';
import {settings} from '../../../common/settings';
import type {DialogParams} from '#/data/types/dialogs';
import {ToastManager} from '#/managers/ToastManager';
import {WeChatService} from '#/service/WeChatService';
import {pass, renderPages, setLayout, stack} from '#/testing';
import {Log} from '#/utils/LogUtils';
import {openDialog} from '#/utils/NavigationUtils';
import {DialogScreen} from './DialogScreen';

const BELOW = ['Main', 'Settings'];

async function open(params: DialogParams) {
  const blank = {Main: null, Settings: null, Report: null, Growing: null, login: null, 'course-trial-report': null};
  const pages = {...blank, dialog: DialogScreen};
  await renderPages(pages, [{name: 'Main'}, {name: 'Settings'}]);
  await act(async () => openDialog(params));
}
function press(name: string, times = 1) {
  const button = screen.getByRole('button', {name});
  return act(async () => {
    for (let i = 0; i < times; i++) fireEvent.click(button);
  });
}

beforeEach(() => {
  jest.useFakeTimers();
  setLayout('portrait');
});

test.each([
  ['LoginWall', '立即登录', [BELOW]],
  ['LoginWall', '关闭', []],
  ['VolumeWarning', '我已开启', [BELOW]],
  ['VolumeWarning', '关闭', []],
] as const)('%s: a double tap on "%s" closes it once; only a confirmation calls back', async (type, button, calls) => {
  const stacksAtCall: unknown[] = [];
  await open({type, callback: () => stacksAtCall.push(stack())});
  await press(button, 2);
  expect([stack(), stacksAtCall]).toEqual([BELOW, calls]);
});

test.each([
  ['RecentStudyRule', '知道了', BELOW],
  ['CourseTrialReportEntry', '关闭', BELOW],
  ['CourseTrialReportEntry', '立即查看', [...BELOW, 'course-trial-report']],
] as const)('%s: a double tap on "%s" ends on %j', async (type, button, expected) => {
  await open({type, data: {freeTrialLessonIds: []}} as DialogParams);
  await press(button, 2);
  expect(stack()).toEqual(expected);
});

test('LoginWall without a callback leads to the login', async () => {
  await open({type: 'LoginWall'});
  await press('立即登录');
  expect(stack()).toEqual([...BELOW, 'login']);
});

/** Paints the squares of the code's path on white, and reads them as a camera would. */
function scan(code: HTMLElement) {
  const [module, margin] = [4, 4];
  const side = (Number(code.querySelector('svg')!.getAttribute('viewBox')!.split(' ')[2]) + 2 * margin) * module;
  const data = new Uint8Array(side * side * 4).fill(255);
  for (const [, x, y] of code
    .querySelector('path')!
    .getAttribute('d')!
    .matchAll(/M(\d+) (\d+)/g)) {
    for (let i = 0; i < module * module; i++) {
      const row = (Number(y) + margin) * module + Math.floor(i / module);
      const at = (row * side + (Number(x) + margin) * module + (i % module)) * 4;
      data.fill(0, at, at + 3);
    }
  }
  return decodeQR({width: side, height: side, data});
}

test('QRCode shows a readable code, and closes by its button only', async () => {
  const qrCode = 'https://example.test/老师?id=7';
  await open({type: 'QRCode', data: {text: '扫一扫', qrCode}});
  const code = screen.getByRole('img', {name: '二维码'});
  expect(scan(code)).toBe(qrCode);
  await act(async () => void fireEvent.click(code));
  expect(stack()).toEqual([...BELOW, 'dialog']);
  await press('关闭');
  expect(stack()).toEqual(BELOW);
});

test('QRCode says that it has no code when the text is too long for one', async () => {
  jest.spyOn(Log, 'e').mockImplementation();
  await open({type: 'QRCode', data: {text: '扫一扫', qrCode: 'x'.repeat(3000)}});
  expect(document.body.textContent).toContain('暂时没有二维码');
});

test.each([
  ['portrait', 'Report'],
  ['HD', 'Growing'],
] as const)('OfficialAccount (%s) opens the mini program if it can, and closes to "%s"', async (layout, reports) => {
  const weChat = WeChatService.getInstance();
  jest.spyOn(weChat, 'isWXAppInstalled').mockResolvedValueOnce(false).mockResolvedValueOnce(true);
  const launch = jest.spyOn(weChat, 'launchMiniProgram').mockReset().mockRejectedValue(new Error('refused'));
  const toast = jest.spyOn(ToastManager.getInstance(), 'show').mockClear();
  setLayout(layout);
  await open({type: 'OfficialAccount'});

  await press('打开小程序');
  expect([toast.mock.calls, launch.mock.calls]).toEqual([[[{contentText: '微信未安装～'}]], []]);
  await press('打开小程序');
  const path = 'pages/quick-login/index?canBack=false';
  expect(launch.mock.calls).toEqual([[{userName: settings.weChat.parentMiniProgram, miniProgramType: 0, path}]]);

  await press('关闭', 2);
  await pass(0);
  expect(stack()).toEqual([...BELOW, reports]);
});
