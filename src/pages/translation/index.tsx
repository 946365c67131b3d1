import React from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {scaleSize, useHdMode, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {TouchableScale} from '#/component';
import {FocusAwareStatusBar} from '#/component/FocusAwareStatusBar';
import {Glyph} from '#/component/Glyph';
import {bob, Keyframes} from '#/component/Keyframes';
import {StartButton} from '#/component/StartButton';
import {HBase} from '#/component/StyledText/HBase';
import {goToRegister} from '#/flows/loginRoad';
import {pictures} from '#/resource/generated';
import {Strings} from '#/resource/Strings';
import {useAppSelector} from '#/state/AppStore';
import {byLang} from '#/utils';
import {resetToHomePage} from '#/utils/NavigationUtils';
import {TranslationAnimate} from './animate';
import {PictureRows} from './PictureRows';
import {usePassed} from './usePassed';

/** When each task is ticked off, and at last when the buttons appear; in ms. */
const moments = [1000, 2000, 3000, 4200];
const tasks = () => [
  byLang('找到合适的起点', 'Finding your starting point'),
  byLang('挑选课程和游戏', 'Picking lessons and games'),
  byLang('铺好学习小路', 'Laying out your path'),
];
const friends = ['plan_green', 'plan_blue', 'plan_rabbit', 'plan_red', 'plan_orange'] as const;

const turn = [{transform: [{rotate: '0deg'}]}, {transform: [{rotate: '360deg'}]}];
const popIn = [
  {at: 0, transform: [{scale: 0}]},
  {at: 0.85, transform: [{scale: 1.05}]},
  {at: 1, transform: [{scale: 1}]},
];

/** Shown between the choice of a level and the home, as if the kid's plan were being built. */
export function TranslationView() {
  const styles = useStyleSheet(makeStyles);
  const {top, bottom} = useSafeAreaInsets();
  const isHd = useHdMode();
  const hasAccount = useAppSelector(({user}) => user.is_registered_user);
  const passed = usePassed(moments);
  const isReady = passed === moments.length;

  return (
    <View style={[styles.page, {paddingTop: top, paddingBottom: bottom}]}>
      <FocusAwareStatusBar barStyle="dark-content" />
      <HBase accessibilityRole="header" style={styles.title}>
        {isReady
          ? byLang('学习计划做好啦！', 'Your plan is ready!')
          : byLang('正在制定学习计划', 'Building your learning plan')}
      </HBase>
      <View style={styles.friends}>
        {friends.map((name, index) => (
          <Keyframes key={name} frames={bob(-scaleSize(6))} duration={500} delay={index * 140} loop="alternate">
            <Image source={pictures[name].source} style={styles.friend} />
          </Keyframes>
        ))}
      </View>
      <View style={styles.rows}>
        <PictureRows />
        <View style={styles.middle}>
          <View style={styles.halo}>
            <TranslationAnimate isLandscape={isHd} />
          </View>
        </View>
      </View>
      <View style={styles.tasks}>
        {tasks().map((task, index) => (
          <View key={task} style={styles.task}>
            {index < passed ? (
              <Keyframes key="done" frames={popIn} duration={300} style={styles.done}>
                <Glyph name="tick" size={scaleSize(12, 19)} color={colors.white} />
              </Keyframes>
            ) : (
              <Keyframes frames={turn} duration={900} easing="linear" loop>
                <Glyph name="loading" size={styles.done.width} color={colors.lilac} />
              </Keyframes>
            )}
            <HBase style={[styles.taskText, index >= passed && styles.waiting]}>{task}</HBase>
          </View>
        ))}
      </View>
      <View style={styles.foot}>
        {isReady && (
          <Keyframes frames={popIn} duration={400} style={styles.buttons}>
            <StartButton text={Strings.start} onPress={resetToHomePage} />
            {!hasAccount && (
              <TouchableScale activeScale={0.95} style={styles.save} onPress={() => goToRegister({isLandscape: isHd})}>
                <HBase style={styles.saveText}>{byLang('保存学习进度', 'Save my progress')}</HBase>
              </TouchableScale>
            )}
          </Keyframes>
        )}
      </View>
    </View>
  );
}

function makeStyles() {
  const centred = {alignItems: 'center', justifyContent: 'center'} as const;
  const round = (size: number) => ({width: size, height: size, borderRadius: size / 2, ...centred});
  return StyleSheet.create({
    page: {flex: 1, ...centred, overflow: 'hidden', backgroundColor: colors.white},
    title: {marginTop: scaleSize(12), fontSize: scaleSize(23, 36), lineHeight: scaleSize(30, 46), color: colors.ink},
    friends: {
      height: scaleSize(70, 84),
      flexDirection: 'row',
      alignItems: 'center',
      paddingTop: scaleSize(6),
      gap: scaleSize(8, 14),
    },
    friend: {width: scaleSize(52, 68), height: scaleSize(52, 68)},
    rows: {alignSelf: 'stretch'},
    middle: {...StyleSheet.absoluteFill, ...centred},
    halo: {...round(scaleSize(128)), backgroundColor: colors.white, boxShadow: '0 0 24px 14px #ffffff'},
    tasks: {gap: scaleSize(10, 12), marginVertical: scaleSize(22)},
    task: {flexDirection: 'row', alignItems: 'center', gap: scaleSize(9, 18)},
    done: {...round(scaleSize(18, 28)), backgroundColor: colors.green},
    taskText: {fontSize: scaleSize(15, 22), lineHeight: scaleSize(17, 28), color: 'rgba(0, 0, 0, 0.6)'},
    waiting: {opacity: 0.6},
    // Reserved from the start, so that nothing moves when the buttons appear.
    foot: {height: scaleSize(100, 128)},
    buttons: {alignItems: 'center', gap: scaleSize(7, 8)},
    save: {padding: scaleSize(14, 16)},
    saveText: {fontSize: scaleSize(15, 21), color: colors.violet},
  });
}
