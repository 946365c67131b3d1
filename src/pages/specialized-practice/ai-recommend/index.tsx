import React from 'react';
import {Image, StyleSheet, View} from 'react-native';
import Reanimated, {useAnimatedStyle} from 'react-native-reanimated';
import {useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {Glyph} from '#/component/Glyph';
import {HBase} from '#/component/StyledText/HBase';
import {TouchableScale} from '#/component/TouchableScale';
import {Images} from '#/resource/Images';
import {byLang} from '#/utils';
import {Module} from './Module';
import {modules} from './modules';
import {Search} from './Search';
import {CARD, trackUnit, unit} from './size';
import type {Tracks} from './tracks';
import {useAIRecommend} from './useAIRecommend';

/** Two halves that move past each other, one up and one down, and briefly hide the change of pictures behind them. */
function Curtain({leftCurtain, rightCurtain, flash}: Tracks) {
  const styles = useStyleSheet(makeStyles);
  const scale = trackUnit();
  const left = useAnimatedStyle(() => ({transform: [{translateY: leftCurtain.get() * scale}]}));
  const right = useAnimatedStyle(() => ({transform: [{translateY: -rightCurtain.get() * scale}]}));
  const lit = useAnimatedStyle(() => ({opacity: flash.get()}));
  return (
    <>
      {[left, right].map((moved, i) => (
        <Reanimated.View key={i} style={[styles.curtain, i === 1 && styles.right, moved]}>
          <Glyph name="star" size={unit(44)} color={colors.lilac} />
        </Reanimated.View>
      ))}
      <Reanimated.View style={[styles.flash, lit]} />
    </>
  );
}

/** Covers the card, or only its corner if an earlier module can still be started. */
function Failure({hasModule, onRetry}: {hasModule: boolean; onRetry(): void}) {
  const styles = useStyleSheet(makeStyles);
  return (
    <View style={hasModule ? styles.corner : styles.failure}>
      {!hasModule && (
        <>
          <Image source={Images.GENERAL.RABBIT_CRY.source} style={styles.rabbit} />
          <HBase style={styles.sorry}>{byLang('没有找到推荐，再试一次吧', 'That did not work. Try again?')}</HBase>
        </>
      )}
      <TouchableScale
        accessibilityLabel={byLang('重新加载', 'Reload')}
        activeScale={0.92}
        style={styles.reload}
        onPress={onRetry}
      >
        <Glyph name="refresh" size={unit(22)} color={colors.ink} />
      </TouchableScale>
    </View>
  );
}

/** The card of the practice that the server recommends. */
export function AIRecommend() {
  const styles = useStyleSheet(makeStyles);
  const {status, module, tracks, initAIRecommend, onPress} = useAIRecommend();
  return (
    <View style={styles.card}>
      <TouchableScale
        accessibilityLabel={module && modules[module.module_name].title()}
        style={StyleSheet.absoluteFill}
        onPress={onPress}
      >
        {module && <Module module={module} tracks={tracks} />}
        <Search tracks={tracks} />
        <Curtain {...tracks} />
      </TouchableScale>
      {status === 'error' && <Failure hasModule={Boolean(module)} onRetry={() => void initAIRecommend()} />}
    </View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    card: {
      width: unit(CARD.width),
      height: unit(CARD.height),
      overflow: 'hidden',
      borderRadius: unit(20),
      backgroundColor: '#35248f',
    },
    curtain: {
      position: 'absolute',
      left: 0,
      top: 0,
      width: '50%',
      height: '100%',
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: colors.violet,
    },
    right: {left: '50%'},
    flash: {...StyleSheet.absoluteFill, backgroundColor: colors.white, pointerEvents: 'none'},
    failure: {
      ...StyleSheet.absoluteFill,
      alignItems: 'center',
      justifyContent: 'center',
      gap: unit(10),
      backgroundColor: '#35248f',
    },
    corner: {position: 'absolute', top: unit(12), right: unit(12)},
    rabbit: {width: unit(64), height: unit(64)},
    sorry: {fontSize: unit(15), color: colors.white},
    reload: {
      width: unit(42),
      height: unit(42),
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: unit(21),
      backgroundColor: colors.yellow,
    },
  });
