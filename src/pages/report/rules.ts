import {groupBy} from 'es-toolkit';
import {ReportItemType} from '#/data/DataType';
import type {StudyReportItem} from '#/data/types/reports';
import type {TextKey} from '#/resource/Strings';
import type {GlyphName} from '#/resource/glyphs';
import {timestampToDay} from '#/utils/Utils';

export interface ReportTab {
  /** Key of its text. */
  title: TextKey;
  /** The first tab has none and takes everything. */
  kind?: ReportItemType;
  icon: GlyphName;
  items: StudyReportItem[];
}

const {MiniCourse, FunPractice, NewCourse} = ReportItemType;
const tabs: Omit<ReportTab, 'items'>[] = [
  {title: 'growing_all_report', icon: 'list'},
  {title: 'growing_course_report', kind: MiniCourse, icon: 'book'},
  {title: 'growing_practice_report', kind: FunPractice, icon: 'pencil'},
];

/** Lessons of both kinds of course share a tab. */
const takes = ({kind}: Pick<ReportTab, 'kind'>, {type}: StudyReportItem) =>
  kind === type || (kind === MiniCourse && type === NewCourse);

/** The order of `reports` is kept. */
export const fillTabs = (reports: StudyReportItem[]): ReportTab[] =>
  tabs.map(tab => ({...tab, items: tab.kind ? reports.filter(item => takes(tab, item)) : reports}));

export interface DayGroup {
  title: string;
  data: StudyReportItem[];
}

/** Days of the device's time zone, in the order in which they first occur. */
export function groupByDay(items: StudyReportItem[]): DayGroup[] {
  const days = groupBy(items, item => timestampToDay(item.create_timestamp));
  return Object.entries(days).map(([title, data]) => ({title, data}));
}
