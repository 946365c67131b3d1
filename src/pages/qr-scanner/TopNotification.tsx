import React from 'react';
import {Linking, StyleSheet, View} from 'react-native';
import {APP_NAME_EN, APP_NAME_ZH} from '#/common/Constants';
import {isHdMode, scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {HBase} from '#/component/StyledText/HBase';
import {TouchableScale} from '#/component/TouchableScale';
import {useInitialSafeAreaInsets} from '#/hooks/CommonHooks';
import {byLang} from '#/utils';
import {logFailure} from '#/utils/logFailure';

const openSettings = () => void logFailure('Opening the settings', () => Linking.openSettings());

/** Says what the camera is for, and opens the settings in which it can be allowed. */
export function TopNotification() {
  const styles = useStyleSheet(makeStyles);
  const {top} = useInitialSafeAreaInsets();
  // The page's header has the same minimum on tablets, which have no inset.
  const inset = isHdMode() ? Math.max(top, 20) : top;
  return (
    <View style={[styles.card, {top: inset + scaleSize(44)}]}>
      <HBase style={styles.title}>{byLang('权限使用说明', 'Camera access')}</HBase>
      <HBase style={styles.text}>
        {byLang(
          `"${APP_NAME_ZH}"想访问您的相机，用于扫描答题卡上的二维码`,
          `"${APP_NAME_EN}" would like to use your camera to scan the QR codes on question cards`,
        )}
      </HBase>
      <TouchableScale activeScale={0.95} style={styles.button} onPress={openSettings}>
        <HBase style={styles.label}>{byLang('去设置', 'Open settings')}</HBase>
      </TouchableScale>
    </View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    card: {
      position: 'absolute',
      zIndex: 4,
      alignSelf: 'center',
      width: scaleSize(343),
      gap: scaleSize(8),
      padding: scaleSize(16),
      borderRadius: scaleSize(20),
      backgroundColor: colors.white,
    },
    title: {fontSize: scaleSize(17), lineHeight: scaleSize(22), color: colors.ink},
    text: {fontSize: scaleSize(14), lineHeight: scaleSize(20), color: colors.body},
    button: {
      alignSelf: 'flex-end',
      height: scaleSize(36),
      justifyContent: 'center',
      paddingHorizontal: scaleSize(20),
      borderRadius: scaleSize(18),
      backgroundColor: colors.yellow,
    },
    label: {fontSize: scaleSize(15), lineHeight: scaleSize(20), color: colors.ink},
  });
