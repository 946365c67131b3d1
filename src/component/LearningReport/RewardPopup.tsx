/*
 * Covers the report with a dark ground and shows how many coins a share has earned. It keeps no
 * state: the owner decides when it appears and passes both the amount and the function that closes
 * it. The confirm button is the one control here, so a tap on the ground doesn't close it.
 */
import React from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {scaleSize_portrait_real as scale, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H17, H30} from '#/component/StyledText';
import {PillButton, wideButton} from '#/component/pop_up_views/notice/PillButton';
import {Images} from '#/resource/Images';
import {Strings} from '#/resource/Strings';
import {useAppSelector} from '#/state/AppStore';

/** The coins for the first share of a section. */
export function RewardPopup({coins, hide}: {coins: number; hide(): void}) {
  const styles = useStyleSheet(makeStyles);
  const isChinese = useAppSelector(({devices}) => devices.isChinese);
  const {REWARD_POP_TITLE_ZH, REWARD_POP_TITLE_EN, REWARD_POP_COIN} = Images.LEARNING_REPORT;
  // The props after the spread win over equal ones in wideButton.
  return (
    <View style={styles.ground}>
      <Image source={(isChinese ? REWARD_POP_TITLE_ZH : REWARD_POP_TITLE_EN).source} style={styles.title} />
      <View style={styles.box}>
        <H17 style={styles.line}>{Strings.learning_report_reward}</H17>
        <Image source={REWARD_POP_COIN.source} style={styles.picture} />
        <H30 style={styles.coins}>+{coins}</H30>
        <PillButton
          {...wideButton}
          label={Strings.learning_report_confirm}
          color={colors.yellow}
          activeOpacity={0.9}
          activeScale={0.99}
          onPress={hide}
        />
      </View>
    </View>
  );
}

/**
 * The negative margin pulls the box up by 30 units under the title. The box comes later and would
 * be drawn over the title, hence the zIndex. Of the box's top padding of 46, 30 units lie behind
 * the title, which leaves 16 between the title and the first line.
 */
const makeStyles = () => {
  const {REWARD_POP_TITLE_ZH: title, REWARD_POP_COIN: picture} = Images.LEARNING_REPORT;
  return StyleSheet.create({
    ground: {
      ...StyleSheet.absoluteFill,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: 'rgba(0, 0, 0, 0.6)',
    },
    title: {zIndex: 1, width: scale(title.width), height: scale(title.height), marginBottom: scale(-30)},
    box: {
      width: scale(300),
      alignItems: 'center',
      gap: scale(10),
      paddingTop: scale(46),
      paddingBottom: scale(24),
      borderRadius: scale(24),
      backgroundColor: colors.white,
    },
    line: {color: colors.body},
    picture: {width: scale(picture.width), height: scale(picture.height)},
    coins: {marginBottom: scale(6), color: colors.orange},
  });
};
