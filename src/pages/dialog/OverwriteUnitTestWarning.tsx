import React from 'react';
import {StyleSheet, View} from 'react-native';
import {scaleSize_portrait as unit, useStyleSheet} from '#/common/ScreenUtils';
import {H18} from '#/component';
import type {DialogProps} from '#/data/types/dialogs';
import {useLeave} from '#/hooks/useLeave';
import {pictures} from '#/resource/generated';
import {Strings} from '#/resource/Strings';
import {byLang} from '#/utils';
import {CardButton} from './CardButton';
import {PictureCard} from './PictureCard';

/** Asks before a finished unit test is taken again: the new report replaces the old one. */
export function OverwriteUnitTestWarning({callback}: DialogProps<'OverwriteUnitTestWarning'>) {
  const styles = useStyleSheet(makeStyles);
  const leave = useLeave();
  return (
    <PictureCard unit={unit} picture={pictures.overwrite_test} style={styles.card}>
      <H18 style={styles.message}>
        {byLang(
          '新的报告结果将会覆盖旧报告，你确定要重刷吗？',
          'The new report will replace the old one. Take the test again?',
        )}
      </H18>
      <View style={styles.buttons}>
        <CardButton isQuiet label={Strings.cancel} fontSize={unit(17)} style={styles.button} onPress={() => leave()} />
        <CardButton
          label={byLang('确定', 'Take it')}
          fontSize={unit(17)}
          style={styles.button}
          onPress={() => leave(callback)}
        />
      </View>
    </PictureCard>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    card: {justifyContent: 'space-between', paddingTop: unit(60), paddingBottom: unit(24)},
    message: {width: unit(219), lineHeight: unit(25), textAlign: 'center', color: '#1c1c1e'},
    buttons: {flexDirection: 'row', gap: unit(20)},
    button: {width: unit(113), height: unit(44), borderRadius: unit(15)},
  });
