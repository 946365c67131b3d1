import type {BadgeResourceItem, UserBadge} from '#/data/types/badges';
import {detailOf, sortBadges} from './badgeLists';

const NOW = 1_000;

/** By id: type, series, its name. */
const items = new Map<number, [type: number | string, group: number, name: string]>([
  [1201, ['1', 12, '坚持']],
  [1202, [1, 12, '坚持']],
  [301, [0, 3, '第一次']],
  [502, [1, 5, '2026月度勋章']],
  [501, [1, 5, '2026月度勋章']],
  [902, [1, 9, 'Months']],
  [901, [1, 9, 'Months']],
  [7, [2, 70, '最佳']],
  [8, [3, 80, '']],
  [41, ['4', 40, '']],
  [42, [4, 40, '']],
  [43, [5, 50, '']],
  [44, [5, 50, '']],
]);
const describeBadge = (id: number) => {
  const [badge_type, badge_group_id, badge_series_name] = items.get(id) ?? [];
  return badge_type === undefined ? undefined : ({badge_type, badge_group_id, badge_series_name} as BadgeResourceItem);
};
const badge = (badge_id: number, badge_count = 0, facts: Partial<UserBadge> = {}) =>
  ({badge_id, badge_count, badge_claimed: 1, badge_expired: 0, ...facts}) as UserBadge;

const badges = [
  badge(1202, 1, {badge_expired: 1}),
  badge(1201),
  badge(99, 1, {badge_claimed: 0}),
  badge(502),
  badge(501, 2),
  badge(902),
  badge(901),
  badge(7, 1, {badge_claimed: 0}),
  badge(8),
  badge(301, 1, {badge_claimed: 0}),
  badge(41, 1, {badge_expired: 1, expire_at: NOW - 1}),
  badge(42, 0, {expire_at: NOW}),
  badge(43, 0, {expire_at: NOW + 1}),
  badge(44),
];
const lists = sortBadges(badges, describeBadge, NOW);
const ids = (list: UserBadge[]) => list.map(({badge_id}) => badge_id);

test('badges are grouped by series, and into earned, available and expired ones', () => {
  const series = lists.achieveBadges.map(({groupId, earnedNum, totalNum, badgeList}) => [
    groupId,
    `${earnedNum}/${totalNum}`,
    ids(badgeList),
  ]);
  expect(series).toEqual([
    [3, '1/1', [301]],
    [5, '1/2', [501, 502]],
    [9, '0/2', [901, 902]],
    [12, '1/2', [1202, 1201]],
  ]);
  expect({
    acquired: ids(lists.acquiredBadgeList),
    unclaimed: ids(lists.unclaimedBadges),
    earned: ids(lists.earnedActivityBadges),
    inProgress: ids(lists.inProgressActivityBadges),
    ended: ids(lists.endedActivityBadges),
  }).toEqual({
    acquired: [1202, 501, 7, 301, 41],
    unclaimed: [7, 301],
    earned: [41],
    inProgress: [43],
    ended: [42, 44],
  });
});

test.each([
  ['of a series', 1201, [1202, 1201], 1],
  ['of an activity that is over', 44, [42, 44], 1],
  ['of an activity that goes on', 43, [43], 0],
  ['without a series', 7, [7], 0],
])('a badge %s is shown among its own', (_, id, list, index) => {
  const tapped = badges.find(({badge_id}) => badge_id === id)!;
  const detail = detailOf(tapped, describeBadge(id)!, lists, NOW);
  expect([ids(detail.badgeList), detail.index]).toEqual([list, index]);
});
