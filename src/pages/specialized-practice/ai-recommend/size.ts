import {scaleSize} from '#/common/ScreenUtils';
import {HEIGHT} from './tracks';

/** Size of the card, in the units of its pictures. */
export const CARD = {width: 335, height: 190};

/** Converts a length of the card's pictures to points. */
export const unit = (length: number) => (length * scaleSize(345, 640)) / CARD.width;
/** Points for each unit of the tracks. */
export const trackUnit = () => unit(CARD.height) / HEIGHT;
