import React from 'react';
import {StyleSheet, View} from 'react-native';
import Reanimated, {useAnimatedRef} from 'react-native-reanimated';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {FocusAwareStatusBar} from '#/component/FocusAwareStatusBar';
import {ListEmptyComponent} from '#/component/ListEmptyComponent';
import {CourseTitle} from '#/pages/main/Landscape/CourseTitle';
import {FadingHeader, useFadingHeader} from './FadingHeader';
import {Fair} from './Fair';
import type {Layout} from './Layout';
import {Lesson} from './Lesson';
import {Stars, StudiedChip} from './Marks';

/** Width of the previous course that stays in view, with the gap after it. */
const BEFORE = 130;

/** All courses side by side on one strip, which opens at the studied one. */
export function Landscape({courses, savedCoursesDataMap, currentStudyMallCourseId, title, ...lessons}: Layout) {
  const sizes = useStyleSheet(makeStyles);
  const {onScroll, header} = useFadingHeader();
  const strip = useAnimatedRef<Reanimated.ScrollView>();
  return (
    <>
      <FocusAwareStatusBar barStyle="light-content" />
      <Fair />
      <Reanimated.ScrollView
        ref={strip}
        horizontal
        showsHorizontalScrollIndicator={false}
        onScroll={onScroll}
        scrollEventThrottle={16}
        contentContainerStyle={[sizes.strip, courses.length === 0 && styles.empty]}
      >
        {courses.length === 0 && <ListEmptyComponent titleStyle={sizes.empty} />}
        {courses.map(course => {
          const summary = savedCoursesDataMap[course.course_id];
          const isStudied = course.old_course_id === currentStudyMallCourseId;
          return (
            summary && (
              <View
                key={course.course_id}
                onLayout={({nativeEvent: {layout}}) => {
                  if (isStudied) strip.current?.scrollTo({x: layout.x - scaleSize(BEFORE), animated: false});
                }}
              >
                <View style={sizes.head}>
                  <CourseTitle title={course.label} />
                  <Stars {...summary} />
                  {isStudied && <StudiedChip />}
                </View>
                <View style={sizes.lessons}>
                  {summary.lessons.map((lesson, index) => (
                    <Lesson
                      key={lesson.lesson_id}
                      lesson={lesson}
                      lessonIndex={index}
                      course={course}
                      summary={summary}
                      duration={1200}
                      toValue={1.6}
                      {...lessons}
                    />
                  ))}
                </View>
              </View>
            )
          );
        })}
      </Reanimated.ScrollView>
      <FadingHeader title={title} {...header} />
    </>
  );
}

const styles = StyleSheet.create({empty: {justifyContent: 'center'}});

const makeStyles = () =>
  StyleSheet.create({
    strip: {minWidth: '100%', alignItems: 'center', gap: scaleSize(75), paddingHorizontal: scaleSize(56)},
    empty: {color: colors.mist},
    head: {flexDirection: 'row', alignItems: 'center', gap: scaleSize(16), marginLeft: scaleSize(-38)},
    lessons: {flexDirection: 'row', gap: scaleSize(25), marginTop: scaleSize(20)},
  });
