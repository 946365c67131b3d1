import React from 'react';
import {Image, StyleSheet} from 'react-native';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {TouchableScale} from '#/component';
import {useInitialSafeAreaInsets} from '#/hooks/CommonHooks';
import {Images} from '#/resource/Images';
import {Strings} from '#/resource/Strings';
import {Progress} from './Progress';

/** The progress, with one segment per question, and a button back to the previous question. */
export function TopBar({count, index, onBack}: {count: number; index: number; onBack: () => void}) {
  const {top} = useInitialSafeAreaInsets();
  const styles = useStyleSheet(makeStyles);
  return (
    <>
      <Progress count={count} index={index} style={{top: scaleSize(18) + top}} />
      {index > 0 && (
        <TouchableScale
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
