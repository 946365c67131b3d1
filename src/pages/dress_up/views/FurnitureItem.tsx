import React, {useMemo} from 'react';
import type {FurnitureItem as Piece} from '#/data/types/dressUp';
import {FurnitureManager} from '#/managers/FurnitureManager';
import {isUnread} from '../DressScreen/tabs';
import {PageType} from '../Provider/constants';
import {ItemCell} from './ItemCell';

type Props = {
  item: Piece;
  index: number;
  onPressFurniture: (item: Piece, index: number) => void;
  unReadFurnitureIds: readonly number[];
  isLandscape: boolean;
};

export function FurnitureItem({item, index, onPressFurniture, unReadFurnitureIds, isLandscape}: Props) {
  const {state, cost} = item.data;
  const picture = useMemo(() => FurnitureManager.getInstance().getFurnitureIcon(item.id, 'preview'), [item.id]);
  return (
    <ItemCell
      item={item}
      index={index}
      type={PageType.Furniture}
      picture={picture}
      state={state}
      cost={cost}
      isUnread={isUnread(item.data, unReadFurnitureIds.includes(item.id))}
      isLandscape={isLandscape}
      onPress={onPressFurniture}
    />
  );
}
