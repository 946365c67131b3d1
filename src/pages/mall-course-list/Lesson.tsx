import React from 'react';
import {StyleSheet, View} from 'react-native';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {ResourceImage} from '#/component/DefaultImage';
import {TextWithFractions} from '#/component/Fraction';
import {ImageProgressBar} from '#/component/ImageProgressBar';
import {Keyframes, type Keyframe} from '#/component/Keyframes';
import {TouchableScale} from '#/component/TouchableScale';
import type {CourseNode, CourseSummary, PlayedLesson} from '#/data/types/course';
import {Drawing} from '#/pages/main/Landscape/Drawing';
import {pictures} from '#/resource/generated';
import type {Layout} from './Layout';
import {describe, Mark} from './Marks';
import {lookOf, progressOf} from './rules';

type Ripple = {
  /** Duration of one ring, in ms. The second ring starts half of it later. */
  duration: number;
  /** The final scale of the rings. */
  toValue: number;
};

function Ripples({duration, toValue}: Ripple) {
  const sizes = useStyleSheet(makeStyles);
  const ring: Keyframe[] = [
    {opacity: 1, transform: [{scale: 1}]},
    {opacity: 0, transform: [{scale: toValue}]},
  ];
  return [0, duration / 2].map(delay => (
    <Keyframes key={delay} frames={ring} duration={duration} delay={delay} easing="linear" loop style={sizes.ring} />
  ));
}

type Props = Pick<Layout, 'isUnlocked' | 'lessonClicked'> &
  Ripple & {lesson: PlayedLesson; lessonIndex: number; course: CourseNode; summary: CourseSummary};

/** A lesson's card, joined to the next one. */
export function Lesson({lesson, lessonIndex, course, summary, isUnlocked, lessonClicked, ...ripple}: Props) {
  const sizes = useStyleSheet(makeStyles);
  const look = lookOf(lesson, lessonIndex, summary, isUnlocked);
  const isCurrent = look === 'current';
  const isUpper = lessonIndex % 2 > 0;
  const {label = ''} = lesson;
  return (
    <TouchableScale
      accessibilityLabel={describe(label, look)}
      activeScale={0.96}
      style={[sizes.card, isCurrent && styles.current]}
      onPress={() => lessonClicked(course.children[lessonIndex], lessonIndex, course)}
    >
      {lessonIndex + 1 < summary.lessons.length && (
        <View style={isUpper ? sizes.upperLine : sizes.lowerLine}>
          <Drawing picture={isUpper ? pictures.strip_connection_line_top : pictures.strip_connection_line} />
        </View>
      )}
      <View style={[sizes.frame, look === 'locked' && styles.later]}>
        {lesson.icon && <ResourceImage source={lesson.icon} style={sizes.icon} />}
      </View>
      <View style={sizes.mark}>
        {isCurrent && <Ripples {...ripple} />}
        <Mark look={look} size={scaleSize(MARK)} />
      </View>
      <View style={sizes.nameBox}>
        <TextWithFractions numberOfLines={2} style={[sizes.name, look === 'locked' && sizes.laterName]}>
          {label}
        </TextWithFractions>
      </View>
      <ImageProgressBar
        progress={progressOf(lesson)}
        width={scaleSize(132)}
        height={scaleSize(12)}
        progressBarColor="rgba(255, 255, 255, 0.2)"
        progressColor={colors.green}
      />
    </TouchableScale>
  );
}

const MARK = 46;

const styles = StyleSheet.create({current: {borderColor: colors.yellow}, later: {opacity: 0.6}});

const makeStyles = () => {
  const over = {position: 'absolute', pointerEvents: 'none'} as const;
  return StyleSheet.create({
    card: {
      width: scaleSize(203.5),
      height: scaleSize(288),
      alignItems: 'center',
      paddingTop: scaleSize(16),
      borderRadius: scaleSize(30),
      borderWidth: scaleSize(4),
      borderColor: '#9a86f7',
      backgroundColor: '#241a57',
    },
    lowerLine: {...over, bottom: scaleSize(26), right: scaleSize(-44)},
    upperLine: {...over, top: scaleSize(16), right: scaleSize(-50)},
    frame: {
      width: scaleSize(146),
      height: scaleSize(146),
      borderRadius: scaleSize(20),
      overflow: 'hidden',
      backgroundColor: '#43358f',
    },
    icon: {width: '100%', height: '100%'},
    mark: {...over, top: scaleSize(126), right: scaleSize(14)},
    ring: {
      position: 'absolute',
      width: scaleSize(MARK),
      height: scaleSize(MARK),
      borderRadius: scaleSize(MARK / 2),
      backgroundColor: 'rgba(255, 211, 37, 0.6)',
    },
    nameBox: {width: scaleSize(168), height: scaleSize(80), justifyContent: 'center', paddingTop: scaleSize(8)},
    name: {fontSize: scaleSize(17), lineHeight: scaleSize(23), color: colors.white, textAlign: 'center'},
    laterName: {color: colors.mist},
  });
};
