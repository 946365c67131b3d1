import {useMemo, useState} from 'react';
import {NetworkStatus} from '@apollo/client';
import {compact} from 'es-toolkit';
import {useLastAnswer} from '#/hooks/useLastAnswer';
import {useRecentStudyReport3} from '#/managers/ApolloManager/hooks';
import {Strings} from '#/resource/Strings';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {fillTabs} from './rules';

/** The kid's reports by tabs, and which tab is open. */
export function useReportTabs() {
  const {data, networkStatus, refetch} = useRecentStudyReport3();
  const [current, setCurrent] = useState(0);
  const reports = useLastAnswer(networkStatus === NetworkStatus.ready && data?.recentStudyReport3);
  const tabs = useMemo(() => fillTabs(compact(reports ?? [])), [reports]);

  function press(index: number) {
    const tab = tabs[index];
    if (tab) AnalyticsModule.clickEvent({eventName: 'Report_List_Title', eventDetail: Strings[tab.title]});
    setCurrent(index);
  }
  // The list stays where it is while a newer one loads, and if that fails.
  return {tabs, current, setCurrent, press, networkStatus: reports ? NetworkStatus.ready : networkStatus, refetch};
}
