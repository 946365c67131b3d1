import {BackHandler} from 'react-native';
import {renderHook} from '@testing-library/react';
import {device} from '../../host/libraries/device';
import {pressBack} from '#/testing';
import {useExitByBackKey} from './useExitByBackKey';

test('only a second press within two seconds leaves the app, also after the clock was set back', async () => {
  jest.useFakeTimers();
  device.set({platform: 'android'});
  const exit = jest.spyOn(BackHandler, 'exitApp').mockImplementation();
  renderHook(useExitByBackKey);
  jest.advanceTimersByTime(2000);
  await pressBack();
  jest.advanceTimersByTime(2000);
  jest.setSystemTime(0);
  await pressBack();
  expect(exit).not.toHaveBeenCalled();
  jest.advanceTimersByTime(1999);
  await pressBack();
  expect(exit).toHaveBeenCalledTimes(1);
  jest.useRealTimers();
});
