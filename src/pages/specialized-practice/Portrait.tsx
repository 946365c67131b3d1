import React from 'react';
import {Image, StyleSheet, View} from 'react-native';
import Reanimated, {
  useAnimatedScrollHandler,
  useAnimatedStyle,
  useSharedValue,
  type SharedValue,
} from 'react-native-reanimated';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {BottomTabBarSub} from '#/component/BottomTabBarSub';
import {BackButton} from '#/component/NavHeader/BackButton';
import {HBase} from '#/component/StyledText/HBase';
import {useIsTab} from '#/hooks/useIsTab';
import {WrongProblems} from '#/pages/error-tracker/WrongProblems';
import {byLang} from '#/utils';
import {AIRecommend} from './ai-recommend';
import {Drills} from './Drills';
import {distance, headerHeight, headerLook} from './header';
import {titlePicture} from './title';

/** Width of the back arrow, in design units. The title moves aside by as much when it reaches the arrow's height. */
const ARROW = 26;

function Header({translationY, isTab}: {translationY: SharedValue<number>; isTab: boolean}) {
  const styles = useStyleSheet(makeStyles);
  const unit = scaleSize(1);
  const box = useAnimatedStyle(() => ({height: headerLook(translationY.get() / unit).height * unit}));
  const backdrop = useAnimatedStyle(() => ({opacity: headerLook(translationY.get() / unit).opacity}));
  const slogan = useAnimatedStyle(() => ({opacity: 1 - 2 * headerLook(translationY.get() / unit).opacity}));
  const arrow = isTab ? 0 : ARROW * unit;
  const title = useAnimatedStyle(() => ({
    transform: [{translateX: arrow * Math.max(headerLook(translationY.get() / unit).opacity, 0)}],
  }));
  const picture = titlePicture();
  return (
    <>
      <Reanimated.View style={[styles.header, box]}>
        <Reanimated.View style={[styles.backdrop, backdrop]} />
        <View style={styles.words}>
          <Reanimated.View style={slogan}>
            <HBase style={styles.slogan}>{byLang('今天想练点什么？', 'What shall we practise today?')}</HBase>
          </Reanimated.View>
          <Reanimated.View style={title}>
            <Image source={picture.source} style={{width: unit * picture.width, height: unit * picture.height}} />
          </Reanimated.View>
        </View>
      </Reanimated.View>
      {!isTab && (
        <View style={styles.back}>
          <BackButton isLandscape={false} tintColor="white" />
        </View>
      )}
    </>
  );
}

export function Portrait() {
  const styles = useStyleSheet(makeStyles);
  const isTab = useIsTab();
  const translationY = useSharedValue(0);
  const onScroll = useAnimatedScrollHandler(({contentOffset}) => translationY.set(contentOffset.y));
  return (
    <>
      <Reanimated.ScrollView
        onScroll={onScroll}
        scrollEventThrottle={16}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={styles.content}
      >
        <AIRecommend />
        <Drills />
        <WrongProblems />
        <BottomTabBarSub />
      </Reanimated.ScrollView>
      <Header translationY={translationY} isTab={isTab} />
    </>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    content: {alignItems: 'center', gap: scaleSize(20), paddingTop: scaleSize(headerHeight)},
    header: {
      position: 'absolute',
      top: 0,
      left: 0,
      right: 0,
      alignItems: 'center',
      justifyContent: 'flex-end',
      overflow: 'hidden',
      paddingBottom: scaleSize(4),
      pointerEvents: 'none',
    },
    // Aligned with the column of cards, which is narrower than a tablet in portrait.
    words: {width: scaleSize(339)},
    // Beside the title of the shrunken header.
    back: {position: 'absolute', top: scaleSize(headerHeight - distance - 46), left: 0, height: scaleSize(42)},
    backdrop: {...StyleSheet.absoluteFill, backgroundColor: '#4a33b8'},
    slogan: {marginLeft: scaleSize(4), marginBottom: scaleSize(4), fontSize: scaleSize(15), color: colors.mist},
  });
