import React from 'react';
import {StackActions} from '@react-navigation/native';
import {act, screen} from '@testing-library/react';
import {device} from '../../host/libraries/device';
import {GLOBAL} from '#/common/Global';
import {OverFullScreen} from '#/component/OverFullScreen';
import {ToastManager} from '#/managers/ToastManager';
import {blankPages, renderScreens} from '#/testing';

blankPages('Main', 'login', 'dialog', 'Cocos');
const {navigator} = GLOBAL;
const toast = () => ToastManager.getInstance().show({contentText: 'saved', delay: 600_000});
const toastPlace = () => screen.getByText('saved').closest('[data-route]')?.getAttribute('data-route') ?? 'root';

test.each([
  ['android', ['login'], 'root'],
  ['ios', ['Settings'], 'root'],
  ['ios', ['dialog'], 'root'],
  ['ios', ['login'], 'login'],
  ['ios', ['login', 'Settings'], 'Settings'],
  ['ios', ['Cocos', 'dialog'], 'dialog'],
] as const)('on %s a toast over %j is rendered by %s, and outlives these screens', async (platform, names, place) => {
  device.set({platform});
  await renderScreens({}, <OverFullScreen isRoot />);
  for (const name of names) await act(async () => navigator.dispatch(StackActions.push(name)));
  await act(async () => toast());
  expect(toastPlace()).toBe(place);
  await act(async () => navigator.dispatch(StackActions.popToTop()));
  expect(toastPlace()).toBe('root');
});
