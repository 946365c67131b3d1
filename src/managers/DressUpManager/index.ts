import {compact, isPlainObject, once, uniq} from 'es-toolkit';
import blob from 'react-native-blob-util';
import {LOCAL_CONFIG_ASSETS_PATH} from '#/common/Constants';
import {GLOBAL} from '#/common/Global';
import {STORE_DRESS_CONFIG_GRAPHQL, STORE_UNSENT_OUTFITS, STORE_UNSENT_SEEN_OUTFITS} from '#/common/StorageKeys';
import {AcquiredMethod, DecorationItemState} from '#/data/DataType';
import {DressPart, ResourceInfoListKeyType} from '#/data/Enumerations';
import type {DressItem, DressResource} from '#/data/types/dressUp';
import type {ResourceImageRef} from '#/data/types/resources';
import {ActionLogManager} from '#/managers/ActionLogManager';
import {ApolloManager} from '#/managers/ApolloManager';
import {dataOf, ResourceInfoListManager} from '#/managers/ResourceInfoListManager';
import {ResourceManager} from '#/managers/ResourceManager';
import {StoreManager} from '#/managers/StoreManager';
import {registerFetch} from '#/managers/TaskManager/registerFetch';
import {DataDB} from '#/service/DataDB';
import {FunService} from '#/service/FunService';
import {storedRecords} from '#/service/storedRecords';
import {onUserEnter, onUserLeave} from '#/service/userChange';
import {changeDress} from '#/state/actions/UserActions';
import {callSafely} from '#/utils/callSafely';
import {getAssetsPath} from '#/utils/FileUtils';
import {itemPicture} from '#/utils/itemPicture';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';
import {Log} from '#/utils/LogUtils';
import {thingsInUse} from './thingsInUse';
import {UnreadRewards} from './UnreadRewards';

export {DressPart};

/** The outfit that a kid gets for registering. */
export const REGISTER_REWARD = 1012;
const NO_PICTURE: ResourceImageRef = {local: '', remote_url: ''};

export const partOf = (id: number) => Math.floor(id / 1000);
/** In the list of worn outfits, such an id means that the part was taken off. */
const isEmptyId = (id: number) => id % 1000 === 0;

type PictureKind = keyof DressResource['img'];
const resourceOf = dataOf<DressResource>;

const outfits = thingsInUse({
  storageKey: STORE_UNSENT_OUTFITS,
  send: worn => FunService.getInstance().useDress(worn),
  async fetch() {
    const {data} = await FunService.getInstance().getUseDress();
    const worn = data?.dressed_list;
    return Array.isArray(worn) ? compact(worn).filter(id => !isEmptyId(id)) : undefined;
  },
  show: worn => StoreManager.getInstance().dispatch(changeDress(worn)),
});

/** The rabbit's outfits: which ones there are, which the kid owns, and which the rabbit wears. */
export class DressUpManager {
  static readonly getInstance = once(() => new DressUpManager());

  private _dressList: DressItem[] = [];
  /** The server's list has been loaded since the last change of user. */
  private _syncedDressConfig = false;
  private readonly unread = new UnreadRewards(STORE_UNSENT_SEEN_OUTFITS, ids =>
    ApolloManager.getInstance().setDressAlerted(ids),
  );
  /** Counts the changes of what the kid owns and has seen, so that a reply requested before the latest one is dropped. */
  private acquisitions = 0;

  // ───── The list ─────

  /** Loads the stored list, or the shipped one for a kid without it, and then refreshes it from the server. */
  async init() {
    await this.load();
    void this.syncDressData();
  }
  async load() {
    if (this._dressList.length) return;
    const isSameUser = DataDB.userStamp();
    this._dressList = storedRecords(DataDB.getCurrentUserKey() + STORE_DRESS_CONFIG_GRAPHQL);
    if (this._dressList.length) return;
    const shipped = await readShipped();
    if (isSameUser() && !this._dressList.length) this.keep(shipped);
  }
  private keep(list: DressItem[]) {
    this._dressList = list;
    DataDB.setUserItemList(STORE_DRESS_CONFIG_GRAPHQL, list);
  }

  async getDressList() {
    if (!this._syncedDressConfig) void this.syncDressData();
    return this._dressList;
  }
  checkDress(id: number) {
    return this._dressList.some(item => item.id === id && item.state !== DecorationItemState.NotExchanged);
  }

  // ───── The server ─────

  /** A failed request changes nothing. */
  async syncDressData() {
    const isSameUser = DataDB.userStamp();
    const answers = await Promise.all([this.syncList(), outfits.sync()]);
    // Put on before both replies, the reward would replace everything that the account wears.
    if (answers.every(Boolean) && isSameUser()) this.wearRegisterReward();
  }

  /** True when the server has answered. */
  private async syncList(): Promise<boolean> {
    const isSameUser = DataDB.userStamp();
    // The server's list lacks outfits that were won and not reported yet.
    if (!(await ActionLogManager.getInstance().sendRewards()) || !isSameUser()) return false;
    const {acquisitions} = this;
    const reply = await ApolloManager.getInstance().getDressList();
    if (!isSameUser() || !reply || reply.error || !Array.isArray(reply.dressList)) return false;
    if (acquisitions !== this.acquisitions) return this.syncList();
    const dressList = reply.dressList.filter(isPlainObject);
    GLOBAL.finishSyncActInfo = true;
    this._syncedDressConfig = true;
    this.keep(dressList);
    const known = new Set(this.getDressIdList());
    const isUnread = ({id, acquired_method, is_alerted}: DressItem) =>
      known.has(id) && acquired_method === AcquiredMethod.Reward && is_alerted === false;
    this.unread.take(dressList.filter(isUnread).map(({id}) => id));
    return true;
  }

  /** Puts on the registration gift if the kid asked for it as a guest. */
  private wearRegisterReward() {
    const {dressPageRegister} = GLOBAL.callbackList;
    if (!dressPageRegister || !StoreManager.getInstance().getIsRegisteredUser()) return;
    delete GLOBAL.callbackList.dressPageRegister;
    callSafely(dressPageRegister);
    this.changeDress(REGISTER_REWARD);
  }

  /** Resolves to true if the server accepted the purchase. The caller updates the coins. */
  async buyDress(id: number) {
    const isSameUser = DataDB.userStamp();
    const reply = await ApolloManager.getInstance().buyDress(id);
    if (!reply || reply.error || reply.buyDress?.state !== 'ok') return false;
    if (isSameUser()) this.exchangeDress([id]);
    return true;
  }

  /** `id`: an outfit to put on, or part × 1000 to take off what is worn there. */
  changeDress(id: number) {
    const others = (StoreManager.getInstance().getCurDress() ?? []).filter(
      worn => !isEmptyId(worn) && partOf(worn) !== partOf(id),
    );
    void outfits.choose([...others, id]);
  }

  /** Marks the outfits as owned. */
  exchangeDress(ids?: readonly number[]) {
    if (!ids?.length) return;
    this.acquisitions++;
    for (const item of this._dressList) if (ids.includes(item.id)) item.state = DecorationItemState.Exchanged;
    this.keep(this._dressList);
  }

  // ───── Unread rewards ─────

  getUnReadDressIds = () => this.unread.ids;
  setUnReadDressIds = (ids: number[]) => void (this.unread.ids = ids);
  readDressIds(ids: readonly number[]) {
    this.acquisitions++;
    return this.unread.read(ids);
  }
  /** Whether there are unread rewards in the wardrobe: outfits or furniture. */
  async getNeedShowDressUpdateRedDot() {
    return LocalStorageHelper.needShowDressUpdateRedDot;
  }

  // ───── Pictures ─────

  private get records() {
    return ResourceInfoListManager.getInstance().getResourceInfoList(ResourceInfoListKeyType.Dress) ?? [];
  }
  /** The outfits whose pictures are on the device. */
  getDressIdList() {
    return uniq(this.records.flatMap(record => compact([record.resource_id, resourceOf(record)?.dress_id])));
  }
  getDressItem(id: number) {
    const record = this.records.find(each => resourceOf(each)?.dress_id === id);
    return record && resourceOf(record);
  }
  getDressIcon(id: number, kind: PictureKind): ResourceImageRef[] {
    return this.getDressItem(id)?.img?.[kind] ?? [NO_PICTURE];
  }
  /** What an image view can load: the downloaded file, or the shipped one. "" for an outfit without pictures. */
  async getDressLocalPathById(id: number, kind: PictureKind) {
    const picture = itemPicture('Outfits', this.getDressIcon(id, kind)[0]);
    return picture ? ResourceManager.getInstance().getResourceFilePath(picture) : '';
  }

  resetSetting() {
    this._dressList = [];
    this._syncedDressConfig = false;
    this.unread.ids = [];
  }
}

async function readShipped(): Promise<DressItem[]> {
  try {
    const file = getAssetsPath(`${LOCAL_CONFIG_ASSETS_PATH}graphql_dressList_${GLOBAL.shortLang}.json`);
    return JSON.parse(await blob.fs.readFile(file, 'utf8')).dressList;
  } catch (error) {
    Log.e('There are no outfits yet : ', error);
    return [];
  }
}

onUserLeave(() => DressUpManager.getInstance().resetSetting());
onUserEnter(() => void DressUpManager.getInstance().load());
registerFetch('DressUpManager', () => DressUpManager.getInstance().init());
