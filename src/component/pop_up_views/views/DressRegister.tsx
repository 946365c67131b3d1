import React from 'react';
import {StyleSheet, View} from 'react-native';
import {scaleSize_portrait as scale, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H15, H20} from '#/component';
import {ClosePicture} from '#/component/ClosePicture';
import type {PopupViewProps} from '#/data/types/popup';
import {Images} from '#/resource/Images';
import {Strings} from '#/resource/Strings';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {DimLayer} from '../notice/DimLayer';
import {PillButton, wideButton} from '../notice/PillButton';
import {useFirstPress} from '../notice/useFirstPress';

/** Asks a guest to register for the outfit that only accounts get. */
export function DressRegister({hide, jump2Login}: PopupViewProps<'DressRegister'>) {
  const styles = useStyleSheet(makeStyles);
  const first = useFirstPress();
  const register = first(() => {
    AnalyticsModule.clickEvent({eventName: 'Register_Entry', eventDetail: 'Dress_Reward_Pop'});
    jump2Login();
  });
  return (
    <DimLayer>
      <View style={styles.card}>
        <H20 style={styles.title}>{Strings.dress_register_title}</H20>
        <H15 style={styles.text}>{Strings.dress_register_tips}</H15>
        <PillButton
          {...wideButton}
          label={Strings.dress_go_register}
          color={colors.orange}
          activeOpacity={0.9}
          onPress={register}
        />
      </View>
      <ClosePicture picture={Images.SIGN.CLOSE} onPress={first(hide)} />
    </DimLayer>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    card: {
      width: scale(310),
      alignItems: 'center',
      marginBottom: scale(15),
      paddingHorizontal: scale(20),
      paddingBottom: scale(30),
      borderRadius: scale(10),
      backgroundColor: colors.white,
    },
    title: {marginTop: scale(40), color: '#000'},
    text: {marginTop: scale(19), marginBottom: scale(35), lineHeight: scale(23), textAlign: 'center'},
  });
