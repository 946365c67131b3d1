import React from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {scaleSize_portrait as scale, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H20} from '#/component';
import {ClosePicture} from '#/component/ClosePicture';
import {SolidButton} from '#/component/SolidButton';
import type {PopupViewProps} from '#/data/types/popup';
import {Images} from '#/resource/Images';
import {Strings} from '#/resource/Strings';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {byLang} from '#/utils';
import {DimLayer} from '../notice/DimLayer';
import {useFirstPress} from '../notice/useFirstPress';

/** Asks a guest with a place on a tournament's board to register. */
export function ChallengeRegister({hide, jump2Login}: PopupViewProps<'ChallengeRegister'>) {
  const styles = useStyleSheet(makeStyles);
  const first = useFirstPress();
  const register = first(() => {
    AnalyticsModule.clickEvent({eventName: 'Register_Entry', eventDetail: 'Challenge_Pop'});
    jump2Login();
  });
  const {REGISTER_POP_HEAD, REGISTER_POP_HEAD_EN} = Images.CHALLENGE;
  return (
    <DimLayer>
      <View style={styles.card}>
        <Image source={byLang(REGISTER_POP_HEAD, REGISTER_POP_HEAD_EN).source} style={styles.head} />
        <H20 style={styles.tips}>{Strings.challenge_register_tips1}</H20>
        <H20 style={styles.tips}>{Strings.challenge_register_tips2}</H20>
        <View style={styles.button}>
          <SolidButton
            width={scale(165)}
            height={scale(44)}
            offetY={scale(3)}
            foregroundColor="rgb(253, 64, 64)"
            backgroundColor="rgb(228, 36, 37)"
            text={Strings.challenge_register_btn}
            textStyle={styles.label}
            onPress={register}
          />
        </View>
        <ClosePicture picture={Images.SIGN.CLOSE} style={styles.close} onPress={first(hide)} />
      </View>
    </DimLayer>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    card: {
      width: scale(300),
      height: scale(204),
      alignItems: 'center',
      justifyContent: 'center',
      marginTop: scale(20),
      borderWidth: scale(8),
      borderColor: '#ffc98a',
      borderRadius: scale(12),
      backgroundColor: '#fffaf0',
    },
    // Positions start inside the border.
    head: {position: 'absolute', top: scale(-106), width: scale(300), height: scale(112)},
    tips: {lineHeight: scale(31), color: '#8a4b1f'},
    button: {marginTop: scale(30)},
    label: {fontSize: scale(20), lineHeight: scale(26), color: colors.white},
    close: {position: 'absolute', bottom: scale(-53)},
  });
