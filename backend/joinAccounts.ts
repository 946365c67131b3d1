import type {Context} from './Context';
import type {Account} from './store';
import {syncFamily} from './tasks';

/** Ids of deleted kids are never used again, because phones keep their data. */
export function nextSubid(account: Account) {
  account.last_subid = (account.last_subid ?? account.kids.length) + 1;
  return account.last_subid;
}

/**
 * Adds the kids of the other account, with all their data, to this one. As they get new ids, only the requesting phone
 * stays signed in to them: it learns the new ids from the reply. Leaves out kids without a grade, who have never played:
 * a family's new tablet begins with one.
 */
export function joinAccounts(context: Context, account: Account, other: Account) {
  for (const {tokens, tasks: _, ...kid} of other.kids.filter(({profile}) => profile?.child_grade)) {
    const own = tokens.filter(token => token === context.token);
    account.kids.push({...kid, subid: nextSubid(account), tokens: own});
  }
  Object.assign(account, {...other, ...account});
  context.store.remove(other);
  syncFamily(context, account);
}
