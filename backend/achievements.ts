// What badges count beside lessons, check-ins and purchases.
import type {Context} from './Context';
import {winsOf} from './handlers/challenges';
import type {Kid} from './store';

/** For each tournament that has ended with the asking kid in first place, when that was; in ms, oldest first. */
export const tournamentsWon = (context: Context) => winsOf(context);
/** Games that this kid has played for the seasonal board. */
export {seasonalPlays} from './handlers/campaign';
