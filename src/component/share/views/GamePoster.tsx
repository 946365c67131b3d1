import React, {useEffect, useRef, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {PlainWebView} from '../../../../common/PlainWebView';
import type {GamePosterData, PosterProps} from '#/data/types/sharing';
import {logFailure} from '#/utils/logFailure';
import {capture} from '../capture';

const SIZE = {width: 375, height: 667};
/** The page's message when its poster is complete. */
const READY = 'loadend';
/** Escapes invalid characters in an address. Otherwise iOS does so, and escapes existing escapes a second time. */
const escapeRest = (address: string) => encodeURI(address).replace(/%25(?=[\da-f]{2})/gi, '%');

/** Captures the poster of a game, which a web page draws above the visible screen. */
export function GamePoster({data: {uri}, viewShotCallback}: PosterProps<GamePosterData>) {
  const frame = useRef<View>(null);
  const [isLoaded, setLoaded] = useState(false);
  const [isDrawn, setDrawn] = useState(false);

  useEffect(() => {
    if (!isLoaded || !isDrawn) return;
    void logFailure('Capturing a game poster', async () => {
      const path = await capture(frame, SIZE);
      if (frame.current) viewShotCallback(path);
    });
    // Each flag changes only once, so the poster is captured once.
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, [isLoaded, isDrawn]);

  return (
    <View ref={frame} collapsable={false} style={styles.frame}>
      <PlainWebView
        source={{uri: escapeRest(uri)}}
        javaScriptEnabled
        domStorageEnabled
        automaticallyAdjustContentInsets={false}
        onLoadEnd={() => setLoaded(true)}
        onMessage={({nativeEvent}) => nativeEvent.data === READY && setDrawn(true)}
        style={SIZE}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  frame: {position: 'absolute', top: -1667, alignSelf: 'center', zIndex: 2, ...SIZE},
});
