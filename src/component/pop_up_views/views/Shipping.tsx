import React from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {scaleSize_portrait as scale, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H15} from '#/component';
import {HBase} from '#/component/StyledText/HBase';
import type {PopupViewProps} from '#/data/types/popup';
import {Images} from '#/resource/Images';
import {Strings} from '#/resource/Strings';
import {byLang} from '#/utils';
import {DimLayer} from '../notice/DimLayer';
import {PillButton, wideButton} from '../notice/PillButton';

/** Reports that the gift of the seven-day learning event has been shipped. */
export function Shipping({hide}: PopupViewProps<'Shipping'>) {
  const styles = useStyleSheet(makeStyles);
  return (
    <DimLayer>
      <View style={styles.card}>
        <View style={styles.band}>
          <Image source={Images.COMPONENT.SHIPPING_REMIND.source} style={styles.picture} />
          <HBase style={styles.title}>{byLang('恭喜你！', 'Hooray!')}</HBase>
        </View>
        <View style={styles.lines}>
          <H15 style={styles.line}>{byLang('你在7日学习赠礼品活动中', 'Your gift for 7 days of learning')}</H15>
          <H15 style={styles.line}>{byLang('的订单已经发货了，请注意查收！', 'is on its way. Look out for it!')}</H15>
        </View>
        <PillButton
          {...wideButton}
          label={Strings.have_known}
          color="rgb(253, 64, 64)"
          activeOpacity={0.99}
          activeScale={0.9}
          onPress={hide}
        />
      </View>
    </DimLayer>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    card: {
      width: scale(300),
      alignItems: 'center',
      paddingBottom: scale(30),
      borderRadius: scale(16),
      backgroundColor: colors.white,
    },
    band: {
      width: scale(300),
      height: scale(61),
      flexDirection: 'row',
      alignItems: 'flex-end',
      borderTopLeftRadius: scale(16),
      borderTopRightRadius: scale(16),
      backgroundColor: 'rgb(255, 156, 0)',
    },
    picture: {width: scale(140), height: scale(100)},
    title: {
      alignSelf: 'center',
      marginLeft: scale(27),
      fontSize: scale(24),
      lineHeight: scale(32),
      color: colors.white,
    },
    lines: {alignItems: 'center', marginVertical: scale(24)},
    line: {lineHeight: scale(22), color: 'rgb(51, 51, 51)'},
  });
