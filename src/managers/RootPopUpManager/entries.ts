// How the app raises each of its popups.
import {isPlainObject, noop} from 'es-toolkit';
import {GLOBAL} from '#/common/Global';
import {STORE_LESSONS_SHOWED_QSNNAIRE} from '#/common/StorageKeys';
import {CommonPopUpSubType, CommonPopUpType, PopUpPriority} from '#/data/DataType';
import type {PopupData, PopupQueueItem, PopupRecord, UpdateNotice} from '#/data/types/popup';
import {above, type LoginResult} from '#/service/above';
import {DataDB} from '#/service/DataDB';
import {readOrDefault} from '#/service/storedRecords';
import {Log} from '#/utils/LogUtils';
import {owningScreen} from '#/utils/NavigationUtils/readyNavigator';
import type {RootPopUpManager} from './index';
import {itemOfRecord} from './items';

type Queue = RootPopUpManager;

const updateNotices: readonly unknown[] = [CommonPopUpType.force_update, CommonPopUpType.not_force_update];

function appItem<Type extends CommonPopUpType>(
  type: Type,
  data: PopupData[Type],
  more?: Partial<Pick<PopupQueueItem, 'popup_id' | 'subtype'>>,
): PopupQueueItem {
  const place = {screen: GLOBAL.currentScreen, owner: owningScreen()};
  return {popup_id: '1', priority: PopUpPriority[type], type, data, ...place, ...more};
}

/** An entry point whose argument is the view's data. */
const withData = <Type extends CommonPopUpType>(type: Type) =>
  function (this: Queue, data: PopupData[Type]) {
    this._showSinglePop(appItem(type, data));
  };

const withoutData = (type: CommonPopUpType) =>
  function (this: Queue) {
    this._showSinglePop(appItem(type, {}));
  };

export const entries = {
  showCommonPop: withData('CommonPop'),
  showRestorePop: withData('RestorePop'),
  showChooseChapter: withData('ChooseChapter'),
  showDressRewardAnim: withData('DressRewardAnim'),
  showChallengeRewardPop: withData('ChallengeRewardPop'),
  showContentIsMaking: withData('ContentIsMaking'),

  showNotificationSetting: withoutData('NotificationSetting'),
  showNetworkSetting: withoutData('NetworkSetting'),
  showTxServiceAttention: withoutData('TxServiceAttention'),
  showDemoCourse: withoutData('DemoCourse'),
  showShipping: withoutData('Shipping'),
  showChallengeRegister: withoutData('ChallengeRegister'),
  showDressRegister: withoutData('DressRegister'),
  showRegisterDressReward: withoutData('RegisterReward'),

  /** For a record from a link. Anyone can write a link, so it must not be able to install a package. */
  showPopupByJson(this: Queue, record: PopupRecord) {
    if (!isPlainObject(record)) return Log.e('A link brings no popup record : ', record);
    if ([...updateNotices, CommonPopUpType.UpdateProgress].includes(record.popup_type)) {
      return Log.e('A link cannot raise an update popup : ', record.popup_type);
    }
    this._showSinglePop(itemOfRecord(record, GLOBAL.currentScreen));
  },

  showOnePopup(this: Queue, record: PopupRecord) {
    this._showSinglePop(itemOfRecord(record));
  },

  showUpdatePop(this: Queue, update: UpdateNotice) {
    const type = update.popup_type === 'force_update' ? 'force_update' : 'not_force_update';
    this._showSinglePop(appItem(type, {...update, imageSource: update.image}));
  },

  /** Takes the update notice's place directly: no waiting popup may come in between. */
  showUpdateProgress(this: Queue, options: PopupData['UpdateProgress']) {
    if (this.showingType === 'UpdateProgress') return;
    const item = appItem('UpdateProgress', options);
    if (updateNotices.includes(this.showingType)) this._putOnScreen(item);
    else this._showSinglePop(item);
  },

  showCommonRewardPop(this: Queue, subtype: CommonPopUpSubType, data: PopupData['CommonRewardAnim']) {
    this._showSinglePop(appItem('CommonRewardAnim', data, {subtype}));
  },

  showSignRewardAnim(this: Queue, {coins, day}: {coins: number; day: number}) {
    this._showSinglePop(appItem('SignRewardAnim', {isChristmasGift: false, rewardCoins: coins, rewardDay: day}));
  },

  showNetworkError(this: Queue, retry?: () => void, goBack?: () => void) {
    this._showSinglePop(appItem('NetworkError', {retry, goBack}));
  },

  showVideoRegister(this: Queue, data: PopupData['VideoRegister']) {
    GLOBAL.isShowingVideoRegisterPop = true;
    this._showSinglePop(appItem('VideoRegister', data));
  },

  /** At most once for each lesson and user. */
  showQuestionnaire(this: Queue, course_id: number, lesson_id: number) {
    const key = STORE_LESSONS_SHOWED_QSNNAIRE;
    const asked = readOrDefault(key, () => DataDB.getUserItemList<number>(key), []);
    if (asked.includes(lesson_id)) return;
    this._showSinglePop(appItem('Questionnaire', {course_id, lesson_id}, {subtype: CommonPopUpSubType.LessonScore}));
    DataDB.setUserItemList(key, [...asked, lesson_id]);
  },

  showParticipateQsnnaire(this: Queue, course_id: number, lesson_id: number) {
    this._showSinglePop(appItem('ParticipateQsnnaire', {course_id, lesson_id}));
  },

  showGameNewMode(this: Queue, gameId: string, modeName: string, callback?: () => void) {
    this._showSinglePop(appItem('UnlockGameNewMode', {gameId, modeName, callback}));
  },

  showOpenFreeTrialReport(this: Queue, data: PopupData['OpenFreeTrialReport']) {
    this._showSinglePop(appItem('OpenFreeTrialReport', data, {popup_id: 'OpenFreeTrialReportPop'}));
  },

  showChapterTestPop(this: Queue, callback?: () => void) {
    this._showSinglePop(appItem('ChapterTest', {callback}));
  },

  showLogin: (_text?: string, callback?: (result: LoginResult) => void) => above.showLogin(callback),

  /** For developers: a sample teammate notice. */
  test(this: Queue) {
    const type = 'SummerArenaTeammateNotification';
    const teammate = {srcNickname: '小小数学家', srcUid: 1, srcSubid: 1, srcHeadimgurl: '1002_2001_3000.png'};
    const data = {messageType: 0, ...teammate, onShow: noop};
    this._popUps.push({popup_id: '-1', priority: PopUpPriority.Activity, type, screen: 'Home', data});
    this._sortPopUps();
    this._showSinglePop(this._popUps.pop()!);
  },
};
