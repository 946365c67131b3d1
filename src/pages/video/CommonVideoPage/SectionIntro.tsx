import React, {useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {useHasTurned} from '#/common/ScreenUtils';
import {VideoLoadingView} from '#/component/GameLoadView/VideoLoadingView';
import type {VideoPageParams} from '#/data/types/video';
import {StoreManager} from '#/managers/StoreManager';

function nameOf({lessonId, sectionId}: NonNullable<VideoPageParams['extra']>) {
  const lesson = StoreManager.getInstance().getMiniCourseData()?.miniCourseTree?.lessons[lessonId];
  return lesson?.sections.find(({id}) => id === sectionId)?.name;
}

type Props = {section: NonNullable<VideoPageParams['extra']>; title?: string; onFinish: () => void};

/** Announces the section once the phone has rotated. */
export function SectionIntro({section, title = '', onFinish}: Props) {
  const hasTurned = useHasTurned();
  const [isReady, setReady] = useState(hasTurned);
  // Stays ready, so that the intro does not restart when the phone rotates back.
  if (!isReady && hasTurned) setReady(true);
  return (
    <View style={styles.ground}>
      {isReady && <VideoLoadingView text={nameOf(section) ?? title} onAnimationFinish={onFinish} />}
    </View>
  );
}

const styles = StyleSheet.create({ground: {...StyleSheet.absoluteFill, backgroundColor: 'white'}});
