import React from 'react';
import {act, fireEvent, render, screen} from '@testing-library/react';
import {Text} from 'react-native';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {TouchableScale} from './TouchableScale';
import {TouchableScaleGesture} from './TouchableScaleGesture';

const touchables = {TouchableScale, TouchableScaleGesture};
const click = {$element_id: 'login_goback'};
const scaleOf = () => screen.getByText('card').parentElement!.style.transform;
const seen = jest.fn();

beforeEach(() => {
  seen.mockReset();
  jest.useFakeTimers();
  jest.spyOn(AnalyticsModule, 'appClick').mockImplementation(properties => seen('reported', properties));
});
afterEach(() => jest.useRealTimers());

/** Waits until a spring animation has ended. */
const wait = () => act(() => jest.advanceTimersByTimeAsync(3000));

test.each([
  ['TouchableScale', {}, 'scale(0.99)'],
  ['TouchableScale', {activeScale: 0}, 'scale(0)'],
  ['TouchableScale', {style: {transform: [{rotate: '45deg'}]}, activeScale: 1}, 'scale(1)'],
  ['TouchableScale', {disabled: true}, 'scale(1)'],
  ['TouchableScaleGesture', {activeScale: 0}, 'scale(0.9)'],
  ['TouchableScaleGesture', {disabled: true}, 'scale(1)'],
] as const)('%s with %j is held at %s', async (name, options, held) => {
  const Touchable = touchables[name];
  render(
    <Touchable {...options} sensorsdataparams={click} onPress={(...input) => seen('pressed', ...input)}>
      <Text>card</Text>
    </Touchable>,
  );
  const card = screen.getByText('card');
  fireEvent.mouseDown(card);
  await wait();
  expect(scaleOf()).toBe(held);
  fireEvent.mouseUp(card);
  fireEvent.click(card);
  await wait();
  expect(scaleOf()).toBe('scale(1)');
  expect(seen.mock.calls).toEqual('disabled' in options ? [] : [['reported', click], ['pressed']]);
});
