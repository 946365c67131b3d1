import React from 'react';
import {act, fireEvent, screen} from '@testing-library/react';
import {device} from '../../host/libraries/device';
import {OverFullScreen} from '#/component/OverFullScreen';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {SoundService} from '#/service/SoundService';
import {pass, pressBack, renderView, setLanguage} from '#/testing';
import {VerifyPopupManager} from './VerifyPopupManager';

const gates = VerifyPopupManager.getInstance();
const callback = jest.fn();
const play = jest.spyOn(SoundService.getInstance(), 'playEffect');
const stop = jest.spyOn(SoundService.getInstance(), 'stopEffect');

const button = (name: string) =>
  screen.queryByLabelText(name) ?? screen.getByText(name, {selector: 'button *'}).closest('button')!;
const press = (name: string) => fireEvent.click(button(name));
const type = (digits: Iterable<string>) => [...digits].forEach(press);
const isOpen = () => screen.queryByRole('heading') !== null;

beforeEach(async () => {
  jest.useFakeTimers({now: new Date(2026, 2, 2)});
  jest.clearAllMocks();
  setLanguage('zh');
  await renderView(<OverFullScreen />);
});

describe('the numeral gate', () => {
  const [GREEN, RED] = ['rgb(74, 205, 163)', 'rgb(248, 102, 96)'];
  const open = (onPass = callback) => act(async () => gates.showNumberScriptVerifyView(onPass));
  const challenge = () =>
    screen
      .getByText(/^\S \S \S$/)
      .textContent.split(' ')
      .map(numeral => String('零壹贰叁肆伍陆柒捌玖'.indexOf(numeral)));
  const keysIn = (colour: string) =>
    [...'0123456789'].filter(digit => screen.getByText(digit).parentElement!.style.backgroundColor === colour);

  test('judges three different digits after 200 ms, shows a wrong entry red for 500 ms and keeps its numerals', async () => {
    const replaced = jest.fn();
    await open(replaced);
    await open();
    const digits = challenge();
    const fourth = [...'0123'].find(digit => !digits.includes(digit))!;
    type([digits[2]!, ...digits.toReversed(), fourth]);
    await pass(199);
    expect(keysIn(GREEN)).toEqual(digits.toSorted());
    await pass(500);
    expect(keysIn(RED)).toEqual(digits.toSorted());
    await pass(1);
    expect([keysIn(RED), keysIn(GREEN), challenge()]).toEqual([[], [], digits]);

    type([fourth, '重新输入', ...digits]);
    await pass(199);
    expect(callback).not.toHaveBeenCalled();
    await pass(1);
    expect([callback.mock.calls, replaced.mock.calls, isOpen()]).toEqual([[[true]], [], false]);
  });

  test('a reset while the keys are red does not clear the next entry', async () => {
    await open();
    const digits = challenge();
    type(digits.toReversed());
    await pass(200);
    type(['重新输入', digits[0]!]);
    await pass(1000);
    expect(keysIn(GREEN)).toEqual([digits[0]]);
  });

  test('ignores the back key; closing drops a pending check, and a pending opening', async () => {
    await open();
    await pressBack();
    type([...challenge(), '关闭']);
    await act(async () => {
      gates.showNumberScriptVerifyView(callback);
      gates.hideNumebrScriptVerifyView();
    });
    await pass(1000);
    expect([isOpen(), callback.mock.calls]).toEqual([false, []]);
  });

  test('keeps the layout of the moment it opened', async () => {
    device.set({side: 'landscape'});
    await open();
    await act(async () => device.set({side: 'portrait'}));
    type('1');
    expect(button('0').parentElement!.textContent).toBe('01234');
  });
});

describe.each([
  ['showAgeVerifyView', 'hideAgeVerifyView'],
  ['showAgeVerifyLandscapeView', 'hideAgeVerifyLandscapeView'],
] as const)('%s', (show, hide) => {
  const open = () => act(async () => gates[show](callback, 'rate', 7));
  const voices = () => play.mock.calls.filter(([name]) => name === 'verify_en').length;

  test('lets only an adult pass, and plays the English voice until it closes', async () => {
    const clicks = jest.spyOn(AnalyticsModule, 'clickEvent');
    setLanguage('en');
    await open();
    type('2020');
    await pass(300);
    type([...'20', 'Delete', 'Delete', ...'199']);
    expect([voices(), stop.mock.calls, callback.mock.calls]).toEqual([1, [], []]);
    type('0');
    expect([isOpen(), stop.mock.calls, callback.mock.calls]).toEqual([false, [['verify_en']], [[true]]]);
    expect(clicks.mock.lastCall![0].extraDetail).toEqual({page: 'rate', extra: 7});
  });

  test('closes by its button, the back key and the manager, without a call and with an empty entry', async () => {
    for (const close of [() => press('关闭'), pressBack, () => act(async () => gates[hide]())]) {
      await open();
      expect(screen.getByTestId('gate-input').textContent).toBe('');
      type('199');
      await close();
      expect(isOpen()).toBe(false);
    }
    expect([voices(), callback.mock.calls]).toEqual([0, []]);
  });
});
