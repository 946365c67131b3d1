import React, {useEffect, useRef, useState} from 'react';
import {Image, StyleSheet, View} from 'react-native';
import LottieView from 'lottie-react-native';
import {once} from 'es-toolkit';
import {scaleSize, scaleSize_portrait, useStyleSheet} from '#/common/ScreenUtils';
import {FocusAwareStatusBar} from '#/component/FocusAwareStatusBar';
import {TouchableScale} from '#/component/TouchableScale';
import {useTimeout} from '#/hooks/useTimeout';
import {pictures} from '#/resource/generated';
import {byLang} from '#/utils';
import {fillMotion} from '#/utils/fillMotion';
import {resetToHomePage} from '#/utils/NavigationUtils';

/** Milliseconds until the film asks for the tap. */
const TAP_DELAY = 11_000;

/** Always the same object, because a new source would restart the film. */
const readFilm = once(() =>
  fillMotion('app_9_0', {'images/': 'images/upgrade-v9/', '_zh.png': byLang('_zh.png', '_en.png')}),
);

/** Greets a kid whose courses were replaced by the new ones. A tap opens the home. */
export function UpgradePage() {
  const styles = useStyleSheet(makeStyles);
  const film = useRef<LottieView>(null);
  const [hasTapArea, setTapArea] = useState(false);
  useEffect(() => film.current?.play(), []);
  useTimeout(() => setTapArea(true), TAP_DELAY);

  return (
    <View style={styles.page}>
      <FocusAwareStatusBar translucent barStyle="light-content" backgroundColor="transparent" />
      <Image source={pictures.upgrade_stars.source} style={styles.stars} />
      <Image source={pictures.upgrade_bg_t_r.source} style={styles.top} />
      <Image source={pictures.upgrade_bg_b_r.source} style={styles.bottom} />
      <LottieView ref={film} source={readFilm()} autoPlay={false} loop={false} style={styles.film} />
      {hasTapArea && (
        <TouchableScale
          accessibilityLabel={byLang('立即体验', 'Have a look')}
          style={styles.tapArea}
          onPress={resetToHomePage}
        />
      )}
    </View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    page: {flex: 1, overflow: 'hidden', backgroundColor: '#523cb9'},
    stars: {position: 'absolute', top: 0, right: 0, width: scaleSize(549.5), height: scaleSize(555)},
    top: {position: 'absolute', top: 0, right: 0, width: scaleSize(213.5), height: scaleSize(46.5)},
    bottom: {position: 'absolute', bottom: 0, right: 0, width: scaleSize(170), height: scaleSize(130)},
    film: StyleSheet.absoluteFill,
    tapArea: {
      position: 'absolute',
      bottom: 0,
      alignSelf: 'center',
      width: scaleSize_portrait(300),
      height: scaleSize_portrait(200),
    },
  });
