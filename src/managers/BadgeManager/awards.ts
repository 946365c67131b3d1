import type {UserBadge} from '#/data/types/badges';
import {onUserLeave} from '#/service/userChange';

/** By id, the awards that were shown since the badge page was opened. One whose claim fails must not come back at once. */
const shown = new Set<number>();
export const forgetShownAwards = () => shown.clear();
export const noteShownAward = (badgeId: number) => void shown.add(badgeId);
onUserLeave(forgetShownAwards);

/** Earned, and not handed over. */
export const isUnclaimed = ({badge_count, badge_claimed}: UserBadge) => badge_count > 0 && !badge_claimed;

/** The next badge whose award is still to be shown. */
export const nextAward = (badges: readonly UserBadge[]) =>
  badges.find(badge => isUnclaimed(badge) && !shown.has(badge.badge_id));
