import type {LearningType, ProblemSetLogType, UpdatedStatusType} from '../DataType';
import type {Dependency} from './resources';

export interface GradeAndSemester {
  grade_id: number;
  label: string;
  /** Names; the place is the semester's index. */
  semesters: string[];
}

export interface ChapterInfo {
  node_id: number;
  label: string;
  chapter_test_id: number;
  children: number[];
}

/** A grade's semester. */
export interface GradeInfo {
  children: ChapterInfo[];
  finished_problem_sets_num: number;
  answeredNum: number;
  mastered: number;
}

export interface PreviewImage {
  image_id: string;
  width: number;
  height: number;
}

export interface SectionInfo {
  node_id: number;
  label: string;
  grade_sem_id: string;
  children: number[];
  totalStarNum: number;
  preview_image: PreviewImage;
  new_content?: UpdatedStatusType;
  academicStage?: string;
  chapter_index: number;
  chapter_label: string;

  // Worked out from the logs
  starNum: number;
  /** Percent. */
  totalRate: number;
  answeredNum: number;
  right: number;
  mastered: number;
  /** Place of the first problem set without a star, -1 when there is none. */
  recentIdx: number;
  /** Milliseconds. */
  finishedTime: number;
}

export interface ProblemSetInfo {
  node_id: number;
  ps_id: number;
  label: string;
  section_id: number;
  video_id?: string;
  preview_image: PreviewImage;

  // Worked out from the logs
  starNum: number;
  answeredNum: number;
  finishedTime: number;
}

export interface ChapterTestInfo {
  node_id: number;
  ps_id: number;
  chapter_test_time: number;

  // Worked out from the logs; those of the newer kind of test stay absent until its first result
  finish_chapter_test: boolean;
  finish_chapter_test_times: number;
  score?: number;
  play_count?: number;
  right?: number;
  starNum?: number;
  finished_animation?: boolean;
}

// ───── The content as it is installed ─────

export type PracticeSetNode = Pick<ProblemSetInfo, 'node_id' | 'ps_id' | 'label' | 'video_id' | 'preview_image'>;

/** A section can hold three stars for each of its sets. */
export type PracticeSectionNode = {children: PracticeSetNode[]} & Pick<
  SectionInfo,
  'node_id' | 'label' | 'preview_image' | 'new_content' | 'academicStage'
>;

export interface PracticeChapterNode {
  node_id: number;
  label: string;
  test?: Pick<ChapterTestInfo, 'node_id' | 'ps_id' | 'chapter_test_time'>;
  children: PracticeSectionNode[];
}

export interface PracticeGradeNode {
  grade_id: number;
  label: string;
  /** The course level whose mental and listening sums are used for the grade. */
  level_id?: number;
  /** Its semesters. */
  children: {label: string; children: PracticeChapterNode[]}[];
}

/** A set of mental or listening sums. */
export interface OralSetNode {
  node_id: number;
  ps_id: number;
  label: string;
  /** Right answers required for a rank. */
  level_b: number;
  level_a: number;
  level_a_plus: number;
  /** Seconds. */
  chapter_test_time: number;
  chapter_test_time_plan_b: number;
}

interface OralLevelNode {
  node_id: number;
  label: string;
  level_id: number;
  children?: OralSetNode[];
}

export interface PracticeTree {
  children: PracticeGradeNode[];
  /** Mental sums, and listening sums, by course level. */
  kousuan?: {children: OralLevelNode[]};
  tingsuan?: {children: OralLevelNode[]};
  /** By `ps_id`. */
  extra_info?: Record<string, ProblemSetExtraInfo>;
}

export interface OralProblemSetInfo extends OralSetNode {
  /** Versions of the set's content, once a game was started with it. */
  version_list?: ProblemSetExtraInfo['version_list'];
  version?: ProblemSetExtraInfo['version'];

  // Worked out from the logs
  play_count: number;
  level_b_count: number;
  right: number;
  problem_count: number;
  max_right: number;
}

export interface OralLevelInfo extends OralLevelNode {
  children: OralSetNode[];
  /** Place among the levels. */
  level_index: number;
}

export interface GradeOralInfo {
  children: OralSetNode[];
}

/** A set's content, as the tree describes it. */
export type ProblemSetDetail = {ps_id: number; problem_count?: number} & Partial<PracticeSetNode>;

export interface ChapterReviewTimesInfo {
  chapter_id: string;
  today_times: number;
  total_times: number;
}

export interface ProblemSetExtraInfo {
  version_list: unknown;
  version: number | string;
}

/** The log of a play's start has only `node_id`, `type` and `updateTime`. */
export interface ProblemSetLog {
  node_id: number;
  ps_id?: number;
  type: ProblemSetLogType;
  learning_type?: LearningType;
  /** Name of the learning type. */
  moduleName?: string;
  /** Milliseconds of the device's clock; with `node_id` it identifies the log. */
  updateTime: number;
  stars?: number;
  score?: number;
  right?: number;
  problem_count?: number;
  fast?: number;
  game_duration?: number;
  level_b_count?: number;
  play_count?: number;
  problem_json?: unknown;
  finished_animation?: boolean;
  /** Absent until the server has the log. */
  syncTime?: number;
}

/** A log in the form that is exchanged with the server. */
export type WireProblemSetLog = Omit<ProblemSetLog, 'moduleName' | 'updateTime' | 'finished_animation' | 'syncTime'> & {
  module_name?: string;
  client_timestamp: number;
};

/** What the practice game reports at the end of a play. The log keeps all of it but `detail`. */
export interface PracticeResult extends Omit<ProblemSetLog, 'type' | 'moduleName' | 'updateTime' | 'syncTime'> {
  /** Rank in mental and listening sums: "A+", "A" or another one. */
  level_rank?: string;
  /** Whether an older chapter test was passed. */
  is_win?: boolean;
  detail?: unknown[];

  // Chapter reviews, whose `node_id` is the chapter's
  continuous_right?: number;
  /** Which review of the chapter it was. */
  times?: number;
  /** One entry per problem set. */
  userData?: Pick<ProblemSetLog, 'node_id' | 'ps_id' | 'stars' | 'learning_type'>[];
}

export type OralType = 'kousuan' | 'tingsuan';

/** What a game needs for a run of problems outside the lessons. */
export interface ProblemRun {
  resource_info: {dependencies: Dependency[]};
  /** Passed to the game as its lesson's configuration. */
  config: Record<string, unknown>;
}

/** An entry of the wrong-problem book. */
export interface WrongProblem {
  ps_id: number;
  problem_id: number;
  level_id: number;
  /** Paths under the CDN's address; the backup stands in for an empty `img_url`. */
  img_url: string;
  thumb_img_url: string;
  backup_img_url: string;
  /** Seconds. */
  create_time: number;
}

/** What the server recommends to practise today. */
export interface RecommendedModule {
  module_name: 'oral' | 'strengthen' | 'review';
  /** The kid has finished it for now. */
  is_finished: boolean | null;
  is_closed: boolean | null;
  closed_reason: string | null;
}

export interface WrongProblemPage {
  cursor: number | null;
  wrong_problems: (WrongProblem | null)[] | null;
}

export interface WrongProblemCount {
  level_id: number;
  unsolved_problem_count: number;
}
