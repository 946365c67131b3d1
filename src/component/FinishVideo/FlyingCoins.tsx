import React from 'react';
import {Image, StyleSheet} from 'react-native';
import {Keyframes, type Keyframe} from '#/component/Keyframes';
import {pictures} from '#/resource/generated';

/** One coin for so many that were won, and never more than ten. */
const WORTH = 10;
const MOST = 10;
/** In ms. */
const FLIGHT = 800;
const INTERVAL = 80;

/** From the stars, which stand so far above and beside the purse, in a small arc to it. */
function pathOf(index: number, fall: number): Keyframe[] {
  const side = ((index % 3) - 1) * fall * 0.6;
  const at = (y: number, x: number, scale: number) => [{translateY: y}, {translateX: x}, {scale}];
  return [
    {opacity: 0, transform: at(-fall, side, 0.4)},
    {opacity: 1, transform: at(-fall * 1.14, side * 1.2, 1.1), at: 0.3},
    {opacity: 1, transform: at(0, 0, 0.9), at: 0.96},
    {opacity: 0, transform: at(0, 0, 0.9)},
  ];
}

/** Lie over the purse, into which they fall one after the other. `size` and `fall` are in points. */
export function FlyingCoins({won, size, fall}: {won: number; size: number; fall: number}) {
  const count = Math.min(MOST, Math.ceil(won / WORTH));
  return Array.from({length: count}, (_, i) => (
    <Keyframes
      key={i}
      frames={pathOf(i, fall)}
      duration={FLIGHT}
      delay={400 + i * INTERVAL}
      easing="ease-in"
      style={styles.coin}
    >
      <Image source={pictures.finish_coin.source} style={{width: size, height: size}} />
    </Keyframes>
  ));
}

const styles = StyleSheet.create({coin: {position: 'absolute', pointerEvents: 'none'}});
