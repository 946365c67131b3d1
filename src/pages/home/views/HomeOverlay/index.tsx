import React, {memo} from 'react';
import {isHdMode} from '#/common/ScreenUtils';
import {useAppSelector} from '#/state/AppStore';
import {BottomBanners} from './BottomBanners';
import {MarketingAppEntry} from './MarketingAppEntry';

/** Server content over the home: floating entries and, in portrait, the bottom banner. */
export const HomeOverlay = memo(function HomeOverlay() {
  const isScrolling = useAppSelector(({util}) => util.isHomeScrolling);
  return (
    <>
      <MarketingAppEntry isScrolling={isScrolling} />
      {!isHdMode() && <BottomBanners />}
    </>
  );
});
