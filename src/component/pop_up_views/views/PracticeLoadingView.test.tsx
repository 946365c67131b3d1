import React from 'react';
import {act, fireEvent, render, screen} from '@testing-library/react';
import {PracticeLoadingManager} from '#/managers/PracticeLoadingManager';
import {Strings} from '#/resource/Strings';
import {pass} from '#/testing';
import {PracticeLoadingView} from './PracticeLoadingView';

const report = (progress: number) => act(async () => PracticeLoadingManager.getInstance().updateProgress(progress));
const shown = () => document.body.textContent;

test('the bar advances by itself, and jumps ahead to the reported progress', async () => {
  jest.useFakeTimers();
  // Progress of an earlier game.
  PracticeLoadingManager.getInstance().updateProgress(60);
  render(<PracticeLoadingView hide={() => {}} />);
  const seen = [shown()];
  for (const step of [
    () => pass(200),
    () => report(50),
    () => pass(200),
    () => report(30),
    () => report(97),
    () => pass(1000),
    () => report(100),
  ]) {
    await step();
    seen.push(shown());
  }
  expect(seen).toEqual(['10%', '14%', '50%', '54%', '54%', '97%', '97%', '']);
});

test('a start that takes too long can be left', async () => {
  jest.useFakeTimers();
  const hide = jest.fn();
  render(<PracticeLoadingView hide={hide} />);
  await pass(19_900);
  expect(shown()).toBe('98%');
  await pass(100);
  expect(shown()).toContain(Strings.net_error_fetch);
  await act(async () => void fireEvent.click(screen.getByText(Strings.warn_back)));
  expect([hide.mock.calls, shown()]).toEqual([[[]], '98%']);
});
