import type {ShareChannelSubtype, ShareChannelType, ShareConfigKey} from '../Enumerations';
import type {ChallengeInfo} from './challenges';

/** Texts may hold "${userInfo.…}" and "${extInfo.…}". */
export interface ShareChannel {
  channel_type: ShareChannelType;
  title?: string;
  subtitle?: string;
  icon?: string;
  url?: string;
  /** Without one the channel shares a link. */
  subtype?: ShareChannelSubtype | number;
}

export interface ShareEntry {
  image?: string;
  share_exp_group?: string;
  landing_title?: string;
  landing_subtitle?: string;
  landing_image?: string;
  landing_description?: string;
  is_all_link?: boolean;
  is_preview?: boolean;
  /** Set at each look-up: the address for channels without one. */
  url?: string;
  channel: ShareChannel[];
}

/** Scene → entries by game id, by game key, and "default". */
export type ShareConfig = Partial<Record<ShareConfigKey, Record<string, ShareEntry>>>;

/** What was learned in the last 30 days: names and counts. */
export type StudyReport = [kind: string, count: unknown][];

/** The data of a share. Templates can use any of these fields, and further ones. */
export interface ShareExtInfo {
  gameKey?: string;
  gameId?: string;
  chapter?: string | number;
  score?: unknown;
  gameType?: number;
  mode?: string;
  currentLevel?: number;
  isLandscape?: boolean;
  avatar?: string;
  posterTitle?: string;
  /** Where the share of a challenge started: "detail" or "result". */
  shareChannel?: string;
  challengeId?: number;
  /** For the poster of a tournament that is no longer in the list. */
  challenge?: ChallengeInfo;
  problemSets?: number;
  /** Path of the captured learning report. */
  viewShotSrc?: string;
  /** Called once the share counts as done. */
  callback?: unknown;
  node_id?: number;

  // Added by the share manager

  shareFrom?: ShareConfigKey;
  shareExpGroup?: string;
  posterImage?: string;
  report?: StudyReport;
  title?: string;
  subtitle?: string;
  image?: string;
  description?: string;
  [further: string]: unknown;
}

interface PosterData {
  shareConfigKey: ShareConfigKey;
  posterBgUrl: string;
}
export interface InvitePosterData extends PosterData {
  problemSets?: number;
}
export interface ChallengePosterData extends PosterData {
  avatar?: string;
  title?: string;
  shareChannel?: string;
  challengeId?: number;
  challenge?: ChallengeInfo;
}
/** The results of the run, from the game or calculated from them. */
export interface ProblemSetPosterData extends PosterData {
  node_id: number;
  right_num: number;
  answer_num: number;
  /** Seconds. */
  average_time: number;
}
/** The results of a minute of mental or listening sums. */
export interface OralCalcPosterData extends PosterData {
  level: string;
  right: number;
  title: string;
  subtitle: string;
  label: string;
  right_formulas?: string[];
}
export interface GamePosterData {
  uri: string;
}

export interface PosterProps<Data> {
  data: Data;
  /** Called with the path of the captured picture. */
  viewShotCallback(path: string): void;
}
