import type {ViewStyle} from 'react-native';

/** A browser would neither make room for a transformed fraction nor keep it from being cut off; it does for this. */
export const onBaseline = (fontSize: number) => ({verticalAlign: `${-fontSize / 1.2}px`}) as ViewStyle;
