import type {ValueOf} from '../../common/ValueOf';

// ───── managers/PackageManager ─────

/** Games that the app starts by name; all others are named by the game tree or by a lesson. */
export const GameKey = {
  practice: 'fun_practice',
  /** Unit skip tests, wrong problems, recommended practice. */
  problemTest: 'easy_link',
  cubePuzzle: 'cube_puzzle',
  /** Plays every section of every lesson. */
  lessonSection: 'topic',
  /** The package that every other one needs. */
  engineBase: 'maingame',
} as const;
export type GameKey = ValueOf<typeof GameKey>;

export const sectionGameKey = (lessonId: number | string, sectionId: number | string) =>
  `section_${lessonId}_${sectionId}`;
export const extendCourseGameKey = (oldCourseId: number | string, lessonId: number | string) =>
  `extend_course_${oldCourseId}_${lessonId}`;
export const isSectionGameKey = (gameKey: string) => gameKey.startsWith('section_');
export const isExtendCourseGameKey = (gameKey: string) => gameKey.startsWith('extend_course_');

/** Prefix of a game's key for its private data on the server. The key alone stands for the game's records. */
export const SERVER_PRIVATE_DATA_PREFIX = 'user_data_';

// ───── managers/CocosPackageManager ─────

/** Views store the progress of each phase at the index value - 1. */
export const ProgressType = {
  Download: 1,
  Unzip: 2,
  LoadingCocos: 3,
  UnzipCourseTopic: 4,
  UnzipCourseOthers: 5,
} as const;
export type ProgressType = ValueOf<typeof ProgressType>;

export const PackageStateForCocos = {Ready: 1, FinishUpdate: 2} as const;
export type PackageStateForCocos = ValueOf<typeof PackageStateForCocos>;

// ───── service/CocosModule ─────

export const ExitGameType = {normal: 1, bundle_error: 2} as const;
export type ExitGameType = ValueOf<typeof ExitGameType>;
