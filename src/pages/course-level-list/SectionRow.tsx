/*
 * Composes one section from its title plate, its character, its level cells and its piece of the
 * progress line. The lesson type and the HD mode decide which of these appear and where: a
 * calculation lesson has the line in place of the plate, beside the cells in portrait and below
 * them in HD. Progress is only compared here to find the current and the finished sections; taps
 * go from the cells straight to `onLevelPress`.
 */
import React from 'react';
import {Image, StyleSheet, View, type ViewProps} from 'react-native';
import {isHdMode, scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {Keyframes} from '#/component/Keyframes';
import type {LessonNode, LessonProgress, LessonSection} from '#/data/types/course';
import {byLang} from '#/utils';
import {cellHeight, LevelCell} from './LevelCell';
import {ProgressIndictor, progressStep} from './ProgressIndictor';
import {fitsFixedTitles, isComplete, type LevelTap} from './rules';
import {friends} from './sectionLooks';
import {SectionTitles} from './SectionTitles';

interface Props extends Pick<ViewProps, 'onLayout'> {
  lesson: LessonNode;
  progress: LessonProgress;
  section: LessonSection;
  /**
   * Counts from 0 in the order of `lesson.sections`, the same count as
   * `currentSectionIndexInLesson`.
   */
  sectionIndexInLesson: number;
  isNewReport: boolean;
  onLevelPress: (level: LevelTap) => void;
}

/**
 * Picked by section index, and only in the Chinese branch of `byLang` when the lesson's sections
 * fit this order. Otherwise the section's `short_name` is used.
 */
const fixedTitles = ['探究', '训练', '测试', '报告'];
/**
 * Two frames are enough, since the alternating loop plays them forwards and then backwards.
 */
const swaying = [{transform: [{translateY: 0}, {rotate: '-3deg'}]}, {transform: [{translateY: -3}, {rotate: '3deg'}]}];

/** The character that looks over the section's cards. It moves while the section is the current one. */
function Friend({id, isCurrent}: {id: number; isCurrent: boolean}) {
  // A section id may have no character, and then nothing is drawn.
  const friend = friends[id];
  const styles = useStyleSheet(makeStyles);
  if (!friend) return null;
  const picture = <Image source={friend.source} style={styles.friendPicture} />;
  return (
    <View style={styles.friend}>
      {isCurrent ? (
        <Keyframes frames={swaying} duration={800} loop="alternate">
          {picture}
        </Keyframes>
      ) : (
        picture
      )}
    </View>
  );
}

/** One section: its plate and its levels, or in a calculation lesson its levels along the progress line. */
export function SectionRow({
  lesson,
  progress,
  section,
  sectionIndexInLesson,
  isNewReport,
  onLevelPress,
  onLayout,
}: Props) {
  const isHd = isHdMode();
  const isCalculate = lesson.lesson_type === 'calculate';
  // False for every row of a complete lesson, whose current index is -1.
  const isCurrent = sectionIndexInLesson === progress.currentSectionIndexInLesson;
  const styles = useStyleSheet(makeStyles);
  // `false` in other lessons, which React renders as nothing. With current section 2, sections 0
  // and 1 count as finished. A complete lesson needs its own check, because no index is below -1.
  const line = isCalculate && (
    <View style={styles.line}>
      <ProgressIndictor
        lesson={lesson}
        isCurrent={isCurrent}
        isFinish={isComplete(progress) || sectionIndexInLesson < progress.currentSectionIndexInLesson}
        isLast={sectionIndexInLesson === lesson.sections.length - 1}
      />
    </View>
  );
  // `onLayout` belongs on this outermost view: it is a direct child of the scroll content, so the
  // reported x and y are scroll offsets. `above` lifts the current row over its neighbours, which
  // would otherwise be drawn over it if they come later.
  return (
    <View
      style={[styles.row, isCalculate ? styles.step : styles.titled, isCurrent && styles.above]}
      onLayout={onLayout}
    >
      {!isHd && line}
      <View style={styles.column}>
        {!isCalculate && (
          <SectionTitles
            id={section.id}
            name={byLang(fitsFixedTitles(lesson), false) ? fixedTitles[sectionIndexInLesson] : section.short_name}
            sectionTitleContainerHeight={89 / 3}
            sectionTitleContainerMarginTop={isHd ? 0 : 24}
          />
        )}
        <View style={styles.cells}>
          {(isHd || !isCalculate) && <Friend id={section.id} isCurrent={isCurrent} />}
          {section.children.map((item, levelIndexInSection) => (
            <LevelCell
              key={item.level_id}
              lesson={lesson}
              progress={progress}
              level={{section, item, sectionIndexInLesson, levelIndexInSection}}
              isNewReport={isNewReport}
              onPress={onLevelPress}
            />
          ))}
        </View>
        {isHd && line}
      </View>
    </View>
  );
}

function makeStyles() {
  const isHd = isHdMode();
  // At 126 about 108 of the character stick out above the cards and 18 are hidden. It is the first
  // child of `cells`, so the cards are drawn over its lower edge. Being absolute it takes no room
  // itself, which is why the HD cells get a top margin of `shown` plus 10.
  const friendSize = scaleSize(72, 126);
  /** Visible part of the character; the rest is behind the card. */
  const shown = friendSize * 0.86;
  return StyleSheet.create({
    row: {flexDirection: 'row', justifyContent: 'center', ...(!isHd && {width: scaleSize(335), alignSelf: 'center'})},
    titled: {marginHorizontal: isHd ? scaleSize(16) : 0},
    step: isHd ? {minWidth: progressStep()} : {minHeight: progressStep()},
    above: {zIndex: 1},
    column: isHd ? {alignItems: 'center'} : {flex: 1, gap: scaleSize(9)},
    cells: {gap: scaleSize(10, 14), ...(isHd && {flexDirection: 'row', marginTop: shown + scaleSize(10)})},
    friend: {
      position: 'absolute',
      top: -shown,
      ...(isHd ? {left: 0, right: 0, alignItems: 'center'} : {right: scaleSize(18)}),
    },
    friendPicture: {width: friendSize, height: friendSize},
    line: isHd
      ? {marginTop: scaleSize(26)}
      : {height: cellHeight(), justifyContent: 'center', marginRight: scaleSize(12)},
  });
}
