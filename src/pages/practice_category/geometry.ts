import {scaleSize_portrait as scale} from '#/common/ScreenUtils';

/** Height of a skill's row, in design units. */
export const ROW = 105;

/**
 * Estimated length of a row, with which the list can scroll to any row before it is laid out. The height of the
 * report's card, below the last row, is distributed over the rows.
 */
export const rowLength = (rows: number) => scale(ROW + (rows > 1 ? ROW / (rows - 1) : 0));
