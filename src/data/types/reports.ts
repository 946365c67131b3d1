import type {ReportItemType} from '../DataType';
import type {LessonGrade} from './course';
import type {ResourceImageRef} from './resources';

export interface StudyReportItem {
  label: string;
  icon: ResourceImageRef;
  type: ReportItemType;
  parent_label: string;

  // Which ids are set depends on the type
  /** A unit's `old_course_id`. */
  course_id: number | null;
  lesson_id: number | null;
  report_id: number | null;
  /** A practice section's node. */
  stage_id: number | null;

  rating: LessonGrade;
  /** Seconds. */
  duration: number;
  /** 0 to 1. */
  accuracy: number;
  core_knowledge_num: number;
  /** Milliseconds. */
  create_timestamp: number;
  location: string;
  is_within_30_days: boolean;
}

export interface ChapterTestReport {
  report_id: number;
  score: number;
  stars: number;
  question_right: number;
  question_wrong: number;
  question_skip: number;
  combo: number;
  comment: string;
  duration: number;
}

/** What a game reports of a chapter's test. */
export type TestResult = Omit<ChapterTestReport, 'report_id'> & {node_id: number; ps_id: number};

/** The report on a section of the practice tree. Only the server knows the forms of its texts and lists. */
export interface StageReport {
  grade: string;
  question_right: number;
  question_wrong: number;
  duration: number;
  accuracy: number;
  comment: string;
  good: unknown;
  bad: unknown;
  get_stars_cnt: number;
  all_stars_cnt: number;
  skill: unknown;
}

/** The report on trial lessons or on a unit. */
export interface LessonsReport {
  rating: LessonGrade;
  lesson_info: {title: string; icon: ResourceImageRef; knowledge_point: string[]}[];
  problem_count_sum: number;
  game_count_sum: number;
  question_right_sum: number;
  core_knowledge_num: number;
  duration: number;
}

interface RecentCount {
  count: number;
  /** Average over all children. */
  avg: number;
}

export interface RecentStudyData {
  fun_practice: RecentCount;
  mini_course_lesson: RecentCount;
  game: RecentCount;
  oral_calculation: RecentCount;
}

export interface StudyTotals {
  finished_lesson_num: number;
  train_num: number;
  learning_time: number;
}

export interface YearReport {
  label: string;
  url: string;
  cover: string;
  create_time: number;
}
