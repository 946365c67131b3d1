import {BadgeType} from '#/data/Enumerations';
import {BadgeManager} from '#/managers/BadgeManager';
import {DataDB} from '#/service/DataDB';
import {store} from '#/state/DataStore';
import {openDialog, readyNavigator} from '#/utils/NavigationUtils';

/** In ms after the way back. */
const AWARD_DELAY = 2000;

/** The badge that shopping has earned. */
const findAward = () =>
  store
    .getState()
    .user.user_all_badges?.find(
      ({badge_id, badge_count, badge_claimed}) =>
        badge_count > 0 &&
        !badge_claimed &&
        Number(BadgeManager.getInstance().getBadgeType(badge_id)) === BadgeType.Once,
    );

/** Goes back, and hands over a badge that was earned here unless the kid has gone on to another screen. */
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
