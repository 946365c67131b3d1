/*
 * Opens the "My" tab for guests and kids by merging user fields into the store and then
 * navigating. The kid cases start from the same basic fields and override some of them. The case
 * with news also changes the banner manager and the local storage, and takes its badges from the
 * loaded resource lists.
 */
import {GLOBAL} from '#/common/Global';
import {BannerPosition} from '#/data/DataType';
import {BadgeClaim, BadgeExpired} from '#/data/Enumerations';
import type {UserState} from '#/data/types/store';
import {BannerManager} from '#/managers/BannerManager';
import {ResourceInfoListManager} from '#/managers/ResourceInfoListManager';
import type {BadgeResourceItem} from '#/data/types/badges';
import {updateUser} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';
import {byLang} from '#/utils';
import {LocalStorageHelper} from '#/utils/LocalStorageHelper';
import type {Cases} from '../overlays/Case';
import {press} from '../press';

function open(user: Partial<UserState>) {
  // The user is stored first, so the tab opens with these fields.
  store.dispatch(updateUser(user));
  GLOBAL.navigator.navigate('MyTab');
}

/**
 * A function, so the name follows the language at the time of the call.
 */
const kid = () => ({is_registered_user: true, user_name: byLang('小小数学家', 'Pythagoras'), curCoins: 128});

function badges(count: number) {
  // Without a badge list there are no items, and the result is an empty array. Entries of other
  // file types are dropped.
  const items = (ResourceInfoListManager.getInstance().getResourceInfoList('badge') ?? [])
    .flatMap(({dependencies}) => dependencies)
    .flatMap(({file_type, data}) => (file_type === 'json_data' ? [data as BadgeResourceItem] : []));
  // The first badge is still to be claimed and the others are claimed: a count of 5 gives one and
  // four. If fewer badges are loaded, fewer come back.
  return items.slice(0, count).map(({badge_id}, i) => ({
    badge_id,
    badge_name: '',
    badge_claimed: i ? BadgeClaim.Claimed : BadgeClaim.Unclaim,
    badge_count: 1,
    badge_expired: BadgeExpired.Unexpired,
    badge_progress: 1,
    badge_progress_cap: 1,
    poped: 1,
    first_acquire_time: i,
  }));
}

function openWithNews() {
  const manager = BannerManager.getInstance();
  const survey = {id: 1008, image: '', url: '', position: BannerPosition.Questionnaire};
  // Replaced before the tab opens, so that loading the banners yields just the survey.
  manager.initBanners = async () => {
    manager.setBanners([survey]);
    return true;
  };
  LocalStorageHelper.needShowDressUpdateRedDot = true;
  LocalStorageHelper.finishedSettingsHint = false;
  const user_name = byLang('爱学数学的小小数学家明明', 'Maximilian Alexander');
  // The long name and the larger number of coins stand after the spread, so they win over those of
  // the basic kid.
  open({...kid(), user_name, curCoins: 12_480, hasNewUnreadPushMsg: true, user_all_badges: badges(5)});
}

export const myPage: Cases = {
  'My page, guest': () => open({is_registered_user: false}),
  'My page, guest with a maker’s account': () => open({is_registered_user: false, lenovo_openid: '1'}),
  'My page, kid': () => open({...kid(), user_all_badges: []}),
  'My page, with news': openWithNews,
  'My page, share': () => {
    open(kid());
    // Opening does not wait, so the press is started right after the navigation.
    void press(byLang('邀请好友', 'Invite friends'), 1500);
  },
  'My page, parent class': () => {
    // Sets just the flag in the store and does not navigate.
    store.dispatch(updateUser({showParentClassGuide: true}));
  },
};
