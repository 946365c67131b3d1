import React from 'react';
import {Image, StyleSheet} from 'react-native';
import {Keyframes, type Keyframe} from '#/component/Keyframes';
import {pictures} from '#/resource/generated';

/** One flying coin per `WORTH` won coins, and at most `MAX_COINS`. */
const WORTH = 10;
const MAX_COINS = 10;
/** In ms. */
const FLIGHT = 800;
const INTERVAL = 80;

/** A small arc from the stars to the purse. `fall` is the distance between them. */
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

/** Coins that fall into the purse one after the other. `size` and `fall` are in points. */
export function FlyingCoins({won, size, fall}: {won: number; size: number; fall: number}) {
  const count = Math.min(MAX_COINS, Math.ceil(won / WORTH));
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
