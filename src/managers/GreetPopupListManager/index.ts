import {delay, isPlainObject, noop, once} from 'es-toolkit';
import {mainUtils} from '#/common/screenRecords';
import {PackId} from '#/data/Enumerations/resources';
import {TaskCond} from '#/data/EventNames';
import type {Greeting} from '#/data/types/popup';
import {ApolloManager} from '#/managers/ApolloManager';
import {EventManager, EventName} from '#/managers/EventManager';
import {RootPopUpManager} from '#/managers/RootPopUpManager';
import {StoreManager} from '#/managers/StoreManager';
import {TaskManager} from '#/managers/TaskManager';
import {DataDB} from '#/service/DataDB';
import {OneLoginService} from '#/service/OneLoginService';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';
import {logFailure} from '#/utils/logFailure';
import {Log} from '#/utils/LogUtils';
import {openDialog, readyNavigator} from '#/utils/NavigationUtils';
import {firstUnviewed, mayGreetOver, without} from './rules';
import {readGreetingTable} from './table';

export {GREETING_PACK} from './table';

/** In ms. */
const SYNC_TIMEOUT = 3000;
export const GREETING_DELAY = 100;

/** Logs a warning, not a crash report, because offline a request fails at every start. */
const warn = (what: string) => (error: unknown) => Log.w(`${what} fails : `, error);

/** The day's greeting: which one is due, and which views the server has yet to confirm. Its state is stored per user. */
export class GreetPopupListManager {
  static readonly getInstance = once(() => new GreetPopupListManager());

  /** Rejects, without asking the server, when the animation table is unreadable. */
  async initPopupList() {
    await this.loadTable();
    const {viewedGreets} = LocalStorageHelper;
    if (viewedGreets.length > 0) this.viewGreetPopup(viewedGreets);
    // The bus takes the same listener only once.
    EventManager.getInstance().addListener(EventName.resourceDownloadFinished, this.onPackDownloaded);
    await this.syncServerPopupList();
  }

  /** A reply that comes after the timeout is still applied. */
  syncServerPopupList() {
    return Promise.race([this.fetchList().catch(warn('Fetching the greetings')), delay(SYNC_TIMEOUT)]);
  }

  /** Reports views. Those that the server does not confirm stay stored for the next `initPopupList`. */
  viewGreetPopup(items: Greeting[]) {
    this.report(items).catch(warn('Reporting the viewed greetings'));
  }

  /** The child has seen this greeting: no other one opens today. */
  recordView(id: number) {
    const waiting = [...without(LocalStorageHelper.viewedGreets, [{id}]), {id}];
    LocalStorageHelper.viewedGreets = waiting;
    LocalStorageHelper.viewedTodayGreet = true;
    this.viewGreetPopup(waiting);
  }

  getTodayGreetId() {
    const {greetPopupList, viewedGreets, greetAnimationJson} = LocalStorageHelper;
    return firstUnviewed(greetPopupList, viewedGreets, greetAnimationJson);
  }

  /** The id of the greeting to open now, or null. */
  dueGreeting() {
    return LocalStorageHelper.viewedTodayGreet ? null : this.getTodayGreetId();
  }

  /** False when none is due. */
  openDueGreeting() {
    const greetId = this.dueGreeting();
    if (greetId === null) return false;
    openDialog({type: 'Welcome', data: {backgroundViewRef: mainUtils.backgroundViewTag, greetId}, callback: noop});
    return true;
  }

  /**
   * Opens the due greeting, unless a page, dialog or popup is in the way; then it waits for the main screen's next
   * focus. The routes are read after the delay, because a link that has opened the app shows its page first.
   */
  showGreetDialog() {
    setTimeout(() => {
      const routes = readyNavigator()?.getRootState()?.routes ?? [];
      const isCovered = RootPopUpManager.getInstance()._isShowingPopUp || OneLoginService.isAsking;
      if (!isCovered && mayGreetOver(routes.map(({name}) => name))) this.openDueGreeting();
    }, GREETING_DELAY);
  }

  private async loadTable() {
    LocalStorageHelper.greetAnimationJson = await readGreetingTable();
  }

  private readonly onPackDownloaded = ({resource_id}: {resource_id: number}) => {
    if (resource_id === PackId.greetings) void logFailure('Reloading the greeting table', () => this.loadTable());
  };

  private async report(items: Greeting[]) {
    const isSameUser = DataDB.userStamp();
    const reply = await ApolloManager.getInstance().viewGreetPopup(items);
    if (!reply?.status || !isSameUser()) return;
    // Removes only the reported views, because another one may have been added.
    LocalStorageHelper.greetPopupList = without(LocalStorageHelper.greetPopupList, items);
    LocalStorageHelper.viewedGreets = without(LocalStorageHelper.viewedGreets, items);
  }

  private async fetchList() {
    // Without a token there is nothing to fetch, and a server that doesn't answer would delay the start.
    if (!StoreManager.getInstance().getUserToken()) return;
    const isSameUser = DataDB.userStamp();
    const reply = await ApolloManager.getInstance().greetPopup();
    if (!reply || !isSameUser()) return;
    LocalStorageHelper.greetPopupList = (reply.popups ?? []).filter(isPlainObject);
    if (reply.read_today) LocalStorageHelper.viewedTodayGreet = true;
  }
}

const init = () => GreetPopupListManager.getInstance().initPopupList();
const reload = () => void logFailure('Reloading the greetings', init);

const task = {debugName: 'GreetPopupListManager'};
TaskManager.getInstance().registerAsyncTask(TaskCond.PermissionInit, init, task);
TaskManager.getInstance().registerAsyncTask(TaskCond.H12DailyTask, reload, task);
// The child may have been greeted on another device.
TaskManager.getInstance().registerTask(TaskCond.UserLogin, reload, task);
