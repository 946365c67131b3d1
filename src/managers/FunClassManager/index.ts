import {useState} from 'react';
import {isPlainObject, once} from 'es-toolkit';
import BlobUtil from 'react-native-blob-util';
import {LOCAL_CONFIG_ASSETS_PATH} from '#/common/Constants';
import {GLOBAL} from '#/common/Global';
import {STORE_FINISHED_VIDEOS, STORE_VIDEO_CATEGORY_LIST, STORE_WATCHED_VIDEOS_ID} from '#/common/StorageKeys';
import {TaskCond} from '#/data/EventNames';
import type {VideoCategory, VideoEntry} from '#/data/types/video';
import {useEvent} from '#/hooks/useEvent';
import {useUpdateEffect} from '#/hooks/useUpdateEffect';
import {EventManager, EventName} from '#/managers/EventManager';
import {StoreManager} from '#/managers/StoreManager';
import {TaskManager} from '#/managers/TaskManager';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {DataDB} from '#/service/DataDB';
import {FunService} from '#/service/FunService';
import {readOrDefault} from '#/service/storedRecords';
import {onUserEnter, onUserLeave} from '#/service/userChange';
import {useAppSelector} from '#/state/AppStore';
import {getAssetsPath} from '#/utils/FileUtils';
import {logFailure} from '#/utils/logFailure';
import {openVideo} from './openVideo';
import {readCategories} from './readVideos';

/** By grade id. */
type CategoryLists = Record<string, VideoCategory[] | undefined>;

const MAX_RECOMMENDED = 4;

const currentGrade = () => String(StoreManager.getInstance().getGradeId());

const storedIds = (key: string) => readOrDefault<string[]>(key, () => DataDB.getUserItemList(key), []);

/** The fun-class videos of all grades, and which of them the current kid has watched and finished. */
export class FunClassManager {
  static readonly getInstance = once(() => new FunClassManager());

  video_category_list: CategoryLists = {};
  /** In the order of playing. A video that was played twice is listed twice. */
  watched_videos_id: string[] = [];
  finished_videos_id: string[] = [];

  /** Reads the stored lists synchronously, before anything can overwrite them. */
  async init() {
    const key = STORE_VIDEO_CATEGORY_LIST;
    this.video_category_list = readOrDefault<CategoryLists>(key, () => DataDB.getUserItemObj(key), {});
    this.watched_videos_id = storedIds(STORE_WATCHED_VIDEOS_ID);
    this.finished_videos_id = storedIds(STORE_FINISHED_VIDEOS);
    await logFailure('Reading the shipped videos', () => this._mergeLocalVideoList());
    this.syncRemoteVideoListByGrade();
  }

  forgetUser() {
    this.video_category_list = {};
    this.watched_videos_id = [];
    this.finished_videos_id = [];
  }

  /** The shipped list fills the grades that have none. */
  async _mergeLocalVideoList() {
    const file = getAssetsPath(`${LOCAL_CONFIG_ASSETS_PATH}video_list_${GLOBAL.shortLang}.json`);
    const shipped = JSON.parse(await BlobUtil.fs.readFile(file, 'utf8')) as CategoryLists;
    for (const [grade, categories] of Object.entries(shipped)) this.video_category_list[grade] ??= categories;
    this.storeCategories();
  }

  syncRemoteVideoListByGrade() {
    const grade = currentGrade();
    void logFailure('Refreshing the videos', () => this.fetchCategories(() => grade));
  }

  /** Resolves to [] if the request fails, and to undefined if the reply lacks the grade. */
  async getRemoteVideoListByGrade() {
    return (await this.fetchCategories(currentGrade)) ? this.getVideoListByGrade() : [];
  }

  getVideoListByGrade = () => readCategories(this.video_category_list[currentGrade()]);

  getWatchedVideosId = () => this.watched_videos_id;

  /** From the grade's first category, without those that the kid has finished. */
  getRecommendVideos(gradeId: string) {
    const videos = readCategories(this.video_category_list[gradeId])?.[0]?.videos ?? [];
    return videos.filter(({id = ''}) => !this.finished_videos_id.includes(id)).slice(0, MAX_RECOMMENDED);
  }

  addWatchedVideosId(id: string) {
    this.watched_videos_id.push(id);
    DataDB.setUserItemList(STORE_WATCHED_VIDEOS_ID, this.watched_videos_id);
  }

  addFinishedVideosId(id: string) {
    if (this.finished_videos_id.includes(id)) return;
    this.finished_videos_id.push(id);
    DataDB.setUserItemList(STORE_FINISHED_VIDEOS, this.finished_videos_id);
  }

  /** `eventName`: the pressed element, for analytics. `updateWatchedVideosId`: called when the video counts as watched. */
  playVideo(video: VideoEntry, eventName: string, updateWatchedVideosId?: () => void) {
    void openVideo(video, updateWatchedVideosId);
    AnalyticsModule.clickEvent({eventName, eventDetail: video.intro});
  }

  private storeCategories() {
    DataDB.setUserItemObj(STORE_VIDEO_CATEGORY_LIST, this.video_category_list);
  }

  /**
   * Resolves to true if the server has answered. A grade that the reply lacks gets the shipped list at the next start.
   */
  private async fetchCategories(gradeAtReply: () => string) {
    const isSameUser = DataDB.userStamp();
    const {data} = await FunService.getInstance().getVideoList();
    if (!isPlainObject(data) || !isSameUser()) return false;
    const grade = gradeAtReply();
    this.video_category_list[grade] = data[grade];
    this.storeCategories();
    return true;
  }
}

export function updateRecommendVideos() {
  const videos = FunClassManager.getInstance().getRecommendVideos(currentGrade());
  EventManager.getInstance().sendEvent(EventName.updateRecommendVideos, videos);
}

/** The recommended videos of the kid's grade. */
export function useRecommendVideos() {
  const gradeId = useAppSelector(({user}) => (user.grade_sem_id ?? '').split('_')[0]!);
  const recommend = () => FunClassManager.getInstance().getRecommendVideos(gradeId);
  const [videos, setVideos] = useState(recommend);
  useUpdateEffect(() => setVideos(recommend()), [gradeId]);
  useEvent(EventName.updateRecommendVideos, setVideos);
  return videos;
}

const load = () => void FunClassManager.getInstance().init();

TaskManager.getInstance().registerAsyncTask(TaskCond.PermissionInit, load, {debugName: 'FunClassManager'});
onUserLeave(() => FunClassManager.getInstance().forgetUser());
onUserEnter(load);
