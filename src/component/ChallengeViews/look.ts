import {scaleSize_landscape, scaleSize_portrait} from '#/common/ScreenUtils';
import type {RankEntry} from '#/data/types/challenges';

/** Background of the pages with a board. */
export const BOARD_BLUE = 'rgb(106, 127, 255)';

/** Popup cards use the same design in both layouts. On a landscape page they are larger by this factor. */
const LANDSCAPE_CARD = 1.3;
export const cardScale = (isLandscape: boolean) => (length: number) =>
  isLandscape ? scaleSize_landscape(LANDSCAPE_CARD * length) : scaleSize_portrait(length);

/** The server sends null or 0 for a kid without a place, and the pages start with -1. */
export const placeOf = ({rank}: Pick<RankEntry, 'rank'>) => (rank && rank > 0 ? rank : undefined);

/** For lists with a hundred rows: renders the first rows at once, and removes those far from the screen. */
export const boardWindow = {
  initialNumToRender: 7,
  windowSize: 5,
  removeClippedSubviews: true,
  showsVerticalScrollIndicator: false,
};

/** Free space below the last row of a list, in design units. */
export const LIST_END = 100;

/** In portrait the list is as wide as its parent. */
export const listWidth = (isLandscape: boolean) => (isLandscape ? {width: scaleSize_landscape(494)} : undefined);
