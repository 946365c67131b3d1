import {STORE_WATCHED_VIDEOS_RECORD} from '#/common/StorageKeys';
import type {VideoEntry} from '#/data/types/video';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {DataDB} from '#/service/DataDB';
import {storedRecord} from '#/service/storedRecords';
import {positionOf} from './rules';
import type {VideoState} from './state';

const KEY = STORE_WATCHED_VIDEOS_RECORD;
/** In seconds of the video. */
const SAVE_EVERY = 5;

export const positionLeft = ({id}: VideoEntry) => positionOf(storedRecord<Record<string, unknown>>(KEY)[`${id}`]);

/** Records a visit to the video page: analytics events, and the position at which each video was left. */
export class VideoLog {
  private readonly videoStartTime = Date.now();
  /** When the last video ended or was replaced by the next one; 0 for none. */
  private videoEndTime = 0;
  private savedSeconds = 0;
  /** If true, the video starts from the beginning next time. */
  private isOver = false;

  constructor(
    private readonly from: string,
    private readonly state: () => VideoState,
  ) {}

  // ───── Position ─────

  follow() {
    this.isOver = false;
    if (Math.abs(this.state().curSeconds - this.savedSeconds) >= SAVE_EVERY) this.save();
  }
  /** Stores the position, shared by all users of the device. */
  save() {
    const {video, curSeconds, totalSeconds} = this.state();
    this.savedSeconds = curSeconds;
    const record = {curSeconds: this.isOver ? 0 : curSeconds, totalSeconds};
    DataDB.setItemObj(KEY, {...storedRecord<object>(KEY), [`${video.id}`]: record});
  }

  // ───── Events ─────

  private get module_name() {
    return `${this.from}-${this.state().video.id}`;
  }
  track(event: 'finish_video' | 'quit_video') {
    this.videoEndTime = Date.now();
    const game_duration = Math.floor((this.videoEndTime - this.videoStartTime) / 1000);
    AnalyticsModule.track(event, {module_name: this.module_name, game_duration, progress: this.state().curSeconds});
  }
  enter() {
    AnalyticsModule.track('enter_video', {module_name: this.module_name});
  }
  finish() {
    this.isOver = true;
    this.save();
    this.track('finish_video');
  }
  /** Leaving during the first video sends no "quit_video". */
  quit() {
    if (this.videoEndTime) this.track('quit_video');
  }
  click(eventName: string) {
    AnalyticsModule.clickEvent({eventName, eventDetail: '', extraDetail: {module_name: this.module_name}});
  }
}
