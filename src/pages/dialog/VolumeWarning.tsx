/*
 * Shows a card with a picture, a request and one button, and closes through `leave` whichever way
 * the user goes. The button hands `callback` to `leave`, while closing the card passes nothing, so
 * the caller hears only of a confirmation. The volume itself is not read here: the user's word
 * counts.
 */
import React from 'react';
import {StyleSheet, View} from 'react-native';
import {useStyleSheet} from '#/common/ScreenUtils';
import {HBase} from '#/component/StyledText/HBase';
import type {DialogProps} from '#/data/types/dialogs';
import {useLeave} from '#/hooks/useLeave';
import {pictures} from '#/resource/generated';
import {byLang} from '#/utils';
import {CardButton, cardUnit as unit} from './CardButton';
import {PictureCard} from './PictureCard';

/** Asks to turn the sound on before a unit test. Only the confirming button calls back. */
export function VolumeWarning({callback}: DialogProps<'VolumeWarning'>) {
  const styles = useStyleSheet(makeStyles);
  // Its first argument is the callback. The arrow function in `onClose` keeps anything the card
  // might pass from landing there.
  const leave = useLeave();
  return (
    <PictureCard unit={unit} picture={pictures.volume_warning_pic_1} style={styles.card} onClose={() => leave()}>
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
    </PictureCard>
  );
}

/**
 * `message` takes the height that the button leaves. The button's radius is just over half its
 * height, which makes its ends round.
 */
const makeStyles = () =>
  StyleSheet.create({
    card: {paddingBottom: unit(20)},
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
  });
