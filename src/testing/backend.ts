import {Config} from '#/common/Config';
import {GLOBAL} from '#/common/Global';
import type {LoginData} from '#/data/types/account';
import {DataDB} from '#/service/DataDB';
import {updateUser} from '#/state/actions/UserActions';
import {store} from '#/state/DataStore';

/** Points the app's API, for the current language, and its CDN at this server. */
export function setServer(address: string) {
  const api = `${address}/api/${GLOBAL.shortLang === 'en' ? '3.0' : 'cn'}`;
  Config.NEW_SERVICE_DOMAIN = api;
  Config.GRAPHQL_SERVICE_DOMAIN = `${api}/graphql/v1`;
  Config.CDN_URL = `${address}/https-cdn/`;
  // A held reply must not time out while a page's modules load.
  Config.TIMEOUT = 120_000;
}

/** Connects the app to an emptied backend, and returns its address. */
export async function connectBackend() {
  const address = await startBackend();
  await admin('reset');
  setServer(address);
  return address;
}

/** Calls a REST path of the connected backend, bypassing the app's own client. */
export async function postToBackend<Data>(path: string, body: object = {}): Promise<{data?: Data}> {
  const init = {method: 'POST', headers: {'content-type': 'application/json'}, body: JSON.stringify(body)};
  return (await fetch(Config.NEW_SERVICE_DOMAIN + path, init)).json();
}

/** Registers a new guest with the connected backend, and makes it the app's user. */
export async function signInGuest() {
  DataDB.init();
  const {data} = await postToBackend<LoginData>('/register_guest');
  if (!data) throw new Error('The backend has registered no guest');
  store.dispatch(updateUser(data));
  return data;
}
