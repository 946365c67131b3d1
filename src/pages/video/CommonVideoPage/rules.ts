// The logic of the video page.
import {isPlainObject} from 'es-toolkit';
import type {VideoEntry, VideoPageParams} from '#/data/types/video';

/** The records of a list from outside; other entries are omitted. */
const records = <Fields extends object>(list: unknown) =>
  (Array.isArray(list) ? list : []).filter((entry): entry is Fields => isPlainObject(entry));

/** Ids can be texts or numbers, depending on their source. */
const isSame = (a: unknown, b: unknown) => String(a) === String(b);

// ───── The play list ─────

type Chapter = {chapter_id?: VideoEntry['chapter_id']; videos?: unknown};
interface PlayList {
  allVideos: VideoEntry[];
  /** The first video to play; undefined only for an empty list. */
  video: VideoEntry | undefined;
}

/** `stored`: the chapters of the videos for parents. With them the list continues from chapter to chapter. */
export function playListOf({videos, from}: Partial<VideoPageParams>, stored: {next?: unknown}): PlayList {
  const given = records<VideoEntry>(videos);
  const [first] = given;
  if (from !== 'parentClass' || !stored.next) return {allVideos: given, video: first};
  const allVideos = records<Chapter>(stored.next).flatMap(chapter =>
    records<VideoEntry>(chapter.videos).map(video => ({
      ...video,
      chapter_id: chapter.chapter_id,
      id: video.video_id || video.id,
    })),
  );
  return {allVideos, video: first && (allVideos.find(({video_id}) => isSame(video_id, first.id)) ?? first)};
}

/** "over" after the last video, "unpublished" when the next one has no file yet. */
export function followingOf(allVideos: VideoEntry[], video: VideoEntry) {
  const place = allVideos.findIndex(({id}) => isSame(id, video.id));
  const next = allVideos[place + 1];
  if (!next) return 'over';
  return next.id || next.video_id ? next : 'unpublished';
}

// ───── Where a video was left ─────

export interface Position {
  curSeconds: number;
  /** 0 while the length is unknown. */
  totalSeconds: number;
}

const whole = (seconds: unknown) => Math.max(0, Math.floor(Number(seconds)) || 0);

/** Records of earlier versions consist of the position only. */
export function positionOf(record: unknown): Position {
  if (!isPlainObject(record)) return {curSeconds: whole(record), totalSeconds: 0};
  return {curSeconds: whole(record.curSeconds), totalSeconds: whole(record.totalSeconds)};
}

const MIN_REST = 5;
/** A video that was left just before its end starts from the beginning. */
export const resumeAt = ({curSeconds, totalSeconds}: Position) =>
  totalSeconds > 0 && totalSeconds - curSeconds < MIN_REST ? 0 : curSeconds;
