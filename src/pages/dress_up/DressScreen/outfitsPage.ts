import {DressType} from '#/data/DataType';
import type {DressItem} from '#/data/types/dressUp';
import {GLOBAL} from '#/common/Global';
import {DressUpManager, REGISTER_REWARD} from '#/managers/DressUpManager';
import {RewardSystemManager} from '#/managers/RewardSystemManager';
import {RootPopUpManager} from '#/managers/RootPopUpManager';
import {StoreManager} from '#/managers/StoreManager';
import {Strings} from '#/resource/Strings';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {newest} from '#/utils';
import {PageType} from '../Provider';
import {purchase} from './purchase';
import {
  countOwned,
  findSelected,
  isOwned,
  itemsOf,
  markInUse,
  outfitKind,
  outfitTabKey,
  sortIntoTabs,
  unseenIn,
} from './tabs';
import type {Visit} from './visit';

const wornIds = () => StoreManager.getInstance().getCurDress() ?? [];

/** The rabbit's clothes. */
export function outfitsPage(visit: Visit) {
  const {state, outfits: tabs, markStateAsRead} = visit;
  const manager = DressUpManager.getInstance();
  const loads = {current: 0};

  async function initDressData() {
    const isLatest = newest(loads);
    const known = new Set(manager.getDressIdList());
    const list = (await manager.getDressList()).filter(({id}) => known.has(id));
    if (!isLatest() || !visit.isOpen) return;

    markInUse(list, wornIds(), outfitKind);
    const offered = list.filter(item => item.type !== DressType.NOT_FOR_SALE || isOwned(item));
    tabs.set(sortIntoTabs(offered, state.unReadIdsState.get().Outfits, outfitKind));
    showInUse();
    const worn = list.filter(({id}) => wornIds().includes(id));
    markStateAsRead(PageType.Outfits, unseenIn(worn, outfitKind));
  }

  function showInUse() {
    const lists = tabs.get();
    if (!lists) return;
    markInUse(itemsOf(lists), wornIds(), outfitKind);
    state.selectedDressIndexState.set(all => ({...all, Outfits: findSelected(lists, wornIds())}));
  }

  function onPressDress(item: DressItem, index: number) {
    if (item.id === REGISTER_REWARD && !StoreManager.getInstance().getIsRegisteredUser()) {
      GLOBAL.callbackList.dressPageRegister = () => void initDressData();
      RootPopUpManager.getInstance().showDressRegister();
      return AnalyticsModule.clickEvent({eventName: 'Register_Entry', eventDetail: 'Dress_Item'});
    }
    if (isOwned(item)) return changeDress(item);
    if (item.id === REGISTER_REWARD) return void buyDress(item);
    state.popupParamState.set({
      type: PageType.Outfits,
      item,
      index,
      hasEnoughCoins: (StoreManager.getInstance().getCurCoins() ?? 0) >= item.cost,
      buyFn: () => void buyDress(item),
    });
    state.previewDressItemState.set(item);
    return state.isShowExchangePopState.set(true);
  }

  function changeDress(item: DressItem) {
    visit.isTouched = true;
    markStateAsRead(PageType.Outfits, unseenIn([item], outfitKind));
    const id = wornIds().includes(item.id) ? Number(outfitTabKey(item.part)) : item.id;
    AnalyticsModule.clickEvent({eventName: 'Change_Dress', eventDetail: String(id)});
    visit.playActiveAnimation.set(true);
    manager.changeDress(id);
    showInUse();
  }

  async function buyDress(item: DressItem) {
    const isGift = item.id === REGISTER_REWARD;
    await purchase(visit, {
      eventName: 'buy_dress',
      properties: {dress_id: item.id, dress_type: item.type, cost: item.cost},
      buy: () => manager.buyDress(item.id),
      refusal: 'response is not success',
      sync: () => manager.syncDressData(),
      pay: () => RewardSystemManager.getInstance().showPaidCoins(-item.cost),
      use: () => changeDress(item),
      texts: {
        success: isGift ? Strings.dress_congrats : Strings.dress_exchange_success,
        failure: isGift ? Strings.dress_reward_fail : Strings.dress_exchange_fail,
      },
    });
  }

  function unmount(stay_duration: number) {
    AnalyticsModule.trackViewScreen('DressPage', 'DressPage', {stay_duration});
    AnalyticsModule.track('current_dress', {
      using_dress_sum: StoreManager.getInstance().getCurDress()?.length ?? 0,
      dress_type_sum: countOwned(tabs.get() ?? {data: {}, keys: []}, outfitKind, key => Number(key) / 1000),
    });
  }

  return {initData: initDressData, showInUse, onPressDress, unmount};
}
