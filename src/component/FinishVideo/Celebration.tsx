import React, {type ReactNode} from 'react';
import {Image, StyleSheet, View} from 'react-native';
import Reanimated from 'react-native-reanimated';
import {scaleSize_portrait as unit, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {growIn, Keyframes} from '#/component/Keyframes';
import {HBase} from '#/component/StyledText/HBase';
import {pictures} from '#/resource/generated';
import {byLang} from '#/utils';
import {CoinAnimation} from './CoinAnimation';
import {FlyingCoins} from './FlyingCoins';
import type {FinishedVideo} from './payout';
import {usePayout} from './usePayout';

const ALL_STARS = 3;
/** Distance between the centres of the stars and the purse, in design units. */
const FALL = 152;

const popping = [
  {opacity: 0, transform: [{scale: 0.2}, {rotate: '-60deg'}]},
  {opacity: 1, transform: [{scale: 1.35}, {rotate: '8deg'}], at: 0.6},
  {opacity: 1, transform: [{scale: 1}, {rotate: '0deg'}]},
];

const settling = {transitionProperty: 'transform', transitionDuration: 300} as const;

function StarRow({star}: {star: number}) {
  const styles = useStyleSheet(makeStyles);
  return (
    <View
      accessibilityRole="image"
      accessibilityLabel={byLang(`得到 ${star} 颗星`, `${star} of ${ALL_STARS} stars`)}
      style={styles.stars}
    >
      {[1, 2, 3].map(place => (
        <View key={place} style={place === 2 && styles.raised}>
          <Image source={pictures.finish_star_missing.source} style={styles.star} />
          {place <= star && (
            <Keyframes frames={popping} duration={450} delay={place * 150} style={StyleSheet.absoluteFill}>
              <Image source={pictures.finish_star.source} style={styles.star} />
            </Keyframes>
          )}
        </View>
      ))}
    </View>
  );
}

/** Credits a watched video, and shows its stars and coins above the caller's buttons. */
export function Celebration({width, children, ...video}: FinishedVideo & {width: number; children: ReactNode}) {
  const {won, balance} = usePayout(video);
  const styles = useStyleSheet(makeStyles);
  return (
    <View style={styles.page}>
      <Image source={pictures.lesson_night_hd.source} resizeMode="cover" style={styles.night} />
      <Keyframes frames={growIn(0.8)} duration={250} style={[styles.card, {width}]}>
        <View style={styles.ground}>
          <Image source={pictures.finish_party.source} style={styles.party} />
        </View>
        <StarRow star={video.star} />
        <HBase style={styles.title}>
          {video.star >= ALL_STARS
            ? byLang('太棒了！', 'Well done!')
            : byLang('看完整段视频，能得 3 颗星', 'Watch it all to win 3 stars')}
        </HBase>
        <View style={[styles.won, won === 0 && styles.unseen]}>
          <Image source={pictures.finish_coin.source} style={styles.coin} />
          <HBase style={styles.count}>{won && `+${won}`}</HBase>
        </View>
        <Reanimated.View style={[styles.purse, settling, won === 0 && styles.filled]}>
          <View>
            <Image source={pictures.finish_coin.source} style={styles.smallCoin} />
            <FlyingCoins won={won} size={unit(22)} fall={unit(FALL)} />
          </View>
          <CoinAnimation coins={balance} />
        </Reanimated.View>
        <View style={styles.buttons}>{children}</View>
      </Keyframes>
    </View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    page: {flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: colors.night},
    night: {...StyleSheet.absoluteFill, width: '100%', height: '100%'},
    card: {alignItems: 'center', marginTop: unit(34)},
    ground: {
      ...StyleSheet.absoluteFill,
      alignItems: 'center',
      borderRadius: unit(28),
      borderBottomWidth: unit(6),
      borderColor: '#5634d6',
      backgroundColor: colors.violet,
      overflow: 'hidden',
    },
    party: {width: unit(420), height: unit(280)},
    stars: {flexDirection: 'row', marginTop: unit(-38), gap: unit(4)},
    raised: {top: unit(-12)},
    star: {width: unit(76), height: unit(76)},
    title: {marginTop: unit(6), fontSize: unit(21), lineHeight: unit(30), textAlign: 'center', color: colors.white},
    won: {flexDirection: 'row', alignItems: 'center', gap: unit(8), height: unit(44)},
    unseen: {opacity: 0},
    coin: {width: unit(32), height: unit(32)},
    count: {fontSize: unit(34), lineHeight: unit(44), color: colors.yellow},
    purse: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: unit(6),
      height: unit(30),
      marginTop: unit(4),
      paddingLeft: unit(4),
      paddingRight: unit(12),
      borderRadius: unit(15),
      backgroundColor: colors.white,
    },
    /** Moves the purse to where the won coins were. */
    filled: {transform: [{translateY: unit(-26)}, {scale: 1.3}]},
    smallCoin: {width: unit(22), height: unit(22)},
    buttons: {flexDirection: 'row', alignItems: 'center', marginTop: unit(18), marginBottom: unit(24)},
  });
