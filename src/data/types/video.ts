import type {AnalyticsProperties} from './navigation';

export interface VideoEntry {
  /** File id at the video service; without it the video is not yet out. */
  id?: string;
  title?: string;
  intro?: string;
  cover_url?: string;
  /** Seconds. */
  duration?: number;
  /** Bytes. */
  size?: number;
  /** Replaces `id` in the videos for parents. */
  video_id?: string;
  chapter_id?: number | string;
  stream_url?: string;
}

export interface VideoCategory {
  name: string;
  videos: VideoEntry[];
}

export interface VideoResult {
  video: VideoEntry;
  /** Where the video was left. */
  curSeconds: number;
  chapter_id?: number | string;
  reason: 'back' | 'finish' | 'try_skip' | 'skip';
}

export interface VideoPageParams {
  /** The first one plays first. */
  videos: VideoEntry[];
  /** "tavrelio" for fun classes, "section" for a lesson's video. */
  from: 'tavrelio' | 'parentClass' | 'section';
  logParams?: {module_name: string};
  updateWatchedVideosId?: () => void;
  callback?: (result: VideoResult) => void;
  autoExit?: boolean;
  autoCallback?: boolean;
  disableAutoPlay?: boolean;
  extra?: {lessonId: number; sectionId: number};
  sensorsdataparams?: AnalyticsProperties;
}
