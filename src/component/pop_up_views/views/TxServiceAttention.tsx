import React, {useEffect} from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {scaleSize_portrait as scale, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H15} from '#/component';
import {ClosePicture} from '#/component/ClosePicture';
import {CustomizeModal} from '#/component/CustomizeModal';
import {BindOffiaccountPopupStatus} from '#/data/DataType';
import type {PopupViewProps} from '#/data/types/popup';
import {Images} from '#/resource/Images';
import {Strings} from '#/resource/Strings';
import {updateUser} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';
import {readyNavigator} from '#/utils/NavigationUtils/readyNavigator';
import {PillButton, wideButton} from '../notice/PillButton';
import {useFirstPress} from '../notice/useFirstPress';

/** Invites the parent to follow the app's WeChat service account. Showing it marks the user as asked. */
export function TxServiceAttention({hide, hideRootPop}: PopupViewProps<'TxServiceAttention'>) {
  const styles = useStyleSheet(makeStyles);
  useEffect(() => {
    store.dispatch(updateUser({bindOffiaccountPopupStatus: BindOffiaccountPopupStatus.Showed}));
  }, []);

  const first = useFirstPress();
  const close = first(hide);
  const follow = first(() => {
    hideRootPop();
    readyNavigator()?.navigate('TxServiceAttention');
  });
  return (
    <CustomizeModal visible isFitted onRequestClose={close}>
      <Image source={Images.SERVICE_ATTENTION.BOOK_RABBIT.source} style={styles.picture} />
      <View style={styles.card}>
        <H15 style={styles.text}>{Strings.invite_pop_content}</H15>
        <PillButton {...wideButton} label={Strings.invite_pop_btn} color="rgb(253, 64, 64)" onPress={follow} />
      </View>
      <View style={styles.foot}>
        <ClosePicture picture={Images.COMPONENT.CIRCLE_CLOSE} onPress={close} />
      </View>
    </CustomizeModal>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    // The overlap hides the seam that rounding to pixels would leave between picture and card.
    picture: {width: scale(300), height: scale(102.5), marginBottom: -1},
    card: {
      width: scale(300),
      height: scale(189),
      alignItems: 'center',
      justifyContent: 'center',
      gap: scale(18),
      paddingVertical: scale(24),
      borderBottomLeftRadius: scale(16),
      borderBottomRightRadius: scale(16),
      backgroundColor: colors.white,
    },
    text: {width: scale(246), lineHeight: scale(24), textAlign: 'center', color: 'rgb(110, 110, 110)'},
    foot: {height: scale(50), justifyContent: 'flex-end'},
  });
