import React from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {scaleSize_portrait as scale, useDimensions, useStyleSheet} from '#/common/ScreenUtils';
import {ClosePicture} from '#/component/ClosePicture';
import {TouchableScale} from '#/component/TouchableScale';
import type {PopupViewProps} from '#/data/types/popup';
import {Images} from '#/resource/Images';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {byLang} from '#/utils';
import {DimLayer} from '../notice/DimLayer';
import {useFirstPress} from '../notice/useFirstPress';

/** Asks a guest to register for more videos, or welcomes a user who has just registered. */
export function VideoRegister({data, hide, jump2Login}: PopupViewProps<'VideoRegister'>) {
  const styles = useStyleSheet(makeStyles);
  const {isRegister} = data;
  // `data` alone can be wrong: a portrait page can cover the video, and a link can contain the wrong layout.
  const isLandscape = useDimensions().isLandscape && data.isLandscape;
  const first = useFirstPress();
  const register = () => {
    AnalyticsModule.clickEvent({eventName: 'Register_Entry', eventDetail: 'FunClassList_Pop'});
    jump2Login();
  };

  const {VIDEO} = Images;
  const card = isRegister
    ? byLang(VIDEO.REGISTER, VIDEO.REGISTER_EN)
    : byLang(VIDEO.FINISH_REGISTER, VIDEO.FINISH_REGISTER_EN);
  const button = isRegister
    ? byLang(VIDEO.REGISTER_BTN, VIDEO.REGISTER_BTN_EN)
    : byLang(VIDEO.FINISH_REGISTER_BTN, VIDEO.FINISH_REGISTER_BTN_EN);
  return (
    <DimLayer>
      <View style={isLandscape ? styles.row : styles.column}>
        <View style={styles.content}>
          <Image source={card.source} style={{width: scale(card.width), height: scale(card.height)}} />
          <TouchableScale
            accessibilityLabel={isRegister ? byLang('免费注册', 'Sign up free') : byLang('好的', 'OK')}
            style={styles.button}
            onPress={first(isRegister ? register : hide)}
          >
            <Image source={button.source} style={styles.buttonPicture} />
          </TouchableScale>
        </View>
        <ClosePicture
          picture={Images.SIGN.CLOSE}
          style={isLandscape ? [styles.beside, isRegister && styles.lower] : styles.below}
          onPress={first(hide)}
        />
      </View>
    </DimLayer>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    column: {alignItems: 'center'},
    row: {position: 'absolute', right: scale(220), flexDirection: 'row', alignItems: 'flex-start'},
    content: {alignItems: 'center'},
    button: {marginTop: scale(-25)},
    buttonPicture: {width: scale(240), height: scale(50)},
    below: {marginTop: scale(24)},
    beside: {marginLeft: scale(12)},
    lower: {marginTop: scale(40)},
  });
