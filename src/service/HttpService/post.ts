import {Config} from '#/common/Config';
import {EnvManager} from '#/managers/env/EnvManager';
import {store} from '#/state/DataStore';
import {withCommonFields} from './commonFields';
import {diagnosticsOf, withoutToken} from './diagnostics';
import {fetchText} from './fetchText';

/** A reply of the server. A failed request has neither member. */
export interface Reply<Data> {
  data?: Data;
  /** Why the server refuses. */
  error?: {code: string; msg?: string; message?: string};
}

const headers = {'Content-Type': 'application/json', Accept: 'application/json'};

/** Some callers have put a token into the address themselves. */
function addressOf(path: string) {
  const address = path.startsWith('http') ? path : Config.NEW_SERVICE_DOMAIN + path;
  const token = store.getState().user.user_token;
  if (!token || address.includes('user_token')) return address;
  return `${address}${address.includes('?') ? '' : '?'}&user_token=${encodeURIComponent(token)}`;
}

const describe = ({status, statusText, headers: sent, url}: Response, body: string) => ({
  status,
  statusText,
  headers: Object.fromEntries(sent),
  url: withoutToken(url),
  body,
});

/**
 * Sends a call to the server's JSON API. Never rejects: without a usable reply it resolves with {}, so callers check
 * `data`. `timeout` in ms.
 */
export async function post<Data = unknown>(
  path: string,
  fields: object = {},
  timeout = Config.TIMEOUT,
): Promise<Reply<Data>> {
  const address = addressOf(path);
  const diagnostics = diagnosticsOf(address, fields);
  try {
    const body = JSON.stringify(withCommonFields(fields));
    const {response, text} = await fetchText(address, {method: 'POST', headers, body}, timeout);
    const {ok} = response;
    const described = describe(response, text);
    diagnostics.print(ok ? 'success' : 'failure', described);
    void EnvManager.getInstance().reportNetStatus(ok ? 'succ' : 'fail');
    if (!ok) {
      diagnostics.track('failure', 'err', described);
      throw new Error('Not 2xx response');
    }
    const reply: Reply<Data> = JSON.parse(text) ?? {};
    diagnostics.track('success', 'Success, res', reply);
    return reply;
  } catch (reason) {
    diagnostics.print('failure', reason);
    diagnostics.track('failure', 'err', reason);
    void diagnostics.log(reason);
    return {};
  }
}
