import {scaleSize_portrait as scale} from '#/common/ScreenUtils';

/** Height of a skill's row, in design units. */
export const ROW = 105;

/**
 * Length of a row as the list reckons with it, so that it can jump to any row before the rows have been laid out. The
 * report's card under the last one is spread over the others.
 */
export const rowLength = (rows: number) => scale(ROW + (rows > 1 ? ROW / (rows - 1) : 0));
