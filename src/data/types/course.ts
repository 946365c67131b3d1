import type {CourseType, LessonType} from '../DataType';
import type {lessonGrades} from '../Enumerations/learning';
import type {ById} from './ById';
import type {LessonGameData} from './game';
import type {ResourceImageRef, ResourceInfoRef} from './resources';

interface NodeRef {
  node_id: number;
}

/** A level as the tree's root lists it. */
export interface LevelRef {
  level_id: number;
  icon: ResourceImageRef;
  /** For whom the level is meant. */
  title: string;
  /** What it teaches. */
  subtitle: string;
}

export interface LevelNode extends LevelRef {
  label: string;
  /** The introduction, the numbered units, then whatever extends the level. */
  children: NodeRef[];
  topic?: string;
  tags?: string[];
}

export interface CategoryNode {
  node_id: number;
  label?: string;
  children: NodeRef[];
}

/** An archive of a lesson, a unit or the whole tree. */
export interface CourseResourceEntry {
  version: number | string;
  package: string;
  /** Path under "CoursePack/". For an archive of the whole tree, the path includes that folder. */
  unzip_path: string;
  type: string;
  md5: string;
}

/** A lesson as its unit lists it. Only units whose lessons run as one engine project each have more than the id. */
export interface LessonRef {
  lesson_id: number;
  label?: string;
  icon?: ResourceImageRef;
  cocos_project?: string;
  type?: LessonType;
  /** Configuration of the final test. */
  config?: Record<string, unknown>;
  children?: {levels: number[]; video_detail?: unknown}[];
  total_star?: number;
}

/** A unit. */
export interface CourseNode {
  /** The unit's own node id, once the tree is loaded; the file's value is then in `old_course_id`. */
  course_id: number;
  old_course_id?: number;
  node_id?: number;
  course_type: CourseType;
  label: string;
  children: LessonRef[];
  resource?: Record<string, CourseResourceEntry>;
  resource_info?: ResourceInfoRef;
  content_amount?: string;
  tagged_items?: {title: string; icon: ResourceImageRef; tags: string[]}[];
  pictures?: ResourceImageRef[];
}

export interface SectionLevelItem {
  level_id: number;
  // Stages of a video section
  video_id?: string;
  /** Seconds. */
  duration?: number;
  title?: string;
  video_url?: string;
}

export interface LessonSection {
  /** The kind, one of `SectionId`. All but `video` and `report` are games. */
  id: number;
  name: string;
  short_name: string;
  bundles?: unknown[];
  children: SectionLevelItem[];
}

export type LessonKind = 'normal' | 'operation' | 'calculate' | 'course_test' | 'report';

export interface LessonNode {
  lesson_id: number;
  /** Equals `lesson_id`. */
  id: number;
  /** Absent means "normal". */
  lesson_type?: LessonKind;
  /** Marks the final test of a course whose lessons run as one engine project each. */
  type?: LessonType;
  /** Configuration of that final test. */
  config?: Record<string, unknown>;
  label: string;
  description?: string;
  icon: ResourceImageRef;
  corner_mark?: 'new';
  sections: LessonSection[];
  resource_info: ResourceInfoRef;
  resource?: Record<string, CourseResourceEntry>;
  report_id?: number;
  lesson_for_study_report?: boolean;
  /** Answers per minute that the best grade of a unit test requires. */
  max_speed?: number;
}

export interface CourseTree {
  /** When the tree was built, in milliseconds. */
  version: number;
  root: {children: LevelRef[]};
  levels: ById<LevelNode>;
  category: ById<CategoryNode>;
  courses: ById<CourseNode>;
  lessons: ById<LessonNode>;
  resource?: Record<string, CourseResourceEntry>;
}

/** "lesson_config.json" of a lesson's pack; games read more of it than the app does. */
export interface LessonConfig {
  sections: {id: number; is_landscape?: boolean; bundles?: {from: string}[]}[];
  lesson_type?: LessonKind;
  [member: string]: unknown;
}

/** "extend_course_config.json" of a course's pack. One entry per lesson, in the order of the course. */
export interface CourseConfig {
  lessons: {config: Record<string, unknown>}[];
}

export type LessonGrade = (typeof lessonGrades)[number];
/** "history_completed" marks lessons completed in older versions of the app; "" means no status. */
export type LessonStatus = LessonGrade | 'history_completed' | 'skipped' | '';
/** For what a finished lesson shows. */
export type ByLessonStatus<Value> = Record<LessonGrade | 'history_completed', Value> &
  Partial<Record<LessonStatus, Value>>;

/** A lesson that runs as one engine project, with what the kid reached in it. */
export interface PlayedLesson extends LessonRef {
  levelData?: LessonGameData;
  star?: number;
}

/** How far the kid is in a course of such lessons. */
export interface CourseSummary {
  lessons: PlayedLesson[];
  star: number;
  totalStar: number;
  /** Despite its name, the place of the first unfinished lesson. */
  finishLevelCount?: number;
  /** -1 when all are finished. */
  currentLessonIndex: number;
}

/** What the kid reached in one section. */
export interface SectionRecord {
  star?: number;
  /** `detail` of a unit test's first stage: JSON text of its answers. `duration`: seconds. */
  levels?: {id?: number; star?: number; detail?: string; right?: number; wrong?: number; duration?: number}[];
  /** The most stars so far, because `star` can decrease. Only an increase of this is paid for. */
  best?: number;
}

export interface SectionAnswer {
  is_success: boolean;
  /** Seconds. */
  duration: number;
}

export interface LessonProgress {
  /** -1 when all sections are done. */
  currentSectionIndexInLesson: number;
  currentLevelIndexInSection: number;
  sections: SectionRecord[];
  finishedAllSections: boolean;
}

/** The kid's progress in a level, according to the server. */
export interface CourseProgress {
  level_id: number;
  course_node_id: number;
  max_course_node_id: number;
  /** Seconds. */
  update_ts: number;
}

/** How far the kid is in a unit whose lessons have sections. */
export interface SectionUnitSummary {
  /** The lesson to play next; -1 when the unit is done. */
  currentLessonIndex: number;
  // Of the last finished lesson, or else of the first one; absent for a unit before the recommended one
  currentSectionIndex?: number;
  currentLevelIndexInSection?: number;
  /** Sparse: from the last lesson back to the last finished one. */
  lessons?: (LessonProgress & {currentSectionIndex: number})[];
}

export interface RecommendedUnit {
  unitId: number;
  unitIndexInNumberCategory: number;
}

/** What a game reports about a finished section. */
export interface SectionLog {
  section_id: number;
  stars: number;
  /** The best run of each stage. */
  levels?: {id: number; star: number}[];
  /** Problems answered in all stages of the section, by the run of each stage that counts. */
  right?: number;
  wrong?: number;
  /** Seconds played in them. */
  duration?: number;
  /** A unit test's answers, as in its record. */
  detail?: string;
  to_course_node_id?: number;
  /** Seconds. */
  client_timestamp: number;
}

/** What a game reports about a finished stage of a lesson that runs as one engine project. */
export interface CoursePlay {
  /** A unit's `old_course_id`. */
  course_id: number;
  lesson_id: number;
  level_id: number;
  stars: number;
  right: number;
  wrong: number;
  /** Seconds played. */
  duration: number;
  /** Milliseconds. */
  client_timestamp: number;
}

/** The place of the kid in a level. */
export interface CurrentUnit {
  id: number;
  index: number;
  lesson: {
    id: number;
    /** -1 when the unit's last lesson is done. */
    index: number;
    section: {index: number; level: {index: number}};
  };
}

export interface HomeUnitItem {
  type: 'firstUnit' | 'unit';
  node_id: number;
  index: number;
  height: number;
}

export interface HomeLessonItem extends Omit<LessonRef, 'type'> {
  type:
    | 'firstInUnit'
    | 'currentFirstInUnit'
    | 'lastInUnit'
    | 'currentLastInUnit'
    | 'calculate'
    | 'currentCalculate'
    | 'currentNextCalculate'
    | 'current'
    | 'currentPrevious'
    | 'currentNext'
    | 'lesson';
  /** Place in the unit. */
  index: number;
  unitIndex: number;
  /** Lessons of the unit. */
  length: number;
  course_node_id: number;
  height: number;
}

/** A row of the home path. */
export type HomeItem = HomeUnitItem | HomeLessonItem;
