import React from 'react';
import {StyleSheet, View} from 'react-native';
import LottieView from 'lottie-react-native';
import {scaleSize, scaleSize_portrait, useStyleSheet} from '#/common/ScreenUtils';
import {lessonFinishedStatusImageMap} from '#/common/screenRecords';
import {Glyph} from '#/component/Glyph';
import {medalAnimation, medalLabel, medalPictures} from '#/component/medalAnimation';
import type {LessonStatus} from '#/data/types/course';
import {MiniCourseManager} from '#/managers/MiniCourseManager';
import {byLang} from '#/utils';
import {SkipToHere} from './SkipToHere';

type Props = {
  status: 'lock' | 'current' | '';
  lessonFinishedStatus?: LessonStatus;
  skipToHere?: boolean;
  /** Colour of an open lesson's play icon. */
  color: string;
  /** A tap on the bubble. */
  onSkip?: () => void;
};

function Medal({grade}: {grade: LessonStatus}) {
  const styles = useStyleSheet(makeStyles);
  const isBest = grade === 'A+';
  const animation = isBest
    ? medalAnimation('chapterA+', 'a-plus')
    : medalAnimation('chapterA', 'a', medalPictures[grade]);
  return (
    <View
      accessibilityRole="image"
      accessibilityLabel={medalLabel(grade)}
      style={isBest ? styles.bestMedal : styles.medal}
    >
      <LottieView {...animation} autoPlay loop={false} style={styles.player} />
    </View>
  );
}

/** The right end of a lesson's card: its medal, a lock, or the mark of a lesson that is open. */
export function Stamp({status, lessonFinishedStatus: grade = '', skipToHere, color, onSkip}: Props) {
  const styles = useStyleSheet(makeStyles);
  if (status !== 'current' && MiniCourseManager.getInstance().checkLessonStatusIsFinished(grade)) {
    return lessonFinishedStatusImageMap[grade] && <Medal grade={grade} />;
  }
  // A glyph leaves a margin in its square: these sizes draw a lock of 21 × 25 and a ring of 34.
  if (status === 'lock') {
    return (
      <View accessibilityRole="image" accessibilityLabel={byLang('未解锁', 'Locked')} style={styles.lock}>
        <Glyph name="lock" size={scaleSize_portrait(34.5)} color="#cdc2ff" />
      </View>
    );
  }
  return (
    <View style={styles.box}>
      <View style={styles.outline}>
        <Glyph name="playRing" size={scaleSize_portrait(37.4)} color={color} style={styles.glyph} />
      </View>
      {skipToHere && <SkipToHere onPress={onSkip} />}
    </View>
  );
}

function makeStyles() {
  const size = (width: number, height: number) => ({
    width: scaleSize_portrait(width),
    height: scaleSize_portrait(height),
  });
  const centred = {alignItems: 'center', justifyContent: 'center'} as const;
  const marginRight = scaleSize(-3);
  const wideMargin = marginRight + scaleSize_portrait(10);
  return StyleSheet.create({
    box: {...size(45, 45), marginRight},
    lock: {...size(45, 45), ...centred, marginRight: wideMargin},
    outline: {...size(101 / 3, 34), ...centred, marginTop: scaleSize_portrait(10)},
    glyph: {position: 'absolute'},
    medal: {...size(45, 47), marginRight: wideMargin},
    bestMedal: {...size(203 / 2, 106), marginRight},
    player: {width: '100%', height: '100%'},
  });
}
