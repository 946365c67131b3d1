import {greetingOfDay} from '../../content/data/offers/greetings';
import type {Context, Handler} from '../Context';
import {dayOf, isMarkedToday, mark, offered} from '../offers';

const viewOf = (id: number) => `view:greeting:${id}`;

export const fields: Record<string, Handler> = {
  /** Only a view of today's greeting counts: yesterday's, reported late, does not take today's away. */
  greetPopup(_, context: Context) {
    const greeting = greetingOfDay(offered(context).greetings ?? [], dayOf(context.store.now));
    const isViewed = greeting !== undefined && isMarkedToday(context, viewOf(greeting.id));
    return {popups: greeting && !isViewed ? [greeting] : [], read_today: isViewed};
  },

  viewGreetPopup({items}: {items: {id: number}[]}, context) {
    context.session();
    for (const {id} of items) mark(context, viewOf(id));
    return {status: true};
  },
};
