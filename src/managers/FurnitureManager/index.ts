import {compact, keyBy, once} from 'es-toolkit';
import {parse} from 'graphql';
import {
  STORE_FURNITURE_CONFIG_GRAPHQL,
  STORE_UNSENT_FURNITURE,
  STORE_UNSENT_SEEN_FURNITURE,
} from '#/common/StorageKeys';
import {AcquiredMethod, DecorationItemState} from '#/data/DataType';
import {ResourceInfoListKeyType} from '#/data/Enumerations';
import type {FurnitureItem, FurniturePurchase, FurnitureResource} from '#/data/types/dressUp';
import type {ResourceImageRef} from '#/data/types/resources';
import {ApolloManager} from '#/managers/ApolloManager';
import {toReply} from '#/managers/ApolloManager/operations/request';
import {thingsInUse} from '#/managers/DressUpManager/thingsInUse';
import {UnreadRewards} from '#/managers/DressUpManager/UnreadRewards';
import {dataOf, ResourceInfoListManager} from '#/managers/ResourceInfoListManager';
import {StoreManager} from '#/managers/StoreManager';
import {registerFetch} from '#/managers/TaskManager/registerFetch';
import {DataDB} from '#/service/DataDB';
import {storedRecords} from '#/service/storedRecords';
import {onUserEnter, onUserLeave} from '#/service/userChange';
import {changeFurniture} from '#/state/actions/UserActions';

const purchaseState = {
  query: parse('{furniturePurchaseState {id state is_alerted acquired_timestamp acquired_method}}'),
  field: 'furniturePurchaseState',
};
const furnitureInUse = {query: parse('{furnitureInUse {id_list}}'), field: 'furnitureInUse'};

const room = thingsInUse({
  storageKey: STORE_UNSENT_FURNITURE,
  send: ids => toReply(ApolloManager.getInstance().useFurniture(ids)),
  async fetch() {
    const answer = await ApolloManager.getInstance().commonQuery<{id_list: number[]}>(furnitureInUse);
    return Array.isArray(answer?.id_list) ? answer.id_list : undefined;
  },
  show: ids => FurnitureManager.getInstance().showInRoom(ids),
});

/** The furniture of the rabbit's room: which pieces there are, which the kid owns, and which stand in the room. */
export class FurnitureManager {
  static readonly getInstance = once(() => new FurnitureManager());

  private _furnitureList: FurnitureItem[] = [];
  /** The server has returned owned pieces since the last change of user. */
  private _syncedFurnitureConfig = false;
  private readonly unread = new UnreadRewards(STORE_UNSENT_SEEN_FURNITURE, ids =>
    ApolloManager.getInstance().setFurnitureAlerted(ids),
  );
  /** Counts the changes of what the kid owns and has seen, so that a reply requested before the latest one is dropped. */
  private acquisitions = 0;

  constructor() {
    this.load();
  }

  // ───── The list ─────

  async init() {
    this.initFurnitureList();
    void this.syncFurnitureData();
  }
  load() {
    this._furnitureList = storedRecords(DataDB.getCurrentUserKey() + STORE_FURNITURE_CONFIG_GRAPHQL);
    this.initFurnitureList();
  }
  private store() {
    DataDB.setUserItemList(STORE_FURNITURE_CONFIG_GRAPHQL, this._furnitureList);
  }

  /** The pieces whose pictures are on the device. */
  getFurnitureConfigList(): FurnitureItem[] {
    const records =
      ResourceInfoListManager.getInstance().getResourceInfoList(ResourceInfoListKeyType.Furniture_New) ?? [];
    return records.flatMap(record => {
      const data = dataOf<FurnitureResource>(record);
      // A copy, because the kid's purchase is stored in it.
      return data ? [{id: data.furniture_id, data: {...data}, version: record.version}] : [];
    });
  }
  /** New and changed pieces. A changed one gets its state with the next sync. */
  initFurnitureList() {
    const list = this._furnitureList;
    for (const piece of this.getFurnitureConfigList()) {
      const at = list.findIndex(({id}) => id === piece.id);
      if (at < 0) list.push(piece);
      else if (list[at]!.version < piece.version) list[at] = piece;
    }
  }

  async getFurnitureList() {
    if (!this._syncedFurnitureConfig) void this.syncFurnitureData();
    return this._furnitureList;
  }
  async getUsingFurnitureIds() {
    const ids = StoreManager.getInstance().getCurFurniture() ?? [];
    if (!ids.length) void this.syncFurnitureData();
    return ids;
  }

  // ───── The server ─────

  /** A failed request changes nothing. */
  async syncFurnitureData() {
    await Promise.all([this.syncPurchases(), room.sync()]);
  }

  private async syncPurchases(): Promise<void> {
    if (!this._furnitureList.length) return;
    const isSameUser = DataDB.userStamp();
    const {acquisitions} = this;
    const owned = await ApolloManager.getInstance().commonQuery<({id: number} & FurniturePurchase)[]>(purchaseState);
    if (!Array.isArray(owned) || !isSameUser()) return;
    if (acquisitions !== this.acquisitions) return await this.syncPurchases();
    const byId = keyBy(compact(owned), ({id}) => id);
    for (const piece of this._furnitureList) {
      const purchase: Partial<FurniturePurchase> = byId[piece.id] ?? {};
      const {state = DecorationItemState.NotExchanged, is_alerted, acquired_timestamp, acquired_method} = purchase;
      piece.data = {...piece.data, state, is_alerted, acquired_timestamp, acquired_method};
    }
    this.markPlaced();
    if (owned.length) this._syncedFurnitureConfig = true;
    this.unread.take(this._furnitureList.filter(isUnread).map(({id}) => id));
    this.store();
  }

  /**
   * Changes the records in place, because the wardrobe may be showing them. An owned piece in the room has a check
   * mark.
   */
  private markPlaced() {
    const inRoom = StoreManager.getInstance().getCurFurniture() ?? [];
    for (const {id, data} of this._furnitureList) {
      if (data.state) data.state = inRoom.includes(id) ? DecorationItemState.Dressed : DecorationItemState.Exchanged;
    }
  }

  showInRoom(ids: number[]) {
    StoreManager.getInstance().dispatch(changeFurniture(ids));
    this.markPlaced();
  }

  /** Throws if the server doesn't answer. A refusal returns `remaining_coins`, too. */
  async buyFurniture(id: number) {
    if (!Number.isInteger(id)) throw new TypeError(`There is no furniture ${id}`);
    const isSameUser = DataDB.userStamp();
    const answer = await ApolloManager.getInstance().commonMutate<{status?: number; remaining_coins: number}>({
      mutation: parse(`mutation {buyFurniture(furniture_id: ${id}) {status remaining_coins}}`),
      field: 'buyFurniture',
    });
    if (!answer) throw new Error('The furniture shop does not answer');
    const isSuccess = (answer.status ?? 0) > 0;
    if (isSuccess && isSameUser()) this.exchangeFurniture([id]);
    return {isSuccess, remaining_coins: answer.remaining_coins};
  }

  /** Replaces all pieces in the room. */
  changeFurnitures = room.choose;

  /** Marks the pieces as owned. */
  exchangeFurniture(ids: readonly number[]) {
    if (!ids.length) return;
    this.acquisitions++;
    for (const {id, data} of this._furnitureList) if (ids.includes(id)) data.state = DecorationItemState.Exchanged;
    this.store();
  }

  // ───── Unread rewards ─────

  getUnReadFurnitureIds = () => this.unread.ids;
  setUnReadFurnitureIds = (ids: number[]) => void (this.unread.ids = ids);
  readFurnitureIds(ids: readonly number[]) {
    this.acquisitions++;
    return this.unread.read(ids);
  }

  getFurnitureIcon(id: number, kind: keyof FurnitureResource['img'], at = 0): ResourceImageRef {
    const piece = this._furnitureList.find(item => item.id === id);
    return piece?.data.img?.[kind]?.[at] ?? {local: '', remote_url: ''};
  }

  resetSetting() {
    this._furnitureList = [];
    this._syncedFurnitureConfig = false;
    this.unread.ids = [];
  }
}

const isUnread = ({data: {is_show, state, acquired_method, is_alerted}}: FurnitureItem) =>
  (is_show || state !== DecorationItemState.NotExchanged) && acquired_method === AcquiredMethod.Reward && !is_alerted;

onUserLeave(() => FurnitureManager.getInstance().resetSetting());
onUserEnter(() => FurnitureManager.getInstance().load());
registerFetch('FurnitureManager', () => FurnitureManager.getInstance().init());
