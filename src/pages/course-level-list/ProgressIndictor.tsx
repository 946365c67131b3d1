/*
 * Draws a ring and the bar that leads to the next section's ring, for lessons of type `calculate`.
 * The bar is positioned absolutely and adds nothing to the box, so the row around it has to be at
 * least `progressStep()` long. Both lengths come from the same functions, which keeps bars and
 * rings aligned.
 */
import React from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {isHdMode, scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import type {LessonNode} from '#/data/types/course';
import {pictures} from '#/resource/generated';

type Props = {lesson: LessonNode; isFinish: boolean; isLast: boolean; isCurrent: boolean};

/**
 * A function, so that the size is computed at each call and not once when the module loads.
 */
const ringSize = () => scaleSize(18, 24);
const barLength = () => scaleSize(77, 185);
/** At either end of the bar. */
const gap = () => scaleSize(4);
/** Distance from one ring to the next, and so the minimum distance of the sections. */
export const progressStep = () => ringSize() + barLength() + 2 * gap();

/** A section's piece of the line that runs along a calculation lesson. */
export function ProgressIndictor({lesson, isFinish, isLast, isCurrent}: Props) {
  const styles = useStyleSheet(makeStyles);
  // This return has to stay below the hook, because hooks must run in the same order on every
  // render.
  if (lesson.lesson_type !== 'calculate') return <View />;
  const light = {opacity: isFinish ? 1 : 0.3};
  return (
    <View style={styles.box}>
      <View style={[styles.ring, light]} />
      {isCurrent && <Image source={pictures.lesson_here.source} style={styles.here} />}
      {!isLast && <View style={[styles.bar, light]} />}
    </View>
  );
}

function makeStyles() {
  const size = {width: ringSize(), height: ringSize()};
  // In the smaller design units the ring ends at 18, the bar runs from 22 to 99 and the next ring
  // begins at 103, which is `progressStep()`.
  const beyondRing = ringSize() + gap();
  return StyleSheet.create({
    box: {...size, alignItems: 'center', justifyContent: 'center'},
    ring: {...size, borderRadius: ringSize() / 2, borderWidth: scaleSize(4, 5), borderColor: colors.white},
    here: {...size, position: 'absolute'},
    bar: {
      ...(isHdMode()
        ? {left: beyondRing, width: barLength(), height: scaleSize(4)}
        : {top: beyondRing, width: scaleSize(3), height: barLength()}),
      position: 'absolute',
      borderRadius: scaleSize(2),
      backgroundColor: colors.white,
    },
  });
}
