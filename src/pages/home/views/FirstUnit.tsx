import React from 'react';
import {View} from 'react-native';
import {selectFirstItemHeight} from '#/state/actions/UtilActions';
import {useAppSelector} from '#/state/AppStore';
import type {ExtraData} from './extraData';

/** The room at the path's start for the header or the level bar, which lie over it. */
export function FirstUnit({extraData}: {extraData: ExtraData}) {
  const height = useAppSelector(state => selectFirstItemHeight(state, extraData.currentLevelId));
  return <View style={{height}} />;
}
