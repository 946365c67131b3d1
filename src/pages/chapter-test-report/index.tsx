import React from 'react';
import {StackActions, useNavigation, useRoute, type RouteProp} from '@react-navigation/native';
import {ListEmptyComponent} from '#/component/ListEmptyComponent';
import {NavHeader} from '#/component/NavHeader';
import {NetworkRequestWrapper} from '#/component/NetworkRequestWrapper';
import type {RouteParams} from '#/data/routes';
import {TabType} from '#/data/tabTypes';
import {useBackKey} from '#/hooks/useBackKey';
import {useChapterTestReport} from '#/managers/ApolloManager/hooks';
import {useChapterTestInfo} from '#/managers/KnowledgeManager/hooks';
import {useOpenTab} from '#/Navigator/useOpenTab';
import {PageRoot} from '#/pages/PageRoot';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {byLang} from '#/utils';
import {latestReport, readReport} from './readReport';
import {Report} from './Report';

/** `isOverGame`: a game has opened the page, and is over when the kid leaves. */
function useWayBack(isOverGame: boolean) {
  const navigation = useNavigation();
  const openTab = useOpenTab();
  function goBack() {
    if (!navigation.isFocused()) return;
    AnalyticsModule.click('ChapterTestReportGoBackTop');
    if (!isOverGame) return navigation.goBack();
    // The game ends only when its page is removed, so a chapter list that is not in the stack must not open above it.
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

/** A result that a game has just handed over, else the latest one that is known. */
export function ChapterTestReport() {
  const {params} = useRoute<RouteProp<RouteParams, 'chapter-test-report'>>();
  const {psId, nodeId, knowledgeVersion = '', needBackToChapterList, reportData} = params ?? {};
  const {data, networkStatus, refetch} = useChapterTestReport(knowledgeVersion, psId ?? 0);
  const test = useChapterTestInfo(nodeId ?? 0);
  const goBack = useWayBack(Boolean(needBackToChapterList));
  const title = byLang('章节测试报告', 'Chapter test report');

  const handedOver = readReport(reportData);
  if (handedOver) return <Report title={title} report={handedOver} goBack={goBack} />;
  const latest = latestReport(data?.chapterTestStudyReportList?.report_list ?? [], test);
  return (
    <NetworkRequestWrapper networkStatus={networkStatus} refetch={refetch} navHeaderText={title} navBack={goBack}>
      {latest ? (
        <Report title={title} report={latest} goBack={goBack} />
      ) : (
        <PageRoot titleBar={<NavHeader docFlow tintColor="black" title={title} goBack={goBack} />}>
          <ListEmptyComponent />
        </PageRoot>
      )}
    </NetworkRequestWrapper>
  );
}
