import React, {useDeferredValue, useImperativeHandle, useRef, type Ref} from 'react';
import {StyleSheet, View} from 'react-native';
import type {SharedValue} from 'react-native-reanimated';
import {isHdMode} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {Pager, type PagerHandle} from '#/component/Pager';
import type {ChapterInfo} from '#/data/types/practice';
import {LocalDataManager} from '#/managers/LocalDataManager';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {Hills} from './Hills';
import {PageItem} from './PageItem';

export type PageViewHandle = {setPage(index: number): void};

type Props = {
  ref?: Ref<PageViewHandle>;
  gradeSemId: string;
  chapters: readonly ChapterInfo[];
  /** The chapter that the page opens with. */
  first: number;
  /** Follows the pages, frame by frame. */
  scrollPosition: SharedValue<number>;
  /** Called when the kid has swiped to another page. */
  updateTitleIndex(index: number): void;
};

/** A page for each chapter. Stores the chapter at which the kid stops. */
export function PageView({ref, gradeSemId, chapters, first, scrollPosition, updateTitleIndex}: Props) {
  const pager = useRef<PagerHandle>(null);
  const isUserScroll = useRef(true);
  // The other pages come in a second, interruptible render.
  const isWhole = useDeferredValue(true, false);

  useImperativeHandle(ref, () => ({
    setPage(index) {
      if (!chapters[index]) return;
      isUserScroll.current = false;
      pager.current?.setPage(index);
    },
  }));

  function onPageSelected(index: number) {
    LocalDataManager.setChapterPos(gradeSemId, index);
    if (isUserScroll.current) updateTitleIndex(index);
    AnalyticsModule.switchChapter({gradeSemId, chapterLabel: chapters[index]?.label});
  }

  return (
    <View style={styles.ground}>
      {isHdMode() && <Hills />}
      <Pager
        ref={pager}
        initialPage={first}
        position={scrollPosition}
        style={styles.pager}
        onMove={isDragged => {
          isUserScroll.current ||= isDragged;
        }}
        onSettle={onPageSelected}
      >
        {chapters.map((chapter, index) => (
          <View key={chapter.node_id} collapsable={false} style={styles.page}>
            {(isWhole || index === first) && <PageItem item={chapter} />}
          </View>
        ))}
      </Pager>
    </View>
  );
}

const styles = StyleSheet.create({
  // A point higher, because rounding can leave a gap below the titles.
  ground: {flex: 1, marginTop: -1, backgroundColor: colors.white},
  pager: {flex: 1},
  page: {flex: 1},
});
