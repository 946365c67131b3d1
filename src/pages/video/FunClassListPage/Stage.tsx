import React from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {isHdMode, scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {LinearGradient} from '#/component/LinearGradient';
import {HBase} from '#/component/StyledText/HBase';
import {pictures} from '#/resource/generated';
import {byLang} from '#/utils';

const invitation = () => byLang('选一部看看吧！', 'Pick a video to watch!');
const praise = (watched: number) =>
  byLang(`已经看了 ${watched} 部啦！`, `${watched} ${watched === 1 ? 'video' : 'videos'} watched!`);

/** A cinema's light behind the whole page. */
export function Ground() {
  const styles = useStyleSheet(makeStyles);
  return (
    <LinearGradient colors={[colors.night, colors.violet]} style={styles.ground}>
      <Image source={pictures.video_lights.source} resizeMode="cover" style={styles.lights} />
    </LinearGradient>
  );
}

/** The character who presents the films, looking over the upper edge of the list. */
export function Stage({watched}: {watched: number}) {
  const styles = useStyleSheet(makeStyles);
  return (
    <View style={styles.stage}>
      <View style={styles.bubble}>
        <HBase style={styles.words}>{watched ? praise(watched) : invitation()}</HBase>
        <View style={styles.tail} />
      </View>
      <Image source={pictures.video_host.source} style={styles.host} />
    </View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    ground: {...StyleSheet.absoluteFill, overflow: 'hidden'},
    lights: {width: '100%', height: isHdMode() ? '100%' : scaleSize(188)},
    // In HD it extends up to the right end of the header.
    stage: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: isHdMode() ? 'flex-end' : 'center',
      height: scaleSize(84, 104),
      marginTop: scaleSize(0, -52),
      paddingRight: scaleSize(0, 60),
      gap: scaleSize(6, 12),
      pointerEvents: 'none',
    },
    bubble: {
      justifyContent: 'center',
      paddingVertical: scaleSize(11, 14),
      paddingHorizontal: scaleSize(16, 24),
      borderRadius: scaleSize(18, 24),
      backgroundColor: colors.white,
    },
    tail: {
      position: 'absolute',
      right: -scaleSize(5),
      width: scaleSize(14),
      height: scaleSize(14),
      borderRadius: scaleSize(3),
      backgroundColor: colors.white,
      transform: [{rotate: '45deg'}],
    },
    words: {fontSize: scaleSize(16, 22), color: colors.ink},
    host: {alignSelf: 'flex-end', width: scaleSize(114, 134), height: scaleSize(90, 105)},
  });
