import {Config} from '#/common/Config';
import {fetchText} from '#/service/HttpService/fetchText';

/** The id of the Android app, as the platforms know it. */
export const PACKAGE = 'com.quellan.trovane';

/** The reply's text. */
export const ask = async (address: string, init: RequestInit = {}) =>
  (await fetchText(address, init, Config.TIMEOUT)).text;

/** Rejects if the reply is not JSON. The HTTP status does not matter, because the reply contains the outcome. */
export const askJson = async <Reply>(address: string, init?: RequestInit): Promise<Reply | null> =>
  JSON.parse(await ask(address, init));

export const postJson = <Reply>(address: string, body: string, headers: Record<string, string> = {}) =>
  askJson<Reply>(address, {
    method: 'POST',
    headers: {'Content-Type': 'application/json;charset=UTF-8', ...headers},
    body,
  });

/** For the log. The reason can contain the address, whose query holds keys. */
export const describeFailure = (reason: unknown) => String(reason).replace(/\?\S*/g, '?***');
