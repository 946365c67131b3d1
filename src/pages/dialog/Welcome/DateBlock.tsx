/*
 * Shows the date as text and the weekday as a picture, both in the app's language, and moves them
 * in together from the upper left. Opacity and distance run on different schedules: after 300 of
 * 500 ms the block is opaque but still has 0.4 of the way to go, 16 units across and 12 down.
 */
import React from 'react';
import {Image, StyleSheet} from 'react-native';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {Keyframes, type Keyframe} from '#/component/Keyframes';
import {Slide} from '#/component/SpineStage/SlideIn';
import {HBase} from '#/component/StyledText/HBase';
import {EnvManager} from '#/managers/env/EnvManager';
import {pictures} from '#/resource/generated';
import {byLang} from '#/utils';

/**
 * Sunday comes first to match `getDay()`. The names are also the beginnings of picture keys, such
 * as `sunday_zh`.
 */
const WEEKDAYS = ['sunday', 'monday', 'tuesday', 'wednesday', 'thursday', 'friday', 'saturday'] as const;
const MONTHS = 'January February March April May June July August September October November December'.split(' ');

/** `left`: the remaining part of the distance. */
const onTheWay = (at: number, opacity: number, left = 1 - at): Keyframe => ({
  at,
  opacity,
  transform: [{translateX: scaleSize(-40) * left}, {translateY: scaleSize(-30) * left}],
});

/** Today's date and weekday. It flies in within 500 ms and is opaque after 300. */
export function DateBlock() {
  const styles = useStyleSheet(makeStyles);
  const today = new Date(EnvManager.getInstance().getAppTime());
  // `getMonth()` counts from 0, so January is `MONTHS[0]` in English but needs + 1 in Chinese.
  const [month, day] = [today.getMonth(), today.getDate()];
  const weekday = WEEKDAYS[today.getDay()]!;
  return (
    <Keyframes
      frames={[onTheWay(0, 0), onTheWay(0.6, 1), onTheWay(1, 1)]}
      duration={500}
      delay={Slide.start}
      easing="linear"
      style={styles.block}
    >
      <HBase style={styles.date}>{byLang(`${month + 1}月${day}日`, `${MONTHS[month]} ${day}`)}</HBase>
      <Image
        source={pictures[byLang(`${weekday}_zh` as const, `${weekday}_en` as const)].source}
        style={styles.weekday}
      />
    </Keyframes>
  );
}

/**
 * Both sizes of the weekday picture have the ratio 3 to 1.
 */
const makeStyles = () =>
  StyleSheet.create({
    block: {alignItems: 'center', gap: scaleSize(6)},
    date: {fontSize: scaleSize(30, 38), color: colors.white},
    weekday: {width: scaleSize(144, 168), height: scaleSize(48, 56)},
  });
