import {scaleSize_landscape, scaleSize_portrait} from '#/common/ScreenUtils';
import type {RankEntry} from '#/data/types/challenges';

/** Ground of the pages with a board. */
export const BOARD_BLUE = 'rgb(106, 127, 255)';

/** Cards of popups are one drawing; on a landscape page it is this much larger, in that page's units. */
const LANDSCAPE_CARD = 1.3;
export const cardScale = (isLandscape: boolean) => (length: number) =>
  isLandscape ? scaleSize_landscape(LANDSCAPE_CARD * length) : scaleSize_portrait(length);

/** The server sends null or 0 for a kid without a place, and the pages start with -1. */
export const placeOf = ({rank}: Pick<RankEntry, 'rank'>) => (rank && rank > 0 ? rank : undefined);

/** Of lists with a hundred rows: the first ones come at once, and those far from the screen are taken out. */
export const boardWindow = {
  initialNumToRender: 7,
  windowSize: 5,
  removeClippedSubviews: true,
  showsVerticalScrollIndicator: false,
};

/** Free space below the last row of a list, in design units. */
export const LIST_END = 100;

/** On an upright page the list is as wide as its place. */
export const listWidth = (isLandscape: boolean) => (isLandscape ? {width: scaleSize_landscape(494)} : undefined);
