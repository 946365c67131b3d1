// How a page talks to the app around it, and to the server.

/** By id: the callbacks that wait for a reply, and functions that were passed to the app. */
const waiting = new Map();
function wait(listener) {
  waiting.set(waiting.size + 1, listener);
  return waiting.size;
}

/** Resolves with the `data` of the reply, even if it is an error. */
export const request = (type, fields = {}, ...callbacks) =>
  new Promise(resolve => {
    const ids = {__callbackId__: wait(resolve), __callbackIds__: callbacks.map(wait)};
    // eslint-disable-next-line unicorn/require-post-message-target-origin -- the web view's channel takes none
    window.ReactNativeWebView.postMessage(JSON.stringify({...fields, __type__: type, ...ids}));
  });

export async function call(...input) {
  const data = await request(...input);
  if (data?.__error___) throw new Error(`${input[0]}: ${data.__error___}`);
  return data;
}

/** Functions that the app may call in the page: `onBack`, `onFocusEvent`. */
export const operations = {};

window.addEventListener('message', ({data: message, source}) => {
  // Messages of the app have no source window.
  if (source) return;
  const {__type__, __callbackId__, data} = message;
  if (!__type__) return void waiting.get(__callbackId__)?.(data);
  const answer = operations[__type__]?.(message);
  if (__callbackId__ !== -1) void request('fireH5Callback', {data: {__callbackId__, data: answer}});
});

export const closePage = () => call('navigation', {function: 'goBack', args: []});

function apiBase({env, AppLang}) {
  if (env === 'release_env') return AppLang === 'en' ? '/api/3.0' : '/api/cn';
  return env === 'preRelease_env' ? '/api/test' : '/test-api';
}

const TIMEOUT = 8000;

const send = (app, path, body) =>
  fetch(`${apiBase(app)}/${path}`, {
    method: 'POST',
    headers: {'content-type': 'application/json', Usertoken: app.usertoken, AppLang: app.AppLang},
    body: JSON.stringify(body),
    signal: AbortSignal.timeout(TIMEOUT),
  });

/** Sends a query as the app's current kid. */
export async function query(text, variables) {
  const reply = await send(await call('getAppDataSource'), 'graphql/v1', {query: text, variables});
  const {data, errors} = await reply.json();
  if (!data || errors) {
    const {message, extensions} = errors?.[0] ?? {message: `Status ${reply.status}`};
    throw Object.assign(new Error(message), {code: extensions?.code});
  }
  return data;
}

/** As `query`, for the paths that are not GraphQL. */
export async function post(path, fields) {
  const reply = await send(await call('getAppDataSource'), path, fields);
  const {data, error} = await reply.json();
  if (!data) throw new Error(error?.msg ?? `Status ${reply.status}`);
  return data;
}
