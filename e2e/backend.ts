import {sumBy} from 'es-toolkit';
import type {Account} from '../backend/store';
import type {startBackend} from '../scripts/backend';

export type Backend = Awaited<ReturnType<typeof startBackend>>;

/** Start time of the tests' clock. The backend follows that clock, so the real date does not matter. */
export const START = Date.UTC(2026, 2, 2, 1);

/** Sends the time of the tests' clock, on which the dates of the seed are based. */
export const resetBackend = (backend: Backend, body?: object) =>
  backend.admin('reset', body, {'x-own-clock': String(START)});

/** What the server has paid to all kids since their accounts were made. */
export function coinsPaid(accounts: Account[]) {
  const ledger = accounts.flatMap(({kids}) => kids).flatMap(kid => kid.ledger ?? []);
  return sumBy(ledger, ({coins}) => coins);
}
