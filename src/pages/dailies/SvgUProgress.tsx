import React, {useEffect, useRef, useState} from 'react';
import {clamp} from 'es-toolkit';
import Reanimated, {useAnimatedProps, useSharedValue, withTiming} from 'react-native-reanimated';
import Svg, {Defs, LinearGradient, Path, Stop, type NumberProp} from 'react-native-svg';
import {useTimeout} from '#/hooks/useTimeout';
import {pathLength} from './pathLength';
import {U_PATH} from './tower';

const AnimatedPath = Reanimated.createAnimatedComponent(Path);

const TRACK = {d: 'M0,4H630a100,100,0,0,1,0,200H0', fill: 'none'};
const GRADIENT = 'u-progress-gradient';
/** Time after the first render until the native path can be measured, in ms. */
const MEASURE_DELAY = 200;
const TRANSITION = {duration: 500};

type Props = {
  /** Part of the path from its upper left end on: from 0 to 1, or a percentage above 1. */
  progress?: number;
  strokeWidth?: number;
  width?: NumberProp;
  height?: NumberProp;
};

/** A path in the shape of a lying U, filled as far as the progress goes. */
export function SvgUProgress({progress = 0.5, strokeWidth = 12, width = '100%', height = '100%'}: Props) {
  const share = clamp(progress > 1 ? progress / 100 : progress, 0, 1);
  const track = useRef<Path>(null);
  const [length, setLength] = useState(0);
  useTimeout(() => setLength(pathLength(track.current)), MEASURE_DELAY);

  const filled = useSharedValue(0);
  useEffect(() => {
    if (length) filled.value = withTiming(share, TRANSITION);
  }, [filled, length, share]);
  const dash = useAnimatedProps(() => ({strokeDashoffset: length * (1 - filled.value)}));

  const pen = {...TRACK, strokeWidth, strokeLinecap: 'round', strokeLinejoin: 'round'} as const;
  return (
    <Svg width={width} height={height} viewBox={`0 0 ${U_PATH.width} ${U_PATH.height}`}>
      <Defs>
        <LinearGradient id={GRADIENT} gradientUnits="userSpaceOnUse" x1={0} y1={0} x2={730} y2={0}>
          <Stop offset="0%" stopColor="rgb(254,220,69)" />
          <Stop offset="100%" stopColor="rgb(251,112,153)" />
        </LinearGradient>
      </Defs>
      <Path ref={track} {...pen} stroke="rgba(255,255,255,0.1)" />
      {/* Without a share, the round cap would still leave a dot. */}
      {length > 0 && share > 0 && (
        <AnimatedPath {...pen} stroke={`url(#${GRADIENT})`} strokeDasharray={[length, length]} animatedProps={dash} />
      )}
    </Svg>
  );
}

/** The same path as a plain band. */
export const OriginSvgUProgress = () => (
  <Svg width="100%" height="100%" viewBox="0 0 730 200">
    <Path
      d="M233,1120H863a100,100,0,0,0,0-200H233v200Zm0-190H863a90,90,0,0,1,0,180H233V930Z"
      transform="translate(-233 -920)"
      fill="rgba(255,255,255,0.1)"
      fillRule="evenodd"
    />
  </Svg>
);
