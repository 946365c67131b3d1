import React, {memo} from 'react';
import {StyleSheet, View, type StyleProp, type ViewStyle} from 'react-native';
import LottieView from 'lottie-react-native';
import {GLOBAL} from '#/common/Global';
import {scaleSize_portrait, useStyleSheet} from '#/common/ScreenUtils';
import {motions} from '#/resource/generated';

/** Positions in the caption's animation: at rest, and with each of its three dots at the highest point. */
const CAPTION_POSES = [0, 0.25, 0.42, 0.6];

type Props = {
  style?: StyleProp<ViewStyle>;
  /** Selects the dot that is raised; without it the dots play by themselves. */
  captionStep?: number;
};

/** A loading indicator with a riding rabbit. */
export const BikeLoading = memo(function BikeLoading({style, captionStep}: Props) {
  const styles = useStyleSheet(makeStyles);
  const caption = GLOBAL.shortLang === 'en' ? motions.loading_EN : motions.loading_ZH;
  const progress = captionStep === undefined ? undefined : CAPTION_POSES[captionStep % CAPTION_POSES.length];
  return (
    <View style={[styles.column, style]}>
      <LottieView source={motions.netLoading} autoPlay loop style={styles.rabbit} />
      <LottieView source={caption} autoPlay={progress === undefined} progress={progress} loop style={styles.caption} />
    </View>
  );
});
export default BikeLoading;

const makeStyles = () =>
  StyleSheet.create({
    column: {alignSelf: 'center', alignItems: 'center'},
    rabbit: {width: scaleSize_portrait(70), height: scaleSize_portrait(117)},
    caption: {marginTop: scaleSize_portrait(25), width: scaleSize_portrait(56), height: scaleSize_portrait(15)},
  });
