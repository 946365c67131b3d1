import React, {type Ref} from 'react';
import {StyleSheet, View} from 'react-native';
import PagerView, {type PagerViewProps, type PagerViewRef} from 'react-native-pager-view';
import type {AnimatedProps} from 'react-native-reanimated';
import {scaleSize_portrait} from '#/common/ScreenUtils';
import {AnimatedPagerView} from './Pager';

type WithRef<Props> = Props & {ref?: Ref<PagerViewRef>};

/** Blocks the pager's touches at the parent's left edge. Without `collapsable` a phone would drop the empty view. */
const EdgeStrip = () => <View collapsable={false} style={[styles.strip, {width: scaleSize_portrait(10)}]} />;

/** The platform's pager, with the left edge left free for the stack's swipe back. */
export const SwipeBackPagerView = (props: WithRef<PagerViewProps>) => (
  <>
    <PagerView {...props} />
    <EdgeStrip />
  </>
);
export default SwipeBackPagerView;

/** The same for animated props and event handlers. */
export const AnimatedSwipeBackPagerView = (props: WithRef<AnimatedProps<PagerViewProps>>) => (
  <>
    <AnimatedPagerView {...props} />
    <EdgeStrip />
  </>
);

const styles = StyleSheet.create({strip: {position: 'absolute', left: 0, bottom: 0, height: '100%'}});
