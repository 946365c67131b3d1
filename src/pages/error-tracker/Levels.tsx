import React from 'react';
import {StyleSheet, View} from 'react-native';
import Reanimated, {useAnimatedScrollHandler, useAnimatedStyle, useSharedValue} from 'react-native-reanimated';
import {scaleSize, useHdMode, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {BottomSafeSub} from '#/component/BottomSafeSub';
import {Glyph} from '#/component/Glyph';
import {LinearGradient} from '#/component/LinearGradient';
import {HBase} from '#/component/StyledText/HBase';
import {TouchableScale} from '#/component/TouchableScale';
import type {LevelNode} from '#/data/types/course';
import type {WrongProblemCount} from '#/data/types/practice';
import {toast} from '#/managers/ToastManager';
import {byLang} from '#/utils';
import {SlideUp} from './SlideUp';

/** Scroll offset at which the shade over the first row is fully opaque, in points. */
const OPACITY_MAX = 40;

type Props = {
  levels: LevelNode[];
  chosen: number;
  /** Empty until the server has answered. */
  counters: WrongProblemCount[];
  onChoose(levelId: number): void;
  onClose(): void;
};

function Row({name, count, isChosen, onPress}: {name: string; count?: number; isChosen: boolean; onPress(): void}) {
  const styles = useStyleSheet(makeStyles);
  return (
    <TouchableScale aria-selected={isChosen} style={[styles.row, isChosen && styles.chosen]} onPress={onPress}>
      <HBase style={styles.name}>{name}</HBase>
      {count !== undefined && (
        <HBase style={[styles.count, count > 0 && styles.some]}>{byLang(`${count} 道错题`, `${count} to clear`)}</HBase>
      )}
      <View style={styles.mark}>{isChosen && <Glyph name="tick" size={scaleSize(18)} color={colors.violet} />}</View>
    </TouchableScale>
  );
}

/** All levels of the course, each with what is left to clear. */
export function Levels({levels, chosen, counters, onChoose, onClose}: Props) {
  const isHd = useHdMode();
  const styles = useStyleSheet(makeStyles);
  const offset = useSharedValue(0);
  const onScroll = useAnimatedScrollHandler(({contentOffset}) => offset.set(contentOffset.y));
  const shade = useAnimatedStyle(() => ({opacity: Math.min(Math.max(offset.get(), 0), OPACITY_MAX) / OPACITY_MAX}));

  function choose(levelId: number, count?: number) {
    if (levelId !== chosen && count === 0) {
      toast(byLang('这个级别没有错题', 'No mistakes at this level'));
    } else {
      onChoose(levelId);
    }
  }
  return (
    <SlideUp isSheet={!isHd} onClose={onClose} onBackdropPress={onClose}>
      <View style={[styles.sheet, isHd && styles.card]}>
        <View style={styles.head}>
          <HBase style={styles.title}>{byLang('选择级别', 'Choose a level')}</HBase>
          <TouchableScale accessibilityLabel={byLang('关闭', 'Close')} style={styles.close} onPress={onClose}>
            <Glyph name="close" size={scaleSize(20)} color={colors.mute} />
          </TouchableScale>
        </View>
        <View style={styles.area}>
          <Reanimated.ScrollView
            onScroll={onScroll}
            scrollEventThrottle={16}
            showsVerticalScrollIndicator={false}
            contentContainerStyle={styles.list}
          >
            {levels.map(({level_id: levelId, label}) => {
              const count = counters.find(({level_id}) => level_id === levelId)?.unsolved_problem_count;
              return (
                <Row
                  key={levelId}
                  name={label}
                  count={count}
                  isChosen={levelId === chosen}
                  onPress={() => choose(levelId, count)}
                />
              );
            })}
            {!isHd && <BottomSafeSub />}
          </Reanimated.ScrollView>
          <Reanimated.View style={[styles.shade, shade]}>
            <LinearGradient colors={['#ffffff', 'rgba(255, 255, 255, 0)']} style={styles.fill} />
          </Reanimated.View>
        </View>
      </View>
    </SlideUp>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    sheet: {
      width: scaleSize(375, 460),
      height: scaleSize(440, 520),
      overflow: 'hidden',
      borderTopLeftRadius: scaleSize(24),
      borderTopRightRadius: scaleSize(24),
      backgroundColor: colors.white,
    },
    card: {borderRadius: scaleSize(24)},
    head: {height: scaleSize(58), alignItems: 'center', justifyContent: 'center'},
    title: {fontSize: scaleSize(19), lineHeight: scaleSize(26), color: colors.ink},
    close: {position: 'absolute', right: scaleSize(8), padding: scaleSize(10)},
    area: {flex: 1},
    list: {gap: scaleSize(8), paddingHorizontal: scaleSize(18), paddingBottom: scaleSize(18)},
    row: {
      height: scaleSize(54),
      flexDirection: 'row',
      alignItems: 'center',
      gap: scaleSize(10),
      paddingHorizontal: scaleSize(16),
      borderRadius: scaleSize(16),
      borderWidth: scaleSize(2),
      borderColor: colors.paper,
      backgroundColor: colors.paper,
    },
    chosen: {borderColor: colors.lilac, backgroundColor: '#f1edff'},
    name: {flex: 1, fontSize: scaleSize(18), lineHeight: scaleSize(24), color: colors.ink},
    count: {fontSize: scaleSize(14), lineHeight: scaleSize(20), color: colors.mute},
    some: {color: colors.deepRed},
    mark: {width: scaleSize(18)},
    shade: {position: 'absolute', top: 0, left: 0, right: 0, height: scaleSize(24), pointerEvents: 'none'},
    fill: {flex: 1},
  });
