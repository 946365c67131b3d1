import React from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {scaleSize_portrait as scale, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H14, H15, H18, H20} from '#/component';
import {CustomizeModal} from '#/component/CustomizeModal';
import type {PopupViewProps} from '#/data/types/popup';
import {StoreManager} from '#/managers/StoreManager';
import {Images} from '#/resource/Images';
import {Strings} from '#/resource/Strings';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {convertNumToEn} from '#/utils/convertNumToEn';
import {readyNavigator} from '#/utils/NavigationUtils';
import {PillButton} from '../notice/PillButton';
import {useFirstPress} from '../notice/useFirstPress';

/** Shows the place that the kid reached in an ended tournament, and opens its prize. */
export function ChallengeRewardPopUp({hideRootPop, data}: PopupViewProps<'ChallengeRewardPop'>) {
  const styles = useStyleSheet(makeStyles);
  const first = useFirstPress();
  const {id, title, rank, coins} = data;
  const {REWARD_POP_UP_BG, REWARD_POP_UP_COIN} = Images.CHALLENGE;

  const jump2ChallengeDetail = first(() => {
    AnalyticsModule.clickEvent({eventName: 'Challenge_Reward_Pop_Go_Rewards', eventDetail: ''});
    hideRootPop();
    readyNavigator()?.navigate('challenge-first', {challengeId: id});
  });
  const isChinese = StoreManager.getInstance().isChinese();
  const place = <H18 style={styles.red}>{isChinese ? rank : convertNumToEn(rank)}</H18>;
  return (
    <CustomizeModal visible isFitted onRequestClose={() => {}}>
      <View style={styles.card}>
        <Image source={REWARD_POP_UP_BG.source} style={styles.ground} />
        <View style={styles.header}>
          <H20 numberOfLines={1} style={styles.white}>
            {Strings.challenge_reward_notice}
          </H20>
        </View>
        {isChinese ? (
          <>
            <View style={styles.row}>
              <H14 style={styles.line}>恭喜你在【</H14>
              <H14 numberOfLines={1} style={[styles.line, styles.title]}>
                {title}
              </H14>
              <H14 style={styles.line}>】中</H14>
            </View>
            <H14 style={styles.line}>获得第{place}名</H14>
          </>
        ) : (
          <>
            <H14 style={styles.line}>You scored the {place} place</H14>
            <H14 style={styles.line}>in the tournament.</H14>
          </>
        )}
        <Image source={REWARD_POP_UP_COIN.source} style={styles.coins} />
        <H15 style={styles.red}>{Strings.formatString(Strings.challenge_reward_tips, coins)}</H15>
        <PillButton
          label={Strings.challenge_reward_popup_next}
          color={colors.yellow}
          width={245}
          height={55}
          fontSize={20}
          activeOpacity={0.9}
          activeScale={0.99}
          style={styles.button}
          onPress={jump2ChallengeDetail}
        />
      </View>
    </CustomizeModal>
  );
}

const makeStyles = () => {
  const {width, height} = Images.CHALLENGE.REWARD_POP_UP_BG;
  const coins = Images.CHALLENGE.REWARD_POP_UP_COIN;
  const size = {width: scale(width), height: scale(height)};
  return StyleSheet.create({
    card: {...size, alignItems: 'center', marginBottom: scale(15)},
    ground: {...size, position: 'absolute'},
    header: {
      width: scale(173),
      height: scale(42),
      alignItems: 'center',
      justifyContent: 'center',
      marginBottom: scale(34),
    },
    white: {color: colors.white},
    row: {flexDirection: 'row', paddingHorizontal: scale(20)},
    line: {flexShrink: 0, lineHeight: scale(24), color: colors.ink},
    title: {flexShrink: 1},
    red: {color: colors.deepRed},
    coins: {width: scale(coins.width), height: scale(coins.height), marginVertical: scale(12)},
    button: {marginTop: scale(25)},
  });
};
