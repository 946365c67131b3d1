import type {SignUpData} from '../../src/data/types/dailies';
import type {Handler} from '../Context';
import {dayOf, isQuiet} from '../offers';

const DAYS = [1, 2, 3, 4, 5, 6, 7];

/** The ledger's key for the reward of a sign-in day, so that each day's number is paid once. */
export const signInKey = (day: number) => ['sign_in', day];

export const paths: Record<string, Handler> = {
  get_sign_in_data(_, context): SignUpData {
    const keys = DAYS.map(day => JSON.stringify(signInKey(day)));
    const paid = (context.session().kid.ledger ?? []).filter(({key}) => keys.includes(key));
    const isToday = ({at}: {at: number}) => dayOf(at, context.timeZone) === dayOf(context.store.now, context.timeZone);
    return {is_today_rewarded: isQuiet(context) || paid.some(isToday), reward_day: paid.length};
  },
};
