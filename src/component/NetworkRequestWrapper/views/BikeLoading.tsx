import React, {memo} from 'react';
import {StyleSheet, View, type StyleProp, type ViewStyle} from 'react-native';
import LottieView from 'lottie-react-native';
import {GLOBAL} from '#/common/Global';
import {scaleSize_portrait} from '#/common/ScreenUtils';
import {motions} from '#/resource/generated';

/** The rabbit rides for as long as something loads. */
export const BikeLoading = memo(function BikeLoading({style}: {style?: StyleProp<ViewStyle>}) {
  const styles = makeStyles();
  const caption = GLOBAL.shortLang === 'en' ? motions.loading_EN : motions.loading_ZH;
  return (
    <View style={[styles.column, style]}>
      <LottieView source={motions.netLoading} autoPlay loop style={styles.rabbit} />
      <LottieView source={caption} autoPlay loop style={styles.caption} />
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
