import {nextAward} from '#/managers/BadgeManager/awards';
import {DataDB} from '#/service/DataDB';
import {store} from '#/state/DataStore';
import {openDialog, readyNavigator} from '#/utils/NavigationUtils';

/** In ms after the way back. */
const AWARD_DELAY = 2000;

/** Skips badges of activities that have ended. */
const findAward = () => nextAward((store.getState().user.user_all_badges ?? []).filter(badge => !badge.badge_expired));

/** Goes back, and then awards an unclaimed badge unless the kid has opened another screen. */
export function leaveWardrobe() {
  const navigator = readyNavigator();
  if (!navigator?.canGoBack()) return;
  navigator.goBack();
  const isSameUser = DataDB.userStamp();
  const screen = navigator.getCurrentRoute()?.key;
  setTimeout(() => {
    const badge_item = isSameUser() && readyNavigator()?.getCurrentRoute()?.key === screen ? findAward() : undefined;
    if (badge_item) openDialog({type: 'Badge', data: {badge_item}});
  }, AWARD_DELAY);
}
