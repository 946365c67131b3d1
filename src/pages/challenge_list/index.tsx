import React, {useRef, useState} from 'react';
import {Image, StyleSheet, View} from 'react-native';
import Reanimated, {useAnimatedScrollHandler, useAnimatedStyle, useSharedValue} from 'react-native-reanimated';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {platform} from '../../../common/platform';
import {scaleSize_portrait as scale, useHdMode, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H15, H20} from '#/component';
import {Backdrop} from '#/component/Backdrop';
import {BottomTabBarSub} from '#/component/BottomTabBarSub';
import {PagedChallengeList} from '#/component/ChallengeList';
import {FocusAwareStatusBar} from '#/component/FocusAwareStatusBar';
import {BackButton} from '#/component/NavHeader/BackButton';
import {useIsTab} from '#/hooks/useIsTab';
import {gameDetailPage} from '#/pages/game-detail/utils';
import {PageRoot} from '#/pages/PageRoot';
import {pictures} from '#/resource/generated';
import {Strings} from '#/resource/Strings';
import {getViewTag} from '#/utils/getViewTag';
import {Night} from './Night';
import {PKCards, usePKEntries} from './PKCards';

const {pk_left: left, pk_right: right} = pictures;
const AnimatedBackdrop = Reanimated.createAnimatedComponent(Backdrop);

/** Tournaments, and the games for two below them. */
export function ChallengeListPage() {
  const styles = useStyleSheet(makeStyles);
  const insets = useSafeAreaInsets();
  const isHd = useHdMode();
  // The same space that other headers leave in landscape.
  const top = isHd ? 20 : insets.top;
  const isTab = useIsTab();
  const entries = usePKEntries();
  const root = useRef<View>(null);
  const [isMeasured, setMeasured] = useState(false);

  const offset = useSharedValue(0);
  const onScroll = useAnimatedScrollHandler(({contentOffset}) => offset.set(contentOffset.y));
  /** Scroll offset at which the bar is fully opaque. */
  const way = top + scale(30);
  const bar = useAnimatedStyle(() => ({opacity: Math.min(Math.max(offset.get() / way, 0), 1)}));

  /** Registers this page as the one that pages above it blur. */
  function markBackground() {
    if (isMeasured || !root.current) return;
    gameDetailPage.backgroundViewTag = getViewTag(root.current);
    setMeasured(true);
  }
  return (
    <PageRoot ref={root} titleBar={null} background={<Night />} onLayout={markBackground}>
      <FocusAwareStatusBar translucent barStyle="light-content" backgroundColor="transparent" />
      <Reanimated.ScrollView
        onScroll={onScroll}
        scrollEventThrottle={16}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={styles.content}
      >
        <View style={{height: way + scale(14)}} />
        <PagedChallengeList />
        {entries.length > 0 && (
          <View style={styles.duels}>
            <H15 style={styles.white}>{Strings.challenge_PK}</H15>
            <PKCards entries={entries} place="ChallengeListPK" />
          </View>
        )}
        {!isHd && (
          <View style={styles.friends}>
            <Image source={left.source} style={styles.friend} />
            <Image source={right.source} style={styles.friend} />
          </View>
        )}
        <BottomTabBarSub />
      </Reanimated.ScrollView>
      {isMeasured && (
        <AnimatedBackdrop
          blurType="light"
          blurAmount={platform.name === 'android' ? 100 : 8}
          overlayColor={platform.name === 'android' ? 'rgba(127, 151, 255, 0.7)' : 'rgba(59, 59, 255, 0.8)'}
          style={[styles.bar, {height: top + scale(44)}, bar]}
        />
      )}
      <View style={[styles.header, {top}]}>
        <H20 style={styles.white}>{Strings.challenge}</H20>
        {!isTab && <BackButton isLandscape={false} tintColor="white" />}
      </View>
    </PageRoot>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    white: {color: colors.white},
    duels: {alignSelf: 'center', gap: scale(12), marginVertical: scale(20)},
    content: {flexGrow: 1},
    friends: {flexDirection: 'row', justifyContent: 'space-evenly', marginTop: 'auto', marginBottom: scale(10)},
    friend: {width: scale(left.width), height: scale(left.height)},
    bar: {position: 'absolute', top: 0, left: 0, right: 0},
    header: {position: 'absolute', left: 0, right: 0, height: scale(38), alignItems: 'center', paddingTop: scale(6)},
  });
