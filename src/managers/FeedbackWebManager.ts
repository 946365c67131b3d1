import {once} from 'es-toolkit';
import {TaskCond} from '#/data/EventNames';
import {TaskManager} from '#/managers/TaskManager';
import {WarnPopupManager} from '#/managers/WarnPopupManager';
import {DataDB} from '#/service/DataDB';
import {FunService} from '#/service/FunService';
import {onUserLeave} from '#/service/userChange';
import {logFailure} from '#/utils/logFailure';
import {OrientationUtils} from '#/utils/OrientationUtils';

/** The panel with the feedback service's page. */
export interface FeedbackPanel {
  show(): void;
  hide(): void;
}

/** The app reads only this field of the reply. */
type Unread = {has_unread: boolean};

/** Opens the feedback service, and checks whether it has unread answers for the parents. */
export class FeedbackWebManager {
  static readonly getInstance = once(() => new FeedbackWebManager());

  unreadMsg?: Unread;
  viewRef: FeedbackPanel | null = null;

  constructor() {
    onUserLeave(() => {
      this.unreadMsg = undefined;
    });
  }

  setViewRef(view: FeedbackPanel | null) {
    this.viewRef = view;
  }

  init() {
    this.checkFeedbackInfo();
  }

  checkFeedbackInfo() {
    this.checkUnreadMsg();
  }

  checkUnreadMsg() {
    const isSameUser = DataDB.userStamp();
    void logFailure('Unread feedback', async () => {
      const {data} = await FunService.getInstance().getTxcUnread();
      if (data && isSameUser()) this.unreadMsg = data;
    });
  }

  getUnReadMsg(): Unread {
    if (!this.unreadMsg) this.checkUnreadMsg();
    return this.unreadMsg ?? {has_unread: false};
  }

  markMsgAsRead() {
    if (this.unreadMsg) this.unreadMsg.has_unread = false;
    void logFailure('Marking feedback as read', () => FunService.getInstance().markTxcAsRead());
  }

  show() {
    OrientationUtils.getOrientation(() => this.viewRef?.show());
  }

  hide() {
    WarnPopupManager.getInstance().dismiss();
    this.viewRef?.hide();
  }
}
export default FeedbackWebManager;

TaskManager.getInstance().registerAsyncTask(TaskCond.HomePageEnter, () => FeedbackWebManager.getInstance().init(), {
  debugName: 'FeedbackWebManager',
});
