import React from 'react';
import {StyleSheet, View} from 'react-native';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {CloseButton} from '#/component/CloseButton';
import type {WrongProblem} from '#/data/types/practice';
import {ProblemPicture} from './ProblemPicture';
import {SlideUp} from './SlideUp';

/** The picture of one problem. */
export function ErrorDetail({errorDetail, closeErrorDetail}: {errorDetail: WrongProblem; closeErrorDetail(): void}) {
  const styles = useStyleSheet(makeStyles);
  const {img_url, backup_img_url} = errorDetail;
  return (
    <SlideUp onClose={closeErrorDetail} onBackdropPress={closeErrorDetail}>
      <View style={styles.close}>
        <CloseButton onPress={closeErrorDetail} />
      </View>
      <View style={styles.picture}>
        <ProblemPicture path={img_url || backup_img_url} />
      </View>
    </SlideUp>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    close: {alignSelf: 'flex-end', marginBottom: scaleSize(10)},
    picture: {
      width: scaleSize(345),
      height: scaleSize(552),
      overflow: 'hidden',
      borderRadius: scaleSize(20),
      backgroundColor: colors.white,
    },
  });
