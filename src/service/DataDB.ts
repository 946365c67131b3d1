import {storage} from '../../common/storege';
import {CURRENT_GUEST_KEY, CURRENT_USER_KEY, IS_HD_MODE, USER_ALIAS_KEY, envKEY} from '#/common/StorageKeys';
import {Env} from '#/data/Enumerations';
import {AnalyticsModule} from './AnalyticsModule';
import {ZorNativeModule} from './ZorNativeModule';

let lastTime = 0;
/** Never returns the same key twice, because two users with the same key would share their stored data. */
function newUserKey() {
  lastTime = Math.max(Date.now(), lastTime + 1);
  return `user_${lastTime}`;
}

const aliasKey = (account: string, subid?: number | string) =>
  subid ? `${USER_ALIAS_KEY}_${subid}_${account}` : `${USER_ALIAS_KEY}_${account}`;

/**
 * Separates the stored data of the users of one device. Each guest, account and kid has a user key, which is the prefix
 * of the keys of their items. A change of user changes this key and copies nothing.
 */
export class DataDB {
  static currentGuestKey = '';
  /** "" until `init` has run. */
  static currentUserKey = '';
  /** Number of changes of user so far. */
  private static changes = 0;

  static init() {
    DataDB.currentGuestKey = DataDB.getItem(CURRENT_GUEST_KEY) || newUserKey();
    DataDB.currentUserKey = DataDB.getItem(CURRENT_USER_KEY) || DataDB.currentGuestKey;
    DataDB.setItem(CURRENT_GUEST_KEY, DataDB.currentGuestKey);
    DataDB.setItem(CURRENT_USER_KEY, DataDB.currentUserKey);
  }

  static getCurrentUserKey() {
    return DataDB.currentUserKey;
  }

  /**
   * Returns a function that returns true until the user changes. It stays false when the first user returns, because
   * requests in between have carried the other user's token.
   */
  static userStamp() {
    const {changes} = DataDB;
    return () => changes === DataDB.changes;
  }

  /** "" if the kid was never the current user of this device. */
  static keyOf(subid: number | string | undefined, account: string) {
    return DataDB.getItem(aliasKey(account, subid));
  }

  /** The user keys of all kids of the account that have used this device. */
  static keysOf(account: string) {
    const isAlias = (key: string) => key.startsWith(USER_ALIAS_KEY) && key.endsWith(`_${account}`);
    return storage.getAllKeys().filter(isAlias).map(DataDB.getItem);
  }

  /**
   * `bindCurrent`: the account takes over the current user's stored data. After a guest, a new guest is created.
   * Otherwise `prepare` is called with the account's key before that becomes the current one.
   */
  static login(
    bindCurrent: boolean,
    subid: number | string | undefined,
    account: string,
    prepare?: (userKey: string) => void,
  ) {
    if (subid) AnalyticsModule.set_super_properties({subid});
    const alias = aliasKey(account, subid);
    if (bindCurrent) {
      DataDB.setItem(alias, DataDB.currentUserKey);
      if (DataDB.isGuest()) DataDB.renewGuest();
      return;
    }
    const key = DataDB.getItem(alias) || newUserKey();
    DataDB.setItem(alias, key);
    prepare?.(key);
    DataDB.bindUser(key);
  }

  /** A later login to the account without a kid's id returns to the kid that logged out here. */
  static logout(account: string) {
    if (DataDB.isGuest()) return;
    DataDB.setItem(aliasKey(account), DataDB.currentUserKey);
    DataDB.bindUser(DataDB.currentGuestKey);
  }

  static isGuest() {
    return DataDB.currentUserKey === DataDB.currentGuestKey;
  }

  private static renewGuest() {
    const key = newUserKey();
    DataDB.setItem(CURRENT_GUEST_KEY, key);
    DataDB.currentGuestKey = key;
  }

  private static bindUser(key: string) {
    if (key !== DataDB.currentUserKey) DataDB.changes++;
    DataDB.setItem(CURRENT_USER_KEY, key);
    DataDB.currentUserKey = key;
  }

  // ───── Items of the device ─────

  static getItem = ZorNativeModule.getItem;
  static getItemObj = ZorNativeModule.getItemObj;
  static setItemObj = ZorNativeModule.setItemObj;
  static getItemList = ZorNativeModule.getItemList;
  static setItemList = ZorNativeModule.setItemList;

  static setItem(key: string, value: string | number | boolean) {
    return ZorNativeModule.setItem(key, String(value));
  }

  /**
   * The environment stays: the next start would take a missing one for a change and wipe again.
   */
  static removeAllItems() {
    const environment = DataDB.getItem(envKEY) || Env.release;
    ZorNativeModule.removeAllItems();
    DataDB.setItem(envKEY, environment);
  }

  // ───── Items of the current user ─────

  static getUserItem(key: string) {
    return ZorNativeModule.getItem(DataDB.currentUserKey + key);
  }

  static setUserItem(key: string, value: string) {
    return ZorNativeModule.setItem(DataDB.currentUserKey + key, value);
  }

  static getUserItemObj<T extends object>(key: string) {
    return ZorNativeModule.getItemObj<T>(DataDB.currentUserKey + key);
  }

  static setUserItemObj(key: string, value: object) {
    return ZorNativeModule.setItemObj(DataDB.currentUserKey + key, value);
  }

  static getUserItemList<T>(key: string) {
    return ZorNativeModule.getItemList<T>(DataDB.currentUserKey + key);
  }

  static setUserItemList(key: string, list: readonly unknown[]) {
    return ZorNativeModule.setItemList(DataDB.currentUserKey + key, list);
  }

  // ───── Landscape layout of learning tablets ─────

  /** Once stored, the choice stays: `initial` counts at the first start only. */
  static checkHdMode(initial = false) {
    const stored = DataDB.getItem(IS_HD_MODE);
    DataDB.setHdMode(stored ? stored === 'true' : initial);
  }

  static isHdMode() {
    return DataDB.getItem(IS_HD_MODE) === 'true';
  }

  static setHdMode(on: boolean) {
    AnalyticsModule.set_super_properties({ResolutionMode: on ? 'hd' : 'default'});
    return DataDB.setItem(IS_HD_MODE, on);
  }
}
