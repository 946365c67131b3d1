/*
 * Covers its parent with a text and plays a sound and two animations in sequence. The end of each
 * animation raises the stage, which selects the next one; the end of the last also tells the
 * caller.
 */
import React, {useCallback, useEffect, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {scaleSize_portrait, useStyleSheet} from '#/common/ScreenUtils';
import {HBase} from '#/component/StyledText/HBase';
import {VoiceType} from '#/data/Enumerations';
import {useSyncedRef} from '#/hooks/useSyncedRef';
import {motions} from '#/resource/generated';
import {SoundService} from '#/service/SoundService';
import {LottieView} from './LottieView';

/**
 * In playing order. Each name is also a key of motions.
 */
const stages = ['videoAppear', 'videoIdle'] as const;

/** Announces a video with two animations, each played once. Then it renders nothing and calls `onAnimationFinish`. */
export function VideoLoadingView({text, onAnimationFinish}: {text: string; onAnimationFinish?: () => void}) {
  const [stage, setStage] = useState(0);
  // Through the ref, the end of the last animation reaches the caller's newest callback, and goOn
  // need not change with it.
  const latest = useSyncedRef(onAnimationFinish);
  useEffect(() => SoundService.getInstance().playEffect(VoiceType.START_VIDEO_LEVEL), []);
  const goOn = useCallback(
    (isCancelled: boolean) => {
      // An animation that was interrupted, not played to its end, must not advance the stage.
      if (isCancelled) return;
      setStage(stage + 1);
      if (stage === stages.length - 1) latest.current?.();
    },
    [stage, latest],
  );
  const styles = useStyleSheet(makeStyles);
  // Stage 2 is past the end of the list, so the name is undefined and nothing is rendered. As the
  // player's key, the name mounts a new player for the second animation, which then starts by
  // itself.
  const name = stages[stage];
  return (
    name && (
      <View style={styles.layer}>
        <HBase style={styles.text}>{text}</HBase>
        <LottieView
          key={name}
          source={motions[name]}
          autoPlay
          loop={false}
          style={styles.animation}
          onAnimationFinish={goOn}
        />
      </View>
    )
  );
}

const makeStyles = () =>
  StyleSheet.create({
    layer: {...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', backgroundColor: 'white'},
    text: {marginTop: scaleSize_portrait(40), fontSize: scaleSize_portrait(30)},
    animation: {width: scaleSize_portrait(405), height: scaleSize_portrait(335)},
  });
