import {StyleSheet} from 'react-native';
import {scaleSize_portrait as scale} from '#/common/ScreenUtils';
import {ROW} from './geometry';

/** Shared by the cards of the skills and that of the report. */
export const makeCardStyles = () =>
  StyleSheet.create({
    row: {height: scale(ROW), flexDirection: 'row', alignItems: 'center'},
    line: {width: scale(42), height: scale(ROW), alignItems: 'center'},
    box: {
      width: scale(300),
      height: scale(90),
      flexDirection: 'row',
      alignItems: 'center',
      gap: scale(10),
      paddingHorizontal: scale(12),
      borderTopLeftRadius: scale(16),
      borderBottomLeftRadius: scale(16),
      borderTopRightRadius: scale(34),
      borderBottomRightRadius: scale(34),
      overflow: 'hidden',
    },
    column: {flex: 1, gap: scale(7)},
  });
