import {scaleSize_portrait} from '#/common/ScreenUtils';

/** Size of the input field, in design units. */
export const FIELD = {width: 315, height: 60};

/** White that lets the sky through. */
export const veil = (opacity: number) => `rgba(255, 255, 255, ${opacity})`;

export const sizeOf = ({width, height}: {width: number; height: number}, factor = 1) => ({
  width: scaleSize_portrait(width * factor),
  height: scaleSize_portrait(height * factor),
});
