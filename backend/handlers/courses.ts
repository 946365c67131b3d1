import {clamp, groupBy, isPlainObject, maxBy, union} from 'es-toolkit';
import {
  areSectionsDone,
  gradeLesson,
  nextUnitIndex,
  unitTestOf,
  unitsOf,
  withStarsOfStages,
} from '../../src/common/rules/home';
import {SERVER_PRIVATE_DATA_PREFIX, sectionGameKey} from '../../src/data/Enumerations/games';
import {SKIP_TEST_PASSED, SectionId} from '../../src/data/Enumerations/learning';
import {PackId} from '../../src/data/Enumerations/resources';
import type {CourseTree, LessonSection, LessonStatus, SectionLog, SectionRecord} from '../../src/data/types/course';
import {type Context, Refusal, type Handler} from '../Context';
import {dayOf} from '../offers';
import type {Kid} from '../store';
import {published, read} from './packs';

const isSectionLog = (log: unknown): log is SectionLog =>
  isPlainObject(log) && Number.isFinite(log.section_id) && Number.isFinite(log.client_timestamp);

type SentLogs = {lesson_id?: number; section_logs: unknown[]};

type Log = NonNullable<Kid['sections']>[number];
type PrivateRecords = Partial<Record<string, {user_data?: Partial<Record<number, SectionRecord>> | null} | null>>;

/** The lesson that a log counts for. A passed skip test counts for the test of the unit that it leads to. */
function lessonOf(tree: CourseTree, {lesson_id = 0, section_id, stars, to_course_node_id = 0}: Log) {
  if (section_id !== SectionId.unitSkipTest) return lesson_id;
  return (stars === SKIP_TEST_PASSED && unitTestOf(tree, to_course_node_id)) || 0;
}

/**
 * Without a reply, phones send a log again. It is recognised by its subject and time. It counts for the local day on
 * which it was played, however late it arrives. Future times are not accepted.
 */
export function recordSections(context: Context, lesson_id: number | undefined, logs: SectionLog[]) {
  const {store, timeZone} = context;
  const {kid} = context.session();
  const sections = [...(kid.sections ?? [])];
  for (const log of logs) {
    const day = dayOf(clamp(log.client_timestamp * 1000, 0, store.now), timeZone);
    const sent = {...log, lesson_id, day};
    const keys = ['lesson_id', 'section_id', 'to_course_node_id', 'client_timestamp'] as const;
    if (!sections.some(known => keys.every(key => known[key] === sent[key]))) sections.push(sent);
  }
  kid.sections = sections;
}

/** How far a kid is in the courses, by the logs. */
export class Progress {
  readonly tree: CourseTree;
  /** Time of the newest log. Phones compare it with the time of their own last one, for any level or result. */
  private readonly updated: number;
  private readonly logs: Partial<Record<number, Log[]>>;
  private readonly records: PrivateRecords;

  constructor(context: Context) {
    const file = `course_tree_${context.language}.json`;
    this.tree = published<CourseTree>(PackId.courseTree, context, folder => read(folder, file))!;
    const {sections = [], records = {}} = context.session().kid;
    this.records = records as PrivateRecords;
    this.updated = Math.max(0, ...sections.map(log => log.client_timestamp));
    this.logs = groupBy(sections, log => lessonOf(this.tree, log));
  }

  /** The section's log that counts: the newest with the most stars, or of a unit test the newest at all. */
  bestOf(lessonId: number, sectionId: number) {
    const logs = this.logs[lessonId]?.filter(({section_id}) => section_id === sectionId) ?? [];
    return maxBy(logs.toReversed(), log => (sectionId === SectionId.unitTest ? log.client_timestamp : log.stars));
  }

  /** As the phone has uploaded it. Videos and unfinished sections send no logs. */
  recordOf(lessonId: number, sectionId: number): SectionRecord {
    const gameKey = SERVER_PRIVATE_DATA_PREFIX + sectionGameKey(lessonId, sectionId);
    return this.records[gameKey]?.user_data?.[sectionId] ?? {};
  }

  /**
   * The stars of a section and its stages. If the stages were won on two phones, only the record that both phones send
   * has all of them. For a unit test, the log counts.
   */
  resultOf(lessonId: number, section: LessonSection): SectionRecord {
    const log = this.bestOf(lessonId, section.id);
    const shared = withStarsOfStages(section, this.recordOf(lessonId, section.id));
    const isShared = section.id !== SectionId.unitTest && Number(shared.star) >= Number(log?.stars);
    return log && !isShared ? {star: log.stars, levels: log.levels} : shared;
  }

  gradeOf(lessonId: number) {
    const lesson = this.tree.lessons[lessonId];
    const sections = lesson?.sections.filter(({id}) => id !== SectionId.video) ?? [];
    if (!lesson || sections.length === 0) return undefined;
    const records = sections.map(section => this.resultOf(lessonId, section));
    if (!areSectionsDone(sections, records)) return undefined;
    const {star} = this.recordOf(lessonId, SectionId.video);
    const {detail} = this.bestOf(lessonId, sections[0]!.id) ?? {};
    return gradeLesson(lesson, [...records, {star: Number.isFinite(star) ? star : 0}], detail);
  }

  statusOf(lessonId: number): LessonStatus {
    const isSkipped = this.logs[lessonId]?.some(({section_id}) => section_id === SectionId.unitSkipTest);
    return this.gradeOf(lessonId) ?? (isSkipped ? 'skipped' : '');
  }

  /** Empty for a level in which the kid has no logs. */
  placeIn(level_id: number) {
    const units = unitsOf(this.tree, level_id);
    const lessons = units.flatMap(({node_id}) => this.tree.courses[node_id]?.children ?? []);
    const touched = lessons.filter(({lesson_id}) => this.logs[lesson_id]);
    if (touched.length === 0) return [];
    // A lesson without a grade counts as skipped, but its unit counts as reached.
    const statuses = touched.map(({lesson_id}) => [lesson_id, this.gradeOf(lesson_id) ?? 'skipped']);
    const unit = units[nextUnitIndex(this.tree, units, Object.fromEntries(statuses))]!.node_id;
    return [{level_id, course_node_id: unit, max_course_node_id: unit, update_ts: this.updated}];
  }
}

export const fields: Record<string, Handler> = {
  courseOverview(_, context) {
    const progress = new Progress(context);
    return {
      lesson_overview: ({lesson_id_list}: {lesson_id_list: number[]}) =>
        lesson_id_list.map(lesson_id => ({lesson_id, info: progress.statusOf(lesson_id)})),
      current_course_data: ({level_ids}: {level_ids: number[]}) => level_ids.flatMap(id => progress.placeIn(id)),
    };
  },

  courseLessonStudyReport2: ({lesson_id}: {lesson_id: number}, context) => ({
    rating: new Progress(context).gradeOf(lesson_id),
  }),

  markReportRead({lesson_id_list}: {lesson_id_list?: number[] | null}, context) {
    const {kid} = context.session();
    const known = kid.read_reports ?? [];
    kid.read_reports = union(known, lesson_id_list ?? []);
    return {update_count: kid.read_reports.length - known.length};
  },

  addCourseLessonSectionLog({lesson_id, section_logs}: SentLogs, context) {
    if (!section_logs.every(isSectionLog)) throw new Refusal(1102);
    recordSections(context, lesson_id, section_logs);
    return {status: true};
  },
};
