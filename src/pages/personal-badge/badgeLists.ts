import {sortBy} from 'es-toolkit';
import {BadgeType} from '#/data/Enumerations';
import type {BadgeResourceItem, UserBadge} from '#/data/types/badges';

export interface BadgeSeries {
  title: string;
  groupId: number;
  totalNum: number;
  earnedNum: number;
  badgeList: UserBadge[];
}

interface BadgeLists {
  achieveBadges: BadgeSeries[];
  acquiredBadgeList: UserBadge[];
  earnedActivityBadges: UserBadge[];
  inProgressActivityBadges: UserBadge[];
  endedActivityBadges: UserBadge[];
  /** Earned, and the award was not shown yet. */
  unclaimedBadges: UserBadge[];
}

/** What the page shows. */
export type ShownLists = Omit<BadgeLists, 'unclaimedBadges'>;

type Describe = (badgeId: number) => BadgeResourceItem | undefined;

/** The series of the monthly badges, which are in calendar order. */
const MONTHLY_GROUP = 9;
const isMonthly = ({title, groupId}: BadgeSeries) => title.includes('月度勋章') || groupId === MONTHLY_GROUP;

/** A record's type can be text. */
const isOfType = ({badge_type}: BadgeResourceItem, ...types: BadgeType[]) =>
  types.some(type => type === Number(badge_type));
const isOfActivity = (item: BadgeResourceItem) => isOfType(item, BadgeType.Activity, BadgeType.SpecialActivity);

export const isEarned = ({badge_count}: UserBadge) => badge_count > 0;

function addToSeries(all: BadgeSeries[], badge: UserBadge, {badge_group_id, badge_series_name}: BadgeResourceItem) {
  let series = all.find(({groupId}) => groupId === badge_group_id);
  if (!series) {
    series = {
      title: String(badge_series_name ?? ''),
      groupId: badge_group_id,
      totalNum: 0,
      earnedNum: 0,
      badgeList: [],
    };
    all.push(series);
  }
  series.badgeList.push(badge);
  series.totalNum++;
  if (isEarned(badge)) series.earnedNum++;
}

/** Sorts the kid's badges into the lists of the page. `now` is in seconds. Badges without a description are omitted. */
export function sortBadges(badges: readonly UserBadge[], describe: Describe, now: number): BadgeLists {
  const lists: BadgeLists = {
    achieveBadges: [],
    acquiredBadgeList: [],
    earnedActivityBadges: [],
    inProgressActivityBadges: [],
    endedActivityBadges: [],
    unclaimedBadges: [],
  };
  for (const badge of badges) {
    const item = describe(badge.badge_id);
    if (!item) continue;
    if (isOfType(item, BadgeType.Once, BadgeType.Achievement)) addToSeries(lists.achieveBadges, badge, item);
    if (isEarned(badge)) {
      lists.acquiredBadgeList.push(badge);
      if (!badge.badge_claimed) lists.unclaimedBadges.push(badge);
    }
    if (isOfActivity(item)) activityListOf(badge, lists, now).push(badge);
  }
  lists.achieveBadges = sortBy(lists.achieveBadges, [({groupId}) => Number(groupId)]);
  for (const series of lists.achieveBadges) {
    if (isMonthly(series)) series.badgeList = sortBy(series.badgeList, ['badge_id']);
  }
  return lists;
}

function activityListOf(badge: UserBadge, lists: ShownLists, now: number) {
  if (isEarned(badge)) return lists.earnedActivityBadges;
  return now < (badge.expire_at ?? 0) ? lists.inProgressActivityBadges : lists.endedActivityBadges;
}

/** The list that the detail page shows for a tapped badge, and its index there. A badge without a series is alone. */
export function detailOf(badge: UserBadge, item: BadgeResourceItem, lists: ShownLists, now: number) {
  const badgeList = isOfActivity(item)
    ? activityListOf(badge, lists, now)
    : lists.achieveBadges.find(({groupId}) => groupId === item.badge_group_id)?.badgeList;
  const index = badgeList?.findIndex(({badge_id}) => badge_id === badge.badge_id) ?? -1;
  return badgeList && index >= 0 ? {index, badgeList} : {index: 0, badgeList: [badge]};
}
