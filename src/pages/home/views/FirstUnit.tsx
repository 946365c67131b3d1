import React from 'react';
import {View} from 'react-native';
import {selectBannerPlace, selectFirstItemHeight} from '#/state/actions/UtilActions';
import {useAppSelector} from '#/state/AppStore';
import type {ExtraData} from './extraData';
import {HomeBannerHeader} from './HomeBannerHeader';

/** Space at the start of the path for the header or the level bar, which cover it, and for the banners. */
export function FirstUnit({extraData}: {extraData: ExtraData}) {
  const height = useAppSelector(state => selectFirstItemHeight(state, extraData.currentLevelId));
  const hasBanners = useAppSelector(selectBannerPlace) === 'path';
  return <View style={{height}}>{hasBanners && <HomeBannerHeader extraData={extraData} />}</View>;
}
