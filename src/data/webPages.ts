import {settings} from '../../common/settings';
import {APP_SCHEME} from '../common/Constants';
import {toQuery} from '../common/toQuery';
import {Host_Type} from './DataType';
import type {WebPageParams} from './types/navigation';

/** The start of the address in a question card's code. The formula follows. */
export const CARD_LINK_PREFIX = `https://${settings.cardHost}/e/`;

/** The reports that are web pages, each with the name of the query parameter for its id. */
const idNames = {
  'lesson-report': 'lessonId',
  'computing-topics-report': 'lessonId',
  'course-unit-report': 'reportId',
  'computing-power-test-report': 'lesson_id',
};

/** On the default CDN. The screen that shows the page switches to the selected one. */
export const landingPage = (name: string) => `${settings.cdn.default}h5/landing/${name}/${name}.html`;

const withQuery = (page: string, query: Parameters<typeof toQuery>[0]) => `${page}?${toQuery(query)}`;

export const reportPage = (name: keyof typeof idNames, id: number) =>
  withQuery(landingPage(name), {[idNames[name]]: id});

/**
 * Opens the summer contest as a full page, on tablets as a sheet. `source`: its address, in full, because links accept
 * no paths.
 */
export function arenaLink(source = landingPage('summer-arena')) {
  const page = {host: Host_Type.APP_PAGE, page: 'CommonWeb', source, isFullScreen: true, isDialogHD: true};
  return `${APP_SCHEME}://stack?para=${JSON.stringify(page)}`;
}

const layoutName = (isHd: boolean) => (isHd ? 'hd' : 'default');

/** The report on the last level evaluation of a grade. */
export const evaluationReportPage = (gradeId: string, isHd: boolean) =>
  withQuery(`${settings.cdn.default}h5/landing/number-sense-test-v3/number-sense-test-v3/report.html`, {
    gradeId,
    hd: layoutName(isHd),
  });

/** The report on a section of the practice tree. `isCloseFrontPage`: 1 if leaving it also closes the game below. */
export const practiceReportPage = (sectionId: number, isCloseFrontPage: 0 | 1) =>
  withQuery(landingPage('practice-report'), {nodeId: sectionId, isCloseFrontPage});

// Reports that the results of a lesson's last game open

export const courseReportPage = (course_id: number | string, lesson_id: number) =>
  withQuery(landingPage('course-report-new'), {course_id, lesson_id});
export const unitTestReportPage = (lesson_id: number) =>
  withQuery(landingPage('computing-power-test-report'), {lesson_id, isCloseCocosPage: true});
export const quickSumsReportPage = (lessonId: number, isHd: boolean) =>
  withQuery(landingPage('computing-topics-report'), {lessonId, isCloseFrontPage: true, hd: layoutName(isHd)});

/** A page that fills the screen, with nothing over it but a back arrow of this colour. */
export const fullScreenPage = (source: string, tintColor: string): WebPageParams => ({
  source,
  bgcolor: 'transparent',
  tintColor,
  docFlow: false,
  title: '',
  isFullScreen: true,
});

/** What the route "Discover" shows, as a tab or as a page of its own. */
export const discoverPage = () => fullScreenPage(landingPage('discover'), '#ffffff');
