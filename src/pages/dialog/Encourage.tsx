import React, {useEffect, useRef} from 'react';
import {StyleSheet, View} from 'react-native';
import {Config} from '#/common/Config';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {TouchableScale} from '#/component';
import {ZipLottie, type ZipLottieHandle} from '#/component/ZipLottie';
import {useLeave} from '#/hooks/useLeave';
import {useWhileFocused} from '#/hooks/useWhileFocused';
import {EncourageManager} from '#/managers/EncourageManager';
import {DataDB} from '#/service/DataDB';
import {SoundService} from '#/service/SoundService';
import {byLang} from '#/utils';
import {Log} from '#/utils/LogUtils';

/** In ms. */
const SECOND_VOICE_DELAY = 500;

const onCdn = (file: string) => `${Config.CDN_URL}zubrix/popup_resource/${file}`;

function say(file: string) {
  SoundService.getInstance().playEffectFromNet({
    path: onCdn(file),
    callback: error => error && Log.w('播放失败', error),
  });
}

/** The rabbit cheers the child on, until the child taps it. */
export function Encourage() {
  const styles = useStyleSheet(makeStyles);
  const leave = useLeave();

  // The animation plays only once, so it waits while the target of a launch link or a push covers the page.
  const player = useRef<ZipLottieHandle>(null);
  useWhileFocused(() => {
    player.current?.resume();
    return () => player.current?.pause();
  }, []);

  // Both lines are spoken to their end, also when the page has closed.
  useEffect(() => {
    say('admission.mp3');
    setTimeout(() => say('comeon.MP3'), SECOND_VOICE_DELAY);
  }, []);

  // On unmount, so that the back key counts too.
  useEffect(() => {
    const isSameUser = DataDB.userStamp();
    const manager = EncourageManager.getInstance();
    manager.noteShown();
    return () => {
      if (isSameUser()) manager.clearFlag();
    };
  }, []);

  return (
    <View style={styles.backdrop}>
      <TouchableScale
        accessibilityLabel={byLang('加油！点一下继续', 'You can do it! Tap to go on')}
        activeScale={0.99}
        style={styles.animation}
        onPress={() => leave()}
      >
        <ZipLottie ref={player} zipSource={onCdn('encourage_20231109.zip')} loop={false} style={styles.animation} />
      </TouchableScale>
    </View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    backdrop: {
      flex: 1,
      alignItems: 'center',
      justifyContent: 'center',
      overflow: 'hidden',
      backgroundColor: 'rgba(0, 0, 0, 0.9)',
    },
    animation: {width: scaleSize(440, 528), height: scaleSize(630, 756)},
  });
