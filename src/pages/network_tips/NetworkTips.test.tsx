/*
 * Checks the network tips page on each platform against a simulated device: the settings button
 * exists on Android only, and closing removes just one screen.
 */
import {act, fireEvent, screen} from '@testing-library/react';
import {device} from '../../../host/libraries/device';
import {renderPages, stack} from '#/testing';
import {NetworkTipsPage} from '.';

/**
 * Two screens lie below the tips, so a close that ran twice would show up as a stack of Main
 * alone.
 */
const open = () =>
  renderPages({Main: null, Settings: null, NetworkTips: NetworkTipsPage}, [
    {name: 'Main'},
    {name: 'Settings'},
    {name: 'NetworkTips'},
  ]);

test('on Android the button opens the settings and keeps the page open; a double tap on the cross closes one screen', async () => {
  device.set({platform: 'android', network: 'none'});
  await open();
  fireEvent.click(screen.getByRole('button', {name: '去设置'}));
  expect([device.settings.network, stack()?.at(-1)]).toEqual(['wifi', 'NetworkTips']);

  // Both clicks hit the same element within one act call, as in a fast double tap.
  const cross = screen.getByRole('button', {name: '关闭'});
  await act(async () => [cross, cross].forEach(button => button.click()));
  expect(stack()).toEqual(['Main', 'Settings']);
});

test.each(['ios', 'harmony'] as const)('%s has the tips of both systems, and no button', async platform => {
  device.set({platform});
  await open();
  expect(screen.getAllByText(/苹果设备|安卓设备/)).toHaveLength(2);
  expect(screen.queryByText('去设置')).toBeNull();
});
