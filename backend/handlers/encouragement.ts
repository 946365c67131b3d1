import type {Context, Handler} from '../Context';
import {isMarked, mark, offered} from '../offers';

/** Marked as a popup, so that the lever `kid` makes it due again. */
const SEEN = 'popup:encourage';

export const fields: Record<string, Handler> = {
  showEncouragePopup: (_, context: Context) => ({
    value: offered(context).encourage && !isMarked(context.session().kid, SEEN) ? 1 : 0,
  }),

  setShowEncouragePopup({value}: {value: number}, context) {
    if (value === 0) mark(context, SEEN);
    else delete context.session().kid.marks?.[SEEN];
    return {status: true};
  },
};
