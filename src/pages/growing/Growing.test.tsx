import {fireEvent, screen} from '@testing-library/react';
import type {StudyReportItem} from '#/data/types/reports';
import {connectBackend, renderPages, routeName, setLanguage, setLayout, signInGuest} from '#/testing';
import {Growing} from '.';
import {barsOf, comparisonOf, countersOf, recentOf} from './rules';

test.each([
  [3, 4, [38, 50], 'below'],
  [4, 4, [50, 50], 'ave'],
  [8, 4, [100, 50], 'above'],
  [10, 4, [100, 40], 'above'],
  [0, 5, [20, 50], 'below'],
  [5, 0, [100, 20], 'above'],
  [0, 0, [0, 0], 'ave'],
])('%d beside an average of %d', (count, avg, bars, comparison) => {
  expect([barsOf({count, avg}), comparisonOf({count, avg})]).toEqual([bars, `growing_average_${comparison}`]);
});

test('a missing counter gives no card, an empty one counts 0; of the latest three reports the recent ones show', () => {
  const counters = countersOf({fun_practice: {count: 2, avg: 1}, game: null});
  expect(counters.map(({title, count}) => [title, count])).toEqual([
    ['growing_game', 0],
    ['growing_practice', 2],
  ]);
  const chosen = (...recent: boolean[]) => {
    const reports = recent.map((is_within_30_days, report_id) => ({is_within_30_days, report_id}) as StudyReportItem);
    return recentOf(reports).map(({report_id}) => report_id);
  };
  expect([chosen(true, false, true), chosen(false, false, false, true), chosen(true, true)]).toEqual([
    [0, 2],
    [],
    [0, 1],
  ]);
});

test('the page shows the counters after a retry, what was just practised, and the way to all reports', async () => {
  setLanguage('en');
  setLayout('HD');
  await connectBackend();
  const {user_code} = await signInGuest();
  await admin('next', {match: 'recentStudyData', http: 500});
  await admin('play', {user_code, practice: 1});
  await renderPages({Growing, Report: null});
  fireEvent.click(await screen.findByText('Reload'));
  expect(await screen.findAllByText('questions')).toBeTruthy();
  expect(screen.getAllByText('games').length).toBe(1);
  expect(await screen.findByText(/^\d+\.\d%$/)).toBeTruthy();
  fireEvent.click(screen.getByText('More'));
  expect(routeName()).toBe('Report');
});

test('the portrait layout, which has no such design, shows the reports', async () => {
  setLanguage('en');
  setLayout('portrait');
  await connectBackend();
  await signInGuest();
  await renderPages({Growing});
  expect(await screen.findByRole('tablist')).toBeTruthy();
});
