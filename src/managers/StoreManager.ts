import {isPlainObject, once} from 'es-toolkit';
import type {UnknownAction} from '@reduxjs/toolkit';
import {headPictureName} from '#/common/rules/avatar';
import type {UserInfo} from '#/data/types/account';
import type {GameListNode, GamePopupItem} from '#/data/types/game';
import {deviceIds} from '#/service/deviceIds';
import {store} from '#/state/DataStore';
import {childrenOf, type GameTreeNode} from '#/utils/gameTree';
import {headPicture} from '#/utils/headPicture';

type Matches = (item: GamePopupItem) => boolean;

const hasSchema =
  (gameSchema: string): Matches =>
  item =>
    item.game_schema === gameSchema;
/** Without a chapter a part of the id is enough. */
const opens =
  (gameKey: string, chapter?: string | number): Matches =>
  item =>
    childrenOf(item).some(({game_id}) =>
      chapter === undefined
        ? typeof game_id === 'string' && game_id.includes(gameKey)
        : game_id === `${gameKey}.${chapter}`,
    );

/** Access to the state store for code outside of screens. Every call reads the current state. */
export class StoreManager {
  static readonly getInstance = once(() => new StoreManager());
  readonly store = store;

  private get user() {
    return this.store.getState().user;
  }
  private get devices() {
    return this.store.getState().devices;
  }
  private get game() {
    return this.store.getState().game;
  }

  dispatch(action: UnknownAction) {
    return this.store.dispatch(action);
  }

  // ───── User ─────

  getUserToken = () => this.user.user_token;
  getUserCode = () => this.user.user_code;
  getSubId = () => this.user.subid;
  getUserName = () => this.user.user_name;
  getIsRegisteredUser = () => this.user.is_registered_user;
  isFinishGuide = () => this.user.is_finish_guide;
  isFirstOpenApp = () => this.user.first_open_app;
  getGradeIndex = () => this.user.grade_index;
  getGradeSemId = () => this.user.grade_sem_id;
  getGradeIdAndSemIdx() {
    const [gradeId = 0, semIdx = 0] = (this.user.grade_sem_id ?? '').split('_').map(Number);
    return {gradeId, semIdx};
  }
  getGradeId = () => this.getGradeIdAndSemIdx().gradeId;
  getCurDress = () => this.user.cur_dress;
  getCurFurniture = () => this.user.cur_furniture;
  getCurCoins = () => this.user.curCoins;
  getCurrentLevelId = () => this.user.miniCourse?.currentLevelId;
  getWhiteListStatus = () => this.user.whiteListStatus;
  /** Null until the red dot was turned on for the first time. */
  getNumberSenseCardRedDot = () => this.user.showNumberSenseRedDot ?? null;

  /** The current user as games, web pages and templates see them. */
  getUserInfo(): UserInfo {
    const {user_name = '', user_token = '', user_code = '', subid, curCoins = 0, cur_dress = []} = this.user;
    const {gradeId, semIdx} = this.getGradeIdAndSemIdx();
    const currentLevelId = this.getCurrentLevelId() ?? 0;
    return {
      nickname: user_name,
      openid: user_token,
      userCode: user_code,
      userId: deviceIds.identify ?? '',
      headimgurl: headPicture(headPictureName(cur_dress)),
      gradeId,
      gradeIndex: this.user.grade_index ?? 0,
      gradeSemId: this.user.grade_sem_id ?? '',
      semIdx,
      currentLevelId,
      currentLevelLabel: this.getMiniCourseData()?.miniCourseTree?.levels[currentLevelId]?.label ?? '',
      curCoins,
      subid,
    };
  }

  // ───── Courses and settings of the device ─────

  getMiniCourseData = () => this.store.getState().miniCourse;
  isChinese = () => this.devices.isChinese;
  isBackgroundMusic = () => this.devices.isBackgroundMusic;
  isSound = () => this.devices.isSound;
  isVibrate = () => this.devices.isVibrate;
  isAllowCellularPlayback = () => this.devices.isAllowCellularPlayback;
  getLimitDurationItem = () => this.devices.limitDurationItem;

  // ───── Games ─────

  getGameData = () => this.game.gameData;
  getAllGames = () => this.game.allGames;
  getGamePopupItemByPopupId = (popupId: string) => this.game.allGames.popup?.[popupId];
  getGameGlobalConfig = () => this.game.global_config;
  getGameChapterLastPlay = () => this.game.gameChapterLastPlay;

  /** Finds the first game of the listed grades whose popup item matches. Returns its list node and its popup item. */
  private findGame(isListed: (grade: GameTreeNode) => boolean, matches: Matches) {
    const {tree, popup} = this.game.allGames;
    const sections = childrenOf(tree).filter(isListed).flatMap(childrenOf).flatMap(childrenOf);
    for (const node of sections.flatMap(childrenOf) as unknown as GameListNode[]) {
      const item = popup?.[node.popup_id];
      if (isPlainObject(item) && matches(item)) return {node, item};
    }
    return undefined;
  }

  /** Null while there is no catalogue. */
  getGameListInfoByGameSchema(gameSchema: string) {
    if (!this.game.allGames.tree) return null;
    const gradeId = this.getGradeId();
    return this.findGame(({grade_id}) => grade_id === gradeId, hasSchema(gameSchema))?.node;
  }
  getGameListInfo(gameKey: string, chapter?: string | number) {
    const gradeId = this.getGradeId();
    return this.findGame(({level_id}) => level_id === gradeId, opens(gameKey, chapter))?.node;
  }
  getGameByGameSchema(gameSchema: string) {
    const gradeId = this.getGradeId();
    return this.findGame(({level_id}) => level_id === gradeId, hasSchema(gameSchema))?.item;
  }
  /** Looks for the game in all grades, not only the current one. */
  getGamePopupInfo = (gameKey: string, chapter?: string | number) =>
    this.findGame(() => true, opens(gameKey, chapter))?.item;
}
