import React from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {HBase} from '#/component/StyledText/HBase';
import {pictures} from '#/resource/generated';
import {byLang} from '#/utils';

/** Shown instead of the earned badges while there are none. */
export function FirstBadge() {
  const styles = useStyleSheet(makeStyles);
  const {source, width, height} = pictures.badge_first;
  return (
    <View style={styles.column}>
      <Image source={source} style={{width: scaleSize(width), height: scaleSize(height)}} />
      <HBase style={styles.text}>{byLang('第一枚徽章在等你哦！', 'Your first badge is waiting for you!')}</HBase>
    </View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    column: {alignItems: 'center', gap: scaleSize(16), paddingVertical: scaleSize(14)},
    text: {
      width: scaleSize(220),
      fontSize: scaleSize(17),
      lineHeight: scaleSize(23),
      textAlign: 'center',
      color: colors.white,
    },
  });
