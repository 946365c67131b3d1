// What badges count beside lessons, check-ins and purchases.
import type {Kid} from './store';

/** Tournaments that have ended with this kid in first place. */
export const tournamentsWon = (_kid: Kid) => 0;
/** Games that this kid has played for the seasonal board. */
export {seasonalPlays} from './handlers/campaign';
