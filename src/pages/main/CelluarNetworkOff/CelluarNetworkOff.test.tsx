/*
 * Checks when the warning about cellular data appears, and that its settings button closes it and
 * opens the app's settings. The first three rows each break one of the three conditions.
 */
import {act, screen} from '@testing-library/react';
import {device} from '../../../../host/libraries/device';
import {renderView, setLanguage, settle} from '#/testing';
import {CelluarNetworkOff} from '.';

beforeEach(() => setLanguage('zh'));

test.each([
  ['android', 'none', false, false],
  ['ios', 'wifi', false, false],
  ['ios', 'none', true, false],
  ['ios', 'none', false, true],
] as const)('on %s with network "%s", cellular data allowed: %s', async (platform, network, cellularData, isShown) => {
  // Must come before rendering, because the component reads the phone once, on mounting.
  device.set({platform, network, cellularData});
  await renderView(<CelluarNetworkOff />);
  await settle();
  const dialog = screen.queryByRole('alertdialog');
  // The text joins the message and both button labels; the title is empty.
  expect(dialog?.textContent).toBe(isShown ? '请在设置中允许使用蜂窝数据知道了设置' : undefined);
  if (!dialog) return;
  act(() => screen.getByText('设置').click());
  expect([screen.queryByRole('alertdialog'), device.log.at(-1)]).toEqual([null, 'opens app-settings:']);
});
