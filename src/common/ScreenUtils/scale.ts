import {isTablet} from 'react-native-device-info';
import {isHdMode} from '../../../common/layout';
import {getFactors} from './size';

/** One length for each layout and kind of device; 0 counts as missing, and the nearest other one is taken. */
export interface LengthByLayout {
  portrait?: number;
  landscape?: number;
  tablePortrait?: number;
  tableLandscape?: number;
}

/** Length of the landscape design. */
export const scaleSize_landscape = (length: number) => length * getFactors().landscape;
/** Length of a landscape design that was drawn at half the size. */
export const scaleSize_landscape_2x = (length: number) => 2 * scaleSize_landscape(length);
/** Length of the portrait design; in HD that design is as high as the screen. */
export const scaleSize_portrait = (length: number) => length * getFactors().inset;
export {scaleSize_portrait as scaleSize_portrait_real};

function pick({portrait, landscape, tablePortrait, tableLandscape}: LengthByLayout) {
  if (isHdMode()) return (isTablet() && (tableLandscape || landscape || tablePortrait)) || landscape || portrait || 0;
  return (isTablet() && (tablePortrait || portrait || tableLandscape)) || portrait || landscape || 0;
}

/** Length of the running layout's design. `hdValue` counts in HD only, beside a plain number. */
export function scaleSize(value: number | LengthByLayout, hdValue?: number) {
  const scaleLayout = isHdMode() ? scaleSize_landscape : scaleSize_portrait;
  if (typeof value === 'object') return scaleLayout(pick(value));
  return scaleLayout(isHdMode() ? (hdValue ?? value) : value);
}

/** Length of the running layout's design; a plain number only. */
export const scale = (length: number) => scaleSize(length);
/** The same for a transform's scale factor, where the transformed view is laid out in unscaled units. */
export {scale as scaleSizeForFloat};

/** Smaller on a tablet, whose upright screen is wide for its height. */
export const scaleSize_portrait_novice_question = (length: number) =>
  scaleSize_portrait(length) * (isTablet() ? 0.75 : 1);

/** Cards designed for a phone, which stand a little larger on the landscape design. */
export const scaleOnePointSix = (length: number) =>
  isHdMode() ? 1.6 * scaleSize_landscape(length) : scaleSize_portrait(length);
