import React, {useEffect, useRef, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import LottieView from 'lottie-react-native';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import type {ChapterTestInfo} from '#/data/types/practice';
import {useIsInFront} from '#/hooks/useIsInFront';
import {useWhileFocused} from '#/hooks/useWhileFocused';
import {KnowledgeManager} from '#/managers/KnowledgeManager';
import {motions} from '#/resource/generated';

/** Returns the animation behind the chest. `isOver`: the celebration has already played. */
function sceneOf(isOver: boolean, isCelebrated: boolean, hasStars: boolean) {
  if (isOver || isCelebrated === hasStars) return 'idle';
  return hasStars ? 'celebration' : undefined;
}

/** A chest, and the friends around it. They celebrate a new best result once. */
export function Stage({test}: {test: ChapterTestInfo}) {
  const styles = useStyleSheet(makeStyles);
  const isInFront = useIsInFront();
  const [isOver, setOver] = useState(false);
  const chest = useRef<LottieView>(null);
  const idle = useRef<LottieView>(null);
  const isCelebrated = Boolean(test.finished_animation);
  const hasStars = (test.starNum ?? 0) > 0;
  const isNews = hasStars && !isCelebrated;
  // The celebration waits while another screen covers the page.
  const scene = isInFront ? sceneOf(isOver, isCelebrated, hasStars) : 'idle';

  // On Android `autoPlay` restarts a finished animation when another property changes.
  useEffect(() => {
    if (isNews && isInFront) chest.current?.play();
  }, [isNews, isInFront]);
  useWhileFocused(() => idle.current?.resume(), []);

  function endCelebration(isCancelled: boolean) {
    if (isCancelled) return;
    setOver(true);
    if (isNews) KnowledgeManager.getInstance().updateChapterTestAnimateStatus(test.node_id);
  }
  return (
    <View style={styles.stage}>
      {scene === 'celebration' && (
        <LottieView
          testID="celebration"
          source={motions.chapterTestCelebration}
          autoPlay
          loop={false}
          style={styles.scene}
          onAnimationFinish={endCelebration}
        />
      )}
      {scene === 'idle' && (
        <LottieView ref={idle} testID="idle" source={motions.chapterTestIdle} autoPlay loop style={styles.scene} />
      )}
      <LottieView
        ref={chest}
        source={motions.chapterTestBox}
        autoPlay={false}
        loop={false}
        // Once opened, it stays open.
        progress={hasStars && isCelebrated ? 1 : undefined}
        style={styles.chest}
      />
    </View>
  );
}

const makeStyles = () => {
  const side = scaleSize(300, 440);
  return StyleSheet.create({
    stage: {width: side, height: side},
    scene: {position: 'absolute', width: side, height: side},
    chest: {position: 'absolute', bottom: 0, width: side, height: (side * 2) / 3},
  });
};
