import {Config} from '#/common/Config';

/** The id of the Android app, as the platforms know it. */
export const PACKAGE = 'com.quellan.trovane';

/** Texts are encoded. */
export const toQuery = (values: Record<string, string | number>) =>
  Object.entries(values)
    .map(([name, value]) => `${name}=${encodeURIComponent(value)}`)
    .join('&');

/** The reply's text. Rejects when none comes in time. */
export async function ask(address: string, init: RequestInit = {}) {
  const stop = new AbortController();
  const timer = setTimeout(() => stop.abort(), Config.TIMEOUT);
  try {
    const response = await fetch(address, {...init, signal: stop.signal});
    return await response.text();
  } finally {
    clearTimeout(timer);
  }
}

/** Rejects for anything but JSON. A status other than 2xx does not matter: the reply tells the outcome. */
export const askJson = async <Reply>(address: string, init?: RequestInit): Promise<Reply | null> =>
  JSON.parse(await ask(address, init));

export const postJson = <Reply>(address: string, body: string, headers: Record<string, string> = {}) =>
  askJson<Reply>(address, {
    method: 'POST',
    headers: {'Content-Type': 'application/json;charset=UTF-8', ...headers},
    body,
  });

/** For the log. The reason can name the address, whose query holds keys. */
export const describeFailure = (reason: unknown) => String(reason).replace(/\?\S*/g, '?***');
