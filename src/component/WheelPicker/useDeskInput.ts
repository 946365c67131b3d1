import type {RefObject} from 'react';
import type {View} from 'react-native';

/** Lets a mouse wheel and the arrow keys turn the wheel by whole rows. A phone has neither. */
export function useDeskInput(_wheel: RefObject<View | null>, _turnBy: (rows: number) => void) {}
