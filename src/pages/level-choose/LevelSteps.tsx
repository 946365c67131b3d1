import React from 'react';
import {Pressable, StyleSheet, View} from 'react-native';
import Reanimated, {useAnimatedStyle, type SharedValue} from 'react-native-reanimated';
import {isHdMode, scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {TouchableScale} from '#/component';
import {Glyph} from '#/component/Glyph';
import {HBase} from '#/component/StyledText/HBase';
import type {LevelNode} from '#/data/types/course';
import {byLang} from '#/utils';

type Props = {levels: LevelNode[]; selected: number; position: SharedValue<number>; onChoose(index: number): void};

/** From one level's dot to the next. */
const pitch = () => scaleSize(14, 48);

/** A dot for each level, a mark that slides over them with the pages, and an arrow at each end. */
export function LevelSteps({levels, selected, position, onChoose}: Props) {
  const styles = useStyleSheet(makeStyles);
  const step = pitch();
  const slide = useAnimatedStyle(() => ({transform: [{translateX: position.get() * step}]}), [position, step]);

  const arrow = (name: 'back' | 'right', label: string, to: number) => (
    <TouchableScale
      accessibilityLabel={label}
      activeScale={0.88}
      disabled={!levels[to]}
      hitSlop={scaleSize(6)}
      style={[styles.arrow, !levels[to] && styles.resting]}
      onPress={() => onChoose(to)}
    >
      <Glyph name={name} size={scaleSize(22, 30)} color={colors.sky} />
    </TouchableScale>
  );

  return (
    <View style={styles.row}>
      {arrow('back', byLang('上一级', 'Previous level'), selected - 1)}
      <View style={styles.track}>
        <View style={styles.dots}>
          <Reanimated.View style={[styles.mark, slide]} />
          {levels.map(({level_id, label}, index) => (
            <Pressable
              key={level_id}
              accessibilityRole="button"
              accessibilityLabel={label}
              aria-selected={index === selected}
              style={({pressed}) => [styles.place, pressed && styles.resting]}
              onPress={() => onChoose(index)}
            >
              {isHdMode() ? (
                <HBase style={[styles.label, index === selected && styles.chosenLabel]}>{label}</HBase>
              ) : (
                <View style={[styles.dot, index === selected && styles.chosenDot]} />
              )}
            </Pressable>
          ))}
        </View>
      </View>
      {arrow('right', byLang('下一级', 'Next level'), selected + 1)}
    </View>
  );
}

function makeStyles() {
  const mark = scaleSize(18, 44);
  const height = scaleSize(28, 54);
  return StyleSheet.create({
    row: {flexDirection: 'row', alignItems: 'center', gap: scaleSize(8, 16)},
    arrow: {
      width: scaleSize(42, 58),
      height: scaleSize(44, 60),
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: scaleSize(22, 30),
      borderBottomWidth: scaleSize(3, 4),
      borderBottomColor: colors.cloudEdge,
      backgroundColor: colors.white,
    },
    resting: {opacity: 0.45},
    track: {paddingHorizontal: scaleSize(7, 4), borderRadius: height / 2, backgroundColor: colors.white},
    dots: {flexDirection: 'row'},
    place: {width: pitch(), height, alignItems: 'center', justifyContent: 'center'},
    mark: {
      position: 'absolute',
      top: (height - mark) / 2,
      left: (pitch() - mark) / 2,
      width: mark,
      height: mark,
      borderRadius: mark / 2,
      backgroundColor: colors.violet,
    },
    dot: {width: scaleSize(6), height: scaleSize(6), borderRadius: scaleSize(3), backgroundColor: colors.mist},
    chosenDot: {backgroundColor: colors.white},
    label: {fontSize: scaleSize(17), color: colors.mute},
    chosenLabel: {color: colors.white},
  });
}
