import type {RouteParams} from '#/data/routes';
import {fullScreenPage, practiceReportPage} from '#/data/webPages';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {readyNavigator} from '#/utils/NavigationUtils/readyNavigator';
import {KnowledgeManager} from './index';

/** The web page with a section's results. `isCloseFrontPage`: closing it closes the screen below, too. */
export function openPracticeReport(
  sectionId: number,
  isCloseFrontPage: 0 | 1,
  params?: Partial<RouteParams['CommonWeb']>,
) {
  AnalyticsModule.click('enter report');
  // The server makes the report, and would get the last plays only after the pause between two exchanges.
  void KnowledgeManager.getInstance().syncRemoteData({isForce: true});
  const page = fullScreenPage(practiceReportPage(sectionId, isCloseFrontPage), '#ffffff');
  readyNavigator()?.navigate('CommonWeb', {...page, ...params});
}
