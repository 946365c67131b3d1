/*
 * Claims a gift as soon as it is mounted and plays the opening animation and sound without waiting
 * for the reply. If the claim fails, the popup takes itself down and shows a toast. The parent
 * owns the gift on show; clearing it through setAcquireBlueprint is what closes the popup.
 */
import React, {useEffect, useRef, type Dispatch, type SetStateAction} from 'react';
import {StyleSheet} from 'react-native';
import type LottieView from 'lottie-react-native';
import {scaleSize_portrait as unit, useStyleSheet} from '#/common/ScreenUtils';
import {CustomizeModal} from '#/component/CustomizeModal';
import {MonthAnimation} from '#/component/MonthAnimation';
import {VoiceType} from '#/data/Enumerations';
import type {GiftEntry} from '#/data/types/dailies';
import {toast} from '#/managers/ToastManager';
import type {MotionName} from '#/resource/generated';
import {Strings} from '#/resource/Strings';
import {AnalyticsModule} from '#/service/AnalyticsModule';
import {DataDB} from '#/service/DataDB';
import {SoundService} from '#/service/SoundService';
import {byLang} from '#/utils';
import {Log} from '#/utils/LogUtils';
import {claimGift} from './claimGift';
import {keyOf} from './month';
import {VioletButton} from './VioletButton';

/** Frames of the last part of each animation, which loops while the popup is open. */
const REST = [85, 170] as const;

type Opening = {sound: VoiceType; motion: MotionName; fill: Record<string, string>};

function openingOf({giftType, giftCount, isBlindbox, day}: GiftEntry, month: string): Opening {
  // For example "2026-03_1", the gift for one sticker in March 2026.
  const picture = `${month}_${day}`;
  // Tested before the blind box, so coins show their amount even if the gift is marked as a blind
  // box.
  if (giftType === 'coin') {
    return {sound: VoiceType.DAILY_GIFT_COINS, motion: 'giftGet_3', fill: {'1000': String(giftCount)}};
  }
  if (isBlindbox) return {sound: VoiceType.OPEN_DAILY_GIFT_BOX, motion: 'giftGet_4', fill: {giftGet: picture}};
  return {sound: VoiceType.DAILY_GIFT, motion: 'giftGet_1', fill: {giftGet: picture, '+1000': ''}};
}

type Props = {
  acquireBlueprint: GiftEntry;
  setAcquireBlueprint: Dispatch<SetStateAction<GiftEntry | undefined>>;
  /** A day of the gift's month. */
  date: Date;
};

/** Claims the gift and opens it. */
export function GiftPopup({acquireBlueprint: gift, setAcquireBlueprint, date}: Props) {
  const styles = useStyleSheet(makeStyles);
  const player = useRef<LottieView>(null);
  const month = keyOf(date);
  const {sound, motion, fill} = openingOf(gift, month);

  useEffect(() => {
    // Taken before the request, so that the check after a failure refers to the kid who made the
    // claim.
    const isSameUser = DataDB.userStamp();
    // Date counts months from 0 and the claim from 1: March is 2 here and is sent as 3.
    claimGift(gift, date.getFullYear(), date.getMonth() + 1).catch((error: unknown) => {
      Log.i('A gift cannot be claimed : ', error);
      if (!isSameUser()) return;
      // By now another gift may be on show. The updater looks at the current one and clears it
      // only if it is still the gift that failed.
      setAcquireBlueprint(shown => (shown?.id === gift.id ? undefined : shown));
      toast(Strings.warn_network_retry);
    });
    SoundService.getInstance().playEffect(sound);
    // Not the gift and the date themselves: these are recreated without a change, and another claim would pay again.
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, [gift.id, month]);

  // Leaves a running claim alone; its reply is still handled after the popup has gone.
  function close() {
    const {id, giftType} = gift;
    AnalyticsModule.appClick({
      $element_id: 'dailies_screen_close_gift',
      $element_content: id,
      $element_type: giftType,
    });
    setAcquireBlueprint(undefined);
  }
  // The animation plays once in full, then each finish starts the frames of REST again. A
  // cancelled run must not restart it.
  return (
    <CustomizeModal visible style={styles.backdrop} onRequestClose={close}>
      <MonthAnimation
        ref={player}
        motion={motion}
        fill={fill}
        loop={false}
        style={styles.opening}
        onAnimationFinish={isCancelled => isCancelled || player.current?.play(...REST)}
      />
      <VioletButton label={byLang('好的', 'OK')} onPress={close} />
    </CustomizeModal>
  );
}

const makeStyles = () =>
  StyleSheet.create({
    backdrop: {backgroundColor: 'rgba(0, 0, 0, 0.7)'},
    opening: {width: unit(300), height: unit(350), marginBottom: unit(16)},
  });
