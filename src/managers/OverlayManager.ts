import {isPlainObject, once} from 'es-toolkit';
import {ApolloManager} from '#/managers/ApolloManager';
import {registerOffer} from '#/managers/TaskManager/registerOffer';
import {DataDB} from '#/service/DataDB';
import {updateUser} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';

/** Loads the marketing entries that float over the home. */
export class OverlayManager {
  static readonly getInstance = once(() => new OverlayManager());

  /** Resolves to true if the server has answered. Otherwise the former entries stay. */
  async init() {
    const isSameUser = DataDB.userStamp();
    const {data} = await ApolloManager.getInstance().marketingAppEntry();
    if (!data?.marketingAppEntry || !isSameUser()) return false;
    const entries = data.marketingAppEntry.data;
    const overlayData = Array.isArray(entries) ? entries.filter(entry => isPlainObject(entry)) : [];
    store.dispatch(updateUser({overlayData}));
    return true;
  }
}

registerOffer('OverlayManager', () => OverlayManager.getInstance().init());
