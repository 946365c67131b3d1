import React from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {scaleSize_portrait as unit, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H18} from '#/component';
import {FocusAwareStatusBar} from '#/component/FocusAwareStatusBar';
import type {DialogProps} from '#/data/types/dialogs';
import {useLeave} from '#/hooks/useLeave';
import {pictures} from '#/resource/generated';
import {Strings} from '#/resource/Strings';
import {byLang} from '#/utils';
import {CardButton} from './CardButton';

/** How far the picture rises above the card, in design units. */
const RISE = 40;

/** Asks before a finished unit test is taken again: the new report replaces the old one. */
export function OverwriteUnitTestWarning({callback}: DialogProps<'OverwriteUnitTestWarning'>) {
  const styles = useStyleSheet(makeStyles);
  const leave = useLeave();
  return (
    <View style={styles.page}>
      <FocusAwareStatusBar translucent backgroundColor="transparent" barStyle="light-content" />
      <View style={styles.popup}>
        <View style={styles.card}>
          <H18 style={styles.message}>
            {byLang(
              '新的报告结果将会覆盖旧报告，你确定要重刷吗？',
              'The new report will replace the old one. Take the test again?',
            )}
          </H18>
          <View style={styles.buttons}>
            <CardButton
              isQuiet
              label={Strings.cancel}
              fontSize={unit(17)}
              style={styles.button}
              onPress={() => leave()}
            />
            <CardButton
              label={byLang('确定', 'Take it')}
              fontSize={unit(17)}
              style={styles.button}
              onPress={() => leave(callback)}
            />
          </View>
        </View>
        <Image source={pictures.overwrite_test.source} style={styles.picture} />
      </View>
    </View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    page: {flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: 'rgba(0, 0, 0, 0.5)'},
    popup: {alignItems: 'center', paddingVertical: unit(RISE)},
    picture: {position: 'absolute', top: 0, width: unit(100), height: unit(85)},
    card: {
      width: unit(285),
      height: unit(230),
      alignItems: 'center',
      justifyContent: 'space-between',
      paddingTop: unit(60),
      paddingBottom: unit(24),
      borderRadius: unit(20),
      backgroundColor: colors.white,
    },
    message: {width: unit(219), lineHeight: unit(25), textAlign: 'center', color: '#1c1c1e'},
    buttons: {flexDirection: 'row', gap: unit(20)},
    button: {width: unit(113), height: unit(44), borderRadius: unit(15)},
  });
