import React from 'react';
import {StyleSheet, View} from 'react-native';
import Reanimated from 'react-native-reanimated';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {FocusAwareStatusBar} from '#/component/FocusAwareStatusBar';
import {TextWithFractions} from '#/component/Fraction';
import {ListEmptyComponent} from '#/component/ListEmptyComponent';
import {HBase} from '#/component/StyledText/HBase';
import type {CourseNode, CourseSummary} from '#/data/types/course';
import {Ground} from '#/pages/home/views/Ground';
import {byLang} from '#/utils';
import {FadingHeader, useFadingHeader} from './FadingHeader';
import type {Layout} from './Layout';
import {Stars, StudiedChip} from './Marks';
import {MallLessonList} from './mall-lesson-list';

function subtitleOf({children}: CourseNode, {currentLessonIndex: next}: CourseSummary) {
  const all = children.length;
  if (next === -1) return byLang(`${all}节课，全部学完啦`, 'All lessons done');
  return byLang(`${all}节课，学到第${next + 1}节`, `Lesson ${next + 1} of ${all}`);
}

type CardProps = Pick<Layout, 'isUnlocked' | 'lessonClicked'> & {
  course: CourseNode;
  summary: CourseSummary;
  isStudied: boolean;
};

function CourseCard({course, summary, isStudied, ...lessons}: CardProps) {
  const styles = useStyleSheet(makeStyles);
  return (
    <View style={[styles.card, isStudied && styles.studied]}>
      <View style={styles.head}>
        <View style={styles.words}>
          <TextWithFractions accessibilityRole="header" numberOfLines={2} style={styles.title}>
            {course.label}
          </TextWithFractions>
          <HBase style={styles.subtitle}>{subtitleOf(course, summary)}</HBase>
        </View>
        <View style={styles.signs}>
          {isStudied && <StudiedChip />}
          <Stars {...summary} />
        </View>
      </View>
      <MallLessonList course={course} summary={summary} {...lessons} />
    </View>
  );
}

/** A card for each course, one below the other. */
export function Portrait({courses, savedCoursesDataMap, currentStudyMallCourseId, title, ...lessons}: Layout) {
  const styles = useStyleSheet(makeStyles);
  const {onScroll, height, header} = useFadingHeader();
  const {bottom} = useSafeAreaInsets();
  return (
    <>
      <FocusAwareStatusBar barStyle="light-content" translucent backgroundColor="transparent" />
      <Ground />
      <Reanimated.ScrollView
        onScroll={onScroll}
        scrollEventThrottle={16}
        contentContainerStyle={[
          styles.list,
          {paddingTop: height + scaleSize(8), paddingBottom: bottom + scaleSize(24)},
        ]}
      >
        {courses.length === 0 && <ListEmptyComponent titleStyle={styles.empty} />}
        {courses.map(course => {
          const summary = savedCoursesDataMap[course.course_id];
          return (
            summary && (
              <CourseCard
                key={course.course_id}
                course={course}
                summary={summary}
                isStudied={course.old_course_id === currentStudyMallCourseId}
                {...lessons}
              />
            )
          );
        })}
      </Reanimated.ScrollView>
      <FadingHeader title={title} {...header} />
    </>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    list: {paddingHorizontal: scaleSize(16), gap: scaleSize(16)},
    empty: {color: colors.mist},
    card: {
      paddingVertical: scaleSize(16),
      borderRadius: scaleSize(20),
      borderWidth: scaleSize(2),
      borderColor: 'transparent',
      backgroundColor: 'rgba(255, 255, 255, 0.14)',
    },
    studied: {borderColor: colors.lilac, backgroundColor: 'rgba(255, 255, 255, 0.2)'},
    head: {flexDirection: 'row', gap: scaleSize(10), paddingHorizontal: scaleSize(14)},
    words: {flex: 1, gap: scaleSize(2)},
    title: {fontSize: scaleSize(20), lineHeight: scaleSize(27), color: colors.white},
    subtitle: {fontSize: scaleSize(13), lineHeight: scaleSize(18), color: 'rgba(255, 255, 255, 0.7)'},
    signs: {alignItems: 'flex-end', gap: scaleSize(6), paddingTop: scaleSize(3)},
  });
