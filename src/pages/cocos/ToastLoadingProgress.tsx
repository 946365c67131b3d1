import React, {useEffect, useImperativeHandle, useState, type Ref} from 'react';
import {DeviceEventEmitter, Image, StyleSheet, View} from 'react-native';
import {sum} from 'es-toolkit';
import {scaleSize_portrait, useStyleSheet} from '#/common/ScreenUtils';
import {H16} from '#/component';
import {ImageProgressBar} from '#/component/ImageProgressBar';
import {MainButton} from '#/component/MainButton';
import {CocosLoadingStyle} from '#/data/DataType';
import type {ProgressType} from '#/data/Enumerations';
import {DeviceEvent, type DeviceEventPayload} from '#/data/EventNames';
import type {LoadingDisplay} from '#/managers/GameLoadManager';
import {pictures} from '#/resource/generated';
import {Strings} from '#/resource/Strings';
import {byLang} from '#/utils';

interface Props {
  /** Milliseconds after which the bar jumps to its end; 0 to follow the game's progress. */
  autoCompleteDuration?: number;
  loadingType: CocosLoadingStyle;
  /** Leaves the game. Given once its start takes too long. */
  leave?: () => void;
  ref?: Ref<LoadingDisplay>;
}

/** From 0 to 1. */
function useProgress(autoCompleteDuration: number) {
  const [progress, setProgress] = useState(0);
  useEffect(() => {
    if (autoCompleteDuration > 0) {
      const timer = setTimeout(() => setProgress(0.99), autoCompleteDuration);
      return () => clearTimeout(timer);
    }
    const phases = new Map<ProgressType, number>();
    const subscription = DeviceEventEmitter.addListener(
      DeviceEvent.loadGameProgress,
      (report: DeviceEventPayload['loadGameProgress']) => {
        phases.set(report.progressType, report.progress);
        // Lessons have more phases than the two that fill the bar.
        setProgress(Math.min(sum([...phases.values()]) / 2, 1));
      },
    );
    return () => subscription.remove();
  }, [autoCompleteDuration]);
  return progress;
}

/** Small and dark, in the middle of the screen from which the game was opened. */
export function ToastLoadingProgress({autoCompleteDuration = 0, loadingType, leave, ref}: Props) {
  const progress = useProgress(autoCompleteDuration);
  // Only the parent removes the view, so `dismiss` does nothing.
  useImperativeHandle(ref, () => ({getVisible: () => true, dismiss() {}}), []);
  const {source, width, height} = pictures.rabbit_like_very;
  const text =
    loadingType === CocosLoadingStyle.LevelEvaluation
      ? byLang('题目智能匹配中', 'Finding your questions')
      : Strings.toast_loading_plan;
  const styles = useStyleSheet(makeStyles);
  return (
    <View style={styles.layer}>
      <View style={styles.box}>
        <View style={styles.row}>
          <H16 style={styles.text}>{text}</H16>
          <Image source={source} style={{width: scaleSize_portrait(width), height: scaleSize_portrait(height)}} />
        </View>
        <ImageProgressBar
          progress={progress * 100}
          width={scaleSize_portrait(200)}
          height={scaleSize_portrait(6)}
          progressBarColor="rgba(255, 255, 255, 0.25)"
          progressColor="rgb(255, 211, 37)"
        />
        {leave && <MainButton height={36} style={styles.button} label={Strings.warn_back} onPress={leave} />}
      </View>
    </View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    layer: {...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center'},
    box: {
      alignItems: 'center',
      gap: scaleSize_portrait(12),
      paddingHorizontal: scaleSize_portrait(20),
      paddingVertical: scaleSize_portrait(16),
      borderRadius: scaleSize_portrait(16),
      backgroundColor: 'rgba(3, 0, 0, 0.8)',
    },
    row: {flexDirection: 'row', alignItems: 'center', gap: scaleSize_portrait(10)},
    text: {color: 'white'},
    button: {width: scaleSize_portrait(120)},
  });
