import {observable} from '#/common/observable';
import type {FurnitureType} from '#/data/DataType';
import type {DressItem, FurnitureItem} from '#/data/types/dressUp';
import {DressUpManager} from '#/managers/DressUpManager';
import {FurnitureManager} from '#/managers/FurnitureManager';
import {ToastManager} from '#/managers/ToastManager';
import {PageType, SubFurnitureType, type DataState} from '../Provider';
import type {Tabs} from './tabs';

/** Ends a preview: the rabbit shows again, and the room is as before. */
export function endPreview(state: DataState) {
  const {current: room} = state.previousUsingFurnitureRef;
  if (state.previewFurnitureTypeState.get() !== SubFurnitureType.blank) state.usingFurnitureState.set(room);
  state.isShowExchangePopState.set(false);
  state.previewFurnitureTypeState.set(SubFurnitureType.blank);
  state.previewDressItemState.set(undefined);
}

export function takeUnreadIds(state: DataState) {
  state.unReadIdsState.set({
    Furniture: FurnitureManager.getInstance().getUnReadFurnitureIds(),
    Outfits: DressUpManager.getInstance().getUnReadDressIds(),
  });
}

/** What both pages of one visit share, beside the state of their views. */
export const beginVisit = (state: DataState) => ({
  state,
  furniture: observable<Tabs<FurnitureItem> | undefined>(undefined),
  outfits: observable<Tabs<DressItem> | undefined>(undefined),
  /** The type whose piece in the room sparkles. */
  showStarEffectType: observable<FurnitureType | SubFurnitureType>(SubFurnitureType.blank),
  /** Asks the floor for one run of its lights. */
  playActiveAnimation: observable(false),
  isOpen: true,
  isBuying: false,
  /** The kid has bought or changed something since the page was loaded. A preview does not count. */
  isTouched: false,
  /** The managers have newer lists than the page shows. */
  isOutdated: observable(false),
  endPreview: () => endPreview(state),

  markStateAsRead(page: PageType, ids: number[]) {
    if (!ids.length) return;
    const left =
      page === PageType.Furniture
        ? FurnitureManager.getInstance().readFurnitureIds(ids)
        : DressUpManager.getInstance().readDressIds(ids);
    state.unReadIdsState.set(all => ({...all, [page]: left}));
  },

  close() {
    this.isOpen = false;
    // The loading toast would block the next screen.
    if (this.isBuying) ToastManager.getInstance().hideInstantly();
  },
});
export type Visit = ReturnType<typeof beginVisit>;
