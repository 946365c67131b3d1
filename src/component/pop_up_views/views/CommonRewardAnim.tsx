import React from 'react';
import {StyleSheet, View} from 'react-native';
import {GLOBAL} from '#/common/Global';
import {scaleSize_portrait as scale, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H17, H20} from '#/component';
import {Image, ImageBackground} from '#/component/AppImage';
import {ClosePicture} from '#/component/ClosePicture';
import {CustomizeModal} from '#/component/CustomizeModal';
import {Keyframes} from '#/component/Keyframes';
import {CommonRewardBtnType} from '#/data/DataType';
import type {PopupViewProps} from '#/data/types/popup';
import {Images} from '#/resource/Images';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {PillButton} from '../notice/PillButton';
import {runAction} from '../notice/popupData';
import {useFirstPress} from '../notice/useFirstPress';
import {openWardrobe} from './openWardrobe';
import {fullTurn} from './RewardBurst';

/** Shows a reward with texts, picture and button from the caller. */
export function CommonRewardAnim({data, hide, hideRootPop}: PopupViewProps<'CommonRewardAnim'>) {
  const styles = useStyleSheet(makeStyles);
  const {title, subtitle, img, imgStyle, btnText, btnType, cb} = data;
  const first = useFirstPress();

  const close = () => {
    AnalyticsModule.clickEvent({eventName: 'CommonRewardAnim_Hide', eventDetail: String(btnType)});
    hide();
  };
  const leave = (eventDetail: string, open: () => void) => {
    AnalyticsModule.clickEvent({eventName: 'CommonRewardAnim_jump', eventDetail});
    hideRootPop();
    open();
  };
  const actions: Partial<Record<string, () => void>> = {
    [CommonRewardBtnType.JumpToHome]: () => leave('home', () => GLOBAL.navigator?.navigate('Main', {screen: 'Home'})),
    [CommonRewardBtnType.JumpToStroe]: () => leave('store', openWardrobe),
    [CommonRewardBtnType.Hide]: close,
    [CommonRewardBtnType.MissionCenter]() {
      close();
      runAction(cb);
    },
  };
  const action = Object.hasOwn(actions, btnType) ? actions[btnType] : undefined;

  return (
    <CustomizeModal visible isFitted onRequestClose={first(hide)}>
      <ImageBackground source={Images.CHALLENGE.REWARD_POP_UP_BG2.source} style={styles.card}>
        <View style={styles.ribbon}>
          <Image source={Images.CHALLENGE.STAR.source} style={styles.star} />
          <H20 style={styles.title}>{title}</H20>
          <Image source={Images.CHALLENGE.STAR.source} style={styles.star} />
        </View>
        <View style={styles.words}>
          <H17 style={styles.subtitle}>{subtitle}</H17>
        </View>
        <View style={styles.reward}>
          <Keyframes frames={fullTurn} duration={2000} loop easing="linear" style={styles.light}>
            <Image source={Images.CHALLENGE.LIGHT_BG.source} style={styles.lightPicture} />
          </Keyframes>
          <Image
            source={typeof img === 'string' ? {uri: img} : img}
            resizeMode="contain"
            style={[styles.picture, imgStyle]}
          />
          <Image source={Images.CHALLENGE.ANIM_STAR.source} style={styles.sparks} />
        </View>
        <PillButton
          label={btnText}
          color={colors.yellow}
          width={225}
          height={50}
          fontSize={20}
          activeOpacity={0.9}
          style={styles.button}
          onPress={action && first(action)}
        />
      </ImageBackground>
      <ClosePicture picture={Images.COMPONENT.CIRCLE_CLOSE} style={styles.close} onPress={first(close)} />
    </CustomizeModal>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    card: {width: scale(300), height: scale(325), alignItems: 'center', justifyContent: 'flex-end'},
    ribbon: {
      position: 'absolute',
      top: 0,
      minWidth: scale(173),
      height: scale(40),
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
      gap: scale(6),
      paddingHorizontal: scale(10),
      borderRadius: scale(7),
      backgroundColor: '#ff7a5c',
    },
    star: {width: scale(18), height: scale(18)},
    title: {color: colors.white},
    /** Between the ribbon, the light and the cups of the card's picture. */
    words: {width: scale(166), height: scale(62), justifyContent: 'center'},
    subtitle: {lineHeight: scale(21), textAlign: 'center', color: colors.body},
    reward: {width: scale(130), height: scale(131), alignItems: 'center', justifyContent: 'center'},
    light: {position: 'absolute', top: 0},
    lightPicture: {width: scale(130), height: scale(130)},
    picture: {width: scale(88), height: scale(77)},
    sparks: {position: 'absolute', top: scale(35), width: scale(130), height: scale(60)},
    button: {marginTop: scale(20), marginBottom: scale(22)},
    close: {marginTop: scale(15)},
  });
