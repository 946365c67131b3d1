import {createContext, useContext, useState} from 'react';
import {makeMutable} from 'react-native-reanimated';
import {observable, useObserved, type Observable} from '#/common/observable';
import {isHdMode, scaleSize} from '#/common/ScreenUtils';
import {STORE_DRESS_LANDSCAPE_COLUMNS, STORE_DRESS_SYSTEM_SHOW_AREA} from '#/common/StorageKeys';
import type {FurnitureType} from '#/data/DataType';
import type {DressItem, FurnitureItem} from '#/data/types/dressUp';
import {DressUpManager} from '#/managers/DressUpManager';
import {FurnitureManager} from '#/managers/FurnitureManager';
import type {ToastPicture} from '#/managers/ToastManager';
import {DataDB} from '#/service/DataDB';
import {readOrDefault} from '#/service/storedRecords';
import {DEFAULT_COLUMNS, PageType, SHOW_AREA, SubFurnitureType} from './constants';

export * from './constants';

/** Width and height in points. */
export type Area = readonly [width: number, height: number];
/** A piece of the room. Where the kid has put no wall or floor, a built-in one stands in. */
export type RoomPiece = FurnitureItem & {is_default?: boolean; require_path?: ToastPicture};

/** What the exchange popup offers. */
export type PopupParam = (
  | {type: typeof PageType.Furniture; item?: FurnitureItem}
  | {type: typeof PageType.Outfits; item?: DressItem}
) & {
  /** Place in the item's tab. */
  index: number;
  hasEnoughCoins: boolean;
  buyFn?: () => void;
};

function storedArea(): Area {
  const [width, height] = readOrDefault<unknown[]>(
    STORE_DRESS_SYSTEM_SHOW_AREA,
    () => DataDB.getItemList(STORE_DRESS_SYSTEM_SHOW_AREA),
    [],
  ).map(Number);
  return width && height ? [width, height] : [scaleSize(SHOW_AREA[0]), scaleSize(SHOW_AREA[1])];
}

/** Each change is stored too, so that the next visit starts from it. */
function observableArea(): Observable<Area> {
  const area = observable(storedArea());
  return {
    ...area,
    set(next) {
      area.set(next);
      DataDB.setItemList(STORE_DRESS_SYSTEM_SHOW_AREA, area.get());
    },
  };
}

const storedColumns = () => (isHdMode() && Number(DataDB.getItem(STORE_DRESS_LANDSCAPE_COLUMNS))) || DEFAULT_COLUMNS;

const createState = () => ({
  pageTypeState: observable<PageType | undefined>(undefined),
  showAreaState: observableArea(),
  columnsState: observable(storedColumns()),
  /** The HD layout has been measured. */
  isLandscapeReadyState: observable(false),
  /** Of the top navigation, in points. */
  navigationHeightState: observable(0),
  isShowNotEnoughCoinsPopState: observable(false),
  isShowExchangePopState: observable(false),
  popupParamState: observable<PopupParam>({type: PageType.Furniture, hasEnoughCoins: false, index: 0}),
  /** The pieces in the room, including the built-in wall and floor. */
  usingFurnitureState: observable<RoomPiece[]>([]),
  /** The room before the current preview. */
  previousUsingFurnitureRef: {current: [] as RoomPiece[]},
  previewFurnitureTypeState: observable<FurnitureType | SubFurnitureType>(SubFurnitureType.blank),
  previewDressItemState: observable<DressItem | undefined>(undefined),
  /** By tab: the place of the item in use, or −1. */
  selectedDressIndexState: observable<Record<PageType, number[]>>({Furniture: [], Outfits: []}),
  exposureFurnitureIdsRef: {current: [] as number[]},
  exposureDressUpIdsRef: {current: [] as number[]},
  unReadIdsState: observable<Record<PageType, number[]>>({
    Furniture: FurnitureManager.getInstance().getUnReadFurnitureIds(),
    Outfits: DressUpManager.getInstance().getUnReadDressIds(),
  }),
  /** Place of the category pager, counted in tabs. */
  sharedProgress: makeMutable(0),
  /** True while the pager moves because of a press on a tab, not a swipe. */
  isManualPressRef: {current: false},
  /** The pager has made its first jump to the stored tab. The tab bar reads it on the animation thread. */
  isInitScrolledRef: makeMutable(false),
});
export type DataState = ReturnType<typeof createState>;

/** What the views of one visit share. */
export const useDataState = () => useState(createState)[0];

const Shared = createContext<DataState | undefined>(undefined);
export const DataStateProvider = Shared.Provider;

/** All of it, for code that reads and writes outside of rendering. */
export function useSharedState() {
  const state = useContext(Shared);
  if (!state) throw new Error('This view belongs into the wardrobe');
  return state;
}

type StateName = {
  [Name in keyof DataState]: DataState[Name] extends {subscribe: unknown} ? Name : never;
}[keyof DataState];
type ValueOf<Name extends StateName> = ReturnType<DataState[Name]['get']>;

const stateHook =
  <Name extends StateName>(name: Name) =>
  () => {
    const state = useSharedState()[name] as unknown as Observable<ValueOf<Name>>;
    return [useObserved(state), state.set] as const;
  };
const flagHook = (name: 'isShowNotEnoughCoinsPopState' | 'isShowExchangePopState') => () => {
  const flag = useSharedState()[name];
  return {value: useObserved(flag), setTrue: () => flag.set(true), setFalse: () => flag.set(false)};
};

export const usePageTypeState = stateHook('pageTypeState');
export const useShowAreaState = stateHook('showAreaState');
export const useColumnsState = stateHook('columnsState');
export const useIsLandscapeReadyState = stateHook('isLandscapeReadyState');
export const useNavigationHeightState = stateHook('navigationHeightState');
export const useIsShowNotEnoughCoinsPopState = flagHook('isShowNotEnoughCoinsPopState');
export const useIsShowExchangePopState = flagHook('isShowExchangePopState');
export const usePopupParamState = stateHook('popupParamState');
export const useUsingFurnitureState = stateHook('usingFurnitureState');
export const usePreviousUsingFurnitureRef = () => useSharedState().previousUsingFurnitureRef;
export const usePreviewFurnitureTypeState = stateHook('previewFurnitureTypeState');
export const usePreviewDressItemState = stateHook('previewDressItemState');
export const useSelectedDressIndexState = stateHook('selectedDressIndexState');
export const useExposureFurnitureIdsRef = () => useSharedState().exposureFurnitureIdsRef;
export const useExposureDressUpIdsRef = () => useSharedState().exposureDressUpIdsRef;
export const useUnReadIdsState = stateHook('unReadIdsState');
export const useSharedProgress = () => useSharedState().sharedProgress;
export const useIsManualPressRef = () => useSharedState().isManualPressRef;
export const useIsInitScrolledRef = () => useSharedState().isInitScrolledRef;
