import {Dimensions} from 'react-native';
import {isHdMode} from './layout';
import {larger, type Size} from './measure';

/** Read once: a tablet that switches to HD during this start keeps the scale of its first render. */
const isHd = isHdMode();
let kept: Size = {width: 0, height: 0};

/** Scales a length of the design to the screen. The design has 375 × 667 points, or in HD 768 on the short side. */
export function scaleSize(length: number) {
  kept = [Dimensions.get('screen'), Dimensions.get('window')].reduce(larger, kept);
  const short = Math.min(kept.width, kept.height);
  const long = Math.max(kept.width, kept.height);
  return length * (isHd ? short / 768 : Math.min(long / 667, short / 375));
}
