import React from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {scaleSize_portrait, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H12, H14, H18, TouchableScale} from '#/component';
import {NavHeader} from '#/component/NavHeader';
import {Images} from '#/resource/Images';
import {byLang} from '#/utils';

/** The way back until the shop shows its own. */
export const GiftShopHeader = ({docFlow}: {docFlow?: boolean}) => (
  <NavHeader
    docFlow={docFlow}
    tintColor="black"
    title={byLang('实物兑换', 'Gift shop')}
    height={scaleSize_portrait(50)}
  />
);

/** Shown instead of a gift shop that did not load. */
export function GiftShopError({reload}: {reload: () => void}) {
  const styles = useStyleSheet(makeStyles);
  const {source, width, height} = Images.COMPONENT.GIFT_REDEEM_ERR;
  return (
    <View style={styles.page}>
      <GiftShopHeader docFlow />
      <View style={styles.column}>
        <Image source={source} style={{width: scaleSize_portrait(width), height: scaleSize_portrait(height)}} />
        <H18 style={styles.title}>{byLang('网络加载失败', 'The page did not load')}</H18>
        <H12 style={styles.hint}>{byLang('请再次刷新或检查网络', 'Try again, or check the network')}</H12>
        <TouchableScale activeScale={0.95} style={styles.button} onPress={reload}>
          <H14 style={styles.label}>{byLang('点击刷新', 'Reload')}</H14>
        </TouchableScale>
      </View>
    </View>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    page: {...StyleSheet.absoluteFill, zIndex: 1, backgroundColor: colors.white},
    column: {flex: 1, alignItems: 'center', justifyContent: 'center', paddingBottom: scaleSize_portrait(80)},
    title: {marginTop: scaleSize_portrait(18), color: colors.ink},
    hint: {marginTop: scaleSize_portrait(6), color: colors.mute},
    button: {
      width: scaleSize_portrait(160),
      height: scaleSize_portrait(44),
      marginTop: scaleSize_portrait(26),
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: scaleSize_portrait(22),
      backgroundColor: colors.yellow,
    },
    label: {color: colors.ink},
  });
