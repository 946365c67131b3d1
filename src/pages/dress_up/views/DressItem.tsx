import React, {useMemo} from 'react';
import type {DressItem as Outfit} from '#/data/types/dressUp';
import {DressUpManager, REGISTER_REWARD} from '#/managers/DressUpManager';
import {Strings} from '#/resource/Strings';
import {isUnread} from '../DressScreen/tabs';
import {PageType} from '../Provider/constants';
import {ItemCell} from './ItemCell';

type Props = {
  item: Outfit;
  index: number;
  onPressDress: (item: Outfit, index: number) => void;
  isRegisteredUser: boolean;
  unReadDressUpIds: readonly number[];
  isLandscape: boolean;
};

/** Label of the outfit that is a gift for registering, and has no price. */
function giftLabel(isOwned: boolean, isRegisteredUser: boolean) {
  if (isOwned) return Strings.dress_rewarded;
  return isRegisteredUser ? Strings.dress_reward : Strings.dress_register_and_reward;
}

export function DressItem({item, index, onPressDress, isRegisteredUser, unReadDressUpIds, isLandscape}: Props) {
  const {id, state, cost} = item;
  const picture = useMemo(() => DressUpManager.getInstance().getDressIcon(id, 'preview')[0], [id]);
  return (
    <ItemCell
      item={item}
      index={index}
      type={PageType.Outfits}
      picture={picture}
      state={state}
      cost={cost}
      isUnread={isUnread(item, unReadDressUpIds.includes(id))}
      label={id === REGISTER_REWARD ? giftLabel(Boolean(state), isRegisteredUser) : undefined}
      isLandscape={isLandscape}
      onPress={onPressDress}
    />
  );
}
