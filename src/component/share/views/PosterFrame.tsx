import React, {useEffect, useRef, useState, type ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';
import {withTimeout} from 'es-toolkit/promise';
import {Image} from '#/component/AppImage';
import {QrCode} from '#/component/QrCode';
import {Images} from '#/resource/Images';
import {logFailure} from '#/utils/logFailure';
import {capture} from '../capture';

/** Time for the content over the background to appear, in ms. */
const SETTLING_TIME = 200;
/** Time limit for `prepare`, in ms. Pictures that are not loaded by then are missing from the poster. */
const TIMEOUT = 5000;

type Props = {
  /** In points, never scaled: every phone captures the same design. */
  size: {width: number; height: number};
  background: string;
  viewShotCallback(path: string): void;
  /** Loads the poster's other pictures in advance, because the capture waits only for the background. */
  prepare?(): Promise<unknown>;
  children: ReactNode;
};

/** A poster outside of the visible screen. It captures itself once its background has loaded. */
export function PosterFrame({size, background, viewShotCallback, prepare, children}: Props) {
  const frame = useRef<View>(null);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const [isReady, setReady] = useState(!prepare);

  useEffect(() => {
    if (prepare)
      void logFailure('Pictures of a poster', () => withTimeout(prepare, TIMEOUT)).then(() => setReady(true));
    // Runs once for each poster.
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, []);
  useEffect(() => () => clearTimeout(timer.current), []);

  function captureSoon() {
    timer.current ??= setTimeout(async () => {
      const path = await logFailure('Capturing a poster', () => capture(frame, size));
      if (path && frame.current) viewShotCallback(path);
    }, SETTLING_TIME);
  }
  return (
    <View ref={frame} collapsable={false} style={[styles.frame, size]}>
      {isReady && <Image source={{uri: background}} onLoad={captureSoon} style={[styles.background, size]} />}
      {children}
    </View>
  );
}

const CODE_SIZE = 86;

type CodeProps = {link: string; right: number; bottom: number; size?: number};

/** The poster's QR code. `right` and `bottom` are distances from the poster's edges, in points. */
export function PosterCode({link, right, bottom, size = CODE_SIZE}: CodeProps) {
  return (
    <View style={[styles.code, {right, bottom}]}>
      <QrCode value={link} size={size} logo={Images.SHARE_POSTER.QR_CODE_LOGO.source} />
    </View>
  );
}

const styles = StyleSheet.create({
  frame: {position: 'absolute', top: 0, left: '100%'},
  background: {position: 'absolute', top: 0, left: 0},
  code: {position: 'absolute'},
});
