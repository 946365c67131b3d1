import React, {useEffect, useImperativeHandle, useRef, useState, type Ref} from 'react';
import {StyleSheet, View} from 'react-native';
import Reanimated, {
  useAnimatedScrollHandler,
  useAnimatedStyle,
  useSharedValue,
  withSpring,
  type SharedValue,
} from 'react-native-reanimated';
import {appFont} from '#/common/appFont';
import {GLOBAL} from '#/common/Global';
import {scaleSize_portrait as scale, useDimensions, useStyleSheet} from '#/common/ScreenUtils';
import {STORE_FINISH_SHOW_CHOOSE_CHAPTER} from '#/common/StorageKeys';
import {colors} from '#/common/theme';
import {TouchableScale} from '#/component';
import {Glyph} from '#/component/Glyph';
import {LinearGradient} from '#/component/LinearGradient';
import type {ChapterInfo} from '#/data/types/practice';
import {useIsInFront} from '#/hooks/useIsInFront';
import {RootPopUpManager} from '#/managers/RootPopUpManager';
import {UserExpGroupManager} from '#/managers/UserExpGroupManager';
import {Strings} from '#/resource/Strings';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {DataDB} from '#/service/DataDB';
import {centringOffset, markerAt, tableOf, titleColour, type TitleWidth} from './titleStrip';

/** In design units, like the numbers of the style sheet. */
const MARGIN_LEFT = 24;
const BUTTON = 44;
const FADE = 14;
const HEIGHT = 45;
const MARKER = 30;

const SPRING = {stiffness: 100, mass: 1, damping: 1000};
const LIST_EVENT = 'Show_Chapter_Choose_Pop';

const RIGHT_FADE = {
  colors: [0, 0.3, 0.7, 1].map(alpha => `rgba(255, 255, 255, ${alpha})`),
  locations: [0, 0.5, 0.8, 1],
};
const LEFT_FADE = {
  colors: ['rgba(255, 255, 255, 1)', 'rgba(255, 255, 255, 1)', 'rgba(255, 255, 255, 0)'],
  locations: [0, 0.5, 0.9],
};
const ACROSS = {start: {x: 0, y: 0.5}, end: {x: 1, y: 0.5}};

type TitleProps = {scrollPosition: SharedValue<number>; index: number; text: string};

function AnimatedTitle({scrollPosition, index, text}: TitleProps) {
  const styles = useStyleSheet(makeStyles);
  const colour = useAnimatedStyle(() => ({color: titleColour(scrollPosition.get(), index)}));
  return <Reanimated.Text style={[styles.title, colour]}>{text}</Reanimated.Text>;
}

export type ChapterTitleListHandle = {
  /** Shows a chapter's title without asking the pages to follow. */
  updateTitleIndex(index: number): void;
};

type Props = {
  ref?: Ref<ChapterTitleListHandle>;
  chapters: readonly ChapterInfo[];
  /** The chapter that the page opens with. */
  first: number;
  /** 1.5 is half-way from the second chapter to the third. The pages write it too, and the last writer wins. */
  scrollPosition: SharedValue<number>;
  updatePageIndex(index: number): void;
};

/** The titles of the chapters, with a marker that moves as the pages do, and a button that lists all chapters. */
export function ChapterTitleList({ref, chapters, first, scrollPosition, updatePageIndex}: Props) {
  const styles = useStyleSheet(makeStyles);
  const {width} = useDimensions();
  const isInFront = useIsInFront();
  const list = useRef<Reanimated.ScrollView>(null);
  const currentIndex = useRef(first);
  /** By chapter. */
  const measured = useRef(new Map<number, number>());
  const [cacheChapterTitleWidths, setCacheChapterTitleWidths] = useState<readonly TitleWidth[]>([]);

  function scrollTitleListOffsetX(index: number, table = cacheChapterTitleWidths) {
    scrollPosition.set(withSpring(index, SPRING));
    currentIndex.current = index;
    const x = centringOffset(table[index], width, scale(MARGIN_LEFT));
    list.current?.scrollTo({x, animated: true});
  }
  useImperativeHandle(ref, () => ({updateTitleIndex: index => scrollTitleListOffsetX(index)}));

  function snapChapter(index: number) {
    scrollTitleListOffsetX(index);
    updatePageIndex(index);
  }
  const chooseChapterCallback = snapChapter;

  function showChooseChapter(activeIdx: number) {
    RootPopUpManager.getInstance().showChooseChapter({
      chapters: chapters.map(({label, node_id}) => ({title: label, node_id})),
      activeIdx,
      callback: chooseChapterCallback,
    });
  }

  /** The first complete table centres the opening title. Later ones come when a title changes its width. */
  function measure(nodeId: number, titleWidth: number) {
    measured.current.set(nodeId, titleWidth);
    const widths = chapters.flatMap(({node_id}) => measured.current.get(node_id) ?? []);
    if (widths.length < chapters.length) return;
    const table = tableOf(widths);
    setCacheChapterTitleWidths(table);
    if (cacheChapterTitleWidths.length === 0) scrollTitleListOffsetX(currentIndex.current, table);
  }

  const isMeasured = cacheChapterTitleWidths.length > 0;
  useEffect(() => {
    if (!isMeasured || !isInFront || DataDB.getItem(STORE_FINISH_SHOW_CHOOSE_CHAPTER)) return;
    if (UserExpGroupManager.getInstance().checkIsNewAppStruct() && !GLOBAL.canShowChooseChapter) return;
    showChooseChapter(0);
    DataDB.setItem(STORE_FINISH_SHOW_CHOOSE_CHAPTER, 'true');
    // eslint-disable-next-line react-hooks/exhaustive-deps -- asked once for each table, and when the page comes to the front
  }, [isMeasured, isInFront]);

  const offset = useSharedValue(0);
  const onScroll = useAnimatedScrollHandler(({contentOffset}) => offset.set(contentOffset.x));
  const range = scale(MARGIN_LEFT);
  const leftFade = useAnimatedStyle(() => ({opacity: Math.min(Math.max(offset.get() / range, 0), 1)}));
  const marker = useAnimatedStyle(() => markerAt(scrollPosition.get(), cacheChapterTitleWidths, range));

  const renderChapterTitleListItem = ({node_id, label}: ChapterInfo, index: number) => {
    const text = `${index + 1}.${label}`;
    return (
      <TouchableScale
        key={node_id}
        activeScale={1}
        style={styles.cell}
        onLayout={({nativeEvent}) => measure(node_id, nativeEvent.layout.width)}
        onPress={() => {
          AnalyticsModule.clickEvent({eventName: 'Catalog_Chapter_Title_List', eventDetail: text});
          snapChapter(index);
        }}
      >
        <AnimatedTitle scrollPosition={scrollPosition} index={index} text={text} />
      </TouchableScale>
    );
  };

  return (
    <View style={styles.strip}>
      <Reanimated.ScrollView
        ref={list}
        horizontal
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={1}
        onScroll={onScroll}
        contentContainerStyle={styles.row}
      >
        <Reanimated.View testID="marker" style={[styles.marker, marker]} />
        {chapters.map(renderChapterTitleListItem)}
      </Reanimated.ScrollView>
      <Reanimated.View style={[styles.leftFade, leftFade]}>
        <LinearGradient {...LEFT_FADE} {...ACROSS} style={styles.fill} />
      </Reanimated.View>
      <LinearGradient {...RIGHT_FADE} {...ACROSS} style={styles.rightFade} />
      <TouchableScale
        accessibilityLabel={Strings.catalog_choose_chapter}
        activeScale={1}
        style={styles.button}
        onPress={() => {
          AnalyticsModule.clickEvent({eventName: LIST_EVENT, eventDetail: LIST_EVENT});
          showChooseChapter(currentIndex.current);
        }}
      >
        <Glyph name="list" size={scale(22)} color={colors.mute} />
      </TouchableScale>
    </View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    strip: {
      height: scale(HEIGHT),
      overflow: 'hidden',
      borderTopLeftRadius: scale(8),
      borderTopRightRadius: scale(8),
      backgroundColor: colors.white,
    },
    row: {height: scale(HEIGHT), paddingLeft: scale(MARGIN_LEFT), paddingRight: scale(BUTTON + FADE)},
    marker: {
      position: 'absolute',
      top: scale((HEIGHT - MARKER) / 2),
      height: scale(MARKER),
      borderRadius: scale(13),
      backgroundColor: 'rgb(60, 175, 255)',
    },
    cell: {
      height: '100%',
      justifyContent: 'center',
      paddingHorizontal: scale(8),
      paddingVertical: scale(6),
      borderRadius: scale(13),
    },
    title: {fontFamily: appFont(), fontSize: scale(14), lineHeight: scale(14)},
    leftFade: {position: 'absolute', top: 0, bottom: 0, left: 0, width: scale(24), pointerEvents: 'none'},
    rightFade: {
      position: 'absolute',
      top: 0,
      bottom: 0,
      right: scale(BUTTON),
      width: scale(FADE),
      pointerEvents: 'none',
    },
    fill: {flex: 1},
    button: {
      position: 'absolute',
      top: 0,
      right: 0,
      bottom: 0,
      width: scale(BUTTON),
      alignItems: 'center',
      justifyContent: 'center',
      borderTopRightRadius: scale(8),
      backgroundColor: colors.white,
    },
  });
