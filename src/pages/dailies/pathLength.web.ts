import type {RefObject} from 'react';
import type {Path} from 'react-native-svg';

/** The library's web version does not measure paths; the element that it draws does. */
type Drawn = {elementRef?: RefObject<Partial<SVGPathElement> | null>};

export const pathLength = (path: Path | null) =>
  (path as unknown as Drawn | null)?.elementRef?.current?.getTotalLength?.() || 0;
