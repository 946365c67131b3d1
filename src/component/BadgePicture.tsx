import React from 'react';
import {View, type ImageProps} from 'react-native';
import {BadgeManager} from '#/managers/BadgeManager';
import {itemPicture} from '#/utils/itemPicture';
import {ResourceImage} from './DefaultImage';

type Props = Pick<ImageProps, 'onLoad' | 'onError' | 'fadeDuration'> & {
  id: number;
  /** Otherwise it is grey. */
  isEarned: boolean;
  /** In points, already scaled. */
  size: number;
};

/** A badge of the app's list; one that is not in it leaves its place empty. */
export function BadgePicture({id, isEarned, size, ...loading}: Props) {
  const [grey, coloured] = BadgeManager.getInstance().getBadgeIconUrl(id);
  const picture = itemPicture('Badges', isEarned ? coloured : grey);
  const square = {width: size, height: size};
  return <View style={square}>{picture && <ResourceImage {...loading} source={picture} style={square} />}</View>;
}
