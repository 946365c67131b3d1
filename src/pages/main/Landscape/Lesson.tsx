import React, {useState} from 'react';
import {View} from 'react-native';
import {useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {TouchableScale} from '#/component';
import {HBase} from '#/component/StyledText/HBase';
import {ResourceImage} from '#/component/DefaultImage';
import {FingerClickLottie} from '#/component/FingerClickLottie';
import {TextWithFractions} from '#/component/Fraction';
import {CourseType} from '#/data/DataType';
import type {LessonNode} from '#/data/types/course';
import {lessonFinishedStatusMapSelector} from '#/managers/MiniCourseManager';
import {pictures} from '#/resource/generated';
import {useAppSelector} from '#/state/AppStore';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';
import {cardOpacity, type CardPlace} from './cards';
import {Drawing} from './Drawing';
import {LessonProgressBar} from './LessonProgressBar';
import {RecommendAnimation} from './RecommendAnimation';
import {getLessonSize} from './utils';

type Props = CardPlace & {
  lesson: LessonNode;
  courseType: CourseType;
  isCurrentUnit: boolean;
  /** From 0 to 1. */
  progress: number;
  /** Another card of the unit follows. */
  hasNext: boolean;
  isPageFocus: boolean;
  onLessonClicked: () => void;
};

/** A finger points at the trial lessons until they are tapped. With the setting at -1, it waits for the first focus. */
function useFingerGuide(isPageFocus: boolean) {
  const [guide, setGuide] = useState(LocalStorageHelper.showHdGuideV7Num === -1 ? 'waiting' : 'shown');
  if (guide === 'waiting' && isPageFocus) setGuide('shown');
  return [guide === 'shown', () => setGuide('tapped')] as const;
}

/** A lesson's card on the strip. */
export function Lesson(props: Props) {
  const {lesson, courseType, isCurrentUnit, progress, hasNext, isPageFocus, onLessonClicked, ...place} = props;
  const styles = useStyleSheet(makeStyles);
  const status = useAppSelector(state => lessonFinishedStatusMapSelector(state)[lesson.lesson_id]);
  const [isGuiding, endGuide] = useFingerGuide(isPageFocus);
  const isNextInUnit = place.lessonIndex === place.currentLessonIndexInCourse;
  const isCurrent = isNextInUnit && isCurrentUnit;
  const hasFinger = isGuiding && courseType === CourseType.FREE && place.currentLessonIndexInCourse !== -1;

  function open() {
    endGuide();
    LocalStorageHelper.finishedVipFingerLottie = true;
    onLessonClicked();
  }

  return (
    <TouchableScale aria-selected={isCurrent} activeScale={0.96} style={styles.card} onPress={open}>
      {hasNext && (
        <View style={place.lessonIndex % 2 ? styles.upperLine : styles.lowerLine}>
          <Drawing
            picture={place.lessonIndex % 2 ? pictures.strip_connection_line_top : pictures.strip_connection_line}
          />
        </View>
      )}
      {isCurrent && <RecommendAnimation />}
      <View
        needsOffscreenAlphaCompositing
        style={[styles.face, {opacity: cardOpacity(place, courseType, isCurrentUnit)}]}
      >
        <Drawing picture={isCurrent ? pictures.strip_card_current : pictures.strip_card} style={styles.ground} />
        <View style={styles.frame}>{lesson.icon && <ResourceImage source={lesson.icon} style={styles.icon} />}</View>
        <View style={styles.nameBox}>
          <TextWithFractions numberOfLines={2} style={[styles.name, {opacity: isNextInUnit ? 1 : 0.4}]}>
            {lesson.label}
          </TextWithFractions>
        </View>
        {lesson.corner_mark === 'new' && (
          <View style={styles.new}>
            <HBase style={styles.newText}>NEW</HBase>
          </View>
        )}
      </View>
      <LessonProgressBar
        {...place}
        isOpen={courseType !== CourseType.NUMBER}
        progress={progress}
        lessonFinishedStatus={status}
      />
      {hasFinger && (
        <View testID="finger-guide" style={styles.finger}>
          <FingerClickLottie />
        </View>
      )}
    </TouchableScale>
  );
}

function makeStyles(s: (length: number) => number) {
  const {LESSON_WIDTH: width, LESSON_HEIGHT: height} = getLessonSize();
  const over = {position: 'absolute', pointerEvents: 'none'} as const;
  return {
    card: {width, height},
    lowerLine: {...over, bottom: s(30), right: s(-40)},
    upperLine: {...over, top: s(20), right: s(-46)},
    face: {width, height, alignItems: 'center', paddingTop: s(23)},
    ground: {position: 'absolute', top: 0},
    frame: {width: s(156), height: s(156), borderRadius: s(20), overflow: 'hidden', backgroundColor: '#43358f'},
    icon: {width: '100%', height: '100%'},
    nameBox: {width: s(160), height: s(52), justifyContent: 'center'},
    name: {fontSize: s(17), lineHeight: s(20), color: colors.white, textAlign: 'center'},
    new: {
      ...over,
      top: s(-2),
      width: s(35),
      height: s(18.5),
      borderRadius: s(7),
      backgroundColor: colors.deepRed,
      alignItems: 'center',
      justifyContent: 'center',
    },
    newText: {fontSize: s(11), color: colors.white},
    // Hangs over the card's edge, so that its ripple stays below a name of two lines.
    finger: {...over, right: 0, bottom: s(-24), width: s(100), height: s(100)},
  } as const;
}
