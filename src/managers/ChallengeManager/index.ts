import {once} from 'es-toolkit';
import {Config} from '#/common/Config';
import {GLOBAL} from '#/common/Global';
import {STORE_CHALLENGE_REWARDED_POPS} from '#/common/StorageKeys';
import {TaskCond} from '#/data/EventNames';
import type {ChallengeInfo, ChallengeListItem, ChallengeResultSnapshot, RewardPopData} from '#/data/types/challenges';
import {convertGameId} from '#/managers/runningGame/startParams';
import {TaskManager} from '#/managers/TaskManager';
import {getServerTime} from '#/managers/env/serverClock';
import {Strings} from '#/resource/Strings';
import {DataDB} from '#/service/DataDB';
import {FunService} from '#/service/FunService';
import {readOrDefault} from '#/service/storedRecords';
import {onUserLeave} from '#/service/userChange';
import {logFailure} from '#/utils/logFailure';
import {Log} from '#/utils/LogUtils';
import {getCountDownStr, getListCountDownStr} from './countDown';
import {readChallenge, readChallenges, readRankList} from './records';
import {addScore, lastRanked} from './scores';
import {getRewardCoins, getRewardIndex, getRewardList} from './tiers';

export {placeholderChallenge, readRankList} from './records';

/** Age of the list, in seconds, after which it is stale. */
const MAX_AGE = 600;

/** The overlay with the board of one tournament. */
export interface RankOverlay {
  show(challengeId: ChallengeInfo['id']): void;
  hide(): void;
}

const appSeconds = () => Math.floor(getServerTime() / 1000);
/** Seconds since the list came. */
const listAge = () => appSeconds() - (GLOBAL.requestChallengeTimestamp ?? appSeconds());
/** A list from the future is stale too: the clock was corrected. */
const isStale = () => !GLOBAL.challengeList || Math.abs(listAge()) > MAX_AGE;

/** The challenges whose prize popup was shown. */
export const announcedPrizes = () =>
  readOrDefault(
    STORE_CHALLENGE_REWARDED_POPS,
    () => DataDB.getUserItemList<ChallengeInfo['id']>(STORE_CHALLENGE_REWARDED_POPS),
    [],
  );

/** Keeps the server's tournaments in `GLOBAL.challengeList`. Screens read them through `getList` or `find`. */
export class ChallengeManager {
  static readonly getInstance = once(() => new ChallengeManager());

  viewRef?: RankOverlay | null;
  private avatar = '';
  private result?: ChallengeResultSnapshot;
  /** Requests are numbered, so that neither an older reply nor one requested before a `mark` replaces the list. */
  private lastRequest = 0;
  private knownRequest = 0;
  private loading?: {isSameUser: () => boolean; done: Promise<void>};

  // ───── The list ─────

  async updateChallengeList() {
    const isSameUser = DataDB.userStamp();
    const request = ++this.lastRequest;
    const {data} = (await FunService.getInstance().getChallengeList()) ?? {};
    if (!Array.isArray(data) || !isSameUser() || request < this.knownRequest) return;
    this.knownRequest = request;
    GLOBAL.challengeList = readChallenges(data);
    GLOBAL.requestChallengeTimestamp = appSeconds();
  }
  initChallengeList = () => this.updateChallengeList();

  /** Concurrent callers share one request, because cards read the list every second. */
  private load() {
    if (this.loading?.isSameUser()) return this.loading.done;
    const done = this.updateChallengeList()
      .catch((error: unknown) => Log.w('The tournaments cannot be loaded : ', error))
      .finally(() => {
        if (this.loading?.done === done) this.loading = undefined;
      });
    this.loading = {isSameUser: DataDB.userStamp(), done};
    return done;
  }

  /** Returns copies of the records, with `current_time` advanced by the age of the list. */
  getList = () =>
    GLOBAL.challengeList?.map(challenge => ({...challenge, current_time: challenge.current_time + listAge()}));

  /** Reloads a stale list first. If that fails, returns the old one. */
  async freshList() {
    if (isStale()) await this.load();
    return this.getList();
  }

  find = (id: ChallengeInfo['id']) => this.getList()?.find(challenge => challenge.id === id);

  /** What entry cards show: running tournaments, and those that the kid took part in. */
  async getChallengeList(): Promise<ChallengeListItem[]> {
    if (!GLOBAL.challengeList) await this.load();
    else if (isStale()) void this.load();
    return (this.getList() ?? [])
      .filter(
        ({is_participate, is_course_challenge, current_time, end_time}) =>
          (is_participate || current_time < end_time) && !is_course_challenge,
      )
      .map(challenge => ({
        id: challenge.id,
        title: challenge.title[GLOBAL.lang],
        onlineImg: challenge.icon.split('/').at(-1)!,
        onlineImgPath: `${Config.CDN_URL}varnel/images/`,
        topPrize: challenge.rewards[0]?.coins ?? 0,
        currentTime: challenge.current_time,
        startTime: challenge.start_time,
        endTime: challenge.end_time,
        isReward: challenge.is_reward,
        isParticipate: challenge.is_participate,
        countDownStr: getListCountDownStr(challenge.current_time, challenge.end_time),
      }));
  }

  /** "" without a list. */
  async getChallengeEntryState() {
    if (!GLOBAL.challengeList) await this.load();
    const list = GLOBAL.challengeList;
    if (!list) return '';
    const isRunning = list.some(({current_time, end_time}) => current_time < end_time);
    return isRunning ? Strings.challenge_ongoing : Strings.challenge_close;
  }

  async getChallengeItem(id: ChallengeInfo['id']) {
    const reply = await FunService.getInstance().getChallengeItem(id);
    return {...reply, data: readChallenge(reply?.data)};
  }

  /** The running tournament of a game. */
  getChallengeId(gameKey: unknown): ChallengeInfo | null {
    const isMeant = ({game_id, current_time, end_time}: ChallengeInfo) =>
      convertGameId(game_id).gameKey === String(gameKey) && current_time < end_time;
    return this.getList()?.find(isMeant) ?? null;
  }

  // ───── What the kid has done ─────

  private mark(id: ChallengeInfo['id'], marks: Partial<ChallengeInfo>) {
    const challenge = GLOBAL.challengeList?.find(known => known.id === id);
    if (!challenge) return;
    Object.assign(challenge, marks);
    this.knownRequest = this.lastRequest + 1;
  }
  updateChallengeItem(id: ChallengeInfo['id']) {
    this.mark(id, {is_participate: true});
  }
  updateRewardState(id: ChallengeInfo['id']) {
    this.mark(id, {is_reward: true});
  }

  /**
   * Returns the prize of an ended tournament that the kid has not seen yet. The caller that shows it adds the id to the
   * stored list.
   */
  async getRewardPop(): Promise<RewardPopData | undefined> {
    const isSameUser = DataDB.userStamp();
    const list = await this.freshList();
    const announced = announcedPrizes();
    const won = list?.find(
      ({id, is_participate, is_reward, current_time, end_time}) =>
        is_participate && !is_reward && current_time > end_time && !announced.includes(id),
    );
    if (!won) return undefined;
    const {data} = (await FunService.getInstance().getRankList(won.id)) ?? {};
    const rank = readRankList(data).user_rank?.rank;
    if (!isSameUser() || !rank || rank < 0) return undefined;
    const coins = getRewardCoins(getRewardList(won.rewards), rank);
    return {id: won.id, title: won.title[GLOBAL.lang], rank, coins};
  }

  // ───── Texts and tiers ─────

  getCountDownStr = getCountDownStr;
  getListCountDownStr = getListCountDownStr;
  getRewardList = getRewardList;
  getRewardIndex = getRewardIndex;
  getRewardCoins = getRewardCoins;

  // ───── For the game that runs ─────

  addScore = addScore;
  /** For the poster of a result, because the tournament may not be in the list. */
  played?: ChallengeInfo;
  /** The kid's place before the game, for its result. */
  initChallengeResult(result: ChallengeResultSnapshot) {
    this.result = result;
  }
  getChallengeResult = () => this.result;
  setAvatar(headimgurl: string) {
    this.avatar = headimgurl;
  }
  getAvatar = () => this.avatar;

  // ───── The overlay with a board ─────

  setViewRef(view: RankOverlay | null) {
    this.viewRef = view;
  }
  show(challengeId: ChallengeInfo['id']) {
    this.viewRef?.show(challengeId);
  }
  hide() {
    this.viewRef?.hide();
  }

  resetSetting() {
    GLOBAL.challengeList = null;
  }
}

TaskManager.getInstance().registerAsyncTask(
  [TaskCond.PermissionInit, TaskCond.UserLogin],
  () => void logFailure('Loading the tournaments', () => ChallengeManager.getInstance().initChallengeList()),
  {debugName: 'ChallengeManager'},
);
onUserLeave(() => ChallengeManager.getInstance().resetSetting());
lastRanked.subscribe(() => {
  const {id} = lastRanked.get();
  if (id) ChallengeManager.getInstance().updateChallengeItem(id);
});
