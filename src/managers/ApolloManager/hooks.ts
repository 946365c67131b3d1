import {useCallback, useMemo, useState, useSyncExternalStore} from 'react';
import type {OperationVariables, TypedDocumentNode} from '@apollo/client';
import {useQuery} from '@apollo/client/react';
import {noop} from 'es-toolkit';
import {chapterTestReportEvent, EventName, lessonReportEvent} from '#/data/EventNames';
import type {AppAlert} from '#/data/types/popup';
import type {ChapterTestReport, RecentStudyData, StageReport, StudyReportItem} from '#/data/types/reports';
import {useEvent} from '#/hooks/useEvent';
import {store} from '#/state/DataStore';
import {watchClient} from './client';
import {documentOf} from './documentOf';
import {ApolloManager} from './index';
import {appAlertFields} from './operations/notices';
import {chapterTestReportFields, recentStudyDataFields, stageReportFields} from './operations/reports';
import {inline} from './operations/request';

/** Each root field can be null. */
type Data<Fields> = {[Name in keyof Fields]: Fields[Name] | null};

// As a plain value, the policy would fall back to "cache-and-network" when the variables change.
const nextFetchPolicy = () => 'no-cache' as const;
const context = {includeUnusedVariables: true};

const currentClient = () => ApolloManager.getInstance().getClient();
/** Rerenders when a change of user replaces the client. */
export const useClient = () => useSyncExternalStore(watchClient, currentClient);

/** Watches a query while the component is mounted. Cached data show at once, and the server is asked in any case. */
export function useCommonQuery<Fields = Record<string, unknown>>(
  text: string,
  variables?: OperationVariables,
  {skip = false} = {},
) {
  const query = useMemo((): TypedDocumentNode<Data<Fields>> => documentOf(text), [text]);
  // Arguments are part of the text, so changing them starts a new watch, which `nextFetchPolicy` does not cover.
  const [firstText] = useState(text);
  const {data, refetch, networkStatus} = useQuery(query, {
    client: useClient(),
    variables,
    context,
    skip,
    fetchPolicy: text === firstText ? 'cache-and-network' : 'no-cache',
    nextFetchPolicy,
    notifyOnNetworkStatusChange: true,
  });
  // A failure shows in `networkStatus`. The wrapper also keeps a press event from being taken for variables.
  return {data, networkStatus, refetch: useCallback(() => refetch().catch(noop), [refetch])};
}

/** Refetches at each `event`. The event name of the first render holds until the component unmounts. */
function useReport<Fields>(event: string, text: string, variables?: OperationVariables) {
  const report = useCommonQuery<Fields>(text, variables);
  const [firstEvent] = useState(event);
  useEvent(firstEvent, () => void report.refetch());
  return report;
}

type ReportType = number | string | null;

/** The type is inserted without quotes, so only a whole number or a plain name is accepted. */
const typeArgument = (type?: ReportType) =>
  type && /^(-?[1-9]\d*|[A-Za-z_]\w*)$/.test(String(type)) ? `(type: ${type})` : '';

type ShortReportItem = Pick<
  StudyReportItem,
  'type' | 'stage_id' | 'course_id' | 'lesson_id' | 'icon' | 'label' | 'is_within_30_days'
>;
type DatedReportItem = ShortReportItem & Pick<StudyReportItem, 'report_id' | 'parent_label' | 'create_timestamp'>;

/** `stage_id`: a section of the practice tree. */
export const useLearningReportQuery = (stage_id: number, tree_version: string) =>
  useReport<{stageStudyReport: StageReport}>(
    EventName.updateLearningReport,
    `{stageStudyReport(${inline({stage_id, tree_version})}) {${stageReportFields}}}`,
    {stage_id, tree_version},
  );

export const useRecentStudyData = () =>
  useReport<{recentStudyData: RecentStudyData}>(
    EventName.updateRecentStudyData,
    `{recentStudyData {${recentStudyDataFields}}}`,
  );

export const useRecentStudyReport = (type?: ReportType) =>
  useReport<{recentStudyReport: ShortReportItem[]}>(
    EventName.updateRecentStudyReport,
    `{recentStudyReport${typeArgument(type)} {type stage_id course_id lesson_id icon label is_within_30_days}}`,
    {type},
  );

export const useRecentStudyReport2 = (type?: ReportType) =>
  useReport<{recentStudyReport2: DatedReportItem[]}>(
    EventName.updateRecentStudyReport,
    `{recentStudyReport2${typeArgument(type)} {
      type stage_id course_id lesson_id report_id icon label is_within_30_days parent_label create_timestamp
    }}`,
    {type},
  );

export const useRecentStudyReport3 = () =>
  useReport<{recentStudyReport3: StudyReportItem[]}>(
    EventName.updateRecentStudyReport,
    `{recentStudyReport3 {
      label icon type parent_label course_id lesson_id report_id stage_id rating duration accuracy core_knowledge_num
      create_timestamp location is_within_30_days
    }}`,
  );

export const useCourseLessonStudyReport = (course_id: number, lesson_id: number) =>
  useReport<{courseLessonStudyReport: {user_data: unknown}}>(
    lessonReportEvent(course_id, lesson_id),
    `{courseLessonStudyReport(${inline({course_id, lesson_id})}) {user_data}}`,
    {course_id, lesson_id},
  );

export const useChapterTestReport = (tree_version: string, chapter_ps_id: number) =>
  useReport<{chapterTestStudyReportList: {report_list: ChapterTestReport[]}}>(
    chapterTestReportEvent(chapter_ps_id),
    `{chapterTestStudyReportList(${inline({tree_version, chapter_ps_id})}) {${chapterTestReportFields}}}`,
    {tree_version, chapter_ps_id},
  );

export const useAppAlert = () => useReport<{appAlert: AppAlert}>(EventName.appAlert, `{appAlert {${appAlertFields}}}`);

/** The parents' account, asked for again after each login. A guest has none. */
export function useAccountInfo() {
  const skip = !useSyncExternalStore(store.subscribe, () => store.getState().user.is_registered_user);
  return useCommonQuery<{account: {phone?: string | null; email?: string | null}}>(
    '{account {phone email}}',
    undefined,
    {skip},
  );
}
