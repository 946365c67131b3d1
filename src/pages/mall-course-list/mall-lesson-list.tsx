import React, {useRef} from 'react';
import {ScrollView, StyleSheet, View} from 'react-native';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {ResourceImage} from '#/component/DefaultImage';
import {TextWithFractions} from '#/component/Fraction';
import {ImageProgressBar} from '#/component/ImageProgressBar';
import {Keyframes, type Keyframe} from '#/component/Keyframes';
import {TouchableScaleGesture} from '#/component/TouchableScaleGesture';
import type {CourseNode, CourseSummary, PlayedLesson} from '#/data/types/course';
import type {Layout} from './Layout';
import {describe, Mark} from './Marks';
import {lookOf, progressOf, type LessonLook} from './rules';

const pulse: Keyframe[] = [{transform: [{scale: 1}]}, {transform: [{scale: 1.05}]}];

/** Number of lessons that fit side by side. With more, the row scrolls. */
const IN_VIEW = 4;
const WIDTH = 78;

function Picture({lesson, look}: {lesson: PlayedLesson; look: LessonLook}) {
  const styles = useStyleSheet(makeStyles);
  const picture = (
    <>
      <View style={[styles.ring, styles[look]]}>
        {lesson.icon && <ResourceImage source={lesson.icon} style={styles.icon} />}
      </View>
      <View style={styles.mark}>
        <Mark look={look} size={scaleSize(24)} />
      </View>
    </>
  );
  if (look !== 'current') return <View>{picture}</View>;
  return (
    <Keyframes frames={pulse} duration={500} easing="linear" loop="alternate">
      {picture}
    </Keyframes>
  );
}

type Props = Pick<Layout, 'isUnlocked' | 'lessonClicked'> & {course: CourseNode; summary: CourseSummary};

/** The lessons of a course as a row of pictures, each joined to the next one. */
export function MallLessonList({course, summary, isUnlocked, lessonClicked}: Props) {
  const styles = useStyleSheet(makeStyles);
  const {lessons, currentLessonIndex} = summary;
  const isLong = lessons.length > IN_VIEW;
  const list = useRef<ScrollView>(null);
  const showCurrent = () =>
    list.current?.scrollTo({x: Math.max(0, currentLessonIndex - 1) * scaleSize(WIDTH), animated: false});

  const row = lessons.map((lesson, index) => {
    const look = lookOf(lesson, index, summary, isUnlocked);
    const {label = ''} = lesson;
    return (
      <TouchableScaleGesture
        key={lesson.lesson_id}
        accessibilityLabel={describe(label, look)}
        activeScale={0.94}
        style={[styles.lesson, !isLong && styles.evenly]}
        onPress={() => lessonClicked(course.children[index], index, course)}
      >
        {index + 1 < lessons.length && <View style={[styles.line, look === 'done' && styles.walked]} />}
        <Picture lesson={lesson} look={look} />
        <ImageProgressBar
          progress={progressOf(lesson)}
          width={scaleSize(52)}
          height={scaleSize(7)}
          progressBarColor="rgba(255, 255, 255, 0.22)"
          progressColor={colors.green}
          style={styles.bar}
        />
        <TextWithFractions numberOfLines={2} style={[styles.name, look === 'locked' && styles.later]}>
          {label}
        </TextWithFractions>
      </TouchableScaleGesture>
    );
  });
  if (!isLong) return <View style={styles.row}>{row}</View>;
  return (
    <ScrollView
      ref={list}
      horizontal
      showsHorizontalScrollIndicator={false}
      contentContainerStyle={styles.row}
      onLayout={showCurrent}
    >
      {row}
    </ScrollView>
  );
}

const RING = 60;
const LINE = 4;

const makeStyles = () =>
  StyleSheet.create({
    row: {flexDirection: 'row', minWidth: '100%', paddingTop: scaleSize(16), paddingHorizontal: scaleSize(6)},
    lesson: {width: scaleSize(WIDTH), alignItems: 'center'},
    evenly: {flex: 1, width: undefined, maxWidth: scaleSize(104)},
    line: {
      position: 'absolute',
      top: scaleSize((RING - LINE) / 2),
      left: '50%',
      width: '100%',
      height: scaleSize(LINE),
      backgroundColor: 'rgba(255, 255, 255, 0.22)',
    },
    walked: {backgroundColor: colors.white},
    ring: {
      width: scaleSize(RING),
      height: scaleSize(RING),
      padding: scaleSize(3),
      borderRadius: scaleSize(RING / 2),
      backgroundColor: colors.white,
    },
    done: {},
    open: {},
    current: {backgroundColor: colors.yellow},
    locked: {backgroundColor: '#8674db'},
    icon: {width: '100%', height: '100%', borderRadius: scaleSize(RING / 2)},
    mark: {position: 'absolute', right: scaleSize(-5), bottom: scaleSize(-3)},
    bar: {marginTop: scaleSize(10), marginBottom: scaleSize(6)},
    name: {
      width: '100%',
      minHeight: scaleSize(34),
      fontSize: scaleSize(13),
      lineHeight: scaleSize(17),
      color: colors.white,
      textAlign: 'center',
    },
    later: {color: colors.mist},
  });
