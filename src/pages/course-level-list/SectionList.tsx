/*
 * Lays out a lesson's sections in one scroll view and controls its position. Each row reports
 * where it starts, and the start of the current section drives an effect that scrolls to it. The
 * owner can also ask for the end through the ref; that wish is remembered and repeated whenever
 * the content changes its size.
 */
import React, {useEffect, useImperativeHandle, useRef, useState, type ComponentProps, type Ref} from 'react';
import {ScrollView, StyleSheet, View} from 'react-native';
import {getBottomSafeAreaHeight, isHdMode, scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {SectionRow} from './SectionRow';

export type SectionListHandle = {scrollToEnd(): void};
type Props = Pick<ComponentProps<typeof SectionRow>, 'lesson' | 'progress' | 'isNewReport' | 'onLevelPress'> & {
  ref?: Ref<SectionListHandle>;
};

/** The sections in a column, in HD in a row. The current section stays visible. */
export function SectionList({ref, ...shared}: Props) {
  const {lesson, progress} = shared;
  const isHd = isHdMode();
  const list = useRef<ScrollView>(null);
  // Once set it stays set, so each later change of the content size scrolls to the end again. It
  // is a ref because the wish itself needs no render.
  const wantsEnd = useRef(false);
  const showEnd = () => list.current?.scrollToEnd();
  useImperativeHandle(ref, () => ({
    scrollToEnd() {
      wantsEnd.current = true;
      showEnd();
    },
  }));

  // Start of each section along the scroll axis, by section index. The rows report one by one, so
  // the update builds on the latest state; spreading a captured object could lose starts reported
  // before the next render.
  const [starts, setStarts] = useState<Record<number, number>>({});
  const currentStart = starts[progress.currentSectionIndexInLesson];
  useEffect(() => {
    // Undefined until the current row has been laid out, and also in a complete lesson, whose
    // current index is -1. The list then stays where it is.
    if (currentStart === undefined) return;
    // Keeps some of the preceding content in view. With a lead of 300, a section at 500 scrolls to
    // 200, and one at 200 would give -100, which becomes 0.
    const offset = Math.max(currentStart - scaleSize(300, 560), 0);
    list.current?.scrollTo(isHd ? {x: offset} : {y: offset});
  }, [currentStart, isHd]);

  const isNight = lesson.lesson_type === 'calculate';
  const styles = useStyleSheet(makeStyles);
  const paddingBottom = scaleSize(32) + getBottomSafeAreaHeight();
  return (
    <View style={[styles.list, !isHd && styles.sheet, !isHd && isNight && styles.nightSheet]}>
      <ScrollView
        ref={list}
        horizontal={isHd}
        showsHorizontalScrollIndicator={false}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={isHd ? styles.across : [styles.down, {paddingBottom}, isNight && styles.untitled]}
        // The report's card grows for its medal, which moves the end.
        onContentSizeChange={() => wantsEnd.current && showEnd()}
      >
        {lesson.sections.map((section, index) => (
          <SectionRow
            key={index}
            {...shared}
            section={section}
            sectionIndexInLesson={index}
            onLayout={({nativeEvent: {layout}}) =>
              setStarts(known => ({...known, [index]: isHd ? layout.x : layout.y}))
            }
          />
        ))}
      </ScrollView>
    </View>
  );
}

/**
 * Later styles win: `untitled` replaces the top padding of 6 by 30, which equals 6 plus the margin
 * of 24 that the missing plate would have brought. In the same way `nightSheet` replaces the
 * background of `sheet`.
 */
const makeStyles = () =>
  StyleSheet.create({
    list: {flex: 1},
    sheet: {
      borderTopLeftRadius: scaleSize(28),
      borderTopRightRadius: scaleSize(28),
      backgroundColor: 'rgba(255, 255, 255, 0.3)',
      overflow: 'hidden',
    },
    nightSheet: {backgroundColor: 'rgba(255, 255, 255, 0.07)'},
    down: {paddingTop: scaleSize(6)},
    untitled: {paddingTop: scaleSize(30)},
    across: {
      flexGrow: 1,
      alignItems: 'center',
      justifyContent: 'center',
      paddingHorizontal: scaleSize(28),
      paddingBottom: scaleSize(80),
    },
  });
