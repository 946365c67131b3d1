import {GLOBAL} from '#/common/Global';
import {updateUser} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';
import {delay} from '#/utils';
import {openDialog} from '#/utils/NavigationUtils';
import type {Cases} from '../overlays/Case';

async function press(...names: string[]) {
  for (const name of names) {
    await delay(500);
    const buttons = [...document.querySelectorAll<HTMLElement>('[role=button], [role=checkbox]')];
    buttons.find(each => [each.innerText.trim(), each.ariaLabel].includes(name))?.click();
  }
}

function openCancellation(...names: string[]) {
  store.dispatch(updateUser({is_registered_user: true}));
  GLOBAL.navigator.navigate('AccountCancellation');
  void press(...names);
}

/** How people begin, and how they leave. */
export const leaving: Cases = {
  'Brand intro': () => GLOBAL.navigator.navigate('brand-intro'),
  'Age question': () => GLOBAL.navigator.navigate('what-is-your-age'),
  'Delete account': () => openCancellation(),
  'Delete account, tip': () => openCancellation('我已了解', '下一步'),
  'Delete account, code': () => openCancellation('我已了解', '下一步', '注销账号'),
  'Rate this app': () => openDialog({type: 'RateThisApp'}),
  'Rate this app, good'() {
    openDialog({type: 'RateThisApp'});
    void press('5星', '5 of 5 stars');
  },
};
