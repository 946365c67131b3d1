import React from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {scaleSize_portrait as unit, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H15, H18, TouchableScale} from '#/component';
import {textOf} from '#/component/DataElement/fields';
import {ClosePicture} from '#/component/ClosePicture';
import {ErrorBoundary} from '#/component/ErrorBoundary';
import {QrCode} from '#/component/QrCode';
import type {DialogProps} from '#/data/types/dialogs';
import {useLeave} from '#/hooks/useLeave';
import {pictures} from '#/resource/generated';
import {byLang} from '#/utils';

/** In points, the same on every screen. */
const CODE_SIZE = 220;

/** A caption and a QR code. Only the close button answers to a tap. */
export function QRCode({text, qrCode}: DialogProps<'QRCode'>) {
  const styles = useStyleSheet(makeStyles);
  const leave = useLeave();
  const value = textOf(qrCode);
  const missing = (
    <View style={styles.missing}>
      <Image source={pictures.rabbit_empty.source} style={styles.rabbit} />
      <H15 style={styles.missingText}>{byLang('暂时没有二维码', 'No code to show')}</H15>
    </View>
  );
  return (
    <TouchableScale accessible={false} accessibilityRole="none" style={styles.page}>
      <View style={styles.card}>
        <Image source={pictures.qr_background.source} style={styles.picture} />
        <H18 numberOfLines={2} style={styles.caption}>
          {textOf(text)}
        </H18>
        {/* A text from a link can be too long for a code. */}
        <ErrorBoundary fallback={missing} resetKey={value}>
          {value ? <QrCode value={value} size={CODE_SIZE} /> : missing}
        </ErrorBoundary>
      </View>
      <ClosePicture size={unit(38)} activeOpacity={0.95} style={styles.close} onPress={() => leave()} />
    </TouchableScale>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    page: {flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: 'rgba(0,0,0,0.7)'},
    card: {
      width: unit(290),
      height: unit(360),
      alignItems: 'center',
      justifyContent: 'flex-end',
      paddingBottom: unit(35),
    },
    picture: {position: 'absolute', top: 0, width: unit(290), height: unit(360)},
    caption: {
      position: 'absolute',
      top: unit(23),
      left: unit(12),
      right: unit(12),
      lineHeight: unit(22),
      letterSpacing: 4,
      textAlign: 'center',
      color: colors.white,
    },
    missing: {alignItems: 'center', gap: unit(12)},
    rabbit: {width: unit(pictures.rabbit_empty.width), height: unit(pictures.rabbit_empty.height)},
    missingText: {color: colors.mute},
    close: {margin: unit(15)},
  });
