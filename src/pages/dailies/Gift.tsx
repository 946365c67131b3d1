/*
 * Draws one gift of the tower as a button: its picture, a sticker, and the number of stickers
 * needed. The state of the gift and the number of check-ins decide between a waiting animation and
 * a still box, with a tick or a lock where due. The same item serves both rows; in the lower one
 * the picture hangs under the count. The exported measures let the tower line its path up with the
 * boxes.
 */
import React from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {colors} from '#/common/theme';
import {TouchableScale} from '#/component';
import {ResourceImage} from '#/component/DefaultImage';
import {MonthAnimation} from '#/component/MonthAnimation';
import {HBase} from '#/component/StyledText/HBase';
import type {GiftEntry, MonthConfig} from '#/data/types/dailies';
import {pictures} from '#/resource/generated';
import {byLang} from '#/utils';
import {giftPicture, giftPictureName} from './month';
import {GIFT_WIDTH} from './tower';

export const GIFT_HEIGHT = 82;
export const ITEM_HEIGHT = 118;
/** Distance by which the gifts of the lower row hang below their place, under the count. */
export const BELOW = 118;
/** From the top of an item to the path, in each row. */
export const PATH_AT = [66, 135] as const;

type Props = {
  gift: GiftEntry;
  /** "YYYY-MM" */
  month: string;
  checkIns: number;
  config?: MonthConfig;
  /**
   * 1 is the lower row, whose box is turned upside down.
   */
  row: 0 | 1;
  /**
   * In design units; scaled when the item is drawn.
   */
  marginLeft: number;
  onPress(): void;
};

function GiftArea({gift, month, checkIns, row}: Pick<Props, 'gift' | 'month' | 'checkIns' | 'row'>) {
  const styles = useStyleSheet(makeStyles);
  const {isAcquired, isClaimed, day} = gift;
  // Ready to open: the animation takes the place of the box and has no sign on it. It is given the
  // picture by name, to fill one of its own images.
  if (isAcquired && !isClaimed) {
    return (
      <MonthAnimation
        motion={row ? 'giftWaitingBelow' : 'giftWaiting'}
        fill={{'giftPic.png': giftPictureName(gift, month)}}
        loop
        style={[styles.waiting, row === 1 && styles.waitingBelow]}
      />
    );
  }
  const place = row ? styles.signBelow : styles.sign;
  // With 3 check-ins, an unclaimed gift for 5 gets the lock. An unclaimed one for 3 that is not
  // marked as acquired gets no sign at all.
  return (
    <>
      <View style={[styles.stand, row === 1 && styles.hanger, isClaimed && styles.dimmed]}>
        <Image
          source={pictures.dailies_gift_boxed.source}
          style={[StyleSheet.absoluteFill, styles.boxed, row === 1 && styles.turned]}
        />
        <ResourceImage source={giftPicture(gift, month)} resizeMode="contain" style={styles.picture} />
      </View>
      {isClaimed && <Image source={pictures.dailies_acquired_sign.source} style={place} />}
      {!isClaimed && day > checkIns && <Image source={pictures.dailies_icon_lock.source} style={place} />}
    </>
  );
}

/** A gift of the tower, over the number of stickers that it takes. */
export function Gift({gift, month, checkIns, config, row, marginLeft, onPress}: Props) {
  const styles = useStyleSheet(makeStyles);
  // A number of stickers, not a date: it is compared with the count of check-ins.
  const {day} = gift;
  // The lower row's area is moved by a transform, which takes no part in layout. Sticker and count
  // therefore stay in place, and the parent has to reserve the room below.
  return (
    <TouchableScale
      accessibilityLabel={byLang(`${day}个贴纸的礼物`, `Gift for ${day} ${day === 1 ? 'sticker' : 'stickers'}`)}
      activeScale={0.95}
      style={[styles.item, {marginLeft: scaleSize(marginLeft)}]}
      onPress={onPress}
    >
      <View style={[styles.area, row === 1 && styles.below]}>
        <GiftArea gift={gift} month={month} checkIns={checkIns} row={row} />
      </View>
      <View style={[styles.badge, day > checkIns && styles.dimmed]}>
        {config && <ResourceImage source={config.badge.active} style={styles.badge} />}
      </View>
      <HBase style={styles.count}>{byLang(`${day}个`, `× ${day}`)}</HBase>
    </TouchableScale>
  );
}

const makeStyles = () => {
  // Without the const assertion, position would widen to string and no longer fit the style type
  // when spread below.
  const sign = {position: 'absolute', width: scaleSize(20), height: scaleSize(20)} as const;
  // The boxes must touch the path at PATH_AT. Above, a box ends at 10 + 56.33, about 66; below, it
  // starts at BELOW + 17 = 118 + 17 = 135. Move these offsets and PATH_AT together.
  return StyleSheet.create({
    item: {
      alignItems: 'center',
      justifyContent: 'flex-end',
      minWidth: scaleSize(44),
      height: scaleSize(ITEM_HEIGHT),
    },
    area: {alignItems: 'center', width: scaleSize(GIFT_WIDTH), height: scaleSize(GIFT_HEIGHT)},
    below: {transform: [{translateY: scaleSize(BELOW)}]},
    waiting: {position: 'absolute', top: scaleSize(-18), width: scaleSize(100), height: scaleSize(100)},
    waitingBelow: {top: scaleSize(7), transform: [{scale: 0.9}]},
    stand: {
      position: 'absolute',
      top: scaleSize(10),
      alignItems: 'center',
      width: scaleSize(52.67),
      height: scaleSize(56.33),
    },
    hanger: {top: scaleSize(17), justifyContent: 'flex-end'},
    boxed: {width: scaleSize(52.67), height: scaleSize(56.33)},
    turned: {transform: [{rotate: '180deg'}]},
    picture: {width: scaleSize(48.67), height: scaleSize(48.67)},
    dimmed: {opacity: 0.4},
    sign: {...sign, top: scaleSize(56)},
    signBelow: {...sign, top: scaleSize(7)},
    badge: {width: scaleSize(22), height: scaleSize(22)},
    count: {fontSize: scaleSize(12), lineHeight: scaleSize(14), color: colors.white},
  });
};
