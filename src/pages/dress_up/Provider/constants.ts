import {PageType} from '#/data/Enumerations';

export {FURNITURE_TAB_ORDER, FURNITURE_TYPE_DISPLAY_ORDER, PageType, SubFurnitureType} from '#/data/Enumerations';

// Lengths are in design units, durations in ms.

/** Width and height of the rabbit's stage or room. */
export const SHOW_AREA: readonly [width: number, height: number] = [375, 300];
export const DEFAULT_COLUMNS = 3;
export const INIT_TAB_INDEX: Readonly<Record<PageType, number>> = {Furniture: 0, Outfits: 0};

/** Ground of the navigation, like the sky over the rabbit's stage. */
export const NIGHT = '#3b2b93';
/** `third`: ground of the category pages; `fifth`: ground of a cell. */
const SHOP = {third: '#7a62e6', fifth: '#f6f3ff'};
export const DressSystemMap: Record<PageType, {color: typeof SHOP; animationDuration: number}> = {
  [PageType.Furniture]: {color: SHOP, animationDuration: 500},
  [PageType.Outfits]: {color: SHOP, animationDuration: 500},
};

/** Width of a cell. */
export const ITEM_LENGTH = {portrait: 100, landscape: 124};
export const ITEM_SPACING = 15;
export const ROWS = 4;

export const TAB_HEIGHT = 50;
export const TAB_ITEM_WIDTH = 50;
export const TAB_PADDING_WIDTH = 15;
/** From one tab to the next. */
export const TAB_ITEM_TOTAL_WIDTH = 60;
export const PORTRAIT_TABLET_OFFSET = 0;

/** "2026/03/02" */
export const DateFormatter = new Intl.DateTimeFormat('zh-CN', {year: 'numeric', month: '2-digit', day: '2-digit'});
