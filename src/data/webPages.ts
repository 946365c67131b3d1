import {settings} from '../../common/settings';
import type {WebPageParams} from './types/navigation';

/** The reports that are web pages, each with the name under which its address holds the id. */
const idNames = {
  'lesson-report': 'lessonId',
  'computing-topics-report': 'lessonId',
  'course-unit-report': 'reportId',
};

/** On the default CDN: the screen that shows a page moves it to the chosen one. */
export const landingPage = (name: string) => `${settings.cdn.default}h5/landing/${name}/${name}.html`;

export const reportPage = (name: keyof typeof idNames, id: number) => `${landingPage(name)}?${idNames[name]}=${id}`;

/** How well a kid knows what a level needs, by the last evaluation of that grade. */
export const evaluationReportPage = (gradeId: string, isHd: boolean) =>
  `${settings.cdn.default}h5/landing/number-sense-test-v3/number-sense-test-v3/report.html?gradeId=${gradeId}&hd=${isHd ? 'hd' : 'default'}`;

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
