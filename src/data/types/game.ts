import type {
  CocosLoadingStyle,
  CourseType,
  GameActionLogType,
  GameMode,
  GameType,
  HotContentType,
  RewardActionType,
  ScoreType,
  UpdatedStatusType,
} from '../DataType';
import type {PackageStateForCocos, ProgressType} from '../Enumerations';
import type {ById} from './ById';
import type {ResourceImageRef, ResourceInfoRef} from './resources';

/** A game as the catalogue lists it. */
export interface GameListNode {
  popup_id: string;
  label: string;
  icon: ResourceImageRef;
  hot_content?: HotContentType;
  new_content?: UpdatedStatusType;
}

interface GameCatalogSection {
  label: string;
  children: GameListNode[];
}

export interface GameCatalogPage {
  category_id: number;
  label: string;
  children: GameCatalogSection[];
}

/** Both ids are the id of the grade. */
interface GameGradeNode {
  grade_id: number;
  level_id: number;
  children: GameCatalogPage[];
}

/** A mode or difficulty of a game. */
export interface GameModeItem {
  /** "key.chapter" */
  game_id: string;
  title?: string;
  game_mode: GameMode;
  /** Number of levels. */
  levels?: number;
  /** What unlocks the next mode; 0 means no condition. */
  unlock_next: {level_num: number; score: number};
  is_locked?: boolean;
}

/** All that the app knows of a game. */
export interface GamePopupItem {
  game_schema: string;
  type: GameType;
  score_type?: ScoreType;
  label: string;
  title: string;
  subtitle?: string;
  ability?: string;
  recommend_time?: string;
  icon: ResourceImageRef;
  banner: ResourceImageRef;
  /** `local` names a file that ships with the app, or nothing. */
  video?: ResourceImageRef;
  pk_icon?: ResourceImageRef;
  pk_title?: string;
  resource_info: ResourceInfoRef;
  rule?: string;
  knowledge_point?: string[];
  tips?: string[];
  theory?: string;
  children: GameModeItem[];
}

export interface GameTree {
  tree: {children: GameGradeNode[]};
  popup: ById<GamePopupItem>;
}

/** Records that games write: the app reads these members and keeps the others. */
export interface LevelRecord {
  star?: number;
  score?: number;
  [member: string]: unknown;
}
export interface ChapterRecord {
  max_score?: number;
  levels?: LevelRecord[];
  [member: string]: unknown;
}
/** By chapter. */
export type GameRecord = Record<string, ChapterRecord>;
/** By game key. */
export type GameData = Record<string, GameRecord>;

/** The settings that web games start with. */
export interface GameGlobalConfig {
  bgm: boolean;
  sound_effect: boolean;
  vibrate: boolean;
  language: string;
  /** Part of the window's height. */
  top_margin: number;
}

export interface GameResource {
  resourceId: number;
  /** Without it the pack decides. */
  isLandscape?: boolean;
}

/** Name of a launch action → its arguments. */
export type GameActions = Record<string, unknown[]>;

export interface GamePageExtra {
  actionsBeforeRunGame: GameActions;
  actionsAfterRunGame: GameActions;
  /** Replaces the current page by the game's page. */
  isReplace?: boolean;
}

export interface GameStartOptions {
  /** "key", "key.chapter" or "key.chapter.level" */
  gameId: string;
  gameSchema?: string;
  level?: number;
  challengeId?: number;
  pkRoomId?: string;
  config?: Record<string, unknown>;
  course_type?: CourseType;
  courseId?: number;
  lessonId?: number;
  /** Id of the section. */
  id?: number;
  gameLevelIdInLessonConfig?: number;
  old_course_id?: number;
  resource?: GameResource;
  loadingType?: CocosLoadingStyle;
  extra?: GamePageExtra;
}

export interface GamePageParams {
  gameKey: string;
  extra: GamePageExtra;
  isLandScape: boolean;
  loadingType: CocosLoadingStyle;
  /** Address of a web game, "" for games of the engine. */
  source: string;
  resourceId: number;
  /** Set when the engine moves on to another section. */
  levelIdInSection?: number;
}

/** What a game gets at its start. */
export interface GameInitParams {
  user_data: GameRecord;
  chapter?: string;
  level: number;
  gameSchema?: string;
  lesson_id?: number;
  lesson_config?: Record<string, unknown>;
  course_id?: number;
  id?: number;
  resource_id?: number;
  old_course_id?: number;
  course_type?: CourseType;
  level_id?: number;
  challengeId?: number;
  pkRoomId?: string;
  /** Set when the game requests these parameters. */
  global_config?: GameGlobalConfig;
}

/** Ends with one call of `onSuccess` or `onError`. */
export interface GameLoadCallbacks {
  /** `progress`: from 0 to 1, within the phase `type`. */
  onProgress?(progress: number, type: ProgressType): void;
  onSuccess?(): void;
  onError?(error: unknown): void;
}

/** A package that the engine has to load before a game runs. */
export interface RequiredPackage {
  gameKey: string;
  /** "key/version": its folder. */
  gameKeyWithVersion: string;
}

/** What the engine gets about a game that it asks for. */
export interface GamePackageInfo {
  state: PackageStateForCocos;
  gameKey: string;
  requirePackages: RequiredPackage[];
  config: object;
}

/** Entries that a game keeps for itself. `__id__` counts the writes: the higher one wins against the server's copy. */
export interface GamePrivateData {
  __id__?: number;
  [entry: string]: unknown;
}

/** What a lesson that runs as one engine project keeps among its private data. */
export interface LessonGameData {
  levels?: {id: number; star: number; levelType?: number; isTobuLevel?: boolean}[];
  complete_lesson?: boolean;
  /** Replaces all other members in a course's final test. */
  is_finished?: boolean;

  // Worked out for the course mall
  totalLevelCount?: number;
  finishLevelCount?: number;
}

export interface GameActionLog {
  module_name?: string;
  action_type: GameActionLogType;
  game_schema: string;
  game_module: string;
  game_stage: unknown;
  difficulty: unknown;
  grades: unknown;
  game_duration: unknown;
  stars: unknown;
  /** Milliseconds. */
  client_timestamp: number;
}

/** 1 stands for coins, ids from 1000 on for outfits. */
export interface RewardItem {
  id: number;
  /** Number of coins. */
  count?: number;
}

/** Asks the app to pay out a reward that a game or a lesson's page has calculated. Logged unchanged. */
export interface RewardRequest {
  rewards: RewardItem[];
  /** Show what was won. */
  is_show: boolean;
  data?: {topic: string; chapter: string; level: number; strategies_id: number; star: number};
  /** For the reward of a daily sign-in: its day, from 1 to 7. */
  sign_in_day?: number;
  /** Milliseconds, set when it is logged. */
  client_timestamp?: number;
}

export interface CoinActionLog {
  /** Key of the activity that paid. */
  module_name: string;
  action_type: RewardActionType;
  reward_item: Record<string, unknown>;
  /** Milliseconds, set when it is logged. */
  client_timestamp?: number;
}

export interface RewardRule {
  action_type: RewardActionType;
  coins: number;
  grades?: number;
  times?: number;
  rank?: number;
}

/** Rules of one activity. A game may have further entries, by chapter. */
export interface RewardEntry {
  rewards?: RewardRule[];
  [chapter: string]: RewardEntry | RewardRule[] | undefined;
}

export interface RewardConfig {
  config: Record<string, RewardEntry>;
}
