/** @jest-environment node */
import type {Context} from '../Context';
import {paths, signInKey} from './signIn';

test('the day of the sign-in begins at midnight where the phone is', () => {
  const ledger = [{key: JSON.stringify(signInKey(1)), at: Date.parse('2027-01-11T20:00-05:00')}];
  const account = {phone: '13900000001'};
  const statusAt = (now: string) => {
    const store = {world: {}, now: Date.parse(now)};
    const context = {store, session: () => ({account, kid: {ledger}}), timeZone: -5} as unknown as Context;
    return paths.get_sign_in_data!({} as never, context);
  };
  expect(statusAt('2027-01-11T23:59-05:00')).toMatchObject({is_today_rewarded: true});
  expect(statusAt('2027-01-12T00:00-05:00')).toMatchObject({is_today_rewarded: false});
});
