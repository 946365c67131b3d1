/*
 * Renders a fresh popup before each test and hands it to the manager as `viewRef`, so warnings
 * raised through the manager and through the view's own setters end up in the same place. A test
 * then presses a button or the device's back key and compares two things: the text left in the
 * document, and `done`, the ordered log that `note` callbacks write to.
 */
import React, {createRef} from 'react';
import {act, fireEvent, render, screen} from '@testing-library/react';
import {device} from '../../host/libraries/device';
import {WarnPopupManager} from '#/managers/WarnPopupManager';
import {Strings} from '#/resource/Strings';
import {WarnPopupView} from './WarnPopupView';

const manager = WarnPopupManager.getInstance();
const done: string[] = [];
const note = (what: string) => () => void done.push(what);
const shown = () => document.body.textContent;
const press = (label: string) => act(async () => void fireEvent.click(screen.getByRole('button', {name: label})));
let view: WarnPopupView;

beforeEach(() => {
  // Emptied in place, because the callbacks made by `note` hold on to this one array.
  done.length = 0;
  const ref = createRef<WarnPopupView>();
  render(<WarnPopupView ref={ref} />);
  view = ref.current!;
  manager.viewRef = view;
});

test.each<[string, string[], () => void]>([
  ['a failed download', ['leave'], () => manager.popupNetworkBack('leave', note('leave'))],
  [
    'a page that does not come',
    ['back', 'retry'],
    () => manager.popupNetworkRetry('back', note('back'), 'retry', note('retry')),
  ],
  ['withdrawn consent', [Strings.revoke], () => manager.popupPrivacyRevoke(note(Strings.revoke))],
])('%s: each button runs its action once and closes', async (_, labels, raise) => {
  // A press closes the popup, so it is raised anew for each label.
  for (const label of labels) {
    await act(async () => raise());
    await press(label);
    expect(shown()).toBe('');
  }
  // Comparing the whole list also catches an action that runs twice or belongs to the other
  // button.
  expect(done).toEqual(labels);
});

test('a callback that is not a function is ignored', async () => {
  await act(async () => manager.popupNetworkBack('leave', note('leave')));
  // `JSON.parse` returns `any`, which lets the string "close" past the type check.
  view.setCallback(JSON.parse('"close"'));
  await press('leave');
  expect([shown(), done]).toEqual(['', ['leave']]);
});

test('a warning keeps no settings of the previous one', async () => {
  const closed = () => {
    // Reads the text while the callback runs: an empty string proves that the first warning has
    // already gone by then.
    done.push(`closed, "${shown()}" is left`);
    view.setContent('next').setLeftBtnText('ok').show();
  };
  await act(async () => {
    view.setTitle('first').setLeftBtnText('no').setRightBtnText('yes').setRightBtnAction(note('yes'));
    view.setCallback(closed).show();
  });
  expect(shown()).toBe('firstnoyes');
  await act(async () => device.pressBack());
  // The back key runs no button action, so "yes" is missing here.
  expect(done).toEqual(['closed, "" is left']);
  expect(shown()).toBe('nextok');

  // Both calls come in one update, as when a screen closes its own warning and the next one opens at once.
  await act(async () => {
    manager.dismiss();
    manager.popupNetworkBack('leave', note('leave'));
  });
  // Neither "next" nor "ok" is left, although hiding and showing fell into one update.
  expect(shown()).toBe(`${Strings.warn_network_retry2}leave`);
});

test('solid buttons behave the same', async () => {
  await act(async () =>
    view
      .setUseSolidButton(true)
      .setLeftBtnText('go')
      .setLeftBtnStyle({width: 100, height: 40})
      .setLeftBtnAction(note('go'))
      .show(),
  );
  await act(async () => void fireEvent.click(screen.getByText('go')));
  expect([done, shown()]).toEqual([['go'], '']);
});
