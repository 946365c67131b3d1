import React, {useState} from 'react';
import {Image, type ImageRequireSource, StyleSheet} from 'react-native';
import {scaleSize_portrait as scale, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {HBase} from '#/component/StyledText/HBase';
import {ClosePicture} from '#/component/ClosePicture';
import {CustomizeModal} from '#/component/CustomizeModal';
import type {PopupViewProps} from '#/data/types/popup';
import {useCooldown} from '#/hooks/useCooldown';
import {isAtHome} from '#/managers/RootPopUpManager/screens';
import {Images} from '#/resource/Images';
import {Strings} from '#/resource/Strings';
import {PillButton, wideButton} from '../notice/PillButton';
import {useFirstPress} from '../notice/useFirstPress';
import {openWardrobe} from './openWardrobe';
import {RewardBurst} from './RewardBurst';

/** On these days the reward is a box with an outfit in it. */
const GIFT_DAYS = [2, 7];

interface Stage {
  subtitle: string;
  tips?: string;
  gift: {source: ImageRequireSource; width: number; height: number};
  button: string;
  press: () => void;
}

/** Celebrates the daily sign-in with its coins, or with a gift box to open. */
export function SignRewardAnim({hide, hideRootPop, data}: PopupViewProps<'SignRewardAnim'>) {
  const styles = useStyleSheet(makeStyles);
  const {rewardCoins, rewardDay} = data;
  const [isOpen, setOpen] = useState(false);
  const first = useFirstPress();
  const {isCooldownRef, startCooldown} = useCooldown(500);

  const goShopping = first(() => {
    hideRootPop();
    openWardrobe();
  });
  const coins: Stage = {
    subtitle: Strings.formatString(Strings.sign_popup_congrats_coins, rewardCoins),
    tips: Strings.sign_popup_congrats_tips,
    gift: Images.SIGN.COIN,
    button: Strings.sign_popup_start_learn,
    press: first(() => (isAtHome() ? hide : hideRootPop)()),
  };
  const closedBox: Stage = {
    subtitle: Strings.sign_popup_congrats_gift,
    gift: Images.SIGN.GIFT_BOX,
    button: Strings.sign_popup_open,
    press() {
      startCooldown();
      setOpen(true);
    },
  };
  const openBox: Stage = {
    subtitle: Strings.sign_popup_congrats_dress,
    gift: rewardDay === 2 ? Images.SIGN.SHOE_RED : Images.SIGN.CLOTH,
    button: Strings.sign_popup_go_shopping,
    // Ignores the second half of a double tap, which would leave before the outfit is visible.
    press: () => isCooldownRef.current || goShopping(),
  };
  const {subtitle, tips, gift, button, press} = GIFT_DAYS.includes(rewardDay) ? (isOpen ? openBox : closedBox) : coins;

  return (
    <CustomizeModal visible isFitted onRequestClose={() => {}} style={styles.layer}>
      <HBase style={styles.title}>{Strings.sign_popup_congrats}</HBase>
      <HBase style={styles.subtitle}>{subtitle}</HBase>
      <RewardBurst key={button} title={tips && <HBase style={styles.tips}>{tips}</HBase>}>
        <Image source={gift.source} style={{width: scale(gift.width), height: scale(gift.height)}} />
      </RewardBurst>
      <PillButton {...wideButton} label={button} color={colors.orange} activeOpacity={0.9} onPress={press} />
      <ClosePicture picture={Images.SIGN.CLOSE} style={styles.close} onPress={first(hide)} />
    </CustomizeModal>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    // Darker than usual, because the texts have no card behind them.
    layer: {backgroundColor: 'rgba(0, 0, 0, 0.8)'},
    title: {fontSize: scale(32), lineHeight: scale(40), color: '#fff3b0'},
    subtitle: {
      marginTop: scale(10),
      marginBottom: scale(12),
      fontSize: scale(25),
      lineHeight: scale(32),
      color: '#fff3b0',
    },
    tips: {fontSize: scale(15), lineHeight: scale(20), color: colors.white},
    close: {marginTop: scale(45)},
  });
