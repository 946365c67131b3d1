/*
 * Lays the festival page out in layers from back to front: background, fireworks, dark curtain,
 * wish, stage and close button. `useEntry` owns the animated values, and this component only turns
 * them into opacities and a shift or hands them on. Once `hasEntered` is true the fireworks mount,
 * so their delays count from the end of the entry.
 */
import React, {useEffect, useState} from 'react';
import {Animated, Image, StyleSheet, View, type DimensionValue} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {isHdMode, scaleOnePointSix as scale, scaleSize, useDimensions, useStyleSheet} from '#/common/ScreenUtils';
import {CloseButton} from '#/component/CloseButton';
import {FocusAwareStatusBar} from '#/component/FocusAwareStatusBar';
import {Keyframes, type Keyframe} from '#/component/Keyframes';
import {festivalDayAt} from '#/data/springFestival';
import {useLeave} from '#/hooks/useLeave';
import {EnvManager} from '#/managers/env/EnvManager';
import {pictures} from '#/resource/generated';
import {noteFestivalShown} from '#/utils/LocalStorageHelper/springFestival';
import {Stage, STAGE_HEIGHT} from './Stage';
import {useEntry} from './useEntry';
import {Wish} from './Wish';

/**
 * Passed through `scaleSize`. In HD the stage already stands on the bottom edge, so a short lift
 * is enough.
 */
const HD_RISE = 30;

/**
 * With a loop of 4000 ms, a rocket is brightest at 600 ms, gone at 1800 ms and invisible until the
 * end. Both ends have opacity 0, which hides the jump from scale 1.1 back to 0.2.
 */
const burst: Keyframe[] = [
  {at: 0, opacity: 0, transform: [{scale: 0.2}]},
  {at: 0.15, opacity: 1, transform: [{scale: 0.85}]},
  {at: 0.45, opacity: 0, transform: [{scale: 1.1}]},
  {at: 1, opacity: 0, transform: [{scale: 1.1}]},
];
/** In step with the sound, which has three bangs in four seconds. */
const FIREWORKS_LOOP = 4000;
/**
 * The delays are 1200 ms apart, so in the first round the rockets are brightest at 1050, 2250 and
 * 3450 ms. `delay` is also the React key and must stay unique.
 */
const rockets: {left: DimensionValue; top: DimensionValue; delay: number}[] = [
  {left: '4%', top: '41%', delay: 450},
  {left: '72%', top: '40%', delay: 1650},
  {left: '40%', top: '6%', delay: 2850},
];

/** The friends' New Year wishes, once on each day of the Spring Festival. */
export function SpringFestival2025() {
  const styles = useStyleSheet(makeStyles);
  const {height} = useDimensions();
  const insets = useSafeAreaInsets();
  const leave = useLeave();
  // Kept in state, so a page that stays open past midnight doesn't change its wish.
  const [day] = useState(() => festivalDayAt(EnvManager.getInstance().getAppTime()));
  const {values, hasEntered} = useEntry();
  // Recorded here, because a link can open the page too.
  useEffect(noteFestivalShown, []);

  // In portrait the stage's top edge starts level with the bottom of the page. With a height of
  // 800 and an inset of 34 it rises 366 and ends 34 below the middle.
  const rise = isHdMode() ? scaleSize(HD_RISE) : height / 2 - insets.bottom;
  const translateY = values.rise.interpolate({inputRange: [0, 1], outputRange: [0, -rise]});
  return (
    <View style={styles.page}>
      <FocusAwareStatusBar barStyle="light-content" />
      <Image source={(isHdMode() ? pictures.festival_bg_wide : pictures.festival_bg).source} style={styles.scene} />
      {hasEntered &&
        rockets.map(({delay, ...place}) => (
          <Keyframes
            key={delay}
            frames={burst}
            duration={FIREWORKS_LOOP}
            delay={delay}
            loop
            style={[styles.rocket, place]}
          >
            <Image source={pictures.festival_firework.source} style={styles.firework} />
          </Keyframes>
        ))}
      <Animated.View style={[styles.curtain, {opacity: values.curtain}]} />
      <Animated.View style={[styles.wish, {opacity: values.text}]}>
        <Wish day={day} light={values.light} />
      </Animated.View>
      <Animated.View style={[styles.stage, {transform: [{translateY}]}]}>
        <Stage values={values} />
      </Animated.View>
      <Animated.View style={[styles.corner, {top: insets.top + scale(10), opacity: values.close}]}>
        <CloseButton style={styles.close} onPress={() => leave()} />
      </Animated.View>
    </View>
  );
}

/**
 * `rocket` and `corner` are incomplete here: the component adds their places from the list above
 * and from the insets.
 */
const makeStyles = () =>
  StyleSheet.create({
    page: {flex: 1, alignItems: 'center', overflow: 'hidden'},
    scene: {position: 'absolute', width: '100%', height: '100%'},
    rocket: {position: 'absolute'},
    firework: {width: scale(96), height: scale(96)},
    curtain: {...StyleSheet.absoluteFill, backgroundColor: 'rgba(40, 4, 24, 0.75)'},
    wish: {position: 'absolute', top: isHdMode() ? '15%' : '26%'},
    // In portrait the stage begins below the screen.
    stage: {position: 'absolute', bottom: isHdMode() ? 0 : -scale(STAGE_HEIGHT)},
    corner: {position: 'absolute', right: scale(16)},
    close: {width: scale(38), height: scale(38)},
  });
