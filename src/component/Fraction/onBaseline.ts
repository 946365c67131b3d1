import type {ViewStyle} from 'react-native';
import {platform} from '../../../common/platform';

/** Aligns the bar of a fraction in running text with the middle of the digits beside it. */
export const onBaseline = (fontSize: number): ViewStyle => ({
  transform: [{translateY: platform.name === 'ios' ? -fontSize / 2 : fontSize / 1.2}],
});
