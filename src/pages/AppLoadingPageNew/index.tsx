import React, {useEffect, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {scaleSize} from '#/common/ScreenUtils';
import {ImageProgressBar} from '#/component/ImageProgressBar';
import {EventType} from '#/data/EventType';
import {useStart} from '#/hooks/useStart';
import {EventManager} from '#/managers/EventManager';
import {logFailure} from '#/utils/logFailure';
import {load} from './load';

/** Share of the progress bar that unpacking the data fills, in percent. */
const UNPACKING = 90;

/** Lies over the screens until the first one is there; the host's launch picture shows through. */
export function AppLoadingPageNew({onLoadingFinish}: {onLoadingFinish: () => void}) {
  const [progress, setProgress] = useState(0);
  useEffect(() => {
    const events = EventManager.getInstance();
    const follow = ({percent}: {percent: number}) => setProgress(UNPACKING * percent);
    events.addListener(EventType.ResManager.UnzipProgress, follow);
    return () => events.removeListener(EventType.ResManager.UnzipProgress, follow);
  }, []);
  useStart(async () => {
    await logFailure('Loading', load);
    setProgress(0);
    onLoadingFinish();
  });
  return (
    <View style={[StyleSheet.absoluteFill, styles.page, {paddingBottom: scaleSize(60)}]}>
      {progress > 0 && progress < 100 && <ImageProgressBar progress={progress} />}
    </View>
  );
}
export {AppLoadingPageNew as AppLoadingPage};

const styles = StyleSheet.create({page: {justifyContent: 'flex-end', alignItems: 'center'}});
