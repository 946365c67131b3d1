import React from 'react';
import {fireEvent, render, screen} from '@testing-library/react';
import {device} from '../../../host/libraries/device';
import {GLOBAL} from '#/common/Global';
import {calcAppSize} from '#/common/ScreenUtils';
import {NavHeader} from '.';

beforeAll(() => void jest.spyOn(console, 'debug').mockImplementation());

test('a second press within 800 ms does not leave the screen below as well', () => {
  jest.useFakeTimers();
  const goBack = jest.spyOn(GLOBAL.navigator, 'goBack').mockImplementation();
  jest.spyOn(GLOBAL.navigator, 'isReady').mockReturnValue(true);
  const canGoBack = jest.spyOn(GLOBAL.navigator, 'canGoBack').mockReturnValue(true);
  const {rerender} = render(<NavHeader leftIcon={() => null} />);
  const press = (wait: number) => {
    jest.advanceTimersByTime(wait);
    fireEvent.click(screen.getByRole('button'));
    return goBack.mock.calls.length;
  };
  expect([press(0), press(500), press(400)]).toEqual([1, 1, 2]);
  canGoBack.mockReturnValue(false);
  expect(press(900)).toBe(2);
  const own = jest.fn();
  rerender(<NavHeader goBack={own} />);
  expect([press(900), own.mock.calls]).toEqual([2, [[]]]);
});

const rounded = 'FZCuYuan-M03S-RN';
test.each([
  [undefined, ['17px', rounded, 'normal'], ['22px', rounded, 'normal']],
  [18, ['18px', rounded, 'normal'], ['15px', rounded, 'normal']],
  [16, ['16px', rounded, 'normal'], ['13px', 'HanSans', 'bold']],
])('a title of size %s, in portrait and landscape', (titleSize, ...looks) => {
  const seen = [
    {width: 375, height: 667},
    {width: 667, height: 375},
  ].map(size => {
    calcAppSize(size);
    const {unmount} = render(<NavHeader title="Settings" titleSize={titleSize} />);
    const {fontSize, fontFamily, fontWeight} = screen.getByText('Settings').style;
    unmount();
    return [fontSize, fontFamily, fontWeight];
  });
  expect(seen).toEqual(looks);
});

test('a black tint makes the status bar text dark until the screen unmounts', () => {
  const isLight = () => device.settings.statusBar.isLight;
  const {rerender} = render(<NavHeader tintColor="white" />);
  expect(isLight()).toBe(true);
  const {unmount} = render(<NavHeader tintColor="#000000" />);
  expect(isLight()).toBe(false);
  unmount();
  expect(isLight()).toBe(true);
  rerender(<NavHeader tintColor="black" />);
  expect(isLight()).toBe(false);
});
