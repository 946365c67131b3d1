import React from 'react';
import {Image, StyleSheet} from 'react-native';
import Reanimated, {
  useAnimatedScrollHandler,
  useAnimatedStyle,
  useSharedValue,
  type SharedValue,
} from 'react-native-reanimated';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {BottomTabBarSub} from '#/component/BottomTabBarSub';
import {HBase} from '#/component/StyledText/HBase';
import {WrongProblems} from '#/pages/error-tracker/WrongProblems';
import {byLang} from '#/utils';
import {AIRecommend} from './ai-recommend';
import {Drills} from './Drills';
import {headerHeight, headerLook} from './header';
import {titlePicture} from './title';

function Header({translationY}: {translationY: SharedValue<number>}) {
  const styles = useStyleSheet(makeStyles);
  const unit = scaleSize(1);
  const box = useAnimatedStyle(() => ({height: headerLook(translationY.get() / unit).height * unit}));
  const backdrop = useAnimatedStyle(() => ({opacity: headerLook(translationY.get() / unit).opacity}));
  const slogan = useAnimatedStyle(() => ({opacity: 1 - 2 * headerLook(translationY.get() / unit).opacity}));
  const picture = titlePicture();
  return (
    <Reanimated.View style={[styles.header, box]}>
      <Reanimated.View style={[styles.backdrop, backdrop]} />
      <Reanimated.View style={slogan}>
        <HBase style={styles.slogan}>{byLang('今天想练点什么？', 'What shall we practise today?')}</HBase>
      </Reanimated.View>
      <Image source={picture.source} style={{width: unit * picture.width, height: unit * picture.height}} />
    </Reanimated.View>
  );
}

export function Portrait() {
  const styles = useStyleSheet(makeStyles);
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
      <Header translationY={translationY} />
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
      justifyContent: 'flex-end',
      overflow: 'hidden',
      paddingLeft: scaleSize(18),
      paddingBottom: scaleSize(4),
      pointerEvents: 'none',
    },
    backdrop: {...StyleSheet.absoluteFill, backgroundColor: '#4a33b8'},
    slogan: {marginLeft: scaleSize(4), marginBottom: scaleSize(4), fontSize: scaleSize(15), color: colors.mist},
  });
