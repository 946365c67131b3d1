import {orderBy} from 'es-toolkit';
import type {UserBadge} from '#/data/types/badges';

/** Last earned first. */
export const earnedBadges = (badges: readonly UserBadge[]) =>
  orderBy(
    badges.filter(({badge_count}) => badge_count > 0),
    [({last_acquire_time, first_acquire_time}) => last_acquire_time ?? first_acquire_time ?? 0],
    ['desc'],
  );
