import type {Path} from 'react-native-svg';

/** Length of a drawn path in the units of its view box; 0 while it is not drawn. */
export const pathLength = (path: Path | null) => path?.getTotalLength() || 0;
