import React, {memo} from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {isHdMode, scaleSize_portrait as unit, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H15, H16} from '#/component';
import {pictures} from '#/resource/generated';
import {sizeOf} from './look';

const benefits = [
  ['phone_login_report', '保存孩子珍贵的学习记录'],
  ['phone_login_games', '体验更多免费游戏和练习'],
  ['phone_login_settings', '丰富的个性化学习设置'],
] as const;

export const Benefits = memo(function Benefits() {
  const styles = useStyleSheet(makeStyles);
  return (
    <View style={styles.card}>
      <H16 style={styles.title}>即刻登录，享受更多权益</H16>
      {benefits.map(([icon, text]) => (
        <View key={icon} style={styles.row}>
          <Image source={pictures[icon].source} style={sizeOf(pictures[icon])} />
          <H15 style={styles.text}>{text}</H15>
        </View>
      ))}
    </View>
  );
});

const makeStyles = () =>
  StyleSheet.create({
    card: {
      alignSelf: 'stretch',
      gap: unit(isHdMode() ? 22 : 10),
      paddingVertical: unit(isHdMode() ? 28 : 16),
      paddingHorizontal: unit(isHdMode() ? 32 : 22),
      borderRadius: unit(20),
      backgroundColor: '#6753d6',
    },
    title: {color: colors.yellow},
    row: {flexDirection: 'row', alignItems: 'center', gap: unit(12)},
    text: {color: colors.white},
  });
