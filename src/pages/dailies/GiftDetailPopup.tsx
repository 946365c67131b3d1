/*
 * Shows a popup about one gift, open for as long as a gift is passed in. A claimed gift gets a
 * card whose button leads to the place where the gift is used, a locked one gets a card with the
 * stickers it takes. Nothing is claimed here and no state is kept: closing is left to the caller
 * through onClose.
 */
import React, {memo} from 'react';
import {Image, ImageBackground, StyleSheet, View} from 'react-native';
import {StackActions} from '@react-navigation/native';
import {scaleSize_portrait as unit, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {TouchableScale} from '#/component';
import {ClosePicture} from '#/component/ClosePicture';
import {CustomizeModal} from '#/component/CustomizeModal';
import {ResourceImage} from '#/component/DefaultImage';
import {HBase} from '#/component/StyledText/HBase';
import type {GiftEntry, MonthConfig} from '#/data/types/dailies';
import {Images} from '#/resource/Images';
import {pictures} from '#/resource/generated';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {monthKey} from '#/state/useDailiesStore';
import {byLang} from '#/utils';
import {readyNavigator} from '#/utils/NavigationUtils';
import {wordsOf} from './giftWords';
import {giftPicture} from './month';
import {VioletButton} from './VioletButton';

type Props = {gift?: GiftEntry; onClose(): void; monthConfig?: MonthConfig};
/**
 * The cards need a gift, while the popup itself may have none.
 */
type CardProps = Omit<Props, 'gift'> & {gift: GiftEntry};

function FramedGift({gift}: {gift: GiftEntry}) {
  const styles = useStyleSheet(makeStyles);
  return (
    <ImageBackground source={pictures.dailies_frame.source} style={styles.frame}>
      <ResourceImage source={giftPicture(gift, monthKey(gift.year, gift.month))} style={styles.picture} />
    </ImageBackground>
  );
}

function ClaimedCard({gift, monthConfig}: CardProps) {
  const styles = useStyleSheet(makeStyles);
  // The wording, the button's label and icon, and the parameters for the DressSystem page all
  // depend on the gift and the month's configuration.
  const {text, go, icon, place} = wordsOf(gift, monthConfig);
  function leave() {
    AnalyticsModule.appClick({$element_id: 'go_gift_from_dailies_popup', $element_content: gift.giftType});
    // May be missing; then the press is logged but leads nowhere.
    const navigator = readyNavigator();
    if (gift.giftType === 'badge') {
      // Takes the place of the current page, so going back from the badges does not return to it.
      navigator?.dispatch(StackActions.replace('personal-badge'));
      return;
    }
    // The order matters: first the stack is emptied down to its first page, then the new page is
    // put on top. The other way round, the new page would be removed at once. Going back then
    // leads to the first page.
    navigator?.dispatch(StackActions.popToTop());
    navigator?.dispatch(StackActions.push('DressSystem', place));
  }
  return (
    <ImageBackground source={pictures.dailies_had.source} style={[styles.card, styles.had]}>
      <FramedGift gift={gift} />
      <HBase style={styles.text}>{text}</HBase>
      <TouchableScale activeScale={0.95} style={styles.go} onPress={leave}>
        <Image source={icon.source} style={styles.icon} />
        <HBase style={styles.goLabel}>{go}</HBase>
      </TouchableScale>
    </ImageBackground>
  );
}

function LockedCard({gift, monthConfig, onClose}: CardProps) {
  const styles = useStyleSheet(makeStyles);
  // The pill reads, for a gift of 5, "5 ×", the month's sticker, "to unlock". For a blind box the
  // text below the frame gives only "A mystery box" and not the words that wordsOf has for its
  // contents.
  return (
    <View style={[styles.card, styles.locked]}>
      <View style={styles.pill}>
        <HBase style={styles.pillText}>{byLang(`${gift.day}个`, `${gift.day} ×`)}</HBase>
        {monthConfig && <ResourceImage source={monthConfig.badge.active} style={styles.badge} />}
        <HBase style={styles.pillText}>{byLang('可解锁', 'to unlock')}</HBase>
      </View>
      <FramedGift gift={gift} />
      <HBase style={styles.text}>
        {gift.isBlindbox ? byLang('一个神秘的礼盒', 'A mystery box') : wordsOf(gift, monthConfig).text}
      </HBase>
      <VioletButton label={byLang('好的', 'OK')} width={195} onPress={onClose} />
    </View>
  );
}

/** Describes a gift that is still locked or already claimed. */
export const GiftDetailPopup = memo(function GiftDetailPopup({gift, onClose, monthConfig}: Props) {
  // Since memo compares props by identity, a caller that passes a new onClose on each render has
  // the popup drawn again each time.
  const styles = useStyleSheet(makeStyles);
  // Undefined without a gift. Bundling the props here also tells the type checker that the gift
  // exists wherever a card is drawn.
  const card = gift && {gift, monthConfig, onClose};
  // Claimed is tested first, so a gift that is both acquired and claimed gets the claimed card.
  // The locked card needs both flags unset and closes with its own button, so the closing picture
  // appears only for the other states.
  return (
    <CustomizeModal visible={Boolean(gift)} style={styles.backdrop} onRequestClose={onClose}>
      {card?.gift.isClaimed && <ClaimedCard {...card} />}
      {card && !card.gift.isClaimed && !card.gift.isAcquired && <LockedCard {...card} />}
      {(gift?.isAcquired || gift?.isClaimed) && (
        <ClosePicture picture={Images.SIGN.CLOSE} size={unit(32)} style={styles.close} onPress={onClose} />
      )}
    </CustomizeModal>
  );
});

/**
 * The heights are tight, as the cards are fixed at 325. The claimed card keeps 325 - 54 - 28 = 243
 * for its content; frame 130, one line of text 26 and button 50 take 206, which leaves 37 for the
 * gaps. A second line of text still fits, a third does not.
 */
const makeStyles = () =>
  StyleSheet.create({
    backdrop: {backgroundColor: 'rgba(0, 0, 0, 0.7)'},
    card: {alignItems: 'center', justifyContent: 'space-between', width: unit(284), height: unit(325)},
    had: {paddingTop: unit(54), paddingBottom: unit(28)},
    locked: {
      paddingVertical: unit(22),
      borderWidth: unit(3),
      borderRadius: unit(20),
      borderColor: colors.mist,
      backgroundColor: colors.white,
    },
    frame: {alignItems: 'center', justifyContent: 'center', width: unit(127), height: unit(130)},
    picture: {width: unit(100), height: unit(100), resizeMode: 'contain'},
    text: {fontSize: unit(18), lineHeight: unit(26), textAlign: 'center', color: colors.ink},
    go: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
      gap: unit(6),
      width: unit(195),
      height: unit(50),
      borderRadius: unit(25),
      borderBottomWidth: unit(4),
      borderColor: colors.yellowEdge,
      backgroundColor: colors.yellow,
    },
    icon: {width: unit(31), height: unit(27)},
    goLabel: {fontSize: unit(17), lineHeight: unit(26), color: colors.ink},
    pill: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: unit(4),
      height: unit(32),
      paddingHorizontal: unit(14),
      borderRadius: unit(16),
      backgroundColor: '#efeaff',
    },
    pillText: {fontSize: unit(15), lineHeight: unit(22), color: colors.violet},
    badge: {width: unit(24), height: unit(24)},
    close: {marginTop: unit(20)},
  });
