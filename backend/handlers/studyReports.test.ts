/** @jest-environment node */
import fs from 'node:fs';
import os from 'node:os';
import path from 'node:path';
import type {StudyReportItem} from '../../src/data/types/reports';
import {Context, Refusal} from '../Context';
import {playCourseLesson, playLesson} from '../lessonPlays';
import {addSeed} from '../seed';
import {Store} from '../store';
import {Progress} from './courses';
import {fields} from './studyReports';

const dir = fs.mkdtempSync(path.join(os.tmpdir(), 'reports-test-'));
const store = new Store(dir);
beforeAll(() => addSeed(store));
afterAll(() => fs.rmSync(dir, {recursive: true}));

const DAY = 86_400_000;
function deviceOf(phone: string, language: 'zh' | 'en' = 'zh') {
  const account = store.accounts.find(other => other.phone === phone)!;
  return new Context(store, account.kids[0]!.tokens[0], '', language);
}
const listOf = (context: Context) => fields.recentStudyReport3!({} as never, context) as StudyReportItem[];

test('an active family has reports of all kinds, newest first, in the language of the request', () => {
  const reports = listOf(deviceOf('10000000001'));
  const recent = reports.filter(report => report.is_within_30_days);
  expect(new Set(recent.map(({type}) => type)).size).toBe(6);
  expect(recent.length).toBeLessThan(reports.length);
  const times = reports.map(({create_timestamp}) => create_timestamp);
  expect(times).toEqual(times.toSorted((a, b) => b - a));
  const english = listOf(deviceOf('10000000001', 'en')).map(({label, location}) => label + location);
  expect(english.filter(text => /\p{Script=Han}/u.test(text))).toEqual([]);
  expect(english).toHaveLength(reports.length);
});

test('a report exists from the first played section on, and is updated by each play', () => {
  const context = deviceOf('10000000003');
  const {tree} = new Progress(context);
  const lesson = tree.lessons[111]!;
  // A video, which adds nothing to the report, and the first games.
  const first = {...lesson, sections: lesson.sections.slice(0, 2)};
  const ofLesson = () =>
    listOf(context).map(({type, lesson_id, rating, accuracy, duration, is_within_30_days: isRecent}) => ({
      type,
      lesson_id,
      rating,
      accuracy,
      duration,
      isRecent,
    }));
  playLesson(context, first, 1, store.now - 31 * DAY);
  expect(ofLesson()).toEqual([
    {type: 4, lesson_id: 111, rating: 'B+', accuracy: 9 / 12, duration: 180, isRecent: false},
  ]);
  playLesson(context, lesson, 3, store.now);
  expect(ofLesson()).toMatchObject([{rating: 'A+', accuracy: 1, isRecent: true}]);

  // A course beside the units. A phone may send a result twice.
  const course = Object.values(tree.courses).find(unit => unit?.children[0]?.cocos_project)!;
  for (let i = 0; i < 2; i++) playCourseLesson(context, course, course.children[0]!, 2, store.now - DAY);
  expect(ofLesson()[1]).toMatchObject({type: 1, accuracy: 7 / 8, duration: 180, rating: 'B+'});
  expect(() =>
    fields.addCourseLessonStudyReport!({course_id: 1, lesson_id: 2, user_data: {right: 1}} as never, context),
  ).toThrow(Refusal);
});
