import {STORE_WATCHED_VIDEOS_RECORD} from '#/common/StorageKeys';
import type {VideoEntry} from '#/data/types/video';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {DataDB} from '#/service/DataDB';
import {storedRecord} from '#/service/storedRecords';
import {positionOf, type Position} from './rules';

const KEY = STORE_WATCHED_VIDEOS_RECORD;
/** In seconds of the video. */
const SAVE_EVERY = 5;

/** Records a visit to the video page: analytics events, and the position at which each video was left. */
export class VideoLog implements Position {
  curSeconds = 0;
  totalSeconds = 0;
  private videoStartTime = Date.now();
  /** When the last video ended or was replaced by the next one; 0 for none. */
  private videoEndTime = 0;
  private savedSeconds = 0;
  /** If true, the video starts from the beginning next time. */
  private isOver = false;

  constructor(
    public video: VideoEntry,
    private readonly from: string,
  ) {
    Object.assign(this, positionOf(storedRecord<Record<string, unknown>>(KEY)[`${video.id}`]));
  }

  // ───── Position ─────

  begin(video: VideoEntry) {
    this.video = video;
    this.curSeconds = this.savedSeconds = 0;
    this.isOver = false;
  }
  follow(curSeconds: number, totalSeconds: number) {
    Object.assign(this, {curSeconds, totalSeconds, isOver: false});
    if (Math.abs(curSeconds - this.savedSeconds) >= SAVE_EVERY) this.save();
  }
  /** Stores the position, shared by all users of the device. */
  save() {
    this.savedSeconds = this.curSeconds;
    const record = {curSeconds: this.isOver ? 0 : this.curSeconds, totalSeconds: this.totalSeconds};
    DataDB.setItemObj(KEY, {...storedRecord<object>(KEY), [`${this.video.id}`]: record});
  }

  // ───── Events ─────

  private get module_name() {
    return `${this.from}-${this.video.id}`;
  }
  private track(event: 'finish_video' | 'quit_video') {
    this.videoEndTime = Date.now();
    const game_duration = Math.floor((this.videoEndTime - this.videoStartTime) / 1000);
    AnalyticsModule.track(event, {module_name: this.module_name, game_duration, progress: this.curSeconds});
  }
  enter() {
    this.videoStartTime = Date.now();
    AnalyticsModule.track('enter_video', {module_name: this.module_name});
  }
  finish() {
    this.isOver = true;
    this.save();
    this.track('finish_video');
  }
  goOn() {
    this.track('quit_video');
  }
  /** Leaving during the first video sends no "quit_video". */
  quit() {
    if (this.videoEndTime) this.track('quit_video');
  }
  click(eventName: string) {
    AnalyticsModule.clickEvent({eventName, eventDetail: '', extraDetail: {module_name: this.module_name}});
  }
}
