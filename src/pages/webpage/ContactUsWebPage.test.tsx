import Clipboard from '@react-native-clipboard/clipboard';
import {act, fireEvent, screen} from '@testing-library/react';
import {Linking} from 'react-native';
import {device} from '../../../host/libraries/device';
import {settings} from '../../../common/settings';
import {GLOBAL} from '#/common/Global';
import {contactLinks} from '#/data/contactLinks';
import {ToastManager} from '#/managers/ToastManager';
import {changeInitialAppRouteName} from '#/Navigator';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {blankPages, loadWebPage, pressBack, renderScreens, stack} from '#/testing';

blankPages('Settings');

async function open() {
  changeInitialAppRouteName('Settings');
  await renderScreens();
  await act(async () => GLOBAL.navigator.navigate('ContactUsWeb'));
  return loadWebPage(settings.contact.zh);
}

test('a tap copies the account or opens the link for its key, and is reported', async () => {
  const click = jest.spyOn(AnalyticsModule, 'clickEvent');
  const copy = jest.spyOn(Clipboard, 'setString');
  const toast = jest.spyOn(ToastManager.getInstance(), 'show');
  const opened = jest.spyOn(Linking, 'openURL');
  const {sendText} = await open();
  device.settings.weChat = false;
  for (const text of ['', 'Copy', 'Email', 'Wechat', 'constructor', 'Facebook']) await sendText(text);
  device.settings.weChat = true;

  expect(click.mock.calls.map(([{eventName, eventDetail}]) => `${eventName} ${eventDetail}`)).toEqual(
    ['Copy', 'Email', 'Wechat', 'constructor', 'Facebook'].map(text => `contact us ContactUs_${text}`),
  );
  expect(copy.mock.calls).toEqual([[settings.contactLinks.weChatAccount]]);
  expect(toast.mock.calls).toMatchObject([
    [{contentText: '已复制微信号'}],
    [{contentText: expect.stringContaining(settings.contactLinks.weChatAccount)}],
  ]);
  // Without WeChat its link does not open.
  expect(opened.mock.calls).toEqual([[contactLinks.Email], [contactLinks.Facebook]]);
});

test("the back key goes through the page's history first, the arrow leaves at once", async () => {
  await open();
  loadWebPage(`${settings.contact.zh}?inner`);
  await pressBack();
  expect(stack()).toEqual(['Settings', 'ContactUsWeb']);
  loadWebPage(settings.contact.zh);
  await pressBack();
  expect(stack()).toEqual(['Settings']);

  await act(async () => GLOBAL.navigator.navigate('ContactUsWeb'));
  loadWebPage(settings.contact.zh);
  loadWebPage(`${settings.contact.zh}?inner`);
  await act(async () => fireEvent.click(screen.getAllByLabelText('返回').at(-1)!));
  expect(stack()).toEqual(['Settings']);
});

test('a page that does not load is requested again', async () => {
  const {frame, location} = await open();
  // A page that does not announce itself counts as failed.
  fireEvent.load(frame);
  fireEvent.click(await screen.findByText('点击重试'));
  expect(location.replace).toHaveBeenCalledTimes(1);
});
