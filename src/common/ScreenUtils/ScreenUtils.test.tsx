import React from 'react';
import {act, render, renderHook} from '@testing-library/react';
import {device} from '../../../host/libraries/device';
import type {Platform} from '../../../host/page/Device';
import {AppInfo} from '../../../common/app_info';
import {storage} from '../../../common/storege';
import {NativeUtilsModule} from '../../../modules/NativeUtilsModule';
import * as ScreenUtils from '#/common';
import {appFont} from '#/common/appFont';
import {FONTS_NAME} from '#/common/Constants';
import type {Resolution} from '#/data/Enumerations';

const {calcAppSize, scaleSize, scaleSize_landscape, scaleSize_portrait, styleUnits} = ScreenUtils;

type Options = {hd?: boolean; tablet?: boolean; platform?: Platform};

/** Simulates a phone or tablet with this portrait size, and measures it as the app does at its start. */
function hold(width: number, height: number, {hd = false, tablet = hd, platform = 'android'}: Options = {}) {
  storage.set('is_hd_mode', String(hd));
  device.set({width, height, tablet, platform, side: hd ? 'landscape' : 'portrait'});
  calcAppSize(device.size);
}

beforeEach(() => {
  jest.spyOn(console, 'debug').mockImplementation();
  jest.spyOn(console, 'log').mockImplementation();
});
afterEach(() => jest.restoreAllMocks());

test('lengths scale with the screen', () => {
  const measured = (...phone: Parameters<typeof hold>) => {
    hold(...phone);
    const values = {portrait: scaleSize_portrait(1), landscape: scaleSize_landscape(1), rem: styleUnits.rem};
    return Object.values(values).map(value => Number(value.toFixed(4)));
  };
  expect(measured(360, 800)).toEqual([0.96, 0.4688, 15.36]);
  expect(scaleSize(100)).toBeCloseTo(96);
  expect(measured(375, 667)).toEqual([1, 0.4883, 16]);
  expect(measured(800, 1280, {tablet: true})).toEqual([1.919, 1.0417, 30.7046]);
  expect(measured(768, 1024, {hd: true})[1]).toBe(1);
  // The portrait design is as high as the landscape screen.
  expect(measured(800, 1280, {hd: true})).toEqual([1.1994, 1.0417, 16.6667]);
  expect(scaleSize(100, 40)).toBeCloseTo(41.67);
  expect(ScreenUtils.getAppSize()).toEqual({width: 1280, height: 800});
});

test.each([
  // `picked`: on a phone and a tablet in portrait, then on a phone and a tablet in HD
  {length: {portrait: 20, landscape: 30}, picked: [20, 20, 30, 30]},
  {length: {portrait: 20, tablePortrait: 10}, picked: [20, 10, 20, 10]},
  {length: {portrait: 0, landscape: 30, tableLandscape: 40}, picked: [30, 40, 30, 40]},
  {length: {landscape: 30, tablePortrait: 10}, picked: [30, 10, 30, 30]},
])('each device picks its own length from $length', ({length, picked}) => {
  const devices = [{}, {tablet: true}, {hd: true, tablet: false}, {hd: true}];
  const taken = devices.map(options => {
    hold(375, 667, options);
    return Math.round(scaleSize(length) / scaleSize(1));
  });
  expect(taken).toEqual(picked);
});

test('each screen is laid out for its own orientation, and a turn rerenders only views whose size changes', async () => {
  hold(360, 800);
  const renders: string[] = [];
  const read = (side: ScreenUtils.Side) =>
    renderHook(
      () => {
        renders.push(side ?? 'overlay');
        return [ScreenUtils.useDimensions(), ScreenUtils.useHasTurned()] as const;
      },
      {wrapper: ({children}) => <ScreenUtils.ScreenSide value={side}>{children}</ScreenUtils.ScreenSide>},
    ).result;
  const factory = jest.fn((scale: typeof scaleSize) => ({width: scale(10)}));
  const Styled = () => <>{ScreenUtils.useStyleSheet(factory).width}</>;
  ScreenUtils.setResolutionMode('auto' satisfies Resolution);
  render(<Styled />);
  const [upright, game, overlay] = [read('portrait'), read('landscape'), read(undefined)];
  const [tall, wide] = [
    {width: 360, height: 800, isLandscape: false},
    {width: 800, height: 360, isLandscape: true},
  ];
  expect([upright.current, game.current, overlay.current]).toEqual([
    [tall, true],
    [wide, false],
    [tall, true],
  ]);
  renders.length = 0;
  factory.mockClear();

  // Directly after a turn, the phone does not report its new size yet.
  jest.useFakeTimers();
  const host = NativeUtilsModule as Required<NonNullable<typeof NativeUtilsModule>>;
  jest.spyOn(host, 'computeWindowSizeClasses').mockResolvedValueOnce({widthDp: 0, heightDp: 0});
  await act(async () => device.set({side: 'landscape'}));
  expect(ScreenUtils.getAppSize()).toEqual({width: 360, height: 800});
  await act(() => jest.advanceTimersByTimeAsync(200));
  expect([upright.current, game.current, overlay.current]).toEqual([
    [tall, false],
    [wide, true],
    [wide, true],
  ]);
  expect(styleUnits).toEqual({viewportWidth: 800, viewportHeight: 360, designRatio: 0.96, rem: 15.36});
  expect(scaleSize_portrait(100)).toBeCloseTo(96);
  expect([renders, factory.mock.calls]).toEqual([['portrait', 'landscape', 'overlay'], []]);

  // Unfolding the phone also changes the scaled lengths. Only a sheet used in "auto" is rebuilt.
  await act(async () => device.set({side: 'portrait', width: 700}));
  expect(upright.current[0].width).toBe(700);
  expect(factory).toHaveBeenCalledTimes(1);
  ScreenUtils.setResolutionMode('default');

  // An iPad may ignore the orientation that the top screen requests. After a second, the screens use the window as it
  // is.
  act(() => ScreenUtils.askForSide('landscape'));
  expect([game.current[1], overlay.current[0].width]).toEqual([false, 800]);
  await act(() => jest.advanceTimersByTimeAsync(1000));
  expect([game.current, overlay.current[0].width]).toEqual([upright.current, 700]);

  // If a busy phone turns after that second, each screen is laid out for its own orientation again.
  await act(async () => device.set({side: 'landscape'}));
  expect([upright.current[0].width, upright.current[1], game.current[0].width]).toEqual([700, false, 800]);
  jest.useRealTimers();
});

test('views share one sheet until size, layout or font changes', () => {
  const makeStyles = (scale: typeof scaleSize) => ({width: Math.round(scale(100)), fontFamily: appFont()});
  const mount = () => renderHook(() => ScreenUtils.useStyleSheet(makeStyles));
  jest.replaceProperty(AppInfo, 'lang', 'zh');
  hold(375, 667);
  const {result, rerender} = mount();
  expect(mount().result.current).toBe(result.current);

  // Outside "auto", a mounted view gets the new sheet at its next render.
  hold(750, 1334);
  expect(result.current.width).toBe(100);
  rerender();
  expect(result.current).toEqual({width: 200, fontFamily: FONTS_NAME.fzy4jw});
  jest.replaceProperty(AppInfo, 'lang', 'en');
  expect(mount().result.current).toEqual({width: 200, fontFamily: FONTS_NAME.balloon});
  storage.set('is_hd_mode', 'true');
  expect(mount().result.current.width).toBe(98);
});

test.each([
  ['android', false, 'fullScreenModal', 'fullScreenModal'],
  ['android', false, 'containedTransparentModal', 'transparentModal'],
  ['android', true, 'fullScreenModal', 'transparentModal'],
  ['ios', false, 'containedTransparentModal', 'containedTransparentModal'],
  ['ios', true, 'fullScreenModal', 'containedTransparentModal'],
  ['ios', true, 'containedModal', 'containedModal'],
  ['android', true, undefined, undefined],
] as const)('on %s (HD: %s) %s is shown as %s', (platform, hd, asked, given) => {
  hold(800, 1280, {hd, platform});
  expect(ScreenUtils.calcPresentationForNavigator(asked)).toBe(given);
  expect(ScreenUtils.calcOrientationForNavigator('portrait_up')).toBe(hd ? 'landscape' : 'portrait_up');
});
