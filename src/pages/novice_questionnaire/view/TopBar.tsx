import React from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {range} from 'es-toolkit';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {TouchableScale} from '#/component';
import {useInitialSafeAreaInsets} from '#/hooks/CommonHooks';
import {Images} from '#/resource/Images';
import {Strings} from '#/resource/Strings';

/** One segment a question, and the way back to the one before. */
export function TopBar({count, index, onBack}: {count: number; index: number; onBack: () => void}) {
  const {top} = useInitialSafeAreaInsets();
  const styles = useStyleSheet(makeStyles);
  return (
    <>
      <View
        accessibilityRole="progressbar"
        aria-valuemin={0}
        aria-valuemax={count}
        aria-valuenow={index + 1}
        style={[styles.progress, {marginTop: top}]}
      >
        {range(count).map(place => (
          <View key={place} style={[styles.segment, place <= index ? styles.reached : styles.ahead]} />
        ))}
      </View>
      {index > 0 && (
        <TouchableScale
          accessibilityRole="button"
          accessibilityLabel={Strings.warn_back}
          activeScale={0.9}
          style={[styles.back, {marginTop: top}]}
          onPress={onBack}
        >
          <Image source={Images.GENERAL.BACK_ICON.source} tintColor="black" style={styles.arrow} />
        </TouchableScale>
      )}
    </>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    progress: {
      position: 'absolute',
      top: scaleSize(18),
      alignSelf: 'center',
      flexDirection: 'row',
      gap: scaleSize(5),
    },
    segment: {width: scaleSize(30), height: scaleSize(3), borderRadius: scaleSize(2)},
    reached: {backgroundColor: '#1dc18c'},
    ahead: {backgroundColor: 'rgba(0, 0, 0, 0.1)'},
    back: {
      position: 'absolute',
      top: scaleSize(4, 22),
      left: scaleSize(12, 26),
      width: scaleSize(40, 60),
      height: scaleSize(40, 60),
      borderRadius: scaleSize(20, 30),
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: colors.white,
      boxShadow: '0 2px 8px rgba(79, 60, 187, 0.16)',
    },
    arrow: {width: scaleSize(10, 15), height: scaleSize(18, 27), marginRight: scaleSize(2, 3)},
  });
