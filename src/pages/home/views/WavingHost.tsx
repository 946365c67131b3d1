import React, {memo} from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {scaleSize_portrait} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {bob, Keyframes} from '#/component/Keyframes';
import {HBase} from '#/component/StyledText/HBase';
import {pictures} from '#/resource/generated';
import {byLang} from '#/utils';
import {sharedStyles} from '../look';

/** Twice, then a rest. */
const WAVE = [14, 36, 4, 36, 4, 14, 14, 14].map(turn => ({transform: [{rotate: `${turn}deg`}]}));

/** The rabbit on its cloud, who asks the kid in. */
export const WavingHost = memo(function WavingHost() {
  const styles = getStyles();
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

const getStyles = sharedStyles((_, portrait) => ({
  scene: {flexDirection: 'row', alignItems: 'flex-start', pointerEvents: 'none'},
  bubble: {
    height: portrait(33),
    marginTop: portrait(18),
    marginRight: portrait(-12),
    paddingHorizontal: portrait(13),
    justifyContent: 'center',
    borderRadius: portrait(14),
    backgroundColor: colors.yellow,
  },
  tip: {
    position: 'absolute',
    right: portrait(-3),
    width: portrait(12),
    height: portrait(12),
    borderRadius: portrait(2),
    backgroundColor: colors.yellow,
    transform: [{rotate: '45deg'}],
  },
  words: {fontSize: portrait(14), lineHeight: portrait(18), color: colors.ink},
  host: {width: portrait(104), height: portrait(104)},
  /** Turns about the shoulder. */
  arm: {...StyleSheet.absoluteFill, transformOrigin: '39% 53%'},
}));
