// All coins and things that a kid receives or spends are booked here.
import {sumBy} from 'es-toolkit';
import {FIRST_COINS} from '../src/common/rules/rewards';
import type {Kid} from './store';

export const balanceOf = ({ledger = []}: Kid) => FIRST_COINS + sumBy(ledger, ({coins}) => coins);

export function isPaid({ledger = []}: Kid, key: unknown[]) {
  const text = JSON.stringify(key);
  return ledger.some(entry => entry.key === text);
}

/**
 * Without a reply, phones send a request again, so each key counts once. Returns whether it was new. Only whole numbers
 * are accepted, because any other would make the balance invalid for good.
 */
export function pay(kid: Kid, key: unknown[], coins: number, at: number) {
  if (!Number.isSafeInteger(coins)) return false;
  if (isPaid(kid, key)) return false;
  kid.ledger = [...(kid.ledger ?? []), {key: JSON.stringify(key), coins, at}];
  return true;
}

/** Things that the kid already has stay unchanged. */
export function give(kid: Kid, kind: 'dress' | 'furniture', ids: readonly number[], at: number) {
  const rewards = Object.fromEntries(ids.map(id => [id, {at, isReward: true}]));
  kid[kind] = {...rewards, ...kid[kind]};
}

/** A badge can be earned again. */
export function giveBadge(kid: Kid, id: number, at: number) {
  const badge = kid.badges?.[id];
  kid.badges = {...kid.badges, [id]: {...badge, at: [...(badge?.at ?? []), at]}};
}

/** Takes the coins for it. */
export function sell(kid: Kid, kind: 'dress' | 'furniture', id: number, cost: number, at: number) {
  if (kid[kind]?.[id]) return 'owned';
  if (balanceOf(kid) < cost) return 'not_enough';
  pay(kid, [kind, id], -cost, at);
  kid[kind] = {...kid[kind], [id]: {at}};
  return 'ok';
}

const WELCOME = {coins: 150, dress_id: 1012};
/** For an account that was just registered. */
export function welcome(kid: Kid, at: number) {
  pay(kid, ['welcome'], WELCOME.coins, at);
  give(kid, 'dress', [WELCOME.dress_id], at);
  return WELCOME;
}
