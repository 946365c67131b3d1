import React, {useImperativeHandle, useState, type Ref} from 'react';
import {View} from 'react-native';
import {H12} from '#/component';

export function FavoriteButtonTips({ref}: {ref?: Ref<{showTips(): void}>}) {
  const [isShown, setShown] = useState(false);
  useImperativeHandle(ref, () => ({showTips: () => setShown(true)}));
  return <View>{isShown && <H12>已收藏！</H12>}</View>;
}
