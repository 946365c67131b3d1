import type {ViewStyle} from 'react-native';

/**
 * Pages side by side, the neighbours of the middle one higher, smaller and paler. `progress` is a page's distance from
 * the middle, counted in pages; `left` is where the middle one begins. All lengths are in points.
 */
export const pageAnimation =
  ({width, lift, left}: {width: number; lift: number; left: number}) =>
  (progress: number): ViewStyle => {
    'worklet';
    const distance = Math.abs(progress);
    return {
      transform: [
        {translateX: left + progress * width},
        {translateY: -lift * distance},
        {scale: Math.max(0.7, 1 - 0.3 * distance)},
      ],
      zIndex: Math.max(0, width * (1 - distance)),
      opacity: Math.max(0.4, 1 - 0.6 * distance),
    };
  };
