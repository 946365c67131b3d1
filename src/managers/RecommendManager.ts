import {isEmptyObject, isPlainObject, once} from 'es-toolkit';
import {STORE_RECOMD_GAMES, STORE_RECOMD_PRACTICE} from '#/common/StorageKeys';
import {TaskCond} from '#/data/EventNames';
import {ApolloManager} from '#/managers/ApolloManager';
import {StoreManager} from '#/managers/StoreManager';
import {TaskManager} from '#/managers/TaskManager';
import {DataDB} from '#/service/DataDB';
import {FunService} from '#/service/FunService';
import {storedRecord} from '#/service/storedRecords';
import {onUserEnter} from '#/service/userChange';

export {STORE_RECOMD_GAMES, STORE_RECOMD_PRACTICE};

/** As the server sends them. */
type Games = unknown[];

const stored = <Value>(key: string) =>
  storedRecord<Record<string, Value>>(DataDB.getCurrentUserKey() + key) as Record<string, Value>;

/** The server's recommendations for a kid, stored for use without a network. */
export class RecommendManager {
  static readonly getInstance = once(() => new RecommendManager());

  /** By grade id. */
  _recomdGames: Record<string, Games> = {};
  /** By grade and semester: a section of the practice tree. */
  _recomdPractice: Record<string, number> = {};

  init() {
    this.load();
    void this.updateRecommendPractice();
  }
  /** What the current user has stored. */
  load() {
    this._recomdGames = stored<Games>(STORE_RECOMD_GAMES);
    this._recomdPractice = stored<number>(STORE_RECOMD_PRACTICE);
  }

  // ───── Games ─────

  private keepGames(gradeId: string, games: Games) {
    this._recomdGames = {...this._recomdGames, [gradeId]: games};
    DataDB.setUserItemObj(STORE_RECOMD_GAMES, this._recomdGames);
  }

  /** `sets`: a list whose first element counts. Both semesters of a grade share their games. */
  initRecommendsWithLocalSets(sets: Games[], gradeSemId: string) {
    const [games] = sets;
    if (games) this.keepGames(gradeSemId.split('_')[0]!, games);
  }

  updateRecommendsWithRemoteData() {
    void this.updateRecommendGames(String(StoreManager.getInstance().getGradeId()));
  }
  async updateRecommendGames(gradeId: string) {
    const isSameUser = DataDB.userStamp();
    const {data} = await FunService.getInstance().getRecommendGamesV5();
    if (data && isSameUser()) this.keepGames(gradeId, data);
  }
  getRecommendGames() {
    return this._recomdGames[StoreManager.getInstance().getGradeId()] ?? [];
  }

  // ───── Practice ─────

  async updateRecommendPractice() {
    const isSameUser = DataDB.userStamp();
    const reply = await ApolloManager.getInstance().getRecommendPractice();
    const data = reply && 'data' in reply ? reply.data : undefined;
    if (!isPlainObject(data) || !isSameUser()) return;
    this._recomdPractice = data;
    DataDB.setUserItemObj(STORE_RECOMD_PRACTICE, data);
  }
  /** For the current grade and semester. `byDefault`: for a kid without any recommendation. */
  getRecommendPractice(byDefault: Record<string, number> = {}): number | undefined {
    if (isEmptyObject(this._recomdPractice)) this._recomdPractice = stored<number>(STORE_RECOMD_PRACTICE);
    const recommended = isEmptyObject(this._recomdPractice) ? byDefault : this._recomdPractice;
    return recommended[StoreManager.getInstance().getGradeSemId() ?? ''];
  }
}

onUserEnter(() => RecommendManager.getInstance().load());
const register = (cond: TaskCond, handler: () => unknown) =>
  TaskManager.getInstance().registerAsyncTask(cond, handler, {debugName: 'RecommendManager'});
register(TaskCond.PermissionInit, () => RecommendManager.getInstance().init());
register(TaskCond.HomePageEnter, () => RecommendManager.getInstance().updateRecommendsWithRemoteData());
