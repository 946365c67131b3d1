import type {ReactElement} from 'react';
import {once, partition} from 'es-toolkit';
import {GLOBAL} from '#/common/Global';
import type {RootPopUpView} from '#/component/pop_up_views/RootPopUpView';
import type {CommonPopUpType} from '#/data/DataType';
import {TaskCond} from '#/data/EventNames';
import type {PopupQueueItem, PopupViewProps} from '#/data/types/popup';
import {TaskManager} from '#/managers/TaskManager';
import {above} from '#/service/above';
import {onUserLeave} from '#/service/userChange';
import {updateUser} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';
import {popupCover} from '#/state/popupCover';
import {callSafely} from '#/utils/callSafely';
import {logFailure} from '#/utils/logFailure';
import {owningScreen, stackRoutes} from '#/utils/NavigationUtils/readyNavigator';
import {entries} from './entries';
import {isForcedUpdate} from './items';
import {isAtHome, isScreen} from './screens';
import {processAllImage, ServerPopups} from './ServerPopups';

/**
 * Renders a popup; undefined for a type without a view. `hideRootPop` returns false if the popup was closed before.
 * `onError`: called when the view throws.
 */
export type DrawPopup = (
  type: CommonPopUpType,
  props: Pick<PopupViewProps<CommonPopUpType>, 'data' | 'hide'> & {hideRootPop: () => boolean},
  onError: () => void,
) => ReactElement | undefined;

type Host = Pick<RootPopUpView, 'showPopUp' | 'hideRootPopUp'>;

interface Shown extends Pick<PopupQueueItem, 'type' | 'data' | 'owner'> {
  host: Host;
  onLost?(): void;
  renderIn?(host: Host): void;
}

/** Their `callback` reports the user's choice, so it must not run without one. */
const questions: readonly CommonPopUpType[] = ['ChapterTest', 'ChooseChapter'];

/** A copy whose `callback`, if it has one, runs only once. */
function withSingleCallback(data: object): {callback?: (...args: unknown[]) => void} {
  if (!('callback' in data)) return data;
  const {callback} = data;
  return {...data, callback: typeof callback === 'function' ? once((...args) => callback(...args)) : undefined};
}

/** Calls the callback of a dropped popup, because the caller may wait for it. */
function answerLost(type: CommonPopUpType, {callback}: ReturnType<typeof withSingleCallback>) {
  if (!questions.includes(type)) callSafely(callback);
}

/** The app's one queue of popups. It shows them one at a time, each on the screen that it was raised for. */
export class RootPopUpManager {
  static readonly getInstance = once(() => Object.assign(new RootPopUpManager(), entries));

  /** Waiting popups, the highest priority first. */
  _popUps: PopupQueueItem[] = [];
  _finishShowAllPopUps = false;
  /** Set by the popup views, which the core must not import. */
  drawPopup: DrawPopup = () => undefined;
  private host: Host | null = null;
  private readonly knownHosts = new WeakSet<Host>();
  private shown?: Shown;
  private server = new ServerPopups(this);

  constructor() {
    // Deferred until `GLOBAL.currentScreen` is updated, which decides the next popup.
    GLOBAL.navigator.addListener('state', () => void Promise.resolve().then(() => this.dropOrphans()));
  }

  get _isShowingPopUp() {
    return Boolean(this.shown);
  }

  get showingType() {
    return this.shown?.type;
  }

  /** The popup layer of the newest overlay host. */
  get viewRef() {
    return this.host;
  }

  set viewRef(view: Host | null) {
    const isFirst = !this.host;
    this.host = view;
    if (!view) return;
    // A new host belongs to a modal that covers the older ones. A forced update also outlasts a host that unmounts.
    if (!this.knownHosts.has(view) || isForcedUpdate(this.shown)) this.moveShownTo(view);
    this.knownHosts.add(view);
    if (isFirst) this.showNext();
  }

  processAllImage = processAllImage;

  /**
   * Shows the next popup of the current screen. At the home it fetches the server's popups, then tries the app's own
   * offers. `hasShown`: a popup has just been closed, so no offer follows and the child can play.
   */
  async showPopUps({hasShown = false} = {}) {
    if (this.showNext() || !isAtHome()) return;
    if (!this.server.isFresh) {
      await this.server.fetch(GLOBAL.currentScreen);
      this._sortPopUps();
      if (this.showNext()) return;
    }
    if (!hasShown) await logFailure('A home offer', () => above.offerAtHome(() => isAtHome() && !this.shown));
  }

  /** Closes the open popup. The next one of the current screen replaces it, or the layer closes. */
  hideSinglePop = () => {
    const next = this.takeNext();
    if (next) return this._putOnScreen(next);
    this.closeLayer();
    void this.showPopUps({hasShown: true});
  };

  /**
   * Closes the layer. Waiting popups are kept for a later `showPopUps`. A forced update stays open, so that a login
   * cannot bypass it.
   */
  hideRootPop = () => {
    if (isForcedUpdate(this.shown)) return;
    this.closeLayer();
    store.dispatch(updateUser({can_start_home_guide: true}));
  };

  /** Shows the item at once if no popup is open; otherwise adds it to the queue. */
  _showSinglePop(item: PopupQueueItem) {
    if (this.host && !this.shown) return this._putOnScreen(item);
    this._popUps.push(item);
    this._sortPopUps();
  }

  /** Equal priorities keep the order in which they came. */
  _sortPopUps() {
    this._popUps.sort((a, b) => b.priority - a.priority);
  }

  /** Replaces the open popup. */
  _putOnScreen({type, data: given, owner = owningScreen()}: PopupQueueItem) {
    const {host} = this;
    if (!host) return;
    if (this.shown && this.shown.host !== host) this.shown.host.hideRootPopUp();
    const shown: Shown = (this.shown = {type, host, data: given, owner});
    popupCover.set(true);
    this.clearFlags();
    // A second tap, or a timer of a view that has gone, must not close the popup that came next.
    const whileShown = (close: () => void) => () => {
      const isShown = this.shown === shown;
      if (isShown) close();
      return isShown;
    };
    const data = withSingleCallback(given);
    const hide = whileShown(this.hideSinglePop);
    const onLost = (shown.onLost = whileShown(() => {
      answerLost(type, data);
      hide();
    }));
    const hideRootPop = whileShown(this.hideRootPop);
    const element = this.drawPopup(type, {data, hide, hideRootPop}, onLost);
    if (!element) return void onLost();
    shown.renderIn = layer => layer.showPopUp(element, onLost);
    shown.renderIn(host);
  }

  /** Removes the popups for whose data `isStale` is true, waiting or open. */
  withdraw(isStale: (data: object) => boolean) {
    this._popUps = this._popUps.filter(({data}) => !isStale(data));
    if (this.shown && isStale(this.shown.data)) this.hideSinglePop();
    this.clearFlags();
  }

  /** The next `showPopUps` at the home asks the server again. */
  expireServerPopups() {
    this.server.isFresh = false;
  }

  forgetServerPopups() {
    this.server.drop();
    this.server = new ServerPopups(this);
  }

  /** Popups whose screen has left the stack are lost. */
  private dropOrphans() {
    const open = new Set(stackRoutes().map(({key}) => key));
    const isOrphan = (item: Pick<PopupQueueItem, 'type' | 'data' | 'owner'>) =>
      item.owner !== undefined && !open.has(item.owner) && !isForcedUpdate(item);
    const [orphans, others] = partition(this._popUps, isOrphan);
    this._popUps = others;
    for (const {type, data} of orphans) answerLost(type, withSingleCallback(data));
    if (this.shown && isOrphan(this.shown)) this.shown.onLost?.();
    this.clearFlags();
  }

  private moveShownTo(host: Host) {
    const {shown} = this;
    if (!shown || shown.host === host) return;
    shown.host.hideRootPopUp();
    shown.host = host;
    shown.renderIn?.(host);
  }

  private takeNext() {
    // A closed dialog does not reopen, so a popup that was raised over one may show on any screen.
    const place = this._popUps.findIndex(({screen}) => screen === 'dialog' || isScreen(screen, GLOBAL.currentScreen));
    return this.host && place >= 0 ? this._popUps.splice(place, 1)[0] : undefined;
  }

  /** Returns true if a popup is open, or if one was just taken from the queue. */
  private showNext() {
    if (this.shown) return true;
    const next = this.takeNext();
    if (next) this._putOnScreen(next);
    return Boolean(next);
  }

  private closeLayer() {
    const host = this.shown?.host ?? this.host;
    this.shown = undefined;
    popupCover.set(false);
    if (this._popUps.length === 0) this._finishShowAllPopUps = true;
    this.clearFlags();
    host?.hideRootPopUp();
  }

  /** Clears the flag of each popup type that is neither open nor waiting. */
  private clearFlags() {
    const has = (type: CommonPopUpType) => [this.shown, ...this._popUps].some(item => item?.type === type);
    GLOBAL.isShowingRestorePopup &&= has('RestorePop');
    GLOBAL.isShowingVideoRegisterPop &&= has('VideoRegister');
  }
}

onUserLeave(() => RootPopUpManager.getInstance().forgetServerPopups());
TaskManager.getInstance().registerAsyncTask(
  TaskCond.H12DailyTask,
  () => RootPopUpManager.getInstance().expireServerPopups(),
  {debugName: 'RootPopUpManager'},
);
