import {difference} from 'es-toolkit';
import type {FurnitureItem} from '#/data/types/dressUp';
import {partOf} from '#/managers/DressUpManager';
import {FurnitureManager} from '#/managers/FurnitureManager';
import {RewardSystemManager} from '#/managers/RewardSystemManager';
import {StoreManager} from '#/managers/StoreManager';
import {Strings} from '#/resource/Strings';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {newest} from '#/utils';
import {DateFormatter, PageType, SubFurnitureType, type RoomPiece} from '../Provider';
import {purchase} from './purchase';
import {fixedOrder, replacePiece} from './room';
import {
  countOwned,
  findSelected,
  furnitureKind,
  isOwned,
  itemsOf,
  markInUse,
  sortIntoTabs,
  unseenIn,
  type Tabs,
} from './tabs';
import type {Visit} from './visit';

/** "2026-03-02"; records of old resource lists carry no time. */
function versionText(version: unknown) {
  const time = Number(version);
  return time > 0 ? DateFormatter.format(time).replaceAll('/', '-') : 'null';
}
const placedIds = () => StoreManager.getInstance().getCurFurniture() ?? [];
const roomOf = (lists: Tabs<FurnitureItem>) => fixedOrder(itemsOf(lists).filter(({id}) => placedIds().includes(id)));
const ownIds = (room: RoomPiece[]) => room.filter(({is_default}) => !is_default).map(({id}) => id);

/** The rabbit's room and the furniture shop. */
export function furniturePage(visit: Visit) {
  const {state, furniture: tabs, markStateAsRead} = visit;
  const manager = FurnitureManager.getInstance();
  const loads = {current: 0};

  async function initFurnitureData() {
    const isLatest = newest(loads);
    const list = await manager.getFurnitureList();
    if (!isLatest() || !visit.isOpen) return;

    markInUse(list, placedIds(), furnitureKind);
    const offered = list.filter(({data}) => data.is_show || isOwned(data));
    const loaded = sortIntoTabs(offered, state.unReadIdsState.get().Furniture, furnitureKind);
    tabs.set(loaded);
    showInUse();
    markStateAsRead(PageType.Furniture, unseenIn(roomOf(loaded), furnitureKind));
  }

  function showInUse() {
    const lists = tabs.get();
    if (!lists) return;
    markInUse(itemsOf(lists), placedIds(), furnitureKind);
    state.selectedDressIndexState.set(all => ({...all, Furniture: findSelected(lists, placedIds())}));
    state.usingFurnitureState.set(roomOf(lists));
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

  function changeFurniture(item: FurnitureItem) {
    const lists = tabs.get();
    if (!lists) return;
    visit.isTouched = true;
    markStateAsRead(PageType.Furniture, unseenIn([item], furnitureKind));
    const before = roomOf(lists);
    const isPutIn = !placedIds().includes(item.id);
    const room = isPutIn ? replacePiece(before, item) : before.filter(({id}) => id !== item.id);
    // Pieces that only a newer catalogue has stay in the room, except in this one's place.
    const unknown = difference(placedIds(), ownIds(itemsOf(lists))).filter(id => partOf(id) !== partOf(item.id));
    void manager.changeFurnitures([...unknown, ...ownIds(room)]);
    showInUse();
    visit.showStarEffectType.set(isPutIn ? item.data.type : SubFurnitureType.blank);
    AnalyticsModule.clickEvent({eventName: 'Change_Furniture', eventDetail: String(item.id)});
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
      use: () => changeFurniture(item),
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

  return {initData: initFurnitureData, showInUse, onPressFurniture, unmount};
}
