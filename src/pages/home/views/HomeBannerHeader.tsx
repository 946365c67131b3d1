import React from 'react';
import {View} from 'react-native';
import {scaleSize_portrait, useDimensions} from '#/common/ScreenUtils';
import {homeItemsOffset} from '#/common/screenRecords';
import {Banners} from '#/component/Banners';
import {BannerPosition} from '#/data/DataType';
import {selectIsV8Home} from '#/state/actions/UtilActions';
import {useAppSelector} from '#/state/AppStore';
import type {ExtraData} from './extraData';

/** Room for the page's header and, in the V8 style, the banners below it. */
export function HomeBannerHeader({extraData}: {extraData: Pick<ExtraData, 'headerHeight'>}) {
  const isV8 = useAppSelector(selectIsV8Home);
  const {width} = useDimensions();
  const {bannerHeight: height, bannerMarginTop: marginTop} = homeItemsOffset;
  const style = {width: scaleSize_portrait(355), height, marginTop, borderRadius: scaleSize_portrait(20)};
  return (
    <View style={{width, alignItems: 'center'}}>
      <View style={{height: extraData.headerHeight}} />
      {isV8 && <Banners position={BannerPosition.Game} style={style} />}
    </View>
  );
}
