import type {TextStyle, ViewStyle} from 'react-native';
import {scaleSize} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';

export const DOTS = 35;

/** Styles of headers that change with the pages below them. Getters, because the lengths follow the layout. */
export const styles = {
  get dots(): ViewStyle {
    return {
      position: 'absolute',
      bottom: 0,
      width: scaleSize(DOTS),
      height: scaleSize(10),
      flexDirection: 'row',
      alignItems: 'center',
      gap: scaleSize(3),
    };
  },
  get title(): TextStyle {
    return {
      fontSize: scaleSize(18, 24),
      lineHeight: scaleSize(24, 32),
      color: colors.white,
      textShadowColor: 'rgba(31, 39, 62, 0.35)',
      textShadowOffset: {width: 0, height: 1},
      textShadowRadius: 2,
    };
  },
  get shadow(): ViewStyle {
    return {shadowOffset: {width: 0, height: 5}, shadowRadius: 10, shadowOpacity: 0.8};
  },
  blur: {position: 'absolute', top: 0, width: '100%', backgroundColor: 'transparent'} satisfies ViewStyle,
};
