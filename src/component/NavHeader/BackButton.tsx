import React, {type ReactNode} from 'react';
import {Image, StyleSheet, type ColorValue} from 'react-native';
import {isPortraitTablet, scaleSize_landscape, scaleSize_portrait, useStyleSheet} from '#/common/ScreenUtils';
import {useCooldown} from '#/hooks/useCooldown';
import {Images} from '#/resource/Images';
import {Strings} from '#/resource/Strings';
import {readyNavigator} from '#/utils/NavigationUtils';
import {TouchableScale} from '../TouchableScale';

type Props = {
  isLandscape: boolean;
  tintColor?: ColorValue;
  goBack?: () => void;
  /** Replaces the plain arrow. */
  children?: ReactNode;
};

function leaveScreen() {
  const navigator = readyNavigator();
  if (navigator?.canGoBack()) navigator.goBack();
}

/** Ignores a second press within 800 ms, because it would also leave the screen below. */
export function BackButton({isLandscape, tintColor, goBack = leaveScreen, children}: Props) {
  const {actOnce} = useCooldown(800);
  const styles = useStyleSheet(makeStyles);

  return (
    <TouchableScale
      accessibilityLabel={Strings.warn_back}
      activeOpacity={0.9}
      style={[styles.button, isLandscape ? styles.landscape : styles.portrait]}
      onPress={() => actOnce(goBack)}
    >
      {children ?? <Image source={Images.GENERAL.BACK_ICON.source} tintColor={tintColor} style={styles.arrow} />}
    </TouchableScale>
  );
}

const makeStyles = () => {
  const {width, height} = Images.GENERAL.BACK_ICON;
  const unit = isPortraitTablet ? scaleSize_portrait(1) : 1;
  return StyleSheet.create({
    arrow: {width: unit * width, height: unit * height},
    button: {position: 'absolute', top: 0, bottom: 0, left: 0, zIndex: 1, justifyContent: 'center'},
    portrait: {
      width: scaleSize_portrait(80),
      paddingLeft: scaleSize_portrait(18),
      paddingRight: scaleSize_portrait(13),
    },
    landscape: {width: scaleSize_landscape(60), paddingLeft: scaleSize_landscape(30)},
  });
};
