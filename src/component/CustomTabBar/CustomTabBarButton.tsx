/*
 * Draws one tab of the bar: an animated picture, the marks over it and the label below. Selection
 * comes in through superProps and drives both the animation and the label's colour. The picture
 * plays one part of its animation when it becomes active and another when it stops being so.
 */
import React, {useRef} from 'react';
import {StyleSheet, View} from 'react-native';
import LottieView from 'lottie-react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {scaleSize_portrait} from '#/common/ScreenUtils';
import type {TabType} from '#/data/tabTypes';
import {useWhileFocused} from '#/hooks/useWhileFocused';
import {motions, type MotionName} from '#/resource/generated';
import {AfterFirstFrame} from '../AfterFirstFrame';
import {TouchableScale} from '../TouchableScale';
import {CustomTabBarIcon, type TabMarks} from './CustomTabBarIcon';
import {CustomTabBarLabel, type TabItem} from './CustomTabBarLabel';

/**
 * The Record type demands an entry for every TabType, so a new tab doesn't compile without a
 * picture. Several tabs share one.
 */
const icons: Record<TabType, MotionName> = {
  Home: 'tabHome',
  HomeV720: 'tabHome',
  Course: 'tabCourse',
  Explore: 'tabCourse',
  ChallengeListPage: 'tabChallenge',
  ChallengeFirst: 'tabChallenge',
  SpecializedPractice: 'tabPractice',
  Catalog: 'tabCourse',
  Growing: 'tabGrowing',
  Discover: 'tabDiscover',
  MyTab: 'tabMy',
  GameList: 'tabGame',
};
/** Frame ranges, the same in all of these animations. */
const SELECT = [0, 17] as const;
/**
 * Starts right after the last frame of SELECT, so the two ranges don't overlap.
 */
const UNSELECT = [18, 27] as const;

type Props = TabMarks & {superProps: {focused: boolean; onPress(): void}; configItem: TabItem};

/** Coloured while the tab is selected and the main screen is in front. */
function Picture({type, focused}: {type: TabType; focused: boolean}) {
  const player = useRef<LottieView>(null);
  // Runs again when focused changes. An unselected tab plays UNSELECT too, and so ends on the same
  // frame as one that has just lost its selection.
  useWhileFocused(() => {
    player.current?.play(...(focused ? SELECT : UNSELECT));
    // Plays UNSELECT even for a selected tab, since the screen may be left while the tab stays
    // selected. The optional call covers a player that is already unmounted.
    return () => player.current?.play(...UNSELECT);
  }, [focused]);
  return (
    <LottieView
      ref={player}
      source={motions[icons[type]]}
      autoPlay={false}
      loop={false}
      style={StyleSheet.absoluteFill}
    />
  );
}

/** The button of a tab. */
export function CustomTabBarButton({superProps: {focused, onPress}, configItem, ...marks}: Props) {
  // With a bottom inset the button drops its own padding and the picture's negative margin.
  const hasInset = useSafeAreaInsets().bottom > 0;
  const side = scaleSize_portrait(51);
  return (
    <TouchableScale
      accessibilityRole="tab"
      aria-selected={focused}
      activeScale={0.92}
      onPress={onPress}
      style={[styles.cell, {paddingBottom: hasInset ? 0 : scaleSize_portrait(4)}]}
    >
      <View style={{width: side, height: side, marginBottom: hasInset ? 0.5 : scaleSize_portrait(-3)}}>
        <AfterFirstFrame>
          <Picture type={configItem.type} focused={focused} />
        </AfterFirstFrame>
      </View>
      <CustomTabBarIcon {...marks} />
      <CustomTabBarLabel focused={focused} configItem={configItem} />
    </TouchableScale>
  );
}

const styles = StyleSheet.create({
  cell: {flex: 1, position: 'relative', alignItems: 'center', justifyContent: 'flex-end'},
});
