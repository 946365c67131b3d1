import React from 'react';
import {View} from 'react-native';
import LottieView from 'lottie-react-native';
import {scaleSize_portrait} from '#/common/ScreenUtils';
import {lessonFinishedStatusImageMap} from '#/common/screenRecords';
import {Glyph} from '#/component/Glyph';
import {medalAnimation, medalLabel, medalPictures} from '#/component/medalAnimation';
import type {LessonStatus} from '#/data/types/course';
import {MiniCourseManager} from '#/managers/MiniCourseManager';
import {byLang} from '#/utils';
import {sharedStyles} from '../look';
import {SkipToHere} from './SkipToHere';

type Props = {
  status: 'lock' | 'current' | '';
  lessonFinishedStatus?: LessonStatus;
  skipToHere?: boolean;
  /** Of the mark of an open lesson. */
  color: string;
  /** A tap on the bubble. */
  onSkip?: () => void;
};

function Medal({grade}: {grade: LessonStatus}) {
  const styles = getStyles();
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
  const styles = getStyles();
  if (status !== 'current' && MiniCourseManager.getInstance().checkLessonStatusIsFinished(grade)) {
    return lessonFinishedStatusImageMap[grade] && <Medal grade={grade} />;
  }
  if (status === 'lock') {
    return (
      <View accessibilityRole="image" accessibilityLabel={byLang('未解锁', 'Locked')} style={styles.box}>
        <Glyph name="lock" size={scaleSize_portrait(32)} color="#cdc2ff" />
      </View>
    );
  }
  return (
    <View style={styles.box}>
      <Glyph name="playRing" size={scaleSize_portrait(38)} color={color} style={skipToHere && styles.underBubble} />
      {skipToHere && <SkipToHere onPress={onSkip} />}
    </View>
  );
}

const getStyles = sharedStyles((size, portrait) => ({
  box: {
    width: portrait(45),
    height: portrait(45),
    marginRight: portrait(11),
    alignItems: 'center',
    justifyContent: 'center',
  },
  underBubble: {marginTop: portrait(10)},
  medal: {width: portrait(45), height: portrait(47), marginRight: portrait(11)},
  bestMedal: {width: portrait(203 / 2), height: portrait(106), marginRight: size(-3)},
  player: {width: '100%', height: '100%'},
}));
