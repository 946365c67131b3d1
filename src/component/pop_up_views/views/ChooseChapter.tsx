import React, {useEffect, useRef, useState} from 'react';
import {FlatList, Pressable, StyleSheet, View, type ViewStyle} from 'react-native';
import Reanimated, {
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
  type AnimatedStyle,
} from 'react-native-reanimated';
import {scheduleOnRN} from 'react-native-worklets';
import {scaleSize_portrait_real as scale, useDimensions, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {TouchableScale} from '#/component';
import {CustomizeModal} from '#/component/CustomizeModal';
import {LinearGradient} from '#/component/LinearGradient';
import {HBase} from '#/component/StyledText/HBase';
import type {PopupData, PopupViewProps} from '#/data/types/popup';
import {Strings} from '#/resource/Strings';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {runAction} from '../notice/popupData';
import {useFirstPress} from '../notice/useFirstPress';

type Chapters = PopupData['ChooseChapter']['chapters'];

// In design units.
const ROW = 45;
const SLOT = 60;
const ROW_WIDTH = 280;
const HEAD = 79;
const FOOT = 30;
/** Distance of the card's lower edge from the screen's. */
const BOTTOM = 105;
/** Maximum number of visible rows, and the card's height with them. */
const MAX_ROWS = 7;
const HIGHEST = 513;
/** Rows above the selected one when the list opens, so that it is in the middle. */
const ROWS_ABOVE = 3;

const SLIDE = {duration: 300, easing: Easing.elastic(0.85)};
const SEPARATOR = ': ';

const white = (alpha: number) => `rgba(255, 255, 255, ${alpha})`;
const TOP_FADE = {colors: [1, 1, 0.6, 0].map(white), locations: [0, 0.15, 0.7, 1]};
const BOTTOM_FADE = {colors: [0, 0.6, 1, 1].map(white), locations: [0, 0.3, 0.85, 1]};

const numberText = (number: number) => Strings.formatString(Strings.catalog_chapter_num, number);

/** Left padding of all labels. It centres the longest one, whose width is estimated at 14 units per character. */
export function contentTextPadding(chapters: Chapters) {
  const longest = Math.max(0, ...chapters.map(({title}) => title.length));
  const letters = longest + numberText(9).length + SEPARATOR.length;
  return (ROW_WIDTH - Math.min(14 * letters, 230)) / 2;
}

type FadeProps = {gradient: typeof TOP_FADE; place: object; shown: AnimatedStyle<ViewStyle>};

function Fade({gradient, place, shown}: FadeProps) {
  return (
    <Reanimated.View style={[place, shown]}>
      <LinearGradient {...gradient} style={StyleSheet.absoluteFill} />
    </Reanimated.View>
  );
}

/** Asks for a chapter. If the user closes it without a choice, `callback` gets the chapter that was active before. */
export function ChooseChapter({data, hide}: PopupViewProps<'ChooseChapter'>) {
  const {chapters, callback} = data;
  const styles = useStyleSheet(makeStyles);
  const {height} = useDimensions();
  const list = useRef<FlatList>(null);
  const [activeIdx, setActiveIdx] = useState(data.activeIdx);
  const [padding] = useState(() => contentTextPadding(chapters));
  const first = useFirstPress();

  const scrolled = useSharedValue(0);
  const footerOpcAnimMaxY = scale(ROW * (chapters.length - MAX_ROWS));
  const topFade = useAnimatedStyle(() => ({opacity: scrolled.get() > 0 ? 1 : 0}));
  const bottomFade = useAnimatedStyle(() => ({opacity: scrolled.get() > footerOpcAnimMaxY ? 0 : 1}));

  const offset = useSharedValue(height);
  const place = useAnimatedStyle(() => ({transform: [{translateY: offset.get()}]}));
  useEffect(() => {
    const index = data.activeIdx - ROWS_ABOVE;
    const showActive = () => list.current?.scrollToIndex({index, animated: true});
    offset.set(
      withTiming(0, SLIDE, isDone => {
        if (isDone && index > 0) scheduleOnRN(showActive);
      }),
    );
  }, [offset, data]);

  function slideOut(index: number) {
    const end = () => {
      hide();
      runAction(() => callback(index));
    };
    offset.set(
      withTiming(height + scale(BOTTOM), SLIDE, isDone => {
        if (isDone) scheduleOnRN(end);
      }),
    );
  }
  const close = first(() => slideOut(activeIdx));
  const choose = (index: number, label: string) =>
    first(() => {
      AnalyticsModule.clickEvent({eventName: 'Chapter_Choose_Pop', eventDetail: label});
      setActiveIdx(index);
      slideOut(index);
    });

  const renderItem = ({item, index}: {item: Chapters[number]; index: number}) => {
    const label = numberText(index + 1) + SEPARATOR + item.title;
    const isActive = index === activeIdx;
    return (
      <TouchableScale
        aria-selected={isActive}
        activeScale={0.99}
        activeOpacity={0.9}
        style={[
          styles.row,
          {paddingLeft: scale(padding), paddingRight: scale(Math.max(padding, 47))},
          isActive && styles.active,
          index === chapters.length - 1 && styles.last,
        ]}
        onPress={choose(index, label)}
      >
        <HBase numberOfLines={1} ellipsizeMode="tail" style={isActive ? styles.activeLabel : styles.label}>
          {label}
        </HBase>
      </TouchableScale>
    );
  };

  return (
    <CustomizeModal visible onRequestClose={close} style={styles.layer}>
      <Pressable testID="backdrop" style={StyleSheet.absoluteFill} onPress={close} />
      <Reanimated.View style={[styles.card, {height: cardHeight(chapters.length)}, place]}>
        <HBase style={styles.title}>{Strings.catalog_choose_chapter}</HBase>
        <FlatList
          ref={list}
          data={chapters}
          extraData={activeIdx}
          keyExtractor={keyOf}
          renderItem={renderItem}
          getItemLayout={layoutOf}
          showsVerticalScrollIndicator={false}
          scrollEventThrottle={16}
          onScroll={({nativeEvent}) => scrolled.set(nativeEvent.contentOffset.y)}
          style={styles.list}
        />
        {chapters.length > MAX_ROWS && (
          <>
            <Fade gradient={TOP_FADE} place={styles.topFade} shown={topFade} />
            <Fade gradient={BOTTOM_FADE} place={styles.bottomFade} shown={bottomFade} />
          </>
        )}
        <View style={styles.foot} />
      </Reanimated.View>
    </CustomizeModal>
  );
}

const keyOf = ({node_id}: Chapters[number], index: number) => `${index} ${node_id}`;
const layoutOf = (_: unknown, index: number) => ({length: scale(SLOT), offset: scale(SLOT) * index, index});
const cardHeight = (count: number) => scale(Math.min(HEAD + SLOT * count + SLOT - ROW, HIGHEST));

const makeStyles = () => {
  const label = {fontSize: scale(15), lineHeight: scale(20), color: 'rgb(80, 90, 102)'};
  const overList = {position: 'absolute', alignSelf: 'center', width: scale(300), pointerEvents: 'none'} as const;
  return StyleSheet.create({
    layer: {justifyContent: 'flex-end', backgroundColor: 'rgba(0, 0, 0, 0.7)'},
    card: {
      width: scale(340),
      marginBottom: scale(BOTTOM),
      overflow: 'hidden',
      borderRadius: scale(20),
      backgroundColor: colors.white,
    },
    title: {
      marginTop: scale(35),
      marginBottom: scale(24),
      textAlign: 'center',
      fontSize: scale(20),
      lineHeight: scale(20),
      color: 'rgb(34, 34, 34)',
    },
    list: {flex: 1, marginHorizontal: scale(30)},
    row: {
      width: scale(ROW_WIDTH),
      height: scale(ROW),
      justifyContent: 'center',
      marginBottom: scale(SLOT - ROW),
      borderWidth: 2,
      borderColor: 'rgba(0, 0, 0, 0.06)',
      borderRadius: scale(23),
      backgroundColor: colors.white,
    },
    active: {borderColor: 'transparent', backgroundColor: 'rgb(102, 211, 100)'},
    last: {marginBottom: scale(FOOT)},
    label,
    activeLabel: {...label, color: colors.white},
    topFade: {...overList, top: scale(74), height: scale(60)},
    bottomFade: {...overList, bottom: scale(FOOT), height: scale(60)},
    foot: {...overList, bottom: 0, height: scale(FOOT), backgroundColor: colors.white},
  });
};
