import type {BadgeClaim, BadgeExpired, BadgeType} from '../Enumerations';
import type {ResourceImageRef} from './resources';

export interface UserBadge {
  badge_id: number;
  badge_claimed: BadgeClaim;
  badge_name: string;
  /** Seconds; 0 or absent when never earned. */
  first_acquire_time?: number;
  last_acquire_time?: number;
  badge_count: number;
  badge_expired: BadgeExpired;
  badge_progress: number;
  badge_progress_cap: number;
  /** 1 once the award was shown. */
  poped: number;
  /** Until when an activity's badge can be earned, in seconds. */
  expire_at?: number;
}

export interface BadgeResourceItem {
  badge_id: number;
  /** May be text. */
  badge_type: BadgeType | string;
  badge_group_id: number;
  badge_series_name: string;
  badge_obtain_condition: string;
  resources: {badge_icon: [notEarned: ResourceImageRef, earned: ResourceImageRef]};
}
