import React, {useState} from 'react';
import {StyleSheet, useWindowDimensions, View} from 'react-native';
import {VideoLoadingView} from '#/component/GameLoadView/VideoLoadingView';
import type {VideoPageParams} from '#/data/types/video';
import {useTimeout} from '#/hooks/useTimeout';
import {StoreManager} from '#/managers/StoreManager';

/** How long the phone may take to turn, in ms. Some refuse to. */
const PATIENCE = 1000;

function nameOf({lessonId, sectionId}: NonNullable<VideoPageParams['extra']>) {
  const lesson = StoreManager.getInstance().getMiniCourseData()?.miniCourseTree?.lessons[lessonId];
  return lesson?.sections.find(({id}) => id === sectionId)?.name;
}

type Props = {section: NonNullable<VideoPageParams['extra']>; title?: string; onFinish: () => void};

/** Announces the section once the phone has turned. */
export function SectionIntro({section, title = '', onFinish}: Props) {
  const {width, height} = useWindowDimensions();
  const [isLate, setLate] = useState(false);
  useTimeout(() => setLate(true), PATIENCE);
  const [isReady, setReady] = useState(false);
  // It must not begin again when the phone turns back.
  if (!isReady && (isLate || width > height)) setReady(true);
  return (
    <View style={styles.ground}>
      {isReady && <VideoLoadingView text={nameOf(section) ?? title} onAnimationFinish={onFinish} />}
    </View>
  );
}

const styles = StyleSheet.create({ground: {...StyleSheet.absoluteFill, backgroundColor: 'white'}});
