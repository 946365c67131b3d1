import React, {useMemo} from 'react';
import {FlatList, StyleSheet} from 'react-native';
import {useIsFocused} from '@react-navigation/native';
import {scaleSize} from '#/common/ScreenUtils';
import {Keyframes, type Keyframe} from '#/component/Keyframes';
import {useHomeScrolling} from '#/pages/home/views/useHomeScrolling';
import {selectCourseTree, selectCurrentUnitByLevelId} from '#/state/actions/UtilActions';
import {useAppSelector} from '#/state/AppStore';
import type {OnLessonClicked} from '../Utils';
import {Item} from './Item';
import {NextUnitOrLevel} from './NextUnitOrLevel';
import {PositionIndictor} from './PositionIndictor';
import {useStripScroll} from './useStripScroll';
import {calculateRecommendPageX, placeUnits} from './utils';

/** Invisible at first, while the strip jumps to the current lesson. */
const entrance: Keyframe[] = [{opacity: 0}, {opacity: 0, at: 0.35}, {opacity: 1}];

/** All units of a level side by side, with a button back to the current lesson. Each level needs a new instance. */
export function Strip({levelId, onLessonClicked}: {levelId: number; onLessonClicked: OnLessonClicked}) {
  const isPageFocus = useIsFocused();
  const tree = useAppSelector(selectCourseTree);
  const current = useAppSelector(state => selectCurrentUnitByLevelId(state, levelId));
  const units = useMemo(() => placeUnits(tree, levelId), [tree, levelId]);
  const lessons = (current && tree?.courses[current.id]?.children) ?? [];
  const currentLessonIndex = lessons.findIndex(({lesson_id}) => lesson_id === current?.lesson.id);
  const currentX = current && calculateRecommendPageX({courseId: current.id, currentLessonIndex});

  const {list, ...scroll} = useStripScroll({levelId, units, currentX, isPageFocus});
  const scrolling = useHomeScrolling();

  return (
    <>
      <Keyframes frames={entrance} duration={450} style={StyleSheet.absoluteFill}>
        <FlatList
          ref={list}
          testID="lesson-strip"
          horizontal
          showsHorizontalScrollIndicator={false}
          contentContainerStyle={[styles.content, {paddingTop: scaleSize(206)}]}
          data={units}
          keyExtractor={({courseId}) => String(courseId)}
          getItemLayout={(_, index) => {
            const {gap, left, right} = units[index]!;
            return {index, offset: left - gap, length: gap + right - left};
          }}
          initialNumToRender={2}
          maxToRenderPerBatch={2}
          windowSize={5}
          renderItem={({item}) => (
            <Item
              placed={item}
              currentUnitIndex={current?.index}
              isPageFocus={isPageFocus}
              onLessonClicked={onLessonClicked}
            />
          )}
          ListFooterComponent={<NextUnitOrLevel levelId={levelId} />}
          onContentSizeChange={scroll.onContentSizeChange}
          scrollEventThrottle={16}
          onScroll={({nativeEvent}) => {
            scrolling.onScroll();
            scroll.reportOffset(nativeEvent.contentOffset.x);
          }}
          onScrollBeginDrag={scrolling.onBeginDrag}
          onScrollEndDrag={scrolling.onEndDrag}
          onMomentumScrollBegin={scrolling.onMomentumBegin}
          onMomentumScrollEnd={scrolling.onMomentumEnd}
        />
      </Keyframes>
      <PositionIndictor scrollToCurrentLesson={scroll.scrollToCurrentLesson} />
    </>
  );
}

const styles = StyleSheet.create({content: {alignItems: 'flex-start'}});
