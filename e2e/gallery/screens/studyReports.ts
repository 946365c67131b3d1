import {ApolloLink, NetworkStatus} from '@apollo/client';
import {range} from 'es-toolkit';
import {NEVER, of, throwError} from 'rxjs';
import {GLOBAL} from '#/common/Global';
import {ReportItemType} from '#/data/DataType';
import {lessonGrades} from '#/data/Enumerations';
import type {RecentStudyData, StudyReportItem} from '#/data/types/reports';
import {ApolloManager} from '#/managers/ApolloManager';
import {store} from '#/state/DataStore';
import {byLang} from '#/utils';
import type {Cases} from '../overlays/Case';

const DAY = 86_400_000;

/** Of all kinds in turn, three a day; the latest `recent` ones are of the last 30 days. */
export function madeReports(count: number, recent = count): StudyReportItem[] {
  const lessons = Object.values(store.getState().miniCourse?.miniCourseTree?.lessons ?? {});
  const kinds = Object.values(ReportItemType);
  return range(count).map(i => {
    const lesson = lessons[i % (lessons.length || 1)];
    return {
      type: kinds[i % kinds.length]!,
      label: lesson?.label ?? `${i}`,
      icon: lesson?.icon ?? {local: 'resource_-1/images/s_plus.png', remote_url: 'zubrix/images/s_plus'},
      parent_label: '',
      location: byLang('L4 · 两位数的加法和减法', 'L4 · Two-digit plus and minus'),
      course_id: 7101,
      lesson_id: 111,
      report_id: 119,
      stage_id: 210101,
      rating: lessonGrades[i % lessonGrades.length]!,
      duration: 75 + 613 * i,
      accuracy: 1 - (i % 9) / 16,
      core_knowledge_num: 5 + (i % 9),
      create_timestamp: Date.now() - Math.floor(i / 3) * DAY,
      is_within_30_days: i < recent,
    };
  });
}

const study = (counts: number[], averages: number[]) => {
  const [fun_practice, mini_course_lesson, game, oral_calculation] = counts.map((count, i) => ({
    count,
    avg: averages[i]!,
  }));
  return {fun_practice, mini_course_lesson, game, oral_calculation} as RecentStudyData;
};
const busy = study([56, 1, 8, 120], [40, 2, 10, 30]);

type Answers = {recentStudyReport3?: StudyReportItem[]; recentStudyData?: RecentStudyData};

/** In place of the server. */
export function answerWith(answers: Answers | NetworkStatus.error | NetworkStatus.loading) {
  const reply = () => {
    if (answers === NetworkStatus.loading) return NEVER;
    return answers === NetworkStatus.error ? throwError(() => new Error('no answer')) : of({data: answers});
  };
  ApolloManager.getInstance().getClient().setLink(new ApolloLink(reply));
}

const open = (name: 'Report' | 'Growing', answers: Parameters<typeof answerWith>[0]) => () => {
  answerWith(answers);
  GLOBAL.navigator.navigate(name);
};

/** Made reports and counters. */
export const studyReports: Cases = {
  'Study reports': () => open('Report', {recentStudyReport3: madeReports(30)})(),
  'Study reports, none': open('Report', {recentStudyReport3: []}),
  'Study reports, waiting': open('Report', NetworkStatus.loading),
  'Study reports, failed': open('Report', NetworkStatus.error),
  Growth: () => open('Growing', {recentStudyReport3: madeReports(9), recentStudyData: busy})(),
  'Growth, none': open('Growing', {recentStudyReport3: [], recentStudyData: study([0, 0, 0, 0], [40, 0, 10, 30])}),
  'Growth, failed': open('Growing', NetworkStatus.error),
};
