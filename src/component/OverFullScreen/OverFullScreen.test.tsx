import React from 'react';
import {View} from 'react-native';
import {act, render, screen} from '@testing-library/react';
import {device} from '../../../host/libraries/device';
import {FeedbackWebManager} from '#/managers/FeedbackWebManager';
import {TimeLimitManager} from '#/managers/TimeLimitManager';
import {ToastManager} from '#/managers/ToastManager';
import {WarnPopupManager} from '#/managers/WarnPopupManager';
import {DataDB} from '#/service/DataDB';
import {setUser} from '#/testing';
import {Log} from '#/utils/LogUtils';
import {OverFullScreen} from '.';

const Screens = ({names}: {names: string[]}) =>
  names.map(name => (
    <View key={name} testID={name}>
      <OverFullScreen />
    </View>
  ));
const screenWith = (text: string) => screen.queryByText(text)?.closest('[data-testid]')?.getAttribute('data-testid');

/** The screens on which a toast and a warning appear. */
async function raise() {
  const toast = ToastManager.getInstance();
  const warning = WarnPopupManager.getInstance();
  await act(async () => {
    toast.show({contentText: 'saved'});
    warning.popupNetworkBack('leave', () => {});
  });
  const places = [screenWith('saved'), screenWith('leave')];
  await act(async () => {
    toast.hideInstantly();
    warning.dismiss();
  });
  return places;
}

test.each(['abc', 'acb', 'bac', 'bca', 'cab', 'cba'])(
  'overlays appear on the newest open screen when screens close in the order %s',
  async order => {
    const logged = jest.spyOn(Log, 'e');
    const {rerender} = render(<Screens names={['a']} />);
    for (const names of [
      ['a', 'b'],
      ['a', 'b', 'c'],
    ]) {
      rerender(<Screens names={names} />);
      expect(await raise()).toEqual([names.at(-1), names.at(-1)]);
    }
    let left = ['a', 'b', 'c'];
    for (const closed of order) {
      left = left.filter(name => name !== closed);
      rerender(<Screens names={left} />);
      expect(await raise()).toEqual([left.at(-1), left.at(-1)]);
    }
    expect(logged).not.toHaveBeenCalled();
  },
);

test('a warning can still be dismissed after another screen has opened above it', async () => {
  const {rerender} = render(<Screens names={['a']} />);
  const manager = WarnPopupManager.getInstance();
  await act(async () => manager.popupNetworkBack('leave', () => {}));
  rerender(<Screens names={['a', 'b']} />);
  expect(screenWith('leave')).toBe('a');
  await act(async () => manager.dismiss());
  expect(screenWith('leave')).toBeUndefined();
});

test('on Android a warning stays below the overlays after it, such as the lock and the gates', async () => {
  device.set({platform: 'android'});
  render(<Screens names={['a']} />);
  await act(async () => WarnPopupManager.getInstance().popupNetworkBack('leave', () => {}));
  const layer = [...screen.getByTestId('a').children].find(child => child.textContent?.includes('leave'))!;
  expect(Number(getComputedStyle(layer).zIndex)).toBe(0);
  await act(async () => WarnPopupManager.getInstance().dismiss());
});

test('an overlay that fails does not affect the others, and can be used again', async () => {
  const {rerender} = render(<Screens names={['a', 'b']} />);
  // An object is not a valid child.
  await act(async () => WarnPopupManager.getInstance().popupNetworkBack(JSON.parse('{"a": 1}'), () => {}));
  expect(document.body.textContent).toBe('');
  expect(await raise()).toEqual(['b', 'b']);
  rerender(<Screens names={['a']} />);
  expect(await raise()).toEqual(['a', 'a']);
});

test("a change of user closes overlays with the previous user's data, and they can be opened again", async () => {
  DataDB.init();
  render(<Screens names={['a']} />);
  const open = () => act(async () => FeedbackWebManager.getInstance().show());
  const isOpen = () => screen.queryByText('帮助与反馈') !== null;
  await open();
  expect(isOpen()).toBe(true);
  DataDB.login(false, 1, 'other');
  await setUser({});
  expect(isOpen()).toBe(false);
  await open();
  expect(isOpen()).toBe(true);
});

test('the lock of the time limit covers the feedback page', async () => {
  render(<Screens names={['a']} />);
  const lock = TimeLimitManager.getInstance();
  await act(async () => FeedbackWebManager.getInstance().show());
  await act(async () => lock.showLockPopup());
  const page = screen.getByText('帮助与反馈');
  expect(page.compareDocumentPosition(screen.getByText('休息一下'))).toBe(Node.DOCUMENT_POSITION_FOLLOWING);
  await act(async () => lock.hideLockPopup());
});
