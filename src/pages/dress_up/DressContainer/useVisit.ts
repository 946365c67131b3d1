import {useLayoutEffect, useState} from 'react';
import {DRESS_UP} from '#/common/Constants';
import {isHdMode, useDimensions} from '#/common/ScreenUtils';
import {DressUpManager} from '#/managers/DressUpManager';
import {FurnitureManager} from '#/managers/FurnitureManager';
import {RewardSystemManager} from '#/managers/RewardSystemManager';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {DataDB} from '#/service/DataDB';
import {SoundService, VoiceType} from '#/service/SoundService';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';
import {logFailure} from '#/utils/logFailure';
import {FURNITURE_TAB_ORDER, INIT_TAB_INDEX, PageType, SHOW_AREA, type DataState} from '../Provider';
import {furnitureTabKey, outfitTabKey} from '../DressScreen/tabs';
import {takeUnreadIds} from '../DressScreen/visit';
import {DressStore$} from '../Store';

/** Place of the tab with this furniture type or outfit part; the first one when there is none. */
function tabIndexOf(page: PageType, productType: number) {
  const index =
    page === PageType.Furniture
      ? FURNITURE_TAB_ORDER.indexOf(furnitureTabKey(productType))
      : Object.keys(DRESS_UP).indexOf(outfitTabKey(productType));
  return Math.max(0, index);
}

/** The red dot on the button that opens the wardrobe. */
const clearRedDot = () => (LocalStorageHelper.needShowDressUpdateRedDot = false);

function begin(state: DataState, page: PageType, productType: number | undefined, width: number) {
  if (!isHdMode()) state.showAreaState.set([width, (width * SHOW_AREA[1]) / SHOW_AREA[0]]);
  clearRedDot();
  state.pageTypeState.set(page);
  if (productType !== undefined) {
    DressStore$.tabIndex.set({...INIT_TAB_INDEX, [page]: tabIndexOf(page, productType)});
  }
}

/** Syncs coins, furniture and outfits with the server. After a failure the stored ones stay. */
function refresh() {
  const coins = RewardSystemManager.getInstance();
  coins.readCoins();
  void logFailure('The balance', () => coins.syncRemoteCurCoins());
  return Promise.all([
    logFailure('The furniture', () => FurnitureManager.getInstance().syncFurnitureData()),
    logFailure('The outfits', () => DressUpManager.getInstance().syncDressData()),
  ]);
}

function end({unReadIdsState, exposureFurnitureIdsRef, exposureDressUpIdsRef}: DataState, isCurrent: boolean) {
  const {Furniture, Outfits} = unReadIdsState.get();
  if (isCurrent) {
    FurnitureManager.getInstance().setUnReadFurnitureIds(Furniture);
    DressUpManager.getInstance().setUnReadDressIds(Outfits);
    if (!Furniture.length && !Outfits.length) clearRedDot();
  }
  AnalyticsModule.track('exposure_furniture', {ids: exposureFurnitureIdsRef.current});
  AnalyticsModule.track('exposure_dress', {ids: exposureDressUpIdsRef.current});
}

/**
 * Begins a visit on `page`, and ends it on unmount. `productType` chooses the first tab; without it the last one stays.
 * Returns how often the managers have been refreshed.
 */
export function useVisit(state: DataState, page: PageType, productType: number | undefined) {
  const {width} = useDimensions();
  const [refreshes, setRefreshes] = useState(0);
  // Before the first frame, so that it shows the right page.
  useLayoutEffect(() => {
    begin(state, page, productType, width);
    // Later changes of the parameters are ignored.
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, [state]);
  useLayoutEffect(() => SoundService.getInstance().hold(VoiceType.DRESS_BG), []);
  // Also a layout effect: after a change of user, this visit has to end before the next one begins.
  useLayoutEffect(() => {
    let isOpen = true;
    let isRefreshed = false;
    const isSameUser = DataDB.userStamp();
    async function update() {
      await refresh();
      if (!isOpen || !isSameUser()) return;
      isRefreshed = true;
      takeUnreadIds(state);
      setRefreshes(count => count + 1);
    }
    void update();
    return () => {
      isOpen = false;
      // Before the refresh this state lacks new rewards, so the managers keep their own lists.
      end(state, isRefreshed && isSameUser());
    };
  }, [state]);
  return refreshes;
}
