/*
 * Fixes a share button to the bottom of the report and, as long as the section's coins are unpaid,
 * attaches a bubble with the amount. A press is first logged and then handed to the owner, which
 * does the capturing and sharing. The bar changes its look when the owner passes a new isShared.
 */
import React from 'react';
import {Image, ImageBackground, StyleSheet, View} from 'react-native';
import {getBottomSafeAreaHeight, scaleSize_portrait_real as scale, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H12, H22} from '#/component/StyledText';
import {TouchableScale} from '#/component/TouchableScale';
import {Images} from '#/resource/Images';
import {Strings} from '#/resource/Strings';
import {AnalyticsModule} from '#/service/AnalyticsModule';

interface Props {
  /** The coins for this section have already been paid. */
  isShared: boolean;
  /**
   * Shown just while isShared is false.
   */
  coins: number;
  onPress(): void;
}

/** The bar that covers the end of the report. */
export function ShareBar({isShared, coins, onPress}: Props) {
  const styles = useStyleSheet(makeStyles);
  const {SHARE_BTN_BG, SHARE_ICON, COINS_BUBBLE, COIN} = Images.LEARNING_REPORT;
  const text = isShared ? Strings.learning_report_share_text2 : Strings.learning_report_share_text1;
  // The button's text goes into the event, so a first share can be told from a repeated one.
  function share() {
    AnalyticsModule.clickEvent({eventName: 'ShareBtn', eventDetail: text});
    onPress();
  }
  // The bubble is inside the touchable, so a press on it shares as well.
  return (
    <View style={[styles.bar, {paddingBottom: scale(12) + getBottomSafeAreaHeight()}]}>
      <TouchableScale activeOpacity={0.9} activeScale={0.99} onPress={share}>
        <ImageBackground source={SHARE_BTN_BG.source} style={styles.button}>
          <Image source={SHARE_ICON.source} style={styles.icon} />
          <H22 style={styles.text}>{text}</H22>
        </ImageBackground>
        {!isShared && (
          <ImageBackground source={COINS_BUBBLE.source} style={styles.bubble}>
            <H12 style={styles.coins}>+{coins}</H12>
            <Image source={COIN.source} style={styles.coin} />
          </ImageBackground>
        )}
      </TouchableScale>
    </View>
  );
}

const makeStyles = () => {
  const {SHARE_BTN_BG, SHARE_ICON, COINS_BUBBLE, COIN} = Images.LEARNING_REPORT;
  const sizeOf = ({width, height}: typeof COIN) => ({width: scale(width), height: scale(height)});
  // Without `as const` the values would widen to string, and the styles that spread them would no
  // longer fit the style types.
  const row = {flexDirection: 'row', alignItems: 'center', justifyContent: 'center'} as const;
  // The bubble sticks out 16 units above the button and 26 to its right. Being absolute, it
  // neither moves the button from the centre nor makes the bar higher. The bar's own padding keeps
  // the button clear of the bottom safe area.
  return StyleSheet.create({
    bar: {
      position: 'absolute',
      bottom: 0,
      left: 0,
      right: 0,
      alignItems: 'center',
      paddingTop: scale(18),
      borderTopLeftRadius: scale(24),
      borderTopRightRadius: scale(24),
      backgroundColor: colors.white,
    },
    button: {...row, ...sizeOf(SHARE_BTN_BG), gap: scale(8), paddingBottom: scale(5)},
    icon: sizeOf(SHARE_ICON),
    text: {color: colors.ink},
    bubble: {
      ...row,
      ...sizeOf(COINS_BUBBLE),
      position: 'absolute',
      top: scale(-16),
      right: scale(-26),
      gap: scale(4),
      paddingBottom: scale(5),
    },
    coins: {color: colors.white},
    coin: sizeOf(COIN),
  });
};
