import React, {memo} from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {bob, Keyframes} from '#/component/Keyframes';
import {LinearGradient} from '#/component/LinearGradient';
import {HBase} from '#/component/StyledText/HBase';
import {pictures} from '#/resource/generated';
import {byLang} from '#/utils';

const clouds = [
  {left: '68%', top: '4%', size: 0.8, duration: 7000},
  {left: '-3%', top: '30%', size: 1, duration: 9000},
  {left: '88%', top: '44%', size: 0.9, duration: 8000},
  {left: '12%', top: '21%', size: 0.55, duration: 6000},
] as const;

/** Sky, drifting clouds and the meadow, behind the whole page. */
export const Scenery = memo(function Scenery() {
  const styles = useStyleSheet(makeStyles);
  const drift = [{transform: [{translateX: -scaleSize(10, 24)}]}, {transform: [{translateX: scaleSize(10, 24)}]}];
  return (
    <LinearGradient colors={['#7cc5ff', '#c4e7ff']} style={styles.sky}>
      {clouds.map(({size, duration, ...place}) => (
        <Keyframes key={duration} frames={drift} duration={duration} loop="alternate" style={[styles.cloud, place]}>
          <Image
            source={pictures.level_cloud.source}
            style={{width: scaleSize(100, 170) * size, height: scaleSize(50, 85) * size}}
          />
        </Keyframes>
      ))}
      <Image source={pictures.level_meadow.source} resizeMode="cover" style={styles.hills} />
    </LinearGradient>
  );
});

/** The rabbit asks the page's question. */
export const Question = memo(function Question() {
  const styles = useStyleSheet(makeStyles);
  return (
    <View style={styles.question}>
      <Keyframes frames={bob(-scaleSize(5, 8))} duration={1400} loop="alternate">
        <Image source={pictures.level_guide.source} style={styles.rabbit} />
      </Keyframes>
      <View style={styles.bubble}>
        <View style={styles.tail} />
        <HBase accessibilityRole="header" style={styles.title}>
          {byLang('从哪一级开始呢？', 'Where shall we start?')}
        </HBase>
        <HBase style={styles.hint}>{byLang('左右滑动，看看每一级', 'Swipe to see every level')}</HBase>
      </View>
    </View>
  );
});

const makeStyles = () =>
  StyleSheet.create({
    sky: {...StyleSheet.absoluteFill, overflow: 'hidden'},
    cloud: {position: 'absolute', opacity: 0.7},
    hills: {position: 'absolute', bottom: 0, width: '100%', height: scaleSize(220, 264)},
    question: {flexDirection: 'row', alignItems: 'center', gap: scaleSize(8, 16), paddingHorizontal: scaleSize(12)},
    rabbit: {width: scaleSize(102, 180), height: scaleSize(105, 186)},
    bubble: {
      flexShrink: 1,
      justifyContent: 'center',
      gap: scaleSize(6, 10),
      paddingVertical: scaleSize(13, 22),
      paddingHorizontal: scaleSize(16, 32),
      borderRadius: scaleSize(20, 30),
      backgroundColor: colors.white,
    },
    tail: {
      position: 'absolute',
      left: -scaleSize(6, 9),
      width: scaleSize(16, 24),
      height: scaleSize(16, 24),
      borderRadius: scaleSize(3, 5),
      backgroundColor: colors.white,
      transform: [{rotate: '45deg'}],
    },
    title: {fontSize: scaleSize(19, 34), color: colors.ink},
    hint: {fontSize: scaleSize(13, 20), color: colors.mute},
  });
