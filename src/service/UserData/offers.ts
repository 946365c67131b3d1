import {BannerManager} from '#/managers/BannerManager';
import {OverlayManager} from '#/managers/OverlayManager';

/** Loads the new user's banners and floating entries. Not awaited: a silent server would hold up the change of user. */
export function reloadOffers() {
  void BannerManager.getInstance().initBanners();
  void BannerManager.getInstance().getBottomBanners();
  void OverlayManager.getInstance().init();
}
