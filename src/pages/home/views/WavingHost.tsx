import React, {memo} from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {scaleSize_portrait, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {bob, Keyframes} from '#/component/Keyframes';
import {HBase} from '#/component/StyledText/HBase';
import {pictures} from '#/resource/generated';
import {byLang} from '#/utils';

/** Two waves, then a pause. */
const WAVE = [14, 36, 4, 36, 4, 14, 14, 14].map(turn => ({transform: [{rotate: `${turn}deg`}]}));

/** The rabbit on its cloud, which waves to the kid. */
export const WavingHost = memo(function WavingHost() {
  const styles = useStyleSheet(makeStyles);
  return (
    <View style={styles.scene}>
      <View style={styles.bubble}>
        <View style={styles.tip} />
        <HBase style={styles.words}>{byLang('一起来闯关吧！', 'Let’s play maths!')}</HBase>
      </View>
      <Keyframes frames={bob(scaleSize_portrait(4))} duration={1800} loop="alternate">
        <Keyframes frames={WAVE} duration={2400} loop style={styles.arm}>
          <Image source={pictures.home_host_arm.source} style={styles.host} />
        </Keyframes>
        <Image source={pictures.home_host.source} style={styles.host} />
      </Keyframes>
    </View>
  );
});

const makeStyles = () =>
  StyleSheet.create({
    scene: {flexDirection: 'row', alignItems: 'flex-start', pointerEvents: 'none'},
    bubble: {
      height: scaleSize_portrait(33),
      marginTop: scaleSize_portrait(18),
      marginRight: scaleSize_portrait(-12),
      paddingHorizontal: scaleSize_portrait(13),
      justifyContent: 'center',
      borderRadius: scaleSize_portrait(14),
      backgroundColor: colors.yellow,
    },
    tip: {
      position: 'absolute',
      right: scaleSize_portrait(-3),
      width: scaleSize_portrait(12),
      height: scaleSize_portrait(12),
      borderRadius: scaleSize_portrait(2),
      backgroundColor: colors.yellow,
      transform: [{rotate: '45deg'}],
    },
    words: {fontSize: scaleSize_portrait(14), lineHeight: scaleSize_portrait(18), color: colors.ink},
    host: {width: scaleSize_portrait(104), height: scaleSize_portrait(104)},
    /** Rotates around the shoulder. */
    arm: {...StyleSheet.absoluteFill, transformOrigin: '39% 53%'},
  });
