import type {UserBadge} from '#/data/types/badges';
import {onUserLeave} from '#/service/userChange';

/**
 * Ids of the badges whose award was shown since the badge page was opened, so that it does not show again at once when
 * its claim fails.
 */
const shown = new Set<number>();
export const forgetShownAwards = () => shown.clear();
export const noteShownAward = (badgeId: number) => void shown.add(badgeId);
onUserLeave(forgetShownAwards);

/** Earned, but not claimed. */
export const isUnclaimed = ({badge_count, badge_claimed}: UserBadge) => badge_count > 0 && !badge_claimed;

/** The next badge whose award is still to be shown. */
export const nextAward = (badges: readonly UserBadge[]) =>
  badges.find(badge => isUnclaimed(badge) && !shown.has(badge.badge_id));
