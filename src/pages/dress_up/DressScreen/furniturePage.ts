import {uniq} from 'es-toolkit';
import {DecorationItemState} from '#/data/DataType';
import type {FurnitureItem} from '#/data/types/dressUp';
import {FurnitureManager} from '#/managers/FurnitureManager';
import {RewardSystemManager} from '#/managers/RewardSystemManager';
import {StoreManager} from '#/managers/StoreManager';
import {Strings} from '#/resource/Strings';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {newest} from '#/utils';
import {DateFormatter, PageType, SubFurnitureType, type RoomPiece} from '../Provider';
import {purchase} from './purchase';
import {fixedOrder, replacePiece} from './room';
import {countOwned, findSelected, furnitureKind, isOwned, isReward, sortIntoTabs, toggleItem, type Tabs} from './tabs';
import type {Visit} from './visit';

const {Exchanged, Dressed} = DecorationItemState;

/** "2026-03-02"; records of old resource lists carry no time. */
function versionText(version: unknown) {
  const time = Number(version);
  return time > 0 ? DateFormatter.format(time).replaceAll('/', '-') : 'null';
}
const ownIds = (room: RoomPiece[]) => room.filter(({is_default}) => !is_default).map(({id}) => id);

/** The rabbit's room and the furniture shop. */
export function furniturePage(visit: Visit) {
  const {state, furniture: tabs, markStateAsRead} = visit;
  const manager = FurnitureManager.getInstance();
  const loads = {current: 0};

  async function initFurnitureData() {
    const isLatest = newest(loads);
    const list = await manager.getFurnitureList();
    const placed = StoreManager.getInstance().getCurFurniture() ?? [];
    const inUse = placed.length ? placed : await manager.getUsingFurnitureIds();
    if (!isLatest() || !visit.isOpen) return;

    const offered = list.filter(({data}) => data.is_show || isOwned(data));
    const room = offered.filter(({id}) => inUse.includes(id));
    for (const {id, data} of offered) {
      if (placed.includes(id)) data.state = Dressed;
      // A piece can have left the room on another device.
      else if (inUse.includes(id) || data.state === Dressed) data.state = Exchanged;
    }
    const loaded = sortIntoTabs(offered, state.unReadIdsState.get().Furniture, furnitureKind);
    tabs.set(loaded);
    state.selectedDressIndexState.set(all => ({...all, Furniture: findSelected(loaded, placed)}));
    state.usingFurnitureState.set(fixedOrder(room));
    void markStateAsRead(PageType.Furniture, uniq(room.filter(({data}) => isReward(data)).map(({id}) => id)));
  }

  function onPressFurniture(item: FurnitureItem, index: number) {
    // A quick second tap comes before the popup covers the shop.
    visit.endPreview();
    if (isOwned(item.data)) return changeFurniture(item);
    const room = state.usingFurnitureState.get();
    state.previousUsingFurnitureRef.current = room;
    state.usingFurnitureState.set(replacePiece(room, item));
    state.previewFurnitureTypeState.set(item.data.type);
    state.popupParamState.set({
      type: PageType.Furniture,
      item,
      index,
      hasEnoughCoins: (StoreManager.getInstance().getCurCoins() ?? 0) >= item.data.cost,
      buyFn: () => void buyFurniture(item),
    });
    return state.isShowExchangePopState.set(true);
  }

  /** From the store: the server's room can have come since the page was loaded. */
  function currentRoom({data}: Tabs<FurnitureItem>) {
    const placed = StoreManager.getInstance().getCurFurniture() ?? [];
    const room = Object.values(data).flatMap(pieces => pieces.filter(({id}) => placed.includes(id)));
    return room.length ? fixedOrder(room) : state.usingFurnitureState.get();
  }

  function changeFurniture(item: FurnitureItem) {
    const lists = tabs.get();
    if (!lists) return;
    visit.isTouched = true;
    if (isReward(item.data) && !item.data.is_alerted) void markStateAsRead(PageType.Furniture, [item.id]);
    const all = state.selectedDressIndexState.get();
    const {isPutOn, selected} = toggleItem(lists, all.Furniture, {item, kind: furnitureKind});
    const before = currentRoom(lists);
    const room = isPutOn ? replacePiece(before, item) : fixedOrder(before.filter(({id}) => id !== item.id));
    state.usingFurnitureState.set(room);
    visit.showStarEffectType.set(isPutOn ? item.data.type : SubFurnitureType.blank);
    void manager.changeFurnitures(ownIds(room));
    AnalyticsModule.clickEvent({eventName: 'Change_Furniture', eventDetail: String(item.id)});
    state.selectedDressIndexState.set({...all, Furniture: selected});
  }

  async function buyFurniture(item: FurnitureItem) {
    const {type: furniture_type, cost} = item.data;
    let coins = NaN;
    await purchase(visit, {
      eventName: 'buy_furniture',
      properties: {furniture_id: item.id, furniture_type, cost, version: versionText(item.version)},
      async buy() {
        const {isSuccess, remaining_coins} = await manager.buyFurniture(item.id);
        coins = remaining_coins;
        return isSuccess;
      },
      refusal: 'is not success',
      sync: () => manager.syncFurnitureData(),
      pay() {
        const rewards = RewardSystemManager.getInstance();
        rewards.updateLocalCurCoins(rewards.readCoins() - cost);
        rewards.takeServerCoins(coins);
      },
      use() {
        // A sync can have replaced the manager's record during the purchase.
        item.data.state = Exchanged;
        changeFurniture(item);
      },
      texts: {success: Strings.dress_exchange_success, failure: Strings.dress_exchange_fail},
    });
  }

  function unmount(stay_duration: number) {
    AnalyticsModule.trackViewScreen('FurniturePage', 'FurniturePage', {stay_duration});
    AnalyticsModule.track('current_furniture', {
      using_furniture_sum: ownIds(state.usingFurnitureState.get()).length,
      furniture_type_sum: countOwned(tabs.get() ?? {data: {}, keys: []}, furnitureKind, key => Number(key) / 1000 - 10),
    });
  }

  return {initData: initFurnitureData, onPressFurniture, unmount};
}
