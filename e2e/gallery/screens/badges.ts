/*
 * Puts the app into chosen badge, banner and teammate-notice states without a server, and opens
 * the screen that shows each. A badge case builds its list from the bundled badge resources,
 * `keep` puts that list in the store and silences the manager's updates, and only then does the
 * case navigate or open a dialog. The order matters because the opened screen should find the
 * made-up list in place. Replaced manager methods are not put back afterwards, so later cases in
 * the same session run with them too.
 */
import {readyOffers} from '../../../content/data/offers';
import {BadgeClaim, BadgeExpired, BadgeType} from '#/data/Enumerations';
import type {BadgeResourceItem, UserBadge} from '#/data/types/badges';
import {BadgeManager} from '#/managers/BadgeManager';
import {BannerManager} from '#/managers/BannerManager';
import {ResourceInfoListManager} from '#/managers/ResourceInfoListManager';
import {RootPopUpManager} from '#/managers/RootPopUpManager';
import {updateUser} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';
import {byLang} from '#/utils';
import {openDialog, readyNavigator} from '#/utils/NavigationUtils';
import type {Cases} from '../overlays/Case';
import {press} from '../press';

/**
 * Months count from zero in `Date.UTC`, so this is noon on 2 March; the division turns
 * milliseconds into the seconds that the badge times use.
 */
const MARCH_2026 = Date.UTC(2026, 2, 2, 12) / 1000;

/** The badges that the app knows, of which the kid has earned those for which `isEarned` holds. */
function badges(isEarned: (place: number) => boolean, facts: Partial<UserBadge> = {}): UserBadge[] {
  // A missing resource list becomes an empty one, so the badge pages still open and `openAward`
  // finds nothing to show.
  const items = (ResourceInfoListManager.getInstance().getResourceInfoList('badge') ?? [])
    .flatMap(({dependencies}) => dependencies)
    .flatMap(({file_type, data}) => (file_type === 'json_data' ? [data as BadgeResourceItem] : []));
  // `i` is the place in the resource list, not the badge id. An earned badge at place 2 gets a
  // count of 1 and a time two days after the start; one not earned gets 0 for both. `facts` is
  // spread last so that a case can override a field, as `openAward` does with the claim.
  return items.map(({badge_id, badge_series_name, badge_type}, i) => ({
    badge_id,
    badge_name: `${badge_series_name} ${badge_id % 100}`,
    badge_count: Number(isEarned(i)),
    badge_claimed: BadgeClaim.Claimed,
    badge_expired: BadgeExpired.Unexpired,
    badge_progress: 2,
    badge_progress_cap: 7,
    poped: 1,
    first_acquire_time: isEarned(i) ? MARCH_2026 + i * 86_400 : 0,
    expire_at: badge_type === BadgeType.Activity ? Date.now() / 1000 + 86_400 : 0,
    ...facts,
  }));
}

function keep(list: UserBadge[]) {
  // The server does not have these badges.
  const manager = BadgeManager.getInstance();
  // Both updates become no-ops before the dispatch, so that going through them cannot replace the
  // made-up list.
  manager.updateUserBadgesList = () => {};
  manager.updateBadgeItem = async () => {};
  store.dispatch(updateUser({user_all_badges: list}));
  return list;
}

function openPage(list: UserBadge[]) {
  keep(list);
  readyNavigator()?.navigate('personal-badge');
}

/**
 * With the default list, places 0, 2 and 4 of the five are earned. Index 2 therefore shows an
 * earned badge and index 1 one still to earn.
 */
function openDetail(index: number, list = badges(place => place % 2 === 0).slice(0, 5)) {
  readyNavigator()?.navigate('badge-detail', {index, badgeList: keep(list)});
}

const share = () => press(byLang('晒徽章', 'Share it'));

function openAward() {
  // Each badge counts as earned but unclaimed, which leaves the unlock step to be pressed; the
  // first of them goes into the dialog.
  const [badge_item] = keep(badges(() => true, {badge_claimed: BadgeClaim.Unclaim}));
  if (badge_item) openDialog({type: 'Badge', data: {badge_item}});
}

const notice = (messageType: number) => () =>
  RootPopUpManager.getInstance()._showSinglePop({
    popup_id: '-1',
    priority: 30,
    type: 'SummerArenaTeammateNotification',
    screen: 'Home',
    data: {messageType, srcNickname: byLang('小小数学家', 'Little Pythagoras'), srcHeadimgurl: '1002_2001_3000.png'},
  });

/** As the server offers it to a kid who has been here for a day. */
function offerBanners() {
  const manager = BannerManager.getInstance();
  const banners = readyOffers(byLang('zh', 'en')).usual?.banners ?? [];
  // Resolves to true without loading, so a later call to it does not overwrite the banners set on
  // the next line.
  manager.initBanners = async () => true;
  manager.setBanners(banners);
}

export const badgeScreens: Cases = {
  'Home with banners': offerBanners,
  'Badges, none yet': () => openPage(badges(() => false)),
  'Badges, one': () => openPage(badges(place => place === 1)),
  'Badges, many': () => openPage(badges(place => place % 3 !== 1)),
  'Badge detail, earned': () => openDetail(2),
  'Badge detail, not yet': () => openDetail(1),
  'Badge detail, poster': () => void (openDetail(0), share()),
  'Badge dialog, locked': openAward,
  'Badge dialog, unlocked': () => void (openAward(), press(byLang('解锁徽章', 'Unlock'))),
  'Badge dialog, poster': () => void (openAward(), press(byLang('解锁徽章', 'Unlock')).then(share)),
  'Teammate notice, reminder': notice(0),
  'Teammate notice, firework': notice(1),
  'Teammate notice, tree': notice(2),
  'Teammate notice, like': notice(3),
  'Teammate notice, sample': () => RootPopUpManager.getInstance().test(),
};
