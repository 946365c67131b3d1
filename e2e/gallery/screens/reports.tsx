/*
 * Shows reports on lessons with figures made up here instead of those of the server. A table of
 * report makers is crossed with three ways to open them, which gives the names of most cases.
 * Opening one first replaces the requests of the account manager, then navigates, so the page gets
 * the chosen report when it asks. The lessons themselves come from the course tree in the store.
 */
import {range} from 'es-toolkit';
import {GLOBAL} from '#/common/Global';
import type {LessonsReport} from '#/data/types/reports';
import type {ResourceImageRef} from '#/data/types/resources';
import {ApolloManager} from '#/managers/ApolloManager';
import {RootPopUpManager} from '#/managers/RootPopUpManager';
import {UserExpGroupManager} from '#/managers/UserExpGroupManager';
import {store} from '#/state/DataStore';
import {byLang} from '#/utils';
import {openDialog} from '#/utils/NavigationUtils';
import type {Cases} from '../overlays/Case';

/**
 * The answers below ignore these ids: the lessons shown depend on the maker alone.
 */
const lessonIds = [10021, 10022];

/** Lessons of the course tree, because these have pictures. */
function lessons(count: number, points: string[]) {
  // Cuts before empty nodes are dropped, so fewer lessons than asked may come back. Without a tree
  // there are none.
  const nodes = Object.values(store.getState().miniCourse?.miniCourseTree?.lessons ?? {}).slice(0, count);
  return nodes.flatMap(node => (node ? {title: node.label, icon: node.icon, knowledge_point: points} : []));
}

const named = () => [byLang('数6和7', 'Six and seven'), byLang('一样多', 'The same number')];
/**
 * Long, short and empty points side by side, to try the layout with each length.
 */
const long = () => [
  byLang(
    '先乘除后加减，从左往右算，有括号的先算括号里面的',
    'Multiply and divide first, then add and subtract, from left to right',
  ),
  byLang('认识1/2和1/3', 'Meet 1/2 and 1/3'),
  '',
  byLang('同分母加法', 'Add: same denominator'),
  byLang('条形图', 'Bar charts'),
];

const figures = {
  problem_count_sum: 86,
  game_count_sum: 10,
  question_right_sum: 79,
  core_knowledge_num: 4,
  duration: 1260,
};
/**
 * The extra fields come last and win: the report with grade B replaces A+ and the 1260 of the
 * duration by 20. The cast lets through the nulls of the old figures.
 */
const report = (lesson_info: LessonsReport['lesson_info'], more?: object) =>
  ({rating: 'A+', lesson_info, ...figures, ...more}) as LessonsReport;

/**
 * Functions instead of finished reports, so the language and the course tree are read when a
 * report is asked for.
 */
const reports: Record<string, () => LessonsReport | undefined> = {
  'two lessons': () => report(lessons(2, named())),
  'one lesson, B': () => report(lessons(1, named()), {rating: 'B', duration: 20}),
  'eight lessons, long points': () =>
    report(lessons(8, long()), {rating: 'A', problem_count_sum: 12_480, question_right_sum: 11_960, duration: 90_000}),
  'old figures': () => report(lessons(2, named()), {problem_count_sum: null, question_right_sum: null, duration: null}),
  'no grade': () => report(lessons(2, named()), {rating: null}),
  'no points or pictures': () =>
    report(
      range(2).map(() => ({title: '', icon: null as unknown as ResourceImageRef, knowledge_point: ['', '']})),
      {rating: 'C'},
    ),
  // The requests turn this into null, an answer without a report.
  none: () => undefined,
};

/**
 * Replaces both requests, so the same maker serves the trial and the unit report. The trial answer
 * is wrapped in an object, the unit answer is not.
 */
const answer = (make: () => LessonsReport | undefined) => {
  const apollo = ApolloManager.getInstance();
  apollo.courseLessonTrialReport = async () => ({courseLessonTrialReport: make() ?? null});
  apollo.courseMulLessonStudyReport = async () => make() ?? null;
};
/**
 * Returns the function for the case and runs nothing yet. Otherwise all replacements would happen
 * while the table is built, and the last would win.
 */
const openTrial = (make: () => LessonsReport | undefined, isOld: boolean) => () => {
  answer(make);
  // Decides between A, the old page, and B. It is set on every opening, so the case before has no
  // effect.
  UserExpGroupManager.getInstance().checkOldTrialReportSync = () => isOld;
  GLOBAL.navigator.navigate('course-trial-report', {lesson_id_list: lessonIds});
};
const openUnit = (make: () => LessonsReport | undefined) => () => {
  answer(make);
  GLOBAL.navigator.navigate('course-unit-report', {report_id: 219});
};

/** The reports on lessons with made-up figures, and what leads to them. */
export const reportScreens: Cases = {
  ...Object.fromEntries(
    Object.entries(reports).flatMap(([name, make]) => [
      [`TrialReport A, ${name}`, openTrial(make, true)],
      [`TrialReport B, ${name}`, openTrial(make, false)],
      [`UnitReport, ${name}`, openUnit(make)],
    ]),
  ),
  // These open what leads to a report without replacing any request.
  OpenFreeTrialReport: () => RootPopUpManager.getInstance().showOpenFreeTrialReport({lessonIds}),
  CourseTrialReportEntry: () => openDialog({type: 'CourseTrialReportEntry', data: {freeTrialLessonIds: lessonIds}}),
  RecentStudyRule: () => openDialog({type: 'RecentStudyRule'}),
};
