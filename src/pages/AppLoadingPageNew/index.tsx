import React, {useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {scaleSize} from '#/common/ScreenUtils';
import {ImageProgressBar} from '#/component/ImageProgressBar';
import {EventType} from '#/data/EventType';
import {useEvent} from '#/hooks/useEvent';
import {useStart} from '#/hooks/useStart';
import {logFailure} from '#/utils/logFailure';
import {load} from './load';

/** Share of the progress bar that unpacking the data fills, in percent. */
const UNPACKING = 90;

/** Covers the screens until the first one is ready; the host's launch picture shows through. */
export function AppLoadingPageNew({onLoadingFinish}: {onLoadingFinish: () => void}) {
  const [progress, setProgress] = useState(0);
  useEvent(EventType.ResManager.UnzipProgress, ({percent}) => setProgress(UNPACKING * percent));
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
