import {isTablet} from 'react-native-device-info';
import {isHdMode} from '../../../common/layout';
import {getFactors} from './size';

/** Lengths by layout and type of device. If one is missing or 0, the closest other one is used. */
interface LengthByLayout {
  portrait?: number;
  landscape?: number;
  tablePortrait?: number;
  tableLandscape?: number;
}

/** Scales a length of the landscape design. */
export const scaleSize_landscape = (length: number) => length * getFactors().landscape;
/** Scales a length of a landscape design that was drawn at half size. */
export const scaleSize_landscape_2x = (length: number) => 2 * scaleSize_landscape(length);
/** Scales a length of the portrait design. In HD, that design is as high as the screen. */
export const scaleSize_portrait = (length: number) => length * getFactors().inset;
export {scaleSize_portrait as scaleSize_portrait_real};

function pick({portrait, landscape, tablePortrait, tableLandscape}: LengthByLayout) {
  if (isHdMode()) return (isTablet() && (tableLandscape || landscape || tablePortrait)) || landscape || portrait || 0;
  return (isTablet() && (tablePortrait || portrait || tableLandscape)) || portrait || landscape || 0;
}

/** Scales a length of the current layout's design. `hdValue` replaces a plain number in HD. */
export function scaleSize(value: number | LengthByLayout, hdValue?: number) {
  const scaleLayout = isHdMode() ? scaleSize_landscape : scaleSize_portrait;
  if (typeof value === 'object') return scaleLayout(pick(value));
  return scaleLayout(isHdMode() ? (hdValue ?? value) : value);
}

/** Like `scaleSize`, for plain numbers only. */
export const scale = (length: number) => scaleSize(length);
/** The same for a transform's scale factor, where the transformed view is laid out in unscaled units. */
export {scale as scaleSizeForFloat};

/** Smaller on a tablet, whose portrait screen is wide for its height. */
export const scaleSize_portrait_novice_question = (length: number) =>
  scaleSize_portrait(length) * (isTablet() ? 0.75 : 1);

/** For cards designed for a phone, which are slightly larger in the landscape design. */
export const scaleOnePointSix = (length: number) =>
  isHdMode() ? 1.6 * scaleSize_landscape(length) : scaleSize_portrait(length);
