import {campaignOffers, commonOffers, type Offers} from '../content/data/offers';
import {withCdn} from '../content/data/offers/cdn';
import type {Context} from './Context';
import {cdnBases} from './files';
import {campaignPhase} from './handlers/campaignTimes';
import type {Kid} from './store';

const DAY = 86_400_000;
/** The server's days begin at midnight of UTC+8. Daily records of a phone use the phone's time zone. */
export const dayOf = (time: number, timeZone = 8) => Math.floor((time + timeZone * 3_600_000) / DAY);

/** Whether nothing opens by itself: on a quiet server, and on a guest's first day. */
export function isQuiet(context: Context) {
  const {world, now} = context.store;
  const {phone, email, created} = context.session().account;
  return Boolean(world.quiet) || (!phone && !email && dayOf(created) === dayOf(now));
}

/** The offers for all users. During the seasonal coin challenge, its offers come first. */
function offersNow({store, language}: Context): Offers {
  const common = commonOffers(language);
  if (campaignPhase(store) === 'closed') return common;
  const {banners, entries} = campaignOffers(language);
  return {
    ...common,
    banners: [...banners, ...(common.banners ?? [])],
    entries: [...entries, ...(common.entries ?? [])],
  };
}

/** What the asking kid is offered. Offers that a tester has set for the kid replace the common ones, quiet or not. */
export function offered(context: Context): Offers {
  const offers = context.session().kid.offers ?? (isQuiet(context) ? {} : offersNow(context));
  return withCdn(offers, `${context.origin}${cdnBases[0]}`);
}

/** One common popup a day, in turn; a tester's all come together. */
export function popupsOfToday(context: Context) {
  const {popups = []} = offered(context);
  const today = dayOf(context.store.now) % popups.length;
  return context.session().kid.offers ? popups : popups.filter((_, place) => place === today);
}

/** Stores the current time for something that the kid has done, seen or received. */
export function mark(context: Context, key: string) {
  const {kid} = context.session();
  kid.marks = {...kid.marks, [key]: context.store.now};
}

export const isMarked = ({marks}: Kid, key: string) => marks?.[key] !== undefined;

export function isMarkedToday(context: Context, key: string) {
  const time = context.session().kid.marks?.[key];
  return time !== undefined && dayOf(time) === dayOf(context.store.now);
}
