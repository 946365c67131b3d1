import {sumBy} from 'es-toolkit';
import type {Account} from '../backend/store';
import type {startBackend} from '../scripts/backend';

export type Backend = Awaited<ReturnType<typeof startBackend>>;

/** What the tests' clock says at first. The backend follows that clock, so today's date plays no part. */
export const START = Date.UTC(2026, 2, 2, 1);

/** Sent with the tests' clock, by which the seed is dated. */
export const resetBackend = (backend: Backend, body?: object) =>
  backend.admin('reset', body, {'x-own-clock': String(START)});

/** What the server has paid to all kids since their accounts were made. */
export function coinsPaid(accounts: Account[]) {
  const ledger = accounts.flatMap(({kids}) => kids).flatMap(kid => kid.ledger ?? []);
  return sumBy(ledger, ({coins}) => coins);
}
