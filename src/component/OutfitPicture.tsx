import React from 'react';
import type {ImageStyle, StyleProp} from 'react-native';
import {DressUpManager} from '#/managers/DressUpManager';
import {itemPicture} from '#/utils/itemPicture';
import {ResourceImage} from './DefaultImage';

/** An outfit by itself, as shops and rewards show it. */
export function OutfitPicture({id, style}: {id: number; style?: StyleProp<ImageStyle>}) {
  const picture = itemPicture('Outfits', DressUpManager.getInstance().getDressIcon(id, 'exchange')[0]);
  return picture && <ResourceImage source={picture} resizeMode="contain" style={style} />;
}
