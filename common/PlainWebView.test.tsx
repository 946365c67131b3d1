import React from 'react';
import {NativeModules} from 'react-native';
import {render} from '@testing-library/react';
import {device} from '../host/libraries/device';
import {PlainWebView} from './PlainWebView';

test('a low-memory warning empties the web cache while a page is open, where the phone can', () => {
  device.set({platform: 'ios'});
  const clearCache = jest.spyOn(NativeModules.HttpCache, 'clearCache').mockImplementation();
  const {unmount} = render(<PlainWebView source={{uri: 'https://cdn.test/'}} />);
  device.warnOfLowMemory();
  NativeModules.HttpCache.clearCache = undefined;
  device.warnOfLowMemory();
  NativeModules.HttpCache.clearCache = clearCache;
  unmount();
  device.warnOfLowMemory();
  expect(clearCache).toHaveBeenCalledTimes(1);
});
