import {DataDB} from '#/service/DataDB';
import {getDistinctId, getIdentify, initIdentify} from './identity';

/** The session: who is learning on this device, and how one user makes room for another. */
export class UserData {
  static init = DataDB.init;

  static initIdentify = initIdentify;
  static getIdentify = getIdentify;
  static getDistinctId = getDistinctId;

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
