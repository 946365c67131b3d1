import React, {memo, useCallback, useEffect, useRef} from 'react';
import {StyleSheet, View} from 'react-native';
import Reanimated, {useAnimatedScrollHandler, useAnimatedStyle, useSharedValue} from 'react-native-reanimated';
import {FIRST_DEMO_LEVEL} from '#/common/Constants';
import {isHdMode, scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {Glyph} from '#/component/Glyph';
import {LinearGradient} from '#/component/LinearGradient';
import {HBase} from '#/component/StyledText/HBase';
import {TouchableScale} from '#/component/TouchableScale';
import type {LevelNode} from '#/data/types/course';
import {STAGE_GROUND} from './ground';

/** From one tab to the next. */
const pitch = () => scaleSize(54, 62);
const selectedWidth = () => scaleSize(84, 100);

type TabProps = {level: LevelNode; index: number; isSelected: boolean; onPress(index: number): void};

const Tab = memo(function Tab({level: {level_id, label}, index, isSelected, onPress}: TabProps) {
  const styles = useStyleSheet(makeStyles);
  return (
    <TouchableScale
      accessibilityRole="tab"
      aria-selected={isSelected}
      activeScale={0.92}
      style={[styles.tab, isSelected && styles.selected, isSelected && level_id >= FIRST_DEMO_LEVEL && styles.demo]}
      onPress={() => onPress(index)}
    >
      {isSelected && <Glyph name="flag" size={scaleSize(16)} color={colors.white} />}
      <HBase numberOfLines={1} style={isSelected ? styles.selectedLabel : styles.label}>
        {label}
      </HBase>
    </TouchableScale>
  );
});

type Props = {levels: LevelNode[]; selected: number; onChoose(index: number): void};

/** A tab for each level. While some are out of sight at its right end, that end fades out. */
export function LevelTabs({levels, selected, onChoose}: Props) {
  const styles = useStyleSheet(makeStyles);
  const strip = useRef<Reanimated.ScrollView>(null);
  const [visibleWidth, hideOverlapDistance, offset] = [useSharedValue(0), useSharedValue(0), useSharedValue(0)];

  const onScroll = useAnimatedScrollHandler(({contentOffset}) => offset.set(contentOffset.x));
  const fade = useAnimatedStyle(() => {
    const showOverlap = offset.get() + visibleWidth.get() <= hideOverlapDistance.get();
    return {opacity: showOverlap ? 1 : 0};
  });

  const isPlaced = useRef(false);
  const bringIntoView = useCallback(() => {
    if (!visibleWidth.get()) return;
    const middle = selected * pitch() + selectedWidth() / 2 + scaleSize(15);
    strip.current?.scrollTo({x: Math.max(0, middle - visibleWidth.get() / 2), animated: isPlaced.current});
    isPlaced.current = true;
  }, [selected, visibleWidth]);
  useEffect(bringIntoView, [bringIntoView]);

  return (
    <View style={styles.strip}>
      <Reanimated.ScrollView
        ref={strip}
        horizontal
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={16}
        contentContainerStyle={styles.tabs}
        onScroll={onScroll}
        onLayout={({nativeEvent: {layout}}) => {
          visibleWidth.set(layout.width);
          if (!isPlaced.current) bringIntoView();
        }}
        // The fade ends once half of the last tab is visible.
        onContentSizeChange={width => hideOverlapDistance.set(width - pitch() / 2)}
      >
        {levels.map((level, index) => (
          <Tab key={level.level_id} level={level} index={index} isSelected={index === selected} onPress={onChoose} />
        ))}
      </Reanimated.ScrollView>
      <Reanimated.View style={[styles.fade, fade]}>
        <LinearGradient
          colors={[`${STAGE_GROUND}00`, STAGE_GROUND]}
          start={{x: 0, y: 0.5}}
          end={{x: 1, y: 0.5}}
          style={styles.fill}
        />
      </Reanimated.View>
    </View>
  );
}

function makeStyles() {
  const height = scaleSize(36, 44);
  return StyleSheet.create({
    strip: {flexShrink: 1, height: scaleSize(52, 60)},
    tabs: {
      flexGrow: 1,
      alignItems: 'center',
      justifyContent: isHdMode() ? 'center' : 'flex-start',
      paddingHorizontal: scaleSize(15),
    },
    tab: {
      width: pitch(),
      height,
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
      gap: scaleSize(4),
    },
    selected: {width: selectedWidth(), borderRadius: height / 2, backgroundColor: '#ffcc00'},
    demo: {backgroundColor: colors.cyan},
    label: {fontSize: scaleSize(17, 20), color: colors.ink},
    selectedLabel: {fontSize: scaleSize(20, 24), color: colors.white},
    fade: {position: 'absolute', top: 0, right: 0, bottom: 0, width: scaleSize(40), pointerEvents: 'none'},
    fill: {flex: 1},
  });
}
