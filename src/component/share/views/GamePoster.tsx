import React, {useEffect, useRef, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {PlainWebView} from '../../../../common/PlainWebView';
import type {GamePosterData, PosterProps} from '#/data/types/sharing';
import {logFailure} from '#/utils/logFailure';
import {capture} from '../capture';

const SIZE = {width: 375, height: 667};
/** What the page says once its poster stands. */
const READY = 'loadend';
/** Escapes what may not stand in an address: iOS would do so itself, and escape the address's escapes once more. */
const escapeRest = (address: string) => encodeURI(address).replace(/%25(?=[\da-f]{2})/gi, '%');

/** A web page draws the poster of a game; this captures it, unseen above the screen. */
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
    // The flags turn once, and so it captures once.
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
