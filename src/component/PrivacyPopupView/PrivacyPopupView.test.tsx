import React from 'react';
import {ToastAndroid} from 'react-native';
import {SafeAreaProvider, initialWindowMetrics} from 'react-native-safe-area-context';
import {fireEvent, render, screen} from '@testing-library/react';
import {AndroidPrivacyPopup, PrivacyPopupView} from '.';

const press = (text: string) => fireEvent.click(screen.getByText(text));
const calls: string[] = [];
const actions = (name: string) => ({
  onPositivePress: () => calls.push(`${name} agree`),
  onNegativePress: () => calls.push(`${name} refuse`),
  onContentHotPress1: () => calls.push(`${name} terms`),
  onContentHotPress2: () => calls.push(`${name} policy`),
});

beforeEach(() => {
  jest.useFakeTimers();
  calls.length = 0;
});
afterEach(() => jest.useRealTimers());

test('the card keeps its first actions: links run at each tap, buttons once and after a short delay', () => {
  const {rerender, unmount} = render(<PrivacyPopupView {...actions('first')} />);
  rerender(<PrivacyPopupView {...actions('later')} />);
  ['同意并继续', '同意并继续', '不同意', '《服务条款》', '《隐私政策》', '《隐私政策》'].forEach(press);
  unmount();
  jest.advanceTimersByTime(299);
  expect(calls.splice(0)).toEqual(['first terms', 'first policy', 'first policy']);
  jest.advanceTimersByTime(1000);
  expect(calls).toEqual(['first agree', 'first refuse']);
});

test('the sheet confirms only with its box ticked, and a tap beside it refuses', () => {
  const toast = jest.spyOn(ToastAndroid, 'show');
  render(
    <SafeAreaProvider initialMetrics={initialWindowMetrics}>
      <AndroidPrivacyPopup {...actions('sheet')} />
    </SafeAreaProvider>,
  );
  press('Confirm');
  fireEvent.click(screen.getByLabelText('I agree'));
  press('Confirm');
  fireEvent.click(screen.getByLabelText('Disagree'));
  expect(toast.mock.calls.map(([text]) => text)).toEqual([
    'Please accept Terms & Conditions to continue using ZavazEdev.',
  ]);
  expect(calls).toEqual(['sheet agree', 'sheet refuse']);
});
