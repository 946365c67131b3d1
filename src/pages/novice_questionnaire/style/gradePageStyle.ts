import type {EdgeInsets} from 'react-native-safe-area-context';
import {scaleSize_landscape, scaleSize_landscape_2x, scaleSize_portrait} from '#/common/ScreenUtils';

/** Scales a length, given as in the portrait design and as in the HD design. */
export const lengthsFor = (isLandscape: boolean) => ({
  box: (portrait: number, hd: number) => (isLandscape ? scaleSize_landscape_2x(hd) : scaleSize_portrait(portrait)),
  font: (portrait: number, hd: number) => (isLandscape ? scaleSize_landscape(hd) : scaleSize_portrait(portrait)),
});

/** In landscape the button is pinned to the corner, whatever the bottom inset. */
export const insetPadding = (isLandscape: boolean, {top, bottom}: EdgeInsets) => ({
  paddingTop: top,
  paddingBottom: isLandscape ? 0 : bottom,
});

/** What the grade question and the kindergarten question share. */
export function gradePageStyle(isLandscape: boolean) {
  const {box, font} = lengthsFor(isLandscape);
  const place = isLandscape
    ? ({position: 'absolute', right: box(0, 20), bottom: box(0, 37)} as const)
    : ({marginTop: 'auto', marginBottom: box(37, 0)} as const);
  return {
    page: {flex: 1, alignItems: 'center'},
    picture: {width: box(214, 134), height: box(74, 45), marginTop: box(100, 22), marginBottom: box(18, 14)},
    topic: {
      width: box(310, 310),
      marginBottom: box(4, 4),
      fontSize: font(24, 32),
      lineHeight: font(30, 32),
      color: 'black',
      textAlign: 'center',
    },
    next: {
      button: {...place, width: box(250, 140), height: box(55, 40), borderRadius: box(15, 10)},
      label: {fontSize: font(22, 30)},
    },
  } as const;
}
