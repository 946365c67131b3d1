import React from 'react';
import {fireEvent, render, screen, waitFor} from '@testing-library/react';
import {device} from '../../host/libraries/device';
import type {Platform, Settings} from '../../host/page/Device';
import {NativeUtilsModule} from '../../modules/NativeUtilsModule';
import {PRIVACY_AGREE_KEY} from '../constants';
import {storage} from '../storege';
import {Update} from '../update';
import {PrivacyView} from './PrivacyView';

const onLoadingFinish = jest.fn();
const onFetchFinish = jest.fn();
const open = () => render(<PrivacyView onLoadingFinish={onLoadingFinish} onFetchFinish={onFetchFinish} />);

beforeAll(startBackend);
beforeEach(() => {
  jest.clearAllMocks();
  storage.clearAll();
  device.set({build: 'zh', platform: 'android'});
});
afterEach(() => jest.restoreAllMocks());

test.each<[Settings['build'], Platform, string | undefined, boolean, boolean]>([
  // Build, platform, stored answer; whether the dialog is shown, whether the network is tested
  ['zh', 'android', undefined, true, true],
  ['zh', 'android', 'yes', true, true],
  ['zh', 'android', 'true', false, false],
  ['zh', 'harmony', undefined, true, true],
  ['zh', 'ios', undefined, false, true],
  ['en', 'android', undefined, false, false],
])('%s on %s, stored: %s', async (build, platform, stored, isAsked, isProbed) => {
  device.set({build, platform});
  if (stored) storage.set(PRIVACY_AGREE_KEY, stored);
  const probe = jest.spyOn(Update, 'checkNetWorkPermission');
  open();
  expect(screen.queryAllByText('温馨提示')).toHaveLength(isAsked ? 1 : 0);
  expect(onLoadingFinish.mock.calls).toEqual(isAsked ? [] : [[false]]);
  expect(probe).toHaveBeenCalledTimes(isProbed ? 1 : 0);
  await waitFor(() => expect(onFetchFinish).toHaveBeenCalledTimes(isProbed ? 1 : 0));
});

test('after a refusal the dialog stays open, and the click is reported once the analytics service runs', async () => {
  const host = NativeUtilsModule as Required<NonNullable<typeof NativeUtilsModule>>;
  jest.spyOn(host, 'isTDAnalyticsSDKInitialized').mockResolvedValueOnce(false);
  open();
  const refused = Date.now();
  fireEvent.click(screen.getByText('不同意'));
  await waitFor(() => expect(device.settings.appState).toBe('background'));
  expect(onLoadingFinish).not.toHaveBeenCalled();
  expect(device.events).toEqual([]);

  const agreed = Date.now();
  fireEvent.click(screen.getByText('同意并继续'));
  expect(onLoadingFinish.mock.calls).toEqual([[true]]);
  expect(screen.queryByText('温馨提示')).toBeNull();
  await waitFor(() => expect(device.events).toHaveLength(2));
  const [exit, agree] = device.events;
  expect(exit).toMatchObject({properties: {_element_name: 'PrivacyPopup_EXIT'}, timeZone: expect.any(String)});
  expect(exit!.time).toBeGreaterThanOrEqual(refused);
  expect(exit!.time).toBeLessThanOrEqual(agreed);
  expect(agree).toEqual({
    eventName: '_WebClick',
    properties: {_element_name: 'PrivacyPopup_Agree', '#element_type': 'click'},
  });
});
