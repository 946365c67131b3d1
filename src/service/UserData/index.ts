import {DataDB} from '#/service/DataDB';
import {deviceIds} from '#/service/deviceIds';
import {forgetUser} from '#/service/userChange';
import {store} from '#/state/DataStore';
import {changeGradeSemester, loginGuest, syncUserInfo} from './guest';
import {initIdentify} from './identity';
import {bindLenovoOpenId, loginByLenovoOpenId} from './lenovo';
import {fetchUser} from './fetchUser';
import {loginUser, switchKid} from './login';
import {logout} from './logout';

/** The session: the device's current user, and the change to another one. */
export class UserData {
  /** The store that holds the session. */
  static store = store;
  static async registerStore(bound: typeof store) {
    UserData.store = bound;
  }
  static registerRedux = UserData.registerStore;

  static init = DataDB.init;

  static initIdentify = initIdentify;
  static getIdentify = () => deviceIds.identify;
  static getDistinctId = () => deviceIds.distinct;

  static loginGuest = loginGuest;
  static loginUser = loginUser;
  static switchKid = switchKid;
  static logout = logout;
  static loginByLenovoOpenId = loginByLenovoOpenId;
  static bindLenovoOpenId = bindLenovoOpenId;

  static syncUserInfo = syncUserInfo;
  static changeGradeSemester = changeGradeSemester;
  static syncRemoteData = fetchUser;
  static _initRequestData = fetchUser;
  static handleLogoutData = () => fetchUser().then(() => true);
  static _clearVariableValue = forgetUser;

  // ───── Stored items: of the device, and of the current user ─────

  static setItem = DataDB.setItem;
  static getItem = DataDB.getItem;
  static setItemObj = DataDB.setItemObj;
  static getItemObj = DataDB.getItemObj;
  static getItemList = DataDB.getItemList;
  static setUserItem = DataDB.setUserItem;
  static getUserItem = DataDB.getUserItem;
  static setUserItemObj = DataDB.setUserItemObj;
  static getUserItemObj = DataDB.getUserItemObj;
  static getUserItemList = DataDB.getUserItemList;
  static removeAllItems = DataDB.removeAllItems;
}
