import React from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {isHdMode, scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {HBase} from '#/component/StyledText/HBase';
import {pictures} from '#/resource/generated';
import {byLang} from '#/utils';

/** The rabbit with the number of remaining problems in a speech bubble. */
export function Host({count}: {count?: number}) {
  const styles = useStyleSheet(makeStyles);
  const {source} = pictures.mistakes_mascot;
  const words = count
    ? byLang(`还有 ${count} 道错题，\n一起消灭它们吧！`, `${count} to go.\nLet’s clear them!`)
    : byLang('每一次改正，\n都是一次进步！', 'Each one you put right\nmakes you better!');
  return (
    <View style={styles.host}>
      <View style={styles.bubble}>
        <HBase style={styles.words}>{words}</HBase>
        <View style={styles.tail} />
      </View>
      <Image source={source} style={styles.mascot} />
    </View>
  );
}

const makeStyles = () => {
  const isHd = isHdMode();
  const tail = scaleSize(14, 18);
  const mascot = scaleSize(96, 240);
  const {width, height} = pictures.mistakes_mascot;
  return StyleSheet.create({
    host: isHd
      ? {width: scaleSize(340), flexShrink: 1, alignItems: 'center', justifyContent: 'center', gap: scaleSize(20)}
      : {
          height: scaleSize(104),
          flexDirection: 'row',
          alignItems: 'flex-end',
          justifyContent: 'center',
          gap: scaleSize(14),
        },
    bubble: {
      justifyContent: 'center',
      marginBottom: scaleSize(24, 0),
      paddingHorizontal: scaleSize(16, 24),
      paddingVertical: scaleSize(10, 16),
      borderRadius: scaleSize(18, 24),
      backgroundColor: colors.white,
    },
    words: {fontSize: scaleSize(16, 21), lineHeight: scaleSize(23, 30), color: colors.ink},
    // Towards the rabbit, who stands beside the bubble or below it.
    tail: {
      position: 'absolute',
      ...(isHd ? {alignSelf: 'center', bottom: -tail / 3} : {right: -tail / 3}),
      width: tail,
      height: tail,
      borderRadius: scaleSize(3),
      backgroundColor: colors.white,
      transform: [{rotate: '45deg'}],
    },
    mascot: {width: mascot, height: (mascot * height) / width},
  });
};
