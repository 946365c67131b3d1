import type {ViewStyle} from 'react-native';

/** In a browser a transformed fraction would get no space of its own and could be cut off. */
export const onBaseline = (fontSize: number) => ({verticalAlign: `${-fontSize / 1.2}px`}) as ViewStyle;
