import React, {useState} from 'react';
import {Text} from 'react-native';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {appFont} from '#/common/appFont';
import {useTimeout} from '#/hooks/useTimeout';

/** Flight time of the coins, in ms. */
const FLIGHT = 1500;

/** A balance that never decreases, and increases only after the coins have arrived. */
export function CoinAnimation({coins}: {coins: number}) {
  const [highest, setHighest] = useState(coins);
  const [shown, setShown] = useState(coins);
  if (coins > highest) setHighest(coins);
  useTimeout(() => setShown(highest), FLIGHT, highest);
  return (
    <Text numberOfLines={1} style={useStyleSheet(makeStyle)}>
      {shown}
    </Text>
  );
}

const makeStyle = () => ({
  fontFamily: appFont(),
  fontSize: scaleSize(15),
  lineHeight: scaleSize(20),
  color: '#323232',
});
