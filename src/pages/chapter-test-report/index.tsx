import React from 'react';
import {StackActions, useNavigation, useRoute, type RouteProp} from '@react-navigation/native';
import {ListEmptyComponent} from '#/component/ListEmptyComponent';
import {NavHeader} from '#/component/NavHeader';
import {NetworkRequestWrapper} from '#/component/NetworkRequestWrapper';
import type {RouteParams} from '#/data/routes';
import {TabType} from '#/data/tabTypes';
import {useBackKey} from '#/hooks/useBackKey';
import {useChapterTestReport} from '#/managers/ApolloManager';
import {useOpenTab} from '#/Navigator/useOpenTab';
import {PageRoot} from '#/pages/PageRoot';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {byLang} from '#/utils';
import {readReport} from './readReport';
import {Report} from './Report';

/** `isOverGame`: a game has opened the page, and is over when the kid leaves. */
function useWayBack(isOverGame: boolean) {
  const navigation = useNavigation();
  const openTab = useOpenTab();
  function goBack() {
    if (!navigation.isFocused()) return;
    AnalyticsModule.click('ChapterTestReportGoBackTop');
    if (!isOverGame) return navigation.goBack();
    // A list of chapters that is not open yet would lie over the game's page, which ends the game only when it goes.
    const isOpen = navigation.getState()?.routes.some(({name}) => name === TabType.Catalog);
    if (!isOpen) navigation.dispatch(StackActions.popToTop());
    openTab(TabType.Catalog);
  }
  useBackKey(() => {
    if (isOverGame) goBack();
    return isOverGame;
  });
  return goBack;
}

/** A result that a game has just handed over, else the newest one that the server has. */
export function ChapterTestReport() {
  const {params} = useRoute<RouteProp<RouteParams, 'chapter-test-report'>>();
  const {psId, knowledgeVersion = '', needBackToChapterList, reportData} = params ?? {};
  const {data, networkStatus, refetch} = useChapterTestReport(knowledgeVersion, psId ?? 0);
  const goBack = useWayBack(Boolean(needBackToChapterList));
  const title = byLang('章节测试报告', 'Chapter test report');

  const handedOver = readReport(reportData);
  if (handedOver) return <Report title={title} report={handedOver} goBack={goBack} />;
  // The newest comes first.
  const newest = readReport(data?.chapterTestStudyReportList?.report_list?.[0]);
  return (
    <NetworkRequestWrapper networkStatus={networkStatus} refetch={refetch} navHeaderText={title} navBack={goBack}>
      {newest ? (
        <Report title={title} report={newest} goBack={goBack} />
      ) : (
        <PageRoot titleBar={<NavHeader docFlow tintColor="black" title={title} goBack={goBack} />}>
          <ListEmptyComponent />
        </PageRoot>
      )}
    </NetworkRequestWrapper>
  );
}
