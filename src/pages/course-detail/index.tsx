import React from 'react';
import {Image, Pressable, ScrollView, StyleSheet, View} from 'react-native';
import {useRoute, type RouteProp} from '@react-navigation/native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {scaleSize_portrait as scale, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {CloseButton} from '#/component/CloseButton';
import {FocusAwareStatusBar} from '#/component/FocusAwareStatusBar';
import {TextWithFractions} from '#/component/Fraction';
import {IPadContainer} from '#/component/IPadContainer';
import {LinearGradient} from '#/component/LinearGradient';
import {ListEmptyComponent} from '#/component/ListEmptyComponent';
import {MainButton} from '#/component/MainButton';
import {HBase} from '#/component/StyledText/HBase';
import {LessonType} from '#/data/DataType';
import type {RouteParams} from '#/data/routes';
import type {CourseNode} from '#/data/types/course';
import {useLeave} from '#/hooks/useLeave';
import {lessonFinishedStatusMapSelector, MiniCourseManager} from '#/managers/MiniCourseManager';
import {pictures} from '#/resource/generated';
import {selectCourseTree} from '#/state/actions/UtilActions';
import {useAppSelector} from '#/state/AppStore';
import {byLang} from '#/utils';
import {Banners} from './Banners';
import {LessonCard} from './LessonCard';
import {TaggedItem} from './TaggedItem';

function Unit({unit}: {unit: CourseNode}) {
  const styles = useStyleSheet(makeStyles);
  const lessons = useAppSelector(state => selectCourseTree(state)?.lessons);
  const statuses = useAppSelector(lessonFinishedStatusMapSelector);
  const {label, children = [], tagged_items = [], pictures: banners = []} = unit;
  const shown = children.flatMap(({lesson_id}) => {
    const lesson = lessons?.[lesson_id];
    return lesson && lesson.type !== LessonType.Exam ? lesson : [];
  });
  return (
    <>
      <TextWithFractions style={styles.title}>{label}</TextWithFractions>
      <Banners data={banners} />
      {tagged_items.map(item => (
        <TaggedItem key={item.title} {...item} />
      ))}
      {shown.length > 0 && <HBase style={styles.heading}>{byLang('这些课在等你', 'More lessons for you')}</HBase>}
      {shown.map(lesson => (
        <LessonCard
          key={lesson.lesson_id}
          lesson={lesson}
          isFinished={MiniCourseManager.getInstance().checkLessonStatusIsFinished(statuses[lesson.lesson_id])}
        />
      ))}
    </>
  );
}

/** What a unit teaches, on a sheet over the dimmed screen that has opened it. */
export function CourseDetailPage() {
  const styles = useStyleSheet(makeStyles);
  const {top, bottom} = useSafeAreaInsets();
  const {id} = useRoute<RouteProp<RouteParams, 'course-detail'>>().params;
  const unit = useAppSelector(state => selectCourseTree(state)?.courses[id]);
  const leave = useLeave();
  return (
    <View style={[styles.page, {paddingTop: top + scale(76)}]}>
      <FocusAwareStatusBar barStyle="light-content" />
      <Pressable accessible={false} style={StyleSheet.absoluteFill} onPress={() => leave()} />
      <IPadContainer style={styles.sheet}>
        <Image source={pictures.unit_reader.source} style={styles.reader} />
        <ScrollView
          showsVerticalScrollIndicator={false}
          contentContainerStyle={[styles.content, {paddingBottom: bottom + scale(95)}]}
        >
          {unit ? <Unit unit={unit} /> : <ListEmptyComponent titleStyle={styles.empty} />}
        </ScrollView>
        <LinearGradient
          colors={['rgba(255, 255, 255, 0)', colors.white, colors.white]}
          style={[styles.fade, {height: bottom + scale(110)}]}
        />
        <View style={[styles.button, {bottom: bottom + scale(18)}]}>
          <MainButton
            label={byLang('开始学习', 'Start learning')}
            height={55}
            style={styles.start}
            onPress={() => leave()}
          />
        </View>
        <View style={styles.close}>
          <CloseButton onPress={() => leave()} />
        </View>
      </IPadContainer>
    </View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    page: {flex: 1, justifyContent: 'flex-end', backgroundColor: 'rgba(0, 0, 0, 0.6)'},
    sheet: {
      flexShrink: 1,
      borderTopLeftRadius: scale(28),
      borderTopRightRadius: scale(28),
      backgroundColor: colors.white,
    },
    reader: {position: 'absolute', top: -scale(70), right: scale(46), width: scale(104), height: scale(104)},
    content: {gap: scale(16), paddingTop: scale(24), paddingHorizontal: scale(18)},
    title: {marginRight: scale(140), fontSize: scale(21), color: colors.ink},
    heading: {marginTop: scale(6), fontSize: scale(17), color: colors.ink},
    fade: {position: 'absolute', left: 0, right: 0, bottom: 0, pointerEvents: 'none'},
    button: {position: 'absolute', alignSelf: 'center'},
    start: {width: scale(220)},
    close: {position: 'absolute', top: scale(16), right: scale(14)},
    empty: {color: colors.mute},
  });
