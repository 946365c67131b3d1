import React from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {scaleOnePointSix as scale, scaleSize_portrait, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H16} from '#/component';
import {OutfitPicture} from '#/component/OutfitPicture';
import type {PopupViewProps} from '#/data/types/popup';
import {REGISTER_REWARD} from '#/managers/DressUpManager';
import {Images} from '#/resource/Images';
import {Strings} from '#/resource/Strings';
import {DimLayer} from '../notice/DimLayer';
import {PillButton, wideButton} from '../notice/PillButton';
import {useFirstPress} from '../notice/useFirstPress';

/** Shows the outfit that a new account has earned. */
export function RegisterReward({hide}: PopupViewProps<'RegisterReward'>) {
  const styles = useStyleSheet(makeStyles);
  const first = useFirstPress();
  return (
    <DimLayer>
      <View style={styles.card}>
        <View style={styles.band}>
          <Image source={Images.COMPONENT.DRESS_POP_RABBIT2.source} style={styles.rabbit} />
          <H16 style={styles.title}>{Strings.dress_congrats}</H16>
        </View>
        <View style={styles.item}>
          <Image source={Images.COMPONENT.VIEW_IMG_TABLE.source} style={styles.table} />
          <OutfitPicture id={REGISTER_REWARD} style={styles.outfit} />
        </View>
        <PillButton {...wideButton} label={Strings.dress_ok} color={colors.yellow} onPress={first(hide)} />
      </View>
    </DimLayer>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    card: {
      width: scale(300),
      alignItems: 'center',
      paddingBottom: scale(24),
      borderRadius: scale(20),
      backgroundColor: colors.white,
    },
    band: {
      width: scale(300),
      height: scale(60),
      flexDirection: 'row',
      alignItems: 'center',
      paddingLeft: scale(100),
      paddingRight: scale(10),
      borderTopLeftRadius: scale(20),
      borderTopRightRadius: scale(20),
      backgroundColor: colors.orange,
    },
    rabbit: {position: 'absolute', left: scale(20), bottom: 0, width: scale(70), height: scale(80)},
    title: {flexShrink: 1, lineHeight: scale(24), color: colors.white},
    item: {width: '100%', height: scaleSize_portrait(156), alignItems: 'center'},
    table: {position: 'absolute', bottom: scale(22), width: scale(200), height: scale(60)},
    outfit: {
      position: 'absolute',
      // Follows the table, which is larger on a tablet.
      bottom: scale(40),
      width: scaleSize_portrait(101),
      height: scaleSize_portrait(80),
    },
  });
