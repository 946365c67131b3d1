import React from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {isHdMode, scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {ResourceImage} from '#/component/DefaultImage';
import {TextWithFractions} from '#/component/Fraction';
import {NavHeader} from '#/component/NavHeader';
import {BackButton} from '#/component/NavHeader/BackButton';
import {HBase} from '#/component/StyledText/HBase';
import type {LessonNode} from '#/data/types/course';
import {MiniCourseManager} from '#/managers/MiniCourseManager';
import {Images} from '#/resource/Images';
import {byLang} from '#/utils';

/** In letters; more would not fit two lines. */
const LONG_NAME = 28;

/** Large enough for a child to find. */
function LargeBackButton() {
  const styles = useStyleSheet(makeStyles);
  return (
    <BackButton isLandscape={isHdMode()}>
      <View style={styles.disc}>
        <Image source={Images.GENERAL.BACK_ICON.source} tintColor={colors.ink} style={styles.arrow} />
      </View>
    </BackButton>
  );
}

const leftIcon = () => <LargeBackButton />;

/** The way back, and the lesson's picture, number and name. */
export function LessonHeader({lesson, lessonIndex}: {lesson: LessonNode; lessonIndex: number}) {
  const isNight = lesson.lesson_type === 'calculate';
  const ink = {color: isNight ? colors.white : colors.ink};
  const number = lessonIndex + 1;
  const styles = useStyleSheet(makeStyles);
  return (
    <>
      <NavHeader docFlow tintColor={isNight ? colors.white : 'black'} height={scaleSize(44, 72)} leftIcon={leftIcon} />
      <View style={styles.row}>
        <View style={styles.frame}>
          <ResourceImage source={lesson.icon} style={styles.icon} />
        </View>
        <View style={styles.words}>
          <HBase style={[styles.number, ink]}>
            {MiniCourseManager.getInstance().isFreeCourse(lesson.lesson_id)
              ? byLang(`体验课 ${number}`, `Trial lesson ${number}`)
              : byLang(`第 ${number} 课`, `Lesson ${number}`)}
          </HBase>
          <TextWithFractions
            accessibilityRole="header"
            numberOfLines={2}
            style={[lesson.label.length > LONG_NAME ? styles.longName : styles.name, ink]}
          >
            {lesson.label}
          </TextWithFractions>
        </View>
      </View>
    </>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    disc: {
      width: scaleSize(34, 52),
      height: scaleSize(34, 52),
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: scaleSize(17, 26),
      backgroundColor: colors.white,
    },
    arrow: {width: scaleSize(10, 14), height: scaleSize(18, 25), marginRight: scaleSize(2, 3)},
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: scaleSize(14, 22),
      marginHorizontal: scaleSize(20, 104),
      marginTop: scaleSize(6, -52),
      marginBottom: scaleSize(14),
      pointerEvents: 'none',
    },
    frame: {
      width: scaleSize(96, 140),
      height: scaleSize(75, 109),
      padding: scaleSize(4, 5),
      borderRadius: scaleSize(20, 26),
      backgroundColor: colors.white,
      transform: [{rotate: '-3deg'}],
    },
    icon: {width: '100%', height: '100%', borderRadius: scaleSize(16, 21)},
    words: {flex: 1},
    number: {fontSize: scaleSize(14, 20), lineHeight: scaleSize(20, 28), opacity: 0.75},
    name: {fontSize: scaleSize(24, 38), lineHeight: scaleSize(32, 52)},
    longName: {fontSize: scaleSize(18, 34), lineHeight: scaleSize(25, 46)},
  });
