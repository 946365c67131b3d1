/*
 * Opens dialogs and checks which routes remain. The tests put small pages of their own into the
 * dialogs map, which works because DialogScreen looks the page up when it renders.
 */
import React from 'react';
import {Text} from 'react-native';
import {act, screen} from '@testing-library/react';
import {GLOBAL} from '#/common/Global';
import type {DialogParams} from '#/data/types/dialogs';
import {changeInitialAppRouteName} from '#/Navigator';
import {blankPages, renderScreens, routeName, stack} from '#/testing';
import {Log} from '#/utils/LogUtils';
import {openDialog} from '#/utils/NavigationUtils';
import {dialogs} from './DialogScreen';

test('a dialog shows the page of its type, and closes if that is missing or fails', async () => {
  // Silences the log and counts the calls: by the check below, one warning for the unknown type
  // and one error for the page that throws.
  const logged = [jest.spyOn(Log, 'w').mockImplementation(), jest.spyOn(Log, 'e').mockImplementation()];
  dialogs.QRCode = ({text, callback}) => <Text onPress={callback}>{text}</Text>;
  dialogs.LoginWall = () => {
    throw new Error('broken');
  };
  changeInitialAppRouteName('Settings');
  blankPages('Settings');
  await renderScreens();
  const open = async (params: DialogParams) => {
    await act(async () => openDialog(params));
    return routeName();
  };

  expect(await open({type: 'QRCode', data: {text: 'scan me', qrCode: ''}})).toBe('dialog');
  screen.getByText('scan me');
  // Replaces the open dialog.
  expect(await open({type: 'LoginWall'})).toBe('Settings');
  // A link can name any type.
  expect(await open(JSON.parse('{"type": "Moon"}'))).toBe('Settings');
  expect(logged.map(({mock}) => mock.calls.length)).toEqual([1, 1]);

  // Opens the route without any parameters, so type is undefined and the screen closes.
  await act(async () => GLOBAL.navigator.dispatch({type: 'NAVIGATE', payload: {name: 'dialog'}}));
  expect(routeName()).toBe('Settings');
});

test('a dialog over a page that covers another dialog leaves both as they are', async () => {
  dialogs.QRCode = ({text}) => <Text>{text}</Text>;
  changeInitialAppRouteName('Settings');
  blankPages('Settings', 'NetworkTips');
  await renderScreens();
  await act(async () => openDialog({type: 'QRCode', data: {text: 'first', qrCode: ''}}));
  await act(async () => GLOBAL.navigator.navigate('NetworkTips'));
  // The page on top is NetworkTips, not a dialog, so this one is added rather than put in place of
  // the first, and the stack grows to four.
  await act(async () => openDialog({type: 'QRCode', data: {text: 'second', qrCode: ''}}));
  expect(stack()).toEqual(['Settings', 'dialog', 'NetworkTips', 'dialog']);
});
