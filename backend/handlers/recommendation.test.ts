/** @jest-environment node */
import type {Context} from '../Context';
import type {Kid} from '../store';
import {fields} from './recommendation';

const DAY = 86_400_000;
const start = Date.UTC(2026, 2, 2);

test('the practice of the day depends on the previous days, and is done once', () => {
  let kid: Partial<Kid> = {};
  const store = {world: {}, now: start};
  const context = {session: () => ({kid}), store, language: 'zh'} as Context;
  const ask = () => fields.recommendModule!({} as never, context) as Record<string, unknown>;
  expect(ask()).toMatchObject({
    module_name: 'oral',
    is_closed: true,
    closed_reason: expect.stringContaining('第一节课'),
  });

  const sections = [1, 2, 3].map(section_id => ({lesson_id: 1, section_id, stars: 3, client_timestamp: 1}));
  const answers = (count: number, daysAgo: number) =>
    Array.from({length: count}, (_, i) => ({problem_id: 211000 + i, is_success: false, at: start - daysAgo * DAY}));
  const cases = [
    [[], 'oral'],
    [answers(10, 0), 'oral'],
    [answers(10, 1), 'strengthen'],
    [answers(9, 3), 'oral'],
    [answers(9, 4), 'review'],
  ] as const;
  for (const [given, name] of cases) {
    kid = {sections, answers: given as unknown as Kid['answers']};
    expect([given.length, ask().module_name, ask().is_closed]).toEqual([given.length, name, false]);
  }

  fields.recommendSyncLog!({logs: []} as never, context);
  expect(ask().is_finished).toBe(true);
  store.now += DAY;
  expect(ask().is_finished).toBe(false);
});
