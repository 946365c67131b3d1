import {StyleSheet} from 'react-native';
import {FIRST_DEMO_LEVEL} from '#/common/Constants';
import {scaleSize, scaleSize_portrait} from '#/common/ScreenUtils';
import {byLang} from '#/utils';

/** Of the cards and the level bar, in design units. */
export const PATH_WIDTH = 335;

/** "第 3 单元"; the units of a demo level have no numbers. */
export const unitNumber = (levelId: number, index: number) =>
  levelId < FIRST_DEMO_LEVEL ? byLang(`第 ${index + 1} 单元`, `Unit ${index + 1}`) : '';

/** One sheet for all rows of a kind, made at its first use and again when the scale has changed. */
export function sharedStyles<Styles extends StyleSheet.NamedStyles<Styles>>(
  factory: (size: typeof scaleSize, portrait: typeof scaleSize_portrait) => Styles,
) {
  let made: {unit: number; styles: Styles} | undefined;
  return () => {
    const unit = scaleSize(1);
    if (made?.unit !== unit) made = {unit, styles: StyleSheet.create(factory(scaleSize, scaleSize_portrait))};
    return made.styles;
  };
}
