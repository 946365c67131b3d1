import React from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {scaleSize_portrait as scale, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H16, H20} from '#/component';
import {CustomizeModal} from '#/component/CustomizeModal';
import type {PopupViewProps} from '#/data/types/popup';
import {Images} from '#/resource/Images';
import {Strings} from '#/resource/Strings';
import {PillButton} from '../notice/PillButton';
import {runAction} from '../notice/popupData';
import {useFirstPress} from '../notice/useFirstPress';

const button = {width: 115, height: 50, fontSize: 17};

/** Asks before a chapter test starts while some sections of the chapter are unfinished. */
export function ChapterTest({data, hide, hideRootPop}: PopupViewProps<'ChapterTest'>) {
  const styles = useStyleSheet(makeStyles);
  const first = useFirstPress();
  const cancel = first(hide);
  const start = first(() => {
    hideRootPop();
    runAction(data?.callback);
  });
  return (
    <CustomizeModal visible onRequestClose={cancel}>
      <View style={styles.card}>
        <Image source={Images.PRACTICE_CATEGORY.POP.source} style={styles.picture} />
        <H20 style={styles.title}>{Strings.begin_test}</H20>
        <H16 style={styles.subtitle}>{Strings.finish_all_skils}</H16>
        <View style={styles.buttons}>
          <PillButton {...button} label={Strings.cancel} color={colors.line} onPress={cancel} />
          <PillButton {...button} label={Strings.sure} color={colors.yellow} onPress={start} />
        </View>
      </View>
    </CustomizeModal>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    card: {
      width: scale(300),
      minHeight: scale(290),
      alignItems: 'center',
      paddingBottom: scale(16),
      borderRadius: scale(23),
      backgroundColor: colors.white,
    },
    picture: {width: scale(90), height: scale(50), marginTop: scale(37), marginLeft: scale(3)},
    title: {marginTop: scale(40), color: '#000'},
    subtitle: {marginTop: scale(15), marginHorizontal: scale(12), textAlign: 'center', color: '#303846', opacity: 0.7},
    buttons: {flexDirection: 'row', gap: scale(20), marginTop: scale(38)},
  });
