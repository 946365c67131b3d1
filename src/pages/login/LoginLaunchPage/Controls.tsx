import React from 'react';
import {StyleSheet, View} from 'react-native';
import {GLOBAL} from '#/common/Global';
import {
  getBottomSafeAreaHeight,
  getStatusBarHeight,
  scaleSize,
  scaleSize_portrait,
  useStyleSheet,
} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {Keyframes, type Keyframe} from '#/component/Keyframes';
import {MainButton} from '#/component/MainButton';
import {Strings} from '#/resource/Strings';
import {byLang} from '#/utils';
import {TextLink} from '../views/TextLink';

const breathe: Keyframe[] = [{transform: [{scale: 1}]}, {transform: [{scale: 1.04}]}];

function Invitation({label, onPress}: {label: string; onPress(): void}) {
  return (
    <Keyframes frames={breathe} duration={930} loop="alternate" style={{width: scaleSize_portrait(280)}}>
      <MainButton label={label} height={62} onPress={onPress} />
    </Keyframes>
  );
}

/** The classic look: learning comes first. */
export function StartControls({onStart, onLogin}: {onStart(): void; onLogin(): void}) {
  const styles = useStyleSheet(makeStyles);
  return (
    <View style={[styles.foot, {marginBottom: getBottomSafeAreaHeight()}]}>
      <Invitation label={Strings.start} onPress={onStart} />
      {GLOBAL.shortLang === 'zh' && (
        <TextLink style={styles.link} textStyle={styles.linkText} onPress={onLogin}>
          已有账号登录
        </TextLink>
      )}
    </View>
  );
}

/** The new look: the login comes first. */
export function QuickLoginControls({onLogin, onSkip}: {onLogin(): void; onSkip(): void}) {
  const styles = useStyleSheet(makeStyles);
  const top = Math.max(getStatusBarHeight(), scaleSize(20)) + scaleSize(6);
  return (
    <>
      <TextLink style={[styles.skip, {top}]} textStyle={styles.skipText} onPress={onSkip}>
        {byLang('跳过', 'Skip')}
      </TextLink>
      <View style={[styles.foot, {marginBottom: getBottomSafeAreaHeight()}]}>
        <Invitation label={byLang('快速登录', 'Quick login')} onPress={onLogin} />
      </View>
    </>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    foot: {height: scaleSize(128, 142), alignItems: 'center'},
    link: {
      marginTop: scaleSize(6),
      paddingHorizontal: scaleSize(24),
      borderRadius: scaleSize_portrait(21),
      backgroundColor: 'rgba(31, 39, 62, 0.2)',
    },
    linkText: {fontSize: scaleSize_portrait(16), lineHeight: scaleSize_portrait(42), color: colors.white},
    skip: {
      position: 'absolute',
      right: scaleSize(16, 32),
      width: scaleSize_portrait(64),
      alignItems: 'center',
      borderRadius: scaleSize_portrait(14),
      backgroundColor: 'rgba(31, 39, 62, 0.45)',
    },
    skipText: {fontSize: scaleSize_portrait(14), lineHeight: scaleSize_portrait(28), color: colors.white},
  });
