import React from 'react';
import type {ImageStyle, StyleProp} from 'react-native';
import {DressUpManager} from '#/managers/DressUpManager';
import {ResourceImage} from './DefaultImage';

/** An outfit by itself, as shops and rewards show it. */
export function OutfitPicture({id, style}: {id: number; style?: StyleProp<ImageStyle>}) {
  const [picture] = DressUpManager.getInstance().getDressIcon(id, 'exchange');
  const {local = '', remote_url = ''} = picture ?? {};
  return <ResourceImage source={{local: `dress/images/${local}`, remote_url}} resizeMode="contain" style={style} />;
}
