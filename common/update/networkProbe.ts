import {delay} from 'es-toolkit/promise';
import {settings} from '../settings';

const TRIES = 11;

let isGranted = false;
let probe: Promise<boolean> | undefined;

async function ask() {
  for (let failCount = 1; failCount <= TRIES; failCount++) {
    try {
      // Any reply shows that the user lets the app use the network.
      const headers = {'Content-Type': 'application/json', Accept: 'application/json'};
      await fetch(`${settings.api}/cn/health`, {headers});
      isGranted = true;
      console.log('Update checkNetWorkPermission success');
      return true;
    } catch {
      console.log('Update checkNetWorkPermission fail, Error fetching first net request, failCount: ', failCount);
    }
    if (failCount < TRIES) await delay(200);
  }
  return false;
}

/** Whether a request has got a reply. Concurrent callers share the same tries. */
export async function checkNetWorkPermission() {
  if (isGranted) {
    console.log('Update checkNetWorkPermission _isGrantNetPermission is true, return');
    return true;
  }
  if (probe) console.log('Update checkNetWorkPermission _grantNetPermissionIng is true, return');
  probe ??= ask().finally(() => (probe = undefined));
  return probe;
}
