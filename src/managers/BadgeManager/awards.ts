import type {UserBadge} from '#/data/types/badges';
import {onUserLeave} from '#/service/userChange';

/** By id, the awards that were shown since the badge page was opened. One whose claim fails must not come back at once. */
const shown = new Set<number>();
export const forgetShownAwards = () => shown.clear();
export const noteShownAward = (badgeId: number) => void shown.add(badgeId);
onUserLeave(forgetShownAwards);

/** The next badge whose award is still to be shown. */
export const nextAward = (badges: readonly UserBadge[]) =>
  badges.find(({badge_id, badge_count, badge_claimed}) => badge_count > 0 && !badge_claimed && !shown.has(badge_id));
