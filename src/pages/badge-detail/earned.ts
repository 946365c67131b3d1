import type {UserBadge} from '#/data/types/badges';
import {byLang} from '#/utils';
import {formatDate} from '#/utils/Utils';

/** "2024/3/5" by the phone's calendar; empty for a badge that was never earned. */
export const earnedDate = ({first_acquire_time}: UserBadge) =>
  first_acquire_time ? formatDate(new Date(first_acquire_time * 1000), 'yyyy/M/d') : '';

export function earnedLine(badge: UserBadge) {
  const date = earnedDate(badge);
  return byLang(`${date} 获得`, `Earned on ${date}`);
}
