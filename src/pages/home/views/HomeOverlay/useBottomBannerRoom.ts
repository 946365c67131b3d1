import {isHdMode, scaleSize} from '#/common/ScreenUtils';
import {useAppSelector} from '#/state/AppStore';

/** How far the buttons at the foot of the path are raised, so that the bottom banner does not cover them. */
export function useBottomBannerRoom() {
  const hasBanner = useAppSelector(({user}) => Boolean(user.showingBottomBanner));
  return hasBanner && !isHdMode() ? scaleSize(80) : 0;
}
