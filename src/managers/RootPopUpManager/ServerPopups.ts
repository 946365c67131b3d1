import {Image} from 'react-native';
import {isPlainObject, uniq} from 'es-toolkit';
import type {PopupQueueItem, PopupRecord} from '#/data/types/popup';
import {ApolloManager} from '#/managers/ApolloManager';
import {Log} from '#/utils/LogUtils';
import {readyNavigator} from '#/utils/NavigationUtils/readyNavigator';
import {innermostRoute, type StateHook, stateHooks} from '#/utils/NavigationUtils/stateHooks';
import {serverPicture} from '#/utils/serverPicture';
import type {RootPopUpManager} from './index';
import {awaitedRoutes, itemOfRecord, picturesOf, waitsForRoute} from './items';
import {isScreen} from './screens';

/** Starts to load the pictures in `data` into the image cache. Each request resolves, also when it fails. */
export const processAllImage = (data: unknown) =>
  uniq(picturesOf(data)).map(path =>
    Image.prefetch(serverPicture(path)).catch((error: unknown) => Log.w('A popup picture does not load : ', error)),
  );

/** Adds the server's popups for one user to the queue. */
export class ServerPopups {
  /** False until a list has arrived, and again when the next one is due. */
  isFresh = false;
  private request?: Promise<void>;
  private isDropped = false;
  private readonly taken = new Map<string, PopupQueueItem>();
  private readonly hooks: StateHook[] = [];

  constructor(private readonly queue: RootPopUpManager) {}

  /** Never fails; calls share the request that is under way. */
  fetch(screen: PopupQueueItem['screen']) {
    return (this.request ??= ApolloManager.getInstance()
      .getPopupList()
      .then(records => this.takeIn(records ?? [], screen))
      .catch((error: unknown) => Log.w('The popup list does not load : ', error))
      .finally(() => (this.request = undefined)));
  }

  /** Called when the user leaves. Removes their waiting popups, and ignores a late reply. */
  drop() {
    this.isDropped = true;
    for (const hook of this.hooks) stateHooks.delete(hook);
    this.queue._popUps = this.queue._popUps.filter(item => this.taken.get(item.popup_id) !== item);
  }

  private takeIn(records: readonly PopupRecord[], screen: PopupQueueItem['screen']) {
    if (this.isDropped) return;
    this.isFresh = true;
    for (const record of records.filter(isPlainObject)) {
      const item = itemOfRecord(record, screen);
      if (this.taken.has(item.popup_id)) continue;
      this.taken.set(item.popup_id, item);
      processAllImage(item.data);
      if (waitsForRoute(item)) this.showOnRoute(item);
      else this.queue._popUps.push(item);
    }
  }

  private showOnRoute(item: PopupQueueItem) {
    const routes = awaitedRoutes(item);
    if (!routes) return Log.w('The route list of a popup cannot be read : ', item.subtype);
    const isAwaited = (name: string) => routes.some(route => isScreen(route, name));
    if (isAwaited(readyNavigator()?.getCurrentRoute()?.name ?? '')) return this.queue._showSinglePop(item);

    const hook: StateHook = state => {
      const {name, params} = innermostRoute(state);
      if (!isAwaited(name) || (params && 'from' in params && params.from)) return;
      stateHooks.delete(hook);
      this.queue._showSinglePop(item);
    };
    this.hooks.push(hook);
    stateHooks.add(hook);
  }
}
