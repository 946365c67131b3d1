import React, {createRef} from 'react';
import {act, fireEvent, screen} from '@testing-library/react';
import {Config} from '#/common/Config';
import {FEEDBACK_URL, HEAD_IMG_BASE_URL} from '#/common/Constants';
import type {FeedbackPanel} from '#/managers/FeedbackWebManager';
import {pass, pressBack, renderView, setUser} from '#/testing';
import {FeedbackWebView} from './FeedbackWebView';

test('each opening posts the user and the device, and the back key and the back button close the panel', async () => {
  jest.useFakeTimers();
  const post = jest.spyOn(window, 'fetch').mockRejectedValue(new TypeError('No network'));
  const panel = createRef<FeedbackPanel>();
  await renderView(<FeedbackWebView ref={panel} />);
  const isOpen = () => screen.queryByText('帮助与反馈') !== null;
  const posted = () =>
    post.mock.calls.map(([address, init]) => [address, init?.method, JSON.parse(String(init?.body))]);
  async function change(run: () => void) {
    await act(async () => run());
    await pass(700);
    return isOpen();
  }

  expect(await change(() => panel.current!.hide())).toBe(false);
  await setUser({user_code: 'u1', user_name: 'Mia', cur_dress: []});
  expect(await change(() => panel.current!.show())).toBe(true);
  // A second screenshot keeps the typed text.
  expect(await change(() => panel.current!.show())).toBe(true);
  await pressBack();
  expect(await change(() => {})).toBe(false);

  await setUser({cur_dress: [2003, 2007]});
  expect(await change(() => panel.current!.show())).toBe(true);
  expect(await change(() => fireEvent.click(screen.getByLabelText('返回')))).toBe(false);

  const device = {
    clientInfo: 'browser',
    clientVersion: expect.stringMatching(/^\d/),
    os: 'android',
    osVersion: expect.any(String),
    netType: 'wifi',
    imei: 'browser-device',
  };
  const head = (name: string) => `${Config.CDN_URL}${HEAD_IMG_BASE_URL}${name}.png`;
  expect(posted()).toEqual(
    ['1000_2000_3000_4000_5000', '1000_2007_3000_4000_5000'].map(name => [
      FEEDBACK_URL,
      'POST',
      {openid: 'u1', nickname: 'Mia', avatar: head(name), ...device},
    ]),
  );
});
