import {useEffect, useState} from 'react';
import type {BannerPosition} from '#/data/DataType';
import {useAppFocusEffect} from '#/hooks/CommonHooks';
import {useEvent} from '#/hooks/useEvent';
import {BannerManager} from '#/managers/BannerManager';
import {EventName} from '#/managers/EventManager';
import {useAppSelector} from '#/state/AppStore';

const dropOutdated = () => BannerManager.getInstance().dropOutdated();

/** The banners of one position. They are loaded again when the view mounts, and after a login or logout. */
export function useBanners(position: BannerPosition) {
  const [banners, setBanners] = useState(() => BannerManager.getInstance().getBanners(position));
  useEvent(EventName.updateBanner, () => setBanners(BannerManager.getInstance().getBanners(position)));

  const isRegistered = useAppSelector(({user}) => user.is_registered_user);
  useEffect(() => void BannerManager.getInstance().initBanners(), [isRegistered]);
  useAppFocusEffect(dropOutdated, []);
  return banners;
}
