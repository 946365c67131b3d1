import React, {memo} from 'react';
import {Image, StyleSheet, View} from 'react-native';
import {scaleSize, useStyleSheet} from '#/common/ScreenUtils';
import {H10, H12} from '#/component';
import {RedDot} from '#/component/RedDot';
import {TouchableScale} from '#/component/TouchableScale';
import {DecorationItemState} from '#/data/DataType';
import type {ResourceImageRef} from '#/data/types/resources';
import {useCooldown} from '#/hooks/useCooldown';
import {Images} from '#/resource/Images';
import {Strings} from '#/resource/Strings';
import {DressSystemMap, ITEM_LENGTH, ITEM_SPACING, type PageType} from '../Provider/constants';
import {ItemPicture} from './ItemPicture';

interface Props<Item> {
  item: Item;
  index: number;
  type: PageType;
  picture?: ResourceImageRef;
  /** Items are changed in place, so the displayed values are props of their own. */
  state?: DecorationItemState;
  cost: number;
  isUnread: boolean;
  /** In place of price or "owned". */
  label?: string;
  isLandscape: boolean;
  onPress(item: Item, index: number): void;
}

export const ItemCell = memo(function ItemCell<Item>(props: Props<Item>) {
  const {item, index, type, picture, state, cost, isUnread, label, isLandscape, onPress} = props;
  const styles = useStyleSheet(makeStyles);
  const {actOnce} = useCooldown();
  const Label = isLandscape ? H10 : H12;
  const isForSale = !state;
  const ownedStyle = label ? styles.rewarded : styles.owned;
  const {COIN, CHECK} = Images.DRESS;

  return (
    <TouchableScale
      aria-selected={state === DecorationItemState.Dressed}
      activeScale={0.95}
      style={[styles.cell, {backgroundColor: DressSystemMap[type].color.fifth}]}
      onPress={() => actOnce(() => onPress(item, index))}
    >
      <ItemPicture kind={type} source={picture} style={styles.picture} />
      <View style={styles.price}>
        {isForSale && !label && <Image source={COIN.source} style={styles.coin} />}
        <Label numberOfLines={1} style={isForSale ? styles.forSale : ownedStyle}>
          {label ?? (isForSale ? cost : Strings.dress_acquired)}
        </Label>
      </View>
      {state === DecorationItemState.Dressed && <Image source={CHECK.source} style={styles.check} />}
      {isUnread && <RedDot offset={6} />}
    </TouchableScale>
  );
}) as <Item>(props: Props<Item>) => React.ReactElement;

function makeStyles() {
  const length = scaleSize(ITEM_LENGTH);
  const margin = scaleSize(8);
  return StyleSheet.create({
    cell: {
      width: length,
      height: length + scaleSize(1.8 * ITEM_SPACING),
      borderRadius: scaleSize(18),
    },
    picture: {
      width: length - 2 * margin,
      height: length - 2 * margin,
      marginTop: margin,
      marginHorizontal: margin,
    },
    price: {
      flex: 1,
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
      gap: scaleSize(4),
      paddingHorizontal: scaleSize(4),
      paddingBottom: scaleSize(4),
    },
    coin: {width: scaleSize(14), height: scaleSize(14)},
    forSale: {color: 'rgb(252, 153, 11)'},
    owned: {color: 'rgb(170, 170, 170)'},
    rewarded: {color: 'rgb(175, 175, 175)'},
    check: {position: 'absolute', top: scaleSize(6), right: scaleSize(6), width: scaleSize(20), height: scaleSize(20)},
  });
}
