import {clamp, sortBy, uniqBy} from 'es-toolkit';
import type {BadgeRule} from '../../content/data/items/badges';
import {SectionId} from '../../src/data/Enumerations/learning';
import type {UserBadge} from '../../src/data/types/badges';
import type {Context, Handler} from '../Context';
import {giveBadge} from '../ledger';
import {dayOf} from '../offers';
import type {Kid} from '../store';
import {seasonalPlays} from './campaign';
import {winsOf} from './challenges';
import {checkInsIn, checkInsOf} from './checkIns';
import {read} from './packs';

const HOUR = 3_600_000;
const rules = (): BadgeRule[] => read('base', 'badges.json') ?? [];

/** `times`: when each count was first reached, in ms. `progress`: the state of the current attempt. */
type Tally = {times: number[]; progress: number};
const tally = (times: number[], progress = times.length): Tally => ({times, progress});

/** A row that ended the day before yesterday or earlier is broken. */
function countRow(kid: Kid, today: number) {
  const times: number[] = [];
  let row = 0;
  let last = NaN;
  for (const {day, at} of checkInsOf(kid)) {
    row = day === last + 1 ? row + 1 : 1;
    if (row > times.length) times.push(at);
    last = day;
  }
  return tally(times, last >= today - 1 ? row : 0);
}

/** The year of the kid's calendar. */
const yearOf = ({store, timeZone = 8}: Context) => new Date(store.now + timeZone * HOUR).getUTCFullYear();

const tallies: Record<BadgeRule['counts'], (kid: Kid, context: Context, rule: BadgeRule) => Tally> = {
  // The badge comes from the month's gift tower.
  monthDays: (kid, context, {month = 0}) => tally([], checkInsIn(kid, yearOf(context), month).length),
  daysInARow: (kid, {store, timeZone}) => countRow(kid, dayOf(store.now, timeZone)),
  childrensDays: kid => tally(checkInsOf(kid).flatMap(({date, at}) => (date.endsWith('-06-01') ? [at] : []))),
  unitTests({sections = []}) {
    const tests = sortBy(
      sections.filter(log => log.section_id === SectionId.unitTest),
      ['client_timestamp'],
    );
    return tally(uniqBy(tests, log => log.lesson_id).map(log => 1000 * log.client_timestamp));
  },
  purchases: ({ledger = []}) =>
    tally(ledger.flatMap(({key, coins, at}) => (coins < 0 && /^\["(dress|furniture)"/.test(key) ? [at] : []))),
  tournamentsWon: (_, context) => tally(winsOf(context)),
  seasonalPlays: kid => tally(seasonalPlays(kid)),
};

/** Midnight after the last day of this year on which the badge can be earned, by the kid's clock; in seconds. */
function endOf({until}: BadgeRule, context: Context) {
  if (!until) return undefined;
  const {timeZone = 8} = context;
  return (Date.parse(`${yearOf(context)}-${until}T24:00Z`) - timeZone * HOUR) / 1000;
}

/** What was earned once stays, whatever the counts say afterwards. */
function badgeOf(rule: BadgeRule, context: Context): UserBadge {
  const {id, name, cap, counts} = rule;
  const {kid} = context.session();
  const {now} = context.store;
  const {times, progress} = tallies[counts](kid, context, rule);
  const reached = times[cap - 1];
  if (reached !== undefined && !kid.badges?.[id]) giveBadge(kid, id, clamp(reached, 0, now));
  const {at = [], isClaimed, isShown} = kid.badges?.[id] ?? {};
  const [first = 0, last = first] = [at[0], at.at(-1)];
  const expire_at = endOf(rule, context);
  return {
    badge_id: id,
    badge_claimed: isClaimed ? 1 : 0,
    badge_name: name[context.language],
    first_acquire_time: Math.floor(first / 1000),
    last_acquire_time: Math.floor(last / 1000),
    badge_count: at.length,
    badge_expired: expire_at && 1000 * expire_at <= now ? 1 : 0,
    badge_progress: at.length ? cap : Math.min(progress, cap),
    badge_progress_cap: cap,
    poped: isShown ? 1 : 0,
    expire_at,
  };
}

/** Only what was earned can be marked. */
function mark({kid}: {kid: Kid}, id: number | undefined, member: 'isClaimed' | 'isShown') {
  const badge = id === undefined ? undefined : kid.badges?.[id];
  if (badge) badge[member] = true;
  return {status: Boolean(badge)};
}

type Sent = {badge_id?: number};

export const fields: Record<string, Handler> = {
  userGetAllBadges: (_, context) => rules().map(rule => badgeOf(rule, context)),
  badgeClaim: ({badge_id}: Sent, context) => mark(context.session(), badge_id, 'isClaimed'),
  setBadgePoped: ({badge_id}: Sent, context) => mark(context.session(), badge_id, 'isShown'),
};
