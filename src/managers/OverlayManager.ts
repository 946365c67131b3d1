import {isPlainObject, once} from 'es-toolkit';
import {TaskCond} from '#/data/EventNames';
import type {MarketingEntry} from '#/data/types/popup';
import {ApolloManager} from '#/managers/ApolloManager';
import {TaskManager} from '#/managers/TaskManager';
import {DataDB} from '#/service/DataDB';
import {updateUser} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';

/** Time from the reply to the update of the entries, in ms. */
const DELAY = 100;

const show = (overlayData: MarketingEntry[]) => store.dispatch(updateUser({overlayData}));

/** Loads the marketing entries that float over the home. */
export class OverlayManager {
  static readonly getInstance = once(() => new OverlayManager());

  /** Removes the former entries at once. If the request fails, there are none. */
  async init() {
    const isSameUser = DataDB.userStamp();
    show([]);
    const {data} = await ApolloManager.getInstance().marketingAppEntry();
    const entries = data?.marketingAppEntry?.data;
    if (!Array.isArray(entries)) return;
    setTimeout(() => {
      if (isSameUser()) show(entries.filter(entry => isPlainObject(entry)));
    }, DELAY);
  }
}

const load = () => void OverlayManager.getInstance().init();
for (const cond of [TaskCond.PermissionInit, TaskCond.UserLogin, TaskCond.H12DailyTask]) {
  TaskManager.getInstance().registerAsyncTask(cond, load, {debugName: 'OverlayManager'});
}
