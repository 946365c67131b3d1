import {useEffect, useState} from 'react';
import type {BannerPosition} from '#/data/DataType';
import {useAppFocusEffect} from '#/hooks/CommonHooks';
import {BannerManager} from '#/managers/BannerManager';
import {EventManager, EventName} from '#/managers/EventManager';
import {useAppSelector} from '#/state/AppStore';

const dropOutdated = () => BannerManager.getInstance().dropOutdated();

/** The banners of one position. They are loaded again when the view mounts, and after a login or logout. */
export function useBanners(position: BannerPosition) {
  const [banners, setBanners] = useState(() => BannerManager.getInstance().getBanners(position));
  useEffect(() => {
    const refresh = () => setBanners(BannerManager.getInstance().getBanners(position));
    EventManager.getInstance().addListener(EventName.updateBanner, refresh);
    return () => EventManager.getInstance().removeListener(EventName.updateBanner, refresh);
  }, [position]);

  const isRegistered = useAppSelector(({user}) => user.is_registered_user);
  useEffect(() => void BannerManager.getInstance().initBanners(), [isRegistered]);
  useAppFocusEffect(dropOutdated, []);
  return banners;
}
