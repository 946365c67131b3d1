import React from 'react';
import {Image, ImageBackground, StyleSheet} from 'react-native';
import {scaleSize_portrait as scale, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {H20} from '#/component';
import {CustomizeModal} from '#/component/CustomizeModal';
import {OutfitPicture} from '#/component/OutfitPicture';
import type {PopupViewProps} from '#/data/types/popup';
import {Images} from '#/resource/Images';
import {PillButton} from '../notice/PillButton';
import {useAnswer} from '../notice/useFirstPress';
import {RewardBurst} from './RewardBurst';

/** Shows the reward that a game has just paid. The game continues when the child confirms. */
export function DressRewardAnim({data: {dressId, coins, callback}, hide}: PopupViewProps<'DressRewardAnim'>) {
  const styles = useStyleSheet(makeStyles);
  const answer = useAnswer(hide);
  return (
    <CustomizeModal animatableVisibility>
      <ImageBackground source={Images.COMPONENT.REWARD_BG.source} style={styles.card}>
        <H20 style={styles.title}>{dressId ? '新装扮' : `金币 +${coins}`}</H20>
        <RewardBurst>
          {dressId ? (
            <OutfitPicture id={Number(dressId)} style={styles.outfit} />
          ) : (
            <Image source={Images.COMPONENT.COIN.source} style={styles.coins} />
          )}
        </RewardBurst>
        <PillButton
          label="确定"
          color={colors.yellow}
          width={211}
          height={50}
          fontSize={20}
          activeOpacity={0.9}
          style={styles.button}
          onPress={answer(callback)}
        />
      </ImageBackground>
    </CustomizeModal>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    card: {width: scale(300), height: scale(305), alignItems: 'center', justifyContent: 'center'},
    title: {position: 'absolute', top: scale(15), lineHeight: scale(20), color: colors.white},
    outfit: {width: scale(88), height: scale(77)},
    coins: {width: scale(98), height: scale(77)},
    button: {position: 'absolute', bottom: scale(20)},
  });
