import React, {memo, type ComponentType} from 'react';
import {Text, type TextProps} from 'react-native';
import {FONTS_NAME} from '#/common/Constants';
import {scaleSize_landscape, scaleSize_portrait, useStyleSheet} from '#/common/ScreenUtils';
import {H12, H13, H14, H15, H20, H24, H34} from '#/component';

/** The page's two designs share their views: these differ in unit, font and a few lengths. */
export type Design = {isHd: boolean};

/** Returns the view for both designs, the portrait one first. */
export function inBothDesigns<ViewProps extends object>(View: ComponentType<ViewProps & Design>) {
  const inDesign = (isHd: boolean) => memo((props: ViewProps) => <View {...props} isHd={isHd} />);
  return [inDesign(false), inDesign(true)] as const;
}

export const unitOf = (isHd: boolean) => (isHd ? scaleSize_landscape : scaleSize_portrait);

/** A hook for the sheet of either design. */
export function makeSheets<Sheet>(make: (unit: (length: number) => number, isHd: boolean) => Sheet) {
  const portrait = () => make(scaleSize_portrait, false);
  const hd = () => make(scaleSize_landscape, true);
  return function useSheet(isHd: boolean) {
    return useStyleSheet(isHd ? hd : portrait);
  };
}

const portraitTexts = {12: H12, 13: H13, 14: H14, 15: H15, 20: H20, 24: H24, 34: H34};

type Props = TextProps & Design & {size: keyof typeof portraitTexts; hdSize?: number};

/** In HD the display font in every language, else the text style of this size. */
export function DetailText({isHd, size, hdSize = size, style, ...rest}: Props) {
  const Portrait = portraitTexts[size];
  if (!isHd) return <Portrait {...rest} style={style} />;
  return <Text {...rest} style={[style, {fontFamily: FONTS_NAME.fzy4jw, fontSize: scaleSize_landscape(hdSize)}]} />;
}
