import React from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {ClosePicture} from '#/component/ClosePicture';
import {FocusAwareStatusBar} from '#/component/FocusAwareStatusBar';
import {HBase} from '#/component/StyledText/HBase';
import type {DialogProps} from '#/data/types/dialogs';
import {useLeave} from '#/hooks/useLeave';
import {pictures} from '#/resource/generated';
import {byLang} from '#/utils';
import {CardButton, cardUnit as unit} from './CardButton';

/** How far the picture and the close button rise above the card, in design units. */
const RISE = 40;

/** Asks to turn the sound on before a unit test. Only the confirming button calls back. */
export function VolumeWarning({callback}: DialogProps<'VolumeWarning'>) {
  const styles = useStyleSheet(makeStyles);
  const leave = useLeave();
  return (
    <View style={styles.page}>
      <FocusAwareStatusBar translucent backgroundColor="transparent" barStyle="light-content" />
      <View style={styles.popup}>
        <View style={styles.card}>
          <View style={styles.message}>
            <HBase style={styles.text}>
              {byLang('为保证测试正常进行,请确认 声音已打开!', 'The test needs sound. Please turn it on!')}
            </HBase>
          </View>
          <CardButton
            label={byLang('我已开启', 'The sound is on')}
            fontSize={unit(17)}
            style={styles.button}
            onPress={() => leave(callback)}
          />
        </View>
        <Image source={pictures.volume_warning_pic_1.source} style={styles.picture} />
        <ClosePicture size={unit(28)} style={styles.close} onPress={() => leave()} />
      </View>
    </View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    page: {flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: 'rgba(0, 0, 0, 0.5)'},
    popup: {alignItems: 'center', paddingVertical: unit(RISE)},
    card: {
      width: unit(285),
      height: unit(230),
      alignItems: 'center',
      paddingBottom: unit(20),
      borderRadius: unit(20),
      backgroundColor: colors.white,
    },
    message: {flex: 1, justifyContent: 'center'},
    // Slightly condensed, so that the first Chinese clause fits one line at every scale.
    text: {
      fontSize: unit(18),
      letterSpacing: unit(-0.7),
      width: unit(219),
      marginTop: unit(20),
      lineHeight: unit(25),
      textAlign: 'center',
      color: '#1c1c1e',
    },
    button: {width: unit(225), height: unit(55), borderRadius: unit(28)},
    picture: {position: 'absolute', top: 0, width: unit(145), height: unit(75)},
    close: {position: 'absolute', top: 0, right: 0},
  });
