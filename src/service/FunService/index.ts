import {once} from 'es-toolkit';
import {AppDownloaderModule} from '../../../modules/AppDownloaderModule';
import {askPhone} from '../../../common/askPhone';
import {platform} from '../../../common/platform';
import {Config} from '#/common/Config';
import {LOG_APP_NAME} from '#/common/Constants';
import {ResType} from '#/data/Enumerations';
import type {BeginnerQuestions, ExpGroup, GuestData, LoginData} from '#/data/types/account';
import type {ChallengeInfo, ChallengeRecord, ChallengeResult, RankListReply, RankReward} from '#/data/types/challenges';
import type {SignUpData} from '#/data/types/dailies';
import type {CoinActionLog, GameActionLog, GameRecord, RewardConfig, RewardRequest} from '#/data/types/game';
import type {PushMessage} from '#/data/types/popup';
import type {ChapterReviewTimesInfo, WireProblemSetLog} from '#/data/types/practice';
import type {ShareConfig} from '#/data/types/sharing';
import type {VideoCategory, VideoEntry} from '#/data/types/video';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {getResConfig} from '#/service/dataTrees';
import {deviceIds} from '#/service/deviceIds';
import {get, post, type Reply} from '#/service/HttpService';
import {store} from '#/state/DataStore';
import {maskSecrets} from '#/utils/maskSecrets';
import {toAliyunLogJSON} from '#/utils/Utils';
import type {AppResource} from './AppResources';
import {getFilename, uploadLogFile, uploadScreenShot, uploadXLogFile} from './upload';

/** Where a login code goes: one of the two. */
type Contact = {phone?: string; email?: string};
type ByGrade<T> = Record<string, T>;

/** The kid's place in the practice tree, and the tree's version. */
function practicePlace() {
  const [grade, semester_id] = store.getState().user.grade_sem_id?.split('_').map(Number) ?? [];
  return {grade, semester_id, version: getResConfig(ResType.fun_practice_press_tree).tree?.version ?? 0};
}

/** To some calls the server returns no data, only `error: 0`. */
const isAccepted = (reply: Reply<unknown>) => Boolean(reply.data) || ('error' in reply && !reply.error);

/** The endpoints of the server's JSON API, each with its parameters and the type of `data` in its reply. */
export class FunService {
  static readonly getInstance = once(() => new FunService());

  // ───── Account and messages ─────

  /** Rejects without a reply, so that callers can try again. */
  async registerGuest() {
    const reply = await post<GuestData>('/register_guest');
    if (!reply.data && !reply.error) throw new Error('No answer to the registration of a guest');
    return reply;
  }
  /** "ok" */
  sendCode = (contact: Contact) => post<string>('/send_code', contact);
  codeLogin = (contact: Contact, code: string) => post<LoginData>('/code_login', {...contact, code});
  getUserInfo = () => post<{nickname: string}>('/get_user_info');
  getPushMessages = () => post<PushMessage[]>('/get_push_messages');
  getTxcUnread = () => post<{has_unread: boolean}>('/get_txc_unread');
  markTxcAsRead = () => post('/mark_txc_as_read');
  getTxAttentionBindStatus = () => post<boolean>('/get_tx_attention_bind_status');
  getTxAttentionBindCode = () => post<string>('/get_tx_attention_bind_code');
  iosIDFA = (id: {idfa?: string}) => post('/ios_idfa', id);

  // ───── Progress and coins ─────

  /** By game key. Rejects with "user_code_changed" if the user has changed by the time of the reply. */
  async getUserData<Stored = GameRecord>(game_key_list: string[] = []) {
    const {user_code, subid} = store.getState().user;
    const reply = await post<Record<string, Stored>>('/get_user_data', {game_key_list}, 60_000);
    const {user} = store.getState();
    if (user.user_code !== user_code || user.subid !== subid) throw new Error('user_code_changed');
    return reply;
  }
  /** Rejects if the server has not accepted the record. The error has a `code` if the server has refused it. */
  async setUserData(key: string, data: object) {
    const reply = await post<string>('/set_user_data', {key, data});
    if (isAccepted(reply)) return reply;
    const {code, msg = 'no answer'} = reply.error ?? {};
    throw Object.assign(new Error(`The server has not taken "${key}": ${msg}`), {code});
  }
  syncGameActionLogs = (logs: GameActionLog[]) => post('/sync_game_action_logs', {logs});
  syncCourseData = (logs: object[]) => post<{coins: number; course_logs: object}>('/sync_course_data', {logs});
  syncLearningJourney = (logs: RewardRequest[]) => post<{coin: number}>('/sync_learning_journey', {logs});
  syncUserActionLog = (logs: CoinActionLog[]) => post<{coins: number}>('/sync_user_action_log', {logs});
  getRewardConfig = () => post<RewardConfig>('/get_reward_config');
  sendProblemSetLog = (ps_logs: WireProblemSetLog[], last_sync_time: number) =>
    post<{current_sync_time: number; ps_logs: WireProblemSetLog[]}>('/send_problem_set_log', {ps_logs, last_sync_time});
  /** Grade → semester → chapter. */
  getChapterReviewTimesInfo = () =>
    post<ByGrade<Record<string, Record<string, Omit<ChapterReviewTimesInfo, 'chapter_id'>>>>>(
      '/get_chapter_review_times_info',
    );

  // ───── Challenges ─────

  getChallengeList = () => post<ChallengeInfo[]>('/get_challenge_list');
  getChallengeItem = (challenge_id: number) => post<ChallengeInfo>('/get_challenge_item', {challenge_id});
  /** The tournaments that the kid took part in. */
  getUserChallengeList = () => post<ChallengeRecord[]>('/get_user_challenge_list');
  getRankList = (challenge_id: number) => post<RankListReply>('/get_rank_list', {challenge_id});
  rewardUserRank = (challenge_id: number) => post<RankReward>('/reward_user_rank', {challenge_id});
  addRankLog = (challenge_id: number, score: number) => post<ChallengeResult>('/add_rank_log', {challenge_id, score});
  /** "ok" */
  toggleRankLike = (challenge_id: number, user_code: string) =>
    post<string>('/toggle_rank_like', {challenge_id, user_code});

  // ───── Outfits, gifts, videos, explanations, first questions ─────

  /** "ok" the first time, and nothing after that. */
  demoCourseReceive = () => post<string>('/demo_course_receive');
  getUseDress = () => post<{dressed_list: number[]}>('/get_use_dress');
  async useDress(dress_id_list: number[]): Promise<Reply<unknown>> {
    const reply = await post('/use_dress', {dress_id_list});
    return isAccepted(reply) ? {data: true} : reply;
  }
  getExchangeActivityInfo = () => post<{is_show: boolean; is_show_history: boolean}>('/get_exchange_activity_info');
  getVideoList = () => post<ByGrade<VideoCategory[]>>('/get_video_list');
  getVideoInfo = (video_id: string) => post<{recommend: VideoEntry[]}>('/get_video_info', {video_id});
  /** Without an address, there is no explanation for the formula. */
  getFormulaExplain = (formula: string) => post<{h5Url?: string}>('/get_formula_explain', {formula});
  getBeginnerQuestions = () => post<BeginnerQuestions>('/get_beginner_questions');
  setUserAbilityAnswer = (answer?: string) => post('/set_user_ability_answer', {answer});

  // ───── Settings and resources ─────

  /** `version` is the version of the data tree on the device. */
  getAppResource = <Type extends ResType>(resource_key: Type, version?: number) =>
    post<AppResource<Type>>('/get_app_resource', {resource_key, version});
  getShareData = () => post<{timestamp: number; config: ShareConfig}>('/get_share_data');
  getSignInData = () => post<SignUpData>('/get_sign_in_data');
  getRecommendGamesV5 = () => post<unknown[]>('/get_recommend_games_v5');
  getRecommendFall = (filter_type: unknown) => post('/get_fall_item', {...practicePlace(), filter_type}, 3000);
  getRecommendSections = () => post('/get_recommend_section', practicePlace());
  async getUserExpGroup() {
    const anonymous_id = await AnalyticsModule.getAnonymousId();
    const isAndroid = platform.name === 'android';
    const download_channel = isAndroid ? await askPhone(() => AppDownloaderModule?.getDownloadChannel?.()) : undefined;
    return post<ExpGroup[]>('/get_user_exp_group', {anonymous_id, download_channel});
  }
  getPracticeList = async () => [
    {title: '口算', backgroundColor: '#FFE8A3', items: ['10以内加法', '10以内减法']},
    {title: '比大小', backgroundColor: '#CDEBFF', items: ['20以内的数', '100以内的数']},
    {title: '认识图形', backgroundColor: '#D9F2C4', items: ['平面图形', '立体图形']},
  ];

  // ───── Files and logs ─────

  getFilename = getFilename;
  uploadScreenShot = uploadScreenShot;
  uploadLogFile = uploadLogFile;
  uploadXLogFile = uploadXLogFile;

  eventTrack = (events: {event: string}[]) => post('/event_track', {events});

  /** Writes a line to the remote log, without waiting. Failures are only printed. */
  async sendLog(event: string, record?: Record<string, unknown>) {
    const send = async () =>
      get(Config.ALI_LOG_URL, {
        app: LOG_APP_NAME,
        distinct_id: deviceIds.identify ?? '',
        event,
        ...toAliyunLogJSON(maskSecrets(record)),
      });
    void send().catch((reason: unknown) => console.log('error:::', reason));
  }
}

AnalyticsModule.registerServerSender(events => FunService.getInstance().eventTrack(events));
