/*
 * Leads to the first screens of a new user, the deletion of an account and the rating dialog.
 * Deeper steps of the deletion are reached by pressing its buttons in order.
 */
import {GLOBAL} from '#/common/Global';
import {updateUser} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';
import {openDialog} from '#/utils/NavigationUtils';
import type {Cases} from '../overlays/Case';
import {press} from '../press';

async function openCancellation(...names: string[]) {
  // The store must say registered before the page opens.
  store.dispatch(updateUser({is_registered_user: true}));
  GLOBAL.navigator.navigate('AccountCancellation');
  // Without names the page just opens. Three names press three buttons, each awaited before the
  // next.
  for (const name of names) await press(name, 500);
}

/** Screens for new users, and for those who leave. */
export const leaving: Cases = {
  'Brand intro': () => GLOBAL.navigator.navigate('brand-intro'),
  'Age question': () => GLOBAL.navigator.navigate('what-is-your-age'),
  'Delete account': () => void openCancellation(),
  'Delete account, tip': () => void openCancellation('我已了解', '下一步'),
  'Delete account, code': () => void openCancellation('我已了解', '下一步', '注销账号'),
  'Rate this app': () => openDialog({type: 'RateThisApp'}),
  'Rate this app, good'() {
    openDialog({type: 'RateThisApp'});
    void press(/^(5星|5 of 5 stars)$/, 500);
  },
};
