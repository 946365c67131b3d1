/*
 * Lays out one unit of the landscape strip: a gap that may hold a milestone, then a column for
 * each lesson with its heading and card. The course tree and the lesson records come from the
 * app's state, and `readUnit` joins them into the progress of each lesson and the index of the
 * current one. The distance to the current unit then decides about the milestone, the look of the
 * cards and the bubble for skipping ahead.
 */
import React, {memo} from 'react';
import {StyleSheet, View} from 'react-native';
import {colors} from '#/common/theme';
import {CourseType} from '#/data/DataType';
import {lessonFinishedStatusMapSelector} from '#/managers/MiniCourseManager';
import {selectCourseTree} from '#/state/actions/UtilActions';
import {useAppSelector} from '#/state/AppStore';
import {skipToNextUnitTest} from '../skipUnit';
import type {OnLessonClicked} from '../Utils';
import {readUnit, sectionLabel} from './cards';
import {Lesson} from './Lesson';
import {Milestone} from './Milestone';
import {SectionHeader} from './SectionHeader';
import {SkipToHere} from './SkipToHere';
import {getLessonSize, lessonMarginLeft, type PlacedUnit} from './utils';

type Props = {
  placed: PlacedUnit;
  /** Index among the numbered units. */
  currentUnitIndex?: number;
  isPageFocus: boolean;
  onLessonClicked: OnLessonClicked;
};

/** A unit on the strip: the gap before it, and its cards. */
export const Item = memo(function Item({placed, currentUnitIndex, isPageFocus, onLessonClicked}: Props) {
  const {courseId, unitIndex, gap} = placed;
  const tree = useAppSelector(selectCourseTree);
  // Replaced whenever the record of a lesson changes.
  const statuses = useAppSelector(lessonFinishedStatusMapSelector);
  // If unset, skipping to the next unit does nothing, so the bubble opens the lesson instead.
  const openUnitTest = useAppSelector(({user}) => user.openUnitTest);
  const unit = tree?.courses[courseId];
  // Without a tree or a matching unit just the gap remains. The hooks stand above this return, so
  // that they run at each render.
  if (!unit) return <View style={{width: gap}} />;

  const {LESSON_WIDTH, LESSON_HEIGHT} = getLessonSize();
  const {lessons, currentLessonIndexInCourse} = readUnit(unit, tree.lessons, statuses);
  // With current unit 2, unit 2 gives 0 and unit 3 gives 1. Units without a number have a negative
  // index and get -1, so they are neither current nor open to skipping.
  const unitsAhead = unitIndex < 0 || currentUnitIndex === undefined ? -1 : unitIndex - currentUnitIndex;
  // Only a unit ahead that contains a 'course_test' lesson gets the bubble.
  const canSkip = unitsAhead > 0 && lessons.some(({lesson}) => lesson.lesson_type === 'course_test');
  /** Extended units are named here, because the level bar only names numbered units. */
  const title = unit.course_type === CourseType.SPACE ? {text: unit.label, color: colors.violet} : undefined;

  return (
    <View style={styles.unit}>
      <View style={[styles.gap, {width: gap, height: LESSON_HEIGHT}]}>
        {unit.course_type !== CourseType.FREE && (
          <Milestone unitIndex={unitIndex} isReached={unitIndex >= 0 && unitsAhead <= 0} />
        )}
      </View>
      {lessons.map(({lesson, progress}, index) => {
        // Shared by the card and the bubble. The bubble stands at the first card, so `open` there
        // means the unit's first lesson; it starts the unit test instead if the unit is the very
        // next one and `openUnitTest` is set.
        const open = () => onLessonClicked(lesson, index, unit);
        return (
          <View key={index} style={{width: LESSON_WIDTH, marginLeft: lessonMarginLeft(index)}}>
            <SectionHeader label={(index === 0 && title) || sectionLabel(unit, lesson, index)} />
            <Lesson
              lesson={lesson}
              lessonIndex={index}
              currentLessonIndexInCourse={currentLessonIndexInCourse}
              courseType={unit.course_type}
              isCurrentUnit={unitsAhead === 0}
              progress={progress}
              hasNext={index + 1 < lessons.length}
              isPageFocus={isPageFocus}
              onLessonClicked={open}
            />
            {index === 0 && canSkip && (
              <SkipToHere onPress={unitsAhead === 1 && openUnitTest ? () => skipToNextUnitTest(true) : open} />
            )}
          </View>
        );
      })}
    </View>
  );
});

/**
 * The gap has the height of a card and stands at the bottom of the row, so the milestone is
 * centred in that height and not in that of the whole unit.
 */
const styles = StyleSheet.create({
  unit: {flexDirection: 'row'},
  gap: {alignSelf: 'flex-end', alignItems: 'center', justifyContent: 'center'},
});
