import React from 'react';
import {View, type ImageProps} from 'react-native';
import {BadgeManager} from '#/managers/BadgeManager';
import {itemPicture} from '#/utils/itemPicture';
import {ResourceImage} from './DefaultImage';

type Props = Pick<ImageProps, 'onLoad' | 'onError' | 'fadeDuration'> & {
  id: number;
  /** A badge that is not earned is grey. */
  isEarned: boolean;
  /** In points, already scaled. */
  size: number;
};

/** A badge by its id. An unknown id leaves an empty area. */
export function BadgePicture({id, isEarned, size, ...loading}: Props) {
  const [grey, coloured] = BadgeManager.getInstance().getBadgeIconUrl(id);
  const picture = itemPicture('Badges', isEarned ? coloured : grey);
  const square = {width: size, height: size};
  return <View style={square}>{picture && <ResourceImage {...loading} source={picture} style={square} />}</View>;
}
