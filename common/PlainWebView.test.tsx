import React from 'react';
import {NativeModules} from 'react-native';
import {act, fireEvent, render} from '@testing-library/react';
import {device} from '../host/libraries/device';
import {loadWebPage} from '../src/testing/loadWebPage';
import {PlainWebView} from './PlainWebView';

const PAGE = 'https://cdn.test/';

test('a low-memory warning clears the web cache while a page is open, if the host can', () => {
  device.set({platform: 'ios'});
  const clearCache = jest.spyOn(NativeModules.HttpCache, 'clearCache').mockImplementation();
  const {unmount} = render(<PlainWebView source={{uri: PAGE}} />);
  device.warnOfLowMemory();
  NativeModules.HttpCache.clearCache = undefined;
  device.warnOfLowMemory();
  NativeModules.HttpCache.clearCache = clearCache;
  unmount();
  device.warnOfLowMemory();
  expect(clearCache).toHaveBeenCalledTimes(1);
});

test('on iOS a page gets neither camera nor microphone', () => {
  device.set({platform: 'ios'});
  render(<PlainWebView source={{uri: PAGE}} />);
  expect(document.querySelector('iframe')!.getAttribute('allow')).toBe("camera 'none'; microphone 'none'");
});

test("on Android a failed page doesn't count as loaded, and a new history entry doesn't count as a load", async () => {
  device.set({platform: 'android'});
  const events: string[] = [];
  render(
    <PlainWebView
      source={{uri: PAGE}}
      onLoadStart={() => events.push('start')}
      onError={() => events.push('error')}
      onLoadEnd={({nativeEvent}) => events.push('code' in nativeEvent ? 'end of a failure' : 'end')}
    />,
  );
  // Waits until the new frame has loaded its empty page.
  const frame = document.querySelector('iframe')!;
  await act(() => new Promise(resolve => frame.addEventListener('load', resolve, {once: true})));
  const {history} = loadWebPage(PAGE);
  history.pushState({}, '', '?step=2');
  await act(async () => {});
  expect(events.splice(0)).toEqual(['start', 'end']);
  // A page that loads without a "pagestart" event has failed.
  await act(async () => void fireEvent.load(frame));
  expect(events).toEqual(['error', 'end of a failure']);
});
